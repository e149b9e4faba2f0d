/// <summary>The account, the language, and what the player is told.</summary>
public partial class KQMaintitleManager
{
    const string Wait = "出鈔中，請稍候…";

    public event Action onChangeUsernameSucceed = delegate { };

    /// <summary>
    /// The waiting message is taken away by both answers, here on success and in fail otherwise; a
    /// further way out would have to clear it too. Hub.Keep runs before the listeners and the
    /// labels are told.
    /// </summary>
    public void onlineConfirm()
    {
        Hub.PopMessegeFill("Proccessing...");
        Hub.Backend.ChangeUsername(_usernameToChange?.Text ?? "", () =>
        {
            Hub.PopMessegeClear();
            Hub.Keep();                                             // the name is in the profile, too
            onChangeUsernameSucceed();
            userDataUpdate();
        }, fail);
    }

    public static void UserDataUpdate(InputField username, InputField password, InputField password2, Action success)
    {
        if (password.Text != password2.Text)
        {
            Hub.PopMessegeTopAndFade("兩欄密碼不相符");
            return;
        }
        var name = username.Text;
        Hub.PopMessegeFill(Wait);
        // Two empty password fields pass the comparison above and mean that only the name changes.
        if (password.Text == "") Hub.Backend.ChangeUsername(name, Changed, Hub.PopMessegeFillConfirm);
        else Hub.Backend.ChangeUsernameAndPassword(name, password.Text, Changed, Hub.PopMessegeFillConfirm);

        void Changed()
        {
            Hub.Keep();
            Hub.PopMessegeFillConfirm("變更完成");
            success();
        }
    }

    public void userDataUpdate()
    {
        _username?.Text = Me.Username ?? "";
        _topBar?.refresh();
    }

    public void fail(string s)
    {
        Hub.PopMessegeClear();
        Hub.PopMessegeTopAndFade(s);
    }

    // Language

    public void setLanguageChinese() => Hub.language = Brivor.Language.TraditionalChinese;
    public void setLanguageEnglish() => Hub.language = Brivor.Language.English;

    public void changeLanguage(float rate)
    {
        // The cast cuts off the fraction, so 1.9 counts as 1. A language numbered outside the
        // range from TraditionalChinese to German can't be chosen here.
        Hub.language = (Brivor.Language)Math.Clamp((int)rate, (int)Brivor.Language.TraditionalChinese, (int)Brivor.Language.German);
        _launguage?.Text = Hub.language.ToString();
    }

    // Messages

    public static void popOutMessageAndFade(string content) => Hub.PopMessegeTopAndFade(content);

    public void popOutMessage(string content)
    {
        _popMessageParenet?.SetActive(true);
        _popMessage?.Text = content;
    }

    /// <summary>
    /// The icon isn't used. As new hides the base member instead of overriding it, a call through
    /// MaintitleManagerBase doesn't come here.
    /// </summary>
    public new void dailyReward(Sprite? icon, string description) => Hub.PopMessegeTopAndFade(description);
    public void sendPasswordReward() => Hub.PopMessegeTopAndFade("Wrong Number");

    /// <summary>
    /// The backend is asked only after the manager has registered. Either failure ends in fail;
    /// without a manager nothing happens and nothing is told.
    /// </summary>
    public void confirmPushNotification() => Hub.pushNotificationManager?.register(
        () => Hub.Backend.RegisterPushNotifications(() => Hub.PopMessegeTopAndFade("register push-notification success"), fail), fail);

    public void quickJoin() { }
}
