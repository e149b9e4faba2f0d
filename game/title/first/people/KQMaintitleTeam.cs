using Tab = KQMaintitleSocial.Tab;

namespace KQMaintitle;

/// <summary>Who comes along into the next battle, and who leads.</summary>
public class KQMaintitleTeam : KQMaintitleContainerButton<KQMTeammate, KQMaintitleCellTeammateSlot>
{
    [SceneSet] public KQMaintitleTeammateTable? _teammateTable;
    [SceneSet] public KQMaintitleCellTeammateSlot? _roomMaster;
    [SceneSet] public KQMaintitleTutorial _tutorial = new();

    int _indexSlot;
    IKQNetworkPrivateRoom? listened;

    static IKQNetworkPrivateRoom? Room => Hub.networkManager.privateRoom;

    protected override KQMTeammate[] getDatasWhenRefresh =>
        Hub.isConvenor ? [.. Hub.TeammatesButMe] : [new(new() { user = Me.PublicForm, retinueAvailable = true }, Tab.OnlineUser)];

    protected override KQMaintitleCellTeammateSlot cellInstantiate(int index)
    {
        var cell = base.cellInstantiate(index);
        cell.apply(getData(index)!);
        cell.Clicked -= onClick;
        cell.Clicked += onClick;
        cell.busy?.SetActive(Room is { allReadyForBattle: false });
        return cell;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Room is { } room) room.readyForBattle = true;
        _tutorial.check(KQBackend.Achievement.tutorialTeammate);
        Me.Achievements.DistinctlyAdd(KQBackend.Achievement.tutorialTeammate);
        Listen(Room);
    }

    protected override void OnDisabled()
    {
        if (Room is { } room) room.readyForBattle = false;
        Listen(null);
    }

    void Listen(IKQNetworkPrivateRoom? to)
    {
        listened?.TeammateChanged -= TeammateChanged;
        listened = to;
        listened?.TeammateChanged += TeammateChanged;
    }

    void TeammateChanged(object? sender, TeammateChangedArgs args) => refresh();

    public override void refresh()
    {
        base.refresh();
        if (Hub.isConvenor) refreshConvenor(Me.PublicForm);
        else if (Hub.TeammatesButMe.FirstOrDefault()?.Relationship is { } leader) refreshConvenor(leader.user);
    }

    void refreshConvenor(KQBackendDataUserOther user)
    {
        if (_roomMaster == null) return;
        _roomMaster._name.ShowName(user.Username);
        _roomMaster._icon?.Sprite = user.Hero?.GetModelData()?.icon;
        _roomMaster._heroLevel?.Text = $"{user.level}";
    }

    // Another one for a slot

    void onClick(KQMaintitleCell cell)
    {
        _indexSlot = _cells.IndexOf((KQMaintitleCellTeammateSlot)cell);
        if (_indexSlot == -1) Log.Info("_indexSlot==-1");
        else _teammateTable?.Object.SetActive(true);
    }

    public void pickTeammate(KQMTeammate teammate)
    {
        InviteOnlineUser(teammate, refresh);
        // A guest has no companions of his own yet.
        if (_indexSlot < Hub.TeammatesButMe.Count) Hub.TeammatesButMe[_indexSlot] = teammate;
        else Hub.TeammatesButMe.Add(teammate);
        Hub.isConvenor = true;
        refresh();
    }

    /// <summary>Who is online gets an invitation into a room that is opened for him.</summary>
    public static void InviteOnlineUser(KQMTeammate teammate, Action refresh) => Hub.networkManager.leaveCurrenttRoom(() =>
    {
        if (teammate is { Type: Tab.OnlineUser, Relationship.user.Username: { Length: > 0 } invited }) Hub.networkManager.enterPrivateRoom(null, name =>
        {
            Log.Info($"Created Room Name:{name}");
            Hub.Backend.Send(new() { type = KQBackendNews.Type.teamInvite, content = name, idUserReceiver = invited }, delegate { }, fail);
            if (Room is { } room) room.readyForBattle = false;
            refresh();
        }, fail);
        refresh();
    }, delegate { });

    public static void fail(string text)
    {
        Log.Info(text);
        Hub.PopMessegeTopAndFade(text);
    }

    // Nothing calls these.
    public void levelRoom() => Hub.PopMessegeFill("proccessing...");
    public void toBattle() { }
}
