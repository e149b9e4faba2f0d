/// <summary>A battle with up to four players: shows the own units to the others and theirs here, and lets all look at the same part of the street.</summary>
public class KQNetworkBattleManagerRelay : Component, IKQNetworkManager, IKQNetworkBattleManager, IRoomListener
{
    public const string HeroDataKey = "h", CameraLeftKey = "l", CameraRightKey = "r", ViewPrefab = "KQNetworkView";
    const string Welcome = "歡迎蒞臨 Rorad 市！";
    const int ViewId = 11, MostPlayers = 4;
    const float Period = 1;                                         // seconds between two looks at what has changed

    /// <summary>The one that woke up last.</summary>
    [field: WorldState] public static KQNetworkBattleManagerRelay? Instance { get; private set; }

    static RoomClient Client => KQRelay.Client;

    readonly RoomOptions _roomOptions = new(MostPlayers);
    float counter;
    State _state;

    /// <summary>The own units that were shown to the others.</summary>
    public List<INetworkViewOrigin> Origins { get; } = [];

    /// <summary>All units that anybody shows.</summary>
    public List<KQRelay.View> Views { get; } = [];

    public IReadOnlyList<KQBackendDataUserOther> OtherUsers => [.. KQRelay.Cards];
    public IKQNetworkBattleManager battleManager => this;
    public IKQNetworkPrivateRoom? privateRoom => null;
    public bool Ready => true;
    public void enterPrivateRoom(string? roomName, Action<string> sucess, Action<string> fail) { }
    public void leaveCurrenttRoom(Action success, Action<string> fail) { }

    protected override void OnCreated()
    {
        Instance = this;
        Object.Survives = true;
        Client.Listen(this);
    }

    protected override void OnStart()
    {
        (Get<NetworkView>() ?? Object.Add<NetworkView>()).Id = ViewId;
        Client.Connect(App.Version);
    }

    protected override void OnDestroyed() => Client.Forget(this);

    // The room

    void IRoomListener.LobbyJoined() => Client.JoinRandomRoom();
    void IRoomListener.RandomJoinFailed() => Client.CreateRoom(null, _roomOptions);
    void IRoomListener.RoomJoined() => Hub.PopMessegeTopAndFade(Welcome);

    public void Enter() => UpdateHeroData();

    public void Exit()
    {
        Hub.Mission.Stage = "";
        UpdateHeroData();
        State = State.Offline;
    }

    public void UpdateHeroData()
    {
        var card = Json.Write(Me.PublicForm);
        Log.Info("UpdateHeroData:" + card);
        Client.SetProperty(HeroDataKey, card);
    }

    // Units

    public State State
    {
        get => _state;
        set
        {
            // A unit that the pool hands out again for a copy must not count as the own one that it was.
            TrimViews();
            foreach (var view in Views.ToArray())
                if (value == State.Active) view.Hologramize();
                else if (value is State.Offline or State.Pending) view.Dehologramize();
            _state = value;
        }
    }

    public void AppendView(INetworkViewOrigin view)
    {
        if (!Origins.Contains(view)) Origins.Add(view);
        if (Client.Room == null) return;
        var shared = KQRelay.Here.Instantiate(ViewPrefab, view.Retrieve().Position, Quaternion.Identity, ofRoom: false, Json.Write(view.InitializingData));
        if (shared?.Get<KQRelay.View>() is { } own) own.Origin = view;
    }

    /// <summary>Takes back the own units that are no more.</summary>
    public void TrimViews()
    {
        foreach (var view in Views.ToArray())
        {
            if (!view.IsMine || view.Origin is { Exists: true }) continue;
            Views.Remove(view);
            KQRelay.Here.Destroy(view.Get<NetworkView>()!);
        }
        Origins.RemoveAll(origin => !origin.Exists);
    }

    // The street

    protected override void OnUpdate()
    {
        counter += Clock.Delta;
        if (counter < Period) return;
        counter = 0;
        UpdatePerSecond();
    }

    /// <summary>Everybody's camera may go wherever anybody's may.</summary>
    public void UpdatePerSecond()
    {
        TrimViews();
        if (Hub.BattleManager.OrNull()?.cameraPrisoner.OrNull() is not { } camera) return;
        Client.SetProperty(CameraLeftKey, camera.left);
        Client.SetProperty(CameraRightKey, camera.right);
        var (min, max) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (var player in Client.Players)
        {
            // A free camera has endless borders, but no border is no number.
            var (left, right) = (player.Get(CameraLeftKey, min), player.Get(CameraRightKey, max));
            if (left < min) min = left;
            if (right > max) max = right;
        }
        if (!float.IsPositiveInfinity(min)) camera.left = min;
        if (!float.IsNegativeInfinity(max)) camera.right = max;
    }
}
