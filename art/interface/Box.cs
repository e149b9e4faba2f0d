namespace Art.Interface;

/// <summary>A rectangle that can be cut; y points down, as on the canvases here.</summary>
public readonly record struct Box(float X, float Y, float W, float H)
{
    public float Right => X + W;
    public float Bottom => Y + H;
    public float CX => X + W / 2;
    public float CY => Y + H / 2;

    public static implicit operator SKRect(Box b) => new(b.X, b.Y, b.Right, b.Bottom);
    public static Box At(float cx, float cy, float w, float h) => new(cx - w / 2, cy - h / 2, w, h);

    public Box Pad(float a) => Pad(a, a);
    public Box Pad(float x, float y) => new(X + x, Y + y, W - 2 * x, H - 2 * y);
    public Box Mid(float w, float h) => At(CX, CY, w, h);
}
