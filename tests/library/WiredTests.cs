/*
 * Builds small scenes out of components, steps the world with Seconds and checks what ran and
 * when. The common instrument is Note, which writes its name and the clock time into the static
 * list Done; Log turns that list into one string to compare. Tells gives a condition with a Note
 * on the same object, so that a component's event shows up in the same log. Because Done is
 * static, the constructor empties it before each test.
 */
using Tests.Engine;

namespace Tests.Library;

/// <summary>Behaviour that scenes wire together without code: when does what run?</summary>
public sealed class WiredTests : WorldTest
{
    sealed class Note : MivolHVSAction
    {
        [SceneSet] public string Name = "";
        public static readonly List<(string What, float At)> Done = [];
        /// <summary>
        /// Rounded to a tenth of a second, so that an expected time doesn't hang on a single tick.
        /// </summary>
        public override void _execute() => Done.Add((Name, MathF.Round(Clock.Time, 1)));
        void wave() => _execute();
    }

    public WiredTests() => Note.Done.Clear();

    /// <summary>
    /// Sixty ticks make a second: 1.5 gives 90. Rounding keeps a product just below a whole number
    /// from losing a tick.
    /// </summary>
    static void Seconds(float seconds) => Ticks((int)MathF.Round(seconds * 60));
    static MivolHVSCondition Tells(string name)
    {
        var it = new SceneObject(name);
        it.Add<Note>(n => n.Name = name);
        return it.Add<MivolHVSCondition>();
    }

    static string Log() => string.Join(" ", Note.Done.Select(d => FormattableString.Invariant($"{d.What}{d.At:0.0}")));

    [Fact]
    public void Actions_run_section_by_section_and_a_second_send_hurries_them()
    {
        var it = new SceneObject("it");
        it.Add<Note>(n => n.Name = "a");
        it.Add<MivolHVSYieldSeconds>(y => y.seconds = 2);
        it.Add<Note>(n => n.Name = "b");
        it.Add<Note>(n => (n.Name, n.delay) = ("c", .5f));
        var condition = it.Add<MivolHVSCondition>();
        condition.send();
        Seconds(1);
        condition.send();
        Seconds(4);
        // The first send runs a and waits 2 seconds; the second runs a again at 1.0. A wait of its
        // own would bring another b at 3.0 and c at 3.5, and the 5 seconds run here would show
        // them.
        Assert.Equal("a0.0 a1.0 b2.0 c2.5", Log());
    }

    [Fact]
    public void Lines_follow_one_another_after_the_time_to_read_them()
    {
        new SceneObject("talk").Add<MivolDialogueManager>(d =>
        {
            d.dialogues = [new("一"), new("二")];
            (d.onStart, d.onNext, d.onEnd) = (Tells("start"), Tells("next"), Tells("end"));
        });
        Seconds(6);
        // onNext comes for the first line too, together with onStart. Each line stands for 2
        // seconds, so the second ends at 4.0; the rest of the 6 seconds shows that nothing
        // follows.
        Assert.Equal("start0.0 next0.0 next2.0 end4.0", Log());
    }

    [Fact]
    public void A_repeater_calls_as_often_as_it_should_and_stops_when_it_is_switched_off()
    {
        var target = new SceneObject("target");
        var called = target.Add<Note>(n => n.Name = "x");
        var it = new SceneObject("repeater");
        it.Add<MivolRepeater>(r => (r.target, r.length) = (called, 3));
        Seconds(5);
        Assert.Equal("x1.0 x2.0 x3.0", Log());
        // Switching off and on starts the count afresh: one more call falls into the next 1.5
        // seconds, and none into the 3 seconds after it is off again.
        it.SetActive(false);
        it.SetActive(true);
        Seconds(1.5f);
        it.SetActive(false);
        Seconds(3);
        Assert.Equal(4, Note.Done.Count);
    }

    [Fact]
    public void A_trigger_switches_its_target_through_and_back()
    {
        var target = Probe("target");
        new SceneObject("activator").Add<MivolActivator>(a => (a.target, a.toggle, a.trigger, a.delay) = (target.Object, false, true, .5f));
        Seconds(1);
        // The first three calls are the target's own start. Then toggle = false switches it off,
        // and trigger has it switched on again.
        Assert.Equal(["created", "enabled", "start", "disabled", "enabled"], target.Calls);
    }

    /// <summary>
    /// Wheels stand lowest digit first, so 305 reads 5 0 3. Three wheels have no place for the
    /// thousand of 1234, and a negative number shows zeros.
    /// </summary>
    [Theory]
    [InlineData(305, "5 0 3")]
    [InlineData(1234, "4 3 2")]
    [InlineData(0, "0 0 0")]
    [InlineData(-7, "0 0 0")]
    public void Wheels_roll_to_their_digits(int number, string digits)
    {
        var prefab = World.Template(() => { var text = new SceneObject("digit"); text.Add<Label>(); return text; });
        var it = new SceneObject("number");
        var shown = it.Add<MivolFxSlidingNumber>(n => n.number = number);
        it.Add<MivolFxSlidingNumberGenerator>(g => (g.digits, g.prefab) = (3, prefab.Get<Label>())).generate();
        Ticks(60);
        Assert.Equal(digits, string.Join(" ", shown.digits.Select(wheel => wheel.index)));
        Assert.All(shown.digits, wheel => Assert.Equal(wheel.index * wheel.margin, wheel.Transform.LocalPosition.Y, .1f));
    }

    [Fact]
    public void Effects_on_a_curve_end_with_it_and_tell()
    {
        var target = new SceneObject("target");
        var it = new SceneObject("effect").Add<MivolFxCurveScale>(f =>
            (f.curve, f.target, f.fromNowValue, f.onEnd) = (Curve.Straight(0, 1, 2, 3), target.Transform, false, Tells("end")));
        Seconds(1);
        // The curve climbs from 1 at time 0 to 3 at time 2, so it stands at 2 after one second.
        Assert.Equal(2, target.Transform.LocalScale.X, .05f);
        Seconds(2);
        Assert.Equal(("end2.0", false), (Log(), it.Enabled));
    }

    [Fact]
    public void A_shake_puts_things_back()
    {
        var target = new SceneObject("target");
        target.Transform.LocalPosition = new(1, 2, 3);
        target.Add<MivolFxShake>(s => s.time = .5f);
        Seconds(.2f);
        Assert.NotEqual(new Vector3(1, 2, 3), target.Transform.LocalPosition);
        Seconds(1);
        // Compared without tolerance: the shake has to restore the exact position, not one close
        // to it.
        Assert.Equal(new Vector3(1, 2, 3), target.Transform.LocalPosition);
    }

    [Fact]
    public void Nodes_link_to_their_nearest_and_each_link_becomes_one_body()
    {
        var group = new SceneObject("group").Add<MivolEditorNetGroup>();
        MivolEditorNetNode[] nodes = [.. Enumerable.Range(0, 3).Select(i =>
        {
            var node = new SceneObject($"node {i}", group.Object);
            node.Transform.LocalPosition = new(4 * i, 0, 0);
            return node.Add<MivolEditorNetNode>();
        })];
        Ticks(2);
        // With three nodes in a row, each links to both others, so none counts as an end.
        Assert.All(nodes, node => Assert.Equal((2, false), (node.connected.Count(), node.isEnd)));
        var net = new SceneObject("net").Add<MivolEditorNetCollider>(n => n.radius = 1);
        net.refresh();
        var links = net.Transform.Children.Select(link => link.Object.All<Collider>().Select(c => c.Bounds).ToArray()).ToArray();
        Assert.Equal(3, links.Length);
        // Three nodes make three pairs, one body each. The first spans the nodes at 0 and 4,
        // widened by the radius of 1 on both sides.
        Assert.Equal((-1f, 5f), (links[0].Min(b => b.Min.X), links[0].Max(b => b.Max.X)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void Planters_without_a_step_plant_nothing(float space)
    {
        var seed = new SceneObject("seed");
        new SceneObject("planter").Add<MivolEditorPlanter>(p => (p.prefab, p.space) = (seed, space)).execute();
        var gardener = new SceneObject("gardener");
        gardener.Add<SpriteView>();
        Assert.Null(gardener.Add<Gardener>(g => (g.seed, g.space) = (seed, space)).plant());
    }
}
