/// <summary>Makes a copy of its template, without a pool.</summary>
public class MivolHVSActionInstantiate : MivolHVSAction
{
    [SceneSet(Needed = true)] public SceneObject? prefab;
    [SceneSet] public bool beChild, positionFit = true, rotationFit;

    /// <summary>Seconds; 0 or less lets it stay.</summary>
    [SceneSet] public float life;
    [SceneSet] public MivolHVSCondition? onSucceed, onFail;

    public SceneObject? instantiated { get; private set; }

    public override void _execute()
    {
        // Place and turn are chosen separately: with the defaults the copy stands where this
        // object is but keeps the template's own rotation.
        instantiated = prefab.IsGone() ? null : create(
            positionFit ? Transform.Position : prefab.Transform.Position,
            rotationFit ? Transform.Rotation : prefab.Transform.Rotation, beChild ? Transform : null);
        // A null here means either that the template is gone or that create made nothing, so
        // onFail answers for both.
        send(instantiated == null ? onFail : onSucceed);
    }

    /// <summary>
    /// Subclasses override this to change only how the copy is made. It relies on _execute having
    /// checked prefab, so a direct caller must do that himself.
    /// </summary>
    public virtual SceneObject? create(Vector3 position, Quaternion rotation, Transform? parent)
    {
        var made = prefab!.Copy(position, rotation, parent?.Object);
        if (life > 0) made.Destroy(life);
        return made;
    }
}

/// <summary>Makes it for everybody in the room, which only the host can do.</summary>
public class MivolHVSActioniRelayInstantiate : MivolHVSActionInstantiate
{
    [SceneSet] public string? data;

    public override SceneObject? create(Vector3 position, Quaternion rotation, Transform? parent)
    {
        if (KQRelay.Here.Instantiate(prefab!.Name, position, rotation, ofRoom: true, data) is not { } made) return null;
        if (parent != null) made.Transform.SetParent(parent);
        // The timed end goes through KQRelay, like the making, and not through Destroy(life) as in
        // the base class, because the instance belongs to the room.
        if (life > 0) StartRoutine(End(made));
        return made.Object;
    }

    /// <summary>Each instance ends when its own time is over, whatever was made since.</summary>
    System.Collections.IEnumerator End(NetworkView made)
    {
        yield return new WaitSeconds(life);
        // The instance may have gone in some other way during the wait.
        if (made.IsAlive()) KQRelay.Here.Destroy(made);
    }
}

public class MivolHVSActionSpawener : MivolHVSAction
{
    [SceneSet] public MivolSpawn? spawner;

    public override void _execute()
    {
        base._execute();
        // A spawner that is unset or gone is looked up once more and kept for later runs; if none
        // turns up, nothing is spawned.
        if (spawner.IsGone()) spawner = Get<MivolSpawn>();
        spawner.OrNull()?.execute();
    }
}

public class MivolHVSActionDestroy : MivolHVSAction
{
    [SceneSet] public SceneObject? target;
    public override void _execute() => target.OrNull()?.Destroy();
}
