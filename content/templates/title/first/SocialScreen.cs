/*
 * Builds the screen for finding other players: a list under three tabs at the left, a search panel
 * at the right, and a card with one player in numbers. Build gives methods of KQMaintitleSocial
 * straight to the tabs and buttons as press actions, and As gives that component the widgets it
 * works on. Cell makes the pattern for a person in the list, and Player makes the content of the
 * card.
 */
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>A search for other players, and one of them in numbers.</summary>
static class SocialScreen
{
    internal static SceneObject Build(FirstTitle title, SceneObject commands) =>
        Screen<KQMaintitleSocial>("Social", "night", Ui.Head("社交", "people", title.Home), social =>
        {
            // At y 44 with a height of 88, a tab stands half above the panel's upper edge. Tabs
            // are 280 wide and 300 apart, so the third ends at 920 of the panel's 980 and a fourth
            // would not fit.
            static SceneObject Tab(string name, float x, string text, Action press) => Ui.Press(name, new(UpperLeft, x, 44, 280, 88), text, "violet", press);
            social._topBarCommands = commands;
            return
            [
                Ui.Panel("List", new(LowerLeft, 50, Foot, 980, High), "", "violet",
                    Tab("Slaves", 40, "小夥伴", social.tabSalve),
                    Tab("Known", 340, "認識的人", social.tabUser),
                    Tab("Online", 640, "線上", social.tabOnlineUsers),
                    Fill(social, Ui.List("People", new(Lower, 0, 24, 900, High - 120), 10), Cell()),
                    Ui.Text("Nobody", new(Centre, 0, 0, 800, 200), "這裡還沒有人。\n用右邊的搜尋找朋友。", 42, Ui.Bark).As(out social._emptyPage)),
                Ui.Panel("Search", new(LowerRight, -50, Foot, 800, High), "<icon=target> 找人", "teal",
                    Ui.Text("Me", new(UpperLeft, 50, -60, 180, 60), "我的名字", 32, Ui.Bark, TextAnchor.MiddleLeft),
                    Ui.Text("My id", new(UpperLeft, 240, -60, 500, 60), "", 38, anchor: TextAnchor.MiddleLeft).As(out social._myId),
                    Ui.Field("Name", new(Upper, 0, -150, 700, 90), "", "玩家名稱").As(out social._inputId),
                    Ui.Press("Find", new(Upper, 0, -270, 360, 110), "<icon=target> 搜尋", "green strong", social.userFind)),
                Ui.Card("Player", 1400, 760, "", "teal", null,
                    Ui.Space("States", Spot.Whole, Player(social), Ui.Space("No figure", new(Centre, 0, 0, 0, 0)).As(out social._3dNone)))
                    .As(out social._popoutGroup),
                Hint(social._tutorial, "people", "小隊", "輸入名字，就能找到其他玩家。"),
            ];
        });

    static KQMaintitleCellRelationship Cell() => Pattern<KQMaintitleCellRelationship>("Known", 820, 120, "row", c =>
    [
        With<KQMaintitleHeroIcon>(i =>
        {
            (i.Asset, c._icon) = (KQAsset.playerAsset, i);
            // Two fields named _icon are in play: the view goes to the hero icon's own, while
            // c._icon is the hero icon component, so the cell reaches the picture only through it.
            return [Ui.View("Face", new(MiddleLeft, 20, 3, 90, 90)).As(out i._icon)];
        }),
        Ui.Text("Name", new(MiddleLeft, 130, 3, 460, 70), "", 36, Colour.White, TextAnchor.MiddleLeft, "outline").As(out c._username),
        Ui.Icon("Mark", new(MiddleRight, -30, 3, 56, 56), "star").As(out c._mark),
        Ui.Icon("Available", new(MiddleRight, -100, 3, 56, 56), "check").As(out c._available),
    ]);

    /// <summary>
    /// Starts hidden inside the card, which is kept apart as _popoutGroup, so both must be shown
    /// before a player is seen. What and Values are two texts with the same top, height and type
    /// size, matched line by line: main weapon, second weapon, health, armour, speed. Whoever
    /// writes social._values must keep to these five lines and their order, or numbers end up
    /// beside the wrong caption.
    /// </summary>
    static SceneObject Player(KQMaintitleSocial social) =>
        Ui.Space("Detail", Spot.Whole, Hidden,
            Ui.View("Portrait", new(UpperLeft, 40, -40, 140, 140)).As(out social._heroName),
            Ui.Text("Name", new(UpperLeft, 200, -40, 560, 80), "", 50, anchor: TextAnchor.MiddleLeft).As(out social._username),
            Ui.Text("Level", new(UpperLeft, 200, -120, 100, 56), "", 40, Ui.Bark, TextAnchor.MiddleLeft).As(out social._userlevel),
            Ui.Text("What", new(UpperLeft, 480, -210, 200, 260), "主武器\n副武器\n生命\n護甲\n走速", 34, Ui.Bark, TextAnchor.UpperLeft),
            Ui.Text("Values", new(UpperLeft, 690, -210, 200, 260), "", 34, anchor: TextAnchor.UpperLeft).As(out social._values),
            Ui.Text("Attributes", new(UpperLeft, 900, -60, 460, 640), "", 28, Ui.Moss, TextAnchor.UpperLeft).As(out social._attributes),
            Stage("Stage", 250, 100, 420, out social._groupSD, out social._sdTapper),
            Ui.Press("Mark", new(LowerLeft, 480, 40, 200, 96), "<icon=star>", "orange", social.mark),
            Ui.Press("Keep", new(LowerLeft, 700, 40, 200, 96), "<icon=heart>", "red", social.unmark)).As(out social._popoutDetail);
}
