/*
 * Checks bodies that fly, bounce, rest and get pushed. The constructor opens a fresh street for
 * each test, Flying gives a collider its body, and Ticks moves the world on by sixtieths of a
 * second. The expected numbers are worked out from speed, size and time.
 */
using static Tests.PhysicsTests.Street;

namespace Tests.PhysicsTests;

public class BodyTests
{
    public BodyTests() => Open();

    [Fact]
    public void A_ball_bounces_tells_how_hard_and_comes_to_rest()
    {
        var ball = Ball("ball", new(0, 3, 0), .25f);
        var body = ball.Flying(new(2, 0, 0), bounce: .5f);
        var (hardest, top, down) = (0f, 0f, false);
        ball.Touched += c => hardest = MathF.Max(hardest, c.RelativeVelocity.Length());
        Ticks(600, () =>
        {
            down |= ball.Transform.Position.Y < .3f;
            // The top counts only after the first landing, or the starting height of 3 would win.
            if (down) top = MathF.Max(top, ball.Transform.Position.Y);
        });
        // The ball falls 2.75 to its radius; half the speed returns, which is a quarter of the
        // height: .25 + .69 = .94.
        Assert.Equal(.25f + 2.75f / 4, top, .12f);
        // With gravity at 9.81 the fall ends at 7.35; together with 2 sideways that makes 7.6.
        Assert.Equal(7.6f, hardest, .4f);
        Assert.Equal(.25f, ball.Transform.Position.Y, .02f);
        Assert.True(body.Velocity.Length() < .2f);
    }

    [Theory]
    [InlineData(150, false, -29f, -.1f)]      // a fast shot is stopped by a thin wall
    [InlineData(60, true, 20f, 60f)]          // a trigger flies on
    public void Fast_things_miss_nothing(float speed, bool trigger, float from, float to)
    {
        Box("wall", new(0, 1, 0), new(.1f, 2, 2));
        Ball("hurt-box", new(-5.3f, 1, 0), .1f, Layers.EnemyHurtBox, trigger: true);
        // At 150 the shot covers 2.5 a tick, from -7.5 to -5 past the hurt-box at -5.3, so testing
        // end positions would miss it.
        var shot = Ball("shot", new(-30, 1, 0), .1f, trigger: trigger);
        shot.Flying(new(speed, 0, 0), gravity: false);
        List<string> met = [];
        shot.Touched += c => { if (c.Phase == ContactPhase.Enter) met.Add(c.Other.Object.Name); };
        Ticks(60);
        Assert.Equal(["hurt-box", "wall"], met);
        Assert.InRange(shot.Transform.Position.X, from, to);
    }

    [Fact]
    public void Bodies_lie_on_what_holds_them_and_never_stop_a_character()
    {
        var shelf = Box("shelf", new(0, 5, 0), new(4, 1, 4));
        var ball = Ball("ball", new(0, 5.8f, 0), .3f);
        ball.Flying();
        Ticks(120);
        Assert.Equal(5.8f, ball.Transform.Position.Y, .03f);
        // The ball has come to rest at 5.5 + .3 by now and must notice that its support is gone.
        shelf.Enabled = false;
        Ticks(120);
        Assert.Equal(.3f, ball.Transform.Position.Y, .03f);

        var hero = Walker("hero", new(-2, .9f, 0));
        for (var i = 0; i < 60; i++) hero.Move(new(4 / 60f, -.003f, 0));
        Assert.Equal(2, hero.Transform.Position.X, .01f);
    }

    [Fact]
    public void Bodies_stand_in_a_pause_and_obey_pushes()
    {
        var ball = Ball("ball", new(0, 5, 0), .2f);
        var body = ball.Flying(gravity: false);
        body.Explode(10, new(-1, 5, 0), 2);
        // The push fades with distance: 1 away of a reach of 2 leaves half of 10.
        Assert.Equal(new Vector3(5, 0, 0), body.Velocity);
        body.Explode(10, new(-3, 5, 0), 2);                                                   // out of reach
        Clock.Pause(this);
        Ticks(10);
        Assert.Equal(0, ball.Transform.Position.X);
        Clock.Resume(this);
        Clock.Scale = .1f;
        Ticks(60);
        // One second at a tenth of the time: 5 * .1 = .5.
        Assert.Equal(.5f, ball.Transform.Position.X, .001f);
        ball.Transform.Position = new(40, 5, 0);                                              // a teleport
        Ticks(10);
        Assert.InRange(ball.Transform.Position.X, 40, 40.2f);
    }
}
