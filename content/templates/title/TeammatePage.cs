using Halvemont.MobileGameBrivor.MaintitleUI.PrefabLinker;
using static Content.Title.DetailView;

namespace Content.Title;

/// <summary>Six candidates side by side; and the card of a player.</summary>
static class TeammatePage
{
    const float Wide = 278, High = 500;

    internal static SceneObject Build(Manager m)
    {
        var page = m.PageTeammateSelection;
        var (cell, tab) = (Mate(), ShelfView.Tab(260, "green"));
        var tabs = Thing("Tabs", Widget<Widget>(LowerLeft, 80, 858, 900, 78, w => w.CatchesPointer = false), With<Layout>(l => (l.Kind, l.Spacing) = (LayoutKind.Horizontal, new(10))));
        var row = Thing("Row", Widget<Widget>(Centre, 0, 40, 6 * Wide + 5 * 16, High, w => w.CatchesPointer = false), With<Layout>(l => (l.Kind, l.Spacing) = (LayoutKind.Horizontal, new(16))));
        var panel = Ui.Panel("Mates", new(Lower, 0, 34, 1832, 832), "", "green", row,
            Ui.Text("Nobody", new(Centre, 0, 40, 1000, 240), "一個人也沒有。\n打贏任務，或抽小雞扭蛋，就會有人投靠你。", 46, Ui.Bark),
            Ui.Text("Rules", new(LowerLeft, 50, 40, 1000, 90), "<icon=trophy> 每秒傷害最高的特工。請他們出動一次：5 枚黑市金幣。", 32, Ui.Bark, TextAnchor.MiddleLeft),
            ShelfView.Pager(page.Pagger, new(LowerRight, -60, 36, 460, 96)));
        var all = TitleParts.Page(m, "Teammates", "選擇夥伴", "people", "green", tabs, panel, cell.Object, tab.Object);
        page.Root = all;
        (page.TabGroup, page.TabPrefab, page.GridGroup, page.CellPrefab) = (tabs.Transform, tab, row.Transform, cell);
        (page.EmptyPage, page.Scroll, page.Descripiton) = (panel.Transform.Child("Nobody")!.Object, row, panel.Transform.Child("Rules")!.Object);
        (page.gold, page.silver, page.bronze, page.otherplace) = (Look("round yellow"), Look("round steel"), Look("round orange"), Look("round cream"));
        return all;
    }

    static TeammateCell Mate()
    {
        var detail = Ui.Press("Detail", new(UpperRight, 8, 8, 76, 72), "<icon=info>", "teal");
        var cell = Pattern("Mate", Wide, High, "card",
            Thing("Frame", Widget<Image>(Upper, 0, -30, 236, 236, i => i.CatchesPointer = false)),
            Thing("Face", Widget<Image>(Upper, 0, -46, 204, 204, i => i.CatchesPointer = false)),
            Thing("Medal", Widget<Image>(UpperLeft, -6, 8, 92, 92, i => i.CatchesPointer = false), Ui.Icon("Sign", new(Centre, 0, 2, 66, 66), "medal")),
            Ui.Text("Name", new(Upper, 0, -286, Wide - 24, 104), "", 36),
            Thing("Level", Widget<Label>(Lower, 0, 26, Wide - 50, 66, l => (l.FontSize, l.Style, l.Wraps) = (36, "pill night", false))),
            detail);
        cell.Add<TeammateCell>(c =>
        {
            (c.Button, c.Frame, c.Image, c.Medal) = (cell.Part<Button>(), cell.Part<Image>("Frame"), cell.Part<Image>("Face"), cell.Part<Image>("Medal"));
            (c.Text, c.Level, c.Detail) = (cell.Part<Label>("Name"), cell.Part<Label>("Level"), detail);
            detail.Part<Button>().Clicked.Wire(c.DetailButton);
        });
        return cell.Part<TeammateCell>();
    }

    // Who is that?

    internal static SceneObject PlayerCard(Manager m)
    {
        var (item, talent) = (Worn(112), Talent(92));
        var worn = Thing("Worn", Widget<Widget>(UpperLeft, 50, -310, 3 * 112 + 2 * 12, 3 * 112 + 2 * 12, w => w.CatchesPointer = false), With<Layout>(l => (l.Kind, l.Cell, l.Spacing) = (LayoutKind.Grid, new(112), new(12))));
        var learned = Thing("Learned", Widget<Widget>(UpperLeft, 50, -696, 6 * 92 + 5 * 8, 92, w => w.CatchesPointer = false), With<Layout>(l => (l.Kind, l.Spacing) = (LayoutKind.Horizontal, new(8))));
        var attributes = Ui.List("Attributes", new(LowerRight, -36, 36, 590, 500), 8, Text("Text", 30, Colour.White, "tag night"));
        SceneObject Number(string name, string sign, string text, int at)
        {
            var line = Stat(310, 74).Object;
            line.SetActive(true);
            line.Name = name;
            (line.Part<Widget>().AnchorMin, line.Part<Widget>().AnchorMax, line.Part<Widget>().Pivot, line.Part<Widget>().Position) = (UpperLeft, UpperLeft, UpperLeft, new(426, -310 - at * 92));
            (line.Part<Image>("Icon").Sprite, line.Part<Label>("Name").Text) = (Sign(sign), text);
            return line;
        }
        var card = TitleParts.Card("Player", 1400, 840, "", "teal", null,
            Thing("Frame", Widget<Image>(UpperLeft, 50, -50, 220, 220, i => i.CatchesPointer = false), Thing("Face", Filling<Image>(20, i => i.CatchesPointer = false))),
            Ui.Text("Name", new(UpperLeft, 300, -54, 960, 84), "", 58, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Level", new(UpperLeft, 300, -138, 960, 54), "", 34, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Says", new(UpperLeft, 300, -194, 960, 76), "", 32, Ui.Moss, TextAnchor.UpperLeft),
            Number("Health", "heart", "生命", 0), Number("Armour", "shield", "護甲", 1), Number("Speed", "boot", "走速", 2), Number("Weight", "bag", "負重", 3),
            worn, learned, attributes, item.Object, talent.Object);
        return Thing("Player card", Filling<Widget>(0, w => w.CatchesPointer = false), card, With<HeroDetail>(d =>
        {
            (d.Root, d.Frame, d.Icon, d.SpriteFrame) = (card, card.Part<Image>("Card/Frame"), card.Part<Image>("Card/Frame/Face"), m.RareFrames);
            (d.Name, d.Level, d.Instruction) = (card.Part<Label>("Card/Name"), card.Part<Label>("Card/Level"), card.Part<Label>("Card/Says"));
            (d.Health, d.Armor, d.Speed, d.Weight) = (Value("Health"), Value("Armour"), Value("Speed"), Value("Weight"));
            d.Attributes = attributes.Part<ScrollView>().Content!.Object.Part<Label>("Text");
            (d.equips.parent, d.equips.prefab, d.abilities.parent, d.abilities.prefab) = (worn.Transform, item, learned.Transform, talent);
        }));

        Label Value(string name) => card.Part<Label>($"Card/{name}/Value");
    }

    static UserInStage Worn(float size)
    {
        var cell = Thing("Worn", Widget<Image>(Centre, 0, 0, size, size, i => (i.Style, i.CatchesPointer) = ("cell", false)), Hidden,
            Thing("Frame", Filling<Image>(0, i => i.CatchesPointer = false)), Thing("Icon", Filling<Image>(10, i => i.CatchesPointer = false)));
        cell.Add<UserInStage>(c => (c.Frame, c.Image) = (cell.Part<Image>("Frame"), cell.Part<Image>("Icon")));
        return cell.Part<UserInStage>();
    }

    static KQMaintitleCell Talent(float size)
    {
        var cell = Thing("Talent", Widget<Image>(Centre, 0, 0, size, size, i => (i.Style, i.CatchesPointer) = ("cell", false)), Hidden, Thing("Icon", Filling<Image>(6, i => i.CatchesPointer = false)));
        cell.Add<KQMaintitleCell>(c => c.Image = cell.Part<Image>("Icon"));
        return cell.Part<KQMaintitleCell>();
    }
}
