/// <summary>Stages of the red roofs.</summary>
public abstract class KQRedRoutineStage : KQStageManager2
{
    const float Walk = 2, PoliceFrom = 6.5f;                        // metres

    public override Theme TroopTheme => Theme.RedRoof;
    public override int ClearCount => 4;

    /// <summary>Everybody of them but the plain one.</summary>
    protected static Minion[] AllShadows =>
    [
        Minion.ShadowOrvik, Minion.ShadowAssasin, Minion.ShadowBabe_Katana, Minion.ShadowBadass_gatling,
        Minion.ShadowBadass_melee, Minion.ShadowChobby_melee, Minion.ShadowChobby_ranged,
    ];

    protected bool HeroIs(params ReadOnlySpan<KQMHero.Name> names) => MyHero?.backendHero is { } card && names.Contains(card.Name);

    /// <summary>These two make the sheriff nervous.</summary>
    protected bool SheriffIsAfraid => HeroIs(KQMHero.Name.Rizade, KQMHero.Name.Vizoro);

    /// <summary>The hero walks a little way and back.</summary>
    public IEnumerator WalkAround()
    {
        if (MyHero is not { } hero) yield break;
        hero.MovingTarget = hero.Position + Vector3.UnitX * Walk;
        yield return new WaitSeconds(1);
        hero.MovingTarget = hero.Position - Vector3.UnitX * Walk;
        yield return new WaitSeconds(1);
    }

    /// <summary>Policemen walk in from the left, each to his place.</summary>
    public KQShellMinion[] PoliceTeamGo(Transform[] minions_position, int amount, KQShell owner)
    {
        Minion[] kinds = [Minion.PoliceDidaDaZez_pistol, Minion.PoliceDidaDaZez_baton];
        var units = new KQShellMinion[Math.Max(amount, 0)];
        for (var i = 0; i < units.Length; i++)
        {
            var place = minions_position[i].Position;
            units[i] = npc(MIVOL.Utility.choose(kinds), place - Vector3.UnitX * PoliceFrom)!;
            Shell_Story(units[i], path: true);
            units[i].MovingTarget = place;
            units[i].Owner = owner;
        }
        return units;
    }

    protected override KQShellMinion? NewSheriff(Vector3 position) => InNewHat(base.NewSheriff(position));

    /// <summary>The old one lies in a street of the sunset city since 1-5. This one shines, a present of the saucer in 3-4.</summary>
    protected static KQShellMinion? InNewHat(KQShellMinion? sheriff)
    {
        if (sheriff?.skeletonAnimation is { Data: { } look } figure) figure.ChangeLook(look with { Skin = "member" });
        return sheriff;
    }

    public KQShellMinion SherifSpawn(KQShellMinion _sheriff, Transform SherifTarget)
    {
        _sheriff.initialize(BattleManager.teamHero, appear: false);
        MirrorHealth(_sheriff);
        _sheriff.ChaseState.MoveToWhenNoEnemiese = SherifTarget;
        return _sheriff;
    }
}

/// <summary>The sheriff walks with the hero's party, and is easily frightened.</summary>
public abstract class KQStorySheriffParade : KQRedRoutineStage
{
    /// <summary>Of a blow that the story deals.</summary>
    const float StoryDamage = 100;

    [SceneSet] public SceneObject? _cameraGuard;

    public KQShellMinion? Sheriff { get; set; }
    public List<KQShell> Dorkies { get; set; } = [];

    public IEnumerator Parade(Transform target)
    {
        Sheriff = NewSheriff(HeroPosition + Vector3.UnitX * SheriffAside);
        if (Sheriff != null)
        {
            Sheriff.skeletonAnimation.Set(0, "whole_Spawn", false);
            Sheriff.ChaseState.MoveToWhenNoEnemiese = target;
        }
        yield return new WaitSeconds(0);
    }

    /// <summary>There are two ways to be afraid, 0 and 1.</summary>
    public IEnumerator SheriffScaredStart(int ScaredSelect)
    {
        if (ScaredSelect is not (0 or 1)) yield break;
        Sheriff!.StoryMode();
        yield return new WaitSeconds(.12f);
        Tremble("Start", ScaredSelect);
        yield return new WaitSeconds(.1f);
        Tremble("Loop", ScaredSelect);
    }

    public IEnumerator SheriffScaredEnd(int ScaredSelect)
    {
        if (ScaredSelect is not (0 or 1)) yield break;
        yield return new WaitSeconds(.1f);
        Tremble("End", ScaredSelect);
    }

    void Tremble(string part, int way) => Sheriff!.skeletonAnimation.Set(0, $"whole_Fear_{part}{way + 1}", true);

    protected KQShellMinion FetchSheriff(bool walks = false) => Sheriff = Fetched(Sheriff, walks);

    /// <summary>It looks like a unit and takes no side until somebody initialises it.</summary>
    protected static KQShell Actor(Minion kind, Vector3 place) =>
        MivolPoolPoolKit.spawn(Hub.Model.shells.find(kind)!.prefab, KQShell.Standing(place), despawnAfter: 0)!;

    /// <summary>Nobody has done it.</summary>
    protected static void StoryHurt(KQShell unit) =>
        unit.Hurt(new KQOffensive { attack = new KQMAttack { damage = StoryDamage } }, new KQAttackArgs { Description = "Stroy" });

    public KQShellMinion? minionSpawn(Minion id, Vector3 position) => npc(id, position);
}
