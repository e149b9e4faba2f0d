/*
 * Builds the page shown after a victory, hidden at first, and fills a VictoryResult with the parts
 * that show hero, squad, time and loot. Build makes the hero's ring first and then the list of
 * parts, for which Squad and Loot each give a panel. The clips at the top move those parts by
 * name. Items of loot are made after a pattern that carries PopsInTurn, so each one waits for its
 * own turn.
 */
namespace Content.Title;

/// <summary>After a victory: who won it, how fast, and what he brings home.</summary>
static class ResultPage
{
    /// <summary>Eight are seen at once.</summary>
    const float Cell = 176;

    /// <summary>
    /// The names are those of the objects in Build, Squad and Loot and must change together with
    /// them. Banner, Back, Equip and Numbers, which appear, are given a WidgetGroup there; the four
    /// that slide get none. The buttons come last, at .7 and .8 seconds, when the panels are
    /// already on their way.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips arrival = new AnimatorClips("result")
        .State("open", 1.3f, s => s.Pop("Banner", .1f).Appear("Banner", .1f).Slide("Squad", -900, 0, .3f).Slide("Loot", 900, 0, .45f)
            .Slide("Ring", 0, -700, .2f).Slide("Trophy", 900, 0, .5f)
            .Pop("Back", .8f).Appear("Back", .8f).Pop("Equip", .7f).Appear("Equip", .7f).Appear("Numbers", .7f));

    /// <summary>
    /// "still" keeps the word for a new level at zero, and "Pin" shows it at once and lets it pop.
    /// The text in Squad carries the WidgetGroup and the Animator for it.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips pin = new AnimatorClips("pin")
        .State("still", .02f, s => s.Fade("", 0, 0))
        .State("Pin", 1.6f, s => s.Fade("", 1, 1).Pop(""));

    internal static SceneObject Build(Manager m) => Ui.Picture("Result", Spot.Whole, "backdrop sunset",
        With<WidgetGroup>(), With<FocusArea>(), With<Animator>(a => a.Clips = arrival), Hidden, With<VictoryResult>(v =>
        {
            (v.PepperColor, v.CherryColor, v.VodiColor) = (new(.92f, .25f, .2f), new(.85f, .15f, .36f), new(.18f, .45f, .9f));
            v.VideroColor = new(.52f, .28f, .86f);
            // Built ahead of the list because it is used three times: as a part of the page, as
            // the root of the hero's figure and as RotateRoot for the Manager. Turning goes
            // through the ring's Turn.
            var ring = HeroRing.Build("Ring", new(LowerLeft, 290, 420, 0, 0), 500, "whole_Victory").As(out HeroRing heroes);
            (v.HeroSkeletonRoot, v.HeroSkeletonRotate) = (ring, heroes.Turn);
            (m.PageVictoryResult.VictoryResult, m.PageVictoryResult.RotateRoot) = (v, ring);
            // Earlier parts lie under later ones. On a screen 1080 high the trophy reaches down to
            // 670 and the loot's panel up to 690, so the panel covers the trophy's lowest 20.
            Trait[] parts =
            [
                ring,
                Ui.Icon("Trophy", new(Upper, 640, -110, 300, 300), "trophy"),
                Squad(v), Loot(v),
                Ui.Picture("Banner", new(Upper, 0, -56, 900, 180), "banner red", With<WidgetGroup>(),
                    Ui.Text("Won", new(Centre, 0, 10, 560, 130), "大獲全勝！", 96, Ui.Yellow, style: "shout red")),
                Ui.Tag("Stage", new(Upper, 0, -250, 900, 64), "", 38, "ribbon violet").As(out v.StageTitle),
                Ui.Space("Numbers", new(LowerLeft, 60, 40, 900, 120), With<WidgetGroup>(),
                    Ui.Text("Time", new(UpperLeft, 0, 0, 900, 56), "", 34, Colour.White, TextAnchor.MiddleLeft, "outline").As(out v.CompletedTime),
                    Ui.Heading("First blood", new(LowerLeft, 0, 0, 700, 54), "<icon=coin> 每日首殺獎勵 +1", 30, "pill red").As(out v.EveryDayKillBonus)),
                Press("Equip", -490, "<icon=bag> 裝備", "teal").As(out v.Equip),
                Press("Back", -60, "<icon=go> 繼續", "green strong").As(out v.Back),
            ];
            // Back comes out of the list above, so this can't be set any earlier. The escape key
            // then does the same as the button.
            v.Back.OnEscape = true;
            v.Get<FocusArea>()!.First = v.Back;
            return parts;
        }));

    /// <summary>What the hero and his squad have learned.</summary>
    static SceneObject Squad(VictoryResult v) =>
        Ui.Panel("Squad", new(LowerLeft, 60, 190, 860, 500), "<icon=star> 小隊", "teal",
            Ui.Picture("Face", new(UpperLeft, 36, -52, 130, 130), "portrait teal", Ui.View("Icon", Spot.Inside(8)).As(out v.HeroIcon)),
            Ui.Text("Hero", new(UpperLeft, 190, -52, 400, 64), "", 46, anchor: TextAnchor.MiddleLeft).As(out v.HeroName),
            Ui.Text("Hero level", new(UpperRight, -40, -52, 220, 64), "", 40, Ui.Bark, TextAnchor.MiddleRight).As(out v.HeroLevel),
            Ui.Gauge("Hero before", new(UpperLeft, 190, -124, 630, 44), "bar yellow").As(out v.HeroExpEffect),
            Ui.Gauge("Hero now", new(UpperLeft, 190, -124, 630, 44), "bar orange").As(out v.HeroExp),
            Ui.Text("Squad name", new(UpperLeft, 40, -216, 560, 60), "", 40, anchor: TextAnchor.MiddleLeft).As(out v.Username),
            Ui.Text("Gain", new(UpperRight, -40, -216, 130, 60), "", 40, Ui.Moss, TextAnchor.MiddleLeft).As(out v.Exp),
            Ui.Text("Gained", new(UpperRight, -176, -216, 260, 60), "經驗值 +", 34, Ui.Moss, TextAnchor.MiddleRight),
            Ui.Gauge("Squad now", new(UpperLeft, 110, -292, 640, 54), "bar yellow").As(out v.UserExp),
            Ui.Gauge("Squad before", new(UpperLeft, 110, -292, 640, 54), "bar green").As(out v.UserExpEffect),
            Ui.Text("Level", new(UpperLeft, 24, -290, 80, 58), "", 42).As(out v.UserLevel),
            Ui.Text("Next level", new(UpperRight, -24, -290, 80, 58), "", 42).As(out v.NextLevel),
            Ui.Text("Pin", new(Upper, 0, -274, 300, 90), "升級！", 62, Ui.Yellow, style: "shout red",
                parts: [With<WidgetGroup>(), With<Animator>(a => a.Clips = pin)]).As(out v.PinwhenLevelUped),
            Ui.View("Tier", new(LowerLeft, 36, 30, 96, 96)).As(out v.TierIcon),
            Ui.Text("Tier text", new(LowerLeft, 144, 44, 110, 66), "", 46, anchor: TextAnchor.MiddleLeft).As(out v.TierText),
            Ui.Text("Bonus", new(LowerRight, -40, 44, 520, 66), "", 36, Ui.Moss, TextAnchor.MiddleRight).As(out v.MoralBonus));

    static SceneObject Loot(VictoryResult v)
    {
        // PopsInTurn looks for a WidgetGroup, an Animator and a KQMaintitleCell on its own object,
        // so the pattern needs all three, and the clips must have a state "pop". It is added last
        // because it reaches for the group as soon as it is enabled. The item with index 2 appears
        // after .7 + 2 * .11 = .92 seconds. In the grid four cells of 176 with gaps of 18 take 758
        // of 800, and two rows take 370 of 410.
        v.LootPrefab = ItemCell(Cell);
        v.LootPrefab.Object.Add<WidgetGroup>();
        v.LootPrefab.Object.Add<Animator>(a => a.Clips = Motions.Part);
        v.LootPrefab.Object.Add<PopsInTurn>();
        return Ui.Panel("Loot", new(LowerRight, -60, 190, 860, 500), "<icon=gift> 戰利品", "orange",
            Ui.Grid("Items", new(Centre, 0, -14, 800, 410), Cell, 18).Rows(out v.LootGroup), v.LootPrefab.Object);
    }

    /// <summary>
    /// Here x counts from the right edge: "Back" takes 60 to 450 and "Equip" begins at 490, which
    /// leaves 40 between them. The WidgetGroup is there for the arrival, which lets both appear.
    /// </summary>
    static SceneObject Press(string name, float x, string text, string tone) =>
        Ui.Press(name, new(LowerRight, x, 36, 390, 122), text, tone, parts: With<WidgetGroup>());
}
