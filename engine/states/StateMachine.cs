namespace Engine;

/// <summary>
/// A hierarchical state machine over enumerations. Rules are looked up from the present state outward; the first one that
/// applies wins. Transitions exit innermost first and enter outermost first, up to the parent that both share.
/// </summary>
public class StateMachine<TState, TTrigger>(TState initial) where TState : struct, Enum where TTrigger : struct, Enum
{
    public TState State { get; private set; } = initial;

    /// <summary>Rules for one state; asking again for the same state adds to them.</summary>
    public StateRules Configure(TState state) => throw new NotImplementedException();
    public virtual void Fire(TTrigger trigger) => throw new NotImplementedException();
    public bool CanFire(TTrigger trigger) => throw new NotImplementedException();
    public bool IsInState(TState state) => throw new NotImplementedException();
    public void OnTransitioned(Action<Transition> action) => throw new NotImplementedException();
    public void OnUnhandledTrigger(Action<TState, TTrigger> action) => throw new NotImplementedException();

    /// <summary>The machine as graph text, for looking at.</summary>
    public string ToDotGraph() => throw new NotImplementedException();

    public readonly record struct Transition(TState Source, TState Destination, TTrigger Trigger);

    public sealed class StateRules
    {
        public StateRules Permit(TTrigger trigger, TState to) => throw new NotImplementedException();
        public StateRules PermitIf(TTrigger trigger, TState to, Func<bool> guard) => throw new NotImplementedException();
        public StateRules PermitDynamic(TTrigger trigger, Func<TState> to) => throw new NotImplementedException();
        public StateRules PermitReentry(TTrigger trigger) => throw new NotImplementedException();
        public StateRules Ignore(TTrigger trigger) => throw new NotImplementedException();
        public StateRules SubstateOf(TState parent) => throw new NotImplementedException();
        public StateRules OnEntry(Action action) => throw new NotImplementedException();
        public StateRules OnExit(Action action) => throw new NotImplementedException();
    }
}
