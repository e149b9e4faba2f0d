/*
 * Builds the settings with their three tabs and the forms that open over them, and connects them
 * to one Murl_UIManager. Build makes the page first and the forms after it, and each form stores
 * itself in a field of that manager. The page's buttons therefore look up their form when they are
 * pressed, not when they are made. Form, Field and Secret are shared by the forms; SignUp uses
 * them too but stands apart, with a SignUpPageLinker of its own.
 */
using Halvemont.MobileGameBrivor.UI;
using Murl.UI;

namespace Content.Title;

/// <summary>Sound, picture, language and account, and the forms for it.</summary>
static class SettingsPanel
{
    /// <summary>
    /// The limit for each input made by Field: names and coupon codes as well as passwords.
    /// </summary>
    const int LongestWord = 24;

    internal static SceneObject Build(Manager m) => Ui.Space("Settings overlay", Spot.Whole, With<Murl_UIManager>(u =>
        [Page(m, u), Languages(u), Register(u), Login(u), Rename(u), Password(u), Coupon(u)]));

    static SceneObject Page(Manager m, Murl_UIManager u)
    {
        var card = Ui.Card("Settings page", 1480, 900, "", "teal", null,
            Ui.Tabs("Tabs", new(Lower, 0, 30, 1400, 830), "teal",
                ("系統|gear", System(m, u)),
                ("帳號|people", Account(u)),
                ("支援|question", Help(u))).As(out TabGroup tabs)).As(out u.CanvasRoot).As(out FocusArea keys);
        // Tabs are taken by number just below, so the order in the list above is fixed: system,
        // account, support. A tab put in between would give the toggles to the wrong fields.
        keys.Remembers = true;
        (u.SystemToggle, u.AccountToggle, u.SupportToggle) = (tabs.Tabs[0], tabs.Tabs[1], tabs.Tabs[2]);
        // The new value is ignored, so AccountTab is called when the tab is left as well as when
        // it is opened.
        u.AccountToggle.Changed.Wire(_ => u.AccountTab());
        return card;
    }

    /// <summary>
    /// The rows follow one another in steps of 95, from -2 to -477, which leaves 9 between heights
    /// of 86. The ground doesn't catch the pointer; only what lies on it does.
    /// </summary>
    static SceneObject Row(string name, string text, float y, params ReadOnlySpan<Trait> parts) =>
        Make(name, [Widget<Image>(Upper, 0, y, 1320, 86, i => (i.Style, i.CatchesPointer) = ("soft", false)),
            Ui.Text("Name", new(MiddleLeft, 28, 0, 340, 70), text, 38, anchor: TextAnchor.MiddleLeft), .. parts]);

    // Leaves

    static SceneObject System(Manager m, Murl_UIManager u)
    {
        // The switch starts on and the slider at 0, whatever the player has chosen. His own values
        // have to be set through the two that are handed out.
        static SceneObject Sound(string name, string text, float y, Action<bool> turned, Action<float> moved, out Toggle? on, out Slider? loudness) =>
            Row(name, text, y,
                Ui.Switch("On", new(MiddleLeft, 380, 0, 140, 66), true, turned).As(out on),
                Ui.Slider("Loudness", new(MiddleRight, -30, 0, 720, 66), "green", 0, moved).As(out loudness));
        // Moving the slider for the quality only calls ResolutionFloat; ApplyRes waits for the
        // button beside it. Its range is set after the list, because the slider comes out of it:
        // whole steps from 1 to 3. The size of the words goes to the Manager's config, unlike the
        // other sliders here.
        var leaf = Ui.Leaf("System",
            Sound("Music", "<icon=music> 音樂", -2, u.musicmute, u.OnMusicSliderChange, out u.MusicToggle, out u.MusicSlider),
            Sound("Sounds", "<icon=sound> 音效", -97, u.SFXmute, u.OnSFSliderChange, out u.SoundToggle, out u.SoundSlider),
            Sound("Voices", "<icon=shout> 語音", -192, u.voicemute, u.OnVoiceSliderChange, out u.VoiceToggle, out u.VoiceSlider),
            Row("Quality", "<icon=eye> 解析度", -287,
                Ui.Slider("Step", new(MiddleLeft, 380, 0, 420, 66), "orange", 0, u.ResolutionFloat).As(out u.ResSlider),
                Ui.Text("Now", new(MiddleLeft, 830, 0, 90, 60), "", 40).As(out u.QualityName),
                Ui.Press("Apply", new(MiddleRight, -24, 0, 220, 74), "套用", "green", u.ApplyRes)),
            Row("Words", "<icon=talk> 說明文字大小", -382,
                Ui.Text("Small", new(MiddleLeft, 380, 0, 50, 60), "小", 28),
                Ui.Slider("Size", new(MiddleRight, -100, 0, 760, 66), "green", 1).As(out m.config.TextSize),
                Ui.Text("Large", new(MiddleRight, -28, 0, 60, 60), "大", 50)),
            Row("Language", "<icon=info> 語言", -477,
                Ui.Text("Now", new(MiddleLeft, 380, 0, 420, 60), "繁體中文", 38, anchor: TextAnchor.MiddleLeft).As(out u.languagestate),
                Ui.Press("Change", new(MiddleRight, -24, 0, 220, 74), "更改", "teal", u.meunlanguage)),
            Ui.Press("Lessons", new(LowerLeft, 0, 8, 400, 104), "<icon=refresh> 重置教學", "teal", u.ResetTutorial),
            Ui.Press("New game", new(LowerRight, 0, 8, 400, 104), "<icon=warning> 重新開始", "red", u.StartNew));
        (u.ResSlider.WholeNumbers, u.ResSlider.Max, u.ResSlider.Min) = (true, 3, 1);
        return leaf;
    }

    static SceneObject Account(Murl_UIManager u)
    {
        // Here at counts rows from 0: the tops lie at -236, -352 and -468, with 16 between heights
        // of 100.
        static SceneObject Number(string name, string text, int at, out Label? value) =>
            Ui.Picture(name, new(UpperLeft, 480, -236 - at * 116, 440, 100), "soft",
                Ui.Text("Name", new(MiddleLeft, 22, 0, 220, 60), text, 32, Ui.Bark, TextAnchor.MiddleLeft),
                Ui.Text("Value", new(MiddleRight, -22, 0, 190, 60), "", 40, anchor: TextAnchor.MiddleRight).As(out value));
        // Here at is the place in the column, not in the list: "Register" comes third in the code
        // but has 4 and stands lowest, at -558. Switched off, it leaves no hole between the
        // others.
        static SceneObject Press(string name, string text, string tone, int at, Action press) =>
            Ui.Press(name, new(UpperRight, 0, -30 - at * 132, 400, 114), text, tone, press);
        // The lambdas matter: the panels they open are still unset while this leaf is built. The
        // name is refreshed before its form opens, so the form doesn't show up first.
        var leaf = Ui.Leaf("Account",
            Ui.Picture("Face", new(UpperLeft, 20, -106, 430, 430), "portrait teal",
                With<KQMaintitleHeroIcon>(i => [Ui.View("Icon", Spot.Inside(24)).As(out i._icon)])).As(out KQMaintitleHeroIcon face),
            Ui.Tag("Level", new(UpperLeft, 145, -506, 180, 74), "", 44, "pill night").As(out Label level),
            Ui.Text("Name", new(UpperLeft, 480, -106, 440, 110), "", 60, anchor: TextAnchor.MiddleLeft).As(out u.Namez),
            Number("Rank", "小隊等級", 0, out u.Rank),
            Number("Time", "遊戲時間", 1, out u.PlayTime),
            Number("Damage", "今日最高輸出", 2, out u.Dps),
            Press("Rename", "<icon=people> 小隊名稱", "teal", 0, () => { u.NameRefreash(); u.ChangeNamePanel!.SetActive(true); }),
            Press("Password", "<icon=lock> 更改密碼", "teal", 1, () => u.PasswordPanel!.SetActive(true)),
            Press("Register", "<icon=plus> 綁定帳號", "green", 4, u.NotLogin).As(out u.RegisterButton),
            Press("Switch", "<icon=refresh> 切換帳號", "orange", 2, () => u.LoginPanel!.SetActive(true)),
            Press("Coupon", "<icon=gift> 輸入序號", "violet", 3, () => u.CouponPanel!.SetActive(true)));
        (u.Heroicon, u.HeroLevel) = ([face], [level]);
        return leaf;
    }

    static SceneObject Help(Murl_UIManager u)
    {
        static SceneObject Press(string name, string text, string tone, float y, Action press) => Ui.Press(name, new(Upper, 0, y, 640, 130), text, tone, press);
        return Ui.Leaf("Help",
            Press("Questions", "<icon=question> 常見問題", "teal", -80, u.FAQ),
            Press("Friends", "<icon=people> 粉絲團", "blue", -240, u.SocialPage),
            Press("Rate", "<icon=star> 給個好評", "orange", -400, u.RateAPP),
            Ui.Text("Version", new(Lower, 0, 20, 600, 50), $"版本 {Brivor.Version}", 28, Ui.Bark));
    }

    // Forms

    static SceneObject Form(string name, string title, string tone, string go, Action confirm, Action? close, params ReadOnlySpan<SceneObject> fields)
    {
        // Each field adds 116 to the height, so the room above the button stays the same. With
        // three fields the card is 638 high, the last field ends at 412 and the button begins at
        // 486: 74 between, just as with a single field.
        var card = Ui.Card(name, 860, 290 + fields.Length * 116, title, tone, close,
            [.. fields, Ui.Press("Go", new(Lower, 0, 36, 420, 116), go, "green strong", confirm)]);
        // Field leaves its box at 0, 0 and the form puts it in its row: -90, -206, -322. Each
        // object passed in must carry an InputField.
        for (var i = 0; i < fields.Length; i++) fields[i].Get<InputField>()!.Position = new(0, -90 - i * 116);
        // A form needs at least one field; without any, this line fails.
        card.Get<FocusArea>()!.First = fields[0].Get<InputField>();
        return card;
    }

    /// <summary>
    /// Hands the input out for reading and returns its box for the form, which also decides where
    /// it goes.
    /// </summary>
    static SceneObject Field(string name, string hint, out InputField? field, bool masked = false)
    {
        var box = Ui.Field(name, new(Upper, 0, 0, 700, 90), "", hint, masked: masked).As(out field);
        field.Limit = LongestWord;
        return box;
    }

    static SceneObject Secret(string name, string hint, out InputField? field) => Field(name, hint, out field, masked: true);

    /// <summary>
    /// The cross calls ChangeLanguage too, only without a language chosen before it.
    /// </summary>
    static SceneObject Languages(Murl_UIManager u)
    {
        // The language's own method runs first and ChangeLanguage after it; keep that order. The
        // last of the four buttons ends at 528 of the card's 590.
        SceneObject Press(string text, int at, Action speak) =>
            Ui.Press(text, new(Upper, 0, -80 - at * 116, 520, 100), text, "teal", () => { speak(); u.ChangeLanguage(); });
        return u.SelectLanguage = Ui.Card("Languages", 700, 590, "語言", "teal", u.ChangeLanguage,
            Press("繁體中文", 0, u.zhTW),
            Press("简体中文", 1, u.zhCN),
            Press("English", 2, u.Eng),
            Press("日本語", 3, u.JP));
    }

    /// <summary>
    /// The one form with its own way to close: the cross calls CancelSignup, where the others pass
    /// null. The two passwords aren't compared here; both are handed to the manager that Signup
    /// belongs to.
    /// </summary>
    static SceneObject Register(Murl_UIManager u) => u.NewbiePanel =
        Form("Register", "綁定帳號", "green", "<icon=check> 註冊", u.Signup, u.CancelSignup,
            Field("Name", "玩家名稱", out u.SignupName),
            Secret("Password", "密碼", out u.SignupPW1),
            Secret("Repeat", "再輸入一次密碼", out u.SignupPW2));

    /// <summary>
    /// Both fields hold the same card, so hiding one hides the other.
    /// </summary>
    static SceneObject Login(Murl_UIManager u) => u.LoginPanel = u.SwitchPanel =
        Form("Login", "登入", "orange", "<icon=go> 登入", u.login, null,
            Field("Name", "玩家名稱", out u.LoginUsername),
            Secret("Password", "密碼", out u.LoginPW1));

    static SceneObject Rename(Murl_UIManager u) => u.ChangeNamePanel =
        Form("Rename", "小隊名稱", "teal", "<icon=check> 更改", u.ChangeName, null, Field("Name", "新的名稱", out u.newname));

    static SceneObject Password(Murl_UIManager u) => u.PasswordPanel =
        Form("Password", "更改密碼", "teal", "<icon=check> 更改", u.ChangePassword, null,
            Secret("Password", "新密碼", out u.ChangePW1),
            Secret("Repeat", "再輸入一次", out u.ChangePW2));

    /// <summary>
    /// Two names differ only in their first letter: u.Coupon is what the button calls, u.coupon is
    /// the input with the code.
    /// </summary>
    static SceneObject Coupon(Murl_UIManager u) => u.CouponPanel =
        Form("Coupon", "輸入序號", "violet", "<icon=gift> 兌換", u.Coupon, null, Field("Code", "序號", out u.coupon));

    /// <summary>The form that the hub opens wherever an account is needed.</summary>
    internal static SceneObject SignUp(Manager m) => Ui.Space("Sign up form", Spot.Whole, With<SignUpPageLinker>(l =>
    [
        l.Root = Form("Sign up", "註冊帳號", "green", "<icon=check> 註冊", l.Confirm, null,
            Field("Name", "玩家名稱", out l.Username),
            Secret("Password", "密碼", out l.Password),
            Secret("Repeat", "再輸入一次密碼", out l.PasswordConfirm)),
    ]));
}
