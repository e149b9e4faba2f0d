namespace Engine;

public static partial class World
{
    /// <summary>Ends the old scene, all of it, before the first hook of the new one runs.</summary>
    internal static void Change(Action build)
    {
        // Hooks that end something may still make new objects: those go as well.
        for (var round = 0; round < 10 && roots.Exists(static r => !r.Survives); round++)
            foreach (var root in roots.ToArray())
                if (!root.Survives) DestroyNow(root);
        Clock.ResumeAll();
        Clock.Scale = 1;
        Pools.Clear();
        using (Build())
            try { build(); }
            catch (Exception error) { Log.Error($"the scene \"{Scenes.Active}\" is not whole: {error}"); }
        Ground.Build();
        Activation.SwitchOn(roots.ToArray());
    }
}
