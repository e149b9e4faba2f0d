/// <summary>An officer of the practice yard: he walks to the nearest enemy of his team and beats him. Nothing hurts him.</summary>
public class PoliceCtrl : PlainMember
{
    /// <summary>
    /// Spawn is where the machine starts and has no routine configured. OnStart runs SpawnEntry by
    /// hand instead.
    /// </summary>
    public enum State { Spawn, Idle, Walk, Kickball, StandardAttack, SpecialAttack }
    public enum Trigger { toSpawn, toIdle, toWalk, toKickball, toStandardAttack, toSpecialAttack }

    /// <summary>Seconds of coming and of three blows, of the special move, and of playing ball.</summary>
    const float Coming = 2.833f, Special = 1, Ball = 5;

    /// <summary>Metres at which he begins to strike, and that his blows reach.</summary>
    const float Reach = 2, BlowReach = 3;

    [SceneSet(Needed = true)] public Skeleton? SkeletonAnim;

    /// <summary>His body, and what his figure follows.</summary>
    [SceneSet(Needed = true)] public SceneObject? policeeee, rvv;
    [SceneSet(Needed = true)] public KQAttackReceiver? AtkReceiver;
    [SceneSet(Needed = true)] public PathAgent? path;

    /// <summary>Seconds between two decisions, and the game time of the next one.</summary>
    [SceneSet] public float RecordRate = 2, RecordTime = 5;

    readonly MIVOL.StateMachine<State, Trigger> _stateMachine = new(State.Spawn);
    readonly MivolRadioData _Hp = new();
    SceneObject target = null!;
    KQOffensive? offensive;
    KQAttackReceiver?[] AtkR = [];

    /// <summary>
    /// Renewed at each decision: whether there was an enemy to go to. CheckEnemyToAttack relies on
    /// it to choose between walking on and standing still.
    /// </summary>
    public bool CanWalk { get; private set; }
    /// <summary>
    /// False while an attack runs, which keeps the decisions from breaking it off.
    /// </summary>
    public bool CanAttack { get; private set; } = true;
    public State Doing => _stateMachine.State;

    protected override void OnStart()
    {
        // A marker of his own that Follow moves to the nearest enemy. The path keeps pointing at
        // the marker, so a new enemy needs no new path target.
        target = new SceneObject("target of " + Object);
        // Decisions made while he is still arriving have no effect: walking is ignored here, and
        // the attacks aren't permitted, so FireIf drops them.
        _stateMachine.Configure(State.Spawn).Permit(Trigger.toIdle, State.Idle).Ignore(Trigger.toWalk).Ignore(Trigger.toKickball);
        On(State.Idle, IdleEntry).Permit(Trigger.toStandardAttack, State.StandardAttack).Permit(Trigger.toWalk, State.Walk).Ignore(Trigger.toIdle);
        On(State.Walk, WalkEntry).Permit(Trigger.toStandardAttack, State.StandardAttack).Permit(Trigger.toSpecialAttack, State.SpecialAttack).Permit(Trigger.toIdle, State.Idle);
        On(State.Kickball, KickballEntry).Permit(Trigger.toIdle, State.Idle).Permit(Trigger.toWalk, State.Walk);
        On(State.StandardAttack, StandardAttackEntry, EndAttack).Permit(Trigger.toWalk, State.Walk).Permit(Trigger.toIdle, State.Idle);
        On(State.SpecialAttack, SpecialAttackEntry, EndAttack)
            .Permit(Trigger.toWalk, State.Walk).Permit(Trigger.toStandardAttack, State.StandardAttack).Permit(Trigger.toIdle, State.Idle);
        StartRoutine(SpawnEntry());

        StateMachine<State, Trigger>.StateRules On(State state, Func<IEnumerator> routine, Action? exit = null)
        {
            // Gives each state configured through it the way to Kickball, except Kickball itself,
            // and returns the rules so that the caller can add its own.
            var rules = _stateMachine.Configure(state, routine, exit);
            return state == State.Kickball ? rules : rules.Permit(Trigger.toKickball, State.Kickball);
        }
    }

    protected override void OnUpdate()
    {
        // Takes the place where the figure stands before the next line moves it on to rvv, so the
        // order matters: the object follows one update behind.
        Transform.Position = SkeletonAnim!.Transform.Position;
        SkeletonAnim.Transform.Position = rvv!.Transform.Position;
        if (Clock.Time <= RecordTime) return;
        // Counted from now and not from the planned time, so a late frame doesn't lead to two
        // decisions in a row. With a rate of 2, a decision at 5.1 is followed by the next after
        // 7.1.
        RecordTime = Clock.Time + RecordRate;
        // Must come before the attack check. It renews CanWalk, and it brings him from Idle to
        // Walk, the only state from which the special attack is permitted.
        FindEneryToChase();
        if (CanAttack) CheckEnemyToAttack();
        if (Log.Development) Log.Info(_stateMachine.State.ToString());
    }

    void FireIf(Trigger trigger)
    {
        // A trigger that the present state doesn't permit is dropped, so callers needn't know
        // which state he is in.
        if (_stateMachine.CanFire(trigger)) _stateMachine.Fire(trigger);
    }

    void FindEneryToChase()
    {
        // Follow returns true whatever happens; it stands in the condition only to move the marker
        // when there is a nearest enemy. With none, CanWalk becomes false and the marker stays
        // where it was.
        CanWalk = KQObserver.Calculate(Position, Team?.enemy).nearest is { } enemy && Follow(enemy);
        // Also brings him out of an attack that has ended, since the attack routines don't change
        // the state themselves.
        if (CanWalk && _stateMachine.State != State.Walk && CanAttack) FireIf(Trigger.toWalk);
    }

    bool Follow(Vector3 enemy)
    {
        target.Transform.Position = enemy;
        FaceRight = enemy.X >= Position.X;
        return true;
    }

    void CheckEnemyToAttack()
    {
        if (Team?.enemy is not { } enemy) return;
        // Made once and used for all later blows. SendAttack only renews its position.
        offensive ??= new KQOffensive { Shell = this, attack = Hub.Model.ShellAttack.find(KQModel.Attack.ShadowDidaDaZezBite)! };
        AtkR = KQBattle.cast(Position, Reach, Layers.Mask(enemy.layerReciever), offensive);
        if (AtkR.Length == 0)
        {
            // With nobody in reach he stands still only if there is nobody to walk to either.
            if (!CanWalk) FireIf(Trigger.toIdle);
            return;
        }
        // A draw of 1 or 2 gives the special attack, anything higher the standard one.
        FireIf(Chance.Game.Range(1, 10) > 2 ? Trigger.toStandardAttack : Trigger.toSpecialAttack);
    }

    /// <summary>At each blow of the animation.</summary>
    void SendAttack(int track, Cue e)
    {
        // It can't be null here: only CheckEnemyToAttack fires the standard attack, and it makes
        // the offensive first. The blow is struck from where he is now, not from where he decided
        // on it.
        offensive!.position = Position;
        // The blow reaches a metre farther than the distance at which he begins, so somebody who
        // has stepped back a little is still hit.
        KQBattle.CastAndSend(Position, BlowReach, Team.enemy!.layerReciever, offensive);
    }

    // ---- States

    void Play(string animation, bool loop) => SkeletonAnim!.Set(0, animation, loop);

    IEnumerator SpawnEntry()
    {
        Play("whole_Spawn_Nazi", false);
        yield return new WaitSeconds(Coming);
        FireIf(Trigger.toIdle);
    }

    IEnumerator IdleEntry()
    {
        Play("whole_Idle_Nazi", true);
        yield break;
    }

    IEnumerator WalkEntry()
    {
        Play("whole_Walk_EquipMelee_Nazi", true);
        path!.Target = target.Transform;
        yield break;
    }

    IEnumerator StandardAttackEntry()
    {
        CanAttack = false;
        // Listens only for the length of this attack, so that cues of other animations strike
        // nobody.
        SkeletonAnim!.Cued += SendAttack;
        Play("whole_Melee_EquipMelee_Combo1_Nazi", false);
        SkeletonAnim.Queue(0, "whole_Melee_EquipMelee_Combo2_Nazi", false);
        SkeletonAnim.Queue(0, "whole_Melee_EquipMelee_Combo3_Nazi", false);
        yield return new WaitSeconds(Coming);
        // The state remains StandardAttack. CanAttack is true again, and the next decision moves
        // him on.
        EndAttack();
    }

    IEnumerator SpecialAttackEntry()
    {
        CanAttack = false;
        Play("whole_Skill_Summon_Nazi", false);
        yield return new WaitSeconds(Special);
        EndAttack();
    }

    /// <summary>Also when a cut scene has stopped him in the middle of it.</summary>
    void EndAttack()
    {
        // After a full attack this runs twice, at the end of the routine and on leaving the state.
        // Removing a handler that isn't there does nothing, which also covers the special attack,
        // as it adds none.
        SkeletonAnim!.Cued -= SendAttack;
        CanAttack = true;
    }

    IEnumerator KickballEntry()
    {
        Play("whole_Kickballs_Nazi", false);
        // Decisions go on meanwhile, so an enemy to chase ends the game early through toWalk.
        yield return new WaitSeconds(Ball);
        FireIf(Trigger.toIdle);
    }

    // ---- What others ask of him

    public override Vector3 Position { get => policeeee.IsGone() ? default : policeeee.Transform.Position; set => policeeee!.Transform.Position = value; }
    public override Transform DisplayTransform => AtkReceiver!.Transform;
    public override IMivolRadio Hp => _Hp;
    public override Collider? DamageReciever => AtkReceiver!.Collider;
    public override KQBattle.Role Role => KQBattle.Role.guardian;
    public override bool FaceRight { get => !SkeletonAnim!.FlipX; set => SkeletonAnim!.FlipX = !value; }
    /// <summary>
    /// Out of an attack, this transition runs EndAttack, so the rest of the combo strikes nobody.
    /// </summary>
    public override void StoryMode() => FireIf(Trigger.toIdle);
    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs report) => default;
}
