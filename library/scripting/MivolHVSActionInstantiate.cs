/// <summary>Makes a copy of its template, without a pool.</summary>
public class MivolHVSActionInstantiate : MivolHVSAction
{
    [SceneSet(Needed = true)] public SceneObject? prefab;
    [SceneSet] public bool beChild, positionFit = true, rotationFit;

    /// <summary>Seconds; 0 or less lets it stay.</summary>
    [SceneSet] public float life;
    [SceneSet] public MivolHVSCondition? onSucceed, onFail;

    /// <summary>
    /// The copy from the latest run, or null after a run without a live template. It is set before
    /// a condition is sent, so the actions that follow can read it.
    /// </summary>
    public SceneObject? instantiated { get; private set; }

    public override void _execute()
    {
        instantiated = prefab.IsGone() ? null : create(
            positionFit ? Transform.Position : prefab.Transform.Position,
            rotationFit ? Transform.Rotation : prefab.Transform.Rotation, beChild ? Transform : null);
        send(instantiated == null ? onFail : onSucceed);
    }

    /// <summary>
    /// Expects a live prefab, which _execute has checked. An override may return null; that counts
    /// as a failure and sends onFail.
    /// </summary>
    public virtual SceneObject? create(Vector3 position, Quaternion rotation, Transform? parent)
    {
        var made = prefab!.Copy(position, rotation, parent?.Object);
        if (life > 0) made.Destroy(life);
        return made;
    }
}

public class MivolHVSActionSpawener : MivolHVSAction
{
    [SceneSet] public MivolSpawn? spawner;

    public override void _execute()
    {
        base._execute();
        // Falls back to a spawner on its own object and keeps it, so the search isn't repeated
        // while that one lives.
        if (spawner.IsGone()) spawner = Get<MivolSpawn>();
        spawner.OrNull()?.execute();
    }
}

public class MivolHVSActionDestroy : MivolHVSAction
{
    [SceneSet] public SceneObject? target;
    public override void _execute() => target.OrNull()?.Destroy();
}
