/// <summary>
/// Lives under the street. It pops up and looks around, dives, and digs itself to somebody whom a great hand then strikes from
/// below. Only above ground it can be hit, so that is when it must be.
/// </summary>
public class KQShellMinionPotato : KQShellMinion
{
    /// <summary>What the machine is in, and what moves it on.</summary>
    public enum PotatoState
    {
        /// <summary>
        /// The same values serve as states and as triggers. Firing one mostly leads to the state of
        /// that name, but Battle, fired from Idle, leads to BattleControlableLookingAround. Battle,
        /// BattleControlable and BattleUncontrolable are parents only; no transition ends in them.
        /// </summary>
        Idle, Battle, BattleUncontrolable, BattleUncontrolableHiding, BattleUncontrolableChasing, BattleUncontrolableMeleeAttack,
        BattleControlableShowingUp, BattleUncontrolableFlee, BattleControl, BattleControlable, BattleControlableLookingAround,
        BattleUncontrolableReviving,
    }

    /// <summary>Seconds: of coming up, looking around and diving; of the warning and of the strike; of fleeing at most.</summary>
    const float ComingUp = 1, Looking = 4.1f, Diving = 2, Warning = 1.5f, Striking = 3, Fleeing = 1;

    /// <summary>Seconds between two puffs of its trail, and of a puff. Metres between which it comes up again.</summary>
    const float Puff = .2f, PuffLife = 5, FleeNear = 6, FleeFar = 8;

    /// <summary>Metres below its middle where the hand's arm begins; the share of health at which it hides at once.</summary>
    const float HandBelow = 1, Alarmed = .5f;

    static readonly string[] hits = ["ZombiePotatoFirstHit", "ZombiePotatoSecondHit", "ZombiePotatoLastHit"];

    [SceneSet(Needed = true)] public Skeleton? _hand;

    /// <summary>
    /// Index into hits of the next blow. It moves on with each "melee" cue, not with each rising of
    /// the hand, and goes back to 0 on despawning.
    /// </summary>
    int attackTimes;
    KQState _stateEmpty = new("Nothing", () => { }, () => { });
    /// <summary>
    /// The last blow dealt, or the first of hits after a reset. Chase takes from it how near it
    /// must dig.
    /// </summary>
    KQShellOffensive _offensive = null!;

    public MIVOL.StateMachine<PotatoState, PotatoState> StateMachine { get; private set; } = null!;
    public KQBehaviourDecider<PotatoState> BehaviourDecider { get; private set; } = null!;
    public override KQModel.Minion DataId => KQModel.Minion.ZombieDidaDaZez;
    public override IKQShellState? StateIdle => _stateEmpty;

    public override void afterStateReset()
    {
        base.afterStateReset();
        RemoveAllBuffWithId(KQMBuff.Ids.controlFree);
        AddBuff(KQMBuff.Ids.controlFree);
        _offensive = new KQShellOffensive(Attack(hits[0]), this);
        // Unsubscribing first keeps the handler single, and subscribing arms the scare again after
        // detectHealth has taken itself off.
        Hp.onChange -= detectHealth;
        Hp.onChange += detectHealth;
        // Ties the shell's states to the machine: entering idle fires Battle, leaving it fires
        // Idle. Both look up StateMachine only when they run, so it may be built further down.
        _stateEmpty = new KQState("Idle", () => StateMachine.Fire(PotatoState.Battle), () => StateMachine.Fire(PotatoState.Idle));
        stateRepel = stateBlowaway = stateHurt;
        states.Add(_stateEmpty);
        InitializeStateMachine();
    }

    void InitializeStateMachine()
    {
        BehaviourDecider = new(this, behaviour => StateMachine.Fire(behaviour.State));
        // Chasing is only a place to start from: it permits BattleControlableShowingUp, which is
        // fired once all is configured.
        StateMachine = new(PotatoState.BattleUncontrolableChasing);
        // ShowUP ends by firing BattleControlableLookingAround, which here enters Idle anew, so it
        // comes up again and again until Battle or BattleControl is fired.
        StateMachine.Configure(PotatoState.Idle, ShowUP)
            .Permit(PotatoState.Battle, PotatoState.BattleControlableLookingAround)
            .Permit(PotatoState.BattleControl, PotatoState.BattleControl)
            .Ignore(PotatoState.Idle).PermitReentry(PotatoState.BattleControlableLookingAround);
        StateMachine.Configure(PotatoState.Battle).Permit(PotatoState.Idle, PotatoState.Idle).Ignore(PotatoState.Battle);
        // BattleControl is swallowed here unless a substate permits it itself, as hiding and melee
        // do. Chase and flight are not broken off by it.
        StateMachine.Configure(PotatoState.BattleUncontrolable).SubstateOf(PotatoState.Battle).Ignore(PotatoState.BattleControl);
        StateMachine.Configure(PotatoState.BattleControlable).SubstateOf(PotatoState.Battle).Permit(PotatoState.BattleControl, PotatoState.BattleControl);
        StateMachine.Configure(PotatoState.BattleControlableShowingUp, ShowUP).SubstateOf(PotatoState.BattleControlable)
            .Permit(PotatoState.BattleControlableLookingAround, PotatoState.BattleControlableLookingAround);
        // The only state that permits BattleUncontrolableHiding, so the CanFire test in
        // detectHealth passes here alone.
        StateMachine.Configure(PotatoState.BattleControlableLookingAround, LookAround).SubstateOf(PotatoState.BattleControlable)
            .Permit(PotatoState.BattleUncontrolableHiding, PotatoState.BattleUncontrolableHiding).Ignore(PotatoState.BattleControlableLookingAround);
        StateMachine.Configure(PotatoState.BattleUncontrolableHiding, Hide).SubstateOf(PotatoState.BattleUncontrolable)
            .Permit(PotatoState.BattleUncontrolableChasing, PotatoState.BattleUncontrolableChasing)
            .Permit(PotatoState.BattleControl, PotatoState.BattleControl);
        StateMachine.Configure(PotatoState.BattleUncontrolableChasing, Chase, StopDigging).SubstateOf(PotatoState.BattleUncontrolable)
            .Permit(PotatoState.BattleControlableShowingUp, PotatoState.BattleControlableShowingUp)
            .Permit(PotatoState.BattleUncontrolableMeleeAttack, PotatoState.BattleUncontrolableMeleeAttack);
        StateMachine.Configure(PotatoState.BattleUncontrolableMeleeAttack, melee, ExitMelee).SubstateOf(PotatoState.BattleUncontrolable)
            .Permit(PotatoState.BattleUncontrolableFlee, PotatoState.BattleUncontrolableFlee)
            .Permit(PotatoState.BattleControl, PotatoState.BattleControl);
        StateMachine.Configure(PotatoState.BattleUncontrolableFlee, Flee, StopDigging).SubstateOf(PotatoState.BattleUncontrolable)
            .Permit(PotatoState.BattleControlableShowingUp, PotatoState.BattleControlableShowingUp);
        StateMachine.Configure(PotatoState.BattleUncontrolableReviving, ShowUP).SubstateOf(PotatoState.BattleUncontrolable)
            .Permit(PotatoState.BattleControlableLookingAround, PotatoState.BattleControlableLookingAround);
        // Not a substate of Battle and without a routine: nothing goes on here until
        // BattleControlableLookingAround is fired.
        StateMachine.Configure(PotatoState.BattleControl)
            .Permit(PotatoState.BattleControlableLookingAround, PotatoState.BattleControlableLookingAround).Ignore(PotatoState.BattleControl);
        StateMachine.Fire(PotatoState.BattleControlableShowingUp);
    }

    // ---- Above ground

    IEnumerator ShowUP()
    {
        // The dead only lie there.
        if (Dead) yield break;
        rootMethod = RootMethod.Disabled;
        AttackReceiver.active = true;
        // Put on by Hide and kept through chase, strike and flight.
        RemoveAllBuffWithId(KQMBuff.Ids.SpellCard);
        RemoveAllBuffWithId(KQMBuff.Ids.HealthLock);
        Show(body: true, hand: false);
        skeletonAnimation.Set(0, "whole_ShowUp", false);
        yield return new WaitSeconds(ComingUp);
        StateMachine.Fire(PotatoState.BattleControlableLookingAround);
    }

    IEnumerator LookAround()
    {
        skeletonAnimation.Set(0, "whole_LookAround", false);
        Show(body: true, hand: false);
        // Done again here because Battle fired from Idle, or the way out of BattleControl, leads
        // here without a full ShowUP.
        RemoveAllBuffWithId(KQMBuff.Ids.SpellCard);
        AttackReceiver.active = true;
        yield return new WaitSeconds(Looking);
        StateMachine.Fire(PotatoState.BattleUncontrolableHiding);
    }

    /// <summary>A blow that costs it half of its health scares it away, once a life.</summary>
    void detectHealth(IMivolRadio radio)
    {
        // A rate of exactly .5 counts: of 100 health, 50 left sends it down and 51 does not. When
        // it cannot dive now, the handler stays and tries again at the next change of health.
        if (!InLife || Dead || radio.rate > Alarmed || !StateMachine.CanFire(PotatoState.BattleUncontrolableHiding)) return;
        Hp.onChange -= detectHealth;
        StateMachine.Fire(PotatoState.BattleUncontrolableHiding);
    }

    IEnumerator Hide()
    {
        // AttackReceiver is left as it is during the two seconds of the dive; Move turns it off
        // when the chase begins.
        AddBuff(KQMBuff.Ids.SpellCard);
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.potatoHide);
        skeletonAnimation.Set(0, "whole_Hide", false);
        yield return new WaitSeconds(Diving);
        StateMachine.Fire(PotatoState.BattleUncontrolableChasing);
    }

    // ---- Below

    IEnumerator Chase() => Move(new KQBehaviourTeam<PotatoState>(Team.enemy!, this, Reach(_offensive.attack), 0, PotatoState.BattleUncontrolableMeleeAttack));

    IEnumerator Flee()
    {
        // The decider fires BattleControlableShowingUp once the distance lies between FleeNear and
        // FleeFar; the line after the loop does it when the time runs out first.
        var away = new KQBehaviourTeam<PotatoState>(Team.enemy!, this, FleeFar, 0, PotatoState.BattleControlableShowingUp) { MinDistance = FleeNear };
        // Move never ends by itself, so it is stepped by hand here. The clock is looked at between
        // two puffs, so the flight can run over by about one puff.
        var (digging, until) = (Move(away), Clock.Time + Fleeing);
        while (Clock.Time < until && digging.MoveNext()) yield return digging.Current;
        StateMachine.Fire(PotatoState.BattleControlableShowingUp);
    }

    /// <summary>Nothing but puffs of dust tells where it is.</summary>
    IEnumerator Move(KQBehaviourTeam<PotatoState> behaviour)
    {
        AttackReceiver.active = false;
        pathfinding = true;
        rootMethod = RootMethod.PathFinding;
        Show(body: false, hand: false);
        // One behaviour at a time: with the old one left in, a fleeing potato could still be sent
        // to attack.
        BehaviourDecider.Behaviours.Clear();
        BehaviourDecider.Behaviours.Add(behaviour);
        BehaviourDecider.StartCoroutine();
        while (true)
        {
            yield return new WaitSeconds(Puff);
            // A puff every .2 seconds that lasts 5 makes a trail of about 25 at once.
            MivolPoolPoolKit.spawn(Cached<SceneObject>(fxAppearPath), PositionFeet, PuffLife);
        }
    }

    /// <summary>
    /// The way out of both chase and flight. A decider left running would go on firing triggers
    /// into the states that follow.
    /// </summary>
    void StopDigging() => BehaviourDecider.StopCoroutine();

    IEnumerator melee()
    {
        AttackReceiver.active = false;
        rootMethod = RootMethod.Disabled;
        var first = Attack(hits[0]);
        // faceInFloat carries the side: with a distance of 2 and a face of -1, the mark lies 2
        // metres towards negative X.
        WarnAround(Position + new Vector3(faceInFloat * first.distance, 0, 0), first.radius);
        yield return new WaitSeconds(Warning);
        AddBuff(KQMBuff.Ids.HealthLock);
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", PositionFeet);
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.PepperAppearGrounded);
        AttackReceiver.active = true;
        Show(body: false, hand: true);
        _hand!.Transform.Position = Position - new Vector3(0, HandBelow, 0);
        _hand.FlipX = faceInFloat < 0;
        _hand.Set(0, "wholeAnimation", false);
        // Keeps the handler single; two would deal two blows for one cue.
        _hand.Cued -= onAttackEvent;
        _hand.Cued += onAttackEvent;
        yield return new WaitSeconds(Striking);
        StateMachine.Fire(PotatoState.BattleUncontrolableFlee);
    }

    void onAttackEvent(int track, Cue e)
    {
        if (e.Name != "melee") return;
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.hitSmash);
        // Read before the index moves on: 0, 1, 2, then (2 + 1) % 3 = 0 again.
        var attack = Attack(hits[attackTimes]);
        attackTimes = (attackTimes + 1) % hits.Length;
        _offensive = new KQShellOffensive(attack, this);
        Strike(attack, Warning);
    }

    /// <summary>
    /// Runs on each way out, be it flight, BattleControl or Idle, so a strike broken off leaves
    /// neither the hand nor its handler behind.
    /// </summary>
    void ExitMelee()
    {
        RemoveAllBuffWithId(KQMBuff.Ids.HealthLock);
        AttackReceiver.active = false;
        _hand!.Cued -= onAttackEvent;
        _hand.Object.SetActive(false);
    }

    void Show(bool body, bool hand)
    {
        if (skeletonAnimation.Get<SkeletonView>() is { } view) view.Enabled = body;
        _hand!.Object.SetActive(hand);
    }

    protected override void OnDespawned()
    {
        base.OnDespawned();
        // Leaving its last state has sent the machine to idling, where it would come up for ever.
        StateMachine?.Fire(PotatoState.BattleControl);
        // It may go while it is below with its body hidden, and the next life must not begin
        // unseen.
        Show(body: true, hand: false);
        attackTimes = 0;
        Hp.onChange -= detectHealth;
    }
}
