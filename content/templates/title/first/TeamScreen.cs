using KQMaintitle;
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The team in its places, and the candidates over it.</summary>
static class TeamScreen
{
    const float Wide = 300, Tall = 460;

    internal static SceneObject Build(FirstTitle title, Action signUp)
    {
        var all = Ui.Page("Team", "green", Ui.Head("隊伍", "people", title.Home));
        all.SetActive(false);
        var team = all.Add<KQMaintitleTeam>();
        var leader = Person<KQMaintitleCellTeammateSlot>("Leader");
        leader.Object.SetActive(true);
        leader.Get<Button>()!.Interactable = leader.Get<Button>()!.CatchesPointer = false;
        var slot = Person<KQMaintitleCellTeammateSlot>("Slot");
        slot.busy = Ui.Tag("Busy", new(Upper, 0, 16, 200, 50), "準備中", 26, "pill orange", Hidden);
        slot.Put(slot.busy);
        var row = Ui.Line("Row", new(LowerLeft, 70, 110, 3 * Wide + 80, Tall), 24);
        var table = Table(title, team, signUp);
        all.At("Body").Put(
            Ui.Panel("Convenor", new(LowerLeft, 60, Foot, 460, High), "<icon=medal> 隊長", "red",
                Ui.Space("Place", new(Centre, 0, 0, Wide, Tall), leader.Object)),
            Ui.Panel("Mates", new(LowerRight, -60, Foot, 1300, High), "<icon=people> 夥伴", "green",
                Fill(team, row, slot),
                Ui.Text("How", new(Lower, 0, 30, 900, 60), "點一個位置，換一個夥伴。", 32, Ui.Bark)),
            table,
            Hint(team._tutorial, "people", "夥伴", "一個人打殭屍太寂寞。點一個位置，找人一起去。"));
        (team._roomMaster, team._teammateTable) = (leader, table.Part<KQMaintitleTeammateTable>());
        return all;
    }

    static T Person<T>(string name) where T : KQMaintitleCellTeammate, new()
    {
        var cell = Pattern(name, Wide, Tall, "card",
            Ui.View("Face", new(Upper, 0, -40, 220, 220)),
            Ui.Text("Name", new(Upper, 0, -272, Wide - 24, 90), "", 34),
            Ui.Tag("Level", new(Lower, 0, 26, 130, 60), "", 34, "pill night"));
        return cell.Add<T>(c =>
        {
            (c._name, c._heroLevel, c._icon, c._button) = (cell.Part<Label>("Name"), cell.Part<Label>("Level"), cell.Part<Image>("Face"), cell.Part<Button>());
            c._defaultIcon = Ui.Sign("question");
        });
    }

    static SceneObject Table(FirstTitle title, KQMaintitleTeam team, Action signUp)
    {
        var all = Ui.Card("Candidates", 1560, 740, "", "green", null);
        var table = all.Add<KQMaintitleTeammateTable>();
        SceneObject Tab(string name, float x, string text, Action press) => Ui.Press(name, new(UpperLeft, x, 44, 300, 90), text, "green", press);
        var cell = Person<KQMaintitleCellTeammate>("Candidate");
        var list = Ui.Grid("People", new(Lower, 0, 24, 1500, 640), Wide, 18);
        list.Part<ScrollView>().Content!.Get<Layout>()!.Cell = new(Wide, Tall);
        var nameless = Ui.Picture("Nameless", new(Centre, 0, 0, 900, 330), "panel orange", Hidden,
            Ui.Text("Text", new(Upper, 0, -40, 800, 120), "有名字的人才能找線上玩家。", 40),
            Ui.Press("Sign up", new(Lower, 0, 30, 380, 110), "<icon=star> 取個名字", "green strong", signUp));
        all.At("Card").Put(
            Tab("Slaves", 40, "小夥伴", table.cateSlave),
            Tab("Known", 360, "認識的人", table.catePlayer),
            Tab("Online", 680, "線上", table.cateOnlineUser),
            Fill(table, list, cell), nameless);
        (table._tabSlave, table._tabBot, table._tabOnline) = (all.Part<Image>("Card/Slaves"), all.Part<Image>("Card/Known"), all.Part<Image>("Card/Online"));
        (table._pageTeam, table._manager, table._showSignup, table._category) = (team, title.Manager, nameless, KQMaintitleSocial.Tab.Slaves);
        return all;
    }
}
