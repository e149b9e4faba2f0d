namespace Engine;

/// <summary>
/// Runs the lifecycle hooks. Of everything that is switched on together, all created hooks run first, parents before
/// children, then the enabled hooks of what is still on.
/// </summary>
static class Activation
{
    [WorldState] static readonly Stack<List<Component>> spare = new();

    internal static void SwitchOn(SceneObject top)
    {
        var batch = spare.Count > 0 ? spare.Pop() : [];
        MarkOn(top, batch);
        Run(batch);
        batch.Clear();
        spare.Push(batch);
    }

    /// <summary>Switches on many objects as one batch: how a scene begins.</summary>
    internal static void SwitchOn(IEnumerable<SceneObject> tops)
    {
        var batch = new List<Component>();
        foreach (var top in tops) MarkNew(top, batch);
        Run(batch);
    }

    /// <summary>Finds what was built into objects that were already there, too.</summary>
    static void MarkNew(SceneObject it, List<Component> batch)
    {
        if (!it.Active)
        {
            if (it.ShouldBeActive) MarkOn(it, batch);
            return;
        }
        batch.AddRange(it.Parts);
        foreach (var child in it.Transform.Below) MarkNew(child.Object, batch);
    }

    static void MarkOn(SceneObject it, List<Component> batch)
    {
        it.MarkActive(true);
        batch.AddRange(it.Parts);
        var children = it.Transform.Below;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Object.ActiveSelf) MarkOn(children[i].Object, batch);
    }

    static void Run(List<Component> batch)
    {
        for (var i = 0; i < batch.Count; i++) Create(batch[i]);
        for (var i = 0; i < batch.Count; i++) Refresh(batch[i]);
    }

    static void Create(Component component)
    {
        if (component.WasCreated || component.Destroyed || !component.Object.Active) return;
        component.WasCreated = true;
        try { component.OnCreated(); }
        catch (Exception error) { Log.Error(error, component); }
    }

    internal static void SwitchOff(SceneObject top)
    {
        var batch = spare.Count > 0 ? spare.Pop() : [];
        MarkOff(top, batch);
        for (var i = 0; i < batch.Count; i++) Refresh(batch[i]);
        for (var i = 0; i < batch.Count; i++)
            if (!batch[i].Object.Active) Routines.StopAll(batch[i]);
        batch.Clear();
        spare.Push(batch);
    }

    static void MarkOff(SceneObject it, List<Component> batch)
    {
        it.MarkActive(false);
        batch.AddRange(it.Parts);
        var children = it.Transform.Below;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Object.Active) MarkOff(children[i].Object, batch);
    }

    /// <summary>A component that was added to an object which may already be active.</summary>
    internal static void Enter(Component component)
    {
        if (World.Building || !component.Object.Active) return;
        Create(component);
        Refresh(component);
    }

    /// <summary>Runs the enabled or disabled hook if the component's state has really changed.</summary>
    internal static void Refresh(Component component)
    {
        if (World.Building) return;
        var should = component.Enabled && component.WasCreated && !component.Destroyed && component.Object.Active;
        if (should == component.Live) return;
        component.Live = should;
        try
        {
            if (should)
            {
                World.Enlist(component);
                component.OnEnabled();
            }
            else
            {
                World.Dismiss(component);
                component.OnDisabled();
            }
        }
        catch (Exception error) { Log.Error(error, component); }
    }
}
