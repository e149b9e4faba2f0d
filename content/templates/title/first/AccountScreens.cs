/*
 * Builds the account screens for the title: the sign-up form with its two stand-by pages, and the
 * settings for name, password and language. SignUp fills a KQMaintitleSignup and stores it in
 * title.SignUp, while Settings puts its widgets straight into the manager's fields. Settings needs
 * title.SignUp only when the player logs out, so it reads it at the click and not while building.
 * NewName and Languages make parts of the settings page.
 */
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The account: to open one, to come with one, to give it another name.</summary>
static class AccountScreens
{
    /// <summary>With the pages that take its place while it waits, or when nobody answers.</summary>
    internal static Trait[] SignUp(FirstTitle title)
    {
        var loading = Ui.Picture("Loading", Spot.Whole, "backdrop night", Hidden,
            Ui.Text("Text", new(Centre, 0, 0, 900, 120), "特工報到中…", 60, Colour.White, style: "outline"));
        // The whole page is one button, so a tap anywhere counts. No action is wired here; the
        // button goes to the form as _offline.
        var offline = Make("No service",
            Filling<Button>(0, b => b.Style = "backdrop night"), With<FocusArea>(), Hidden,
            Ui.Text("Text", new(Centre, 0, 60, 1100, 120), "連不上伺服器", 70, Colour.White, style: "shout red"),
            Ui.Text("More", new(Centre, 0, -70, 1100, 90), "點一下，先一個人玩", 44, Colour.White, style: "outline"));
        // The loading and offline pages are made before the form, which takes them as fields.
        // title.Heroes must be set by now, since its Object is read at once and a null would
        // throw.
        var all = Screen<KQMaintitleSignup>("Sign up", "night", Ui.Head("帳號", "home", null), form =>
        {
            (form.manager, form.playerAsset, form._pageMain) = (title.Manager, KQAsset.playerAsset, title.Main);
            (form._pageEntrance, form._pageHeroSelection) = (title.Entrance, title.Heroes!.Object);
            loading.As(out form.loadingPage);
            offline.As(out form._offline);
            return
            [
                Ui.Panel("Card", new(Lower, 0, Foot + 60, 900, 640), "", "teal",
                    Ui.Field("Name", new(Upper, 0, -60, 720, 96), "", "玩家名稱").As(out form.username),
                    Ui.Field("Password", new(Upper, 0, -180, 720, 96), "", "密碼", masked: true).As(out form.password),
                    Ui.Text("Answer", new(Upper, 0, -300, 780, 110), "", 32, Ui.Bark).As(out form._description),
                    Ui.Press("Register", new(LowerLeft, 50, 50, 380, 124), "<icon=star> 註冊", "green strong", form.signup),
                    Ui.Press("Log in", new(LowerRight, -50, 50, 380, 124), "<icon=go> 登入", "orange", form.login)),
            ];
        }).As(out title.SignUp);
        all.Get<FocusArea>()!.First = title.SignUp!.username;
        // The three are returned side by side and not nested, so the stand-by pages can be seen
        // while the form is hidden.
        return [all, loading, offline];
    }

    /// <summary>Whoever is signed in: his name, his password, his language.</summary>
    internal static SceneObject Settings(FirstTitle title)
    {
        var m = title.Manager;
        // The card is made first because the password button below opens it, and it goes in as the
        // last child of the page.
        var change = NewName(m);
        var all = Ui.Page("Account", "green", Ui.Head("帳號與語言", "gear", title.Home),
            Ui.Panel("Name", new(LowerLeft, 80, Foot + 80, 840, 640), "<icon=home> 帳號", "orange",
                Ui.Field("Now", new(Upper, 0, -58, 720, 86), "").As(out m._username),
                Ui.Field("Says", new(Upper, 0, -152, 720, 86), "", "自我介紹").As(out m._introduction),
                Ui.Field("New", new(Upper, 0, -250, 720, 90), "", "新的玩家名稱").As(out m._usernameToChange),
                Ui.Press("Change", new(LowerLeft, 60, 170, 350, 110), "<icon=check> 改名", "green strong", m.onlineConfirm),
                Ui.Press("Password", new(LowerRight, -60, 170, 350, 110), "<icon=lock> 名稱與密碼", "orange", () => change.SetActive(true)),
                Ui.Press("Forgotten", new(LowerLeft, 60, 44, 350, 100), "忘記密碼", "steel", m.sendPasswordReward),
                Ui.Press("Log out", new(LowerRight, -60, 44, 350, 100), "<icon=back> 登出", "red", () => title.SignUp!.AskToLogOut())),
            Languages(m),
            Ui.Card("Message", 900, 420, "", "violet", null,
                Ui.Text("Text", new(Centre, 0, 0, 780, 260), "", 42).As(out m._popMessage)).As(out m._popMessageParenet),
            change);
        // These two fields only show the present name and introduction; a new name is typed into
        // the third field. The line has to follow Ui.Page, which fills both fields.
        m._username.Interactable = m._introduction.Interactable = false;
        all.SetActive(false);
        return all;
    }

    static SceneObject Languages(KQMaintitleManager m)
    {
        SceneObject Language(string name, float x, string text, Action speak) => Ui.Press(name, new(LowerLeft, x, 190, 300, 100), text, "teal", () =>
        {
            // The language is set first, because the next line reads it back for the label. The
            // other way round, the label would show the language before the change.
            speak();
            m._launguage!.Text = $"{Brivor.Instance.language}";
        });
        // The Japanese button does not go through Language: its label takes the name of the enum
        // value, not the manager's current language. The push button is tested once, while the
        // page is built, so a notification manager that comes later does not enable it here.
        return Ui.Panel("Language", new(LowerRight, -80, Foot + 80, 840, 640), "<icon=shout> 語言", "teal",
            Ui.Text("Present", new(Upper, 0, -90, 700, 90), $"{Brivor.Instance.language}", 46).As(out m._launguage),
            Ui.Slider("Choice", new(Upper, 0, -230, 660, 60), "green", 0, value => m.changeLanguage(value * 6.99f)),
            Language("Chinese", 80, "中文", m.setLanguageChinese),
            Language("English", 450, "English", m.setLanguageEnglish),
            Ui.Press("Japanese", new(LowerLeft, 80, 60, 300, 100), "日本語", "teal", () => m._launguage!.Text = $"{Brivor.Language.Japanese}",
                parts: With<KQMaintitleClickLanguage>(c => c.language = Brivor.Language.Japanese)),         // until the game is closed
            Ui.Press("Push", new(LowerLeft, 450, 60, 300, 100), "<icon=mail> 推播", "orange", m.confirmPushNotification,
                b => b.Interactable = Brivor.Instance.pushNotificationManager != null));
    }

    static SceneObject NewName(KQMaintitleManager m)
    {
        // The number at gives both place and masking: 0 is the open name at -90, 1 and 2 are
        // masked passwords at -206 and -322.
        static SceneObject Field(string name, int at, string hint, out InputField field) =>
            Ui.Field(name, new(Upper, 0, -90 - at * 116, 700, 90), "", hint, masked: at > 0).As(out field!);
        var card = Ui.Card("New name", 860, 640, "名稱與密碼", "orange", null,
            Field("Name", 0, "新的玩家名稱", out var name),
            Field("Password", 1, "密碼", out var password),
            Field("Repeat", 2, "再輸入一次密碼", out var repeat),
            Ui.Press("Go", new(Lower, 0, 36, 420, 116), "<icon=check> 更改", "green strong").As(out Button go));
        card.Get<FocusArea>()!.First = name;
        // The click is wired after the card is built, because the action closes the card and
        // cannot name it in its own declaration. The card is closed only in the callback, so it
        // stays open until UserDataUpdate calls that.
        go.Clicked.Wire(() => KQMaintitleManager.UserDataUpdate(name, password, repeat, () =>
        {
            m.userDataUpdate();
            card.SetActive(false);
        }));
        return card;
    }
}
