namespace Content.Title;

/// <summary>Makes the card that it lies on as high as its list, or as wide as its row, up to a limit.</summary>
sealed class Snug : Component
{
    [SceneSet] public Widget? Rows;
    [SceneSet] public bool Wide;

    /// <summary>What the card has beside the list.</summary>
    [SceneSet] public float Around, Most;

    protected override void OnEnabled() => Fit();
    protected override void OnUpdate() => Fit();

    void Fit()
    {
        if (Rows == null || Transform.Parent?.Object.Get<Widget>() is not { } card) return;
        if (Wide) card.Size.X = MathF.Min(Rows.Size.X + Around, Most);
        else card.Size.Y = MathF.Min(Rows.Size.Y + Around, Most);
    }
}
