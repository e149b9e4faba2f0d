namespace Engine;

public enum ColliderShape { Sphere, Box, Capsule }

/// <summary>A box along the axes, for bounds.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;
    public Vector3 ClosestPoint(Vector3 to) => Vector3.Clamp(to, Min, Max);
}

/// <summary>A shape that can be hit, touched or stood on. It follows its object's place and scale; turning the object moves its centre, never its shape.</summary>
public class Collider : Component
{
    [SceneSet] ColliderShape shape;
    [SceneSet] Vector3 center, size = Vector3.One;
    [SceneSet] float radius = .5f, height = 2;
    [SceneSet] bool trigger;

    public ColliderShape Shape { get => shape; set { shape = value; Changed(); } }
    public Vector3 Center { get => center; set { center = value; Changed(); } }
    public float Radius { get => radius; set { radius = value; Changed(); } }

    /// <summary>From end to end; capsules stand upright.</summary>
    public float Height { get => height; set { height = value; Changed(); } }

    /// <summary>The edges of a box.</summary>
    public Vector3 Size { get => size; set { size = value; Changed(); } }

    /// <summary>Reports who touches it and blocks nobody. May change at any time.</summary>
    public bool Trigger { get => trigger; set => trigger = value; }

    public Bounds Bounds
    {
        get
        {
            if (!settled) Measure();
            return new Bounds(Place, Extent);
        }
    }

    /// <summary>The body that moves this collider, on its object or above.</summary>
    public Body? Body => Object.GetAbove<Body>();

    /// <summary>Every contact of this collider: for code that is no component of the object. Components override the hooks.</summary>
    public event Action<Contact>? Touched;

    // What physics knows of it, true since the last Measure.
    internal Vector3 Place, Extent;
    internal Rounded Form;
    internal int FirstSlice, LastSlice = -1;

    /// <summary>New each time the collider is switched on: the order of all reports and hits, and the end of old contacts.</summary>
    internal int Number;

    /// <summary>The topmost body or character that carries it. What one of them carries never meets among itself.</summary>
    internal SceneObject? Carrier;
    internal Body? Mover;

    /// <summary>Somebody listened when the contacts of this step were looked for.</summary>
    internal bool Hears;
    bool noted, settled;                                    // it moved since the last question; it stands where its object is
    Listeners own, carried;
    readonly Action onMoved;

    public Collider() => onMoved = Changed;

    /// <summary>What blocks everybody: solid, standing in the street, carried by nobody.</summary>
    internal bool IsScenery => !trigger && Carrier == null && (Physics.SceneryLayers >> Object.Layer & 1) != 0;
    internal bool Flies => Mover is { Flying: true };

    protected internal override void OnEnabled()
    {
        Number = Physics.NextNumber();
        Transform.Moved += onMoved;
        Settle();
    }

    protected internal override void OnDisabled()
    {
        settled = false;
        Transform.Moved -= onMoved;
        Mover?.Colliders.Remove(this);
        Mover = null;
        Slices.Leave(this);
    }

    protected internal override void OnDestroyed() => Physics.Forget(this);

    internal void Changed()
    {
        if (noted || Object == null || !Live) return;
        (noted, settled) = (true, false);
        Slices.Note(this);
    }

    /// <summary>A body or character came or went: what lies below asks anew who carries it.</summary>
    internal static void FindCarriers(SceneObject below)
    {
        foreach (var collider in below.AllBelow<Collider>()) collider.Changed();
    }

    /// <summary>Puts the collider where its object is now.</summary>
    internal void Settle()
    {
        noted = false;
        if (!Live) return;
        Measure();
        settled = true;
        Slices.Place(this);
    }

    internal void Measure()
    {
        Place = Transform.ToWorld(center);
        var scale = Vector3.Abs(Transform.Scale);
        var round = radius * shape switch
        {
            ColliderShape.Sphere => MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)),
            ColliderShape.Capsule => MathF.Max(scale.X, scale.Z),
            _ => 0,
        };
        var half = shape switch
        {
            ColliderShape.Box => Vector3.Abs(size) * scale / 2,
            ColliderShape.Capsule => new Vector3(0, MathF.Max(0, height * scale.Y / 2 - round), 0),
            _ => Vector3.Zero,
        };
        Form = new Rounded(half, round);
        Extent = Form.Extent;
        FindCarrier();
    }

    void FindCarrier()
    {
        Body? nearest = null;
        Carrier = null;
        for (var at = Transform; at != null; at = at.Parent)
        {
            var components = at.Object.Parts;
            for (var i = 1; i < components.Count; i++)
            {
                var component = components[i];
                if (component is Body found) nearest ??= found;
                else if (component is not Character) continue;
                Carrier = at.Object;
            }
        }
        if (nearest == Mover || !Live) return;
        Mover?.Colliders.Remove(this);
        Mover = nearest;
        Mover?.Colliders.Add(this);
    }

    internal bool Listens => Touched != null || own.On(Object).Length > 0 || (Mover is { } body && carried.On(body.Object).Length > 0);

    internal void Tell(in Contact contact)
    {
        Tell(own.On(Object), contact);
        if (Mover is { } body && body.Object != Object) Tell(carried.On(body.Object), contact);
        if (!Live || Touched == null) return;
        try { Touched(contact); }
        catch (Exception error) { Log.Error(error, this); }
    }

    void Tell(Component[] listeners, in Contact contact)
    {
        foreach (var listener in listeners)
        {
            if (!Live) return;
            if (!listener.Live) continue;
            try { Tell(listener, contact); }
            catch (Exception error) { Log.Error(error, listener); }
        }
    }

    static void Tell(Component to, in Contact contact)
    {
        if (contact.Solid)
        {
            var collision = new Collision(contact.Other, contact.RelativeVelocity, contact.Point);
            if (contact.Phase == ContactPhase.Enter) to.OnCollisionEnter(collision);
            else if (contact.Phase == ContactPhase.Stay) to.OnCollisionStay(collision);
            else to.OnCollisionExit(collision);
        }
        else if (contact.Phase == ContactPhase.Enter) to.OnTriggerEnter(contact.Other);
        else if (contact.Phase == ContactPhase.Stay) to.OnTriggerStay(contact.Other);
        else to.OnTriggerExit(contact.Other);
    }
}

/// <summary>A solid contact as one side sees it.</summary>
public readonly record struct Collision(Collider Other, Vector3 RelativeVelocity, Vector3? Point);

/// <summary>Where a ray or a sweep met a collider. Distance 0: the sweep began inside it.</summary>
public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);
