/*
 * Logs what the grenade touches and, 1.7 seconds after its start, replaces it with a blast.
 */
namespace Content.Scenes.Trials.Playground;

/// <summary>Bursts some time after it was thrown.</summary>
sealed class Fuse : Component
{
    const float Seconds = 1.7f;

    protected override void OnStart() => CallLater(nameof(Burst), Seconds);

    protected override void OnCollisionEnter(Collision collision) => EventLog.Write($"{Object.Name} meets {collision.Other.Object.Name}");

    void Burst()
    {
        var at = Transform.Position;
        EventLog.Write($"{Object.Name} bursts at {at.X:0.00} {at.Z:0.00}");
        // The blast is put on the ground at height 0, wherever the grenade is, and removes itself
        // after 4 seconds.
        Resources.Load<SceneObject>("Playground/Blast")!.Copy(new(at.X, 0, at.Z), Quaternion.Identity).Destroy(4);
        Object.Destroy();
    }
}
