/*
 * Measures physics in parts: the world's tick, the moves of characters, and queries. For each
 * width Fill builds one world that three loads share, and they take turns at what is timed: what
 * one measures, another does in its untimed step. The loads must be run in the order they come,
 * since the next Fill replaces the characters and bodies that Move and Ask go through.
 */
using System.Numerics;
using Engine;

namespace Benchmarks;

/// <summary>A hundred characters with three colliders each and a hundred flying bodies, spread out or all in one place.</summary>
static class PhysicsLoads
{
    const int Count = 100;
    static readonly List<Character> characters = [];
    static readonly List<Body> bodies = [];
    static readonly Collider[] found = new Collider[100];
    static int tick;

    public static IEnumerable<Load> All()
    {
        foreach (var width in new[] { 60f, 16f })
        {
            Fill(width, paths: false);
            yield return new($"contacts and bodies, {width} wide", World.Tick, Move);
            yield return new($"moves of characters, {width} wide", Move, World.Tick);
            yield return new($"overlaps and rays, {width} wide", Ask, () => { Move(); World.Tick(); });
        }
        Fill(60, paths: true);
        // Move is not called here, so the characters are left to their path agents and the balls
        // are not thrown again.
        yield return new("the same with paths and a crowd, 60 wide", World.Tick);
    }

    static Collider Add(string name, Vector3 at, Vector3 size, int layer, bool trigger)
    {
        var it = new SceneObject(name) { Layer = layer };
        it.Transform.Position = at;
        return it.Add<Collider>(c => (c.Shape, c.Size, c.Trigger) = (ColliderShape.Box, size, trigger));
    }

    static void Fill(float width, bool paths)
    {
        World.Start();
        characters.Clear();
        bodies.Clear();
        Add("ground", new(0, -.5f, 0), new(400, 1, 40), Layers.Ground, false);
        // Eight obstacles an eighth of the width apart, in three rows at z -4, 0 and 4. At width
        // 60, number 5 stands at x = 7.5, z = 4.
        for (var i = 0; i < 8; i++) Add("thing", new((i - 4) * width / 8, 1, i % 3 * 4 - 4), new(1, 2, 1), Layers.Default, false);
        // At width 60 the zones lie 10 apart; at 16 it is about 2.7, less than their own width of
        // 3, so neighbours overlap.
        for (var i = 0; i < 6; i++) Add("zone", new((i - 3) * width / 6, 0, 0), new(3, 9, 30), Layers.Default, true);
        new SceneObject("area").Add<WalkableArea>(a => a.Size = new(width + 2, 14));
        var target = new SceneObject("target").Transform;
        for (var i = 0; i < Count; i++)
        {
            var unit = new SceneObject("unit") { Layer = i == 0 ? Layers.CharacterHero : Layers.CharacterEnemy };
            // Adds half the height of 1.8, to put the feet and not the middle at the point found.
            unit.Transform.Position = Ground.Nearest(new(Chance.Game.Range(-.5f, .5f) * width, 0, Chance.Game.Range(-6f, 6f))) + new Vector3(0, .9f, 0);
            characters.Add(unit.Add<Character>(c => (c.Radius, c.Height) = (.4f, 1.8f)));
            new SceneObject("hurt-box", unit) { Layer = Layers.EnemyHurtBox }.Add<Collider>(c => (c.Shape, c.Radius, c.Trigger) = (ColliderShape.Capsule, .5f, true));
            new SceneObject("senses", unit).Add<Collider>(c => (c.Radius, c.Trigger) = (.8f, true));
            if (paths)
            {
                unit.Add<CrowdAgent>();
                unit.Add<PathAgent>(a => (a.Target, a.Speed) = (target, 3));
            }
            var ball = new SceneObject("ball");
            ball.Transform.Position = new(Chance.Game.Range(-.5f, .5f) * width, 4, Chance.Game.Range(-6f, 6f));
            ball.Add<Collider>(c => c.Radius = .2f);
            bodies.Add(ball.Add<Body>(b => b.Bounce = .6f));
        }
    }

    static void Move()
    {
        tick++;
        for (var i = 0; i < Count; i++)
        {
            // The number shifts the phase, so that neighbours don't walk in step. A step is at
            // most .05 along x and .02 along z, with a slight constant pull down.
            characters[i].Move(new(MathF.Sin(tick * .01f + i) * .05f, -.003f, MathF.Cos(tick * .02f + i) * .02f));
            if (bodies[i].Velocity.LengthSquared() < 1) bodies[i].Push(new(i % 3 - 1, 8, i % 2 - .5f));
        }
    }

    static void Ask()
    {
        for (var i = 0; i < Count; i++)
        {
            var at = characters[i].Transform.Position;
            // The mask lets through hurt-boxes alone. Each character has one, so the shared array
            // has room even if all hundred are in reach.
            Physics.Overlap(at, 1.5f, found, 1 << Layers.EnemyHurtBox);
            Physics.Ray(at, -Vector3.UnitY, out _);
        }
    }
}
