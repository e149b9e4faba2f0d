using MIVOL;

/// <summary>A new account, an old one, or none while the service is out of reach.</summary>
public class KQMaintitleSignup : Component
{
    const string OutOfReach = "Couldn't resolve host ";

    [SceneSet] public InputField? username, password;
    [SceneSet] public KQPlayerAsset? playerAsset;
    [SceneSet] public KQMaintitleManager? manager;
    [SceneSet] public Transform? loadingPage;
    [SceneSet] public Button? _offline;
    [SceneSet] public SceneObject? _pageMain, _pageEntrance, _pageHeroSelection;
    [SceneSet] public Label? _description;

    public string messageFail { get; private set; } = "錯誤";

    protected override void OnStart() => Offer(_offline);

    void Offer(Button? offline)
    {
        offline?.Clicked.Remove(regardlessSuccess);
        offline?.Clicked.Add(regardlessSuccess);
    }

    public void signup()
    {
        var (name, secret) = Typed();
        Hub.Backend.Signup(name, secret, SignedIn, reason => Failed(reason, "already taken", "使用者名稱已被使用"));
    }

    public void login()
    {
        var (name, secret) = Typed();
        Hub.Backend.Login(name, secret, SignedIn, reason => Failed(reason, "invalid login parameters", "帳號或密碼錯誤"), delegate { });
    }

    /// <summary>Read before the page makes room for the one that waits: hidden, the field forgets the password.</summary>
    (string Name, string Password) Typed()
    {
        var typed = (username?.Text ?? "", password?.Text ?? "");
        if (loadingPage != null) MivolFSM.transit(loadingPage);
        return typed;
    }

    void SignedIn(KQBackendDataUserMe player)
    {
        Hub.UserData = player;
        // Whom somebody else had chosen stays with him; his places are free.
        for (var i = 0; i < Hub.TeammatesButMe.Count; i++) Hub.TeammatesButMe[i] = new();
        Hub.NewItemsMark.Clear();
        Hub.Keep();                                                 // a new account has its name in the profile only
        _description?.Text = "";
        manager?.UpdateAccountView();
        if (_pageEntrance != null) MivolFSM.transit(_pageEntrance);     // it waits behind the heroes, not the page where he logged out
        _pageEntrance?.Transform.Parent?.Object.SetActive(false);
        if (_pageMain != null) Utility.IsolateInSiblings(_pageMain.Transform);
        _pageHeroSelection?.SetActive(true);
    }

    void Failed(string reason, string known, string inWords)
    {
        _description?.Text = reason;
        if (reason.Contains(OutOfReach, StringComparison.Ordinal) && _offline != null)
        {
            Offer(_offline);
            MivolFSM.transit(_offline);
            return;
        }
        messageFail = reason.Contains(known, StringComparison.Ordinal) ? inWords : reason;
        MivolFSM.transit(this);
        Hub.PopMessegeTopAndFade(messageFail);
    }

    /// <summary>Without a name of his own he couldn't log in again.</summary>
    public void AskToLogOut()
    {
        if (Me.onlineUnlocked) logout();
        else Hub.PopMessegeFillForGood("未綁定之帳號未來將無法回復，確定離開?", () =>
        {
            Hub.PopMessegeClear();
            logout();
        });
    }

    public void logout()
    {
        Hub.Backend.Logout(delegate { }, delegate { });
        playerAsset?.backendConnect();
        MivolFSM.transit(this);
    }

    public void success() => toEntrance();

    public void toEntrance()
    {
        if (_pageEntrance != null) MivolFSM.transit(_pageEntrance);
        if (_pageMain != null) MivolFSM.transit(_pageMain);
    }

    public void regardlessSuccess()
    {
        _offline?.Clicked.Remove(regardlessSuccess);
        success();
    }

    // Nothing calls these.
    public void assetInitialize(Action finish) { }
    public void checkNewbee() { }
}
