using System.Numerics;
using Theatre.Streets;
using static Art.Pen.Paths;
namespace Art.Streets;

/// <summary>
/// The pictures of a street, hung where its plan says. Painting takes some tenths of a second and may be done on any thread.
/// The parts are in files of their own: backdrop, houses and things.
/// </summary>
public sealed partial class Street
{
    public const float Deep = 5;                                    // depth of a house
    const float Front = StreetLayout.Front;
    const float NearDensity = 84, ThingDensity = 112;               // pixels for a metre: what the camera shows at that depth

    readonly StreetLayout layout;
    readonly StreetStudio studio;
    readonly Chance chance;
    readonly int seed;
    readonly List<Panel> panels = [];
    float? house;                                                   // middle of the house or yard whose inside is being hung

    public Theme Theme { get; }
    public float Length => layout.Length;
    /// <summary>x of the middle of the district's landmark, or of the street when it is too short for one.</summary>
    public float LandmarkX => layout.Houses.FirstOrDefault(h => h.Kind == "landmark") is { } h ? h.X + h.Width / 2 : Length / 2;
    /// <summary>Everything there is to draw, in no order.</summary>
    public IReadOnlyList<Panel> Panels { get; }
    public IReadOnlyCollection<Picture> Pictures => studio.Pictures;

    /// <param name="sharpness">1 for a screen of 1080 lines.</param>
    public Street(StreetPlan plan, float sharpness = 1, PictureArchive? archive = null)
    {
        layout = plan.Layout;
        Theme = layout.HasPower ? Theme.Get(plan.District) : Theme.Get(plan.District) with { Neon = 0, Wet = 0, LampPool = 0, LitWindows = 0 };
        seed = plan.Seed;
        studio = new(Theme, sharpness, archive);
        chance = new((ulong)seed);
        Backdrop();
        Ground();
        foreach (var h in layout.Houses) Build(h);
        Furnish();
        studio.Finish(FormattableString.Invariant($"{plan.Key} {sharpness}\n{File.ReadAllText(District.File(plan.District))}\n{string.Join(' ', ThingSize.All)}"));
        Panels = panels.ConvertAll(p => p.Trimmed());
    }

    /// <summary>The street in the dark. The window fades from one to the other.</summary>
    public IEnumerable<Panel> InTheDark => Panels.Select(p => p with { Tint = p.Tint.Times(Theme.Dark.Mix(Hue.White, p.Keeps)) });

    // How pictures hang in the world

    void Hang(Picture? picture, Vector3 corner, Vector3 u, Vector3 v, float sort, Hue? tint = null, bool glows = false, bool oneSided = false, Motion? motion = null, bool lit = false, bool onlyInTheDark = false) =>
        panels.Add(new(picture, corner, u, v, sort, tint ?? Hue.White, glows, oneSided, house, motion, lit, onlyInTheDark));

    /// <summary>Upright, facing the camera, the picture's own origin at x, y, z.</summary>
    void Stand(Picture picture, float x, float y, float z, Motion? motion = null, bool lit = false) =>
        Hang(picture, new(x + picture.Left, y + picture.Bottom, z), new(picture.Width, 0, 0), new(0, picture.Height, 0), z, motion: motion, lit: lit);

    void Lay(Picture picture, float x, float z, float width, float depth, Hue tint, float order, bool glows = false, Motion? motion = null) =>
        Hang(picture, new(x, .004f, z), new(width, 0, 0), new(0, 0, depth), Front + order, tint, glows, motion: motion);

    /// <summary>A wall that runs into the depth, seen from the right or from the left.</summary>
    void Wall(Picture? picture, float x, float y, float z, float depth, float height, bool seenFromRight, float sort, Hue? tint = null) =>
        Hang(picture, new(x, y, seenFromRight ? z : z + depth), new(0, 0, seenFromRight ? depth : -depth), new(0, height, 0), sort, tint, oneSided: true);

    void Halo(float x, float y, float z, float radius, Hue colour, Motion? motion = null) =>
        Hang(Glow, new(x - radius, y - radius, z), new(2 * radius, 0, 0), new(0, 2 * radius, 0), z - .02f, colour, true, motion: motion, onlyInTheDark: ByDay);

    /// <summary>Light on the ground.</summary>
    void Pool(float x, float z, float rx, float rz, Hue colour, Motion? motion = null) =>
        Hang(Glow, new(x - rx, .004f, z - rz), new(2 * rx, 0, 0), new(0, 0, 2 * rz), Front + .05f, colour, true, motion: motion, onlyInTheDark: ByDay);

    void Shade(float x, float z, float rx, float rz) => Lay(Glow, x - rx, z - rz, 2 * rx, 2 * rz, Theme.Line.Fade(.5f), .05f);

    /// <summary>Nobody sees lamps shine in the sun. What they give in the dark.</summary>
    bool ByDay => Theme.LampPool == 0;
    float LampPool => ByDay ? .6f : Theme.LampPool;

    /// <summary>What a plain panel must be tinted with to look like a painted thing.</summary>
    Hue InLight(Hue colour) => colour.Times(Theme.Ambient);

    // Light: five small pictures, tinted and stretched

    static SKColor White(byte alpha) => new(255, 255, 255, alpha);

    Picture Light(string key, float height, Action<StreetInk> draw) => studio.Paint(key, "light", 0, 0, 1, height, 96, 5, ink =>
    {
        ink.Lit = true;
        draw(ink);
    });

    static void Flood(Ink ink, SKShader shader, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var brush = new SKPaint { Shader = shader, BlendMode = mode };
        ink.Canvas.DrawPaint(brush);
        shader.Dispose();
    }

    Picture Glow => Light("glow", 1, ink => Flood(ink, SKShader.CreateRadialGradient(new(.5f, .5f), .5f, [White(255), White(90), White(0)], [0, .4f, 1], SKShaderTileMode.Clamp)));

    Picture Fog => Light("fog", 1, ink => ink.Gradient(Rect(0, 0, 1, 1), 0, 1, (0, Hue.White), (.35f, Hue.White.Fade(.6f)), (1, Hue.White.Fade(0))));

    /// <summary>A plain surface whose edges are smooth, unlike those of a panel without a picture.</summary>
    Picture Plain => Light("plain", 1, ink => ink.Canvas.Clear(SKColors.White));

    /// <summary>Falls on the ground from a gap or a window: strong at the far end, soft sides.</summary>
    Picture Beam => Light("beam", 1, ink =>
    {
        ink.Gradient(Rect(0, 0, 1, 1), 1, 0, (0, Hue.White), (.5f, Hue.White.Fade(.45f)), (1, Hue.White.Fade(0)));
        Flood(ink, SKShader.CreateLinearGradient(new(0, 0), new(1, 0), [White(0), White(255), White(255), White(0)], [0, .14f, .86f, 1], SKShaderTileMode.Clamp), SKBlendMode.DstIn);
    });

    /// <summary>A neon sign in a wet road: a stack of strokes.</summary>
    Picture Streak => Light("streak", 2, ink =>
    {
        for (var k = 0; k < 13; k++)
        {
            var part = .25f + .75f * k / 12f;
            var wide = part * ink.Chance.Between(.55f, .95f);
            ink.Soft(Rect(.5f - wide / 2 + ink.Chance.Between(-.06f, .06f), .08f + k * .145f, wide, .075f, .037f), Hue.White.Fade(part), .012f);
        }
    });
}
