namespace Content.Title;

/// <summary>What the pages of the title share.</summary>
static class TitleParts
{
    /// <summary>The room that the head takes from a page.</summary>
    public const float Head = 116;

    [Kept("data")] static readonly AnimatorClips sheet = new AnimatorClips("sheet").State("open", .5f, s => s.Appear("").Slide("Body", 0, -70))
        .State("shopbutt", .5f, s => s.Appear("").Slide("Body", 0, -70)).State("shopbuttoff", .02f);

    /// <summary>A page with a head of its own, whose button back fires "Negative".</summary>
    public static SceneObject Page(Manager m, string name, string title, string sign, string district, params ReadOnlySpan<Trait> parts) =>
        Ui.Picture(name, Spot.Whole, $"backdrop {district}", With<WidgetGroup>(), With<FocusArea>(), With<Animator>(a => a.Clips = Motions.Page), Band(m, "Head", title, sign),
            Thing("Body", [Filling<Widget>(), .. parts]));

    /// <summary>A page under the band that the manager shows for it, with title and button back.</summary>
    public static SceneObject PageUnderBand(string name, string district, params ReadOnlySpan<Trait> parts) =>
        Ui.Picture(name, Spot.Whole, $"backdrop {district}", With<WidgetGroup>(), With<FocusArea>(), With<Animator>(a => a.Clips = sheet),
            Thing("Body", [Filling<Widget>(), .. parts]));

    public static SceneObject Band(Manager m, string name, string title, string sign) =>
        Ui.Picture(name, new(Upper, 0, 0, 1920, Head), "head", Back(m, new(UpperLeft, 28, -12, 92, 84)),
            Ui.Text("Title", new(UpperLeft, 150, -14, 620, 84), sign == "" ? title : $"<icon={sign}> {title}", 52, Ui.Yellow, TextAnchor.MiddleLeft),
            Purses.Build());

    public static SceneObject Back(Manager m, Spot spot)
    {
        var back = Ui.Press("Back", spot, "<icon=back>", "red", fields: b => b.OnEscape = true);
        m.Negatives.Add(back.Get<Button>()!);
        return back;
    }

    /// <summary>A card over everything, closed by its cross. It begins hidden.</summary>
    public static SceneObject Card(string name, float width, float height, string title, string tone, Action? close, params ReadOnlySpan<Trait> parts)
    {
        SceneObject? all = null;
        all = Ui.Picture(name, Spot.Whole, "dim", With<WidgetGroup>(), With<FocusArea>(), With<Animator>(a => a.Clips = Motions.Popup), Hidden,
            Thing("Card", [Widget<Image>(Centre, 0, 0, width, height, i => i.Style = $"panel {tone}"), .. parts, .. title == "" ? (ReadOnlySpan<Trait>)[] : [Ui.Picture("Ribbon", new(Upper, 0, 44, MathF.Max(460, width * .55f), 96), $"banner {tone}", Ui.Text("Title", new(Centre, 0, 7, width * .42f, 80), title, 50, Colour.White))],
                Ui.Press("Close", new(UpperRight, 26, 22, 84, 80), "<icon=cross>", "red", close ?? (() => all!.SetActive(false)), b => b.OnEscape = true)]));
        return all;
    }

    /// <summary>A painted piece as a picture that code can exchange.</summary>
    public static Sprite Look(string style) => new(style, Vector2.One);

    public static T Part<T>(this SceneObject of, string path = "") where T : Component =>
        (path == "" ? of : of.Transform.Child(path)?.Object)?.Get<T>() ?? throw new InvalidOperationException($"{of.Name} has no {typeof(T).Name} at \"{path}\"");

    /// <summary>The child at a path of names.</summary>
    public static SceneObject At(this SceneObject of, string path) => (of.Transform.Child(path) ?? throw new InvalidOperationException($"{of.Name} has no child \"{path}\"")).Object;

    public static void Put(this Component into, params ReadOnlySpan<SceneObject> parts) => into.Object.Put(parts);

    public static void Put(this SceneObject into, params ReadOnlySpan<SceneObject> parts)
    {
        foreach (var part in parts) part.Transform.SetParent(into.Transform, keepWorldPose: false);
    }

    /// <summary>The pattern that a list copies; it stays hidden itself.</summary>
    public static SceneObject Pattern(string name, float width, float height, string style, params ReadOnlySpan<Trait> parts) =>
        Thing(name, [With<Button>(b => (b.Size, b.Style) = (new(width, height), style)), Hidden, .. parts]);

    /// <summary>An item in the frame of its rarity, with all its marks.</summary>
    public static CellSqureItem ItemCell(float size = 122)
    {
        var k = size / 122;
        SceneObject Mark(string name, Vector2 corner, string text, string tone) =>
            Ui.Tag(name, new(corner, (corner.X * 2 - 1) * 8 * k, 8 * k, 62 * k, 36 * k), text, (int)(20 * k), $"pill {tone}", Hidden);
        var cell = Pattern("Item", size, size, "none",
            Ui.View("Active", Spot.Inside(-9), "card yellow", Hidden),
            Ui.View("Frame", Spot.Whole, Look("cell 0")),
            Ui.View("Icon", new(Centre, 0, 3 * k, 100 * k, 100 * k)),
            Mark("Equiped", LowerRight, "裝備", "teal"),
            Mark("New", UpperRight, "新", "red"),
            Ui.Tag("Text", new(Lower, 0, 4 * k, size - 12, 32 * k), "", (int)(22 * k), "outline"));
        cell.Add<CellSqureItem>(c =>
        {
            (c.Button, c.Frame, c.Image, c.Text) = (cell.Part<Button>(), cell.Part<Image>("Frame"), cell.Part<Image>("Icon"), cell.Part<Label>("Text"));
            (c.Active, c.Equiped, c.New) = (cell.At("Active"), cell.At("Equiped"), cell.At("New"));
        });
        return cell.Part<CellSqureItem>();
    }
}
