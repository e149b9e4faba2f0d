namespace Halvemont.MobileGameBrivor.Network;

/// <summary>What of a battle is shared: nothing, nothing while a story is told, or all units.</summary>
public enum State { Offline, Pending, Active }

public class TeammateChangedArgs : EventArgs;

/// <summary>Nobody else is here, and everything works at once: the game for one.</summary>
public class NetworkOffline : IKQNetworkManager, IKQNetworkBattleManager
{
    public IReadOnlyList<KQBackendDataUserOther> OtherUsers => [];
    public IKQNetworkBattleManager battleManager => this;
    public IKQNetworkPrivateRoom? privateRoom => null;
    public void enterPrivateRoom(string? roomName, Action<string> sucess, Action<string> fail) => sucess("");
    public void leaveCurrenttRoom(Action success, Action<string> fail) => success();

    public void Enter() { }
    public bool Ready => true;
    public State State { get => State.Offline; set { } }
    public void AppendView(INetworkViewOrigin view) { }

    // Nothing calls these.
    public void Exit() { }
    public void enterPublicRoomForQuickmatch(Action success, Action<string> fail) => success();
    public void connect(Action sucess, Action<string> fail) => sucess();
    public void disconnect() { }
}
