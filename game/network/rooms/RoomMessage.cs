public enum RoomWord
{
    // What a client asks of the service
    Connect, JoinLobby, Create, Join, JoinRandom,

    // What the service answers
    Connected, ConnectFailed, LobbyJoined, RoomJoined, JoinFailed, RandomJoinFailed, PlayerJoined, PlayerLeft,

    // What the service hands on to everybody in the room
    Visible, Properties, Call, Instantiate, Destroy, Stream, Level,
}

/// <summary>Everything that passes between a client and the room service. Values are numbers, truths, texts, vectors and nothing.</summary>
public sealed record RoomMessage(RoomWord Word)
{
    static readonly IReadOnlyDictionary<string, object?> empty = new Dictionary<string, object?>();

    /// <summary>Whom it is about. The service writes it itself: nobody speaks for another.</summary>
    public int Player { get; init; }

    /// <summary>The shared object that it is about.</summary>
    public int View { get; init; }
    public string? Text { get; init; }
    public IReadOnlyDictionary<string, object?> Table { get; init; } = empty;
    public object?[] Values { get; init; } = [];
}
