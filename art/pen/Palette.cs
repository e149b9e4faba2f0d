namespace Art.Pen;

/// <summary>The game's colours by name. Texts that describe drawings know colours only by these names.</summary>
public static class Palette
{
    /// <summary>Outlines: a very dark plum, never black.</summary>
    public static readonly Hue Ink = 0x1C1028;

    static readonly Dictionary<string, Hue> Names = Read("""
        ink 1C1028  night 3B1D52  dusk 5B2A6B   paper FFF3D4  cream FFE5AE  sand F2C887  tan C99058
        orange FF8B1E  amber FFB92E  yellow FFD93B  red EB3F35  cherry D9265C  pink FF6C9C  rose FFB3C4
        teal 17B3A3  mint 7FE0B8  green 5CB836  leaf 2F8A45  blue 2F74E6  sky 6CC6F5  navy 27357E  violet 8547DB  lilac C29BF2
        white FFFFFF  bone FFF7E6  black 33203F  steel A9B8CC  iron 6C7690  gun 4A4A66  gold FFC430  brass C98A2B  wood B4672F  bark 6F3B2A
        skin F7BE8F  fair FFDCC0  tanskin DE9A68  blush F08A6B  zombie A9C77A  dead 7FA36A  glass 8FE3F2  lock C9B39B  lockdark 8F7868
        """);

    /// <summary>A colour by name or as "#RRGGBB".</summary>
    public static Hue Get(string name) => name[0] == '#' ? Hue.Parse(name) : Names.TryGetValue(name, out var hue) ? hue : throw new FormatException($"There is no colour \"{name}\".");

    public static bool Has(string name) => Names.ContainsKey(name) || name.Length is 7 or 9 && name[0] == '#';

    static Dictionary<string, Hue> Read(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Chunk(2).ToDictionary(p => p[0], p => Hue.Parse("#" + p[1]));
}
