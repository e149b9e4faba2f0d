using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>A search for other players, and one of them in numbers.</summary>
static class SocialScreen
{
    internal static SceneObject Build(FirstTitle title, SceneObject commands)
    {
        var all = Ui.Page("Social", "night", Ui.Head("社交", "people", title.Home));
        all.SetActive(false);
        var social = all.Add<KQMaintitleSocial>();
        var cell = Pattern("Known", 820, 120, "row",
            Ui.View("Face", new(MiddleLeft, 20, 3, 90, 90)),
            Ui.Text("Name", new(MiddleLeft, 130, 3, 460, 70), "", 36, Colour.White, TextAnchor.MiddleLeft, "outline"),
            Ui.Icon("Mark", new(MiddleRight, -30, 3, 56, 56), "star"),
            Ui.Icon("Available", new(MiddleRight, -100, 3, 56, 56), "check"));
        cell.Add<KQMaintitleHeroIcon>(i => (i._icon, i.Asset) = (cell.Part<Image>("Face"), KQAsset.playerAsset));
        cell.Add<KQMaintitleCellRelationship>(c =>
        {
            (c._icon, c._username, c._mark) = (cell.Part<KQMaintitleHeroIcon>(), cell.Part<Label>("Name"), cell.At("Mark"));
            c._available = cell.At("Available");
        });
        SceneObject Tab(string name, float x, string text, Action press) => Ui.Press(name, new(UpperLeft, x, 44, 280, 88), text, "violet", press);
        var search = Ui.Panel("Search", new(LowerRight, -50, Foot, 800, High), "<icon=target> 找人", "teal",
            Ui.Text("Me", new(UpperLeft, 50, -60, 180, 60), "我的名字", 32, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("My id", new(UpperLeft, 240, -60, 500, 60), "", 38, anchor: TextAnchor.MiddleLeft),
            Ui.Field("Name", new(Upper, 0, -150, 700, 90), "", "玩家名稱"),
            Ui.Press("Find", new(Upper, 0, -270, 360, 110), "<icon=target> 搜尋", "green strong", social.userFind));
        var list = Ui.Panel("List", new(LowerLeft, 50, Foot, 980, High), "", "violet",
            Tab("Slaves", 40, "小夥伴", social.tabSalve),
            Tab("Known", 340, "認識的人", social.tabUser),
            Tab("Online", 640, "線上", social.tabOnlineUsers),
            Fill(social, Ui.List("People", new(Lower, 0, 24, 900, High - 120), 10), cell.Part<KQMaintitleCellRelationship>()),
            Ui.Text("Nobody", new(Centre, 0, 0, 800, 200), "這裡還沒有人。\n用右邊的搜尋找朋友。", 42, Ui.Bark));
        var (pop, detail) = Detail(social);
        var none = Ui.Space("No figure", new(Centre, 0, 0, 0, 0));
        none.Transform.SetParent(detail.Transform.Parent, keepWorldPose: false);
        all.At("Body").Put(list, search, pop, Hint(social._tutorial, "people", "小隊", "輸入名字，就能找到其他玩家。"));
        (social._inputId, social._myId, social._emptyPage) = (search.Part<InputField>("Name"), search.Part<Label>("My id"), list.At("Nobody"));
        (social._3dNone, social._topBarCommands) = (none, commands);
        return all;
    }

    static (SceneObject Pop, SceneObject Detail) Detail(KQMaintitleSocial social)
    {
        var detail = Ui.Space("Detail", Spot.Whole, Hidden,
            Ui.View("Portrait", new(UpperLeft, 40, -40, 140, 140)),
            Ui.Text("Name", new(UpperLeft, 200, -40, 560, 80), "", 50, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Level", new(UpperLeft, 200, -120, 100, 56), "", 40, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("What", new(UpperLeft, 480, -210, 200, 260), "主武器\n副武器\n生命\n護甲\n走速", 34, Ui.Bark, TextAnchor.UpperLeft),
            Ui.Text("Values", new(UpperLeft, 690, -210, 200, 260), "", 34, anchor: TextAnchor.UpperLeft),
            Ui.Text("Attributes", new(UpperLeft, 900, -60, 460, 640), "", 28, Ui.Moss, TextAnchor.UpperLeft),
            Stage("Stage", 250, 100, 420),
            Ui.Press("Mark", new(LowerLeft, 480, 40, 200, 96), "<icon=star>", "orange", social.mark),
            Ui.Press("Keep", new(LowerLeft, 700, 40, 200, 96), "<icon=heart>", "red", social.unmark));
        var pop = Ui.Card("Player", 1400, 760, "", "teal", null, Ui.Space("States", Spot.Whole, detail));
        (social._popoutGroup, social._popoutDetail, social._heroName) = (pop, detail, detail.Part<Image>("Portrait"));
        (social._username, social._userlevel) = (detail.Part<Label>("Name"), detail.Part<Label>("Level"));
        (social._values, social._attributes) = (detail.Part<Label>("Values"), detail.Part<Label>("Attributes"));
        (social._groupSD, social._sdTapper) = (detail.At("Stage/Figure").Transform, detail.Part<KQMaintitleHeroSDClick>("Stage/Tap"));
        return (pop, detail);
    }
}
