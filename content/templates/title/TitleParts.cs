namespace Content.Title;

/// <summary>What the pages of the title share.</summary>
static class TitleParts
{
    /// <summary>A painted piece as a picture that code can exchange.</summary>
    public static Sprite Look(string style) => new(style, Vector2.One);

    /// <summary>The pattern that a list copies; it stays hidden itself.</summary>
    public static SceneObject Pattern(string name, float width, float height, string style, params ReadOnlySpan<Trait> parts) =>
        Make(name, [With<Button>(b => (b.Size, b.Style) = (new(width, height), style)), Hidden, .. parts]);

    /// <summary>The same with the component that fills each copy, and the parts that it fills.</summary>
    public static T Pattern<T>(string name, float width, float height, string style, Func<T, Trait[]> parts) where T : KQMaintitleCell, new()
    {
        Pattern(name, width, height, style, With(parts)).As(out T cell);
        cell.Button = cell.Get<Button>();
        return cell;
    }

    /// <summary>An item in the frame of its rarity, with all its marks.</summary>
    public static CellSqureItem ItemCell(float size = 122)
    {
        var k = size / 122;
        SceneObject Mark(string name, Vector2 corner, string text, string tone) =>
            Ui.Tag(name, new(corner, 0, 8 * k, 62 * k, 36 * k), text, (int)(20 * k), $"pill {tone}", Hidden);
        return Pattern<CellSqureItem>("Item", size, size, "none", c =>
        [
            Ui.View("Active", Spot.Inside(-9 * MathF.Max(1, k)), "card yellow", Hidden).As(out c.Active),
            Ui.View("Frame", Spot.Whole, Look("cell 0")).As(out c.Frame),
            Ui.View("Icon", new(Centre, 0, 3 * k, 100 * k, 100 * k)).As(out c.Image),
            Mark("Equiped", LowerRight, "使用中", "teal").As(out c.Equiped),
            Mark("New", UpperRight, "新", "red").As(out c.New),
            Ui.Tag("Picked", new(UpperLeft, -8 * k, 8 * k, 56 * k, 50 * k), "<icon=check>", (int)(30 * k), "pill green", Hidden).As(out c.Picked),
            Ui.Tag("Text", new(Lower, 0, 4 * k, size - 12, 32 * k), "", (int)(22 * k), "outline").As(out c.Text),
        ]);
    }
}
