using Content.Templates.Ui;
using Engine;
using Halvemont.MobileGameBrivor.UI;
using static Content.Vocabulary;

namespace Content.Scenes;

/// <summary>The plain title: signs the player in and shows who he is and what he owns.</summary>
static class MainTitleUI
{
    public static void Build()
    {
        var signUp = Ui.Popup("Sign up", 900, 420, "註冊帳號", "選一個響亮的名字吧。", "teal");
        signUp.SetActive(false);
        Thing("Sign up linker", With<SignUpPageLinker>(l => l.Root = signUp));

        var (name, luck, gems, cash) = (Ui.Text("Name", new(Centre, 0, 90, 1000, 130), "", 84, Ui.Yellow, style: "shout red"),
            Purse("Luck", -640, 240, "luck"), Purse("Gems", -350, 240, "gem"), Purse("Cash", -40, 270, "coin"));
        var page = Thing("Title", Filling<Image>(0, i => i.Style = "backdrop sunset"), With<FocusArea>(),
            Ui.Picture("Head", new(Upper, 0, 0, 1920, 116), "head"),
            Ui.Text("Game", new(UpperLeft, 40, -14, 620, 84), "<icon=home> 夕陽城", 52, Ui.Yellow, TextAnchor.MiddleLeft),
            luck, gems, cash, name,
            Ui.Press("Practice", new(Centre, 0, -120, 460, 120), "<icon=target> 練習場", "green strong", () => Engine.Scenes.Load("Practice")));
        Ui.Screen("Screen", 0, page, signUp);
        Thing("Plain title", With<PlainTitle>(t => (t.Player, t.Luck, t.Gems, t.Cash) = (name.Get<Label>(), Amount(luck), Amount(gems), Amount(cash))));
    }

    static SceneObject Purse(string name, float x, float width, string sign) => Ui.Purse(name, new(UpperRight, x, -18, width, 58), sign, "");
    static Label Amount(SceneObject purse) => purse.GetBelow<Label>(includeInactive: true)!;
}

/// <summary>Logs in, with another try for as long as it fails, and keeps the numbers up to date.</summary>
sealed class PlainTitle : Component
{
    [SceneSet(Needed = true)] public Label? Player, Luck, Gems, Cash;

    bool ready;

    protected override void OnStart()
    {
        Brivor.Instance.BattleManager = null;
        Brivor.Instance.LoadLuckTime();
        Login();
    }

    void Login()
    {
        var hub = Brivor.Instance;
        hub.PopMessegeFillHoldOn();
        hub.Backend.LoginWithCache(player =>
        {
            hub.UserData = player;
            ready = true;
            hub.PopMessegeClear();
            hub.PopMessegeTopAndFade($"歡迎回來，{player.Username}！");
        }, error => hub.PopMessegeFill(error, Login), delegate { });
    }

    protected override void OnUpdate()
    {
        if (!ready) return;
        var hub = Brivor.Instance;
        hub.Update();
        Player!.Text = hub.UserData.Username ?? "";
        Luck!.Text = $"{hub.Luck} / {hub.MaxLuck}";
        Gems!.Text = $"{hub.UserData.gems:N0}";
        Cash!.Text = $"{hub.UserData.money:N0}";
    }
}
