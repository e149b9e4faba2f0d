using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The account: to open one, to come with one, to give it another name.</summary>
static class AccountScreens
{
    /// <summary>With the pages that take its place while it waits, or when nobody answers.</summary>
    internal static (SceneObject SignUp, SceneObject Loading, SceneObject Offline) SignUp(FirstTitle title, SceneObject main, SceneObject heroes)
    {
        var all = Ui.Page("Sign up", "night", Ui.Head("帳號", "home", null));
        all.SetActive(false);
        var form = all.Add<KQMaintitleSignup>();
        var card = Ui.Panel("Card", new(Lower, 0, Foot + 60, 900, 640), "", "teal",
            Ui.Field("Name", new(Upper, 0, -60, 720, 96), "", "玩家名稱"),
            Ui.Field("Password", new(Upper, 0, -180, 720, 96), "", "密碼"),
            Ui.Text("Answer", new(Upper, 0, -300, 780, 110), "", 32, Ui.Bark),
            Ui.Press("Register", new(LowerLeft, 50, 50, 380, 124), "<icon=star> 註冊", "green strong", form.signup),
            Ui.Press("Log in", new(LowerRight, -50, 50, 380, 124), "<icon=go> 登入", "orange", form.login));
        card.Part<InputField>("Password").Masked = true;
        all.At("Body").Put(card);
        var loading = Ui.Picture("Loading", Spot.Whole, "backdrop night", Hidden,
            Ui.Text("Text", new(Centre, 0, 0, 900, 120), "特工報到中…", 60, Colour.White, style: "outline"));
        var offline = Thing("No service",
            Filling<Button>(0, b => b.Style = "backdrop night"), With<FocusArea>(), Hidden,
            Ui.Text("Text", new(Centre, 0, 60, 1100, 120), "連不上伺服器", 70, Colour.White, style: "shout red"),
            Ui.Text("More", new(Centre, 0, -70, 1100, 90), "點一下，先一個人玩", 44, Colour.White, style: "outline"));
        (form.username, form.password, form._description) = (card.Part<InputField>("Name"), card.Part<InputField>("Password"), card.Part<Label>("Answer"));
        (form.manager, form.playerAsset, form.loadingPage, form._offline) = (title.Manager, KQAsset.playerAsset, loading.Transform, offline.Part<Button>());
        (form._pageMain, form._pageEntrance, form._pageHeroSelection) = (main, title.Entrance, heroes);
        return (all, loading, offline);
    }

    /// <summary>Whoever is signed in: his name, his password, his language.</summary>
    internal static SceneObject Settings(FirstTitle title, Action logOut)
    {
        var m = title.Manager;
        var all = Ui.Page("Account", "green", Ui.Head("帳號與語言", "gear", title.Home));
        all.SetActive(false);
        SceneObject Language(string name, float x, string text, Action speak) => Ui.Press(name, new(LowerLeft, x, 190, 300, 100), text, "teal", () =>
        {
            speak();
            m._launguage!.Text = $"{Brivor.Instance.language}";
        });
        var change = NewName(m);
        var card = Ui.Panel("Name", new(LowerLeft, 80, Foot + 80, 840, 640), "<icon=home> 帳號", "orange",
            Ui.Field("Now", new(Upper, 0, -58, 720, 86), ""),
            Ui.Field("Says", new(Upper, 0, -152, 720, 86), "", "自我介紹"),
            Ui.Field("New", new(Upper, 0, -250, 720, 90), "", "新的玩家名稱"),
            Ui.Press("Change", new(LowerLeft, 60, 170, 350, 110), "<icon=check> 改名", "green strong", m.onlineConfirm),
            Ui.Press("Password", new(LowerRight, -60, 170, 350, 110), "<icon=lock> 名稱與密碼", "orange", () => change.SetActive(true)),
            Ui.Press("Forgotten", new(LowerLeft, 60, 44, 350, 100), "忘記密碼", "steel", m.sendPasswordReward),
            Ui.Press("Log out", new(LowerRight, -60, 44, 350, 100), "<icon=back> 登出", "red", logOut));
        card.Part<InputField>("Now").Interactable = false;
        var words = Ui.Panel("Language", new(LowerRight, -80, Foot + 80, 840, 640), "<icon=shout> 語言", "teal",
            Ui.Text("Present", new(Upper, 0, -90, 700, 90), $"{Brivor.Instance.language}", 46),
            Ui.Slider("Choice", new(Upper, 0, -230, 660, 60), "green", 0, value => m.changeLanguage(value * 6.99f)),
            Language("Chinese", 80, "中文", m.setLanguageChinese),
            Language("English", 450, "English", m.setLanguageEnglish),
            Spoken("Japanese", 80, "日本語", Brivor.Language.Japanese),
            Ui.Press("Push", new(LowerLeft, 450, 60, 300, 100), "<icon=mail> 推播", "orange", m.confirmPushNotification));
        var box = Ui.Card("Message", 900, 420, "", "violet", null, Ui.Text("Text", new(Centre, 0, 0, 780, 260), "", 42));
        all.At("Body").Put(card, words, box, change);
        (m._username, m._introduction, m._usernameToChange) = (card.Part<InputField>("Now"), card.Part<InputField>("Says"), card.Part<InputField>("New"));
        m._launguage = words.Part<Label>("Present");
        (m._popMessageParenet, m._popMessage) = (box, box.Part<Label>("Card/Text"));
        return all;
    }

    /// <summary>Until the game is closed.</summary>
    static SceneObject Spoken(string name, float x, string text, Brivor.Language language)
    {
        var button = Ui.Press(name, new(LowerLeft, x, 60, 300, 100), text, "teal");
        button.Add<KQMaintitleClickLanguage>(c => c.language = language);
        return button;
    }

    static SceneObject NewName(KQMaintitleManager m)
    {
        SceneObject Field(string name, int at, string hint) => Ui.Field(name, new(Upper, 0, -90 - at * 116, 700, 90), "", hint);
        SceneObject? card = null;
        InputField Of(string name) => card!.Part<InputField>("Card/" + name);
        card = Ui.Card("New name", 860, 640, "名稱與密碼", "orange", null,
            Field("Name", 0, "新的玩家名稱"),
            Field("Password", 1, "密碼"),
            Field("Repeat", 2, "再輸入一次密碼"),
            Ui.Press("Go", new(Lower, 0, 36, 420, 116), "<icon=check> 更改", "green strong", Change));
        Of("Password").Masked = Of("Repeat").Masked = true;
        return card;

        void Change() => KQMaintitleManager.UserDataUpdate(Of("Name"), Of("Password"), Of("Repeat"), () =>
        {
            m.userDataUpdate();
            card!.SetActive(false);
        });
    }
}
