using MIVOL;

/// <summary>Panels as states: showing one child hides its siblings.</summary>
public static class MivolFSM
{
    public static void transit(SceneObject state) => Utility.IsolateInSiblings(state.Transform);
    public static void transit(Component comp) => transit(comp.Object);

    public static void clear(Component comp)
    {
        if (comp.Transform.Parent is not { } parent) return;
        foreach (var child in parent.Children.ToArray()) child.Object.SetActive(false);
    }
}

/// <summary>Keeps one of its children shown; scenes switch it by object or by name.</summary>
public class MivolFSMManager : Component
{
    [SceneSet] public SceneObject? stateNow;

    protected override void OnStart() => transit(stateNow);
    public virtual void update() => transit(stateNow);

    public virtual void transit(SceneObject? gameObject)
    {
        stateNow = gameObject;
        foreach (var child in Transform.Children.ToArray()) child.Object.SetActive(child.Object == gameObject);
    }

    public virtual void transit(string name)
    {
        foreach (var child in Transform.Children.ToArray())
        {
            if (child.Object.Name == name) stateNow = child.Object;
            child.Object.SetActive(child.Object.Name == name);
        }
    }
}

/// <summary>The older name of the same component, which scenes still use.</summary>
public class MivolFSM_ : MivolFSMManager;
