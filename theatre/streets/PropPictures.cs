namespace Theatre.Streets;

/// <summary>
/// Pictures of what can be hit, opened or picked up in a scene. Their names are "Props/gas_tank" for the prop as it is at
/// first and "Props/gas_tank/broken" for its other states. Things of a street have names too, as "Props/hydrant".
/// </summary>
public static class PropPictures
{
    public const string Folder = "Props/";
    /// <summary>Metres between a picture's lower edge and the ground: room for an outline.</summary>
    public const float Foot = .05f;

    /// <param name="Size">In metres. The prop stands on the lower edge, in the middle.</param>
    /// <param name="States">Beside the first one, which has no name.</param>
    public readonly record struct Prop(Vector2 Size, params string[] States);

    [Kept("read once")] static readonly Lazy<Dictionary<string, Prop>> all = new(() => SourceText.Rows(Path.Combine(Figures.Cast.Main.Folder, "sizes", "props.txt"),
        row => (Name: row[0], Prop: new Prop(new(ThingSize.Metres(row[1]), ThingSize.Metres(row[2])), row[3..]))).ToDictionary(it => it.Name, it => it.Prop, StringComparer.OrdinalIgnoreCase));

    public static IReadOnlyDictionary<string, Prop> All => all.Value;

    public static IEnumerable<string> Names => All.SelectMany(p => p.Value.States.Select(s => $"{Folder}{p.Key}/{s}").Prepend(Folder + p.Key));

    /// <summary>None for a name that has no picture.</summary>
    public static Sprite? Find(string path)
    {
        if (!path.StartsWith(Folder, StringComparison.OrdinalIgnoreCase)) return null;
        var words = path.Split('/');
        if (words.Length == 2 && ThingSize.All.TryGetValue(words[1].ToLowerInvariant(), out var thing)) return new Sprite(path, new(thing.Width + .2f, thing.Height + .2f));
        if (words.Length > 3 || !All.TryGetValue(words[1], out var prop)) return null;
        return words.Length == 2 || prop.States.Contains(words[2]) ? new Sprite(path, prop.Size) : null;
    }

    /// <summary>A source of resources.</summary>
    public static object? Answer(string path, Type type) => type == typeof(Sprite) ? Find(path) : null;
}
