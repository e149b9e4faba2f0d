/*
 * Builds the team screen: the leader in a place of his own, a row for mates, and a card of
 * candidates over them. Person makes the same portrait card for leader, mate and candidate, with T
 * choosing the component. The leader's card is shown as it is, while the other two go to Fill as
 * patterns for their lists. Table links its component back to the team and opens on the Slaves
 * tab.
 */
using KQMaintitle;
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The team in its places, and the candidates over it.</summary>
static class TeamScreen
{
    /// <summary>
    /// Size of a person's card, shared by places and candidates. The row is 3 * Wide + 80 = 980
    /// wide; three cards with two gaps of 24 take 948 of it.
    /// </summary>
    const float Wide = 300, Tall = 460;

    internal static SceneObject Build(FirstTitle title) => Screen<KQMaintitleTeam>("Team", "green", Ui.Head("隊伍", "people", title.Home), team =>
    {
        var leader = team._roomMaster = Person<KQMaintitleCellTeammateSlot>("Leader");
        // A card from Person is a pattern and has to be switched on to be seen; slot below is left
        // as it is, for copying.
        leader.Object.SetActive(true);
        // The leader can't be exchanged, so his card neither reacts nor catches the pointer.
        // Person has set _button by now.
        leader._button!.Interactable = leader._button.CatchesPointer = false;
        var slot = Person<KQMaintitleCellTeammateSlot>("Slot");
        // Added outside Person because busy belongs to a mate's slot and not to the base class
        // that candidates use.
        slot.Put(Ui.Tag("Busy", new(Upper, 0, 16, 200, 50), "準備中", 26, "pill orange", Hidden).As(out slot.busy));
        return
        [
            Ui.Panel("Convenor", new(LowerLeft, 60, Foot, 460, High), "<icon=medal> 隊長", "red",
                Ui.Space("Place", new(Centre, 0, 0, Wide, Tall), leader.Object)),
            Ui.Panel("Mates", new(LowerRight, -60, Foot, 1300, High), "<icon=people> 夥伴", "green",
                Fill(team, Ui.Line("Row", new(LowerLeft, 70, 110, 3 * Wide + 80, Tall), 24), slot),
                Ui.Text("How", new(Lower, 0, 30, 900, 60), "點一個位置，換一個夥伴。", 32, Ui.Bark)),
            Table(title, team).As(out team._teammateTable),
            Hint(team._tutorial, "people", "夥伴", "一個人打殭屍太寂寞。點一個位置，找人一起去。"),
        ];
    });

    static T Person<T>(string name) where T : KQMaintitleCellTeammate, new()
    {
        var cell = Pattern<T>(name, Wide, Tall, "card", c =>
        [
            Ui.View("Face", new(Upper, 0, -40, 220, 220)).As(out c._icon),
            Ui.Text("Name", new(Upper, 0, -272, Wide - 24, 90), "", 34).As(out c._name),
            Ui.Tag("Level", new(Lower, 0, 26, 130, 60), "", 34, "pill night").As(out c._heroLevel),
        ]);
        (cell._button, cell._defaultIcon) = (cell.Button, Ui.Sign("question"));
        // Returned only after _button and _defaultIcon are set, as Build uses the leader's _button
        // right away.
        return cell;
    }

    /// <summary>
    /// _tabBot holds the tab for known people, whatever its name suggests. Sign up reads
    /// title.Account at the press, so the account page may be set after this card is built.
    /// </summary>
    static SceneObject Table(FirstTitle title, KQMaintitleTeam team) => Ui.Card<KQMaintitleTeammateTable>("Candidates", 1560, 740, "", "green", table =>
    {
        static SceneObject Tab(string name, float x, string text, Action press) => Ui.Press(name, new(UpperLeft, x, 44, 300, 90), text, "green", press);
        (table._pageTeam, table._manager, table._category) = (team, title.Manager, KQMaintitleSocial.Tab.Slaves);
        var people = Ui.Grid("People", new(Lower, 0, 24, 1500, 640), Wide, 18).Rows(out var rows);
        // The grid was given only a width, so the full cell size is set here. Four cards with gaps
        // of 18 take 1254 of the 1500; a fifth would need 1572.
        rows.Get<Layout>()!.Cell = new(Wide, Tall);
        return
        [
            Tab("Slaves", 40, "小夥伴", table.cateSlave).As(out table._tabSlave),
            Tab("Known", 360, "認識的人", table.catePlayer).As(out table._tabBot),
            Tab("Online", 680, "線上", table.cateOnlineUser).As(out table._tabOnline),
            Fill(table, people, Person<KQMaintitleCellTeammate>("Candidate")),
            Ui.Picture("Nameless", new(MiddleRight, -16, -20, 226, 420), "panel orange", Hidden,
                Ui.Text("Text", new(Upper, 0, -30, 200, 240), "有名字的人才能找線上玩家。", 34),
                Ui.Press("Sign up", new(Lower, 0, 28, 200, 96), "取個名字", "green strong", () => MivolFSM.transit(title.Account!)))
                .As(out table._showSignup),                         // beside the people, of whom only those online want a name
        ];
    });
}
