/// <summary>A boss who only walks up to whoever comes near, and stops for a second at each hit. His states are his own.</summary>
public class KQShellBossVadiz : KQShellBoss
{
    /// <summary>
    /// Serves as state and as trigger: firing Hurt means going to Hurt.
    /// </summary>
    public enum VadizState { Chase, Hurt }

    /// <summary>Metres within which he notices an enemy, seconds between two looks, and of the pause after a hit.</summary>
    const float Sight = 3, Look = 1, Pause = 1;

    KQActorAnimationBossVadiz? driver;

    /// <summary>
    /// Without rules until afterStateReset builds the real one.
    /// </summary>
    public MIVOL.StateMachine<VadizState, VadizState> StateMachine { get; private set; } = new(VadizState.Hurt);
    public KQActorAnimationBossVadiz animationControll => driver ??= new(skeletonAnimation);
    public override IKQShellAnimationController animationController => animationControll;
    /// <summary>
    /// Both shell states are null because the machine below moves him, not the states of the base
    /// class.
    /// </summary>
    public override IKQShellState? stateAppear => null;
    public override IKQShellState? StateIdle => null;
    public override Minion Id => Minion.boss_Vadiz;

    public override void afterStateReset()
    {
        base.afterStateReset();
        // The old machine has to leave Chase before it is replaced, or its search would go on
        // beside the new one.
        StopMachine();
        StateMachine = new(VadizState.Hurt);
        StateMachine.Configure(VadizState.Chase, ChasingEntry).Permit(VadizState.Hurt, VadizState.Hurt);
        StateMachine.Configure(VadizState.Hurt, HurtEntry).Permit(VadizState.Chase, VadizState.Chase);
        // The new machine starts in Hurt, which only permits Chase, so this is what sets him
        // walking.
        StateMachine.Fire(VadizState.Chase);
        // No state of his sets him in motion, and he shall not stand there like a picture.
        animationControll.playIdle();
        Died += (_, _) => StopMachine();
    }

    protected override void OnDespawned()
    {
        StopMachine();
        base.OnDespawned();
    }

    /// <summary>He looks for nobody any more.</summary>
    void StopMachine()
    {
        // Hurt has no rule for Hurt, so a second call, as when he dies and then despawns, does
        // nothing.
        if (StateMachine.CanFire(VadizState.Hurt)) StateMachine.Fire(VadizState.Hurt);
    }

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        var result = base.Hurt(offensive, report);
        // A hit during the pause isn't accepted and doesn't lengthen it: hits at 0 and at .6
        // seconds still let him walk on at 1.
        if (StateMachine.CanFire(VadizState.Hurt)) StateMachine.Fire(VadizState.Hurt);
        return result;
    }

    IEnumerator ChasingEntry()
    {
        (pathfinding, rootMethod, speed) = (true, RootMethod.PathFinding, speedRun);
        while (true)
        {
            // His own position is the default, so with nobody within 3 metres he stays where he
            // is. Of several enemies in sight, the last one in Alives becomes the target.
            var target = Position;
            foreach (var enemy in Team.enemy!.Alives)
                if (Vector3.Distance(enemy.Position, Position) < Sight) target = enemy.Position;
            MovingTarget = target;
            FaceRight = MovingTarget.X > Position.X;
            yield return new WaitSeconds(Look);
        }
    }

    IEnumerator HurtEntry()
    {
        // Death also fires Hurt through StopMachine; a dead boss must neither play a reaction nor
        // wait to walk again.
        if (Dead) yield break;
        // Remembered because a reset may replace the machine during the wait. The comparison below
        // then keeps this old routine from firing.
        var machine = StateMachine;
        animationControll.playHurt();
        rootMethod = RootMethod.Disabled;
        yield return new WaitSeconds(Pause);
        if (!Dead && InLife && machine == StateMachine) machine.Fire(VadizState.Chase);
    }
}

/// <summary>His legs move on the first track, the rest of him on the second.</summary>
public class KQActorAnimationBossVadiz(Skeleton skeleton) : IKQShellAnimationController, IKQShellAnimation
{
    const string Upper = "upper_Idle", Lower = "lower_Idle";

    public string IdleName => Upper;
    public string LyingName => Lower;
    public Skeleton skeletonAnimation => skeleton;
    public float duration => skeleton.Current(0)?.Length ?? 0;
    public string name => skeleton.Current(0)?.Clip.Name ?? "";

    public IKQShellAnimation appear()
    {
        skeleton.Set(0, "whole_starting", false);
        skeleton.Queue(0, Lower, true);
        skeleton.Set(1, Upper, true);
        return this;
    }

    public IKQShellAnimation playIdle()
    {
        skeleton.Set(0, Lower, true);
        skeleton.Set(1, Upper, true);
        return this;
    }

    public IKQShellAnimation playFaint() => playIdle();
    public IKQShellAnimation playRevive() => playIdle();
    public IKQShellAnimation playRepel() => playIdle();
    public IKQShellAnimation playHurt() => playIdle();
    public IKQShellAnimation playBlowAway() => playIdle();
    public IKQShellAnimation playBlowAwayLying() => playIdle();

    public IKQShellAnimation playMelee(int combo)
    {
        // Drawn before the loop, so that legs and body play the same blow; each track then returns
        // to its own idle.
        var blow = Chance.Game.Value < .5f ? "whole_Melee_EquipNothing4" : "whole_Melee_EquipNothing5";
        foreach (var (track, idle) in (ReadOnlySpan<(int, string)>)[(0, Lower), (1, Upper)])
        {
            skeleton.Set(track, blow, false);
            skeleton.Queue(track, idle, true);
        }
        return this;
    }
}
