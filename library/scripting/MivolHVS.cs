/// <summary>
/// Behaviour wired in scenes: conditions that send, and a row of actions on the same object that run section by section,
/// with a pause where a yield stands between them.
/// </summary>
public abstract class MivolHVS : Component
{
    [SceneSet] public bool debugLog;

    public virtual string extraMsg => "";

    public virtual void log()
    {
        if (!debugLog) return;
        var root = Transform;
        while (root.Parent != null) root = root.Parent;
        var parent = Transform.Parent == null ? "" : Transform.Parent.Object.Name + "/";
        Log.Info($"{root.Object.Name}/../{parent}{Object.Name} MivolHVS ,{extraMsg}", Transform);
    }
}

/// <summary>Parts the actions before it from those after it by one frame.</summary>
public class MivolHVSYield : MivolHVS
{
    public virtual float duration => Clock.Delta;
}

/// <summary>Parts the actions by some seconds.</summary>
public class MivolHVSYieldSeconds : MivolHVSYield
{
    [SceneSet] public float seconds = 1;

    public override float duration => seconds;
}
