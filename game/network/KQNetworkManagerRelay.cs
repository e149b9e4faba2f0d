/*
 * Turns calls such as connect, enterPrivateRoom and teamJoin into requests to the room service and
 * carries on when the service reports back through IRoomListener. What comes next waits in
 * _OnJoinedLobby, onRelayJoinRoom and onRelayJoinRoomFail, which have to be filled before the
 * request goes out. The way leads from the connection to the lobby and from there into a room, and
 * Late limits some of the waits. Readiness is a property of the player, while the chosen stage
 * travels through Write and Read. A battle begins through noticeAllPlayersToBattle or when
 * LevelLoaded reports a scene.
 */
using Halvemont.MobileGameBrivor;

/// <summary>Rooms before the battle: private ones by invitation and open ones for a stage, who is ready, and what the host has chosen.</summary>
public class KQNetworkManagerRelay : Component, IKQNetworkManager, IKQNetworkPrivateRoom, IRoomListener, INetworkStream, INetworkCalls
{
    public const string GameVersion = "lobby-1", keyReady = "ready", StageKey = "stage";
    /// <summary>
    /// Names the seconds of Patience in words, so the two must be changed together.
    /// </summary>
    const string TimesUp = "time's out : 10 seconds";
    const float Patience = 10, UntilLeft = 1;                       // seconds
    const int ViewId = 1;

    /// <summary>The one that woke up last.</summary>
    [WorldState] public static KQNetworkManagerRelay? instance;

    static RoomClient Client => KQRelay.Client;

    public event EventHandler<TeammateChangedArgs> TeammateChanged = delegate { };
    public event Action<IKQNetworkManager> onReady = delegate { }, onTeamChanged = delegate { };
    public event Action<IKQNetworkManager, KQModel.Stage> onHostStageChanged = delegate { };
    public event Action<IKQNetworkManager, IKQMStageGroup?> onHostStageGroupChanged = delegate { };

    // Nothing raises these two.
    public event Action<IKQNetworkManager, KQBackendDataUserOther> onInvited = delegate { };
    public event Action<IKQNetworkManager, IKQMStage> onConvenerChangeStage = delegate { };

    /// <summary>
    /// Belongs to whoever entered a private room last, and is told beside the TeammateChanged
    /// event.
    /// </summary>
    Action<TeammateChangedArgs> teammateUpdated = delegate { };
    /// <summary>
    /// One place each and no queue: a new request replaces the continuation that waits. They start
    /// as empty delegates, so a report that nobody waits for does nothing.
    /// </summary>
    Action _OnJoinedLobby = delegate { }, onRelayJoinRoom = delegate { };
    Action<string> onRelayJoinRoomFail = delegate { };
    KQRelay.Team? _team;
    Action? lateConnection;

    /// <summary>The room that was asked for last, and until when its answer is due.</summary>
    string entering = "";
    float answerDue;

    public IReadOnlyList<KQBackendDataUserOther> OtherUsers => [.. KQRelay.Cards];
    public IKQNetworkBattleManager battleManager { get; set; } = new NetworkOffline();
    /// <summary>
    /// A room counts as private once it is hidden; in an open room this is null although inTeam is
    /// true.
    /// </summary>
    public IKQNetworkPrivateRoom? privateRoom => inTeam && !Client.Visible ? this : null;
    public KQRelay.Player me { get => new(Client.Me); set { } }
    public IKQNetworkTeam? team => _team;
    public bool isConvener => Client.IsHost;
    public bool inTeam => Client.Room != null;

    protected override void OnCreated()
    {
        instance = this;
        // The id is fixed because a call to the others names the view by it, so it has to be the
        // same in each game.
        if (Get<NetworkView>() == null) Object.Add<NetworkView>(view => view.Id = ViewId);
        Client.Listen(this);
    }

    protected override void OnDestroyed()
    {
        // Comes before Disconnect, so that nothing this sets off is reported to a component that
        // is going away.
        Client.Forget(this);
        Client.Disconnect();
    }

    // Connecting

    public void connect(Action sucess, Action<string> fail)
    {
        Client.OfflineMode = false;
        if (Client.Connected)
        {
            sucess();
            return;
        }
        // Whoever was told of a failure must not hear of a success later, and the next one begins anew.
        if (lateConnection != null) MivolAlarm.Cancel(lateConnection);
        // The local keeps this call's own timeout, so the lobby callback cancels the right one
        // even if a later connect has replaced lateConnection.
        var late = lateConnection = Late(() =>
        {
            _OnJoinedLobby = delegate { };
            Client.Disconnect();
        }, fail);
        _OnJoinedLobby = () =>
        {
            MivolAlarm.Cancel(late);
            sucess();
        };
        // Success is told on reaching the lobby, so the client has to go there by itself once it
        // is connected.
        Client.AutoJoinLobby = true;
        Client.Connect(GameVersion);
    }

    /// <summary>
    /// Books the failure and returns the booked delegate, which the caller needs because
    /// MivolAlarm.Cancel finds a booking by it. giveUp runs first, so that fail may start a new try
    /// without having it wiped out.
    /// </summary>
    static Action Late(Action giveUp, Action<string> fail)
    {
        Action late = () =>
        {
            giveUp();
            fail(TimesUp);
        };
        MivolAlarm.Invoke(late, Patience);
        return late;
    }

    public void disconnect()
    {
        if (inTeam) Client.LeaveRoom();
        Client.Disconnect();
        // Set after the real connection is closed and before the room is made, so that this room
        // is not asked of the service.
        Client.OfflineMode = true;
        Client.CreateRoom("", new());
    }

    // Rooms

    public void enterPrivateRoom(string? roomName, Action<string> sucess, Action<string> fail) => enterPrivateRoom(roomName, sucess, fail, delegate { });

    /// <summary>
    /// Each call clears one obstacle and passes Again on, which starts from the top: first the
    /// connection, then the room one is still in, then an answer that is due for another room. Only
    /// when none is left does the request go out.
    /// </summary>
    public void enterPrivateRoom(string? roomName, Action<string> sucess, Action<string> fail, Action<TeammateChangedArgs> teammateUpdated)
    {
        this.teammateUpdated = teammateUpdated;
        void Again() => enterPrivateRoom(roomName, sucess, fail, teammateUpdated);
        if (!Client.Connected || Client.OfflineMode)
        {
            connect(Again, fail);
            return;
        }
        // A null name never matches, so asking for a new room from within one leaves the old one
        // first.
        if (Client.Room is { } present && present == roomName)
        {
            sucess(present);
            return;
        }
        if (inTeam)
        {
            _OnJoinedLobby = Again;
            Client.LeaveRoom();
            return;
        }
        // An answer is awaited for ten seconds at most; RoomJoined and JoinFailed end that earlier
        // by setting answerDue to 0. An answer that gets lost therefore blocks later requests only
        // for that time.
        var asked = Clock.UnscaledTime < answerDue;
        // Whatever the answer for the other room is, it starts this request anew. If b is asked
        // for while a is pending, entering a runs Again, which leaves a and then asks for b.
        if (asked && entering != (roomName ?? ""))
        {
            (onRelayJoinRoom, onRelayJoinRoomFail) = (Again, _ => Again());
            return;
        }
        // Both callbacks are set before the check for a repeated press, so the answer goes to the
        // latest caller.
        onRelayJoinRoomFail = reason =>
        {
            onRelayJoinRoom = delegate { };
            fail(reason);
        };
        onRelayJoinRoom = () =>
        {
            onRelayJoinRoomFail = delegate { };
            // Hidden before the success is told, because privateRoom stays null while the room is
            // visible.
            Client.SetVisible(false);
            sucess(Client.Room!);
        };
        if (asked) return;                                          // pressed twice: the answer is on its way
        (entering, answerDue) = (roomName ?? "", Clock.UnscaledTime + Patience);
        if (string.IsNullOrEmpty(roomName)) Client.CreateRoom("", new());
        else Client.JoinRoom(roomName);
    }

    public void leaveCurrenttRoom(Action success, Action<string> fail)
    {
        Client.LeaveRoom();
        Hub.TeammatesButMe.Clear();
        // Told while teammateUpdated is still set, so its owner learns of the emptied team before
        // he is let go.
        TellOfMembers();
        teammateUpdated = delegate { };
        // Success follows after a fixed second and does not wait for a report from the service.
        MivolAlarm.Invoke(success, UntilLeft);
    }

    public void enterPublicRoomForQuickmatch(Action success, Action<string> fail)
    {
        void Again() => enterPublicRoomForQuickmatch(success, fail);
        if (!Client.Connected)
        {
            connect(Again, fail);
            return;
        }
        if (inTeam)
        {
            _OnJoinedLobby = Again;
            Client.LeaveRoom();
            return;
        }
        // Finding no open room is no failure: RandomJoinFailed then creates one, and RoomJoined
        // runs this all the same.
        onRelayJoinRoom = success;
        (entering, answerDue) = (StageKey, Clock.UnscaledTime + Patience);      // who asks for a private room now must wait for this one
        joinRandomRoom();
    }

    /// <summary>
    /// Serves both as the filter of the search and as the label of a room that is opened when the
    /// search finds none, so players of one stage meet.
    /// </summary>
    static Dictionary<string, object?> ForMyStage => new() { [StageKey] = Hub.StageId.ToString() };

    public void joinRandomRoom() => Client.JoinRandomRoom(ForMyStage);

    // Who is ready

    public bool readyForBattle
    {
        // Kept as a property of the player and not in a field, so that the others in the room can
        // read it too.
        get => Client.Me.Get<bool>(keyReady);
        set => Client.SetProperty(keyReady, value);
    }

    /// <summary>Nobody is ready alone; outside rooms there is nobody to wait for.</summary>
    public bool allReadyForBattle => !inTeam || (Client.Players.Count > 1 && Client.Players.All(player => player.Get<bool>(keyReady)));

    public bool noticeAllPlayersToBattle()
    {
        if (!allReadyForBattle) return false;
        if (inTeam) Client.Call(Get<NetworkView>()!.Id, nameof(rpcToBattle));
        else rpcToBattle();
        return true;
    }

    /// <summary>Goes to the battle, if the title runs.</summary>
    public void rpcToBattle() => MaintitleManagerBase.instance.OrNull()?.deploy(Hub.Mission.Stage);

    /// <summary>A call counts only while everybody is ready: nobody is sent into a battle against his will.</summary>
    void INetworkCalls.Called(string method)
    {
        if (method == nameof(rpcToBattle) && allReadyForBattle) rpcToBattle();
    }

    // The host's choice

    void INetworkStream.Write(List<object?> values)
    {
        // Read expects just these two values in this order, so both methods must be changed
        // together.
        values.Add((int)Hub.StageId);
        values.Add(GroupName);
    }

    static string GroupName => Hub.stageGroup?.name(Brivor.Language.English) ?? "";

    void INetworkStream.Read(object?[] values)
    {
        // Values of another shape, or a number that is no stage, are dropped before anything is
        // changed.
        if (values is not [int number, string group] || !Enum.IsDefined((KQModel.Stage)number)) return;
        var stage = (KQModel.Stage)number;
        // The same stage may arrive many times, but only a new one is stored and told, and it is
        // stored first so that listeners find it in Hub.
        if (stage != Hub.StageId)
        {
            Hub.StageId = stage;
            onHostStageChanged(this, stage);
        }
        if (group != GroupName) onHostStageGroupChanged(this, Hub.stageGroup);
    }

    // Teams

    public void inviteToMyTeam(KQBackendDataUserOther user, Action sucess, Action<string> fail) => Hub.Backend.Send(new()
    {
        type = KQBackendNews.Type.teamInvite, Sender = Me.PublicForm, idUserReceiver = user.Username,
        // Without the room's name the invited would open a room of his own.
        content = Client.Room,
    }, () =>
    {
        onTeamChanged(this);
        sucess();
    }, fail);

    public void teamJoin(string roomId, Action sucess, Action<string> fail)
    {
        if (inTeam && Client.Room == roomId)
        {
            _team ??= new();
            sucess();
            return;
        }
        void Reset()
        {
            onRelayJoinRoom = delegate { };
            onRelayJoinRoomFail = delegate { };
        }
        var late = Late(Reset, fail);
        // Whichever answer comes first empties both places and cancels the timeout, so a later
        // report finds nothing to call.
        onRelayJoinRoom = () =>
        {
            Reset();
            MivolAlarm.Cancel(late);
            _team = new();
            sucess();
        };
        onRelayJoinRoomFail = reason =>
        {
            Reset();
            MivolAlarm.Cancel(late);
            fail(reason);
        };
        // teamLeave waits in _OnJoinedLobby, so the two room callbacks set above last through the
        // detour by way of the lobby.
        if (inTeam) teamLeave(() => Client.JoinRoom(roomId), fail);
        else Client.JoinRoom(roomId);
    }

    public void teamLeave(Action success, Action<string> fail)
    {
        var late = Late(() => _OnJoinedLobby = delegate { }, fail);
        _OnJoinedLobby = () =>
        {
            MivolAlarm.Cancel(late);
            success();
        };
        _team = null;
        Client.JoinLobby();
    }

    // What the service reports. Each continuation runs once, and may set the next one.

    void IRoomListener.LobbyJoined()
    {
        Log.Info("OnJoinedLobby");
        // Taken out before it runs: Again may put a new continuation in the same place, and
        // emptying it afterwards would lose that one.
        var next = _OnJoinedLobby;
        _OnJoinedLobby = delegate { };
        next();
    }

    void IRoomListener.RoomJoined()
    {
        Log.Info($"OnJoinedRoom, offline mode :{Client.OfflineMode}");
        answerDue = 0;
        var next = onRelayJoinRoom;
        onRelayJoinRoom = delegate { };
        next();
    }

    void IRoomListener.JoinFailed(int code, string reason)
    {
        Log.Info($"no way into the room: {code}, {reason}");
        answerDue = 0;
        var next = onRelayJoinRoomFail;
        onRelayJoinRoomFail = delegate { };
        next($"ErrorCode:{code},{reason}");
    }

    void IRoomListener.RandomJoinFailed() => Client.CreateRoom("", new(0, ForMyStage, StageKey));

    void IRoomListener.ConnectFailed(string cause)
    {
        Log.Info("no connection to the room service: " + cause);
        // Only the mode changes here; who waits in connect is told by its timeout. Being offline
        // makes enterPrivateRoom connect anew next time.
        Client.OfflineMode = true;
    }

    /// <summary>The host goes into a battle. Who is ready follows him, and pays for it as if he had pressed the button himself.</summary>
    void IRoomListener.LevelLoaded(string scene)
    {
        if (!readyForBattle || MaintitleManagerBase.instance.OrNull() is not { } title) return;
        // The report names a scene and not a stage, so if the own stage plays elsewhere, the first
        // one with that scene is taken.
        if (Hub.StageData.scene != scene && Hub.Model.stages.FirstOrDefault(stage => stage.scene == scene) is { } other) Hub.Mission.Stage = other.id;
        // Without a matching stage the scenes still differ, and the player stays where he is.
        if (Hub.StageData.scene == scene) title.deploy(Hub.Mission.Stage);
    }

    void IRoomListener.PlayerLeft(RoomPlayer player) => Hub.PopMessegeTopAndFade($"Player {player.Number} leaves room");

    void IRoomListener.PropertiesChanged(RoomPlayer player)
    {
        // Raised again at each change of a property while everybody is ready, so listeners must
        // bear repeats.
        if (allReadyForBattle) onReady(this);
        TellOfMembers();
    }

    void TellOfMembers()
    {
        var args = new TeammateChangedArgs();
        TeammateChanged(this, args);
        teammateUpdated(args);
    }
}

/// <summary>An older name that scenes may carry.</summary>
public class KQNetworkManagerRelayOffline : KQNetworkManagerRelay;
