using System.Collections.ObjectModel;

/// <summary>An older way to play alone, which never answers. It can reach the room service, but goes into no room.</summary>
public class DoNothingManager : IKQNetworkManager
{
    public const string Version = "0.14.21";

    public IReadOnlyList<KQBackendDataUserOther> OtherUsers { get; } = ReadOnlyCollection<KQBackendDataUserOther>.Empty;
    public IKQNetworkBattleManager battleManager { get; set; } = null!;
    public IKQNetworkPrivateRoom? privateRoom => null;
    public void enterPrivateRoom(string? roomName, Action<string> sucess, Action<string> fail) { }
    public void leaveCurrenttRoom(Action success, Action<string> fail) { }
    public void enterPublicRoomForQuickmatch(Action success, Action<string> fail) { }
    public void connect(Action sucess, Action<string> fail) => KQRelay.Client.Connect(Version);
    public void disconnect() => KQRelay.Client.Disconnect();
}
