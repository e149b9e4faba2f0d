namespace Desktop.Drawing;

/// <summary>Colour multiplies the premultiplied picture; Mark makes it flash (r, g, b) and takes its colour away (a).</summary>
struct Vertex
{
    public Vector3 At;
    public ushort U, V;
    public uint Colour, Mark;
}

/// <summary>A place on a texture, in parts of 65535.</summary>
readonly record struct Spot(uint Texture, ushort U0, ushort V0, ushort U1, ushort V1)
{
    /// <summary>A part of it; all four from 0 to 1.</summary>
    public Spot Cut(float left, float top, float right, float bottom)
    {
        float w = U1 - U0, h = V1 - V0;
        return this with { U0 = (ushort)(U0 + w * left + .5f), V0 = (ushort)(V0 + h * top + .5f), U1 = (ushort)(U0 + w * right + .5f), V1 = (ushort)(V0 + h * bottom + .5f) };
    }
}

/// <summary>A part of a picture through which nothing shines, from 0 to 1.</summary>
readonly record struct Core(float Left, float Top, float Right, float Bottom);
