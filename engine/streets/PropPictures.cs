namespace Engine.Streets;

/// <summary>
/// Pictures of what can be hit, opened or picked up in a scene. Their names are "Props/gas_tank" for the thing as it is at
/// first and "Props/gas_tank/broken" for its other states. What a street can hold has a name too, as "Props/hydrant".
/// </summary>
public static class PropPictures
{
    public const string Folder = "Props/";
    /// <summary>Metres between a picture's lower edge and the ground: room for an outline.</summary>
    public const float Foot = .05f;

    /// <param name="Size">In metres. The thing stands on the lower edge, in the middle.</param>
    /// <param name="States">Beside the first one, which has no name.</param>
    public readonly record struct Prop(Vector2 Size, params string[] States);

    public static readonly IReadOnlyDictionary<string, Prop> All = new Dictionary<string, Prop>(StringComparer.OrdinalIgnoreCase)
    {
        // To be hit
        ["gift_box"] = new(new(1.8f, 1.3f), "open"),
        ["treasure_box"] = new(new(1.6f, 1.8f), "open"),
        ["gas_tank"] = new(new(.9f, 1.5f), "dented", "broken"),
        ["tomb"] = new(new(1.5f, 1.8f), "cracked", "broken"),
        ["obstacle"] = new(new(3.2f, 2.1f), "broken"),
        ["police_car"] = new(new(4.5f, 2.2f), "dented", "wreck"),
        ["energy_tower"] = new(new(4, 6.6f), "damaged", "fallen"),
        ["sandbag"] = new(new(1.1f, 1.9f)),
        ["football"] = new(new(.56f, .56f)),

        // To be picked up
        ["cash"] = new(new(.8f, .8f)),
        ["beef"] = new(new(.8f, .7f)),
        ["pork"] = new(new(.8f, .75f)),
        ["donut"] = new(new(.7f, .7f)),
        ["cake"] = new(new(.8f, .8f)),
        ["ammo_clip"] = new(new(.6f, .7f)),
        ["ammo_pouch"] = new(new(.8f, .8f)),
        ["money"] = new(new(.7f, .7f)),
        ["milk"] = new(new(.7f, .75f)),
        ["iron"] = new(new(.7f, .7f)),
        ["sugar"] = new(new(.7f, .7f)),
        ["bomb"] = new(new(.75f, .8f)),
        ["radiation"] = new(new(.7f, .7f)),

        // Thrown, or shown
        ["grenade"] = new(new(.44f, .5f)),
        ["zombie_ball"] = new(new(.5f, .5f)),
        ["position_mark"] = new(new(.9f, .7f)),
    };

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
