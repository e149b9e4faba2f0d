public partial class Brivor
{
    readonly Dictionary<string, object?> Caches = new(StringComparer.Ordinal);

    public SceneObject? GetResourceCache(string? path) => GetResourceCache<SceneObject>(path);

    /// <summary>The resource of that path, loaded once. What has died since, or was missing, is looked for again.</summary>
    public T? GetResourceCache<T>(string? path) where T : class
    {
        if (string.IsNullOrEmpty(path)) return null;
        if (Caches.TryGetValue(path, out var known) && known is T found && found.IsAlive()) return found;
        var loaded = Resources.Load<T>(path);
        Caches[path] = loaded;
        return loaded;
    }

    public void ClearCache() => Caches.Clear();
}
