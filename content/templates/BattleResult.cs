using static Content.Widgets.Ui;

namespace Content.Templates;

/// <summary>The page that counts out what a won battle has brought.</summary>
static class BattleResult
{
    const int Places = 12;
    const float CellScale = 1.34f;                                  // loot is the reason to be here

    static readonly string[] conditions = ["完成任務", "沒有隊友倒下", "在時間內完成"];

    static readonly AnimatorClips level = new AnimatorClips("level").State("still", .1f).State("topBarLevelUp", .45f, s => s.Count(""));

    /// <summary>Links the record with the page's parts.</summary>
    public static SceneObject Page(KQUIResult result)
    {
        (result._checked, result._unchecked) = (Sign("check"), Sign("cross"));
        (result._reached, result._notReached) = (Ink, Bark.With(.55f));
        result._prefab = Resources.Load<KQBattleUILootsCell>("Ui/LootCell");
        Label Amount(SceneObject purse) => purse.Transform.Child("Amount")!.Object.Get<Label>()!;
        SceneObject Gain(string name, float x, string sign) => Purse(name, new(LowerLeft, x, 34, 250, 66), sign, "");
        SceneObject experience = Gain("Experience", 36, "star"), money = Gain("Money", 306, "cash"), gems = Gain("Gems", 576, "gem");
        SceneObject cash = Purse("Cash", new(UpperRight, -40, -24, 250, 64), "cash", ""),
            stones = Purse("Stones", new(UpperRight, -316, -24, 210, 64), "gem", "");
        (result._exp, result._money, result._gems, result._moneyTopbar, result._gemsTopbar) = (Amount(experience), Amount(money), Amount(gems), Amount(cash),
            Amount(stones));
        // Loot comes onto a board with empty places.
        SceneObject Cells(string name, params ReadOnlySpan<Trait> cells) => Thing(name,
            [Widget<Widget>(Upper, 0, -52, 4 * 122 + 3 * 14, 3 * 122 + 2 * 14), Scaled(CellScale),
                With<Layout>(l => (l.Kind, l.Cell, l.Spacing) = (LayoutKind.Grid, new(122), new(14))), .. cells]);
        var board = Cells("Board", [.. Enumerable.Range(0, Places).Select(i => (Trait)Thing($"Place {i}", With<Image>(c => c.Style = "cell")))]);
        var grid = Cells("Grid");
        result._grid = grid.Transform;
        var learned = Thing("New skill", Widget<Label>(UpperRight, -20, 36, 420, 80,
            l => (l.Text, l.FontSize, l.Colour, l.Style, l.Wraps) = ("領悟新天賦！", 46, Yellow, "shout red", false)), Hidden,
            With<Animator>(a => a.Clips = Motions.Thing));
        result._newSkillLearned = learned;
        return result.group = Thing("Result", Filling<Image>(0, i => i.Style = "backdrop sunset"), With<WidgetGroup>(),
            With<Animator>(a => a.Clips = Motions.Page),
            Thing("Head", Widget<Image>(Upper, 0, -30, 720, 150, i => i.Style = "banner red"),
                Text("Title", new(Centre, 0, 8, 520, 130), "大獲全勝！", 84, Yellow, style: "shout")),
            cash, stones,
            Thing("Body", Filling<Widget>(),
                Panel("Mission", new(LowerLeft, 60, 56, 870, 740), "<icon=target> 任務", "teal",
                    Row(result._row1, 0), Row(result._row2, 1), Row(result._row3, 2),
                    Levels("Hero", -366, "英雄", "orange", out result._expHero, out result._levelHero),
                    Levels("Player", -476, "玩家", "blue", out result._expUser, out result._levelUser),
                    experience, money, gems, learned),
                Panel("Loot", new(LowerRight, -60, 56, 870, 740), "<icon=gift> 戰利品", "orange", board, grid)));
    }

    static SceneObject Row(KQUIResult.ResultStarRow row, int number)
    {
        var star = Icon("Star", new(new(0, .5f), 0, 0, 82, 82), "star");
        var check = Icon("Check", new(new(1, .5f), -10, 0, 62, 62), "cross");
        var text = Text("Text", new(new(0, .5f), 108, 0, 560, 70), conditions[number], 40, Ink, TextAnchor.MiddleLeft);
        (row.star, row.check, row.description) = (star.Get<Image>(), check.Get<Image>(), text.Get<Label>());
        return row.go = Thing($"Condition {number + 1}", Widget<Widget>(Upper, 0, -56 - number * 98, 790, 92), star, text, check);
    }

    static SceneObject Levels(string name, float y, string who, string tone, out Slider bar, out Label number)
    {
        var gauge = Thing("Bar", Widget<Slider>(new(1, .5f), -104, 0, 560, 40,
            s => (s.Style, s.Interactable, s.CatchesPointer) = ($"bar {tone}", false, false)));
        var label = Thing("Level", Widget<Label>(new(1, .5f), 0, 0, 96, 76, l => (l.FontSize, l.Style, l.Wraps) = (50, "outline", false)),
            With<Animator>(a => a.Clips = level));
        (bar, number) = (gauge.Get<Slider>()!, label.Get<Label>()!);
        return Thing(name, Widget<Widget>(Upper, 0, y, 790, 84), Text("Who", new(new(0, .5f), 0, 0, 120, 60), who, 36, Ink, TextAnchor.MiddleLeft), gauge,
            label);
    }
}
