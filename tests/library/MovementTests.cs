/*
 * Checks how a creature walks, falls, jumps and is pushed, on a street that is built anew for each
 * test. The hero gets three ticks before a test begins; the tests then set a target, a speed or a
 * position and read the speed, vecForce, after a number of ticks, sixty to the second.
 */
using Tests.Engine;
using Tests.PhysicsTests;

namespace Tests.Library;

public class MovementTests : WorldTest
{
    readonly MivolCreatureCcr hero;
    readonly SceneObject target = new("target");

    public MovementTests()
    {
        Street.Open();
        var body = Street.Walker("hero", new(0, .9f, 0));
        hero = body.Object.Add<MivolCreatureCcr>(c => c.ccr = body);
        Ticks(3);
    }

    [Theory]
    [InlineData(1, 3, .5f)]
    [InlineData(.5f, 3, .25f)]
    public void Walking_gathers_speed_and_stops_near_the_target(float timeScale, float most, float gained)
    {
        hero.timeScale = timeScale;
        target.Transform.Position = new(4, 0, 0);
        hero.targetPersitant = target;
        Ticks(1);
        Assert.Equal(gained, hero.speedNow, .001f);
        // Time scale counts twice at the start: at .5 the first tick gains half the speed, .25,
        // and then moves the hero for half a tick. The top speed of 3 stays the same.
        Assert.Equal(gained * timeScale / 60, hero.positionDelta.X, .0001f);
        Ticks(30);
        Assert.Equal(most, hero.speedNow);
        Assert.Equal(1, hero.walkRate, .001f);
        Assert.Equal(90, hero.Transform.Euler.Y, .1f);
        Ticks(300);
        Assert.Equal((0, 0), (hero.speedNow, hero.vecForce.X));
        Assert.InRange(hero.pos.X, 3.6f, 3.7f);
    }

    [Fact]
    public void In_the_air_it_keeps_its_way_and_its_fall_levels_off()
    {
        hero.pos = new(0, 60, 0);
        Ticks(1);
        hero.vecForce = new(2, 0, 0);
        target.Transform.Position = new(-90, 0, 0);
        hero.targetPersitant = target;
        // Five seconds at 5.29 or less cost at most about 26 of the 60 in height, so the hero is
        // still in the air when he is measured.
        Ticks(300);
        Assert.Equal(2, hero.vecForce.X);
        Assert.Equal(-5.29f, hero.vecForce.Y, .01f);
        hero.walkInTheAir = true;
        Ticks(10);
        Assert.True(hero.vecForce.X < 0);
    }

    [Fact]
    public void A_pause_takes_nothing_from_a_jump_and_a_ceiling_takes_all()
    {
        hero.jump(5);
        Assert.Equal(.5f, hero.rateFall);
        Ticks(1);
        var speed = hero.vecForce.Y;
        Clock.Pause(this);
        Ticks(60);
        Clock.Resume(this);
        // Sixty paused ticks must leave the upward speed exactly as it was.
        Assert.Equal(speed, hero.vecForce.Y);

        Street.Box("ceiling", new(0, 2.6f, 0), new(4, 1, 4));
        Ticks(10);
        Assert.True(hero.vecForce.Y <= 0);
        Ticks(60);
        Assert.True(hero.ccr!.Grounded);
    }

    [Fact]
    public void Friction_and_forcers_act_on_the_same_speed()
    {
        hero.pos = new(0, 30, 0);
        hero.scaleGravity = 0;
        var turned = new SceneObject("turned");
        turned.Transform.Euler = new(0, 90, 0);
        turned.Add<MivolCreatureForcer>(f => (f.creature, f.traLocal, f.force) = (hero, turned.Transform, new(0, 0, 4)));
        // The force works as soon as the forcer is added, before a tick. It is given along z, and
        // the quarter turn of traLocal makes it point along x.
        Assert.Equal(4, hero.vecForce.X, .001f);
        hero.Object.Add<MivolCreatureFriction>(f => (f.creature, f.valuePerSecound) = (hero, 2));
        Ticks(61);
        Assert.Equal(2, hero.vecForce.X, .05f);
        // Friction takes 2 per second, so two more seconds would take more than is left; the speed
        // has to end at 0 and not turn round.
        Ticks(120);
        Assert.Equal(0, hero.vecForce.Length());
    }
}
