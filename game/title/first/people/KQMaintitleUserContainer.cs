using MIVOL;

/// <summary>A button for another player.</summary>
public abstract class KQMaintitleUserButton : Component
{
    public event Action<KQMaintitleUserButton, KQBackendDataUserOther> onClick = delegate { };

    KQBackendDataUserOther _user;

    public virtual void apply(KQMaintitleUserContainer container, KQBackendDataUserOther user) => _user = user;
    protected override void OnCreated() => Get<Button>()?.Clicked.Add(onButtonClick);
    void onButtonClick() => onClick(this, _user);
}

/// <summary>A button for each of some players.</summary>
public abstract class KQMaintitleUserContainer : Component
{
    [SceneSet] public KQMaintitleUserButton? prefabItem;
    [SceneSet] public Transform? group;

    protected abstract KQBackendDataUserOther[] users { get; }

    protected override void OnEnabled() => refresh();

    public void refresh()
    {
        Utility.cleanChildren(group);
        if (prefabItem == null || group == null) return;
        foreach (var user in users)
        {
            var button = prefabItem.Object.Copy(group.Object).Get<KQMaintitleUserButton>()!;
            button.onClick += onButtonClick;
            button.apply(this, user);
            button.Object.SetActive(true);
        }
    }

    protected virtual void onButtonClick(KQMaintitleUserButton button, KQBackendDataUserOther user) => Log.Info(user.Username ?? "", button);
}

/// <summary>Nobody is anybody's friend yet.</summary>
public class KQMaintitleUserContainerFriends : KQMaintitleUserContainer
{
    [SceneSet] public KQPlayerAsset? playerAsset;

    protected override KQBackendDataUserOther[] users => [];
}

public class KQMaintitileItemFriend : KQMaintitleUserButton
{
    [SceneSet] public Label? username;

    public override void apply(KQMaintitleUserContainer container, KQBackendDataUserOther user)
    {
        base.apply(container, user);
        username.ShowName(user.Username);
    }
}

public class KQMaintitleInviteCell : KQMaintitleUserButton
{
    [SceneSet] public Label? text;

    public override void apply(KQMaintitleUserContainer container, KQBackendDataUserOther user)
    {
        base.apply(container, user);
        text.ShowName(user.Username);
    }
}

/// <summary>A form that nobody reads.</summary>
public class KQMaintitleFriendAdd : Component
{
    [SceneSet] public InputField? userId;
    [SceneSet] public KQPlayerAsset? playerAsset;
    [SceneSet] public MivolHVSCondition? conidtionSend, conidtionSuccess, conidtionFail;
    [SceneSet] public KQMaintitleSocial? _social;
    [SceneSet] public string msg = "";

    public void add() { }
}
