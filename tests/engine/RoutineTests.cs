/*
 * Checks when a component's routines and timers run, stop and resume, counted in ticks of a
 * sixtieth of a second. Say builds a routine that notes one word, waits, and notes another, so the
 * list told shows which steps have run and in what order. A test starts routines on host, moves
 * the world on with Ticks and compares told. Some tests clear the list first, to drop the words
 * noted inside the start.
 */
using System.Collections;

namespace Tests.Engine;

/// <summary>How stage scripts wait, stop and go on.</summary>
public sealed class RoutineTests : WorldTest
{
    readonly Probe host;
    readonly List<string> told = [];

    public RoutineTests() => host = Probe();

    IEnumerator Say(string first, object? wait, string then)
    {
        told.Add(first);
        yield return wait;
        told.Add(then);
    }

    [Fact]
    public void The_first_step_runs_inside_the_start_and_the_rest_on_the_exact_tick()
    {
        World.Tick();
        host.StartRoutine(Say("a", new WaitSeconds(1), "b"));
        Assert.Equal(["a"], told);
        Ticks(59);
        Assert.Equal(["a"], told);
        Ticks(1);
        Assert.Equal(["a", "b"], told);
    }

    [Fact]
    public void A_stopped_routine_goes_on_where_it_stood_and_a_finished_one_does_nothing()
    {
        var steps = Say("a", new WaitSeconds(5), "b");
        host.StartRoutine(steps);
        Ticks(60);
        host.StopRoutine(steps);
        Ticks(600);
        Assert.Equal(["a"], told);
        // Starting again takes the same enumerator one step further at once, so "b" comes without
        // a tick and the four seconds left of its wait are dropped.
        host.StartRoutine(steps);
        Assert.Equal(["a", "b"], told);
        host.StartRoutine(steps);
        Ticks(10);
        Assert.Equal(["a", "b"], told);
    }

    [Fact]
    public void Who_stops_itself_finishes_the_step_and_who_starts_itself_anew_goes_on()
    {
        var sum = 0;
        IEnumerator Suicide()
        {
            // Switching the object off stops its routines, but the running step still goes on to
            // its yield: 1 is added and 10 is not.
            host.Object.SetActive(false);
            sum += 1;
            yield return null;
            sum += 10;
        }
        host.StartRoutine(Suicide());
        Ticks(5);
        Assert.Equal(1, sum);

        var other = Probe();
        IEnumerator again = null!;
        IEnumerator Again()
        {
            other.StartRoutine(again);
            sum += 100;
            yield return null;
            sum += 1000;
        }
        // The assignment comes before the call, so the body already finds itself in "again". Its
        // start from within neither repeats the step nor loses the rest: 1 + 100 + 1000.
        other.StartRoutine(again = Again());
        Ticks(5);
        Assert.Equal(1101, sum);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Who_waits_for_a_stopped_routine_goes_on_in_the_next_tick()
    {
        var inner = host.StartRoutine(Say("", new WaitSeconds(1), "inner"));
        host.StartRoutine(Say("", inner, "outer"));
        Ticks(30);
        told.Clear();
        host.StopRoutine(inner);
        Assert.Empty(told);
        Ticks(1);
        Assert.Equal(["outer"], told);

        var both = Say("", host.StartRoutine(Say("", new WaitSeconds(1), "inner")), "outer");
        host.StartRoutine(both);
        told.Clear();
        // This stops the waiting routine together with the one it waits for, so "outer" is not
        // woken as it was above.
        host.StopAllRoutines();
        Ticks(100);
        Assert.Empty(told);
    }

    [Fact]
    public void Empty_waits_last_a_tick_and_equal_ones_end_in_the_order_of_their_beginning()
    {
        var passes = 0;
        var none = new WaitSeconds(0);
        IEnumerator Loop() { while (true) { passes++; yield return none; } }
        host.StartRoutine(Loop());
        Ticks(10);
        // One pass runs inside the start, and one in each of the ten ticks.
        Assert.Equal(11, passes);

        var tenth = new WaitSeconds(.1f);
        var second = Say("", tenth, "second");
        // Both routines are due on the same tick. This one began its wait first, so it wakes first
        // and stops the other before its turn.
        IEnumerator First() { yield return tenth; told.Add("first"); host.StopRoutine(second); }
        host.StartRoutine(First());
        host.StartRoutine(second);
        told.Clear();
        Ticks(20);
        Assert.Equal(["first"], told);
    }

    [Fact]
    public void Waits_that_began_earlier_end_earlier_whoever_looped_in_between()
    {
        // Counted from its start, its tenth of a second begins on tick 2 and ends on tick 8. The
        // early one begins after tick 1 and ends on tick 7.
        IEnumerator Late() { yield return null; yield return null; yield return new WaitSeconds(.1f); told.Add("late"); }
        host.StartRoutine(Late());
        Ticks(1);
        host.StartRoutine(Say("", new WaitSeconds(.1f), "early"));
        told.Clear();
        Ticks(6);
        Assert.Equal(["early"], told);
        Ticks(1);
        Assert.Equal(["early", "late"], told);
    }

    [Fact]
    public void Timers_outlive_switching_off_and_routines_do_not()
    {
        host.CallLater("Fire", 2);
        host.StartRoutine(Say("a", new WaitSeconds(2), "b"));
        Ticks(60);
        host.Object.SetActive(false);
        Ticks(59);
        Assert.DoesNotContain("fired", host.Calls);
        Ticks(1);
        Assert.Contains("fired", host.Calls);
        host.Object.SetActive(true);
        Ticks(300);
        Assert.Equal(["a"], told);
    }

    [Fact]
    public void In_a_pause_frames_go_on_and_game_time_stands()
    {
        var frames = 0;
        IEnumerator Count() { while (true) { yield return null; frames++; } }
        host.StartRoutine(Count());
        host.StartRoutine(Say("", new WaitSeconds(.1f), "woke"));
        var before = Clock.UnscaledTime;
        Clock.Pause(this);
        Ticks(60);
        Assert.Equal(60, frames);
        Assert.Equal(1, Clock.UnscaledTime - before, 3);
        Assert.DoesNotContain("woke", told);
        Assert.Equal(0, Clock.Delta);

        Clock.Resume(this);
        // At a tenth of the pace, 60 ticks are one real second but only .1 s of fixed steps.
        Clock.Scale = .1f;
        var steps = host.Object.Add<StepCounter>();
        Ticks(60);
        Assert.Equal(.1f, steps.Seconds, .001f);
        Assert.Equal(.1f, Clock.Scale);
    }

    sealed class StepCounter : Component
    {
        public float Seconds;
        protected override void OnFixedStep() => Seconds += Clock.StepDelta;
    }
}
