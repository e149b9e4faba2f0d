/// <summary>The common zombie: two claws, and a bite for who comes too near.</summary>
public class KQShellMinionDidaDaZez : KQShellMinion
{
    const float BiteReach = 2, BitePause = 2, Quiet = .5f;
    const int Screams = 20;

    protected KQStateMeleeMinion _stateMelee = null!;
    protected KQStateMeleeMinionCustom _stateBite = null!;
    /// <summary>
    /// Null until aaMinion is first read.
    /// </summary>
    KQActorAnimationMinion? _aaMinion;

    public override KQModel.Minion DataId => KQModel.Minion.ZombieDidaDaZez;

    /// <summary>Chosen once for each instance.</summary>
    public override KQActorAnimationMinion aaMinion
    {
        get
        {
            // The first read draws a skin, puts it on and picks the animations to go with it;
            // later reads give the same object, so a reset does not draw again. Just "dresser" has
            // animations of its own, the other two skins use those named in the data.
            if (_aaMinion != null) return _aaMinion;
            var skin = MIVOL.Utility.choose(["dresser", "popular", "classic"])!;
            Wear(skin);
            return _aaMinion = new KQActorAnimationMinion(this, skin == "dresser" ? "ZombieDidaDaZez_dress" : ((IKQMMinion)data).idAnimation);
        }
    }

    public override KQCollection<AudioSource>? Sounds => battleManager?.SoundsDidaDaZez;
    /// <summary>
    /// The upper bound is exclusive, hence the + 1. The format pads to two digits: 7 becomes 07.
    /// </summary>
    public override string AppearSoundFileName => $"殭屍菜逼八/殭屍菜逼八-{Chance.Looks.Range(1, Screams + 1):00}";

    public override void afterStateReset()
    {
        base.afterStateReset();
        var claw = Attack("ZombieDidaDaZezMelee1");
        // The first claw also sets the reach of the behaviour below. Reading aaMinion here is what
        // puts the skin on, which subclasses rely on when they change it after the base call.
        _stateMelee = new KQStateMeleeMinion(this, [claw, Attack("ZombieDidaDaZezMelee2")], aaMinion);
        // The handlers hang on states made in this same call, so they do not pile up when the unit
        // is reset again.
        _stateMelee.onCast += _ => KQAudio.Play3D(Position, "air_swing_lite", Quiet);
        _stateMelee.onHit += _ => KQAudio.Play3D(Position, "hitBullet", Quiet);
        _stateBite = new KQStateMeleeMinionCustom(this, [Attack("ZombieDidaDaZezBite")], aaMinion, PlayBite);
        states.AddRange([_stateMelee, _stateBite, stateBallHurt]);
        // Claws have no pause and serve as the standing attack; the bite needs somebody within 2 m
        // and rests 2 s.
        ChaseState.behavioursSet(
            new KQShellBehaviourTeamFront(Team.enemy!, this, Reach(claw), 0, _stateMelee),
            new KQShellBehaviourTeamFront(Team.enemy!, this, BiteReach, BitePause, _stateBite));
    }

    /// <summary>
    /// Handed to the bite state as its way of showing the attack. The bite does not loop, so idle
    /// is queued behind it.
    /// </summary>
    void PlayBite()
    {
        KQAudio.Play3D(Position, "殭屍菜逼八/殭屍菜逼八-18", Quiet);
        skeletonAnimation.Set(0, "whole_Melee_EquipNothing4_dresser", false);
        skeletonAnimation.Queue(0, "whole_Idle", true);
    }
}

/// <summary>
/// Adds nothing to its base: DataId and the drawing of the skin are inherited.
/// </summary>
public class KQShellMinionDidaDaZez_dress : KQShellMinionDidaDaZez;
public class KQShellMinionDidaDaZez_popular : KQShellMinionDidaDaZez;

/// <summary>Faster and tougher.</summary>
public class KQShellMinionZombieDidaDaZez_Rabid : KQShellMinionDidaDaZez
{
    public override KQModel.Minion DataId => KQModel.Minion.ZombieDidaDaZez_Rabid;
}

/// <summary>Calls three others out of the ground around itself.</summary>
public class KQShellMinionDidaDaZezElite : KQShellMinionDidaDaZez
{
    const float SummonReach = 6, SummonPause = 10, Circle = 2, Quiet = .5f;
    const int Called = 3;

    /// <summary>Seconds.</summary>
    const float Calling = 1, Resting = 2;

    /// <summary>Those that still live.</summary>
    public List<IKQTeamMember> Children { get; } = [];
    public override KQModel.Minion DataId => KQModel.Minion.EliteDidaDaZez;

    public override void afterStateReset()
    {
        base.afterStateReset();
        // Must follow the base call, which may just have put on a random skin.
        Wear("elite");
        BiggerDisply();
        var summoning = new KQShellStateAction(this, summon);
        states.Add(summoning);
        // Added to the claws and the bite that the base has set, not in place of them.
        ChaseState.behaviours.Add(new KQShellBehaviourTeam(Team.enemy!, this, SummonReach, SummonPause, summoning) { EnemyWitness = true });
    }

    IEnumerator summon()
    {
        skeletonAnimation.Set(0, "whole_Skill_Summon", false);
        KQAudio.Play3D(Position, "殭屍菜逼八/殭屍菜逼八-19", Quiet);
        skeletonAnimation.Queue(0, "whole_Skill_Summon_Loop", true);
        yield return Wait(Calling);
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.explode);
        // Asked again in every round, because the loop waits a frame after each child and the
        // fight can end in between.
        for (var i = 0; i < Called && battleManager is not { FightIsOver: true }; i++)
        {
            // Three children stand 120 degrees apart. The second, i = 1, gets the offset (-1, 0,
            // 1.73) on the circle of 2 m.
            var angle = MathF.Tau * i / Called;
            var place = Standing(Position + Circle * new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)));
            // Without a battle manager, or when no minion is made, the round is skipped and
            // nothing is counted as a child.
            if (battleManager?.CreateMinion(KQModel.Minion.ZombieDidaDaZez, Team, place) is not { } child) continue;
            child.Died += childDied;
            Children.Add(child);
            KQPool.spawnFx("fxHerooAppearGroundedSmoke", place - Vector3.UnitY);
            yield return null;
        }
        yield return Wait(Resting);
        // The state was given a routine and no duration, so the routine itself leads back to idle,
        // about 3 s after it began.
        state = StateIdle;
    }

    /// <summary>
    /// Takes the handler off as well, so that a child is reported once and this unit is no longer
    /// held by its event.
    /// </summary>
    void childDied(object? sender, KQAttackArgs report)
    {
        if (sender is not IKQTeamMember child) return;
        child.Died -= childDied;
        Children.Remove(child);
    }
}

/// <summary>Vanishes, and comes back beside the nearest enemy.</summary>
public class KQShellMinionDidaDaZezShadow : KQShellMinionDidaDaZez
{
    /// <summary>Seconds between two flashes, and what chance adds for a life; seconds before and after it.</summary>
    const float FlashEvery = 10, FlashNoise = 5, Before = 1, After = 1;
    const float Beside = 2;

    public override KQModel.Minion DataId => KQModel.Minion.ShadowDidaDaZez;

    public override void afterStateReset()
    {
        base.afterStateReset();
        var flashing = new KQShellStateAction(this, flash);
        BiggerDisply();
        states.Add(flashing);
        addHurtFlash();
        Wear("shadow");
        // The pause is drawn once per reset: a value of 0.4 makes it 10 + 5 * 0.4 = 12 s. This
        // behaviour is given neither team nor reach, unlike the summoning of the elite.
        ChaseState.behaviours.Add(new KQShellBehaviour(this, FlashEvery + FlashNoise * Chance.Game.Value, flashing));
    }

    IEnumerator flash()
    {
        rootMethod = RootMethod.Physics;
        skeletonAnimation.Set(0, "whole_Skill_Summon", false);
        skeletonAnimation.Queue(0, "whole_Skill_Summon_Loop", true);
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.shadowFlashIn);
        yield return Wait(Before);
        // Looked up after the wait, so it lands beside where the enemy stands now and not where he
        // stood when the animation began.
        var enemy = KQObserver.Calculate(Position, Team.enemy).nearest;
        // With no enemy left it flashes to its own place, and the rest of the routine runs as
        // usual.
        FlashTo(enemy == null ? Position : Standing(enemy.Value + Beside * Chance.Game.InSphere()));
        yield return Wait(After);
        state = StateIdle;
    }
}
