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

    /// <summary>
    /// Probes at once on enabling, so the results don't wait for the next update.
    /// </summary>
    protected override void OnEnabled() => update();
    protected override void OnUpdate() => update();

    public void update()
    {
        colliders = Probing.Nearest(Transform, distance, radius, layermask, out var point);
        isHit = colliders.Length > 0;
        if (filter) colliders = colliders.Named(include);
        if (log) Log.Info(string.Join(", ", colliders.Select(c => c.Object.Name)), this);
        if (isHit) React(point);
        // This call only switches on: objects in onHit aren't switched off by it when the hit
        // ends, whereas onHiting follows isHit both ways.
        Switch(isHit ? onHit : onNotHit, true);
        Switch(onHiting, isHit);
    }

    void React(Vector3 point)
    {
        // A look around itself, at distance 0, leaves the target where it is.
        if (target.IsAlive() && distance != 0) target.Transform.Position = point;
        if (sendMsgToSelf != "") Object.Send(sendMsgToSelf, needed: true);
        if (sendMsgToHit == "") return;
        // Goes by collider, not by object: one object with two of the found colliders gets the
        // message twice.
        foreach (var found in colliders) found.Object.Send(sendMsgToHit);
    }

    static void Switch(SceneObject[] objects, bool on)
    {
        foreach (var it in objects) it.OrNull()?.SetActive(on);
    }
}
