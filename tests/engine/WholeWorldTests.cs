/*
 * Plays a crowded scene from a seed and compares the outcome, and checks that mistakes in a
 * scene's setup are reported in words. Play starts a world of its own, runs 300 ticks and returns
 * the final place and animation time of each unit as text. Equal texts therefore mean that
 * movement, physics, chance and animation took the same course.
 */
using System.Text;
using Theatre.Effects;

namespace Tests.Engine;

/// <summary>All parts of the engine in one crowded scene.</summary>
public sealed class WholeWorldTests : WorldTest
{
    /// <summary>A crowd that runs after a wandering target, jostles, throws balls about and leaves effects; and what became of it.</summary>
    static string Play(int seed)
    {
        World.Start(seed);
        Particles.Provide(new EffectBook(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "art", "effects", "effects.txt"))));
        var floor = new SceneObject("ground") { Layer = Layers.Ground };
        // The box is one unit high, so its top lies at height 0, where the units walk.
        floor.Transform.Position = new(0, -.5f, 0);
        floor.Add<Collider>(c => (c.Shape, c.Size) = (ColliderShape.Box, new(200, 1, 40)));
        new SceneObject("area").Add<WalkableArea>(a => a.Size = new(40, 8));
        var target = new SceneObject("target").Transform;
        var template = World.Template(() =>
        {
            var unit = new SceneObject("unit") { Layer = Layers.CharacterEnemy };
            unit.Add<CrowdAgent>();
            unit.Add<PathAgent>(a => a.Speed = 3);
            unit.Add<Character>(c => (c.Radius, c.Height) = (.4f, 1.8f));
            new SceneObject("figure", unit).Add<Skeleton>(s => (s.Data, s.StartAnimation) = (new SkeletonData("rizade"), "lower_Run")).Transform.LocalScale = new(Skeleton.Unit);
            return unit;
        });
        var units = new List<SceneObject>();
        for (var i = 0; i < 300; i++)
        {
            // Every tenth tick adds a unit and a ball and moves the target, which makes 30 units
            // in 5 seconds. The draws from Chance.Game must keep their order, since each one
            // shifts the numbers that follow.
            if (i % 10 == 0)
            {
                // The nearest walkable place is raised by .9, half of the character's height of
                // 1.8.
                var unit = Pools.Get("MIVOL").Spawn(template, Ground.Nearest(new(Chance.Game.Range(-18f, 18f), 0, Chance.Game.Range(-3f, 3f))) + new Vector3(0, .9f, 0), Quaternion.Identity)!;
                unit.Get<PathAgent>()!.Target = target;
                units.Add(unit);
                var ball = new SceneObject("ball");
                ball.Transform.Position = unit.Transform.Position + new Vector3(0, 3, 0);
                ball.Add<Collider>(c => c.Radius = .2f);
                ball.Add<Body>(b => b.Bounce = .6f).Push(Chance.Game.OnSphere() * 5);
                ball.Add<Particles>(p => p.Effect = "FX_Explosion_Air_Small");
                // A ball goes after 2 seconds, or 120 ticks, so balls are removed while others are
                // still being added.
                ball.Destroy(2);
                target.Position = new(Chance.Game.Range(-18f, 18f), 0, 0);
            }
            World.Tick();
        }
        var end = new StringBuilder();
        foreach (var unit in units) end.AppendLine($"{unit.Transform.Position} {unit.GetBelow<Skeleton>()!.Current(0)!.Time}");
        return end.ToString();
    }

    [Fact]
    public void The_same_seed_gives_the_same_game_also_in_one_process()
    {
        var first = Play(7);
        // Another game runs between the two equal ones, so anything it left behind would show in
        // the third. That its text differs proves that the seed has an effect.
        Assert.NotEqual(first, Play(8));
        Assert.Equal(first, Play(7));
        Assert.Equal(0, Log.Errors);
    }

    sealed class Choosy : Component
    {
        /// <summary>
        /// Left at null on purpose, to give the first fault.
        /// </summary>
        [SceneSet(Needed = true)] public SceneObject? Door = null;
        [SceneSet(Minimum = 2)] public Transform[] Exits = [];
    }

    [Fact]
    public void Forgotten_fields_and_missing_clips_are_found_before_the_game()
    {
        var top = new SceneObject("street");
        top.Add<Choosy>(c => c.Exits = [top.Transform]);
        new SceneObject("zombie", top).Add<Skeleton>(s => (s.Data, s.StartAnimation) = (new SkeletonData("rizade"), "whole_Levitate"));
        // The faults come in a fixed order: the object's own fields as they are declared, then its
        // children, each named by its path from the top.
        Assert.Equal(
            ["street: Choosy.Door is not set", "street: Choosy.Exits has 1 entries and needs 2", "street/zombie: \"rizade\" has no clip \"whole_Levitate\""],
            SceneCheck.Faults(top));
    }
}
