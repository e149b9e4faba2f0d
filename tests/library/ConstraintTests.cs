/*
 * Checks components that tie an object to something else: a camera foot held inside borders, an
 * arrow turned along its velocity and a follower that loses its leader. Each test builds its
 * objects, lets some ticks pass and reads the transform or the state of the component.
 */
using Tests.Engine;
using Guard = MivolConstraintFixedStepPrisonerGuard;
using Prisoner = MivolConstraintFixedStepPrisoner;

namespace Tests.Library;

public class ConstraintTests : WorldTest
{
    static SceneObject At(string name, float x)
    {
        var it = new SceneObject(name);
        it.Transform.Position = new(x, 0, 0);
        return it;
    }

    [Fact]
    public void The_camera_s_foot_follows_up_to_the_borders_of_the_area()
    {
        var border = At("border", 5).Add<Guard>(g => g.border = Guard.Border.right);        // shown before the foot exists
        Ticks(3);
        var hero = At("hero", 20);
        var foot = At("CameraFoot", 0).Add<Prisoner>(p => p.target = hero.Transform);
        Ticks(7);
        Assert.Equal(5, foot.right);
        foot.Transform.Position = default;
        Ticks(1);
        // One tick covers a fifth of the way to the goal, which the border has cut from 20 to 5:
        // from 0 to 1. Without the border the next step is a fifth of 15, from 5 to 8.
        Assert.Equal((1, Prisoner.PrisonerStatus.Right), (foot.Transform.Position.X, foot.Status));
        Ticks(100);
        Assert.Equal(5, foot.Transform.Position.X, .001f);

        border.Object.SetActive(false);
        Assert.Equal(float.PositiveInfinity, foot.right);
        Ticks(1);
        Assert.Equal((8, Prisoner.PrisonerStatus.None), (MathF.Round(foot.Transform.Position.X, 3), foot.Status));

        hero.Destroy();
        Ticks(2);
        Assert.False(foot.Enabled);
    }

    [Theory]
    [InlineData(1, 0, true, -90)]
    [InlineData(-1, 1, true, 75)]
    [InlineData(-1, 1, false, 45)]
    public void Arrows_turn_along_their_flight(float x, float y, bool clamped, float angle)
    {
        var arrow = new SceneObject("arrow");
        var body = arrow.Add<Body>(b => (b.Gravity, b.Velocity) = (false, new(x, y, 0)));
        arrow.Add<MivolConstraintFletching>(f => (f.rig, f.is2d, f.angleClamp) = (body, true, clamped));
        Ticks(1);
        // Euler angles are compared from 0 up to 360, so an expected -90 becomes 270.
        Assert.Equal((angle + 360) % 360, arrow.Transform.Euler.Z, .01f);
    }

    [Fact]
    public void Who_loses_what_it_follows_says_so_once()
    {
        var (leader, follower, lost) = (At("leader", 10), At("follower", 0), 0);
        var tie = follower.Add<MivolConstraintPositionLerp>(c => c.position = leader.Transform);
        tie.onLosingPosition += _ => lost++;
        Ticks(1);
        Assert.Equal(2, follower.Transform.Position.X, .001f);
        leader.Destroy();
        Ticks(5);
        // The tie switches itself off with the loss, and five ticks bring a single event.
        Assert.Equal((1, false), (lost, tie.Enabled));
    }
}
