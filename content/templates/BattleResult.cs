/*
 * Builds the result page and, while doing so, hands its parts to the KQUIResult that will drive
 * it. Page first sets the signs, colours and cell template, then makes the tree in one nested
 * expression, whose out arguments store each label, bar and grid in the record. Row, Levels and
 * Board build the parts that repeat. When Page returns the tree, the links are complete, but the
 * amounts and levels are still to be filled in by the record's owner.
 */
using static Content.Widgets.Ui;

namespace Content.Templates;

/// <summary>The page that counts out what a won battle has brought.</summary>
static class BattleResult
{
    /// <summary>
    /// Board is laid out for four columns and three rows, so this number and the size in Board must
    /// change together.
    /// </summary>
    const int Places = 12;
    /// <summary>
    /// Unscaled, a board measures 4 * 122 + 3 * 14 = 530 by 394 units. Scaled, it is about 710 by
    /// 528, which still fits into the panel of 870 by 740.
    /// </summary>
    const float CellScale = 1.34f;                                  // loot is the reason to be here

    /// <summary>
    /// Row picks its text by its number, so the order here has to match _row1 to _row3.
    /// </summary>
    static readonly string[] conditions = ["完成任務", "沒有隊友倒下", "在時間內完成"];

    static readonly AnimatorClips level = new AnimatorClips("level").State("still", .1f).State("topBarLevelUp", .45f, s => s.Count(""));

    /// <summary>Links the record with the page's parts.</summary>
    public static SceneObject Page(KQUIResult result)
    {
        (result._checked, result._unchecked) = (Sign("check"), Sign("cross"));
        (result._reached, result._notReached) = (Ink, Bark.With(.8f));
        result._prefab = Resources.Load<KQBattleUILootsCell>("Ui/LootCell");
        // The places are made once and kept as a list, so that the record and the board below
        // share the same objects.
        result._places = [.. Enumerable.Range(0, Places).Select(i => Make($"Place {i}", With<Image>(c => c.Style = "cell")))];
        static SceneObject Gain(string name, float x, string sign) => Purse(name, new(LowerLeft, x, 34, 250, 66), sign, "");
        // The three row records must exist beforehand, since Row only fills their fields. Grid
        // comes after Board with the same size and place, so that loot covers the empty places.
        return Make("Result", Filling<Image>(0, i => i.Style = "backdrop sunset"), With<WidgetGroup>(),
            With<Animator>(a => a.Clips = Motions.Page),
            Picture("Head", new(Upper, 0, -30, 720, 150), "banner red",
                Text("Title", new(Centre, 0, 8, 520, 130), "大獲全勝！", 84, Yellow, style: "shout")),
            Purse("Cash", new(UpperRight, -40, -24, 250, 64), "cash", "").Words(out result._moneyTopbar),
            Purse("Stones", new(UpperRight, -316, -24, 210, 64), "coin", "").Words(out result._gemsTopbar),
            Space("Body", Spot.Whole,
                Panel("Mission", new(LowerLeft, 60, 56, 870, 740), "<icon=target> 任務", "teal",
                    Row(result._row1, 0), Row(result._row2, 1), Row(result._row3, 2),
                    Levels("Hero", -366, "英雄", "orange", out result._expHero, out result._levelHero),
                    Levels("Player", -476, "玩家", "blue", out result._expUser, out result._levelUser),
                    Gain("Experience", 36, "star").Words(out result._exp),
                    Gain("Money", 306, "cash").Words(out result._money),
                    Gain("Gems", 576, "coin").Words(out result._gems),
                    Make("New skill", Widget<Label>(Upper, 0, -552, 700, 76,
                        l => (l.Text, l.FontSize, l.Colour, l.Style, l.Wraps) = ("領悟新天賦！", 46, Yellow, "shout red", false)), Hidden,
                        With<Animator>(a => a.Clips = Motions.Part)).As(out result._newSkillLearned)),
                Panel("Loot", new(LowerRight, -60, 56, 870, 740), "<icon=gift> 戰利品", "orange",
                    Board("Board", [.. result._places]),
                    Board("Grid").As(out result._grid)))).As(out result.group);
    }

    /// <summary>Loot comes onto a board with empty places.</summary>
    static SceneObject Board(string name, params ReadOnlySpan<Trait> cells) =>
        Cells(name, new(Upper, 0, -80, 4 * 122 + 3 * 14, 3 * 122 + 2 * 14), new(122), 14, [Scaled(CellScale), .. cells]);

    /// <summary>
    /// Rows are 92 high and start 98 apart, at -56, -154 and -252. The last one ends at -344, just
    /// above the hero's level at -366; a fourth would run into it and find no text.
    /// </summary>
    static SceneObject Row(KQUIResult.ResultStarRow row, int number) =>
        Space($"Condition {number + 1}", new(Upper, 0, -56 - number * 98, 790, 92),
            Icon("Star", new(MiddleLeft, 0, 0, 82, 82), "star").As(out row.star),
            Text("Text", new(MiddleLeft, 108, 0, 560, 70), conditions[number], 40, Ink, TextAnchor.MiddleLeft).As(out row.description),
            Icon("Check", new(MiddleRight, -10, 0, 62, 62), "cross").As(out row.check)).As(out row.go);

    /// <summary>
    /// From the right, the number takes 96 units, then come 8 of gap and 560 of bar, which leaves
    /// 126 of the 790 for the name's 120. Each number has its own animator, so hero and player can
    /// count up independently.
    /// </summary>
    static SceneObject Levels(string name, float y, string who, string tone, out Slider? bar, out Label? number) =>
        Space(name, new(Upper, 0, y, 790, 84),
            Text("Who", new(MiddleLeft, 0, 0, 120, 60), who, 36, Ink, TextAnchor.MiddleLeft),
            Gauge("Bar", new(MiddleRight, -104, 0, 560, 40), $"bar {tone}").As(out bar),
            Make("Level", Widget<Label>(MiddleRight, 0, 0, 96, 76, l => (l.FontSize, l.Style, l.Wraps) = (50, "outline", false)),
                With<Animator>(a => a.Clips = level)).As(out number));
}
