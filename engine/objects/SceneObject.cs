namespace Engine;

/// <summary>A thing in a scene: a name, a place, an order among its siblings, and the components that make it what it is.</summary>
public sealed class SceneObject
{
    readonly List<Component> components = [];
    bool activeSelf = true;

    public SceneObject(string name = "", SceneObject? parent = null)
    {
        Name = name;
        Transform = new Transform();
        components.Add(Transform);
        Transform.Attach(this);
        if (parent != null) Transform.Join(parent.Transform);
        else World.AddRoot(this);
        RefreshActive();
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public Transform Transform { get; }
    public bool Destroyed { get; internal set; }

    /// <summary>Survives scene changes. Counts on roots only.</summary>
    public bool Survives { get; set; }

    /// <summary>The number of the present life of a pooled instance; 0 for what never came from a pool.</summary>
    public int LifeNumber { get; internal set; }

    /// <summary>Names the present life, for scripts that hold on to an instance for long.</summary>
    public LifeHandle PresentLife => new(this, LifeNumber);

    /// <summary>Where its pool keeps it; none while it is not spawned.</summary>
    internal Pool.Shelf? Shelf { get; set; }

    public IReadOnlyList<Component> Components => components;

    /// <summary>The same list for the engine's own loops. Its first one is always the transform.</summary>
    internal List<Component> Parts => components;

    /// <summary>The object's own switch; whether it is seen depends on its parents too, see <see cref="Active"/>.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>True while the object and all its parents are switched on and stand in the world.</summary>
    public bool Active { get; private set; }

    /// <summary>Active, or would be once a scene that is being built begins; a template's parts count by their own switch.</summary>
    internal bool Shows => Active || (activeSelf && (!InWorld || World.Building));

    /// <summary>Objects of templates stand outside the world: nothing in them ever starts.</summary>
    internal bool InWorld { get; set; }

    public void SetActive(bool active)
    {
        if (activeSelf == active) return;
        activeSelf = active;
        RefreshActive();
    }

    internal bool ShouldBeActive => activeSelf && !Destroyed && (Transform.Parent == null ? InWorld : Transform.Parent.Object.Active);

    /// <summary>Brings the subtree's state in line with the switches, running hooks inside this call.</summary>
    internal void RefreshActive()
    {
        if (World.Building) return;
        var should = ShouldBeActive;
        if (should == Active) return;
        if (should) Activation.SwitchOn(this);
        else Activation.SwitchOff(this);
    }

    internal void MarkActive(bool active) => Active = active;

    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T();
        Attach(component);
        setUp?.Invoke(component);
        Activation.Enter(component);
        return component;
    }

    internal void Attach(Component component)
    {
        components.Add(component);
        component.Attach(this);
    }

    internal void Detach(Component component) => components.Remove(component);

    /// <summary>The first component of a type, base type or interface on this object.</summary>
    public T? Get<T>() where T : class
    {
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T found) return found;
        return null;
    }

    public IEnumerable<T> All<T>() where T : class => components.OfType<T>();

    /// <summary>The first one on this object or below, depth first. Hidden objects count only when asked for; a template counts as shown.</summary>
    public T? GetBelow<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !Shows) return null;
        if (Get<T>() is { } own) return own;
        var children = Transform.Below;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Object.GetBelow<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>All on this object and below, in order, hidden ones included.</summary>
    public List<T> AllBelow<T>() where T : class
    {
        var found = new List<T>();
        Collect(found);
        return found;
    }

    /// <summary>The places of this object and of all below that are active.</summary>
    public List<Transform> ActiveBelow() => AllBelow<Transform>().FindAll(static t => t.Object.Active);

    void Collect<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match) found.Add(match);
        foreach (var child in Transform.Below) child.Object.Collect(found);
    }

    /// <summary>The nearest one on this object or its parents.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.Transform.Parent?.Object)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Calls the method of that name on each component. Inactive objects get no messages, except notices of the pool.</summary>
    public void Send(string method, object? argument = null, bool needed = false) => Messages.Send(this, method, argument, needed, evenInactive: false);

    /// <summary>Destroys the object at the end of this tick, or that many scaled seconds later.</summary>
    public void Destroy(float afterSeconds = 0) => World.Destroy(this, afterSeconds);

    /// <summary>A deep copy of this object, in the world. References inside the copy point to its own parts.</summary>
    public SceneObject Copy(SceneObject? parent = null) => Copying.Instantiate(this, parent);

    public SceneObject Copy(System.Numerics.Vector3 position, System.Numerics.Quaternion rotation, SceneObject? parent = null) =>
        Copying.Instantiate(this, parent, position, rotation);

    /// <summary>The first active object of that name; hidden ones are reached by reference.</summary>
    public static SceneObject? Find(string name) => World.Find(name);

    public override string ToString() => Name;
}
