using System.Collections;
using System.Numerics;
using KQModel;

public abstract partial class KQStageManager2
{
    /// <summary>Metres from the hero: where the sheriff comes from, and where he stops.</summary>
    const float SheriffFrom = 8, SheriffTo = 3;

    /// <summary>A section that is nothing but a fight: after so many seconds the next queue comes.</summary>
    protected IEnumerator Fight(Action clear, float after = 0, bool announced = false)
    {
        if (announced) BattleManager.UIEnemyIncoming();
        if (after > 0) yield return new WaitSeconds(after);
        clear();
    }

    /// <summary>For kinds that the script creates itself.</summary>
    public void StageSpawn(Minion spawnNpcID) => MivolPoolPoolKit.PreSpawn(spawnNpcID);

    /// <summary>One on each place, waiting for the story.</summary>
    public KQShellMinion[] Shell_Spawn(Minion minions, Transform[] minions_position, KQTeam team, int amount)
    {
        var units = new KQShellMinion[Math.Max(amount, 0)];
        for (var i = 0; i < units.Length; i++)
        {
            units[i] = npcMinion(minions, minions_position[i].Position, team)!;
            units[i].Position = minions_position[i].Position;
            units[i].StoryMode();
        }
        return units;
    }

    public KQShellMinion[] Shell_Story(IEnumerable<KQShellMinion> minions, bool path) => [.. minions.Select(minion => (KQShellMinion)Shell_Story(minion, path))];

    public KQShell Shell_Story(KQShell minion, bool path)
    {
        minion.StoryMode();
        minion.pathfinding = path;
        return minion;
    }

    public KQShellMinion[] Shell_Active(IEnumerable<KQShellMinion> minions) => [.. minions.Select(minion => (KQShellMinion)Shell_Active(minion))];

    /// <summary>It fights, and follows the hero.</summary>
    public KQShell Shell_Active(KQShell minion)
    {
        minion.pathfinding = true;
        minion.BattleMode();
        minion.Owner = MyHero;
        return minion;
    }

    /// <summary>The sheriff walks up to the hero to talk to him.</summary>
    public void SherifWalkin()
    {
        BattleManager.StoryMode();
        if (npc(Minion.storySherif, HeroPosition + Vector3.UnitX * SheriffFrom) is not { } sheriff) return;
        sheriff.Owner = MyHero;
        sheriff.StoryMode();
        sheriff.MovingTarget = HeroPosition + Vector3.UnitX * SheriffTo;
        sheriff.FaceRight = false;
    }

    /// <summary>Faster by so many percent, for the rest of its life.</summary>
    public void ShellBoost(KQShell shell, int speedvalue) =>
        shell.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute) { value = speedvalue, AttributeGroup = KQMAttribute.Group.increase_speed_percent });
}
