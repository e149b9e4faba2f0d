namespace Engine;

/// <summary>
/// The running world. One tick is 1/60 s; <see cref="Tick"/> shows the order in which everything happens.
/// </summary>
public static class World
{
    [WorldState] static readonly List<SceneObject> roots = [];
    [WorldState] static readonly List<Component> starting = [];
    [WorldState(Reset = nameof(ClearTurns))] static readonly Roster<Component>[] updates = [new(), new(), new(), new()], steps = [new(), new(), new(), new()];
    [WorldState] static readonly List<(object What, double Due)> doomed = [];
    [WorldState] static int building;
    [WorldState] static bool template;
    [WorldState] static readonly Queue<Action> posted = new();

    static void ClearTurns()
    {
        foreach (var turn in updates.Concat(steps)) turn.Clear();
    }

    /// <summary>What other rooms keep alive has its moments in a tick: when the poses are settled, and when all that is seen has its place.</summary>
    [field: Kept("each room joins once, before its first object lives")] public static event Action? Posing, Showing;

    /// <summary>While objects are being put together no hook runs.</summary>
    internal static bool Building => building > 0;
    public static IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Begins anew: every static field that belongs to a world gets its first value.</summary>
    public static void Start(int seed = 1)
    {
        WorldStates.Reset();
        Chance.Seed(seed);
    }

    /// <summary>One sixtieth of a second.</summary>
    public static void Tick()
    {
        TickTimes.Enter("input and starts");
        Clock.Advance();
        Input.Sample();
        DeliverPosted();
        Pointer.Tick();
        RunStarts();
        while (Clock.TakeFixedStep())
        {
            foreach (var turn in steps) turn.Run(static c => { if (c.WasStarted) c.OnFixedStep(); });
            TickTimes.Enter("crowd");
            Crowd.Step();
            TickTimes.Enter("physics");
            Physics.Step();
        }
        foreach (var turn in updates) turn.Run(static c =>
        {
            TickTimes.Enter(c.GetType());
            if (c.WasStarted) c.OnUpdate();
        });
        TickTimes.Enter("timers and pools");
        Timers.Run();
        Pools.Tick();
        Routines.Run(atFrameEnd: false);
        TickTimes.Enter("figures");
        Animator.TickAll();
        Posing?.Invoke();
        Routines.Run(atFrameEnd: true);
        TickTimes.Enter("scene and layout");
        RunDestroys();
        if (Scenes.ChangeIfAsked()) RunStarts();                   // nobody sees a scene before it has set itself up
        Canvas.ArrangeAll();
        TickTimes.Enter("effects");
        Showing?.Invoke();
        TickTimes.Enter("sounds and settings");
        AudioSource.TickAll();
        Settings.Tick();
        TickTimes.Enter("between ticks");
    }

    /// <summary>Brings an answer from another thread into the next tick.</summary>
    public static void Post(Action answer) { lock (posted) posted.Enqueue(answer); }

    static void DeliverPosted()
    {
        int count;
        lock (posted) count = posted.Count;
        for (; count > 0; count--)
        {
            Action answer;
            lock (posted) answer = posted.Dequeue();
            try { answer(); }
            catch (Exception error) { Log.Error(error); }
        }
    }

    static void RunStarts()
    {
        var count = starting.Count;                    // what starts switch on waits for the next tick
        for (var i = 0; i < count; i++)
        {
            var component = starting[i];
            if (!component.Live || component.WasStarted) continue;
            component.WasStarted = true;
            try { component.OnStart(); }
            catch (Exception error) { Log.Error(error, component); }
        }
        starting.RemoveRange(0, Math.Min(count, starting.Count));
    }

    internal static void Enlist(Component component)
    {
        var hooks = Hooks.Of(component);
        if (!component.WasStarted) starting.Add(component);
        if (hooks.Updates) updates[(int)hooks.Turn].Add(component);
        if (hooks.Steps) steps[(int)hooks.Turn].Add(component);
    }

    internal static void Dismiss(Component component)
    {
        var hooks = Hooks.Of(component);
        if (hooks.Updates) updates[(int)hooks.Turn].Remove(component);
        if (hooks.Steps) steps[(int)hooks.Turn].Remove(component);
    }

    internal static void AddRoot(SceneObject root)
    {
        roots.Add(root);
        root.Transform.SetInWorld(!template);
    }

    internal static void RemoveRoot(SceneObject root) => roots.Remove(root);

    internal static SceneObject? Find(string name)
    {
        for (var i = 0; i < roots.Count; i++)
            if (Search(roots[i], name) is { } found) return found;
        return null;

        static SceneObject? Search(SceneObject at, string name)
        {
            if (!at.Shows) return null;
            if (at.Name == name) return at;
            var children = at.Transform.Below;
            for (var i = 0; i < children.Count; i++)
                if (Search(children[i].Object, name) is { } found) return found;
            return null;
        }
    }

    /// <summary>The first component of a type in the world.</summary>
    public static T? FindFirst<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in roots)
            if (root.InWorld && root.GetBelow<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>Ends the old scene, all of it, before the first hook of the new one runs.</summary>
    internal static void Change(Action build)
    {
        // Hooks that end something may still make new objects: those go as well.
        for (var round = 0; round < 10 && roots.Exists(static r => !r.Survives); round++)
            foreach (var root in roots.ToArray())
                if (!root.Survives) DestroyNow(root);
        Clock.LetGo();
        Pools.Clear();
        using (Build())
            try { build(); }
            catch (Exception error) { Log.Error($"the scene \"{Scenes.Active}\" is not whole: {error}"); }
        Ground.Rescan();
        Activation.SwitchOn(roots.ToArray());
    }

    internal static void Destroy(object what, float afterSeconds) => doomed.Add((what, Clock.ExactTime + afterSeconds - 1e-6));

    static void RunDestroys()
    {
        for (var i = 0; i < doomed.Count; i++)
        {
            var (what, due) = doomed[i];
            if (due > Clock.ExactTime) continue;
            doomed.RemoveAt(i--);
            if (what is SceneObject it) DestroyNow(it);
            else if (what is Component component) DestroyNow(component);
        }
    }

    internal static void DestroyNow(SceneObject it)
    {
        if (it.Destroyed) return;
        it.SetActive(false);
        End(it);
        if (it.Transform.Parent is { } parent) parent.Forget(it.Transform);
        else roots.Remove(it);

        static void End(SceneObject it)
        {
            for (var i = 0; i < it.Transform.Below.Count; i++) End(it.Transform.Below[i].Object);
            for (var i = it.Parts.Count - 1; i >= 0; i--) Finish(it.Parts[i]);
            it.Destroyed = true;
        }
    }

    static void DestroyNow(Component component)
    {
        if (component.Destroyed) return;
        component.Enabled = false;
        Routines.StopAll(component);
        Finish(component);
        component.Object?.Detach(component);
    }

    static void Finish(Component component)
    {
        Timers.Cancel(component, null);
        if (component.WasCreated)
        {
            try { component.OnDestroyed(); }
            catch (Exception error) { Log.Error(error, component); }
        }
        component.Destroyed = true;
    }

    /// <summary>Until disposed, objects are put together without any hook running.</summary>
    internal static BuildScope Build() => new(template);

    internal readonly struct BuildScope : IDisposable
    {
        readonly bool before;
        internal BuildScope(bool asTemplate) { building++; before = template; template = asTemplate; }
        public void Dispose() { building--; template = before; }
    }

    /// <summary>Builds an object graph that stands outside the world until it is copied.</summary>
    public static SceneObject Template(Func<SceneObject> build)
    {
        using var scope = new BuildScope(asTemplate: true);
        var root = build();
        roots.Remove(root);
        return root;
    }
}
