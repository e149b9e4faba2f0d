/// <summary>
/// Describes how a stage unfolds: a section holds waves, a wave holds troops, and a troop says
/// which minion comes, how many and where. Sections and waves keep their children in lists for
/// building and show them as arrays through the interfaces. A troop also tracks its spawned units,
/// so it carries the state of a running battle beside its settings.
/// </summary>
public class KQMStageSection : IKQMStageSection
{
    public List<IKQMStageWave> listWaves { get; set; } = [];
    /// <summary>
    /// Each read builds a new array, so writing to an element of it does not change the section.
    /// Add to listWaves, or assign a whole array, which is copied in.
    /// </summary>
    public IKQMStageWave[] waves { get => [.. listWaves]; set => listWaves = [.. value]; }
}

public class KQMStageWave : IKQMStageWave
{
    /// <summary>Kinds of scripted waves and events.</summary>
    public enum Type
    {
        none, Defend, Escort, WaveReady1, WaveReady2, WaveReady3, Final, Incoming, Start, BossIncoming,
        PositionWarning, WatchNewBorn, FreezeAll, UnfreezeAll, Dialogue, Portrait, KillTheNewBornToVictory,
        VictoryTrigger, SectionTrigger, CameraGuard, ClearToCameraGuard, ClearToNextSection, ClearToVictory,
        EscortMove, EscortStop, CustomActivate, CustomDeactivate, addLevelAttack, addLevelArmor, addLevelHealth,
        Teleport, GogogoRight, GogogoLeft,
    }

    public string? name { get; set; }
    public float timeline { get; set; }
    public Type type { get; set; }
    public List<IKQMEnemyTroop> listTroops { get; set; } = [];
    public int pick { get; set; } = 1;
    public string? location { get; set; }
    public string? content { get; set; }
    public IKQMEnemyTroop[] troops { get => [.. listTroops]; set => listTroops = [.. value]; }
}

public class KQMEnemyTroop : IKQMEnemyTroop
{
    readonly List<KQShell> units = [];

    public string? name { get; set; }
    public IKQMMinion? minion { get; set; }
    public int count { get; set; }
    public string? location { get; set; }
    public float intervalSeconds { get; set; } = 0.2f;
    /// <summary>
    /// The default means no limit in practice, as it does for timeRefill and repeatMax.
    /// </summary>
    public float max { get; set; } = float.MaxValue;
    public float timeRefill { get; set; } = float.MaxValue;
    public float repeatMax { get; set; } = float.MaxValue;

    /// <summary>The list itself: who spawns a unit adds it.</summary>
    public List<KQShell> shells
    {
        get
        {
            // Units that are gone are dropped on each read, so Count is right only at that moment.
            // Do not read this property inside a loop over its result: a removal would make the
            // loop throw.
            units.RemoveAll(unit => unit.IsGone());
            return units;
        }
    }
}
