using Halvemont.MobileGameBrivor.MaintitleUI.PrefabLinker;
using static Content.Title.DetailView;

namespace Content.Title;

/// <summary>Six candidates side by side; and the card of a player.</summary>
static class TeammatePage
{
    const float Wide = 278, High = 540;

    internal static SceneObject Build(Manager m)
    {
        var page = m.PageTeammateSelection;
        var (cell, tab) = (Mate(), ShelfView.Tab(260, "green"));
        var tabs = Ui.Line("Tabs", new(LowerLeft, 80, 808, 900, 78), 10);
        var row = Ui.Line("Row", new(Centre, 0, 56, 6 * Wide + 5 * 16, High), 16);
        var panel = Ui.Panel("Mates", new(Lower, 0, 76, 1832, 740), "", "green", row,
            Ui.Text("Nobody", new(Centre, 0, 40, 1000, 240), "一個人也沒有。\n打贏任務，或抽小雞扭蛋，就會有人投靠你。", 46, Ui.Bark),
            Ui.Text("Rules", new(LowerLeft, 50, 40, 1000, 90), $"<icon=trophy> 每秒傷害最高的特工。請他們出動一次：<icon=gem> {Manager.TeammateSelection.PriceOfTheBest}", 32,
                Ui.Bark, TextAnchor.MiddleLeft),
            ShelfView.Pager(page.Pagger, new(LowerRight, -60, 36, 460, 96)));
        var all = Ui.Page("Teammates", "green", Ui.Head("選擇夥伴", "people", m.dismissClicked, Purses.Build()), tabs, panel, cell.Object, tab.Object);
        page.Root = all;
        all.Part<FocusArea>().Remembers = true;
        (page.TabGroup, page.TabPrefab, page.GridGroup, page.CellPrefab) = (tabs.Transform, tab, row.Transform, cell);
        (page.EmptyPage, page.Scroll, page.Descripiton) = (panel.At("Nobody"), row, panel.At("Rules"));
        (page.gold, page.silver, page.bronze, page.otherplace) = (Look("round yellow"), Look("round steel"), Look("round orange"), Look("round cream"));
        return all;
    }

    static TeammateCell Mate()
    {
        var detail = Ui.Press("Detail", new(UpperRight, 8, 8, 76, 72), "<icon=info>", "teal");
        var cell = Pattern("Mate", Wide, High, "card",
            Ui.View("Frame", new(Upper, 0, -18, 252, 252)),
            Ui.View("Face", new(Upper, 0, -35, 218, 218)),
            Ui.View("Medal", new(UpperLeft, -6, 8, 92, 92), Ui.Icon("Sign", new(Centre, 0, 2, 66, 66), "medal")),
            Ui.Text("Name", new(Upper, 0, -294, Wide - 24, 120), "", 38),
            Ui.Tag("Level", new(Lower, 0, 26, Wide - 50, 66), "", 36, "pill night"), detail);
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
        var worn = Ui.Cells("Worn", new(UpperLeft, 50, -310, 3 * 112 + 2 * 12, 3 * 112 + 2 * 12), new(112), 12);
        var learned = Ui.Line("Learned", new(UpperLeft, 50, -696, 6 * 92 + 5 * 8, 92), 8);
        var attributes = Ui.List("Attributes", new(UpperLeft, 764, -298, 420, 490), 8, Text("Text", 30, Colour.White, "tag night"));
        SceneObject Number(string name, string sign, string text, int at)
        {
            var line = Stat(310, 74).Object;
            line.SetActive(true);
            line.Name = name;
            (line.Part<Widget>().AnchorMin, line.Part<Widget>().AnchorMax, line.Part<Widget>().Pivot) = (UpperLeft, UpperLeft, UpperLeft);
            line.Part<Widget>().Position = new(426, -310 - at * 92);
            (line.Part<Image>("Icon").Sprite, line.Part<Label>("Name").Text) = (Ui.Sign(sign), text);
            (line.Part<Label>("Value").FontSize, line.Part<Label>("Value").Wraps) = (34, false);      // "5.22157"
            return line;
        }
        var card = Ui.Card("Player", 1220, 840, "", "teal", null,
            Ui.View("Frame", new(UpperLeft, 50, -50, 220, 220), Ui.View("Face", Spot.Inside(20))),
            Ui.Text("Name", new(UpperLeft, 300, -54, 850, 84), "", 58, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Level", new(UpperLeft, 300, -138, 850, 54), "", 34, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Says", new(UpperLeft, 300, -194, 850, 76), "", 32, Ui.Moss, TextAnchor.UpperLeft),
            Number("Health", "heart", "生命", 0),
            Number("Armour", "shield", "護甲", 1),
            Number("Speed", "boot", "走速", 2),
            Number("Weight", "bag", "負重", 3), worn, learned, attributes, item.Object, talent.Object);
        return Ui.Space("Player card", Spot.Whole, card, With<HeroDetail>(d =>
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
        var cell = Ui.View("Worn", new(Centre, 0, 0, size, size), "cell", Hidden,
            Ui.View("Frame", Spot.Whole),
            Ui.View("Icon", Spot.Inside(10)));
        cell.Add<UserInStage>(c => (c.Frame, c.Image) = (cell.Part<Image>("Frame"), cell.Part<Image>("Icon")));
        return cell.Part<UserInStage>();
    }

    static KQMaintitleCell Talent(float size)
    {
        var cell = Ui.View("Talent", new(Centre, 0, 0, size, size), "cell", Hidden, Ui.View("Icon", Spot.Inside(6)));
        cell.Add<KQMaintitleCell>(c => c.Image = cell.Part<Image>("Icon"));
        return cell.Part<KQMaintitleCell>();
    }
}
