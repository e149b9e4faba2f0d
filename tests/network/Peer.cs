/*
 * Plays the second player with a real RoomClient at the RoomService that the game uses. What the
 * client reports is sorted into lists: room events and calls, instantiated units, and streamed
 * values. Tests pump Client as they tick the world, and read the lists afterwards.
 */
namespace Tests.Network;

/// <summary>Another player without a world of his own: he says what a test lets him say, and keeps all that he hears.</summary>
sealed class Peer : IRoomListener
{
    public readonly RoomClient Client;
    public readonly List<string> Heard = [];
    public readonly List<RoomMessage> Units = [];
    public readonly List<(int View, object?[] Values)> News = [];

    /// <summary>
    /// The version takes part in matching: a random join finds no room opened under another one.
    /// </summary>
    public Peer(RoomService service, string version = KQNetworkManagerRelay.GameVersion)
    {
        Client = new(service);
        Client.Listen(this);
        Client.Connect(version);
        Client.Pump();
    }

    /// <summary>
    /// Returns the number of the new view, which a test needs to stream values for it.
    /// </summary>
    public int Show(string unit, Vector3 position = default) =>
        Client.Instantiate(KQNetworkBattleManagerRelay.ViewPrefab, position, Quaternion.Identity, ofRoom: false, unit)!.View;

    void IRoomListener.RoomJoined() => Heard.Add("joined");
    void IRoomListener.JoinFailed(int code, string reason) => Heard.Add("failed");
    void IRoomListener.RandomJoinFailed() => Heard.Add("none open");
    void IRoomListener.Called(int view, string method) => Heard.Add(method);
    void IRoomListener.Gone(int view) => Heard.Add("gone");
    void IRoomListener.Instantiated(RoomMessage it) => Units.Add(it);
    void IRoomListener.Streamed(int view, object?[] values) => News.Add((view, values));
}
