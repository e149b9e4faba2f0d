/// <summary>Looks every frame and sends while it finds something.</summary>
public class MivolHVSConditionPhysicsCast : MivolHVSCondition
{
    /// <summary>Metres ahead; 0 looks around itself instead.</summary>
    [SceneSet] public float distance = 10, radius;

    /// <summary>With the filter only things count whose names hold one of these.</summary>
    [SceneSet] public string[] include = [];
    [SceneSet] public int layermask;
    [SceneSet] public bool filter;
    [SceneSet] public MivolHVSAction? onHitNot;

    public bool isHit { get; private set; }
    public Collider[] colliders { get; private set; } = [];

    protected override void OnEnabled() => update();
    protected override void OnUpdate() => update();

    public void update()
    {
        colliders = Probing.Nearest(Transform, distance, radius, layermask, out _);
        if (filter) colliders = colliders.Named(include);
        isHit = colliders.Length > 0;
        if (isHit) send();
        else onHitNot.OrNull()?.execute();
    }
}

/// <summary>Looks once and tells what it found. A sphere that is cast finds all, a ray only the first thing.</summary>
public class MivolHVSActionPhysicsCast : MivolHVSAction
{
    [SceneSet] public float distance = 10, radius;

    /// <summary>So many of the nearest; 0 takes all.</summary>
    [SceneSet] public int take;
    [SceneSet] public int layermask;
    [SceneSet] public MivolHVSCondition? onHit, onHitNot;

    public event Action<MivolHVSActionPhysicsCast, Collider?[]> eCast = delegate { };

    public bool isHit { get; private set; }

    /// <summary>The one entry of a ray that met nothing is empty.</summary>
    public Collider?[] colliders { get; private set; } = [];
    public Hit hit { get; private set; }

    public override void _execute()
    {
        base._execute();
        update();
    }

    public void update()
    {
        var from = Transform.Position;
        colliders = Find(from);
        if (take != 0) colliders = [.. colliders.OfType<Collider>().NearestFirst(from).Take(take)];
        eCast(this, colliders);
        send(isHit ? onHit : onHitNot);
    }

    Collider?[] Find(Vector3 from)
    {
        if (distance != 0 && radius == 0)
        {
            isHit = Physics.Ray(from, Transform.Forward, out var found, distance, layermask);
            hit = found;
            return [isHit ? found.Collider : null];
        }
        Collider[] all = distance == 0
            ? Physics.Overlap(from, radius, layermask)
            : [.. Physics.SphereAll(from, radius, Transform.Forward, distance, layermask).Select(h => h.Collider).NearestFirst(from)];
        isHit = all.Length > 0;
        return all;
    }
}

/// <summary>Puts a mark on the first thing that it finds.</summary>
public class MivolHVSActionPhysicsCastLocator : MivolHVSActionPhysicsCast
{
    [SceneSet(Needed = true)] public Transform? locator;

    public override void _execute()
    {
        base._execute();
        if (colliders is [{ } first, ..] && locator.IsAlive()) locator.Position = first.Transform.Position;
    }
}
