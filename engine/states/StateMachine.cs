using System.Text;

namespace Engine;

/// <summary>
/// A hierarchical state machine over enumerations. Rules are looked up from the present state outward; the first one that
/// applies wins. Transitions exit innermost first and enter outermost first, up to the parent that both share.
/// A trigger fired inside an entry or exit works at once; the outer transition then enters nothing more.
/// </summary>
public class StateMachine<TState, TTrigger>(TState initial) where TState : struct, Enum where TTrigger : struct, Enum
{
    readonly Dictionary<TState, StateRules> states = [];

    // The states that were entered and not left yet, outermost first. During a transition it is ahead of State or behind it.
    readonly List<StateRules> inside = [];
    bool begun;
    int transitions;
    Action<Transition>? transitioned;
    Action<TState, TTrigger>? unhandled;

    public TState State { get; private set; } = initial;

    /// <summary>Rules for one state; asking again for the same state adds to them.</summary>
    public StateRules Configure(TState state)
    {
        if (!states.TryGetValue(state, out var rules)) states[state] = rules = new StateRules(this, state);
        return rules;
    }

    public virtual void Fire(TTrigger trigger)
    {
        if (Find(trigger) is not { } found) unhandled?.Invoke(State, trigger);
        else if (found.Rule.To is { } to) Go(trigger, to(), found.Rule.Reenters ? found.On : null);
    }

    /// <summary>True when a transition for the trigger applies now; a trigger that is ignored has none.</summary>
    public bool CanFire(TTrigger trigger) => Find(trigger) is { Rule.To: not null };

    /// <summary>True in the state itself and in all states inside it.</summary>
    public bool IsInState(TState state) => Configure(State).IsWithin(Configure(state));

    /// <summary>Told of each transition between its exits and its entries.</summary>
    public void OnTransitioned(Action<Transition> action) => transitioned += action;

    /// <summary>Takes the triggers for which no rule applies; without it they are dropped.</summary>
    public void OnUnhandledTrigger(Action<TState, TTrigger> action) => unhandled = action;

    (StateRules On, Rule Rule)? Find(TTrigger trigger)
    {
        for (var at = Configure(State); at != null; at = at.Parent)
            foreach (var rule in at.Rules)
                if (EqualityComparer<TTrigger>.Default.Equals(rule.Trigger, trigger) && (rule.Guard == null || rule.Guard())) return (at, rule);
        return null;
    }

    void Go(TTrigger trigger, TState to, StateRules? reentered)
    {
        var source = State;
        var target = Configure(to);
        if (!begun) EnterSilently(Configure(source));
        if (EqualityComparer<TState>.Default.Equals(source, to)) reentered = target;
        var mine = ++transitions;

        while (inside.Count > 0 && (!target.IsWithin(inside[^1]) || reentered != null && inside[^1].IsWithin(reentered)))
        {
            var left = inside[^1];
            inside.RemoveAt(inside.Count - 1);
            foreach (var action in left.Exits.ToArray()) action();
            if (mine != transitions) return;
        }

        State = to;
        transitioned?.Invoke(new Transition(source, to, trigger));
        while (mine == transitions && (inside.Count == 0 || inside[^1] != target))
        {
            var next = target;
            while (next.Parent != null && next.Parent != inside.LastOrDefault()) next = next.Parent;
            inside.Add(next);
            foreach (var action in next.Entries.ToArray())
            {
                action();
                if (mine != transitions) return;
            }
        }
    }

    /// <summary>Rules are made after the machine, so its first state is placed among its parents only now.</summary>
    void EnterSilently(StateRules state)
    {
        begun = true;
        for (var at = state; at != null; at = at.Parent) inside.Insert(0, at);
    }

    /// <summary>The machine as graph text, for looking at.</summary>
    public string ToDotGraph()
    {
        var text = new StringBuilder("digraph {\n");
        foreach (var state in states.Values.ToArray())
        {
            if (state.Parent != null) text.Append($"  \"{state.Parent.State}\" -> \"{state.State}\" [style=dotted, arrowhead=none];\n");
            foreach (var rule in state.Rules)
                if (rule.To != null) text.Append($"  \"{state.State}\" -> \"{rule.Target?.ToString() ?? "?"}\" [label=\"{rule.Trigger}{(rule.Guard == null ? "" : " [if]")}\"];\n");
        }
        return text.Append("}\n").ToString();
    }

    public readonly record struct Transition(TState Source, TState Destination, TTrigger Trigger);

    /// <summary>To gives the destination; a rule without one ignores the trigger. Target is known when it never changes.</summary>
    internal sealed record Rule(TTrigger Trigger, Func<TState>? To, TState? Target = null, Func<bool>? Guard = null, bool Reenters = false);

    public sealed class StateRules
    {
        readonly StateMachine<TState, TTrigger> machine;
        internal readonly List<Rule> Rules = [];
        internal readonly List<Action> Entries = [], Exits = [];

        internal StateRules(StateMachine<TState, TTrigger> machine, TState state) => (this.machine, State) = (machine, state);

        public TState State { get; }
        internal StateRules? Parent { get; private set; }

        internal bool IsWithin(StateRules outer)
        {
            for (var at = this; at != null; at = at.Parent)
                if (at == outer) return true;
            return false;
        }

        public StateRules Permit(TTrigger trigger, TState to) => Add(new Rule(trigger, () => to, to));
        public StateRules PermitIf(TTrigger trigger, TState to, Func<bool> guard) => Add(new Rule(trigger, () => to, to, guard));
        public StateRules PermitDynamic(TTrigger trigger, Func<TState> to) => Add(new Rule(trigger, to));
        public StateRules PermitReentry(TTrigger trigger) => Add(new Rule(trigger, () => State, State, Reenters: true));
        public StateRules Ignore(TTrigger trigger) => Add(new Rule(trigger, null));

        public StateRules SubstateOf(TState parent)
        {
            var outer = machine.Configure(parent);
            if (outer.IsWithin(this)) throw new InvalidOperationException($"{State} cannot lie inside {parent}, which lies inside {State}");
            Parent = outer;
            return this;
        }

        public StateRules OnEntry(Action action) { Entries.Add(action); return this; }
        public StateRules OnExit(Action action) { Exits.Add(action); return this; }

        StateRules Add(Rule rule) { Rules.Add(rule); return this; }
    }
}
