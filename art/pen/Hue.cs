using System.Globalization;
namespace Art.Pen;

/// <summary>A colour, written 0xRRGGBB. Parts may lie above 1 while light is multiplied in.</summary>
public readonly record struct Hue(float R, float G, float B, float A = 1)
{
    public static readonly Hue White = 0xFFFFFF;

    public static implicit operator Hue(int rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);
    public static implicit operator Hue(SKColor c) => new(c.Red / 255f, c.Green / 255f, c.Blue / 255f, c.Alpha / 255f);
    public static implicit operator SKColor(Hue c) => new(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA".</summary>
    public static Hue Parse(string text)
    {
        if (text.Length is not (7 or 9) || !uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var digits))
            throw new FormatException($"\"{text}\" is no colour, which has six digits, or eight");
        return text.Length > 7 ? ((Hue)(int)(digits >> 8)).Fade((digits & 255) / 255f) : (Hue)(int)digits;
    }

    public Hue Mix(Hue other, float part) => new(R + (other.R - R) * part, G + (other.G - G) * part, B + (other.B - B) * part, A);
    public Hue Times(Hue light) => new(R * light.R, G * light.G, B * light.B, A);
    public Hue Fade(float alpha) => this with { A = A * alpha };

    /// <summary>Towards warm white.</summary>
    public Hue Light(float part = .35f) => Mix(0xFFF6E0, part);
    /// <summary>Towards the night: for walls and things in a street.</summary>
    public Hue Dark(float part = .2f) => Mix(0x1A1030, part);
    /// <summary>Darker, yet as colourful as before: for buttons, cards and toys.</summary>
    public Hue Deep(float part = .34f) => Mix(0x4A1650, part);
    /// <summary>The side away from the light: violet on cold colours, warm on gold and skin, which would turn brown otherwise.</summary>
    public Hue Shadow => Times(Shade);

    /// <summary>What a colour is multiplied by to get there.</summary>
    public Hue Shade => ((Hue)0xB58BB8).Mix(0xEC9C8A, Math.Clamp((R - B) * 1.1f, 0, 1));

    public float Brightness => R * .3f + G * .59f + B * .11f;

    static byte Byte(float part) => (byte)Math.Clamp(part * 255 + .5f, 0, 255);
}
