using System.Collections.Concurrent;
using Theatre.Streets;
namespace Art.Streets;

/// <summary>
/// Everything that makes one district look different from another. The text of a district in content/art/streets names
/// these properties; those that are required here must stand there.
/// </summary>
public sealed record Theme(string Key)
{
    /// <summary>Outline of the near row: tinted, never black.</summary>
    public required Hue Line { get; init; }
    /// <summary>Multiplies every colour that is not lit itself.</summary>
    public required Hue Ambient { get; init; }
    /// <summary>Distant layers drift towards this.</summary>
    public required Hue Haze { get; init; }
    /// <summary>Multiplied into a colour, it gives the shadow tone.</summary>
    public required Hue Shade { get; init; }
    /// <summary>From the top to the horizon.</summary>
    public required Hue[] Sky { get; init; }
    /// <summary>As many as <see cref="StreetLayout.Walls"/>.</summary>
    public required Hue[] Walls { get; init; }
    /// <summary>For signs, awnings and doors; as many as <see cref="StreetLayout.Accents"/>.</summary>
    public required Hue[] Accents { get; init; }
    /// <summary>Row behind the houses, middle skyline, far skyline.</summary>
    public required Hue[] Far { get; init; }

    public required Hue Road { get; init; }
    public required Hue Pave { get; init; }
    public required Hue Kerb { get; init; }
    public required Hue Glass { get; init; }
    public required Hue Roof { get; init; }
    public required Hue Leaf { get; init; }
    public Hue Glow { get; init; } = 0xFFD27A;
    public Hue Wood { get; init; } = 0x9A6A4A;
    /// <summary>In the windows of old houses.</summary>
    public Hue? Paper { get; init; }
    /// <summary>Inside old shops.</summary>
    public Hue Room { get; init; } = 0x8A7468;
    public Hue? Ridge { get; init; }
    public Hue? RidgeLine { get; init; }
    public Hue? Fence { get; init; }
    /// <summary>Of pigeons.</summary>
    public Hue Feathers { get; init; } = 0xA8A8B4;
    public Hue Clouds { get; init; } = Hue.White;
    /// <summary>How much clouds have that colour and not the sky's.</summary>
    public float CloudTint { get; init; } = 1;
    /// <summary>Of title pages that show this district: sky, its light, the sun, far and near houses.</summary>
    public required Hue[] Page { get; init; }
    /// <summary>What stands before the sun there, from behind to before: "near", "far", "sun", "roof", "trim" or "edge", and the path of a shape.</summary>
    public (string Tone, SKPath Shape)[] PageLandmark { get; init; } = [];
    /// <summary>How high the nearest houses stand there.</summary>
    public float PageHouses { get; init; } = 150;
    /// <summary>Blossom, where it differs from the leaves.</summary>
    public Hue? Tree { get; init; }

    /// <summary>Part of the windows that are lit.</summary>
    public float LitWindows { get; init; }
    /// <summary>How much signs are tubes of light.</summary>
    public float Neon { get; init; }
    /// <summary>How much the road mirrors lights.</summary>
    public float Wet { get; init; }
    /// <summary>How far lamps can be seen to shine.</summary>
    public float LampPool { get; init; }
    /// <summary>What is left of every colour in the dark, but of lamps.</summary>
    public Hue Dark { get; init; } = new(.30f, .31f, .55f);
    /// <summary>The sun stands low behind the houses: long shadows, beams through the gaps.</summary>
    public bool LowSun { get; init; }

    /// <summary>How far tiled roofs reach over the walls: less where they stand beside shops, whose signs they would hide.</summary>
    public float Eaves { get; init; } = .6f;

    /// <summary>How many shops stand back behind pillars.</summary>
    public float Arcades { get; init; } = .7f;
    /// <summary>How far the bars of old windows stand out.</summary>
    public float Bars { get; init; } = .45f;
    /// <summary>Metres by which the ends of a ridge rise.</summary>
    public float RidgeTail { get; init; } = .62f;
    public bool Vines { get; init; }
    public bool CrackedWalls { get; init; }
    public bool CarvedSigns { get; init; }

    [Words(typeof(Drawings.Landmark), One = true)] public required string Landmark { get; init; }
    [Words("low high moon grin", One = true)] public string Sun { get; init; } = "high";
    [Words("rail tiles spikes hedge", One = true)] public string FenceTop { get; init; } = "rail";
    /// <summary>What passes before the fighters' feet.</summary>
    [Words(typeof(Foreground), One = true)] public string Near { get; init; } = "chain";
    /// <summary>What hangs between the lamps.</summary>
    [Words("cables lanterns leaves", One = true)] public string Wires { get; init; } = "cables";
    [Words(typeof(Skyline), One = true)] public string Skyline { get; init; } = "tower";
    [Words(typeof(Paving), One = true)] public string Ground { get; init; } = "asphalt";

    /// <summary>On the upper floors, one under the other.</summary>
    public required string[] TallSigns { get; init; }
    public required Sign[] Signs { get; init; }

    // Words with weights, where there is a choice.
    [Words(typeof(Roofs))] public string Tops { get; init; } = "tank shed plants antenna none";
    [Words(typeof(Window))] public string Windows { get; init; } = "grille:3 slide:3 balcony:2 wide:1";
    [Words(typeof(ShopFront))] public string Fronts { get; init; } = "glass:3 counter:3 shutter:1.3 curtain:2 door:1";
    [Words(typeof(RoadMark))] public string Marks { get; init; } = "manhole:2 patch:3 crack:2 stain:2 crossing:.7 slow:.7";
    [Words(typeof(ThingSize))] public string Yard { get; init; } = "car:3 tree:2 taxi:1 boxes:1";
    /// <summary>Where lines hang between the lamps; 0: none.</summary>
    public float WireHeight { get; init; } = 6.1f;

    [Kept("read once")] static readonly ConcurrentDictionary<string, Theme> known = [];

    /// <summary>A district whose text has a mistake gets the colours of the next one without: nobody's game ends for it.</summary>
    public static Theme Get(string district) => known.GetOrAdd(district, static district =>
    {
        foreach (var name in District.Names.Prepend(district))
            try { return Read(name); }
            catch (FormatException mistake) { Log.Error(mistake.Message); }
        throw new FormatException("No district has a text without a mistake.");
    });

    static Theme Read(string district)
    {
        var theme = SourceFields.Read<Theme>(district, District.File(district), Value, foreign: name => SourceFields.Has(typeof(District), name));
        if ((theme.Walls.Length, theme.Accents.Length) != (StreetLayout.Walls, StreetLayout.Accents))
            throw new FormatException($"the district {district} needs {StreetLayout.Walls} walls and {StreetLayout.Accents} accents");
        if ((theme.Sky.Length, theme.Far.Length, theme.Page.Length) != (5, 3, 5))
            throw new FormatException($"{District.File(district)}: sky needs 5 colours, far 3 and page 5");
        return theme;
    }

    static object? Value(Type type, string text) =>
        type == typeof(Hue) || type == typeof(Hue?) ? Hue.Parse(text)
        : type == typeof(Hue[]) ? text.Split(' ').Select(Hue.Parse).ToArray()
        : type == typeof(Sign[]) ? text.Split('\n').Select(Drawn).ToArray()
        : type == typeof((string, SKPath)[]) ? text.Split('\n').Select(line => line.Split(' ', 2)).Select(words => (words[0], Paths.Svg(words[^1]))).ToArray()
        : null;

    static Sign Drawn(string text)
    {
        var sign = Sign.Read(text);
        return PictureBook.Main.Signs.Contains(sign.Icon) ? sign : throw new FormatException($"{sign.Name}: {SourceFields.Unknown(sign.Icon, PictureBook.Main.Signs)}");
    }
}
