namespace Engine;

public static partial class World
{
    /// <summary>Ends the old scene, all of it, before the first hook of the new one runs.</summary>
    internal static void Change(Action build)
    {
        foreach (var root in roots.ToArray())
            if (!root.Survives) DestroyNow(root);
        Clock.ResumeAll();
        Clock.Scale = 1;
        Pools.Clear();
        using (Build()) build();
        Ground.Build();
        Activation.SwitchOn(roots.ToArray());
    }
}
