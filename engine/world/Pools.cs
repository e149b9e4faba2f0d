namespace Engine;

/// <summary>Tells which life of a pooled instance is meant: after the instance was taken back or handed out again it is somebody else.</summary>
public readonly record struct LifeHandle(SceneObject? Instance, int Number)
{
    public bool IsSame => Instance.IsAlive() && Instance.LifeNumber == Number;
}

/// <summary>Instances of templates that are used again and again. Pools end with their scene; every scene has the <see cref="Standard"/> one.</summary>
public static class Pools
{
    /// <summary>Every scene has this pool. The game gives it its name once, at program start.</summary>
    [field: Kept("the game brings it once, at program start")] public static string Standard { get; private set; } = "standard";
    public static void Provide(string standard) => Standard = standard;

    [WorldState] static readonly List<Pool> all = [];

    /// <summary>The pool of that name; an unknown name throws.</summary>
    public static Pool Get(string name) => Exists(name) ? GetOrMake(name) : throw new KeyNotFoundException($"there is no pool \"{name}\"");

    public static Pool GetOrMake(string name)
    {
        if (Find(name) is { } known) return known;
        var pool = new SceneObject(name).Add<Pool>();
        all.Add(pool);
        return pool;
    }

    public static bool Exists(string name) => name == Standard || Find(name) != null;

    static Pool? Find(string name)
    {
        foreach (var pool in all)
            if (!pool.Destroyed && pool.Object.Name == name) return pool;
        return null;
    }

    internal static void Clear() => all.Clear();

    internal static void Tick()
    {
        for (var i = 0; i < all.Count; i++) all[i].TakeBackDue();
    }
}

/// <summary>One pool. It is a component, so that who keeps a reference to it sees it die with its scene.</summary>
public sealed class Pool : Component
{
    internal sealed class Shelf(SceneObject? template, string name)
    {
        public SceneObject? Template = template;
        public readonly string Name = name;
        public int? Most;
        public readonly Stack<SceneObject> Idle = new();
        public readonly List<SceneObject> Out = [];
    }

    readonly List<Shelf> shelves = [];
    readonly Dictionary<SceneObject, Shelf> byTemplate = new(ReferenceEqualityComparer.Instance);
    readonly List<(SceneObject Instance, int Life, double Due)> leaving = [];
    [WorldState] static int lives;

    /// <summary>Places the instance, switches it on and tells it "OnSpawned". None when the template is at its limit.</summary>
    public SceneObject? Spawn(SceneObject template, Vector3 position, Quaternion rotation, SceneObject? parent = null)
    {
        var shelf = ShelfOf(template);
        if (shelf.Out.Count >= shelf.Most)
        {
            shelf.Out.RemoveAll(static gone => gone.Destroyed);
            if (shelf.Out.Count >= shelf.Most) return null;
        }
        var instance = TakeIdle(shelf) ?? Copying.MakeAsleep(template, Object);
        instance.Shelf = shelf;
        instance.LifeNumber = ++lives;
        shelf.Out.Add(instance);
        var place = instance.Transform;
        if (parent != null) place.SetParent(parent.Transform, keepWorldPose: false);
        place.LocalScale = template.Transform.LocalScale;
        place.Position = position;
        place.Rotation = rotation;
        instance.SetActive(true);
        Notify(instance, "OnSpawned");
        return instance;
    }

    static SceneObject? TakeIdle(Shelf shelf)
    {
        while (shelf.Idle.TryPop(out var instance))
            if (!instance.Destroyed) return instance;
        return null;
    }

    /// <summary>Takes the instance back now or after that many scaled seconds; a later life of it is not touched.</summary>
    public void Despawn(SceneObject instance, float afterSeconds = 0)
    {
        if (!IsSpawned(instance)) return;
        if (afterSeconds > 0)
        {
            leaving.Add((instance, instance.LifeNumber, Clock.ExactTime + afterSeconds - 1e-6));
            return;
        }
        var shelf = instance.Shelf!;
        shelf.Out.Remove(instance);
        instance.Shelf = null;
        Notify(instance, "OnDespawned");
        instance.LifeNumber = ++lives;
        instance.SetActive(false);
        instance.Transform.SetParent(Transform, keepWorldPose: false);
        if (!instance.Destroyed) shelf.Idle.Push(instance);
    }

    public bool IsSpawned(SceneObject? instance) => instance is { Destroyed: false, Shelf: { } shelf } && shelves.Contains(shelf);

    /// <summary>How many instances a template may have at a time; none without a limit.</summary>
    public void Limit(SceneObject template, int? most) => ShelfOf(template).Most = most;

    /// <summary>Takes an existing object in as an instance of the template of its name, despawned at once. One that is here already stays as it is.</summary>
    public void Adopt(SceneObject existing)
    {
        var shelf = shelves.Find(s => s.Name == existing.Name);
        if (shelf == null) shelves.Add(shelf = new Shelf(null, existing.Name));
        if (IsSpawned(existing) || shelf.Idle.Contains(existing)) return;
        existing.SetActive(false);
        existing.Transform.SetParent(Transform, keepWorldPose: false);
        shelf.Idle.Push(existing);
    }

    /// <summary>Leaves one idle instance of the template, so that the first spawn in a fight is quick. Runs no hooks.</summary>
    public void WarmUp(SceneObject template)
    {
        var shelf = ShelfOf(template);
        if (shelf.Idle.Count == 0) shelf.Idle.Push(Copying.MakeAsleep(template, Object));
    }

    Shelf ShelfOf(SceneObject template)
    {
        if (byTemplate.TryGetValue(template, out var shelf)) return shelf;
        shelf = shelves.Find(s => s.Template == null && s.Name == template.Name);
        if (shelf == null) shelves.Add(shelf = new Shelf(template, template.Name));
        shelf.Template = template;
        return byTemplate[template] = shelf;
    }

    /// <summary>Reaches all parts that are switched on themselves, also when the instance as a whole is not.</summary>
    static void Notify(SceneObject it, string notice)
    {
        Messages.Send(it, notice, null, needed: false, evenInactive: true);
        var children = it.Transform.Below;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Object.ActiveSelf) Notify(children[i].Object, notice);
    }

    internal void TakeBackDue()
    {
        for (var i = 0; i < leaving.Count; i++)
        {
            var (instance, life, due) = leaving[i];
            var over = instance.Destroyed || instance.LifeNumber != life;
            if (!over && due > Clock.ExactTime) continue;
            leaving.RemoveAt(i--);
            if (!over) Despawn(instance);
        }
    }
}
