using System.Diagnostics.CodeAnalysis;

namespace Content.Widgets;

/// <summary>Where a widget stands: measures from a corner or middle of its parent, y up. In lists and rows only the size counts.</summary>
public readonly record struct Spot(Vector2 Anchor, float X, float Y, float Width, float Height)
{
    enum Extent { Own, WidthOfList, AllOfParent }

    Extent Takes { get; init; }

    public static Spot Sized(float width, float height) => new(Centre, 0, 0, width, height);

    /// <summary>As wide as the list that it stands in.</summary>
    public static Spot Tall(float height) => Sized(0, height) with { Takes = Extent.WidthOfList };

    /// <summary>All of the parent, less a margin.</summary>
    public static Spot Inside(float margin) => new(default, margin, 0, 0, 0) { Takes = Extent.AllOfParent };
    public static readonly Spot Whole = Inside(0);

    internal void Apply(Widget it)
    {
        if (Takes == Extent.AllOfParent)
        {
            it.Stretch(X);
            return;
        }
        it.Size = new(Width, Height);
        if (Takes == Extent.WidthOfList) (it.AnchorMin, it.AnchorMax) = (new(0, 1), Vector2.One);
        else
        {
            it.AnchorMin = it.AnchorMax = it.Pivot = Anchor;
            it.Position = new(X, Y);
        }
    }
}

/// <summary>
/// The words in which pages are written. Each gives an object that stands in the next one:
/// <code>
/// Ui.Page("Shop", "night", Ui.Head("商店", "shop", leave),
///     Ui.Panel("Goods", new(Upper, 0, -160, 1200, 800), "今日特價", "red",
///         Ui.List("Offers", ...)));
/// </code>
/// Colours have meanings: green goes, buys and confirms; orange is neutral; red closes and fights; violet is the second
/// choice; teal helps. "strong" marks the one main button of a page.
/// </summary>
public static class Ui
{
    public static readonly Colour Ink = new(.11f, .063f, .157f), Bark = new(.435f, .231f, .165f), Yellow = new(1, .85f, .23f),
        Rose = new(1, .7f, .765f), Moss = new(.14f, .45f, .21f);

    static ReadOnlySpan<Trait> Nothing => [];

    /// <summary>A canvas of its own; higher orders cover lower ones.</summary>
    public static SceneObject Screen(string name, int order, params ReadOnlySpan<Trait> parts) => Make(name, [With<Canvas>(c => c.Order = order), .. parts]);

    // Pages

    /// <summary>The height of the band that a page's head takes.</summary>
    public const float Band = 116;

    /// <summary>A whole page over a district's sky. Without a head it stands below one that several share.</summary>
    public static SceneObject Page(string name, string district, SceneObject? head, params ReadOnlySpan<Trait> parts) =>
        Paged(name, district, head, Space("Body", Spot.Whole, parts));

    /// <summary>The same with the component that fills the page.</summary>
    public static SceneObject Page<T>(string name, string district, SceneObject? head, Func<T, Trait[]> parts) where T : Component, new() =>
        Paged(name, district, head, With<T>(page => [Space("Body", Spot.Whole, parts(page))]));

    static SceneObject Paged(string name, string district, SceneObject? head, Trait body) =>
        Picture(name, Spot.Whole, $"backdrop {district}",
            [With<WidgetGroup>(), With<FocusArea>(), With<Page>(), With<Animator>(a => a.Clips = head == null ? Motions.Sheet : Motions.Page),
            .. head == null ? Nothing : [head], body]);

    /// <summary>The name of a page, the way back, which Escape presses too, and whatever stands at the right end.</summary>
    public static SceneObject Head(string title, string sign, Action? back, params ReadOnlySpan<Trait> parts) =>
        Picture("Head", new(Upper, 0, 0, 1920, Band), "head",
            [Text("Title", new(UpperLeft, back == null ? 44 : 150, -14, 620, 84), sign == "" ? title : $"<icon={sign}> {title}", 52, Yellow,
                TextAnchor.MiddleLeft),
            .. back == null ? Nothing : [Press("Back", new(UpperLeft, 28, -12, 92, 84), "<icon=back>", "red", back, b => b.OnEscape = true)],
            .. parts]);

    /// <summary>The button of a head that leads back.</summary>
    public static SceneObject WayBack(this SceneObject head) => head.GetBelow<Button>(includeInactive: true)!.Object;

    /// <summary>A card over a darkened page. It begins hidden; its cross closes it, unless somebody else does.</summary>
    public static SceneObject Card(string name, float width, float height, string title, string tone, Action? close, params ReadOnlySpan<Trait> parts)
    {
        var card = Card(name, width, height, title, tone, out var cross, parts).As(out Page page);
        cross.Clicked.Wire(close ?? page.Close);
        return card;
    }

    /// <summary>The same, of which somebody else hears the cross.</summary>
    public static SceneObject Card(string name, float width, float height, string title, string tone, out Button cross, params ReadOnlySpan<Trait> parts) =>
        Shade(name, Sheet(width, height, title, tone, Cross().As(out cross), parts));

    /// <summary>The same with the component that fills it, which closes the card itself when it hears the cross.</summary>
    public static SceneObject Card<T>(string name, float width, float height, string title, string tone, Func<T, Button, Trait[]> parts)
        where T : Component, new() =>
        Shade(name, With<T>(card => [Sheet(width, height, title, tone, Cross().As(out Button cross), parts(card, cross))]));

    /// <summary>The same for one that needn't know when it is closed.</summary>
    public static SceneObject Card<T>(string name, float width, float height, string title, string tone, Func<T, Trait[]> parts) where T : Component, new() =>
        Card<T>(name, width, height, title, tone, (card, cross) =>
        {
            cross.Clicked.Wire(card.Get<Page>()!.Close);
            return parts(card);
        });

    static SceneObject Shade(string name, Trait sheet) =>
        Picture(name, Spot.Whole, "dim", With<WidgetGroup>(), With<FocusArea>(), With<Page>(), With<Animator>(a => a.Clips = Motions.Popup), Hidden, sheet);

    static SceneObject Sheet(float width, float height, string title, string tone, SceneObject cross, ReadOnlySpan<Trait> parts) =>
        Picture("Card", new(Centre, 0, 0, width, height), $"panel {tone}", [.. parts, .. title == "" ? Nothing : [Ribbon(title, width, tone)], cross]);

    static SceneObject Cross() => Press("Close", new(UpperRight, 26, 22, 84, 80), "<icon=cross>", "red", fields: b => b.OnEscape = true);

    static SceneObject Ribbon(string title, float width, string tone) =>
        Picture("Ribbon", new(Upper, 0, 44, MathF.Max(460, width * .55f), 96), $"banner {tone}",
            Text("Title", new(Centre, 0, 7, width * .42f, 80), title, 50, Colour.White));

    /// <summary>What somebody says, over the foot of the picture. The speaker's portrait stands behind the paper.</summary>
    public static SceneObject Talk(KQBattleUIDialoguePortrait.Layout side, string speaker = "", string text = "", string tone = "red") =>
        Make("Talk", Filling<Widget>(),
            Make("Portrait", Widget<Widget>(new(.5f, 0), -560, 196, 0, 0)).As(out side.portrait),
            Make("Paper", Widget<Button>(Lower, 0, -14, 1840, 222, b => b.Style = $"paper {tone}"),
                Heading("Name", new(UpperLeft, 48, 48, 900, 90), speaker, 48, $"ribbon {tone}").As(out side.name),
                Text("Text", new(Upper, 0, -46, 1690, 150), text, 54, Ink, TextAnchor.UpperLeft).As(out side.text),
                Text("Key", new(LowerRight, -110, 38, 150, 56), "", 34, Colour.White, style: "pill night",
                    parts: With<KeyCap>(k => (k.Label, k.Keys, k.Buttons) = (k.Get<Label>(), [Key.Space], [Key.Joystick0]))),
                Icon("Next", new(LowerRight, -36, 36, 60, 60), "go")).As(out side.background)).As(out side.group);

    /// <summary>A sheet over everything on which a dialogue is read: a click anywhere and a key turn the page.</summary>
    public static SceneObject Dialogue(string name, string ground, string tone, params ReadOnlySpan<Trait> parts)
    {
        var all = Make(name, [Filling<Button>(0, b => b.Style = ground), Hidden, .. parts, With<KQBattleUIDialoguePortrait>(d => [Talk(d.left, tone: tone)])])
            .As(out Button sheet).As(out KQBattleUIDialoguePortrait dialogue);
        dialogue.HearsKeys = true;
        dialogue.left.group!.SetActive(false);
        sheet.Clicked.Wire(dialogue.Turn);
        dialogue.left.background!.Get<Button>()!.Clicked.Wire(dialogue.Turn);
        return all;
    }

    // Grounds

    /// <summary>Paper with an optional ribbon for its title.</summary>
    public static SceneObject Panel(string name, Spot spot, string title = "", string tone = "orange", params ReadOnlySpan<Trait> parts) =>
        Make(name, [With<Image>(i => { spot.Apply(i); i.Style = $"panel {tone}"; }), .. parts,
            .. title == "" ? Nothing : [Heading("Ribbon", new(UpperLeft, 26, 34, 800, 64), title, 36, $"ribbon {tone}")]]);

    public static SceneObject Picture(string name, Spot spot, string style, params ReadOnlySpan<Trait> parts) =>
        Make(name, [With<Image>(i => { spot.Apply(i); i.Style = style; }), .. parts]);

    /// <summary>A place for others; nothing is seen of it.</summary>
    public static SceneObject Space(string name, Spot spot, params ReadOnlySpan<Trait> parts) => Make(name, [With<Widget>(spot.Apply), .. parts]);

    /// <summary>A picture that code fills, or that only lies there: the pointer goes through it.</summary>
    public static SceneObject View(string name, Spot spot, params ReadOnlySpan<Trait> parts) => View(name, spot, "", parts);

    public static SceneObject View(string name, Spot spot, string style, params ReadOnlySpan<Trait> parts) =>
        Make(name, [With<Image>(i => { spot.Apply(i); (i.Style, i.CatchesPointer) = (style, false); }), .. parts]);

    public static SceneObject View(string name, Spot spot, Sprite? sprite, params ReadOnlySpan<Trait> parts) =>
        Make(name, [With<Image>(i => { spot.Apply(i); (i.Sprite, i.CatchesPointer) = (sprite, false); }), .. parts]);

    /// <summary>A picture by its resource path, or a sign by its name.</summary>
    public static SceneObject Icon(string name, Spot spot, string path) =>
        View(name, spot, path.Contains('/') ? Resources.Load<Sprite>(path) : Sign(path));

    /// <summary>The picture that &lt;icon=name&gt; puts between letters.</summary>
    public static Sprite? Sign(string name)
    {
        if (Resources.Load<Sprite>("Sign/" + name) is { } sign) return sign;
        Log.Error($"there is no sign \"{name}\"");
        return null;
    }

    /// <summary>Shows beginners where to press: "up", "down" or "back". It begins hidden.</summary>
    public static SceneObject Pointer(string name, Spot spot, string way) =>
        View(name, spot, Sign(way), With<Animator>(a => a.Clips = Motions.Pointing), Hidden);

    public static SceneObject Text(string name, Spot spot, string text, int size = 32, Colour? colour = null,
        TextAnchor anchor = TextAnchor.MiddleCenter, string style = "", params ReadOnlySpan<Trait> parts) =>
        Make(name, [With<Label>(l => { spot.Apply(l); (l.Text, l.FontSize, l.Colour, l.Anchor, l.Style) = (text, size, colour ?? Ink, anchor, style); }),
            .. parts]);

    /// <summary>Words on a ground that is as wide as they are: "badge", "pill red", "ribbon teal".</summary>
    public static SceneObject Tag(string name, Spot spot, string text, int size, string style, params ReadOnlySpan<Trait> parts) =>
        Make(name, [With<Label>(l => { spot.Apply(l); (l.Text, l.FontSize, l.Style) = (text, size, style); }), .. parts]);

    /// <summary>The same, from the left edge on.</summary>
    public static SceneObject Heading(string name, Spot spot, string text, int size, string style, params ReadOnlySpan<Trait> parts) =>
        Make(name, [With<Label>(l =>
        {
            spot.Apply(l);
            (l.Text, l.FontSize, l.Anchor, l.Style, l.Wraps) = (text, size, TextAnchor.MiddleLeft, style, false);
        }), .. parts]);

    // What can be pressed, moved and typed into

    public static SceneObject Press(string name, Spot spot, string text, string tone, Action? press = null, Action<Button>? fields = null,
        params ReadOnlySpan<Trait> parts) => Make(name,
        [With<Button>(b =>
        {
            spot.Apply(b);
            b.Style = $"button {tone}";
            if (press != null) b.Clicked.Wire(press);
            fields?.Invoke(b);
        }),
        Make("Text", Filling<Label>(0, l =>
        {
            // The face ends above the lip; slanted sides need some room.
            (l.AnchorMin, l.Size, l.Position) = (new(0, .1f), new(text.StartsWith("<icon") && !text.Contains(' ') ? 0 : -spot.Height * .36f, 0), Vector2.Zero);
            (l.Text, l.FontSize, l.Colour, l.Wraps) = (text, (int)MathF.Min(spot.Height * .44f, 60), Colour.White, false);
        })), .. parts]);

    /// <summary>Names the words on a button or in a purse, or the title of a head.</summary>
    public static SceneObject Words(this SceneObject of, [NotNull] out Label? words)
    {
        words = of.GetBelow<Label>(includeInactive: true) ?? throw new InvalidOperationException($"{of.Name} has no words");
        return of;
    }

    public static SceneObject Slider(string name, Spot spot, string tone, float value, Action<float>? changed = null) =>
        Make(name, With<Slider>(s => { spot.Apply(s); s.Style = tone; s.Value = value; if (changed != null) s.Changed.Wire(changed); }));

    /// <summary>A slider that nobody moves.</summary>
    public static SceneObject Gauge(string name, Spot spot, string style, float value = 0, params ReadOnlySpan<Trait> parts) =>
        Make(name, [With<Slider>(s => { spot.Apply(s); (s.Style, s.Value, s.Interactable, s.CatchesPointer) = (style, value, false, false); }), .. parts]);

    public static SceneObject Switch(string name, Spot spot, bool on, Action<bool>? changed = null) =>
        Make(name, With<Toggle>(t => { spot.Apply(t); t.On = on; if (changed != null) t.Changed.Wire(changed); }));

    public static SceneObject Field(string name, Spot spot, string text, string hint = "", Action<string>? ended = null, bool masked = false) =>
        Make(name, With<InputField>(f =>
        {
            spot.Apply(f);
            (f.Text, f.Placeholder, f.Masked) = (text, hint, masked);
            if (ended != null) f.EditEnded.Wire(ended);
        }));

    /// <summary>Tabs on the upper edge of a panel, each with its leaf; "任務|target" has a sign.</summary>
    public static SceneObject Tabs(string name, Spot spot, string tone, params ReadOnlySpan<(string Text, SceneObject Leaf)> tabs)
    {
        const float High = 74, Gap = 10;
        var toggles = new List<Toggle>();
        var traits = new List<Trait>();
        var wide = (spot.Width - 40 - Gap * (tabs.Length - 1)) / tabs.Length;
        for (var i = 0; i < tabs.Length; i++)
        {
            var parts = tabs[i].Text.Split('|');
            var text = parts.Length > 1 ? $"<icon={parts[1]}> {parts[0]}" : parts[0];
            traits.Add(Make(parts[0], Widget<Toggle>(UpperLeft, 20 + i * (wide + Gap), 0, wide, High, t => { t.Style = $"tab {tone}"; toggles.Add(t); }),
                Make("Text", Filling<Label>(8, l => (l.Text, l.FontSize, l.Colour, l.Wraps) = (text, 32, Colour.White, false)))));
        }
        var ground = Make("Ground", With<Image>(g =>
        {
            g.Stretch();
            (g.Size, g.Pivot, g.Style) = (new(0, -High), Vector2.Zero, $"panel {tone}");
        }));
        var leaves = tabs.ToArray().Select(t => t.Leaf).ToArray();
        ground.Put(leaves);
        return Make(name, [With<Widget>(spot.Apply), .. traits, ground, With<TabGroup>(g => (g.Tabs, g.Leaves) = ([.. toggles], leaves))]);
    }

    /// <summary>The place for what a tab shows.</summary>
    public static SceneObject Leaf(string name, params ReadOnlySpan<Trait> parts) => Make(name, [Filling<Widget>(24), .. parts]);

    // Many of a kind

    /// <summary>One beside the other.</summary>
    public static SceneObject Line(string name, Spot spot, float gap, params ReadOnlySpan<Trait> parts) =>
        Laid(name, spot, l => (l.Kind, l.Spacing) = (LayoutKind.Horizontal, new(gap)), parts);

    /// <summary>One below the other.</summary>
    public static SceneObject Column(string name, Spot spot, float gap, params ReadOnlySpan<Trait> parts) =>
        Laid(name, spot, l => (l.Kind, l.Spacing) = (LayoutKind.Vertical, new(gap)), parts);

    /// <summary>Rows of equal cells.</summary>
    public static SceneObject Cells(string name, Spot spot, Vector2 cell, float gap, params ReadOnlySpan<Trait> parts) =>
        Laid(name, spot, l => (l.Kind, l.Cell, l.Spacing) = (LayoutKind.Grid, cell, new(gap)), parts);

    static SceneObject Laid(string name, Spot spot, Action<Layout> layout, ReadOnlySpan<Trait> parts) =>
        Make(name, [With<Widget>(spot.Apply), With(layout), .. parts]);

    /// <summary>A column that scrolls; its rows are as wide as itself when they stand at <see cref="Spot.Tall"/>.</summary>
    public static SceneObject List(string name, Spot spot, float gap, params ReadOnlySpan<Trait> rows) =>
        Scrolling(name, spot, l => (l.Kind, l.Spacing, l.Padding) = (LayoutKind.Vertical, new(gap), 12), rows);

    public static SceneObject Grid(string name, Spot spot, float cell, float gap, params ReadOnlySpan<Trait> cells) =>
        Scrolling(name, spot, l => (l.Kind, l.Cell, l.Spacing, l.Padding) = (LayoutKind.Grid, new(cell), new(gap), 14), cells);

    static SceneObject Scrolling(string name, Spot spot, Action<Layout> layout, ReadOnlySpan<Trait> parts)
    {
        Widget? content = null;
        var inner = Make("Content", [With<Widget>(w =>
        {
            content = w;
            (w.AnchorMin, w.AnchorMax, w.Pivot, w.Size) = (new(0, 1), Vector2.One, new(.5f, 1), new(0, 100));
        }), With<Layout>(l => { l.Fits = true; layout(l); }), .. parts]);
        return Make(name, With<ScrollView>(v => { spot.Apply(v); v.Content = content; }), inner);
    }

    /// <summary>Names the place of the rows of a <see cref="List"/> or <see cref="Grid"/>.</summary>
    public static SceneObject Rows(this SceneObject list, [NotNull] out Transform? rows)
    {
        list.As(out ScrollView view);
        rows = view.Content!.Transform;
        return list;
    }

    /// <summary>A line of a list: a picture, a title, a second line, and whatever stands at its right end.</summary>
    public static SceneObject Row(string name, float height, string icon, string title, string more, params ReadOnlySpan<Trait> end)
    {
        var side = height - 24;
        return Make(name, [With<Image>(i => { Spot.Tall(height).Apply(i); i.Style = "row"; }),
            Icon("Icon", new(MiddleLeft, 16, 3, side, side), icon),
            Text("Title", new(MiddleLeft, side + 34, more == "" ? 3 : height * .18f, 620, height * .44f), title, 30, Ink, TextAnchor.MiddleLeft),
            .. more == "" ? Nothing
                : [Text("More", new(MiddleLeft, side + 34, -height * .17f, 620, height * .34f), more, 23, Bark, TextAnchor.MiddleLeft)],
            .. end]);
    }

    /// <summary>An item in the frame of its rarity; -1 leaves the cell empty.</summary>
    public static SceneObject Cell(string name, Spot spot, string? path, int rarity, string count = "", Action? press = null)
    {
        var k = spot.Width / 120;
        return Make(name, [With<Button>(b => { spot.Apply(b); b.Style = path == null ? "cell" : $"cell {rarity}"; if (press != null) b.Clicked.Wire(press); }),
            .. path == null ? Nothing : [Icon("Icon", new(Centre, 0, 3 * k, spot.Width - 22 * k, spot.Width - 22 * k), path)],
            .. count == "" ? Nothing
                : [Text("Count", new(LowerRight, -10 * k, 14 * k, 90 * k, 34 * k), count, (int)(26 * k), Colour.White, TextAnchor.MiddleRight)]]);
    }

    // Numbers

    public static SceneObject Bar(string name, Spot spot, string style, float fill, string text = "") =>
        Make(name, [With<Image>(i => { spot.Apply(i); (i.Style, i.Fill) = ($"bar {style}", fill); }),
            .. text == "" ? Nothing
                : [Make("Text", Filling<Label>(0, l => (l.Text, l.FontSize, l.Colour, l.Wraps) = (text, (int)(spot.Height * .72f), Colour.White, false)))]]);

    /// <summary>An amount of money with its sign.</summary>
    public static SceneObject Purse(string name, Spot spot, string sign, string amount) => Picture(name, spot, "purse",
        Icon("Sign", new(MiddleLeft, -8, 0, spot.Height * 1.2f, spot.Height * 1.2f), sign),
        Text("Amount", new(MiddleRight, -24, 0, spot.Width - spot.Height - 30, spot.Height), amount, (int)(spot.Height * .56f),
            Colour.White, TextAnchor.MiddleRight));
}
