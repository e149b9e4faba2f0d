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

    /// <summary>Appends the values in the order in which games send them.</summary>
    public readonly void WriteTo(List<object?> values) => values.AddRange([ActionIndex, Animation0, Animation1, AttackAllowed, ControPosition, FaceRight,
        HpRate, MovingTarget, Position, State, Pending, Exists]);

    /// <summary>What was written; none when a value is missing or of another type.</summary>
    public static SyncData? From(object?[] values) => values is
        [byte action, string or null, string or null, bool attack, Vector3 contro, bool right, float health, Vector3 target, Vector3 position, byte state, bool pending, bool exists]
        ? new SyncData
        {
            ActionIndex = action, Animation0 = (string?)values[1], Animation1 = (string?)values[2], AttackAllowed = attack, ControPosition = contro,
            FaceRight = right, HpRate = health, MovingTarget = target, Position = position, State = state, Pending = pending, Exists = exists,
        }
        : null;
}
