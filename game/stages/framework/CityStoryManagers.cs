/// <summary>The story sheriff is always a little faster than everybody else.</summary>
public abstract partial class KQStageManager2
{
    /// <summary>Metres from the hero: where he stands, and at the edge of the picture.</summary>
    protected const float SheriffAside = 2, SheriffLost = 6;

    protected virtual KQShellMinion? NewSheriff(Vector3 position)
    {
        var sheriff = npc(Minion.storySherif, position);
        if (sheriff != null) Quicken(sheriff);
        return sheriff;
    }

    protected static void Quicken(KQShellMinion sheriff) => sheriff.AddBuff(sheriff, new KQMBuff(KQMBuff.Ids.SkullSpeed) { duration = 999, value = 5 });

    /// <summary>For a drama he must be there and on his feet, wherever the fight has left him.</summary>
    /// <param name="walks">He isn't put beside the hero, but comes to him on foot.</param>
    protected KQShellMinion Fetched(KQShellMinion? sheriff, bool walks = false)
    {
        var aside = KQShell.Standing(HeroPosition + Vector3.UnitX * SheriffAside);
        if (!Lives(sheriff)) sheriff = NewSheriff(aside)!;
        if (sheriff.state == sheriff.stateDead)
        {
            sheriff.state = sheriff.stateRevive;
            // The story began while he lay there: he would look for enemies in it.
            if (!BattleManager.InControlMode) sheriff.StoryMode();
        }
        if (MathF.Abs(sheriff.Position.X - HeroPosition.X) <= SheriffLost) return sheriff;
        if (walks) BattleManager.ComeNear(sheriff);
        else sheriff.Position = aside;
        sheriff.MovingTarget = aside;
        return sheriff;
    }
}

public abstract class KQSunsetCityStoryManager : KQStageManager2
{
    public KQShellMinion? Sheriff { get; private set; }

    public IEnumerator SheriffNpc()
    {
        Sheriff = NewSheriff(HeroPosition + Vector3.UnitX * SheriffAside);
        Sheriff?.skeletonAnimation.Set(0, "whole_Spawn", false);
        yield return new WaitSeconds(1.5f);
        Sheriff.OrNull()?.skeletonAnimation.Set(0, "whole_Idle_EquipSMG_sheriff", false);
    }
}

public abstract class KQGreenCityStoryManager : KQStageManager2
{
    public KQShellMinion[] Police3_Weak(Transform[] police3_position) =>
        Police3(police3_position, (Minion.PoliceOrvik, 6), (Minion.PoliceBabe_rifle, 7), (Minion.PoliceDidaDaZez_pistol, 6));

    public KQShellMinion[] Police3_Strong(Transform[] police3_position) =>
        Police3(police3_position, (Minion.PoliceBabe_rifle, 7), (Minion.PoliceBadass_melee, 8), (Minion.PoliceBadass_gatling, 7));

    KQShellMinion[] Police3(Transform[] places, params (Minion Kind, float Left)[] team)
    {
        Vector3[] points = [places[0].Position, places[1].Position, places[2].Position];
        var units = new KQShellMinion[team.Length];
        for (var i = 0; i < units.Length; i++) units[i] = npc(team[i].Kind, points[i] - Vector3.UnitX * team[i].Left)!;
        return Shell_Story(units, path: false);
    }

    public KQShellMinion[] EliteDidaDaZez_Spawn(Transform[] minions_position, int amount)
    {
        var units = new KQShellMinion[Math.Max(amount, 0)];
        for (var i = 0; i < units.Length; i++)
        {
            var place = minions_position[i].Position;
            units[i] = npcMinion(Minion.EliteDidaDaZez, place, BattleManager.teamEnemy)!;
            KQPool.spawnFx("FX_Explosion_Air_Big_FatZombie", place);
            units[i].Position = place;
            units[i].StoryMode();
        }
        return units;
    }
}

public abstract class KQHellCityManager : KQStageManager2
{
    /// <summary>Metres from the sheriff, and between two policemen.</summary>
    const float Behind = 8, Between = 2;

    [SceneSet] public KQShellMinion? Sheriff;

    /// <summary>The sheriff and three policemen who follow the hero.</summary>
    public void Cops(KQShellMinion[] _Police)
    {
        if (NewSheriff((MyHero?.display.Position ?? HeroPosition) - Vector3.UnitX * SheriffAside) is not { } sheriff) return;
        (Sheriff, sheriff.Owner) = (sheriff, MyHero);
        for (var i = 0; i < 3; i++)
        {
            _Police[i] = npc(Minion.PoliceDidaDaZez_pistol, sheriff.display.Position + new Vector3(-Behind, 0, Between * (i - 1)))!;
            _Police[i].Owner = MyHero;
        }
    }
}
