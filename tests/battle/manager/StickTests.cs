/*
 * Checks the on-screen stick by feeding it touches through the normal input path. The test object
 * is itself the input source, so each tick collects whatever `fingers` holds. `Axis` sets the
 * fingers, runs one tick and reads the resulting axis. `FixedStick` is static and outlives a test,
 * so the constructor resets it.
 */
using Tests.Engine;

namespace Tests.Battle.Manager;

public sealed class StickTests : WorldTest, IInputSource
{
    const float Radius = Screen.Dpi / 10f;

    static readonly Vector2 place = new(250, 240);

    readonly Widget ground, knob;
    readonly KQImplosionInput stick;
    Touch[] fingers = [];

    public StickTests()
    {
        Input.From(this);
        var canvas = new SceneObject("canvas").Add<Canvas>().Object;
        Widget Round(string name) => new SceneObject(name, canvas).Add<Image>(i => (i.AnchorMin, i.AnchorMax, i.Position) = (default, default, place));
        (ground, knob) = (Round("ground"), Round("knob"));
        stick = canvas.Add<KQImplosionInput>(s => (s._leftBase, s._leftStick) = (ground, knob));
        KQImplosionInput.FixedStick = false;
    }

    void IInputSource.Collect(InputState state) => state.Touches.AddRange(fingers);

    Vector2 Axis(params Touch[] now)
    {
        fingers = now;
        Ticks(1);
        return stick.move.axis;
    }

    static Touch At(float x, float y, TouchPhase phase = TouchPhase.Moved, int id = 1) => new(id, new(x, y), phase);

    [Fact]
    public void The_floating_stick_follows_the_finger_and_lies_ready_unless_keys_steer()
    {
        Assert.Equal(default, Axis(At(1400, 300)));
        // A touch that has just begun does not steer yet, although it lies two radii off.
        Assert.Equal(default, Axis(At(place.X + 2 * Radius, place.Y, TouchPhase.Began)));
        Assert.Equal(2, Axis(At(place.X + 2 * Radius, place.Y)).X, .001f);
        Assert.True(ground.Object.Active);
        // The finger has not moved, yet the axis drops from 2 to 1, which fits a ground drawn
        // after it until one `Radius` away.
        Assert.Equal(1, Axis(At(place.X + 2 * Radius, place.Y, TouchPhase.Stationary)).X, .001f);
        // The later finger steers.
        Assert.Equal(-1, MathF.Sign(Axis(At(place.X + 2 * Radius, place.Y), At(place.X - 200, place.Y, id: 2)).X));
        Assert.Equal(default, Axis());
        Assert.True(ground.Object.Active);
        Assert.Equal(place, ground.Position);
        // This replaces the test as input source, so `fingers` no longer counts.
        Input.From(new InputScript("0 tap J"));
        Ticks(5);
        Assert.False(ground.Object.Active);
    }

    [Fact]
    public void The_fixed_stick_stays_and_who_loses_the_stick_stands_still()
    {
        KQImplosionInput.FixedStick = true;
        Assert.Equal(4, Axis(At(place.X + 4 * Radius, place.Y)).X, .001f);
        Assert.True(Vector2.Distance(place, ground.Position) < .01f);
        // The axis reaches 4, but the knob stops 130 from the centre.
        Assert.Equal(130, knob.Position.X - place.X, .01f);
        stick.Enabled = false;
        Assert.Equal(default, Axis(At(place.X + 4 * Radius, place.Y)));
    }
}
