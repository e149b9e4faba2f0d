/*
 * Lays out the panel that shows one inventory item, and the small cells that it and other pages
 * use. Build puts picture, name, caption and parts in a head of fixed height, and below them a
 * list with the numbers and the texts. It wires each label into InventoryDetail as it goes. Stat
 * and Socket make hidden cells that Build hands over as prefabs and also keeps in its own tree,
 * while StatLine turns a Stat into a visible line with a fixed caption.
 */
using System.Diagnostics.CodeAnalysis;

namespace Content.Title;

/// <summary>One item in full, to be set on any panel.</summary>
static class DetailView
{
    /// <summary>
    /// Margin, picture, height of a line of numbers, and the room between cells.
    /// </summary>
    const float Side = 24, Picture = 156, Line = 60, Gap = 10;

    /// <summary>The height of what stands above the numbers.</summary>
    internal const float Head = 196;

    internal static SceneObject Build(string name, Spot spot) => Make(name, With<Widget>(spot.Apply), With<InventoryDetail>(d =>
    {
        // What is left beside the picture after three margins: left, between and right. A panel
        // 700 wide leaves 700 - 156 - 72 = 472.
        var wide = spot.Width - Picture - 3 * Side;
        // Two columns with one gap between them: (700 - 48 - 10) / 2 = 321. The prefab and the
        // grid cells must share this width.
        var half = (spot.Width - 2 * Side - Gap) / 2;
        (d.AttributePfreab, d.ModPrefab) = (Stat(half), Socket());
        (d.Health.Sprite, d.Armor.Sprite, d.Dps.Sprite, d.AttackSpped.Sprite) = (Ui.Sign("heart"), Ui.Sign("shield"), Ui.Sign("attack"), Ui.Sign("bolt"));
        (d.Spped.Sprite, d.Charge.Sprite, d.Duration.Sprite, d.Weight.Sprite) = (Ui.Sign("boot"), Ui.Sign("battery"), Ui.Sign("clock"), Ui.Sign("bag"));
        (d.Ammo.Sprite, d.WeightAvailible.Sprite) = (Ui.Sign("bullet"), Ui.Sign("plus"));
        // The grid starts one line high and is set to fit its content, so that the texts after it
        // in the list are pushed down by further rows.
        var stats = Ui.Cells("Stats", Spot.Tall(Line), new(half, Line), Gap).As(out d.AttributeGroup).As(out Layout rows);
        rows.Fits = true;
        return
        [
            Ui.View("Frame", new(UpperLeft, Side, -16, Picture, Picture), Ui.View("Icon", Spot.Inside(14)).As(out d.Icon)).As(out d.RareFrame),
            Ui.Text("Name", new(UpperLeft, Picture + 2 * Side, -16, wide, 62), "", 42, anchor: TextAnchor.MiddleLeft).As(out d.Name),
            Ui.Text("Caption", new(UpperLeft, Picture + 2 * Side, -78, wide, 42), "", 28, Ui.Bark, TextAnchor.MiddleLeft).As(out d.Caption),
            Ui.Space("Parts", new(UpperLeft, Picture + 2 * Side, -124, wide, 46),
                Ui.Text("Count", new(UpperLeft, 0, 0, 136, 46), "", 26, Ui.Bark, TextAnchor.MiddleLeft).As(out d.ModifcationSockets),
                Ui.Line("Places", new(UpperRight, 0, 0, wide - 146, 46), 8).As(out d.ModsContainer)).As(out d.ModGroup),
            Ui.List("Texts", new(Lower, 0, 0, spot.Width - 16, spot.Height - Head), 14, stats,
                Text("Feature", 30, Colour.White, "tag night").As(out d.Feature),
                Text("Special", 32, Ui.Moss).As(out d.SpecialFeature),
                Text("Description", 34, Ui.Ink).As(out d.Description),
                Text("Story", 28, Ui.Bark).As(out d.BackgroundStory)),
            d.AttributePfreab.Object, d.ModPrefab.Object,
        ];
    }));

    internal static SceneObject Text(string name, int size, Colour colour, string style = "")
    {
        // The starting height is one line, 42 for size 30.
        var text = Ui.Text(name, Spot.Tall(size * 1.4f), "", size, colour, TextAnchor.UpperLeft, style);
        // The paragraph takes the label from its own object, so the text must exist first. A
        // styled text gets 22 more for its ground, a bare one none.
        text.Add<Paragraph>(p => (p.Text, p.More) = (p.Get<Label>(), style == "" ? 0 : 22));
        return text;
    }

    /// <summary>A sign, what it means, and the number.</summary>
    internal static KQMaintitleCell Stat(float width, float high = Line)
    {
        // All measures follow the height. At 60 the icon is 50 wide, the name starts at 66, and
        // the fonts are 28 and 36, as the cast cuts off the fraction.
        Ui.View("Stat", new(Centre, 0, 0, width, high), "soft", Hidden, With<KQMaintitleCell>(c =>
        [
            Ui.View("Icon", new(MiddleLeft, 8, 0, high - 10, high - 10)).As(out c.Image),
            Ui.Text("Name", new(MiddleLeft, high + 6, 0, width * .45f, high), "", (int)(high * .48f), Ui.Bark, TextAnchor.MiddleLeft).As(out c.Text2),
            Ui.Text("Value", new(MiddleRight, -14, 0, width * .42f, high), "", (int)(high * .6f), anchor: TextAnchor.MiddleRight).As(out c.Text),
        ])).As(out KQMaintitleCell cell);
        return cell;
    }

    /// <summary>One that stands on its page and tells always the same.</summary>
    internal static SceneObject StatLine(string name, Spot spot, string sign, string text, [NotNull] out Label? value)
    {
        // Made hidden and centred like any other Stat, then moved to its spot by way of its image.
        // The caller keeps the value label to write the number into.
        var stat = Stat(spot.Width, spot.Height);
        spot.Apply(stat.Get<Image>()!);
        (stat.Object.Name, stat.Image!.Sprite, stat.Text2!.Text, value) = (name, Ui.Sign(sign), text, stat.Text!);
        // Stat hides what it makes, so without this the line would never show.
        stat.Object.SetActive(true);
        return stat.Object;
    }

    static KQMaintitleCell Socket()
    {
        // As high as the row of places in Build, 46, so that a part fills it exactly.
        Ui.View("Part", new(Centre, 0, 0, 46, 46), "soft sand", Hidden,
            With<KQMaintitleCell>(c => [Ui.View("Icon", Spot.Inside(3)).As(out c.Image)])).As(out KQMaintitleCell cell);
        return cell;
    }
}
