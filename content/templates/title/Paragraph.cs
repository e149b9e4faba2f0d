using System.Text.RegularExpressions;

namespace Content.Title;

/// <summary>A text in a list that is as high as what it says.</summary>
sealed partial class Paragraph : Component
{
    const float LineHeight = 1.42f, Latin = .56f;                   // of the letters' size

    [SceneSet] public Label? Text;

    /// <summary>Room for a ground behind the text.</summary>
    [SceneSet] public float More;

    string measured = "";
    float width;

    [GeneratedRegex("<icon=[^>]*>")] private static partial Regex Icons();
    [GeneratedRegex("<[^>]*>")] private static partial Regex Tags();

    protected override void OnEnabled() => Measure();
    protected override void OnUpdate() => Measure();

    void Measure()
    {
        if (Text is not { } label || label.Shown == measured && label.FullSize.X == width) return;
        (measured, width) = (label.Shown, label.FullSize.X);
        if (width <= 0) return;
        var lines = 0f;
        foreach (var line in Tags().Replace(Icons().Replace(measured, "圖"), "").Split('\n'))
            lines += MathF.Max(1, MathF.Ceiling(line.Sum(letter => letter < 0x2000 ? Latin : 1) * label.FontSize * 1.03f / width));
        label.Size.Y = lines * label.FontSize * LineHeight + More;
    }
}
