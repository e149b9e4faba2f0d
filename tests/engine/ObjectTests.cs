/*
 * Follows scene objects through their lives by means of Probe components, which note each hook in
 * Calls and run the delegate that a test has set for it. Switching an object runs its hooks inside
 * the call, whereas starts, updates, timers, routines and removal wait for a tick. The tests
 * therefore tick only where such waiting work is to happen, and many compare the whole list of
 * calls, so that an extra hook fails as surely as a missing one.
 */
using System.Collections;

namespace Tests.Engine;

/// <summary>Switching on and off, copying, destroying, and what one error may break.</summary>
public sealed class ObjectTests : WorldTest
{
    [Fact]
    public void Switching_runs_the_hooks_inside_the_call_once_for_each_change()
    {
        var wall = 0f;
        var guard = Probe();
        guard.EnabledHook = () => wall = 5;
        guard.Object.SetActive(false);
        guard.Object.SetActive(true);
        wall = float.PositiveInfinity;
        // The object is already active, so nothing changes and the hook may not run: it would put
        // wall back to 5.
        guard.Object.SetActive(true);
        Ticks(3);
        Assert.Equal(float.PositiveInfinity, wall);
        // "start" waits for the first tick and comes once, although the probe was enabled twice
        // before.
        Assert.Equal(["created", "enabled", "disabled", "enabled", "start"], guard.Calls);
    }

    [Fact]
    public void All_are_created_before_one_is_enabled_and_who_hides_in_that_moment_never_is()
    {
        var order = new List<string>();
        var top = new SceneObject("top");
        // Below an inactive top the probes get no hook yet, which leaves time to set their
        // delegates.
        top.SetActive(false);
        var parent = Probe("parent", top);
        var child = Probe("child", parent.Object);
        var shy = Probe("shy", top);
        // The child must already be found here, although its own Created runs later.
        parent.Created = () => { order.Add("parent created"); Assert.NotNull(parent.Object.GetBelow<Probe>()); };
        child.Created = () => order.Add("child created");
        shy.Created = () => shy.Object.SetActive(false);
        parent.EnabledHook = () => order.Add("parent enabled");
        Assert.Empty(parent.Calls);
        top.SetActive(true);
        Assert.Equal(["parent created", "child created", "parent enabled"], order);
        // shy switched itself off between the two rounds, so the second one passes it by.
        Assert.Equal(["created"], shy.Calls);
    }

    [Fact]
    public void A_copy_refers_to_its_own_parts_also_in_handlers()
    {
        var template = World.Template(() =>
        {
            var root = Probe("unit");
            var arm = Probe("arm", root.Object);
            root.Note = "zombie";
            root.Friend = arm;
            root.Friends = [arm, root];
            root.Wired = () => arm.Note += "!";                   // a lambda holds on to the template's arm
            arm.Transform.LocalPosition = new Vector3(0, 1, 0);
            root.Transform.LocalScale = new Vector3(2);
            return root.Object;
        });
        var outside = Probe("outside");
        // One friend belongs to the template and one does not: the copy must exchange the first
        // for its own arm and keep the second as it is.
        template.Get<Probe>()!.Friends = [template.Get<Probe>()!.Friend!, outside];

        var copy = template.Copy(new Vector3(5, 0, 0), Quaternion.Identity);
        var unit = copy.Get<Probe>()!;
        // The handler must now act on the copy's arm. Had it kept the template's, the "!" would
        // appear there.
        unit.Wired!();
        Assert.Equal("unit(Clone)", copy.Name);
        Assert.Equal("zombie", unit.Note);
        Assert.Same(copy.Transform.Child("arm")!.Object, unit.Friend!.Object);
        Assert.Equal([unit.Friend, outside], unit.Friends);
        Assert.Equal("!", unit.Friend.Note);
        Assert.Equal("", template.Get<Probe>()!.Friend!.Note);
        // The arm's local height of 1 is doubled by the scale of the root, then the copy's place
        // at x = 5 is added.
        Assert.Equal(new Vector3(5, 2, 0), unit.Friend.Transform.Position);
        Assert.Equal(["created", "enabled"], unit.Calls);
        // A template gets no hooks, not even "created"; only its copies do.
        Assert.Empty(template.Get<Probe>()!.Calls);
    }

    [Fact]
    public void What_is_destroyed_counts_as_none_from_the_end_of_the_tick()
    {
        var probe = Probe("gone");
        // A plain list that passes for any object: IsAlive must work on such references too and
        // not call them gone.
        IEnumerable asInterface = probe.Calls;
        object held = probe;
        probe.Destroy();
        // Destroy only marks the probe, which stays usable until the tick is over.
        Assert.True(held.IsAlive());
        World.Tick();
        Assert.True(held.IsGone());
        Assert.Null(probe.OrNull());
        Assert.True(asInterface.IsAlive());
        Assert.NotNull(SceneObject.Find("gone"));                 // only the component went
        SceneObject.Find("gone")!.Destroy(.5f);
        // .5 s are 30 ticks: the object is still there after 29 and gone after 31.
        Ticks(29);
        Assert.NotNull(SceneObject.Find("gone"));
        Ticks(2);
        Assert.Null(SceneObject.Find("gone"));
        Assert.Equal("gone", probe.Object.Name);                  // reading what is gone never crashes
    }

    [Fact]
    public void One_error_stops_nobody_else_and_missing_content_nothing_at_all()
    {
        var bad = Probe("bad");
        var good = Probe("good");
        var updates = 0;
        var done = false;
        bad.Updated = () => throw new InvalidOperationException("update");
        bad.Called = () => throw new InvalidOperationException("timer");
        good.Updated = () => updates++;
        // The yield puts the error off to the tick, so it is not thrown out of StartRoutine.
        IEnumerator Breaks() { yield return null; throw new InvalidOperationException("routine"); }
        IEnumerator Section()
        {
            yield return null;
            Assert.Null(Resources.Load<SceneObject>("Shells/nobody"));
            // A path that leads out of the content folder gives null as well, just like a missing
            // name.
            Assert.Null(Resources.Load<SceneObject>("../secret"));
            done = true;
        }
        bad.StartRoutine(Breaks());
        good.StartRoutine(Section());
        bad.CallLater("Fire", 0);
        Ticks(1);
        Assert.Equal(1, updates);
        Assert.True(done);
        // Update, timer and routine throw once each. The missing content adds no error, or the
        // count would be higher and a line would lack "bad".
        Assert.Equal(3, Log.Errors);
        Assert.All(Logged, line => Assert.Contains("bad", line));
    }

    [Fact]
    public void Places_survive_a_change_of_parent_and_directions_never_break()
    {
        var parent = new SceneObject("parent");
        parent.Transform.Position = new Vector3(1, 2, 3);
        parent.Transform.Euler = new Vector3(0, 90, 0);
        parent.Transform.LocalScale = new Vector3(2);
        var child = new SceneObject("child");
        child.Transform.Position = new Vector3(4, 5, 6);
        child.Transform.SetParent(parent.Transform);
        Near(new Vector3(4, 5, 6), child.Transform.Position);
        // Below a parent of scale 2 the child keeps its size in the world, so its local scale has
        // to be halved.
        Near(Vector3.One, child.Transform.Scale);
        // The unit z is doubled to (0, 0, 2), turned to (2, 0, 0) and moved by (1, 2, 3).
        Near(new Vector3(3, 2, 3), parent.Transform.ToWorld(Vector3.UnitZ));       // yaw +90 turns forward to the right
        child.Transform.LookAt(child.Transform.Position);
        // Looking at its own place gives no direction, so the old one must stay.
        Near(Vector3.UnitZ, child.Transform.Forward);

        var velocity = 3f;
        // With a time step of 0 the value stays at 7, and there may be no division by that step.
        Assert.Equal(7, Geometry.SmoothDamp(7, 9, ref velocity, .3f, 0));
        float angle = 350, turning = 0;
        for (var i = 0; i < 120; i++) angle = Geometry.SmoothDampAngle(angle, 10, ref turning, .2f, 1 / 60f);
        // From 350 the short way to 10 leads up through 360, and the angle is not wrapped: it ends
        // at 370.
        Assert.Equal(370, angle, 1);

        static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{expected} expected, {actual} found");
    }
}
