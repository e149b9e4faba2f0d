using Engine.Streets;
namespace Art.Streets;

/// <summary>Everything that makes one district look different from another. A new district is one more entry here and in <see cref="District"/>.</summary>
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

    // Words with weights, where there is a choice.
    public string Tops { get; init; } = "tank shed plants antenna none";
    public string Windows { get; init; } = "grille:3 slide:3 balcony:2 wide:1";
    public string Fronts { get; init; } = "glass:3 counter:3 shutter:1.3 curtain:2 door:1";
    public string Yard { get; init; } = "car:3 tree:2 taxi:1 boxes:1";
    public string Skyline { get; init; } = "tower";
    public string Ground { get; init; } = "asphalt";
    /// <summary>Where lines hang between the lamps; 0: none.</summary>
    public float WireHeight { get; init; } = 6.1f;

    public static readonly Theme[] All =
    [
        new("sunset")
        {
            Line = 0x47264A, Ambient = new(1, .90f, .86f), Haze = 0xF7A36B, Shade = 0xA98FC4,
            Sky = [0x59458F, 0xB4548F, 0xF2796B, 0xFFB066, 0xFFE09A],
            Walls = [0xD99A7C, 0xC98A8E, 0xB795A8, 0xE0B48C, 0x8FA3A8, 0xC9A0B4, 0xDDBB9C],
            Accents = [0xD8504A, 0x2F8F8C, 0xE89A2E, 0x7A5AA6, 0x3F74A8, 0xC8487A],
            Far = [0x9C5F7E, 0xC06E7F, 0xE58B76],
            Road = 0x84688A, Pave = 0xB48E98, Kerb = 0xD3A99F, Glass = 0x6E6488, Roof = 0x9A6478, Leaf = 0x6F8F5E,
            LitWindows = .25f, LampPool = .25f, LowSun = true,
        },
        new("night")
        {
            Line = 0x0E1030, Ambient = new(.40f, .42f, .74f), Haze = 0x2B2C78, Shade = 0x9A94D8,
            Sky = [0x0A0E2C, 0x151B4E, 0x2B2C78, 0x5A3A96, 0x9A4AA0],
            Walls = [0x9AA0B8, 0xA88AA8, 0x8898B0, 0xB0A0A0, 0x8A8AC0, 0x7FA0A8, 0xA898B8],
            Accents = [0xFF4FA3, 0x3FE0F5, 0xFFD84A, 0x66F09A, 0xFF7A4A, 0xB07CFF],
            Far = [0x22265C, 0x2A2C70, 0x3F3688],
            Road = 0x6A72A0, Pave = 0x8088B4, Kerb = 0xA0A8D0, Glass = 0x56608C, Glow = 0xFFD98A, Roof = 0x707898, Leaf = 0x5A8A7A,
            LitWindows = .45f, Neon = 1, Wet = 1, LampPool = .55f,
        },
        new("redroof")
        {
            Line = 0x4A2A28, Ambient = new(1, .98f, .93f), Haze = 0xE6EBD2, Shade = 0xB3A0B4,
            Sky = [0x58AFC6, 0x8CCFCB, 0xC4E6D0, 0xF3F0CF, 0xFFF3D2],
            Walls = [0xF0E0C2, 0xE6C890, 0xEFE6D2, 0xD8A88C, 0xC4CCAC, 0xE8D4C4, 0xD2BC9A],
            Accents = [0xC9402F, 0x2E7F78, 0xD99A2B, 0x7A4A32, 0x4A6A9A, 0xA03A5A],
            Far = [0x86AE9C, 0x9CC3B2, 0xA9CFBC],
            Road = 0xC4AE92, Pave = 0xD2BEA0, Kerb = 0xE0CFB2, Glass = 0x8A6248, Roof = 0xCC4B35, Leaf = 0x7FA55C, Wood = 0x9A4A34, Tree = 0xF2AEB0,
            Skyline = "pagoda", Ground = "slabs", Yard = "tree:2 jar:1 plant:1", WireHeight = 5,
        },
        new("green")
        {
            Line = 0x24463F, Ambient = new(.98f, 1, .95f), Haze = 0xD9F2DC, Shade = 0x96B4BC,
            Sky = [0x63C3CF, 0x97DDD3, 0xC8EFD6, 0xEBF8DA, 0xFFFBE2],
            Walls = [0xEFEBDC, 0xD8E2CC, 0xC4D8CF, 0xE6D8BE, 0xD2C3A4, 0xE2D2CC, 0xC8CCB4],
            Accents = [0x3F9A6C, 0xE8A63A, 0x2F8AA0, 0xE0705A, 0x86B440, 0x8A6AB0],
            Far = [0x8CC4A6, 0xA6D6BC, 0xC3E7D0],
            Road = 0x9CB0A6, Pave = 0xBCCBB4, Kerb = 0xD5DEC8, Glass = 0x7FB2B4, Roof = 0x7FA08C, Leaf = 0x69AE55, Wood = 0xC0905C,
            Tops = "garden:4 solar:2 plants:2", Windows = "planter:4 round:2 wide:2", Yard = "tree:3 bike:1 plant:2", Skyline = "eco", Ground = "pavers", WireHeight = 5,
        },
        new("hell")
        {
            Line = 0x1E0812, Ambient = new(.80f, .62f, .64f), Haze = 0xA32A22, Shade = 0x9A7A9A,
            Sky = [0x16060F, 0x3E0C1A, 0x84191E, 0xD2451F, 0xFF9A3A],
            Walls = [0x84707C, 0x7A6270, 0x907478, 0x6E6474, 0x8C6A64, 0x786C84, 0x94807C],
            Accents = [0xE8452A, 0xF09A2A, 0x6FD08A, 0xB05AC8, 0xE0D0B0, 0x5A9AC8],
            Far = [0x54182A, 0x721D26, 0x9C2B24],
            Road = 0x6E5660, Pave = 0x84666C, Kerb = 0x9C7C7C, Glass = 0x3A2030, Glow = 0xFF8A35, Roof = 0x6A3A48, Leaf = 0x6A5A4A, Wood = 0x6A4A4A,
            LitWindows = .5f, Neon = .35f, LampPool = .45f, Eaves = .2f,
            Tops = "broken:4 horns:3", Windows = "gothic:4 arch:1", Yard = "tomb:5 deadtree:2 skulls:1", Skyline = "spire", Ground = "lava", WireHeight = 0,
        },
    ];

    public static Theme Get(string key) => Array.Find(All, t => t.Key == key) ?? throw new ArgumentException($"No colours for a district {key}.");
}
