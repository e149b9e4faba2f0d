/*
 * Checks a pool that hands out copies of a template and takes them back to be used again. Since
 * one object lives several lives, the tests hold on to PresentLife or to the probe's calls to tell
 * them apart. Timed despawns need ticks, while spawning and plain despawning act inside the call.
 */
namespace Tests.Engine;

/// <summary>Instances that are used again are somebody else each time.</summary>
public sealed class PoolTests : WorldTest
{
    readonly Pool pool;
    readonly SceneObject template;

    public PoolTests()
    {
        // The class is built anew for each test, so each has a template of its own.
        pool = Pools.Get("MIVOL");
        template = World.Template(() => Probe("zombie").Object);
    }

    SceneObject Spawn() => pool.Spawn(template, new Vector3(3, 0, 0), Quaternion.Identity)!;

    [Fact]
    public void A_timed_despawn_belongs_to_one_life()
    {
        var first = Spawn();
        var life = first.PresentLife;
        // Due after 600 ticks, when the same object is already in its second life: the timer must
        // have ended with the first.
        pool.Despawn(first, 10);
        Ticks(120);
        pool.Despawn(first);
        Assert.False(life.IsSame);
        var second = Spawn();
        Assert.Same(first, second);
        Ticks(900);
        Assert.True(second.Active);
        Assert.False(life.IsSame);
        pool.Despawn(second, .5f);
        Ticks(31);
        Assert.False(second.Active);
        var calls = second.Get<Probe>()!.Calls.Count;
        // It already sleeps, so a second despawn may not run any hook.
        pool.Despawn(second);
        Assert.Equal(calls, second.Get<Probe>()!.Calls.Count);
        Assert.Throws<KeyNotFoundException>(() => Pools.Get("nobody's"));
    }

    [Fact]
    public void Notices_reach_a_hidden_instance_and_the_next_life_is_placed_before_it_wakes()
    {
        var team = new List<Probe>();
        var it = Spawn();
        var probe = it.Get<Probe>()!;
        team.Add(probe);
        probe.Called = () => team.Remove(probe);
        it.Transform.LocalScale = new Vector3(9);
        it.SetActive(false);
        pool.Despawn(it);
        // The notice came although the object was hidden before its despawn, so the team holds no
        // stale member.
        Assert.Empty(team);

        probe.Calls.Clear();
        // The scale of 9 from the last life must be undone before the hook runs, not after it.
        probe.EnabledHook = () => Assert.Equal((new Vector3(3, 0, 0), Vector3.One), (it.Transform.Position, it.Transform.LocalScale));
        Assert.Same(it, Spawn());
        Assert.Equal(["enabled", "spawned"], probe.Calls);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Limits_hold_and_what_dies_with_its_parent_is_forgotten()
    {
        pool.WarmUp(template);
        pool.Limit(template, 2);
        var parent = new SceneObject("parent");
        var one = pool.Spawn(template, default, Quaternion.Identity, parent)!;
        var two = Spawn();
        // one and two fill the limit of 2, so there is nothing to hand out but null.
        Assert.Null(pool.Spawn(template, default, Quaternion.Identity));
        parent.Destroy();
        World.Tick();
        Assert.False(pool.IsSpawned(one));
        // The destroyed instance no longer counts, which frees one place.
        Assert.NotNull(pool.Spawn(template, default, Quaternion.Identity));

        var placed = new SceneObject("zombie");
        pool.Adopt(placed);
        // Adopting twice may not store it twice, or two of the spawns below would share one
        // object.
        pool.Adopt(placed);
        Assert.False(placed.Active);
        pool.Despawn(two);
        // Null lifts the limit.
        pool.Limit(template, null);
        SceneObject[] born = [Spawn(), Spawn(), Spawn()];
        Assert.Single(born, placed);
    }
}
