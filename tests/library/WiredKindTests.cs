/*
 * Checks conditions, which notice a moment, and actions, which they set off, by building small
 * scenes out of them. On puts a condition on an object together with a Done that notes the time of
 * each run; Do adds an action and executes it at once. The tests then let the clock run, send
 * messages or move things, and compare the noted times and the state of the objects. The last
 * tests do the same for figure cues, paging and list snapping, which tell of themselves by
 * callbacks, indexes and positions.
 */
using Tests.Engine;
using Tests.PhysicsTests;

namespace Tests.Library;

/// <summary>The kinds of conditions and actions that scenes choose from.</summary>
public sealed class WiredKindTests : WorldTest
{
    sealed class Done : MivolHVSAction
    {
        public readonly List<float> At = [];
        public override void _execute() => At.Add(MathF.Round(Clock.Time, 1));
    }

    /// <summary>
    /// Sixty ticks make a second; rounding keeps a product like .9 * 60 from losing a tick.
    /// </summary>
    static void Seconds(float seconds) => Ticks((int)MathF.Round(seconds * 60));

    /// <summary>
    /// Done goes on the object before the condition, since a condition may send while it is being
    /// added, as the physics cast below does, and must find its action by then.
    /// </summary>
    static (T Condition, Done Done) On<T>(Action<T>? set = null) where T : MivolHVSCondition, new()
    {
        var it = new SceneObject(typeof(T).Name);
        var done = it.Add<Done>();
        return (it.Add<T>(set), done);
    }

    /// <summary>
    /// Place and turn are set before the action runs, because casts and launches start from them.
    /// The action is returned so that a test can read its results.
    /// </summary>
    static T Do<T>(Action<T> set, Vector3 at = default, float yaw = 0) where T : MivolHVSAction, new()
    {
        var it = Street.At(typeof(T).Name, at);
        it.Transform.Euler = new(0, yaw, 0);
        var action = it.Add(set);
        action.execute();
        return action;
    }

    [Fact]
    public void Each_moment_sends_as_often_as_it_comes()
    {
        (MivolHVSCondition It, Done Done)[] all =
        [
            On<MivolHVSConditionAwake>(), On<MivolHVSConditionStart>(), On<MivolHVSConditionEnable>(), On<MivolHVSConditionDisable>(), On<MivolHVSConditionUpdate>(),
            On<MivolHVSConditionOnPress>(), On<MivolHVSConditionSpawned>(), On<MivolHVSConditionDespawned>(), On<MivolHVSConditionAttackReceiver>(),
        ];
        Ticks(3);
        foreach (var (it, _) in all)
        {
            it.Object.SetActive(false);
            it.Object.SetActive(true);
            // Every object gets all three messages, so a condition that answered to a foreign one
            // would show a higher count.
            foreach (var message in (string[])["OnPress", "OnSpawned", "OnDespawned"]) it.Object.Send(message, message == "OnPress" ? false : null);
        }
        // Hiding and showing adds a second Enable and the one Disable, but no second Awake or
        // Start. Update stands at 3 because no tick follows the first three.
        Assert.Equal("Awake1 Start1 Enable2 Disable1 Update3 OnPress1 Spawned1 Despawned1 AttackReceiver0",
            string.Join(" ", all.Select(one => one.It.Object.Name["MivolHVSCondition".Length..] + one.Done.At.Count)));
    }

    [Fact]
    public void A_repeating_condition_counts_every_send_and_stops_when_hidden()
    {
        var (it, done) = On<MivolHVSConditionRepeater>(r => r.length = 2);
        Seconds(.5f);
        // This send by hand counts as one of the three, at .5, 1 and 1.5; after that nothing comes
        // although the clock runs on to 4.5.
        it.send();
        Seconds(4);
        Assert.Equal([.5f, 1, 1.5f], done.At);
        it.Object.SetActive(false);
        it.Object.SetActive(true);
        Seconds(.5f);
        // Hidden half a second after it was shown, the condition must drop what it was waiting to
        // send, so the count stays 3.
        it.Object.SetActive(false);
        Seconds(3);
        Assert.Equal(3, done.At.Count);
    }

    [Fact]
    public void A_repeating_action_may_be_started_anew_by_its_own_wave()
    {
        var (wave, waves) = On<MivolHVSCondition>();
        var (end, ends) = On<MivolHVSCondition>();
        var row = Do<MivolHVSActionRepeater>(r => (r.length, r.onWave, r.onEnd) = (2, wave, end));
        Seconds(5);
        Assert.Equal([1, 2], waves.At);
        Assert.Equal([2], ends.At);
        var again = true;
        // The first wave of the second run starts the row anew, once, thanks to the flag. Waves
        // add up to 2 + 1 + 2 = 5, but the ends only to 2, as the interrupted run has none.
        wave.callback += _ => { if (again) row.execute(); again = false; };
        row.execute();
        Seconds(5);
        Assert.Equal((5, 2), (waves.At.Count, ends.At.Count));
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 3)]
    public void What_was_switched_off_forgets_the_rest_if_it_should(bool forgets, int actions)
    {
        var it = new SceneObject("it");
        var first = it.Add<Done>();
        it.Add<MivolHVSYieldSeconds>(y => y.seconds = 2);
        var second = it.Add<Done>();
        it.Add<MivolHVSConditionEnable>(e => e.cancelInvokeOnDisable = forgets);
        Seconds(1);
        // Switched off after one second, halfway through the wait of two. The first action has run
        // by then; the second runs if nothing is cancelled. The expected number counts the wait as
        // an action too, hence the 1 taken off below.
        it.Get<MivolHVSConditionEnable>()!.Enabled = false;
        Seconds(3);
        Assert.Equal(actions - 1, first.At.Count + second.At.Count);
    }

    [Fact]
    public void Casts_find_by_distance_and_by_name()
    {
        foreach (var (name, z) in ((string, float)[])[("EnemyZombie", 6), ("Zombie", 3), ("Tree", 4.5f)]) Street.Box(name, new(0, 1, z), Vector3.One);
        var heard = new List<Collider?[]>();
        MivolHVSActionPhysicsCast Cast(float distance, float radius, int take, float yaw = 0) => Do<MivolHVSActionPhysicsCast>(c =>
        {
            (c.distance, c.radius, c.take) = (distance, radius, take);
            c.eCast += (_, found) => heard.Add(found);
        }, new(0, 1, 0), yaw);

        // Results come by distance and not in the order of building, which put EnemyZombie at 6
        // first. With take 2 the two nearest remain.
        Assert.Equal("Zombie,Tree", Street.Names(Cast(10, .3f, 2).colliders!));
        Assert.Equal("Zombie", Street.Names(Cast(10, 0, 0).colliders!));
        // With no distance the cast is a ball around the spot, so the half turn makes no
        // difference. Tree's middle at 4.5 lies outside 4.2, but its near side is within reach.
        Assert.Equal("Zombie,Tree", Street.Names(Cast(0, 4.2f, 0, yaw: 180).colliders!));
        var missed = Cast(10, 0, 0, yaw: 180);
        Assert.False(missed.isHit);
        // A miss looks different by take: 0 gives one entry that is null, 1 gives an empty array.
        Assert.Equal([null], missed.colliders);
        Assert.Empty(Cast(10, 0, 1, yaw: 180).colliders);
        // The two misses are reported as well, which makes five.
        Assert.Equal(5, heard.Count);

        var mark = new SceneObject("mark");
        Do<MivolHVSActionPhysicsCastLocator>(c => c.locator = mark.Transform, new(0, 1, 0), yaw: 180);
        // A miss leaves the locator where it was.
        Assert.Equal(default, mark.Transform.Position);
        Do<MivolHVSActionPhysicsCastLocator>(c => c.locator = mark.Transform, new(0, 1, 0));
        Assert.Equal(3, mark.Transform.Position.Z);

        var (found, sent) = On<MivolHVSConditionPhysicsCast>(c => (c.filter, c.include, c.radius, c.distance) = (true, ["Enemy", "Zombie"], 20, 0));
        Assert.Equal(3, found.colliders.Length);
        // An empty include list lets nothing through, so both ticks go to onHitNot. The single hit
        // counted below came when the condition was added.
        found.include = [];
        found.onHitNot = new SceneObject("nothing").Add<Done>();
        Ticks(2);
        Assert.Equal((1, 2), (sent.At.Count, ((Done)found.onHitNot).At.Count));
    }

    [Theory]
    [InlineData(MivolHVSActionActivate.Mode.on, MivolHVSActionActivate.Target.allChildren, true, "100 110")]
    [InlineData(MivolHVSActionActivate.Mode.off, MivolHVSActionActivate.Target.parent, false, "010 000")]
    [InlineData(MivolHVSActionActivate.Mode.toggle, MivolHVSActionActivate.Target.self, false, "100 000")]
    [InlineData(MivolHVSActionActivate.Mode.off, MivolHVSActionActivate.Target.self, true, "110 000")]
    public void Switches_reach_whom_they_name(MivolHVSActionActivate.Mode mode, MivolHVSActionActivate.Target who, bool trigger, string after)
    {
        var parent = new SceneObject("parent");
        var target = new SceneObject("target", parent);
        SceneObject[] children = [new("a", target), new("b", target), new("deeper", new("c", target))];
        // The children start switched off, so the first row can show that allChildren reaches a
        // and b but not the one below c.
        foreach (var child in children) child.SetActive(false);
        Do<MivolHVSActionActivate>(a => (a.target, a.mode, a.who, a.trigger) = (target, mode, who, trigger));
        string Bits(params SceneObject[] of) => string.Concat(of.Select(it => it.ActiveSelf ? 1 : 0));
        // The first two digits are parent and target, the 0 after them is fixed, and the last
        // three are a, b and deeper. With trigger the target itself ends opposite to the mode: off
        // after on, on after off.
        Assert.Equal(after, Bits(parent, target) + "0 " + Bits(children));
    }

    [Fact]
    public void Things_are_put_turned_and_thrown()
    {
        var (target, goal) = (Street.At("target", new(1, 2, 3)), Street.At("goal", new(5, 6, 7)));
        // No object is called nowhere, so pos is used; the next call finds goal and takes its
        // place instead.
        Do<MivolHVSActionPositionSet>(a => (a.target, a.pos, a.posWorldFind) = (target.Transform, Vector3.One, "nowhere"));
        Assert.Equal(Vector3.One, target.Transform.Position);
        Do<MivolHVSActionPositionSet>(a => (a.target, a.posWorldFind) = (target.Transform, "goal"));
        Assert.Equal(new(5, 6, 7), target.Transform.Position);
        target.Transform.Position = new(5, 0, 0);
        // The goal is 6 higher, but yOnly leaves the height out, so the target looks straight
        // along z.
        Do<MivolHVSActionLookAt>(a => (a.self, a.target, a.yOnly) = (target.Transform, goal.Transform, true));
        Assert.Equal(Vector3.UnitZ, target.Transform.Forward);
        Do<MivolHVSActionParent>(a => (a.target, a.parentTo) = (target.Transform, goal.Transform));
        Assert.Equal(goal.Transform.Position, target.Transform.Position);

        var stone = World.Template(() => { var it = new SceneObject("stone"); it.Add<Body>(b => b.Gravity = false); return it; });
        // The long delay leaves the spawning to the launcher, and beChild lets the stone be found
        // under the spawner.
        var spawn = Street.At("spawn", new(0, 5, 0)).Add<MivolSpawn>(s => (s.prefab, s.beChild, s.delay) = (stone, true, 100));
        Do<MivolRigidLauncher>(l => (l.spawner, l.velocityInit) = (spawn, new(5, 2, 0)), yaw: 180);
        var thrown = spawn.Transform.Children[0].Get<Body>()!.Velocity;
        // The launcher's half turn also turns the velocity: x goes from 5 to -5 and y stays 2.
        Assert.True(Vector3.Distance(new(-5, 2, 0), thrown) < .001f);
    }

    [Fact]
    public void A_message_reaches_only_who_is_there()
    {
        var probe = Probe("listener");
        Do<MivolHVSActionSendMessage>(a => (a.findTarget, a.methodName) = ("listener", "Fire"));
        probe.Object.SetActive(false);
        Do<MivolHVSActionSendMessage>(a => (a.target, a.methodName) = (probe.Object, "Fire"));
        // The one call stems from the search by name; the hidden listener gets none and a line is
        // logged instead.
        Assert.Single(probe.Calls, "fired");
        Assert.Contains(Logged, line => line.Contains("Target is deactive"));
    }

    [Fact]
    public void An_effect_that_is_started_anew_runs_its_whole_length()
    {
        var (end, ended) = On<MivolHVSCondition>();
        var light = new SceneObject("light").Add<Glow>();
        var effect = light.Object.Add<MivolFxCurveLight>(f => (f.curve, f.targetLight, f.onEnd) = (Curve.Straight(0, 0, 1, 1), light, end));
        Seconds(.6f);
        Do<MivolHVSActionFxStart>(a => a.fx = effect);
        Seconds(.8f);
        Assert.Equal(.8f, light.Intensity, .05f);
        Seconds(2);
        // Started anew at .6, the effect of one second ends at 1.6. The first run must not report
        // an end at 1.
        Assert.Equal([1.6f], ended.At);
    }

    [Fact]
    public void Slow_motion_comes_after_its_delay_and_stays()
    {
        new SceneObject("slow").Add<MivolTimeScale>(s => (s.value, s.delay) = (.2f, 1));
        Seconds(.9f);
        Assert.Equal(1, Clock.Scale);
        Seconds(1);
        Assert.Equal(.2f, Clock.Scale);
    }

    [Fact]
    public void The_camera_decides_what_is_seen()
    {
        new SceneObject("camera").Add<Camera>(c => c.Eye = StreetEye.At(0).Eye);
        var (seen, comes) = On<MivolHVSConditionRendererVisiable>();
        var goes = seen.Object.Add<MivolHVSConditionRendererInvisiable>();
        seen.Object.Add<SpriteView>(v => v.Sprite = new("bench", Vector2.One));
        var left = 0;
        goes.callback += _ => left++;
        Ticks(2);
        // Not having been seen yet is no leaving, so the second count is still 0 here.
        Assert.Equal((1, 0), (comes.At.Count, left));
        seen.Transform.Position = new(60, 0, 0);
        Ticks(2);
        Assert.Equal(1, left);
    }

    [Fact]
    public void Cues_of_a_figure_reach_the_scene_by_name_and_track()
    {
        var hero = new SceneObject("hero").Add<Skeleton>(s => (s.Data, s.StartAnimation) = (new SkeletonData("rizade"), "lower_Idle"));
        var names = new List<(int Track, string Name)>();
        hero.Cued += (track, cue) => names.Add((track, cue.Name));
        int[] heard = [0, 0, 0];
        MivolSkeletonEvent Listen(int number, params string[] include)
        {
            var (told, _) = On<MivolHVSCondition>();
            told.callback += _ => heard[number]++;
            return new SceneObject("relay").Add<MivolSkeletonEvent>(r => (r.skeletonAnimation, r.onEvent, r.include, r.onlyInActive) = (hero, told, include, number != 2));
        }
        // A second subscribe must not double the count, which below has to equal the number of
        // cues.
        Listen(0).subscribe();
        Listen(1, "no such cue");
        // This relay is hidden but has onlyInActive off, so it must go on hearing.
        Listen(2).Object.SetActive(false);
        hero.Set(0, "whole_Run", true);
        hero.Set(1, "whole_Run", true);
        Seconds(2);
        var first = names.Count(cue => cue.Track == 0);
        // Makes sure that cues came on both tracks; otherwise the comparison below would hold
        // without showing that relays leave out track 1.
        Assert.True(first > 0 && names.Count > first);
        Assert.Equal([first, 0, first], heard);

        hero.Object.Add<MivolSkeletonAnimationReset>();
        Assert.Equal(("lower_Idle", 0f, null), (hero.Current(0)!.Clip.Name, hero.Current(0)!.Time, hero.Current(1)));
    }

    [Theory]
    [InlineData(MivolGridIndexer.Directioin.down)]
    [InlineData(MivolGridIndexer.Directioin.left)]
    [InlineData(MivolGridIndexer.Directioin.right)]
    [InlineData(MivolGridIndexer.Directioin.up)]
    public void Pages_come_to_rest_where_they_were_let_go(MivolGridIndexer.Directioin way)
    {
        var list = new SceneObject("list");
        foreach (var name in (string[])["c", "a", "b"]) new SceneObject(name, list);
        var pages = list.Add<MivolGridIndexer>(p => p.directioin = way);
        pages.setup();
        new SceneObject("button").Add<MivolGridIndexerButton>(b => (b.indexer, b.index) = (pages, 9)).OnClick();
        pages.execute();
        // Index 9 is cut to the last page, 2. That page is c although it was added first, so the
        // pages are ordered by name.
        Assert.Equal((2, 3), (pages.index, pages.length));
        // The page that is chosen now stands at the list's own place.
        var last = list.Transform.Child("c")!.Position;
        Assert.Equal(0, last.Length(), .01f);
        pages.index = 0;
        // The index is worked out from where the list stands, which is still page 2, and not from
        // the 0 just written.
        pages.setRounded();
        Assert.Equal(2, pages.index);

        var pager = list.Add<MivolScrollPager>(p => p.indexer = pages);
        pager.OnPress(true);
        // Pages are 600 apart, so page 2 lies at 1200 and .55 of it is 660, nearest to page 1.
        list.Transform.LocalPosition *= .55f;
        pager.OnPress(false);
        Seconds(.3f);
        // Pressing again during the glide has to hold the list for as long as the press lasts;
        // letting go sends it on to page 1.
        pager.OnPress(true);
        Seconds(2);
        Assert.False(pages.Enabled);
        pager.OnPress(false);
        Seconds(2);
        Assert.Equal(1, pages.index);
        Assert.Equal(600, list.Transform.LocalPosition.Length(), .01f);
    }

    sealed class Item(Transform at) : IMivolPositionPickee
    {
        public event Action<IMivolPositionPickee> onPositioned = delegate { };
        public int Picked;
        public Vector3 positionWorld => at.Position;
        public Vector3 positionLocal => at.LocalPosition;
        /// <summary>
        /// Picked goes up here and down on leaving, so 1 means chosen now and a double pick would
        /// show as 2.
        /// </summary>
        public void onPosition(IMivolPositionPicker picker) { Picked++; onPositioned(this); }
        public void onAwayPosition(IMivolPositionPicker picker) => Picked--;
    }

    [Fact]
    public void A_list_snaps_to_the_item_at_its_mark()
    {
        var list = new SceneObject("list");
        Item[] items = [.. Enumerable.Range(0, 4).Select(i =>
        {
            var it = new SceneObject("item", list);
            it.Transform.LocalPosition = new(0, -100 * i, 0);
            return new Item(it.Transform);
        })];
        var picker = new MivolPositionPicker(list.Transform, new SceneObject("mark").Transform, () => items);
        picker.scrollTo(null);
        picker.pick();
        // At 180 the third item is 20 from the mark and the second 80, so the third is picked and
        // the first let go.
        list.Transform.LocalPosition = new(0, 180, 0);
        picker.onDragStart();
        picker.pick();
        Assert.Equal([0, 0, 1, 0], items.Select(item => item.Picked));
        picker.onDragEnd();
        picker.onScrollValueChange(default);
        Ticks(30);
        for (var i = 0; i < 40; i++) picker.update();
        // Item 2 lies at -200 in the list, so the list must glide from 180 to 200 to bring it to
        // the mark.
        Assert.Equal(200, list.Transform.LocalPosition.Y, .1f);
        Seconds(1);
        list.Transform.LocalPosition = default;
        picker.update();
        // Once the snap is over, an update must not pull back a list that was moved without a
        // drag.
        Assert.Equal(default, list.Transform.LocalPosition);
    }
}
