/*
 * Declares the shapes through which a game with rooms describes a user, a team, a network view and
 * the shared state of a unit, and adds a manager for playing alone. The interfaces hold no logic.
 * The manager takes every request and drops it, so code that waits for a callback from it waits
 * forever.
 */
using System.Collections.ObjectModel;
using Halvemont.MobileGameBrivor.Network;

// Names that only rooms with other players need.

public struct KQNetworkUser
{
    public string? userId;
}

public interface IKQNetworkTeam { KQNetworkUser convener { get; } }
public interface IKQNetworkTeamConvenor { IKQMStage stage { get; set; } }

public interface IKQNetworkView
{
    int id { get; }
    bool isMine { get; }
    void transforOwnershipToMe();
}

public interface IKQNetworkManagerHost;
public interface IKQNetworkViewShellOther;

public interface IKQShellNetworkSync
{
    void Despawn();
    bool Exists { get; }
    KQBackendDataOtherHero? HeroData { get; }
    KQModel.Minion MinionData { get; }
    KQBattle.Party Party { get; }
    byte StateIndex { get; set; }
    Vector3 positionSelf { get; set; }
    Vector3 MovingTarget { get; set; }
    Vector3 ForceFrom { get; set; }
    /// <summary>
    /// A whole number from 0 to 255, unlike the float of the same name in SyncData: 0.5 cast to
    /// this type becomes 0.
    /// </summary>
    byte HpRate { get; set; }
    bool FaceRight { get; set; }
    bool AttackAllowed { get; set; }
    byte slotIndex { get; set; }
    string? Animation0 { get; set; }
    string? Animation1 { get; set; }
}

/// <summary>An older way to play alone, which never answers.</summary>
public class DoNothingManager : IKQNetworkManager
{
    public const string Version = "0.14.21";

    public IReadOnlyList<KQBackendDataUserOther> OtherUsers { get; } = ReadOnlyCollection<KQBackendDataUserOther>.Empty;
    /// <summary>
    /// Null until somebody sets it, whereas NetworkOffline hands out itself.
    /// </summary>
    public IKQNetworkBattleManager battleManager { get; set; } = null!;
    public IKQNetworkPrivateRoom? privateRoom => null;
    /// <summary>
    /// Calls neither callback, while NetworkOffline reports success at once.
    /// </summary>
    public void enterPrivateRoom(string? roomName, Action<string> sucess, Action<string> fail) { }
    public void leaveCurrenttRoom(Action success, Action<string> fail) { }
    public void enterPublicRoomForQuickmatch(Action success, Action<string> fail) { }
    public void connect(Action sucess, Action<string> fail) { }
    public void disconnect() { }
}
