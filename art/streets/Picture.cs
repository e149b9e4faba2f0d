using System.Numerics;
using Theatre.Streets;
namespace Art.Streets;

/// <summary>A picture that many panels may show. Its edges are in metres round its own origin; it has an image once its studio has painted.</summary>
public sealed record Picture(string Key, string Layer, float Left, float Bottom, float Right, float Top)
{
    SKImage? image;

    public PackedPicture Pixels { get; internal set; } = null!;

    /// <summary>For those who draw without a window.</summary>
    public SKImage Image => image ??= Pixels.ToImage();

    /// <summary>The part that was kept: empty margins cost memory.</summary>
    internal SKRect Kept { get; set; } = new(0, 0, 1, 1);
    public float Width => Right - Left;
    public float Height => Top - Bottom;
    public long Bytes => 4L * Pixels.Width * Pixels.Height;
}

/// <summary>
/// A flat picture or plain colour hung in the street. That is all a window has to draw: quads, from far to near.
/// </summary>
/// <param name="Corner">The lower left one; U runs from it to the right, V up.</param>
/// <param name="Sort">Depth for the order of drawing, larger is further away.</param>
/// <param name="Glows">Is added to what lies behind it, as light is.</param>
/// <param name="OneSided">A side wall, seen only from where its picture is not mirrored.</param>
/// <param name="House">Middle of the house whose inside this is.</param>
/// <param name="Lit">Somebody has hung a lamp there for the night.</param>
/// <param name="OnlyInTheDark">Light that nobody sees by day.</param>
public sealed record Panel(Picture? Picture, Vector3 Corner, Vector3 U, Vector3 V, float Sort, Hue Tint, bool Glows = false, bool OneSided = false, float? House = null, Motion? Motion = null, bool Lit = false, bool OnlyInTheDark = false)
{
    /// <summary>The share of its colours that the night doesn't take.</summary>
    public float Keeps => Glows ? 1 : Lit ? .6f : 0;

    /// <summary>Rooms, side walls and yards are drawn before all fronts, and those furthest to the side first.</summary>
    public float Order(float cameraX) => House is { } x ? StreetLayout.Front + Street.Deep + MathF.Abs(x - cameraX) * .001f : Sort;

    /// <summary>The same panel without its picture's empty margins.</summary>
    internal Panel Trimmed()
    {
        if (Picture is not { } picture) return this;
        var kept = picture.Kept;
        return this with { Corner = Corner + U * kept.Left + V * (1 - kept.Bottom), U = U * kept.Width, V = V * kept.Height };
    }
}

public enum Movement : byte
{
    /// <summary>A tube that stutters now and then.</summary>
    Flicker,
    /// <summary>A light that breathes.</summary>
    Pulse,
    /// <summary>On and off, half of the time each.</summary>
    Blink,
    /// <summary>One of <see cref="Motion.Frames"/> pictures that take turns.</summary>
    Frame,
    /// <summary>Goes to the right and comes back from the left after <see cref="Motion.Way"/> metres.</summary>
    Drift,
    /// <summary>Hangs and swings.</summary>
    Swing,
}

/// <summary>How a panel moves. It follows from the time alone, so nobody has to keep a state.</summary>
/// <param name="Speed">Turns a second, for what drifts metres a second.</param>
/// <param name="Phase">0 to 1: keeps neighbours from moving alike. For frames the number of the frame.</param>
public sealed record Motion(Movement Movement, float Speed, float Phase, int Frames = 1, float Way = 0)
{
    /// <summary>What the panel's colour is multiplied by at a time in seconds. 0: leave it out.</summary>
    public float Light(float time)
    {
        var t = time * Speed + Phase;
        return Movement switch
        {
            Movement.Flicker => Stutter(t),
            Movement.Pulse => .82f + .18f * MathF.Sin(t * MathF.Tau),
            Movement.Blink => t % 1 < .5f ? 1 : 0,
            Movement.Frame => (int)(time * Speed) % Frames == (int)Phase ? 1 : 0,
            _ => 1,
        };
    }

    /// <summary>Where the panel lies, compared with its own place.</summary>
    public Vector3 Shift(float time) => Movement switch
    {
        Movement.Drift => new((time * Speed + Phase * Way) % Way, 0, 0),
        Movement.Swing => new(.05f * MathF.Sin((time * Speed + Phase) * MathF.Tau), 0, 0),
        _ => default,
    };

    /// <summary>Mostly on; out for three short moments of each turn.</summary>
    static float Stutter(float t)
    {
        t %= 1;
        return t is > .5f and < .52f or > .54f and < .6f or > .62f and < .63f ? .25f : 1;
    }
}
