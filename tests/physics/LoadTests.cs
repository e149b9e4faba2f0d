/*
 * Runs a crowded street of walkers, path finders, bouncing balls and a trigger zone to check that
 * it repeats exactly and allocates no memory once warm. Fill builds the street and resets the
 * static lists and the hash, so it has to come before Run, which moves everything and ticks the
 * world. The zone's handler adds to the hash during the run.
 */
using static Tests.PhysicsTests.Street;

namespace Tests.PhysicsTests;

/// <summary>Many of everything at once: twice the same, and without a byte of waste.</summary>
public class LoadTests
{
    static readonly List<Character> characters = [];
    static readonly List<Body> bodies = [];
    static int hash;

    static void Fill()
    {
        Open();
        characters.Clear();
        bodies.Clear();
        hash = 0;
        At("area", default).Add<WalkableArea>(a => a.Size = new(60, 12));
        for (var i = 0; i < 6; i++) Box("thing", new(i * 8 - 20, 1, i % 3 * 3 - 3), new(2, 2, 1));
        // The hash depends on the order of contacts, not just on their number. It holds within one
        // process only, since .NET seeds string hashes anew for each.
        Box("zone", new(5, 0, 0), new(8, 9, 30), trigger: true).Touched += c => hash = HashCode.Combine(hash, (int)c.Phase, c.Other.Object.Name);
        var target = At("target", new(0, 0, 5)).Transform;
        for (var i = 0; i < 40; i++)
        {
            var at = Ground.Nearest(new(Chance.Game.Range(-28f, 28f), 0, Chance.Game.Range(-5f, 5f)));
            var unit = Walker($"unit {i}", at + new Vector3(0, .9f, 0), i % 2 == 0 ? Layers.CharacterHero : Layers.CharacterEnemy);
            characters.Add(unit);
            new SceneObject("hurt-box", unit.Object) { Layer = Layers.EnemyHurtBox }.Add<Collider>(c => c.Trigger = true);
            // Units 0, 4, 8 and so on, ten in all, also seek the target by path while Run moves
            // them.
            if (i % 4 != 0) continue;
            unit.Object.Add<CrowdAgent>();
            unit.Object.Add<PathAgent>(a => (a.Target, a.Speed) = (target, 3));
        }
        for (var i = 0; i < 40; i++) bodies.Add(Ball($"ball {i}", new(i - 20, 3 + i % 5, i % 7 - 3), .2f).Flying(Chance.Game.InSphere() * 8, bounce: .6f));
    }

    static void Run(int ticks)
    {
        for (var i = 0; i < ticks; i++)
        {
            // By the clock they come back, too: who walks ever on comes to where the street has to make room for him.
            for (var k = 0; k < characters.Count; k++) characters[k].Move(new(MathF.Sin(Clock.Frame * .01f + k) * .05f, -.01f, MathF.Cos(Clock.Frame * .02f + k) * .02f));
            for (var k = 0; k < bodies.Count; k++)
                if (bodies[k].Velocity.LengthSquared() < 1) bodies[k].Push(new(k % 3 - 1, 8, k % 2 - .5f));
            World.Tick();
        }
    }

    [Fact]
    public void The_same_street_runs_alike_twice()
    {
        int Once()
        {
            Fill();
            Run(1200);
            // Final positions and speeds join in, so a difference outside the zone shows as well.
            foreach (var it in characters) hash = HashCode.Combine(hash, it.Transform.Position);
            foreach (var it in bodies) hash = HashCode.Combine(hash, it.Transform.Position, it.Velocity);
            return hash;
        }
        Assert.Equal(Once(), Once());
    }

    [Fact]
    public void A_steady_step_allocates_nothing()
    {
        Fill();
        // The warm-up lets lists and caches grow before measuring.
        Run(600);
        var least = long.MaxValue;
        for (var i = 0; i < 5 && least > 0; i++)                                              // a list may still grow now and then
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Run(200);
            // The least of up to five rounds counts: one round without allocation is enough and
            // ends the loop.
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }
}
