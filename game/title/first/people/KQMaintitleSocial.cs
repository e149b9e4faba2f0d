using MIVOL;
using Slot = KQBackendHeroSlot.Name;

/// <summary>Players whom this one knows, and a search for others.</summary>
public partial class KQMaintitleSocial : KQMaintitleContainerButton<KQBackendDataRelationship, KQMaintitleCellRelationship>
{
    [SceneSet] public Tab _tab;
    [SceneSet] public MivolHVSCondition? _conditionError;
    [SceneSet] public InputField? _inputId;
    [SceneSet] public SceneObject? _popoutGroup, _popoutDetail, _popoutFinding, _3dNone, _topBarCommands, _emptyPage;
    [SceneSet] public KQMaintitleTutorial _tutorial = new();
    [SceneSet] public Label? _myId, _userlevel, _username, _values, _attributes;
    [SceneSet] public Image? _heroName;
    [SceneSet] public Transform? _groupSD;
    [SceneSet] public KQMaintitleHeroSDClick? _sdTapper;

    public KQBackendDataRelationship? data { get; private set; }

    /// <summary>Whom he knows is shown where he picks companions; here he only searches.</summary>
    protected override KQBackendDataRelationship[] getDatasWhenRefresh => [];

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _myId.ShowName(Me.Username);
        _tutorial.check(KQBackend.Achievement.tutorialSquad);
        if (_topBarCommands != null) MivolFSM.transit(_topBarCommands);
    }

    public override void refresh()
    {
        base.refresh();
        _emptyPage?.SetActive(cellsCount == 0);
    }

    protected override KQMaintitleCellRelationship cellInstantiate(int index)
    {
        var cell = base.cellInstantiate(index);
        cell.apply(getData(index)!);
        cell.Clicked -= onClick;
        cell.Clicked += onClick;
        return cell;
    }

    // Who is there

    public static void FetchOnlineUser(Action success) => Hub.Backend.FetchOnlineUsers(users =>
    {
        onlineUsers = [.. users];
        success();
    }, Hub.PopMessegeTopAndFade);

    public void fetchOnlineUser() => FetchOnlineUser(refresh);

    void Show(Tab tab)
    {
        _tab = tab;
        refresh();
    }

    public void tabSalve() => Show(Tab.Slaves);

    public void tabUser()
    {
        Show(Tab.BotUser);
        fetchOnlineUser();
    }

    public void tabOnlineUsers()
    {
        Show(Tab.OnlineUser);
        fetchOnlineUser();
    }

    public void userFind()
    {
        // First, since the answer may come at once.
        Hub.PopMessegeFill("Fiding...");
        _popoutGroup?.SetActive(true);
        Hub.Backend.FindUserWith(_inputId?.Text ?? "", found =>
        {
            Hub.PopMessegeClear();
            Hub.PopMessegeTopAndFade("Succeeded");
            refresh();
            data = found;
            _popoutGroup?.SetActive(false);
            _emptyPage?.SetActive(false);
        }, _ =>
        {
            Hub.PopMessegeClear();
            Hub.PopMessegeTopAndFade("No user finded");
            _popoutGroup?.SetActive(false);
        });
    }

    public void callback(string text)
    {
        if (text.Contains("[Fail]", StringComparison.Ordinal)) this.send(_conditionError);
        refresh();
    }

    // One of them

    void onClick(KQMaintitleCell cell) => onSelectCell((KQMaintitleCellRelationship)cell);

    public void onSelectCell(KQMaintitleCellRelationship cell) => Select(getData(_cells.IndexOf(cell)));

    public void Select(KQBackendDataRelationship? relationship)
    {
        data = relationship;
        if (_popoutDetail != null) MivolFSM.transit(_popoutDetail);
        _popoutGroup?.SetActive(true);
        if (data?.user is not { Username: { Length: > 0 } name, Hero: { } card } user) return;
        _attributes?.Text = string.Join('\n', KQMaintitleStatus.attributes(card));
        _heroName?.Sprite = _playerAsset?.assetFind(card.Name.ToString()).nameImage;
        _username.ShowName(name);
        _userlevel?.Text = $"{user.level}";
        _values?.Text = string.Join('\n', KQFormula.dps(card.Equipments.Item(Slot.weaponMajor)), KQFormula.dps(card.Equipments.Item(Slot.weaponMinor)),
            KQFormula.health(card), KQFormula.armor(card), KQMaintitleEquipment.Number(MathF.Round(KQFormula.speedRun(card), 2)));
        KQMaintitleHeroSelect.heroSkeleton(_sdTapper, card, _groupSD);
    }

    public void mark()
    {
        data?.marked = !data.marked;
        refresh();
    }

    public void unmark()
    {
        data?.keep = !data.keep;
        refresh();
    }

    public void PopIn()
    {
        if (_3dNone != null) MivolFSM.transit(_3dNone);
    }

    // Nothing calls these.
    public void sugerUse(KQBackendDataRelationship relationship) { }
    public void giftSend(KQBackendDataRelationship relationship) { }
    public void comment(KQBackendDataRelationship relationship) { }
    public void friend(KQBackendDataRelationship relationship) { }
}

public class KQMaintitleCellRelationship : KQMaintitleCell
{
    static readonly Colour grey = new(.5f, .5f, .5f);

    [SceneSet] public KQMaintitleHeroIcon? _icon;
    [SceneSet] public Label? _username;
    [SceneSet] public SceneObject? _mark, _available;

    public void apply(KQBackendDataRelationship relationship)
    {
        _available?.SetActive(false);
        _mark?.SetActive(relationship.marked);
        var named = !string.IsNullOrEmpty(relationship.user.Username);
        _username.ShowName(named ? relationship.user.Username : "--");
        _username?.Colour = relationship.keep ? Colour.White : grey;
        if (named && relationship.user.Hero is { } card) _icon?.apply(card);
        else _icon?._icon?.Sprite = null;
    }

    // Nothing calls these.
    public void requestSuger() { }
    public void comment() { }
    public void sendGift() { }
    public void friend() { }
}
