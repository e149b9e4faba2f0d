public abstract partial class KQStageManager2
{
    /// <summary>Metres from the hero: where the sheriff comes from, and where he stops.</summary>
    const float SheriffFrom = 8, SheriffTo = 3;
    const float SwordsmanLeaps = 24;                                // metres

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

    /// <summary>An enemy who stands there until the fight begins; none if he couldn't come.</summary>
    protected KQShellMinion? Waiting(Minion kind, Transform place, bool right = false)
    {
        var unit = npcMinion(kind, place.Position, BattleManager.teamEnemy);
        unit?.FaceRight = right;
        unit?.StoryMode();
        return unit;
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

    /// <summary>For the rest of its life.</summary>
    protected static void Armour(KQShell unit, float strength = 1, string effect = "FX_PlusArmor_Loop") =>
        unit.AddBuff(unit, new KQMBuff(KQMBuff.Ids.SkullDefence) { duration = 999, value = strength, prfabFxAttachFileName = effect });

    protected static KQMBuff Haste() => new(KQMBuff.Ids.SkullSpeed) { duration = 999, value = 5, prfabFxAttachFileName = "FX_PlusDamage_Ground_Loop" };

    /// <summary>The dark swordsman shows what he can do. Then he stands behind the hero, and the player has the turn.</summary>
    protected IEnumerator Entrance(KQShell swordsman, Transform place)
    {
        swordsman.Object.SetActive(true);
        swordsman.initialize(BattleManager.teamEnemy, appear: true);
        swordsman.Position = place.Position;
        yield return new WaitSeconds(.4f);
        swordsman.StoryMode();
        swordsman.FaceRight = false;
        BattleManager.watchAndFollow(place);
        yield return new WaitSeconds(.4f);
        swordsman.pathfinding = false;
        swordsman.skeletonAnimation.Set(0, "whole_Skill_Darkness", true);
        yield return new WaitSeconds(1.4f);
        swordsman.skeletonAnimation.Set(0, "whole_Melee3", true);
        yield return new WaitSeconds(1.2f);
        swordsman.Position = KQShell.Standing(swordsman.Position - Vector3.UnitX * SwordsmanLeaps);
        swordsman.Owner = MyHero;
        BattleManager.ControlMode();
        swordsman.pathfinding = true;
        swordsman.FaceRight = true;
    }
}
