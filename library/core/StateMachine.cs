namespace MIVOL;

/// <summary>The engine's state machine with routines that run on the shared scheduler while their state is active.</summary>
public class StateMachine<TState, TTrigger> : Engine.StateMachine<TState, TTrigger> where TState : struct, Enum where TTrigger : struct, Enum
{
    public StateMachine(TState initial) : base(initial) => OnUnhandledTrigger(Refuse);

    public TTrigger LastTrigger { get; set; }

    public override void Fire(TTrigger Trigger)
    {
        base.Fire(Trigger);
        LastTrigger = Trigger;
    }

    public StateRules Configure(TState state, Func<IEnumerator> coroutineStart, Action? exit = null)
    {
        IEnumerator? coroutine = null;
        return Configure(state)
            .OnEntry(() => MivolAlarm.Coroutine(coroutine = coroutineStart()))
            .OnExit(() =>
            {
                MivolAlarm.Cancel(coroutine);
                exit?.Invoke();
            });
    }

    public StateRules Configure(TState state, StateTemplate template) => Configure(state, template.Entry, template.Exit);

    // Ordinary play fires triggers that the present state has no use for; only a strict test wants to hear of them.
    static void Refuse(TState state, TTrigger trigger)
    {
        EventLog.Write($"{typeof(TState).Name} {state} has no rule for {trigger}");
        if (StateMachines.Strict) throw new InvalidOperationException($"State:{state},Trigger:{trigger}");
    }
}

public static class StateMachines
{
    [WorldState] static bool strict;

    /// <summary>A trigger without a rule is an error. For tests of a machine's rules.</summary>
    public static bool Strict { get => strict; set => strict = value; }
}
