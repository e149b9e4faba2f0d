namespace Engine;

/// <summary>
/// Everything that is loaded by path: templates, pictures, sounds, skeletons. Content provides them; letter case in paths
/// doesn't matter; the same path gives the same object; what is missing gives none without fuss.
/// </summary>
public static class Resources
{
    static readonly List<Func<string, Type, object?>> sources = [];
    static readonly Dictionary<(string, Type), object?> loaded = [];

    /// <summary>A source answers paths that it knows with an object of the asked type, others with null.</summary>
    public static void AddSource(Func<string, Type, object?> source) => sources.Add(source);

    /// <summary>The resource, or for a component type that component on the template of that path.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (!IsSafe(path)) return null;
        var key = (path.ToUpperInvariant(), typeof(T));
        lock (loaded)
        {
            if (loaded.TryGetValue(key, out var known)) return (T?)known;
            object? found = null;
            if (typeof(Component).IsAssignableFrom(typeof(T)) || typeof(T).IsInterface)
                found = Load<SceneObject>(path)?.GetBelow<T>(includeInactive: true);
            for (var i = 0; i < sources.Count && found == null; i++) found = sources[i](path, typeof(T)) as T;
            loaded[key] = found;
            return (T?)found;
        }
    }

    /// <summary>Names come from tables and from other players' cards: no way out of the resource folders.</summary>
    static bool IsSafe(string path) => path.Length > 0 && !path.Contains("..") && !path.Contains('\\') && path[0] != '/' && !path.Contains(':');
}
