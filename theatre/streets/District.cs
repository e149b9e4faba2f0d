using System.Collections.Concurrent;

namespace Theatre.Streets;

/// <summary>
/// What is built and what stands about in a district, as words with weights. Each has a text in content/art/streets, which
/// holds its colours and signs too: those are the painter's business.
/// </summary>
public sealed record District(string Name)
{
    [Words("shop roofed gap")] public string Houses { get; init; } = "shop:5 gap:1";
    [Words("1 2 3 4 5 6 7 8 9")] public string Floors { get; init; } = "1:3 2:4 3:3";
    /// <summary>Things on the pavement, behind the strip where one walks.</summary>
    [Words(typeof(ThingSize))] public string Things { get; init; } = "bin:1";
    [Words(typeof(ThingSize), One = true)] public string Lamp { get; init; } = "pole";
    /// <summary>How likely a house has a tall narrow sign at one side.</summary>
    public float Blades { get; init; } = .45f;
    /// <summary>Missions with this background on the map play here.</summary>
    public string Map { get; init; } = "";

    [Kept("read once")] static readonly ConcurrentDictionary<string, District> known = [];

    static string Folder => Path.Combine(Figures.Cast.Main.Folder, "streets");
    public static string File(string name) => Path.Combine(Folder, name + ".txt");

    public static IEnumerable<string> Names => Directory.EnumerateFiles(Folder, "*.txt").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal);
    public static IEnumerable<District> All => Names.Select(Get);

    public static District Get(string name) => known.GetOrAdd(name, static name =>
    {
        if (!Names.Contains(name)) throw new ArgumentException($"There is no district {name}, only {string.Join(", ", Names)}.");
        try
        {
            return SourceFields.Read<District>(name, File(name), foreign: _ => true);
        }
        catch (FormatException mistake)
        {
            Log.Error(mistake.Message);                             // a plain street is better than none
            return new(name);
        }
    });
}
