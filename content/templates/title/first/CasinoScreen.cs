/*
 * Builds the casino page: a button that calls the casino component's gamble, and a panel for what
 * was won. The panel starts hidden, and the component receives it together with its name and text
 * labels, so it can fill and show them after a draw.
 */
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>One gem, one surprise.</summary>
static class CasinoScreen
{
    internal static SceneObject Build(FirstTitle title) => Screen<KQMaintitleCasino>("Casino", "hell", Ui.Head("賭場", "star", title.Home), casino =>
    {
        // Copied once while building, so the top bar must be made before this screen.
        casino._topbar = title.Topbar;
        return
        [
            Ui.Panel("Wheel", new(LowerLeft, 80, Foot + 60, 840, 700), "", "red",
                Ui.Icon("Gift", new(Upper, 0, -70, 320, 320), "gift"),
                Ui.Text("Rules", new(Upper, 0, -410, 740, 80), "一枚黑市金幣，換一件不知道是什麼的東西。", 34, Ui.Bark),
                Ui.Press("Spin", new(Lower, 0, 44, 460, 140), "<icon=coin> 1　抽！", "green strong", casino.gamble)),
            Ui.Panel("Won", new(LowerRight, -80, Foot + 60, 840, 700), "<icon=gift> 你抽到了", "orange", Hidden,
                Ui.Text("Name", new(Upper, 0, -90, 740, 110), "", 60).As(out casino._name),
                Ui.Text("Text", new(Upper, 0, -220, 740, 420), "", 34, Ui.Bark, TextAnchor.UpperCenter).As(out casino._description))
                    .As(out casino._detailGroup),
            Hint(casino._tutorial, "gift", "賭場", "手氣好，就抽到好槍。手氣不好，還是有槍。"),
        ];
    });
}
