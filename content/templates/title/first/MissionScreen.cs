/*
 * Builds the mission screen out of three hidden pages: two that list groups, campaign and
 * contracts, and one that lists missions beside the details of the chosen one. Build hands the
 * pages and blockers to fields of one KQMaintitleMission and returns that component. Links run the
 * other way too: a group list knows its mission screen, and the Groups button of the mission page
 * calls mission.pageStageGroup. Glide receives a list component together with a cell pattern, from
 * Cell for missions and from a local one for groups.
 */
using KQMaintitle;
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>Groups of missions, the missions of one, and what the chosen one is like.</summary>
static class MissionScreen
{
    /// <summary>
    /// Column width and row height that group and mission lists share. A row is Wide - 60 = 640
    /// wide inside a Glide area of Wide - 40 = 660. The column ends at 60 + 700 = 760 and the
    /// detail panel starts at 800, so Wide can grow by 40 before they meet.
    /// </summary>
    const float Wide = 700, Tall = 116;

    internal static KQMaintitleMission Build(FirstTitle title)
    {
        // Made ahead of the screen because it is needed twice: the Info button in Stages opens
        // this very card, and the screen takes it as a child.
        var more = More();
        // The order of the children matters. Stages fills mission._pageStage, and Blocker further
        // down stores itself in a field of that page. Elements are evaluated from first to last,
        // so with Blocker above Stages the page would not be set yet.
        Screen<KQMaintitleMission>("Mission", "sunset", Ui.Head("任務", "target", title.Home), mission =>
        [
            Stages(title, mission, more),
            Groups<KQMaintitleStageGroupCampaign>("Campaign", mission).As(out mission._pageStageGroup),
            Groups<KQMaintitleStageGroupContracts>("Contracts", mission).As(out mission._pageStageGroupContracts),
            Ui.Space("Lad", new(LowerLeft, 1790, Foot + 20, 0, 0),
                Make("Figure", Scaled(Skeleton.Unit * 230 / 1.8f), With<Skeleton>(s => (s.Data, s.StartAnimation) = (new("Rizade"), "whole_Idle"))))
                .As(out mission._littleLad),
            Ui.Picture("Blocker", Spot.Whole, "dim",
                Ui.Text("Text", new(Centre, 0, 0, 900, 120), "隊長正在選任務…", 54, Colour.White, style: "outline"), Hidden).As(out mission._pageStage!._blocker),
            Ui.View("Contracts sign", new(LowerLeft, 1720, 640, 130, 130), Ui.Sign("medal"), Hidden).As(out mission._bgContract),
            Ui.Picture("Event blocker", Spot.Whole, "none", Hidden).As(out mission._eventBlocker),
            more,
            Hint(mission._tutorial, "target", "任務", "中間那一個就是要出動的任務。往上往下滑，換別的。"),
            Hint(mission._tutorialContracts, "medal", "合約", "合約是一次性的差事，做完就領錢。", -110),
        ]).As(out KQMaintitleMission screen);
        return screen;
    }

    /// <summary>
    /// Deploy is stored twice, as button and as animator: As finds the component by the type of the
    /// field. Its name counts as well, since ClickSounds compares it with "Deploy" to pick the
    /// mission start sound. Under another name the style "red strong" would give it the sound of
    /// any other strong button.
    /// </summary>
    static SceneObject Stages(FirstTitle title, KQMaintitleMission mission, SceneObject more) => Ui.Space("Stages", Spot.Whole, Hidden, With<KQMaintitleStages>(list =>
    {
        list._manager = title.Manager;
        return
        [
            Ui.Panel("Column", new(LowerLeft, 60, Foot, Wide, High), "", "teal", Glide(list, new(Upper, 0, -24, Wide - 40, High - 56), Cell()),
                Ui.Text("Nothing", new(Centre, 0, 0, 600, 100), "這裡還沒有任務。", 42, Ui.Bark).As(out list._nothing)),
            Ui.Panel("Detail", new(LowerLeft, 800, Foot, 860, High), "", "orange",
                Ui.View("Ground", new(Upper, 0, -34, 790, 300), Ui.View("Figures", new(Lower, 0, 8, 280, 280)).As(out list._picFg)).As(out list._picBg),
                Ui.Text("Number", new(UpperLeft, 40, -346, 200, 56), "", 36, Ui.Moss, TextAnchor.MiddleLeft).As(out list._subName),
                Ui.Text("Name", new(Upper, 0, -392, 780, 76), "", 52, anchor: TextAnchor.MiddleLeft).As(out list._name),
                Ui.Text("Text", new(Upper, 0, -474, 780, 180), "", 34, Ui.Bark, TextAnchor.UpperLeft).As(out list._description),
                Ui.Picture("Difficulty", new(LowerLeft, 36, 52, 330, 76), "soft",
                    Ui.Text("What", new(MiddleLeft, 20, 0, 190, 60), "敵人體力", 30, Ui.Bark, TextAnchor.MiddleLeft),
                    Ui.Text("Level", new(MiddleRight, -20, 0, 120, 60), "", 40).As(out list._level)).As(out list._levelDifficulty),
                Ui.Tag("Last played", new(UpperRight, -20, 34, 330, 60), "<icon=check> 這一章打完了", 26, "pill teal", Hidden).As(out list._hint),
                Ui.Press("Deploy", new(LowerRight, -36, 34, 380, 124), "<icon=swords> 出動", "red strong", parts: With<Animator>(a => a.Clips = Unlock))
                    .As(out list._buttonChoose).As(out list._animatorDeploy),
                Ui.Press("Info", new(UpperRight, -36, -352, 84, 78), "<icon=info>", "teal", () => more.SetActive(true))).As(out list._about),
            Ui.Press("Groups", new(LowerLeft, 1684, 430, 216, 96), "<icon=back> 章節", "violet", mission.pageStageGroup),
        ];
    })).As(out mission._pageStage);

    static KQMaintitleMissionButton Cell() => Leaning<KQMaintitleMissionButton>("Mission", Wide - 60, Tall, c =>
    {
        c._colorFocus = Ui.Yellow;
        return
        [
            .. Grounds(Wide - 60, Tall, out _),
            Ui.Text("Name", new(Centre, 0, 3, Wide - 150, 60), "", 38, Colour.White, style: "outline").As(out c._name),
            Ui.Icon("Star", new(MiddleRight, -30, 3, 50, 50), "star").As(out c._star),
        ];
    });

    static SceneObject More() => Ui.Card<KQMaintitleMissionDetail>("More", 900, 480, "情報", "teal", d =>
    {
        // Read once, while the card is built: a later assignment to KQAsset.playerAsset does not
        // reach this field.
        d.playerAsset = KQAsset.playerAsset;
        return
        [
            Ui.Text("Scene", new(Upper, 0, -80, 780, 60), "", 34, Ui.Moss).As(out d.scene),
            Ui.Text("Text", new(Upper, 0, -160, 780, 240), "", 38).As(out d.description),
        ];
    });

    /// <summary>
    /// Campaign and contracts share one layout and differ in the type of their list component. T
    /// picks that type, and the overload below works on the base class. The page starts hidden, and
    /// the caller's As keeps it for showing later.
    /// </summary>
    static SceneObject Groups<T>(string name, KQMaintitleMission mission) where T : KQMaintitleStageGroup, new() =>
        Ui.Space(name, Spot.Whole, Hidden, With<T>(list => Groups(list, mission)));

    static Trait[] Groups(KQMaintitleStageGroup list, KQMaintitleMission mission)
    {
        list._pageMission = mission;
        var cell = Leaning<KQMaintitleStageGroupCell>("Group", Wide - 60, Tall, c =>
        [
            .. Grounds(Wide - 60, Tall, out _),
            Ui.Text("Name", new(Centre, 0, 3, Wide - 150, 60), "", 38, Colour.White, style: "outline").As(out c._name), With<WidgetGroup>(),
        ]);
        // Choose gets no press action here, unlike Info and Groups in Stages, so its effect has to
        // come from code that uses _buttonChoose. As in Stages, the same button is also kept as an
        // animator.
        return
        [
            Ui.Panel("Column", new(LowerLeft, 60, Foot, Wide, High), "", "teal", Glide(list, new(Upper, 0, -24, Wide - 40, High - 56), cell)),
            Ui.Panel("Detail", new(LowerLeft, 800, Foot, 860, High), "", "violet",
                Ui.Text("Name", new(Upper, 0, -150, 780, 110), "", 64).As(out list._name),
                Ui.Text("Text", new(Upper, 0, -290, 760, 220), "", 38, Ui.Bark).As(out list._description),
                Ui.Press("Choose", new(Lower, 0, 40, 420, 130), "<icon=go> 看任務", "green strong", parts: With<Animator>(a => a.Clips = Unlock))
                    .As(out list._buttonChoose).As(out list._buttonChooseAnimattion)),
        ];
    }
}
