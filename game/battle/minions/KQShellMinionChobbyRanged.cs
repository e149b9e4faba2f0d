/// <summary>Spits a ball of poison in a high arc. A ring tells where it will come down.</summary>
public class KQShellMinionChobbyRanged : KQShellMinionChobby
{
    /// <summary>What a launch tells: who follows the ball with the camera needs its body.</summary>
    public sealed class SplitArgs(Body rigidbody) : EventArgs
    {
        public Body Rigidbody { get; } = rigidbody;
    }

    /// <summary>Seconds of a spit, and degrees in which it looks for somebody.</summary>
    const float SplitTime = 2, Aim = 70;

    /// <summary>Balls fly slowly. Their splash is so wide, in metres, and they are never aimed nearer than this.</summary>
    const float Pace = .65f, Splash = 1, Nearest = 1;
    const string Ball = "FXPoisonBall";

    float began;
    Vector3 target;

    public event EventHandler<SplitArgs> ProjectileLaunched = delegate { };
    public KQShellStateAction SplitState { get; set; } = null!;
    public override KQModel.Minion DataId => KQModel.Minion.ZombieChobby_ranged;
    public override IKQMAttack attackExplode => Attack("ZombieChobbyExplode");

    /// <summary>Metres a second with which a ball goes up.</summary>
    public virtual float SplitUpForce => 10;
    public virtual float SplitBehaviourDistance => 6;
    public virtual float SplitBehaviourCooldown => 3;
    public virtual KQModel.Attack SplitAttack => KQModel.Attack.ZombieChobbyRangedSpilt;
    public Vector3 PositionMouth => skeletonAnimation.BoneInWorld("mouth");
    protected IKQMAttack Spittle => Hub.Model.ShellAttack.find(SplitAttack)!;

    public override void afterStateReset()
    {
        base.afterStateReset();
        SplitState = new KQShellStateAction("spilt", SplitTime, this, Split);
        SplitState.OnExit += _ => skeletonAnimation.Cued -= cast;
        states.Add(SplitState);
        ChaseState.behaviours.Add(new KQShellBehaviourTeam(Team.enemy!, this, SplitBehaviourDistance, SplitBehaviourCooldown, SplitState));
    }

    void Split()
    {
        began = Clock.Time;
        skeletonAnimation.Set(0, "whole_Skill_CorrosiveAcid", false);
        skeletonAnimation.Queue(0, "whole_Idle", true);
        skeletonAnimation.Cued -= cast;
        skeletonAnimation.Cued += cast;
        var far = KQObserver.Calculate(Position, Team.enemy).nearest is { } enemy ? Vector3.Distance(enemy, Position) : Nearest;
        SplitEntry(KQBattle.WideAimDirection(this, Aim), Math.Clamp(far, Nearest, SplitBehaviourDistance));
    }

    void cast(int track, Cue e)
    {
        if (e.Name != "shoot") return;
        skeletonAnimation.Cued -= cast;
        var mouth = PositionMouth;
        Sound("殭屍胖妹/殭屍胖妹-07");
        KQPool.spawnFx("fxHitSpawnerFleshBlade", mouth);
        EventLog.Write($"{LogName} shoots {SplitAttack} after {(Clock.Time - began) / Clock.Step:0} ticks");
        SpiltCast(mouth);
    }

    /// <summary>It has chosen whom to spit at, and everybody is told.</summary>
    protected virtual void SplitEntry(Vector3 direction, float distance)
    {
        target = Position + direction * distance;
        WarnAround(target, Splash);
    }

    protected virtual void SpiltCast(Vector3 positionMouth) => LaunchSpilit(positionMouth, target);

    protected void LaunchSpilit(Vector3 from, Vector3 to)
    {
        var velocity = KQProjectile.CalculateInitialVelocity(from, to with { Y = to.Y - Hip }, SplitUpForce, Pace);
        var ball = Throw(Ball, from, velocity, Pace, Spittle, Splash, place =>
        {
            KQAudio.Play3D(place, "綠毒液炸彈", KQAudio.MinionVolumeScale);
            poisionPool(Ground.Nearest(place));
        });
        if (ball != null) ProjectileLaunched(this, new SplitArgs(ball.Rigidbody));
    }
}

/// <summary>Shells the whole street from one end to the other.</summary>
public class KQShellMinionChobbyRangedTurret : KQShellMinionChobbyRanged
{
    public override KQModel.Minion DataId => KQModel.Minion.ZombieChobbyRangedTurret;
    public override bool StrikesUnseen => true;
    public override float SplitUpForce => 20;
    public override float SplitBehaviourDistance => 60;
    public override float SplitBehaviourCooldown => 2;

    public override void afterStateReset()
    {
        base.afterStateReset();
        MuchBiggerDispplay();
    }
}
