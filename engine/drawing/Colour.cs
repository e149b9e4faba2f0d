/*
 * An immutable colour of four floats, with common ones ready-made and methods that return changed
 * copies.
 */
namespace Engine;

/// <summary>Red, green, blue and alpha from 0 to 1, as the screen shows them.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    /// <summary>
    /// Clear is white without alpha, so a blend from it to White changes nothing but alpha.
    /// </summary>
    public static readonly Colour White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(1, 1, 1, 0), Red = new(1, 0, 0), Green = new(0, 1, 0),
        Blue = new(0, 0, 1), Yellow = new(1, .92f, .016f), Grey = new(.5f, .5f, .5f);

    public Colour With(float alpha) => this with { A = alpha };
    public static Colour Lerp(Colour a, Colour b, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new(a.R + (b.R - a.R) * share, a.G + (b.G - a.G) * share, a.B + (b.B - a.B) * share, a.A + (b.A - a.A) * share);
    }
}
