/*
 * Checks path finding and crowd behaviour on a walkable area. The constructor opens the street and
 * lays an area of 200 by 16, and Unit makes a walker with a CrowdAgent and a PathAgent that seeks
 * a target. Tests that place obstacles call Ground.Rescan before they ask for ground or let units
 * walk. Free ground keeps .4 away from edges and obstacles, which explains many expected values:
 * 100 - .4 = 99.6.
 */
using static Tests.PhysicsTests.Street;

namespace Tests.PhysicsTests;

public class WalkTests
{
    const float Pivot = .9f;

    public WalkTests()
    {
        Open();
        Area(default, new(200, 16));
    }

    static void Area(Vector3 at, Vector2 size) => At("area", at).Add<WalkableArea>(a => a.Size = size);

    static PathAgent Unit(Vector3 at, Transform target, float speed = 3)
    {
        var it = At("unit", at);
        it.Add<CrowdAgent>();
        return it.Add<PathAgent>(a => (a.Target, a.Speed) = (target, speed));
    }

    static float Between(Component a, Component b) => Vector3.Distance(a.Transform.Position, b.Transform.Position);

    [Fact]
    public void In_slow_motion_who_walks_and_what_flies_glides()
    {
        var ball = Ball("ball", new(0, 5, 0), .1f);
        ball.Flying(new(6, 0, 0), gravity: false);
        Transform[] moving = [Unit(default, At("goal", new(90, 0, 0)).Transform).Transform, ball.Transform];
        // The first ticks let the unit get going before single steps are measured.
        Ticks(10);
        Clock.Scale = .15f;
        for (var tick = 0; tick < 30; tick++)
        {
            var from = moving.Select(it => it.Position.X).ToArray();
            Ticks(1);
            // Each tick is checked by itself, since an average would hide a stop followed by a
            // jump: 3 * .15 / 60 = .0075.
            Assert.Equal(3 * .15f / 60, moving[0].Position.X - from[0], .0001f);
            Assert.Equal(6 * .15f / 60, moving[1].Position.X - from[1], .0001f);
        }
    }

    [Fact]
    public void The_nearest_ground_lies_beside_obstacles_and_inside_the_street()
    {
        Box("car", new(0, 1, 0), new(4, 2, 4));
        Box("kerb", new(20, .1f, 0), new(4, .2f, 4));                                         // stepped on
        Box("sign", new(30, 4, 0), new(4, 2, 4));                                             // walked under
        Ground.Rescan();
        // The car's side is at 2, plus .4; the height asked for is dropped to the ground's 0.
        Assert.Equal(new Vector3(2.4f, 0, 0), Ground.Nearest(new(1.5f, 5, 0)));
        Assert.Equal(new Vector3(99.6f, 0, 7.6f), Ground.Nearest(new(1000, 0, 50)));
        Assert.Equal(new Vector3(20, 0, 0), Ground.Nearest(new(20, 0, 0)));
        Assert.Equal(new Vector3(30, 0, 0), Ground.Nearest(new(30, 0, 0)));

        // The new world has no area, and Nearest then gives back the point it was asked about.
        World.Start();
        Assert.False(Ground.Exists);
        Assert.Equal(new Vector3(1, 2, 3), Ground.Nearest(new(1, 2, 3)));
    }

    [Fact]
    public void Units_walk_around_obstacles_the_short_way()
    {
        Box("car", new(0, 1, 1), new(4, 2, 6));                                               // from z -2 to 4
        Ground.Rescan();
        var unit = Unit(new(-6, Pivot, 0), At("target", new(6, 0, 0)).Transform);
        var lowest = 0f;
        Ticks(300, () =>
        {
            // Searching anew in each tick must not make the unit waver between the two ways round.
            unit.SearchNow();
            lowest = MathF.Min(lowest, unit.Transform.Position.Z);
            // A unit on free ground is its own nearest point. The height is replaced because
            // Nearest answers at ground level, while the unit's middle is at .9.
            Assert.True(Ground.Nearest(unit.Transform.Position) is var free && Vector3.Distance(free with { Y = Pivot }, unit.Transform.Position) < .001f);
        });
        // The near side of the car ends at -2, so the way round goes to -2.4; the other side would
        // lead to 4.4.
        Assert.Equal(-2.4f, lowest, .05f);
        Assert.Equal(6, unit.Transform.Position.X, .05f);
        Assert.Equal(Pivot, unit.Transform.Position.Y, .001f);
    }

    [Fact]
    public void Who_leans_on_a_wall_is_neither_led_nor_pressed_into_it()
    {
        Box("wall", new(0, 2, 0), new(1, 4, 16));                                             // across the whole street
        Ground.Rescan();
        var target = At("target", new(-6, 0, 0)).Transform;
        // The wall's free ground begins at .5 + .4 = .9, and the first row starts a hair inside
        // that, as rounding can leave it. The rows behind press towards the target on the far
        // side.
        var units = Enumerable.Range(0, 12).Select(i => Unit(new(.89999f + i / 3 * .3f, Pivot, i % 3 * .3f), target)).ToList();
        Ticks(300, () => Assert.All(units, unit => Assert.True(unit.Transform.Position.X > .89f, $"{unit.Transform.Position}")));
    }

    [Fact]
    public void Far_targets_lead_to_the_end_of_the_street_and_entrances_may_lie_outside()
    {
        var unit = Unit(new(-103, Pivot, 0), At("target", new(1000, 0, 0)).Transform, speed: 10);
        Ticks(30);
        // It starts 3 outside the area and walks straight in: half a second at 10 makes 5, from
        // -103 to -98.
        Assert.Equal(-98, unit.Transform.Position.X, .2f);
        // 20 seconds at 10 are enough for the 197.6 that remain.
        Ticks(20 * 60);
        Assert.Equal(99.6f, unit.Transform.Position.X, .05f);
        unit.Speed = 0;
        unit.Transform.Position = new(0, Pivot, 0);
        Ticks(10);
        // With no speed the unit must stay exactly where it was put.
        Assert.Equal(0, unit.Transform.Position.X);
    }

    [Fact]
    public void A_gap_between_two_areas_stops_units_at_its_edge()
    {
        Area(new(150, 0, 0), new(40, 16));                                                    // from 130 on
        var unit = Unit(new(95, Pivot, 3), At("target", new(150, 0, 0)).Transform);
        Ticks(300);
        // The first area ends at 100 and the next begins at 130, so the unit waits at the edge
        // nearest to its target.
        Assert.Equal(99.6f, unit.Transform.Position.X, .01f);
        Area(new(115, 0, 0), new(30, 4));                                                     // a bridge
        // The bridge covers 100 to 130 and joins the areas; the search makes the unit take notice
        // of it at once.
        unit.SearchNow();
        Ticks(1200);
        Assert.Equal(150, unit.Transform.Position.X, .05f);
    }

    [Fact]
    public void A_crowd_closes_in_without_standing_inside_each_other_and_rests()
    {
        // Locked keeps the crowd from pushing the hero, as the check for zero below demands.
        var hero = At("hero", default).Add<CrowdAgent>(a => a.Locked = true);
        // Units alternate between left and right, from 10 to 33.6 away, and are spread over z from
        // -7 to 7.
        var crowd = Enumerable.Range(0, 60).Select(i => Unit(new((i % 2 * 2 - 1) * (10 + i * .4f), Pivot, i * 7 % 15 - 7), hero.Transform)).ToList();
        Ticks(1200);
        var agents = crowd.Select(u => u.Get<CrowdAgent>()!).ToList();
        var closest = agents.SelectMany(a => agents.Where(b => b != a).Select(b => Between(a, b))).Min();
        Assert.True(closest > .7f, $"{closest}");
        Assert.Equal(Vector3.Zero, hero.Transform.Position);
        // The crowd must settle; units that kept jostling for a place would hold the average speed
        // up.
        Assert.True(agents.Average(a => a.Velocity.Length()) < .15f, $"{agents.Average(a => a.Velocity.Length())}");
        Assert.True(agents.Max(a => a.Transform.Position.Length()) < 6);
    }

    [Fact]
    public void Whom_a_blow_has_carried_into_others_steps_aside_and_does_not_leap()
    {
        Transform[] units = [Unit(default, At("a", default).Transform).Transform, Unit(new(.02f, Pivot, 0), At("b", default).Transform).Transform];
        for (var tick = 0; tick < 60; tick++)
        {
            var from = units.Select(it => it.Position).ToArray();
            Ticks(1);
            // The two overlap almost wholly, yet may part by no more than .15 a tick.
            Assert.All(units.Zip(from), it => Assert.InRange(Vector3.Distance(it.First.Position, it.Second), 0, .15f));
        }
        // Height is left out because one unit starts at 0 and the other at .9.
        Assert.InRange(Vector3.Distance(units[0].Position with { Y = 0 }, units[1].Position with { Y = 0 }), .7f, 1);
    }

    [Fact]
    public void Two_groups_pass_through_each_other_among_obstacles()
    {
        for (var i = 0; i < 10; i++) Box("thing", new(i * 8 - 36, 1, i % 3 * 4 - 4), new(2, 2, i % 2 == 0 ? 4 : 2));
        Ground.Rescan();
        var units = Enumerable.Range(0, 40).Select(i =>
        {
            // Each pair i and i + 1 starts on opposite sides in the same lane; Nearest moves
            // starts out of the obstacles.
            var from = Ground.Nearest(new((i % 2 * 2 - 1) * (20 + i / 2), 0, i / 2 % 5 * 3 - 6)) + new Vector3(0, Pivot, 0);
            // The target mirrors the start in x, so both groups have to cross in the middle.
            return Unit(from, At("target", from * new Vector3(-1, 1, 1)).Transform);
        }).ToList();
        // 3600 ticks at 3 a second allow a way of 180, more than twice the longest straight one of
        // about 78.
        Ticks(3600);
        Assert.All(units, u => Assert.True(Vector3.Distance(u.Transform.Position, u.Target!.Position) < 4, $"{u.Transform.Position} to {u.Target.Position}"));
    }

    [Fact]
    public void Changing_between_path_and_character_moves_nobody()
    {
        var unit = Unit(new(0, Pivot, 0), At("target", new(50, 0, 0)).Transform);
        var character = unit.Object.Add<Character>(c => (c.Radius, c.Height) = (.4f, 1.8f));
        Ticks(60);
        var there = unit.Transform.Position;
        unit.Enabled = unit.Get<CrowdAgent>()!.Enabled = false;
        Ticks(2);
        Assert.Equal(there, unit.Transform.Position);
        // The character moves the object while both agents are off, so they know nothing of the
        // new place.
        character.Move(new(-3, -.003f, 0));
        there = unit.Transform.Position;
        unit.Enabled = unit.Get<CrowdAgent>()!.Enabled = true;
        // The agent is told the new place before it walks on; the next step must start there and
        // measure 3 / 60 = .05.
        unit.Get<CrowdAgent>()!.Teleport(there);
        Ticks(1);
        Assert.Equal(.05f, Vector3.Distance(there, unit.Transform.Position), .001f);
    }
}
