/*
 * Builds crowded worlds for Load to measure: figures, effects and thrown bodies, apart and
 * together, then units copied or taken from a pool. All is an iterator, so a world is filled when
 * its load is asked for. Each load must be measured before the next is fetched, because Fill
 * starts the world anew and replaces the bodies and the target that KeepMoving reads. Unit puts
 * together one figure, for the crowd as well as for the template.
 */
using System.Numerics;
using Engine;
using Theatre.Effects;

namespace Benchmarks;

/// <summary>The tick that a large battle asks for: 100 living figures with three colliders, a path and two tracks each, 100 effects, 100 flying bodies.</summary>
static class FightLoads
{
    const int Count = 100;
    static readonly string[] figures = ["rizade", "dida", "chobby", "badass"];
    static readonly List<Body> bodies = [];
    static Transform target = null!;
    static int tick;

    public static IEnumerable<Load> All()
    {
        Particles.Provide(new EffectBook(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "art", "effects", "effects.txt"))));
        Fill(figures: true, effects: false, walkers: false);
        yield return new("100 skeletons, two tracks each", World.Tick);
        Fill(figures: false, effects: true, walkers: false);
        yield return new("100 effects", World.Tick);
        Fill(figures: true, effects: true, walkers: true);
        // KeepMoving goes through Count bodies, so it needs a world filled with walkers. Load
        // calls it before each tick, outside the timed part.
        yield return new("100 figures, 100 effects, 100 bodies", World.Tick, KeepMoving);

        World.Start();
        var template = World.Template(() => Unit(0, walks: true, shown: true).Object);
        var pool = Pools.Get(Pools.Standard);
        var born = new List<SceneObject>();
        // Only the copying is timed. The step before it destroys the last twelve and lets the
        // world tick; the first time it finds the list empty.
        yield return new("12 units copied", () => { for (var i = 0; i < 12; i++) born.Add(template.Copy()); }, () => { Clear(s => s.Destroy()); World.Tick(); });
        // The way back counts here: spawning and despawning are both timed, the world's tick
        // between them is not.
        yield return new("12 units from the pool and back", () => { for (var i = 0; i < 12; i++) born.Add(pool.Spawn(template, default, Quaternion.Identity)!); Clear(s => pool.Despawn(s)); }, World.Tick);

        void Clear(Action<SceneObject> end)
        {
            foreach (var one in born) end(one);
            born.Clear();
        }
    }

    static void Fill(bool figures, bool effects, bool walkers)
    {
        World.Start();
        bodies.Clear();
        var floor = new SceneObject("ground") { Layer = Layers.Ground };
        floor.Transform.Position = new(0, -.5f, 0);
        // One high and centred at -.5, so its top lies at 0, where a unit 1.8 high placed at .9
        // has its feet.
        floor.Add<Collider>(c => (c.Shape, c.Size) = (ColliderShape.Box, new(400, 1, 40)));
        new SceneObject("area").Add<WalkableArea>(a => a.Size = new(60, 12));
        target = new SceneObject("target").Transform;
        for (var i = 0; i < Count; i++)
        {
            if (figures)
            {
                var unit = Unit(i, walkers, shown: true);
                unit.Transform.Position = new(Chance.Game.Range(-28f, 28f), .9f, Chance.Game.Range(-5f, 5f));
                // Units that don't walk have no path agent and get no target.
                if (unit.Get<PathAgent>() is { } path) path.Target = target;
            }
            if (effects)
            {
                var effect = new SceneObject("effect");
                // Rows of twenty, three apart; i / 20 drops the remainder. Number 47 stands at x =
                // 7 * 3 - 30 = -9, z = 2.
                effect.Transform.Position = new(i % 20 * 3 - 30, 1, i / 20);
                effect.Add<Particles>(p => p.Effect = "FX_Explosion_Air_Small");
                effect.Add<Repeat>();
            }
            if (walkers)
            {
                var ball = new SceneObject("ball");
                ball.Transform.Position = new(Chance.Game.Range(-28f, 28f), 4, Chance.Game.Range(-5f, 5f));
                ball.Add<Collider>(c => c.Radius = .2f);
                bodies.Add(ball.Add<Body>(b => b.Bounce = .6f));
            }
        }
    }

    static Component Unit(int number, bool walks, bool shown)
    {
        var unit = new SceneObject("unit") { Layer = Layers.CharacterEnemy };
        if (walks)
        {
            unit.Add<Character>(c => (c.Radius, c.Height) = (.4f, 1.8f));
            unit.Add<CrowdAgent>();
            unit.Add<PathAgent>(a => a.Speed = 3);
            new SceneObject("hurt-box", unit) { Layer = Layers.EnemyHurtBox }.Add<Collider>(c => (c.Shape, c.Radius, c.Trigger) = (ColliderShape.Capsule, .5f, true));
            new SceneObject("senses", unit).Add<Collider>(c => (c.Radius, c.Trigger) = (.8f, true));
        }
        // The four figures take turns: number 6 gets the one at index 2, and a hundred units make
        // 25 of each.
        var skeleton = new SceneObject("skeleton", unit).Add<Skeleton>(s => (s.Data, s.StartAnimation) = (new SkeletonData(figures[number % figures.Length]), "lower_Run"));
        skeleton.Transform.LocalScale = new(Skeleton.Unit);
        // The second track, played along with the run that the skeleton starts with.
        if (shown && unit.Active) skeleton.Set(1, "upper_ShootLoop_EquipSMG", true);
        return unit.Transform;
    }

    /// <summary>Nobody comes to rest: the crowd's target wanders, balls are thrown up again.</summary>
    static void KeepMoving()
    {
        // The count goes up at each call, so the target jumps at 0, 120, 240 and so on.
        if (tick++ % 120 == 0) target.Position = new(Chance.Game.Range(-28f, 28f), 0, Chance.Game.Range(-5f, 5f));
        // The squared length spares a root; below 1 it means a speed below 1. The push differs by
        // number: ball 5 gets (1, 8, .5).
        for (var i = 0; i < Count; i++)
            if (bodies[i].Velocity.LengthSquared() < 1) bodies[i].Push(new(i % 3 - 1, 8, i % 2 - .5f));
    }

    sealed class Repeat : Component
    {
        Particles? particles;
        protected override void OnUpdate()
        {
            particles ??= Get<Particles>()!;
            // Starts the effect again once no particle is left, so that the load doesn't run dry
            // while it is measured.
            if (particles.Count == 0) particles.Play();
        }
    }
}
