/// <summary>Who has called a team together.</summary>
public struct KQNetworkUser
{
    public string? userId;
}

public interface IKQNetworkTeam { KQNetworkUser convener { get; } }
public interface IKQNetworkTeamConvenor { IKQMStage stage { get; set; } }

public interface IKQNetworkManagerHost;
public interface IKQNetworkViewShellOther;

/// <summary>A unit as its view would keep it in step with other games.</summary>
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
    byte HpRate { get; set; }
    bool FaceRight { get; set; }
    bool AttackAllowed { get; set; }
    byte slotIndex { get; set; }
    string? Animation0 { get; set; }
    string? Animation1 { get; set; }
}
