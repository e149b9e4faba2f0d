/// <summary>Somebody in the present room.</summary>
public sealed class RoomPlayer(int number)
{
    public int Number { get; internal set; } = number;
    public Dictionary<string, object?> Properties { get; } = [];

    /// <summary>The value under that key; the default when there is none, or one of another type: others write these.</summary>
    public T? Get<T>(string key, T? otherwise = default) => Properties.TryGetValue(key, out var value) && value is T known ? known : otherwise;

    internal void Take(IReadOnlyDictionary<string, object?> table)
    {
        foreach (var (key, value) in table) Properties[key] = value;
    }
}

public sealed record RoomOptions(int MaxPlayers = 0, IReadOnlyDictionary<string, object?>? Properties = null, params string[] LobbyKeys);

/// <summary>Hears what the room service reports, between two ticks of the game.</summary>
public interface IRoomListener
{
    void LobbyJoined() { }
    void RoomJoined() { }
    void JoinFailed(int code, string reason) { }
    void RandomJoinFailed() { }
    void ConnectFailed(string cause) { }
    void PlayerLeft(RoomPlayer player) { }
    void PropertiesChanged(RoomPlayer player) { }
    void Called(int view, string method) { }
    void Instantiated(RoomMessage it) { }
    void Gone(int view) { }
    void Streamed(int view, object?[] values) { }
    void LevelLoaded(string scene) { }
}

/// <summary>
/// This player's end of the room service. What comes from others is taken only from who may say it: objects belong to the
/// player who made them, and what a scene holds to the host, who has been in the room for the longest time.
/// </summary>
public sealed class RoomClient(RoomService service)
{
    /// <summary>Below the first number are the objects of scenes, below the second those that a host made for the room.</summary>
    const int ViewsOfScenes = 1000, ViewsOfOne = 100_000;

    readonly List<IRoomListener> listeners = [];
    readonly HashSet<int> objects = [];
    readonly List<RoomPlayer> players = [];
    RoomService service = service;
    readonly RoomService outside = service;
    RoomService.Seat? seat;
    bool offline;
    int made;

    public bool Connected { get; private set; }
    public bool Connecting { get; private set; }
    public bool AutoJoinLobby { get; set; } = true;

    /// <summary>The room's name; none outside.</summary>
    public string? Room { get; private set; }
    public bool Visible { get; private set; }
    public RoomPlayer Me { get; } = new(0);

    /// <summary>Everybody in the room, who came first first.</summary>
    public IReadOnlyList<RoomPlayer> Players => players;
    public IEnumerable<RoomPlayer> Others => players.Where(player => player != Me);
    public bool IsHost => players.Count > 0 && players[0] == Me;

    /// <summary>Rooms for this player alone, without the service.</summary>
    public bool OfflineMode
    {
        get => offline;
        set
        {
            if (offline == value) return;
            Disconnect();
            offline = value;
            service = value ? new RoomService() : outside;
            if (!value) return;
            Open(App.Version);
            Pump();
        }
    }

    internal static int PlayerOf(int view) => view / ViewsOfOne;

    public void Listen(IRoomListener listener) => listeners.Add(listener);
    public void Forget(IRoomListener listener) => listeners.Remove(listener);

    // Asking

    public void Connect(string gameVersion)
    {
        if (!Connected && !Connecting) Open(gameVersion);
    }

    void Open(string gameVersion)
    {
        Connecting = true;
        seat = new();
        Send(new(RoomWord.Connect) { Text = gameVersion });
    }

    public void Disconnect()
    {
        if (seat != null) service.Close(seat);
        seat = null;
        Connected = Connecting = false;
        LeaveHere();
    }

    public void JoinLobby() => Send(new(RoomWord.JoinLobby));
    public void LeaveRoom() => JoinLobby();
    public void JoinRoom(string name) => Send(new(RoomWord.Join) { Text = name });
    public void JoinRandomRoom(params IEnumerable<KeyValuePair<string, object?>> expected) => Send(new(RoomWord.JoinRandom) { Table = expected.ToDictionary() });

    public void CreateRoom(string? name, RoomOptions options) => Send(new(RoomWord.Create)
    {
        Text = name, Table = options.Properties?.ToDictionary() ?? [], Values = [options.MaxPlayers, .. options.LobbyKeys],
    });

    public void SetVisible(bool visible)
    {
        Visible = visible;
        Send(new(RoomWord.Visible) { Values = [visible] });
    }

    /// <summary>Writes one property of this player and leaves his others.</summary>
    public void SetProperty(string key, object? value)
    {
        Me.Properties[key] = value;
        Send(new(RoomWord.Properties) { Table = new Dictionary<string, object?> { [key] = value } });
    }

    /// <summary>Reaches everybody in the room, this player too.</summary>
    public void Call(int view, string method) => Send(new(RoomWord.Call) { View = view, Text = method });

    /// <summary>The host goes on to another scene, and the others may follow.</summary>
    public void LoadLevel(string scene)
    {
        if (Room != null && IsHost) Send(new(RoomWord.Level) { Text = scene });
    }

    public void Stream(int view, object?[] values) => Send(new(RoomWord.Stream) { View = view, Values = values });

    /// <summary>Tells the others of a new object. Only the host can make one that belongs to the room; none outside rooms.</summary>
    public RoomMessage? Instantiate(string template, Vector3 position, Quaternion rotation, bool ofRoom, params object?[] data)
    {
        if (Room == null || (ofRoom && !IsHost)) return null;
        var view = ofRoom ? ViewsOfScenes : Me.Number * ViewsOfOne + ++made;
        while (objects.Contains(view)) view++;
        objects.Add(view);
        var message = new RoomMessage(RoomWord.Instantiate) { Player = Me.Number, View = view, Text = template, Values = [position, rotation, .. data] };
        Send(message);
        return message;
    }

    public void Destroy(int view)
    {
        if (Owns(Me, view) && objects.Remove(view)) Send(new(RoomWord.Destroy) { View = view });
    }

    void Send(RoomMessage message)
    {
        if (seat != null) service.Send(seat, message);
    }

    public bool IsMine(int view) => Room == null || Owns(Me, view);

    bool Owns(RoomPlayer player, int view) => view > 0 && (PlayerOf(view) == 0 ? players.Count > 0 && players[0] == player : PlayerOf(view) == player.Number);

    // Hearing

    /// <summary>Takes in what has arrived. A listener may leave or connect anew meanwhile.</summary>
    public void Pump()
    {
        while (seat != null && seat.Inbox.TryDequeue(out var message)) Take(message);
    }

    void Tell(Action<IRoomListener> report)
    {
        foreach (var listener in listeners.ToArray()) report(listener);
    }

    void Take(RoomMessage message)
    {
        switch (message.Word)
        {
            case RoomWord.Connected:
                (Connected, Connecting) = (true, false);
                Send(new(RoomWord.Properties) { Table = Me.Properties.ToDictionary() });
                if (AutoJoinLobby && !offline) JoinLobby();
                break;
            case RoomWord.ConnectFailed:
                Connecting = false;
                Tell(it => it.ConnectFailed(message.Text ?? ""));
                break;
            case RoomWord.LobbyJoined:
                LeaveHere();
                Tell(it => it.LobbyJoined());
                break;
            case RoomWord.RoomJoined:
                Enter(message);
                Tell(it => it.RoomJoined());
                break;
            case RoomWord.JoinFailed:
                Tell(it => it.JoinFailed(message.Values is [int code, ..] ? code : 0, message.Text ?? ""));
                break;
            case RoomWord.RandomJoinFailed:
                Tell(it => it.RandomJoinFailed());
                break;
            case RoomWord.PlayerJoined:
                var joined = new RoomPlayer(message.Player);
                joined.Take(message.Table);
                players.Add(joined);
                Tell(it => it.PropertiesChanged(joined));
                break;
            default:
                if (players.Find(player => player.Number == message.Player) is { } sender) Take(sender, message);
                break;
        }
    }

    void Take(RoomPlayer sender, RoomMessage message)
    {
        switch (message.Word)
        {
            case RoomWord.PlayerLeft:
                players.Remove(sender);
                foreach (var view in objects.Where(view => PlayerOf(view) == sender.Number).ToArray()) Drop(view);
                Tell(it => it.PlayerLeft(sender));
                break;
            case RoomWord.Visible when message.Values is [bool visible]:
                Visible = visible;
                break;
            case RoomWord.Properties:
                // The own ones are written already, and may have been written again since.
                if (sender != Me) sender.Take(message.Table);
                Tell(it => it.PropertiesChanged(sender));
                break;
            case RoomWord.Call when message.Text is { } method:
                Tell(it => it.Called(message.View, method));
                break;
            case RoomWord.Instantiate when message is { Text: not null, Values: [Vector3 position, Quaternion rotation, ..] }:
                if (!Owns(sender, message.View) || !IsFinite(position) || !float.IsFinite(rotation.LengthSquared()) || !objects.Add(message.View)) break;
                Tell(it => it.Instantiated(message));
                break;
            case RoomWord.Destroy when Owns(sender, message.View) && objects.Contains(message.View):
                Drop(message.View);
                break;
            case RoomWord.Level when message.Text is { } scene && players[0] == sender && sender != Me:
                Tell(it => it.LevelLoaded(scene));
                break;
            case RoomWord.Stream when Owns(sender, message.View):
                Tell(it => it.Streamed(message.View, message.Values));
                break;
        }
    }

    static bool IsFinite(Vector3 v) => float.IsFinite(v.X + v.Y + v.Z);

    void Enter(RoomMessage message)
    {
        LeaveHere();
        (Room, Me.Number, made) = (message.Text, message.Player, 0);
        Visible = message.Values is [true, ..];
        for (var i = 1; i + 1 < message.Values.Length; i += 2)
        {
            if (message.Values[i] is not int number || message.Values[i + 1] is not IReadOnlyDictionary<string, object?> table) continue;
            var player = number == Me.Number ? Me : new RoomPlayer(number);
            if (player != Me) player.Take(table);
            players.Add(player);
        }
    }

    void LeaveHere()
    {
        Room = null;
        players.Clear();
        foreach (var view in objects.ToArray()) Drop(view);
    }

    void Drop(int view)
    {
        objects.Remove(view);
        Tell(it => it.Gone(view));
    }
}
