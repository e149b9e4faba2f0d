/*
 * Runs a rooted creature through a state machine that governs its clips, its bites and its death.
 * Construction fires Revive, which plays the spawn clip; after that the chase state lets the
 * decider choose when to bite, and both bite and stagger end by firing ExitTime after a fixed
 * wait. Control, StoryMode and BattleMode merely fire triggers, so the table in Configure decides
 * what they do in the present state. Health and Dead come from the base class, and a stagger that
 * ends with Dead true leads to State.Dead instead of the chase.
 */
namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>Grows where Mr Divuv wants it, turns to whoever comes near and bites. It stays where it has died until its place is needed.</summary>
public class Tentacle : NoStateShellBase
{
    public enum State { Appear, Battle, BattleChase, BattleAttack, BattleControlled, Dead, Idle }
    public enum Trigger { StoryMode, ExitTime, BattleMode, Attack, Controlled, Revive }

    /// <summary>Metres from which it bites, seconds between two bites, and of each thing that it does.</summary>
    const float Reach = 3, Pause = 5, Busy = 2;

    readonly KQFactoryMinionLinker _linker;
    readonly MIVOL.StateMachine<State, Trigger> _stateMachine = new(State.Appear);
    readonly KQBehaviourDecider<State> _BehaviourDecider;

    public Tentacle(KQFactoryMinionLinker linker, KQTeam team) : base(linker.damageReciever!, team)
    {
        (_linker, data) = (linker, linker.Data!);
        Hp.onChange += health => linker.hpBar.OrNull()?.applyRateBetweenZeroToOne(health.rate);
        // The cool-down begins before the trigger is fired, so it runs from the start of a bite
        // and not from its end.
        _BehaviourDecider = new(this, behaviour =>
        {
            behaviour.StartCoolingDown();
            _stateMachine.Fire(Trigger.Attack);
        }, new KQBehaviourTeam<State>(team.enemy!, this, Reach, Pause, State.BattleAttack));
        Configure();
        // Comes last because the table must stand before a trigger is fired. Appear is already the
        // initial state; its PermitReentry turns this into an entry, so that AppearEntry runs.
        _stateMachine.Fire(Trigger.Revive);
    }

    void Configure()
    {
        // Parent of Appear and the fighting states, and no transition leads to it directly. It
        // gives them all the way into a cut scene.
        _stateMachine.Configure(State.Battle).Permit(Trigger.StoryMode, State.Idle).Ignore(Trigger.BattleMode);
        _stateMachine.Configure(State.Appear, AppearEntry).SubstateOf(State.Battle)
            .Permit(Trigger.ExitTime, State.BattleChase).PermitReentry(Trigger.Revive).Permit(Trigger.Controlled, State.BattleControlled);
        // The exit action stops the decider, so no new bite is chosen during a bite, a stagger or
        // a cut scene.
        _stateMachine.Configure(State.BattleChase, ChaseEntry, () => _BehaviourDecider.StopCoroutine()).SubstateOf(State.Battle)
            .Permit(Trigger.Attack, State.BattleAttack).Permit(Trigger.Controlled, State.BattleControlled);
        // Leaving drops the cue handler: a bite broken off by a stagger before its "melee" cue
        // hurts nobody.
        _stateMachine.Configure(State.BattleAttack, AttackEntry, () => Figure.Cued -= MeleeAttackEvent).SubstateOf(State.Battle)
            .Permit(Trigger.ExitTime, State.BattleChase).Permit(Trigger.Controlled, State.BattleControlled).Ignore(Trigger.Attack);
        // A further blow does not restart the stagger. Dead is read only when ExitTime fires, so a
        // death in the middle of it still counts.
        _stateMachine.Configure(State.BattleControlled, ControlEntry).SubstateOf(State.Battle).Ignore(Trigger.Controlled)
            .PermitIf(Trigger.ExitTime, State.BattleChase, () => !Dead).PermitIf(Trigger.ExitTime, State.Dead, () => Dead);
        _stateMachine.Configure(State.Dead).Permit(Trigger.Revive, State.BattleChase)
            .Ignore(Trigger.Controlled).Ignore(Trigger.StoryMode).Ignore(Trigger.BattleMode).OnEntry(Wither);
        // Also in a cut scene the blow that kills it fells it.
        _stateMachine.Configure(State.Idle).Permit(Trigger.BattleMode, State.BattleChase).PermitIf(Trigger.Controlled, State.BattleControlled, () => Dead)
            .Ignore(Trigger.StoryMode).Ignore(Trigger.Controlled);
    }

    Skeleton Figure => _linker.skeletonAnimation!;

    void thanIdle() => Figure.Queue(0, Chance.Game.Value < .5f ? "whole_Idle" : "whole_Idle2", true);

    IEnumerator AppearEntry()
    {
        Figure.Set(0, "whole_Spawn", false);
        thanIdle();
        yield return new WaitSeconds(Busy);
        _stateMachine.Fire(Trigger.ExitTime);
    }

    IEnumerator ChaseEntry()
    {
        _BehaviourDecider.StartCoroutine();
        yield break;
    }

    IEnumerator AttackEntry()
    {
        // Removing before adding keeps the handler subscribed once; twice would mean two hits for
        // one cue.
        Figure.Cued -= MeleeAttackEvent;
        Figure.Cued += MeleeAttackEvent;
        var bite = Chance.Game.Value < .5f ? "whole_Attack" : "whole_Attack2";
        var attack = Attack(KQModel.Attack.BossDivuvTentacleMeleeBite);
        // Centre and distance match the sphere that castMelee will search, and the circle lasts
        // until the clip's "melee" cue, or 0 seconds if clip or cue is not found.
        DangerSigns.Circle(Position + new Vector3(FaceRight ? attack.distance : -attack.distance, 0, 0), attack.radius,
            Figure.Find(bite)?.TimeOf("melee") ?? 0);
        Figure.Set(0, bite, false);
        thanIdle();
        yield return new WaitSeconds(Busy);
        _stateMachine.Fire(Trigger.ExitTime);
    }

    void MeleeAttackEvent(int track, Cue e)
    {
        if (e.Name != "melee") return;
        // Unsubscribes at the first "melee" cue, so one bite strikes once.
        Figure.Cued -= MeleeAttackEvent;
        var offensive = new KQShellOffensive(Attack(KQModel.Attack.BossDivuvTentacleMeleeBite), this) { position = Position };
        var hit = KQBattle.castMelee(this, offensive);
        EventLog.Write($"{data.id} bites, hits {hit.Length}");
        KQBattle.sendAttack(hit, offensive, new KQAttackArgs(this));
    }

    IEnumerator ControlEntry()
    {
        Figure.Set(0, "whole_GreatInjured", false);
        if (Dead) Figure.Queue(0, "whole_dead", false);
        else thanIdle();
        yield return new WaitSeconds(Busy);
        _stateMachine.Fire(Trigger.ExitTime);
    }

    /// <summary>Who was killed while it staggered has not fallen yet.</summary>
    void Wither()
    {
        // ControlEntry has already queued the clip if the first blow killed; setting it again
        // would start the fall anew.
        if (Figure.Current(0)?.Clip.Name != "whole_dead") Figure.Set(0, "whole_dead", false);
    }

    // ---- What others ask of it

    public override IKQMShell data { get; }
    public override KQBattle.Role Role => KQBattle.Role.guardian;
    public override bool inControl => _stateMachine.State == State.BattleControlled;
    public override bool OnFire => false;
    /// <summary>
    /// Writing is ignored, which keeps it rooted. Once the linker is gone, readers get the zero
    /// vector instead of an error.
    /// </summary>
    public override Vector3 Position { get => _linker.IsGone() ? default : _linker.Transform.Position; set { } }
    public override Transform DisplayTransform => _linker.Transform;
    public override bool FaceRight { get => !Figure.FlipX; set => Figure.FlipX = !value; }
    /// <summary>
    /// The kind and length of the control do not matter: the stagger takes Busy seconds.
    /// </summary>
    public override void Control(KQMControl? control) => _stateMachine.Fire(Trigger.Controlled);
    public override void StoryMode() => _stateMachine.Fire(Trigger.StoryMode);
    public override void BattleMode() => _stateMachine.Fire(Trigger.BattleMode);
    public override void Revive() => _stateMachine.Fire(Trigger.Revive);

    /// <summary>Another one takes its place.</summary>
    public override void Despawn()
    {
        Team.remove(this);
        MivolPoolPoolKit.despawn(_linker.Object);
    }
}
