/*
 * Copies a grenade beside the figure and gives it speed and spin, on a key or when the street's
 * button calls Throw.
 */
namespace Content.Scenes.Trials.Playground;

/// <summary>Throws a grenade in the direction in which the figure looks.</summary>
sealed class Grenadier : Component
{
    const float Ahead = 5, Up = 4.5f;                               // metres a second

    protected override void OnUpdate()
    {
        if (Input.WentDown(Key.Space) || Input.WentDown(Key.Joystick0)) Throw();
    }

    public void Throw()
    {
        // A flipped figure looks left, so side is -1: start, speed and spin all turn with it.
        var side = Object.GetBelow<Skeleton>()!.FlipX ? -1 : 1;
        var from = Transform.Position + new Vector3(side * .5f, .5f, 0);
        var grenade = Resources.Load<SceneObject>("Playground/Grenade")!.Copy(from, Quaternion.Identity).Get<Body>()!;
        grenade.Velocity = new(side * Ahead, Up, 0);
        grenade.Spin = new(0, 0, -side * 400);
        EventLog.Write($"{Object.Name} throws from {from.X:0.00}");
    }
}
