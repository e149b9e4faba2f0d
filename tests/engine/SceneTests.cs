/*
 * Checks what is carried over, and what is not, when a scene, a world or a source of input is
 * replaced. Scenes are given as building functions under a name: Open builds one before it
 * returns, while Load, called from a running routine, leaves the change for later. Probes record
 * the calls they get, and Manager holds a static reference that would betray a wrong order or a
 * leftover.
 */
using System.Collections;

namespace Tests.Engine;

/// <summary>One scene ends wholly before the next one begins, and a second world knows nothing of the first.</summary>
public sealed class SceneTests : WorldTest
{
    sealed class Manager : Component
    {
        [WorldState] internal static Manager? Instance;
        protected override void OnCreated() => Instance = this;
        /// <summary>
        /// If the old manager were destroyed after the new one was created, this would wipe out the
        /// new reference, and the check for "b manager" would fail.
        /// </summary>
        protected override void OnDestroyed() => Instance = null;
    }

    [Fact]
    public void The_old_scene_ends_before_the_new_one_begins()
    {
        Probe caller = null!, canvas = null!;
        var finished = false;
        Scenes.Provide("test a", () =>
        {
            new SceneObject("a manager").Add<Manager>();
            caller = Probe("caller");
            canvas = Probe("canvas");
            canvas.Object.Survives = true;
        });
        Scenes.Provide("test b", () => new SceneObject("b manager").Add<Manager>());
        Scenes.Open("test a");
        Clock.Scale = .5f;
        Clock.Pause(this);
        Clock.Resume(this);
        caller.CallLater("Fire", .5f);
        // Right after Load the old scene is still the active one. The flag is set last, so a
        // failed check in here leaves it false and the test notices.
        IEnumerator Leave() { yield return null; Scenes.Load("test b"); Assert.Equal("test a", Scenes.Active); finished = true; }
        caller.StartRoutine(Leave());
        Ticks(120);
        Assert.True(finished);
        Assert.Equal("b manager", Manager.Instance!.Object.Name);
        Assert.DoesNotContain("fired", caller.Calls);
        Assert.Equal(["created", "enabled", "start"], canvas.Calls);
        Assert.Equal(["created", "enabled", "start", "disabled", "destroyed"], caller.Calls);
        Assert.Equal(1, Clock.Scale);
        Assert.Empty(Logged);
    }

    [Fact]
    public void The_slowest_pace_counts_until_its_owner_or_the_scene_lets_go()
    {
        var (ultimate, lastBlow) = (new object(), new object());
        void Expect(float pace) => Assert.Equal(pace, Clock.Scale);
        Clock.Slow(ultimate, .15f);
        Clock.Slow(lastBlow, .2f);
        Clock.Scale = .1f;                                          // the story's own
        Expect(.1f);
        Clock.Scale = 1;
        Expect(.15f);
        Clock.Release(ultimate);
        Expect(.2f);
        // A second call by the same owner replaces its pace, so the old .2 no longer holds the
        // clock down.
        Clock.Slow(lastBlow, .9f);
        Expect(.9f);
        Scenes.Provide("next", () => { });
        Scenes.Open("next");
        Expect(1);
        Clock.Release(lastBlow);                                    // too late, and no harm
        Expect(1);
    }

    [Fact]
    public void Templates_carry_nothing_from_one_world_into_the_next()
    {
        Resources.AddSource((path, type) => path.Equals("Test/box", StringComparison.OrdinalIgnoreCase) && type == typeof(SceneObject) ? World.Template(() => Probe("box").Object) : null);
        var probe = Resources.Load<Probe>("test/BOX")!;
        Assert.Same(probe, Resources.Load<Probe>("Test/box"));
        probe.Note = "written to";
        new SceneObject("box").Add<Manager>();
        // The source still answers in the new world, but its template is built afresh, so the note
        // written to the old one is gone.
        World.Start();
        Assert.Equal("", Resources.Load<Probe>("Test/box")!.Note);
        Assert.Null(Manager.Instance);
        Assert.Empty(World.Roots);
    }

    [Fact]
    public void Who_takes_over_the_hands_finds_them_empty()
    {
        Input.From(new InputScript("0 stick 1 0\n0 down J"));
        Ticks(2);
        Assert.Equal((1, true), (Input.Axis("Horizontal"), Input.Held(Key.J)));
        // J was held by the script, so taking the script away shows up in the next tick as a
        // release.
        Input.From(null);
        Ticks(1);
        Assert.Equal((0, false, true), (Input.Axis("Horizontal"), Input.Held(Key.J), Input.WentUp(Key.J)));
    }
}
