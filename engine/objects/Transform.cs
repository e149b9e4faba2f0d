namespace Engine;

/// <summary>Where an object stands, and among whom. x runs along the street, y up, z away from the camera.</summary>
public sealed class Transform : Component
{
    readonly List<Transform> children = [];
    Transform[]? snapshot;
    [SceneSet] Vector3 localPosition;
    [SceneSet] Quaternion localRotation = Quaternion.Identity;
    [SceneSet] Vector3 localScale = Vector3.One;
    Vector3 position, scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;
    bool stale = true;

    public Transform? Parent { get; private set; }

    /// <summary>The direct children in order, as they are now: a loop over them may move or destroy them.</summary>
    public IReadOnlyList<Transform> Children => snapshot ??= [.. children];

    /// <summary>The list itself: for the engine's own loops, which allocate nothing.</summary>
    internal List<Transform> Below => children;

    /// <summary>Called when the pose changes, once until it is read again. Colliders follow their object by it.</summary>
    internal Action? Moved { get; set; }

    public Vector3 LocalPosition { get => localPosition; set { if (value == localPosition) return; localPosition = value; Touch(); } }
    public Quaternion LocalRotation { get => localRotation; set { if (value == localRotation) return; localRotation = value; Touch(); } }
    public Vector3 LocalScale { get => localScale; set { if (value == localScale) return; localScale = value; Touch(); } }

    public Vector3 Position
    {
        get { Settle(); return position; }
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get { Settle(); return rotation; }
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    /// <summary>The product of all scales from the root down.</summary>
    public Vector3 Scale { get { Settle(); return scale; } }

    /// <summary>Degrees about x, y and z; a yaw of +90 turns forward to the street's right.</summary>
    public Vector3 Euler { get => Geometry.ToEuler(Rotation); set => Rotation = Geometry.FromEuler(value); }
    public Vector3 LocalEuler { get => Geometry.ToEuler(localRotation); set => LocalRotation = Geometry.FromEuler(value); }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 ToWorld(Vector3 local) { Settle(); return position + Vector3.Transform(local * scale, rotation); }
    public Vector3 ToLocal(Vector3 world)
    {
        Settle();
        return Geometry.Divide(Vector3.Transform(world - position, Quaternion.Inverse(rotation)), scale);
    }
    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Rotation);

    /// <summary>Turns forward to the point. A point at the own place keeps the rotation.</summary>
    public void LookAt(Vector3 point, bool aboutUpOnly = false)
    {
        var way = point - Position;
        if (aboutUpOnly) way.Y = 0;
        if (way.LengthSquared() > 1e-12f) Rotation = Geometry.Facing(way);
    }

    public void SetParent(Transform? parent, bool keepWorldPose = true)
    {
        if (parent == Parent) return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Object} cannot stand below itself");
        var (p, r, s) = keepWorldPose ? (Position, Rotation, Scale) : default;
        if (Parent == null) World.RemoveRoot(Object);
        else Parent.Forget(this);
        Parent = null;
        if (parent == null) World.AddRoot(Object);
        else Join(parent);
        if (keepWorldPose)
        {
            localScale = parent == null ? s : Geometry.Divide(s, parent.Scale);
            Position = p;
            Rotation = r;
        }
        Touch();
        Object.RefreshActive();
    }

    /// <summary>Becomes the last child; the caller brings pose and activity in line.</summary>
    internal void Join(Transform parent)
    {
        Parent = parent;
        parent.children.Add(this);
        parent.snapshot = null;
        SetInWorld(parent.Object.InWorld);
    }

    internal void PlaceLike(Transform other)
    {
        (localPosition, localRotation, localScale) = (other.localPosition, other.localRotation, other.localScale);
        Touch();
    }

    /// <summary>Turns by degrees about the world's upright axis, or about the own one.</summary>
    public void Turn(float degrees, bool aboutOwnUp = false)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180);
        if (aboutOwnUp) LocalRotation = Quaternion.Normalize(localRotation * turn);
        else Rotation = Quaternion.Normalize(turn * Rotation);
    }

    internal void SetInWorld(bool inWorld)
    {
        if (Object.InWorld == inWorld) return;
        Object.InWorld = inWorld;
        foreach (var child in children) child.SetInWorld(inWorld);
    }

    internal void Forget(Transform child)
    {
        children.Remove(child);
        snapshot = null;
    }

    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.snapshot = null;
        }
    }

    /// <summary>A child by its exact name or by a path "a/b"; hidden ones count.</summary>
    public Transform? Child(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.children.Find(child => child.Object.Name == name);
            if (at == null) return null;
        }
        return at;
    }

    void Touch()
    {
        if (stale) return;
        stale = true;
        Moved?.Invoke();
        for (var i = 0; i < children.Count; i++) children[i].Touch();
    }

    void Settle()
    {
        if (!stale) return;
        if (Parent == null) (position, rotation, scale) = (localPosition, localRotation, localScale);
        else
        {
            position = Parent.ToWorld(localPosition);
            rotation = Quaternion.Normalize(Parent.rotation * localRotation);
            scale = Parent.scale * localScale;
        }
        stale = false;
    }
}
