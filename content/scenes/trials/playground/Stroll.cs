/*
 * Moves the player's figure each frame by keys or stick, and otherwise towards a goal on the
 * ground, set by holding the pointer down. OnUpdate drops the goal as soon as an axis is pushed;
 * if none is, it asks ToGoal, which returns a unit direction or zero. The same direction drives
 * both Move and the choice of gait.
 */
namespace Content.Scenes.Trials.Playground;

/// <summary>The player walks with keys, stick, or by pointing at the ground.</summary>
sealed class Stroll : Component
{
    const float Speed = 4.6f;                                       // metres a second
    const float Near = .15f;                                        // metres: there

    Character body = null!;
    Skeleton figure = null!;
    Vector3? goal;

    protected override void OnStart()
    {
        body = Get<Character>()!;
        figure = Object.GetBelow<Skeleton>()!;
    }

    protected override void OnUpdate()
    {
        var way = new Vector2(Input.Axis("Horizontal"), Input.Axis("Vertical"));
        if (way != default) goal = null;
        else way = ToGoal();
        if (way.LengthSquared() > 1) way = way.Unit();
        body.Move(new Vector3(way.X, 0, way.Y) * Speed * Clock.Delta + Physics.Gravity * Clock.Delta * Clock.Delta);
        Gait.Show(figure, way.X, way != default, "whole_Run_EquipSMG", "whole_Idle_EquipSMG");
    }

    Vector2 ToGoal()
    {
        // A look that misses the ground leaves the older goal in force.
        if (Input.MouseHeld(0) && Pointer.At(Input.Mouse) == null && Camera.Main is { } camera) goal = OnGround(camera, Input.Mouse) ?? goal;
        if (goal is not { } to) return default;
        var way = new Vector2(to.X - Transform.Position.X, to.Z - Transform.Position.Z);
        if (way.Length() > Near) return way.Unit();
        goal = null;
        return default;
    }

    /// <summary>Where the look through a pixel meets the ground.</summary>
    public static Vector3? OnGround(Camera camera, Vector2 pixel)
    {
        Vector3 eye = camera.Lens.Eye, way = camera.ScreenToWorld(new(pixel, 1)) - eye;
        // The ground is the plane Y = 0: from an eye at height 10, with way.Y = -2, it lies 5
        // times way ahead. A level or upward look gives null.
        return way.Y < 0 ? eye - way * (eye.Y / way.Y) : null;
    }
}
