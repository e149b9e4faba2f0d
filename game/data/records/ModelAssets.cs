/// <summary>The pictures, sounds and templates that model entries name, through the hub's cache.</summary>
public static class ModelAssets
{
    public static T? Load<T>(string path, string? otherwise = null) where T : class =>
        Hub.GetResourceCache<T>(path)
        ?? (otherwise == null ? null : Hub.GetResourceCache<T>(otherwise));

    public static SceneObject? Effect(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        var effect = Load<SceneObject>("Fx/" + name);
        if (effect == null) Log.Missing($"there is no effect \"{name}\"");
        return effect;
    }

    /// <summary>One of the files, another each time.</summary>
    public static AudioClip? AnySound(IReadOnlyList<string> files) => Any(files) is { } file ? Load<AudioClip>("Audio/" + file) : null;

    /// <summary>Sounds have a chance of their own, so that a muted game is the same fight.</summary>
    public static string? Any(IReadOnlyList<string> names) => names.Count == 0 ? null : names[Chance.Looks.Range(0, names.Count)];
}
