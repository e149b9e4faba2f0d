/// <summary>A sheriff with the health of a man, who thinks in a machine of his own. Whatever throws him off his feet lays him down for a while.</summary>
public class KQShellSherif_StateMachine : KQShellSherifBase
{
    public enum SherifState { Dead, Appear, Chase, Shoot, StoryMode }

    /// <summary>Stage scripts lead him by the chase that he doesn't use.</summary>
    public class SherifStateChase(KQShellSherif_StateMachine Sherif) : KQStateChase(Sherif, () => { })
    {
        // MoveToWhenNoEnemiese is kept in BehaviourDecider alone, so a script that sets it on
        // ChaseState steers the decider that does the work. Both accessors need afterStateReset to
        // have run, because the decider is made there, after this state.
        public override Transform? MoveToWhenNoEnemiese
        {
            get => Sherif.BehaviourDecider.MoveToWhenNoEnemiese;
            set => Sherif.BehaviourDecider.MoveToWhenNoEnemiese = value;
        }
    }

    IEnumerator? walking;
    KQShellStateAction stateIdle = null!;

    public MIVOL.StateMachine<SherifState, SherifState> StateMachine { get; private set; } = null!;
    public KQBehaviourDecider<SherifState> BehaviourDecider { get; private set; } = null!;
    /// <summary>
    /// The shell's own states see only this one while he is on his feet. Chasing and shooting
    /// happen in StateMachine underneath it.
    /// </summary>
    public override IKQShellState? StateIdle => stateIdle;

    public override void afterStateReset()
    {
        base.afterStateReset();
        ChaseState = new SherifStateChase(this);
        // States serve as their own triggers in this machine: firing Shoot means going to Shoot.
        var fire = new KQBehaviourTeamFront<SherifState>(Team.enemy!, this, Reach(Gun), Pause, SherifState.Shoot);
        // The lambda reads StateMachine only when a behaviour is chosen, which is why the decider
        // can be built before InitializeStateMachine has run.
        BehaviourDecider = new(this, behaviour => StateMachine.Fire(behaviour.StartCoolingDown()), fire);
        InitializeStateMachine();
        stateIdle = new KQShellStateAction(this, IdleEntry);
        // Any other state that takes over from idle ends it, and this exit passes that on to the
        // inner machine as Dead. By then IdleEntry has moved the machine out of Appear, which has
        // no way to Dead.
        stateIdle.OnExit += _ => StateMachine.Fire(SherifState.Dead);
        stateRevive = stateIdle;
        states.Add(stateIdle);
    }

    void InitializeStateMachine()
    {
        StateMachine = new(SherifState.Appear);
        StateMachine.Configure(SherifState.Appear)
            .Permit(SherifState.Chase, SherifState.Chase).Permit(SherifState.StoryMode, SherifState.StoryMode);
        StateMachine.Configure(SherifState.Chase, SherifChaseEntry, SherifChaseExit)
            .Permit(SherifState.Shoot, SherifState.Shoot).Permit(SherifState.Dead, SherifState.Dead).Permit(SherifState.StoryMode, SherifState.StoryMode);
        // ShootEntry calls Chase when its second is over. Dead and StoryMode may cut it short.
        StateMachine.Configure(SherifState.Shoot, () => ShootEntry(Chase))
            .Permit(SherifState.Chase, SherifState.Chase).Permit(SherifState.Dead, SherifState.Dead).Permit(SherifState.StoryMode, SherifState.StoryMode);
        StateMachine.Configure(SherifState.Dead, () => dieThanReviveTimeline(Chase), DeadExit)
            .Permit(SherifState.Chase, SherifState.Chase).Permit(SherifState.StoryMode, SherifState.StoryMode);
    }

    void Chase() => StateMachine.Fire(SherifState.Chase);

    IEnumerator IdleEntry()
    {
        Chase();
        yield break;
    }

    /// <summary>
    /// This routine ends at once, while the decider and the walk run on in routines of their own.
    /// Leaving the state therefore doesn't stop them by itself, and SherifChaseExit has to do it.
    /// </summary>
    IEnumerator SherifChaseEntry()
    {
        BehaviourDecider.StartCoroutine();
        MivolAlarm.Replace(ref walking, ChaseEntry());
        yield break;
    }

    void SherifChaseExit()
    {
        MivolAlarm.Cancel(walking);
        walking = null;
        ChaseExit();
        BehaviourDecider.StopCoroutine();
    }

    protected override void DeadExit()
    {
        base.DeadExit();
        // InLife is asked again because the return in the base method leaves only that method.
        // Dead is also left by the StoryMode of OnDespawned, and then he must not be revived.
        if (!InLife) return;
        aaMinion.playIdle();
        Revive();
    }

    protected override void OnDespawned()
    {
        // StateMachine is null until the first afterStateReset, hence the question mark. Coming
        // from Chase, the trigger runs SherifChaseExit, which ends the walk and the decider.
        base.OnDespawned();
        // It has no way out of there, and nothing to do.
        StateMachine?.Fire(SherifState.StoryMode);
    }
}
