/*
 * Builds two separate trees: the page for choosing a teammate, and the card that shows one player
 * in detail. Build fills m.PageTeammateSelection with widgets, the patterns for mates and tabs,
 * and the four medal grounds that can be exchanged. PlayerCard fills a HeroDetail that sits on the
 * card's own outer space, with patterns from Worn and Talent. TitlePages lists the card after the
 * page, so it lies above it.
 */
using Halvemont.MobileGameBrivor.MaintitleUI.PrefabLinker;
using static Content.Title.DetailView;

namespace Content.Title;

/// <summary>Six candidates side by side; and the card of a player.</summary>
static class TeammatePage
{
    /// <summary>
    /// Six cards with five gaps of 16 take 6 * 278 + 5 * 16 = 1748 of the panel's 1832. At 292 wide
    /// they would fill all of it, so a wider card needs fewer columns or smaller gaps.
    /// </summary>
    const float Wide = 278, High = 540;

    internal static SceneObject Build(Manager m)
    {
        var page = m.PageTeammateSelection;
        (page.CellPrefab, page.TabPrefab) = (Mate(), ShelfView.Tab(260, "green"));
        (page.gold, page.silver, page.bronze, page.otherplace) = (Look("round yellow"), Look("round steel"), Look("round orange"), Look("round cream"));
        // The row is handed over twice, so GridGroup and Scroll lead to the same object. Root and
        // keys are likewise both taken from the page object.
        var all = Ui.Page("Teammates", "green", Ui.Head("選擇夥伴", "people", m.dismissClicked, Purses.Build()),
            Ui.Line("Tabs", new(LowerLeft, 80, 808, 900, 78), 10).As(out page.TabGroup),
            Ui.Panel("Mates", new(Lower, 0, 76, 1832, 740), "", "green",
                Ui.Line("Row", new(Centre, 0, 56, 6 * Wide + 5 * 16, High), 16).As(out page.GridGroup).As(out page.Scroll),
                Ui.Text("Nobody", new(Centre, 0, 40, 1000, 240), "一個人也沒有。\n打贏任務，或抽小雞扭蛋，就會有人投靠你。", 46, Ui.Bark).As(out page.EmptyPage),
                Ui.Text("Rules", new(LowerLeft, 50, 40, 1000, 90),
                    $"<icon=trophy> 每秒傷害最高的特工。請他們出動一次：<icon=coin> {Manager.TeammateSelection.PriceOfTheBest}", 32, Ui.Bark, TextAnchor.MiddleLeft)
                    .As(out page.Descripiton),
                ShelfView.Pager(page.Pagger, new(LowerRight, -60, 36, 460, 96))),
            page.CellPrefab.Object, page.TabPrefab.Object).As(out page.Root).As(out FocusArea keys);
        keys.Remembers = true;
        return all;
    }

    /// <summary>
    /// The face sits in the middle of its frame: (252 - 218) / 2 = 17, and 18 + 17 = 35 from the
    /// top. Change both offsets together. The medal's ground goes to the cell, while the sign on it
    /// stays the same.
    /// </summary>
    static TeammateCell Mate() => Pattern<TeammateCell>("Mate", Wide, High, "card", c =>
    [
        Ui.View("Frame", new(Upper, 0, -18, 252, 252)).As(out c.Frame),
        Ui.View("Face", new(Upper, 0, -35, 218, 218)).As(out c.Image),
        Ui.Tag("Along", new(UpperRight, -4, -218, 116, 58), "使用中", 32, "pill teal", Hidden).As(out c.Along),
        Ui.View("Medal", new(UpperLeft, -6, 8, 92, 92), Ui.Icon("Sign", new(Centre, 0, 2, 66, 66), "medal")).As(out c.Medal),
        Ui.Text("Name", new(Upper, 0, -294, Wide - 24, 120), "", 38).As(out c.Text),
        Ui.Tag("Level", new(Lower, 0, 26, Wide - 50, 66), "", 36, "pill night").As(out c.Level),
        Ui.Press("Detail", new(UpperRight, 8, 8, 76, 72), "<icon=info>", "teal", c.DetailButton).As(out c.Detail),
    ]);

    // Who is that?

    internal static SceneObject PlayerCard(Manager m) => Ui.Space("Player card", Spot.Whole, With<HeroDetail>(d =>
    {
        (d.SpriteFrame, d.equips.prefab, d.abilities.prefab) = (m.RareFrames, Worn(112), Talent(92));
        // The two patterns are set before this tree because its end reads their Object. The grid
        // for worn items is 3 * 112 + 2 * 12 = 360 high and ends at 310 + 360 = 670, just above
        // the learned row at 696.
        return
        [
            Ui.Card("Player", 1220, 840, "", "teal", null,
                Ui.View("Frame", new(UpperLeft, 50, -50, 220, 220), Ui.View("Face", Spot.Inside(20)).As(out d.Icon)).As(out d.Frame),
                Ui.Text("Name", new(UpperLeft, 300, -54, 850, 84), "", 58, anchor: TextAnchor.MiddleLeft).As(out d.Name),
                Ui.Text("Level", new(UpperLeft, 300, -138, 850, 54), "", 34, Ui.Bark, TextAnchor.MiddleLeft).As(out d.Level),
                Ui.Text("Says", new(UpperLeft, 300, -194, 850, 76), "", 32, Ui.Moss, TextAnchor.UpperLeft).As(out d.Instruction),
                Number("Health", "heart", "生命", 0, out d.Health),
                Number("Armour", "shield", "護甲", 1, out d.Armor),
                Number("Speed", "boot", "走速", 2, out d.Speed),
                Number("Weight", "bag", "負重", 3, out d.Weight),
                Ui.Cells("Worn", new(UpperLeft, 50, -310, 3 * 112 + 2 * 12, 3 * 112 + 2 * 12), new(112), 12).As(out d.equips.parent),
                Ui.Line("Learned", new(UpperLeft, 50, -696, 6 * 92 + 5 * 8, 92), 8).As(out d.abilities.parent),
                Ui.List("Attributes", new(UpperLeft, 764, -298, 420, 490), 8, Text("Text", 30, Colour.White, "tag night").As(out d.Attributes)),
                d.equips.prefab.Object, d.abilities.prefab.Object).As(out d.Root),
        ];
    }));

    /// <summary>
    /// The row number at sets the height: row 0 starts 310 below the top and row 3 at 310 + 3 * 92
    /// = 586. Each row is 74 high, which leaves 18 between them.
    /// </summary>
    static SceneObject Number(string name, string sign, string text, int at, out Label? value)
    {
        var line = StatLine(name, new(UpperLeft, 426, -310 - at * 92, 310, 74), sign, text, out value);
        (value.FontSize, value.Wraps) = (34, false);                // "5.22157"
        return line;
    }

    static UserInStage Worn(float size)
    {
        Ui.View("Worn", new(Centre, 0, 0, size, size), "cell", Hidden, With<UserInStage>(c =>
        [
            Ui.View("Frame", Spot.Whole).As(out c.Frame),
            Ui.View("Icon", Spot.Inside(10)).As(out c.Image),
        ])).As(out UserInStage cell);
        return cell;
    }

    /// <summary>
    /// Unlike Pattern, this does not set cell.Button. The icon is 92 - 2 * 6 = 80 square inside the
    /// cell.
    /// </summary>
    static KQMaintitleCell Talent(float size)
    {
        Ui.View("Talent", new(Centre, 0, 0, size, size), "cell", Hidden,
            With<KQMaintitleCell>(c => [Ui.View("Icon", Spot.Inside(6)).As(out c.Image)])).As(out KQMaintitleCell cell);
        return cell;
    }
}
