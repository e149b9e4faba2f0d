namespace Desktop.Drawing;

/// <summary>Colours as the shader takes them: premultiplied bytes. Light has no alpha, so one blend state serves both.</summary>
static class Tint
{
    public const uint White = ~0u;

    public static uint Of(float r, float g, float b, float a = 1, bool light = false) => Byte(r * a) | Byte(g * a) << 8 | Byte(b * a) << 16 | (light ? 0 : Byte(a) << 24);
    public static uint Of(Colour c) => Of(c.R, c.G, c.B, c.A);
    public static uint Of(Colour a, Colour b) => Of(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>A colour as it is seen in a light.</summary>
    public static uint In(uint colour, Vector3 light) =>
        (uint)((colour & 255) * light.X) | (uint)((colour >> 8 & 255) * light.Y) << 8 | (uint)((colour >> 16 & 255) * light.Z) << 16 | colour & 0xFF000000;

    /// <summary>Takes a colour that is premultiplied already.</summary>
    public static uint Of(Vector4 c) => Byte(c.X) | Byte(c.Y) << 8 | Byte(c.Z) << 16 | Byte(c.W) << 24;

    /// <summary>What the shader adds to a picture: how much it shines in a colour, and how grey it is.</summary>
    public static uint Mark(Colour glow, float grey) => Byte(glow.R * glow.A) | Byte(glow.G * glow.A) << 8 | Byte(glow.B * glow.A) << 16 | Byte(grey) << 24;

    static uint Byte(float v) => (uint)(Math.Clamp(v, 0, 1) * 255 + .5f);
}
