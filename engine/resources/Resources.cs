namespace Engine;

/// <summary>
/// Everything that is loaded by path: templates, pictures, sounds, skeletons. Content provides them; letter case in paths
/// doesn't matter; the same path gives the same object; what is missing gives none without fuss.
/// </summary>
public static class Resources
{
    [Kept("content names its sources once, at program start")] static readonly List<Func<string, Type, object?>> sources = [];

    // Templates can be written to, so each world loads its own.
    [WorldState] static readonly Dictionary<Type, Dictionary<string, object?>> loaded = [];
    static readonly Lock loading = new();

    /// <summary>A source answers paths that it knows with a new object of the asked type, others with null. It keeps no templates itself.</summary>
    public static void AddSource(Func<string, Type, object?> source) => sources.Add(source);

    /// <summary>The resource, or for a component type that component on the template of that path.</summary>
    public static T? Load<T>(string path) where T : class
    {
        lock (loading)
        {
            if (!loaded.TryGetValue(typeof(T), out var known)) loaded[typeof(T)] = known = new(StringComparer.OrdinalIgnoreCase);
            if (known.TryGetValue(path, out var before)) return (T?)before;
            var found = IsSafe(path) ? Find<T>(path) : null;
            known[path] = found;
            return found;
        }
    }

    static T? Find<T>(string path) where T : class
    {
        if ((typeof(Component).IsAssignableFrom(typeof(T)) || typeof(T).IsInterface)
            && Load<SceneObject>(path)?.GetBelow<T>(includeInactive: true) is { } component) return component;
        foreach (var source in sources)
            try
            {
                if (source(path, typeof(T)) is T found) return found;
            }
            catch (Exception error) { Log.Error($"\"{path}\" could not be made: {error}"); }
        return null;
    }

    /// <summary>Names come from tables and from other players' cards: no way out of the resource folders.</summary>
    static bool IsSafe(string path) => path.Length > 0 && !path.Contains("..") && !path.Contains('\\') && path[0] != '/' && !path.Contains(':');
}
