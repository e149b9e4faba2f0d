using KQMaintitle;
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>Groups of missions, the missions of one, and what the chosen one is like.</summary>
static class MissionScreen
{
    const float Wide = 700, Cell = 116;

    internal static KQMaintitleMission Build(FirstTitle title)
    {
        var lad = Ui.Space("Lad", new(LowerLeft, 1790, Foot + 20, 0, 0),
            Thing("Figure", Scaled(Skeleton.Unit * 230 / 1.8f), With<Skeleton>(s => (s.Data, s.StartAnimation) = (new("Rizade"), "whole_Idle"))));
        var blocker = Ui.Picture("Blocker", Spot.Whole, "dim",
            Ui.Text("Text", new(Centre, 0, 0, 900, 120), "隊長正在選任務…", 54, Colour.White, style: "outline"), Hidden);
        var contracts = Ui.View("Contracts sign", new(LowerLeft, 1720, 640, 130, 130), Ui.Sign("medal"), Hidden);
        var events = Ui.Picture("Event blocker", Spot.Whole, "none", Hidden);
        var all = Ui.Page("Mission", "sunset", Ui.Head("任務", "target", title.Home));
        all.SetActive(false);
        KQMaintitleMission mission = all.Add<KQMaintitleMission>();
        var stages = Stages(title);
        all.At("Body").Put(stages.Object,
            Groups<KQMaintitleStageGroupCampaign>("Campaign", mission),
            Groups<KQMaintitleStageGroupContracts>("Contracts", mission), lad, blocker, contracts, events,
            Hint(mission._tutorial, "target", "任務", "中間那一個就是要出動的任務。往上往下滑，換別的。"),
            Hint(mission._tutorialContracts, "medal", "合約", "合約是一次性的差事，做完就領錢。", -110));
        stages.Put(Ui.Press("Groups", new(LowerLeft, 1684, 430, 216, 96), "<icon=back> 章節", "violet", mission.pageStageGroup));
        stages._blocker = blocker.Part<Image>();
        (mission._pageStage, mission._pageStageGroup, mission._pageStageGroupContracts) = (stages, all.At("Body/Campaign"), all.At("Body/Contracts"));
        (mission._littleLad, mission._bgContract, mission._eventBlocker) = (lad, contracts.Part<Image>(), events.Part<Image>());
        return mission;
    }

    static KQMaintitleStages Stages(FirstTitle title)
    {
        var list = Ui.Space("Stages", Spot.Whole, Hidden).Add<KQMaintitleStages>();
        var cell = Leaning("Mission", Wide - 60, Cell,
            Ui.Text("Name", new(Centre, 0, 3, Wide - 150, 60), "", 38, Colour.White, style: "outline"),
            Ui.Icon("Star", new(MiddleRight, -30, 3, 50, 50), "star"));
        cell.Add<KQMaintitleMissionButton>(c =>
        {
            (c._name, c._star, c._animator, c._colorFocus) = (cell.Part<Label>("Name"), cell.Part<Image>("Star"), cell.Part<Animator>(), Ui.Yellow);
        });
        var detail = Ui.Panel("Detail", new(LowerLeft, 800, Foot, 860, High), "", "orange",
            Ui.View("Ground", new(Upper, 0, -34, 790, 300), Ui.View("Figures", new(Lower, 0, 8, 280, 280))),
            Ui.Text("Number", new(UpperLeft, 40, -346, 200, 56), "", 36, Ui.Moss, TextAnchor.MiddleLeft),
            Ui.Text("Name", new(Upper, 0, -392, 780, 76), "", 52, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Text", new(Upper, 0, -474, 780, 180), "", 34, Ui.Bark, TextAnchor.UpperLeft),
            Ui.Picture("Difficulty", new(LowerLeft, 36, 52, 330, 76), "soft",
                Ui.Text("What", new(MiddleLeft, 20, 0, 190, 60), "敵人體力", 30, Ui.Bark, TextAnchor.MiddleLeft),
                Ui.Text("Level", new(MiddleRight, -20, 0, 120, 60), "", 40)),
            Ui.Tag("Last played", new(UpperRight, -20, 34, 330, 60), "<icon=check> 這一章打完了", 26, "pill teal", Hidden),
            Ui.Press("Deploy", new(LowerRight, -36, 34, 380, 124), "<icon=swords> 出動", "red strong"));
        var more = Ui.Card("More", 900, 480, "情報", "teal", null,
            Ui.Text("Scene", new(Upper, 0, -80, 780, 60), "", 34, Ui.Moss),
            Ui.Text("Text", new(Upper, 0, -160, 780, 240), "", 38));
        more.Add<KQMaintitleMissionDetail>(d =>
        {
            (d.scene, d.description, d.playerAsset) = (more.Part<Label>("Card/Scene"), more.Part<Label>("Card/Text"), KQAsset.playerAsset);
        });
        detail.Put(Ui.Press("Info", new(UpperRight, -36, -352, 84, 78), "<icon=info>", "teal", () => more.SetActive(true)));
        detail.At("Deploy").Add<Animator>(a => a.Clips = Unlock);
        var column = Ui.Panel("Column", new(LowerLeft, 60, Foot, Wide, High), "", "teal",
            Glide(list, new(Upper, 0, -24, Wide - 40, High - 56), cell.Part<KQMaintitleMissionButton>()));
        list.Put(column, detail, more);
        (list._name, list._description, list._subName) = (detail.Part<Label>("Name"), detail.Part<Label>("Text"), detail.Part<Label>("Number"));
        list._level = detail.Part<Label>("Difficulty/Level");
        (list._picBg, list._picFg, list._levelDifficulty) = (detail.Part<Image>("Ground"), detail.Part<Image>("Ground/Figures"), detail.At("Difficulty"));
        list._hint = detail.At("Last played");
        (list._buttonChoose, list._animatorDeploy, list._manager) = (detail.Part<Button>("Deploy"), detail.Part<Animator>("Deploy"), title.Manager);
        return list;
    }

    static SceneObject Groups<T>(string name, KQMaintitleMission mission) where T : KQMaintitleStageGroup, new()
    {
        var all = Ui.Space(name, Spot.Whole, Hidden);
        var list = all.Add<T>();
        var cell = Leaning("Group", Wide - 60, Cell, Ui.Text("Name", new(Centre, 0, 3, Wide - 150, 60), "", 38, Colour.White, style: "outline"));
        cell.Add<WidgetGroup>();
        cell.Add<KQMaintitleStageGroupCell>(c => (c._name, c._animator) = (cell.Part<Label>("Name"), cell.Part<Animator>()));
        var detail = Ui.Panel("Detail", new(LowerLeft, 800, Foot, 860, High), "", "violet",
            Ui.Text("Name", new(Upper, 0, -150, 780, 110), "", 64),
            Ui.Text("Text", new(Upper, 0, -290, 760, 220), "", 38, Ui.Bark),
            Ui.Press("Choose", new(Lower, 0, 40, 420, 130), "<icon=go> 看任務", "green strong"));
        detail.At("Choose").Add<Animator>(a => a.Clips = Unlock);
        var column = Ui.Panel("Column", new(LowerLeft, 60, Foot, Wide, High), "", "teal",
            Glide(list, new(Upper, 0, -24, Wide - 40, High - 56), cell.Part<KQMaintitleStageGroupCell>()));
        all.Put(column, detail);
        (list._name, list._description, list._pageMission) = (detail.Part<Label>("Name"), detail.Part<Label>("Text"), mission);
        (list._buttonChoose, list._buttonChooseAnimattion) = (detail.Part<Button>("Choose"), detail.Part<Animator>("Choose"));
        return all;
    }
}
