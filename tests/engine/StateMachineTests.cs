/*
 * Checks which exits and entries a state machine runs, and in what order, when states are nested.
 * The constructor sets up one machine in which Slash and Shoot lie inside Fight, and makes each
 * state write "+" or "-" with its name into told. The tests fire triggers and compare that list,
 * the current state, or what was reported as unhandled. Being in a nested state means being in its
 * parent too, so the parent's rules apply where the nested state has none.
 */
namespace Tests.Engine;

/// <summary>The order in which bosses and pages leave and enter their states.</summary>
public class StateMachineTests
{
    enum S { Out, Fight, Slash, Shoot, Dead }
    enum T { Slash, Shoot, Stop, Die, Again }

    readonly List<string> told = [];
    readonly StateMachine<S, T> machine = new(S.Out);
    bool armed = true;

    public StateMachineTests()
    {
        // Later calls of Configure for the same state add to these handlers and do not replace
        // them, so a handler added by a test runs after the one that notes the name.
        foreach (var state in Enum.GetValues<S>()) machine.Configure(state).OnEntry(() => told.Add("+" + state)).OnExit(() => told.Add("-" + state));
        machine.Configure(S.Out).Permit(T.Slash, S.Slash).Permit(T.Shoot, S.Fight).PermitReentry(T.Again);
        machine.Configure(S.Fight).Permit(T.Die, S.Dead).Permit(T.Stop, S.Fight).PermitDynamic(T.Slash, () => S.Slash).PermitReentry(T.Again);
        // The guard is asked at the time of firing, so a test can open and close it through
        // "armed".
        machine.Configure(S.Slash).SubstateOf(S.Fight).PermitIf(T.Shoot, S.Shoot, () => armed).Permit(T.Stop, S.Fight);
        machine.Configure(S.Shoot).SubstateOf(S.Fight).Ignore(T.Die);
    }

    [Theory]
    [InlineData("Slash", "-Out +Fight +Slash")]                               // into a nested state: outermost first
    [InlineData("Slash Shoot", "-Slash +Shoot")]                              // between siblings the parent stays
    [InlineData("Slash Stop", "-Slash")]                                      // to the parent: only an exit
    [InlineData("Shoot Slash", "+Slash")]                                     // to the child: only an entry
    [InlineData("Slash Die", "-Slash -Fight +Dead")]                          // the parent's rule, innermost first
    [InlineData("Slash Shoot Die", "")]                                       // a substate's ignore hides it
    [InlineData("Shoot Stop", "-Fight +Fight")]                               // to itself
    [InlineData("Slash Again", "-Slash -Fight +Fight")]                       // the parent is left and entered again
    [InlineData("Again", "-Out +Out")]
    public void Exits_and_entries(string triggers, string last)
    {
        foreach (var trigger in triggers.Split(' '))
        {
            // Only the last trigger is compared; the ones before it just lead to the starting
            // state.
            told.Clear();
            machine.Fire(Enum.Parse<T>(trigger));
        }
        Assert.Equal(last, string.Join(' ', told));
    }

    [Fact]
    public void Ordinary_play_overhears_a_trigger_without_a_rule_and_a_strict_test_does_not()
    {
        World.Start();
        var play = new MIVOL.StateMachine<S, T>(S.Out);
        play.Fire(T.Die);
        Assert.Equal(S.Out, play.State);
        // The machine exists already, so the switch is read when a trigger is fired and not when
        // the machine is made.
        MIVOL.StateMachines.Strict = true;
        Assert.Throws<InvalidOperationException>(() => play.Fire(T.Die));
    }

    [Fact]
    public void A_closed_guard_looks_on_and_the_unhandled_are_told()
    {
        var missed = "";
        machine.OnUnhandledTrigger((state, trigger) => missed += $"{state}:{trigger} ");
        machine.Fire(T.Slash);
        armed = false;
        Assert.False(machine.CanFire(T.Shoot));
        // Slash has no rule for Die, so Fight's rule answers.
        Assert.True(machine.CanFire(T.Die));
        machine.Fire(T.Shoot);
        Assert.Equal((S.Slash, "Slash:Shoot "), (machine.State, missed));
        armed = true;
        machine.Fire(T.Shoot);
        // Shoot ignores Die, and an ignored trigger does not count as one that can be fired,
        // although the parent has a rule for it.
        Assert.False(machine.CanFire(T.Die));
        Assert.True(machine.IsInState(S.Fight));
    }

    [Theory]
    [InlineData(false, "-Out +Fight -Fight +Dead")]
    [InlineData(true, "-Out +Dead")]
    public void Firing_within_a_transition_works_at_once_and_ends_the_outer_one(bool inExit, string all)
    {
        // During the exit the machine is still in Out, so Out itself needs a rule for Die.
        machine.Configure(S.Out).Permit(T.Die, S.Dead);
        machine.Configure(inExit ? S.Out : S.Fight);
        if (inExit) machine.Configure(S.Out).OnExit(() => machine.Fire(T.Die));
        else machine.Configure(S.Fight).OnEntry(() => { Assert.Equal(S.Slash, machine.State); machine.Fire(T.Die); });
        machine.Fire(T.Slash);
        Assert.Equal(S.Dead, machine.State);
        Assert.Equal(all, string.Join(' ', told));
    }
}
