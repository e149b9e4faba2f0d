using System.Numerics;

namespace Halvemont.MobileGameBrivor.Network;

/// <summary>What another game needs to make the copy of a unit.</summary>
public record struct InitializingData
{
    public KQBackendDataOtherHero? HeroData { get; set; }
    public KQModel.Minion MinionId { get; set; }
    public KQBattle.Party Party { get; set; }
    public string? ScenePath { get; set; }
}

/// <summary>One moment of a unit, as others are told of it.</summary>
public record struct SyncData
{
    public Vector3 MovingTarget { get; set; }
    public Vector3 Position { get; set; }
    public float HpRate { get; set; }
    public bool FaceRight { get; set; }
    public bool AttackAllowed { get; set; }
    public byte ActionIndex { get; set; }
    public Vector3 ControPosition { get; set; }
    public byte State { get; set; }
    public string? Animation1 { get; set; }
    public string? Animation0 { get; set; }
    public bool Pending { get; set; }
    public bool Exists { get; set; }
}
