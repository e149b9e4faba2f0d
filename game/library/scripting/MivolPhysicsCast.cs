/*
 * Casts a ray or a sphere, or collects what overlaps, on being enabled and then each frame. Probe
 * comes first, because it fills isHit and colliders, which the later steps of update read. The
 * filter then works on colliders, React moves the target and sends the messages, and Switch sets
 * the listed objects.
 */
using System.Numerics;

/// <summary>Probes the scene ahead of itself every frame and keeps what it found.</summary>
public class MivolPhysicsCast : MivolBehaviour
{
    [SceneSet] public bool log, filter;

    /// <summary>Metres ahead; 0 looks around itself instead.</summary>
    [SceneSet] public float distance = 10, radius;
    [SceneSet] public SceneObject? target;
    [SceneSet] public int layermask;
    [SceneSet] public string[] include = [];
    [SceneSet] public string sendMsgToSelf = "", sendMsgToHit = "";
    [SceneSet] public SceneObject[] onHit = [], onNotHit = [], onHiting = [];

    public bool isHit { get; private set; }
    public Collider[] colliders { get; private set; } = [];

    protected override void OnEnabled() => update();
    protected override void OnUpdate() => update();

    public void update()
    {
        var point = Probe();
        // A collider is kept once for each part that its name contains: with Red and Box in
        // include, RedBox appears twice.
        if (filter) colliders = [.. colliders.SelectMany(c => include.Where(part => c.Object.Name.Contains(part, StringComparison.Ordinal)).Select(_ => c))];
        if (log) Log.Info(string.Join(", ", colliders.Select(c => c.Object.Name)), this);
        if (isHit) React(point);
        Switch(isHit ? onHit : onNotHit, true);
        // onHiting follows isHit both ways, while the lists above are only switched on; nothing
        // here turns those off again.
        Switch(onHiting, isHit);
    }

    Vector3 Probe()
    {
        if (distance == 0)
        {
            colliders = Physics.Overlap(pos, radius, layermask);
            isHit = colliders.Length > 0;
            return Vector3.Zero;
        }
        // The distance is not 0 here. A radius of 0 asks for a thin ray, any other one for a
        // sphere swept along the same way.
        isHit = radius == 0
            ? Physics.Ray(pos, Transform.Forward, out var hit, distance, layermask)
            : Physics.Sphere(pos, radius, Transform.Forward, out hit, distance, layermask);
        colliders = isHit ? [hit.Collider] : [];
        return hit.Point;
    }

    void React(Vector3 point)
    {
        if (target.IsAlive()) target.Transform.Position = point;
        if (sendMsgToSelf != "") Object.Send(sendMsgToSelf, needed: true);
        if (sendMsgToHit == "") return;
        foreach (var found in colliders) found.Object.Send(sendMsgToHit);
    }

    static void Switch(SceneObject[] objects, bool on)
    {
        // Entries that are empty or destroyed are passed over, so the lists may outlive their
        // objects.
        foreach (var it in objects) it.OrNull()?.SetActive(on);
    }
}
