using System.Globalization;

namespace Workbench;

/// <summary>
/// What happened when in a battle, and whether something was broken in it: an error in the log, a stick that nobody heard,
/// or somebody beside the street.
/// </summary>
public sealed class Journal
{
    /// <summary>Seconds: that a player waits for his stick, without an enemy that are worth a line, and in which those who come are one troop.</summary>
    const float MostDeaf = 3, Dull = 8, OneTroop = 1;

    /// <summary>Metres beside the street that nobody sees.</summary>
    const float Beside = .5f;

    readonly List<string> lines = [];
    KQBattleManager? battle;
    int section = -1, alive;
    float quietSince, quietFrom, deaf, troopAt = float.NegativeInfinity;
    bool strayed;

    public Journal() => Log.ListenWith((level, text) =>
    {
        if (level == LogLevel.Info) return;
        Note($"{level}: {text}");
        Broken |= level == LogLevel.Error;
    });

    public IEnumerable<string> Lines => lines;
    public bool Broken { get; private set; }
    public bool Won { get; private set; }

    /// <summary>The most enemies whom the hero had before him at once while it was his turn.</summary>
    public int Met { get; private set; }

    /// <summary>Seconds of the hero's turn without an enemy.</summary>
    public float Quiet => Clock.Time - quietSince;

    /// <summary>At the second at which a picture shows it, also in slow motion.</summary>
    public void Note(string what)
    {
        troopAt = float.NegativeInfinity;
        lines.Add(string.Create(CultureInfo.InvariantCulture, $"{Clock.UnscaledTime,7:0.0}  {what}"));
    }

    /// <summary>Writes down who says what, what rolls through the street, and the blow that decides.</summary>
    public void Overhear() => EventLog.ListenWith(line =>
    {
        if (line.Contains(" says: ") || line.EndsWith("the last blow") || line.EndsWith(" comes")) Note(line[11..]);
    });

    /// <summary>Looks at the battle once a tick. A mission may end in another one.</summary>
    public void Follow(KQBattleManager current)
    {
        if (battle != current) Begin(current);
        if (current.CurrentSection != section) Note($"section {section = current.CurrentSection}");
        CountEnemies(current);
        FindStray(current);
        FindDullness(current);
        FindDeafness(current);
    }

    void Begin(KQBattleManager current)
    {
        battle = current;
        current.BeforeVcitory += () => { if (!Won) Note("victory"); Won = true; };
        current.Defeated += (_, _) => Note("defeat");
    }

    void CountEnemies(KQBattleManager battle)
    {
        var enemies = battle.teamEnemy.Alives;
        if (battle.InControlMode) Met = Math.Max(Met, enemies.Count);
        if (enemies.Count > alive)
        {
            if (Clock.Time - troopAt < OneTroop) lines.RemoveAt(lines.Count - 1);
            Note($"{enemies.Count} enemies, the last {enemies[^1]} at {enemies[^1].Position.X:0}");
            troopAt = Clock.Time;
        }
        alive = enemies.Count;
    }

    void FindStray(KQBattleManager battle)
    {
        if (strayed || battle.teams.SelectMany(team => team.Alives).FirstOrDefault(IsAstray) is not { } stray) return;
        Note($"{stray} stands beside the street at {stray.Position}");
        strayed = Broken = true;
    }

    /// <summary>In a house, say, where nobody can walk, or in the ground. Who is thrown may fly over anything.</summary>
    static bool IsAstray(IKQTeamMember unit) => unit is KQShell && KQShell.Standing(unit.Position) - unit.Position is var back
        && back.Y > -Beside && (back.Y > Beside || (back with { Y = 0 }).Length() > Beside);

    void FindDullness(KQBattleManager battle)
    {
        if (alive == 0 && battle.InControlMode) return;
        var here = battle.MyHero.OrNull()?.Position.X ?? 0;
        if (Quiet > Dull) Note($"{Quiet:0} s without an enemy, from {quietFrom:0} to {here:0}");
        (quietSince, quietFrom) = (Clock.Time, here);
    }

    /// <summary>Whoever has the turn must be able to walk.</summary>
    void FindDeafness(KQBattleManager battle)
    {
        if (!battle.InControlMode) return;
        deaf = Won || battle.MyHero is not { Dead: false } || battle.InputManger is not { Enabled: false } ? 0 : deaf + Clock.Delta;
        if (deaf < MostDeaf) return;
        Note($"the stick is dead in section {section}");
        (Broken, deaf) = (true, 0);
    }
}
