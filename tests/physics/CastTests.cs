/*
 * Checks overlaps, rays and sweeps against a few colliders placed by hand. The constructor opens
 * the street, and Names turns results into a comma-separated text, so that the comparisons cover
 * order as well as content. No test here ticks the world: queries have to answer from the
 * colliders as they stand at the call.
 */
using static Tests.PhysicsTests.Street;

namespace Tests.PhysicsTests;

public class CastTests
{
    public CastTests() => Open();

    [Theory]
    [InlineData(1, 1, 0, "a,b")]           // between two
    [InlineData(1, 2.3f, 0, "")]           // above their rounded heads
    [InlineData(1, 1, .3f, "a,b,c")]
    public void A_sphere_finds_what_it_overlaps(float x, float y, float z, string found)
    {
        Pillar("a", new(0, 1, 0), .5f, 2, Layers.EnemyHurtBox, trigger: true);
        Pillar("b", new(2, 1, 0), .5f, 2, Layers.EnemyHurtBox, trigger: true);
        Box("c", new(1, 1, 1.3f), Vector3.One, Layers.EnemyHurtBox);
        Assert.Equal(found, Names(Physics.Overlap(new(x, y, z), .6f, Enemy)));
        var buffer = new Collider[1];
        // A full buffer cuts the count short, so two finds still return 1; the text's length
        // merely tells whether there was a find.
        Assert.Equal(Math.Min(1, found.Length), Physics.Overlap(new(x, y, z), .6f, buffer, Enemy));
    }

    [Fact]
    public void Rays_stop_at_the_first_thing_and_see_scenery_unless_told_otherwise()
    {
        Pillar("zone", new(3, 5, 2), 1, 2, trigger: true);
        Walker("unit", new(3, 2, 2));
        Assert.True(Physics.Ray(new(3, 10, 2), -Vector3.UnitY, out var hit));
        // Without a mask the ray passes the trigger zone and the unit, and meets the ground 10
        // below.
        Assert.Equal(("ground", 10, 0), (hit.Collider.Object.Name, MathF.Round(hit.Distance, 2), MathF.Round(hit.Point.Y, 2)));
        Assert.False(Physics.Ray(new(3, 10, 2), -Vector3.UnitY, out _, 9.9f));
        // The direction's length of 7 must not matter; the range is a separate argument.
        Assert.Equal("zone,ground", Names(Physics.RayAll(new(3, 10, 2), -Vector3.UnitY * 7, mask: 1 << Layers.Default | 1 << Layers.Ground)));

        var ball = Ball("ball", new(5, 1, 0), 1, Layers.EnemyHurtBox);
        Assert.True(Physics.Ray(new(0, 1.6f, 0), Vector3.UnitX, out hit, mask: Enemy));
        // The ray runs .6 above the centre of a ball of radius 1, so it enters .8 before the
        // centre: 5 - .8 = 4.2.
        Assert.Equal((4.2f, -.8f), (MathF.Round(hit.Distance, 2), MathF.Round(hit.Normal.X, 2)));
        Assert.False(Physics.Ray(new(5, 1, 0), Vector3.UnitX, out _, mask: Enemy));           // not what it starts in
        Assert.True(Physics.Ray(ball, new(0, 1, 0), Vector3.UnitX, out _));
        Assert.False(Physics.Ray(ball, new(0, 1, 0), Vector3.Zero, out _));
    }

    [Fact]
    public void Sweeps_find_everything_in_order_what_they_start_in_first()
    {
        // Pillar 2 stands 3 to the side, beyond the sweep's 2 + .5, and is left out.
        for (var i = 0; i < 4; i++) Pillar($"{i}", new(-3 - 2 * i, 1, i == 2 ? 3 : .5f), .5f, 2, Layers.EnemyHurtBox, trigger: true);
        Pillar("me", new(0, 1, 0), .5f, 2, Layers.EnemyHurtBox, trigger: true);
        var hits = Physics.SphereAll(new(0, 1, 0), 2, -Vector3.UnitX, 10, Enemy);
        Assert.Equal("me,0,1,3", Names(hits));
        Assert.Equal(0, hits[0].Distance);
        // The centres touch at 2.5 apart; with .5 sideways that is √(6.25 - .25) = √6 along the
        // way.
        Assert.Equal(3 - MathF.Sqrt(6), hits[1].Distance, 2);

        Ball("high", new(4, 2.8f, 9), .5f, Layers.EnemyHurtBox, true);
        Ball("too high", new(6, 3.7f, 9), .5f, Layers.EnemyHurtBox, true);
        Ball("far", new(8, 1, 9), .5f, Layers.EnemyHurtBox, true);
        // The capsule's axis ends at height 2 and touches within 1 + .5: "high" is .8 above it,
        // "too high" 1.7. "far" is met after 6.5 of 7.
        Assert.Equal("high,far", Names(Physics.CapsuleAll(new(0, 0, 9), new(0, 2, 9), 1, Vector3.UnitX, 7, Enemy)));
    }

    [Fact]
    public void Casts_see_what_changed_a_moment_ago()
    {
        var hurtBox = Ball("hurt-box", new(0, 1, 0), 1, Layers.EnemyHurtBox, trigger: true);
        string Found(float x, int mask = Enemy) => Names(Physics.Overlap(new(x, 1, 0), 1, mask));
        Assert.Equal("hurt-box", Found(0));
        Assert.Equal("", Found(0, Ally));
        hurtBox.Enabled = false;
        Assert.Equal("", Found(0));
        hurtBox.Enabled = true;
        hurtBox.Transform.Position += new Vector3(20, 0, 0);
        Assert.Equal("|hurt-box", $"{Found(0)}|{Found(20)}");
        Assert.Equal(0, Assert.Single(Physics.CapsuleAll(new(20, 0, 0), new(20, 2, 0), .5f, Vector3.UnitX, 5, Enemy)).Distance);

        var parent = At("parent", new(50, 0, 0));
        // The local position (20, 1, 0) stays, so the doubled parent at 50 puts the centre at (90,
        // 2, 0) with a radius of 2.
        hurtBox.Transform.SetParent(parent.Transform, keepWorldPose: false);
        parent.Transform.LocalScale = new(2, 2, 2);
        Assert.Equal("hurt-box", Found(92.5f));                                              // twice as far and twice as wide
        Assert.Equal(new Vector3(88, 0, -2), hurtBox.Bounds.Min);
        Assert.Equal(new Vector3(92, 2, 0), hurtBox.Bounds.ClosestPoint(new(99, 2, 0)));
        parent.SetActive(false);
        Assert.Equal("", Found(92.5f));
    }
}
