using System.Collections;

namespace Content.Title;

/// <summary>After a victory: who won it, how fast, and what he brings home.</summary>
static class ResultPage
{
    /// <summary>Eight are seen at once.</summary>
    const float Thing = 176;

    [Kept("data")] static readonly AnimatorClips arrival = new AnimatorClips("result")
        .State("open", 1.3f, s => s.Pop("Banner", .1f).Appear("Banner", .1f).Slide("Squad", -900, 0, .3f).Slide("Loot", 900, 0, .45f)
            .Slide("Ring", 0, -700, .2f).Slide("Trophy", 900, 0, .5f)
            .Pop("Back", .8f).Appear("Back", .8f).Pop("Equip", .7f).Appear("Equip", .7f).Appear("Numbers", .7f));

    [Kept("data")] static readonly AnimatorClips pin = new AnimatorClips("pin")
        .State("still", .02f, s => s.Fade("", 0, 0))
        .State("Pin", 1.6f, s => s.Fade("", 1, 1).Pop(""));

    internal static SceneObject Build(Manager m)
    {
        var item = ItemCell(Thing);
        item.Object.Add<WidgetGroup>();
        item.Object.Add<Animator>(a => a.Clips = Motions.Thing);
        item.Object.Add<PopsInTurn>();
        var level = Ui.Text("Pin", new(UpperRight, -60, -190, 300, 90), "升級！", 62, Ui.Yellow, style: "shout red");
        level.Add<WidgetGroup>();
        level.Add<Animator>(a => a.Clips = pin);
        var squad = Ui.Panel("Squad", new(LowerLeft, 60, 190, 860, 500), "<icon=star> 小隊", "teal",
            Ui.Picture("Face", new(UpperLeft, 36, -52, 130, 130), "portrait teal", Ui.View("Icon", Spot.Inside(8))),
            Ui.Text("Hero", new(UpperLeft, 190, -52, 400, 64), "", 46, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Hero level", new(UpperRight, -40, -52, 220, 64), "", 40, Ui.Bark, TextAnchor.MiddleRight),
            Ui.Gauge("Hero before", new(UpperLeft, 190, -124, 630, 44), "bar yellow", 0),
            Ui.Gauge("Hero now", new(UpperLeft, 190, -124, 630, 44), "bar orange", 0),
            Ui.Text("Squad name", new(UpperLeft, 40, -216, 560, 60), "", 40, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Gain", new(UpperRight, -40, -216, 130, 60), "", 40, Ui.Moss, TextAnchor.MiddleLeft),
            Ui.Text("Gained", new(UpperRight, -176, -216, 260, 60), "經驗值 +", 34, Ui.Moss, TextAnchor.MiddleRight),
            Ui.Gauge("Squad now", new(UpperLeft, 110, -292, 640, 54), "bar yellow", 0),
            Ui.Gauge("Squad before", new(UpperLeft, 110, -292, 640, 54), "bar green", 0),
            Ui.Text("Level", new(UpperLeft, 24, -290, 80, 58), "", 42),
            Ui.Text("Next level", new(UpperRight, -24, -290, 80, 58), "", 42),
            level,
            Ui.View("Tier", new(LowerLeft, 36, 30, 96, 96)),
            Ui.Text("Tier text", new(LowerLeft, 144, 44, 110, 66), "", 46, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Bonus", new(LowerRight, -40, 44, 520, 66), "", 36, Ui.Moss, TextAnchor.MiddleRight));
        var grid = Ui.Grid("Items", new(Centre, 0, -14, 800, 410), Thing, 18);
        var loot = Ui.Panel("Loot", new(LowerRight, -60, 190, 860, 500), "<icon=gift> 戰利品", "orange", grid, item.Object);

        var ring = HeroRing.Build("Ring", new(LowerLeft, 290, 420, 0, 0), 500, "whole_Victory");

        var all = Ui.Picture("Result", Spot.Whole, "backdrop sunset",
            With<WidgetGroup>(), With<FocusArea>(), With<Animator>(a => a.Clips = arrival), Hidden,
            ring,
            Ui.Icon("Trophy", new(Upper, 640, -110, 300, 300), "trophy"),
            squad, loot,
            Ui.Picture("Banner", new(Upper, 0, -56, 900, 180), "banner red", With<WidgetGroup>(),
                Ui.Text("Won", new(Centre, 0, 10, 560, 130), "大獲全勝！", 96, Ui.Yellow, style: "shout red")),
            Ui.Tag("Stage", new(Upper, 0, -250, 900, 64), "", 38, "ribbon violet"),
            Ui.Space("Numbers", new(LowerLeft, 60, 40, 900, 120), With<WidgetGroup>(),
                Ui.Text("Time", new(UpperLeft, 0, 0, 900, 56), "", 34, Colour.White, TextAnchor.MiddleLeft, "outline"),
                Ui.Heading("First blood", new(LowerLeft, 0, 0, 700, 54), "<icon=gem> 每日首殺獎勵 +1", 30, "pill red")),
            Press("Equip", -490, "<icon=bag> 裝備", "teal"),
            Press("Back", -60, "<icon=go> 繼續", "green strong"));
        all.Part<Button>("Back").OnEscape = true;
        all.Part<FocusArea>().First = all.Part<Button>("Back");

        all.Add<VictoryResult>(v =>
        {
            (v.StageTitle, v.CompletedTime, v.EveryDayKillBonus) = (all.Part<Label>("Stage"), all.Part<Label>("Numbers/Time"), all.At("Numbers/First blood"));
            (v.HeroIcon, v.HeroName, v.HeroLevel) = (squad.Part<Image>("Face/Icon"), squad.Part<Label>("Hero"), squad.Part<Label>("Hero level"));
            (v.HeroExp, v.HeroExpEffect) = (squad.Part<Slider>("Hero now"), squad.Part<Slider>("Hero before"));
            (v.TierIcon, v.TierText, v.MoralBonus) = (squad.Part<Image>("Tier"), squad.Part<Label>("Tier text"), squad.Part<Label>("Bonus"));
            (v.Username, v.UserLevel, v.NextLevel) = (squad.Part<Label>("Squad name"), squad.Part<Label>("Level"), squad.Part<Label>("Next level"));
            v.Exp = squad.Part<Label>("Gain");
            (v.UserExp, v.UserExpEffect) = (squad.Part<Slider>("Squad now"), squad.Part<Slider>("Squad before"));
            v.PinwhenLevelUped = squad.Part<Animator>("Pin");
            (v.LootGroup, v.LootPrefab) = (grid.Part<ScrollView>().Content!.Transform, item);
            (v.Back, v.Equip) = (all.Part<Button>("Back"), all.Part<Button>("Equip"));
            (v.HeroSkeletonRoot, v.HeroSkeletonRotate) = (ring, ring.Part<HeroRing>().Turn);
            (v.PepperColor, v.CherryColor, v.VodiColor) = (new(.92f, .25f, .2f), new(.85f, .15f, .36f), new(.18f, .45f, .9f));
            v.VideroColor = new(.52f, .28f, .86f);
            (m.PageVictoryResult.VictoryResult, m.PageVictoryResult.RotateRoot) = (v, ring);
        });
        return all;
    }

    static SceneObject Press(string name, float x, string text, string tone)
    {
        var button = Ui.Press(name, new(LowerRight, x, 36, 390, 122), text, tone);
        button.Add<WidgetGroup>();
        return button;
    }
}

/// <summary>One item after the other jumps into its place.</summary>
sealed class PopsInTurn : Component
{
    const float Begin = .7f, Between = .11f;                        // seconds

    protected override void OnEnabled() => StartRoutine(Pop());

    IEnumerator Pop()
    {
        var group = Get<WidgetGroup>()!;
        group.Alpha = 0;
        yield return null;                                          // the list tells the place only now
        yield return new WaitSeconds(Begin + Get<KQMaintitleCell>()!.index * Between);
        group.Alpha = 1;
        Get<Animator>()!.Play("pop");
        KQAudio.Play2D(KQAudio.Group.battleResultLootAppear);
    }
}
