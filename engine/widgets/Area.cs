namespace Engine;

/// <summary>A rectangle of the interface, from its lower left corner; y points up.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Corner => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public Vector2 Middle => new(X + Width / 2, Y + Height / 2);
    public bool Holds(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    public Area Cut(Area by)
    {
        float x = MathF.Max(X, by.X), y = MathF.Max(Y, by.Y);
        return new(x, y, MathF.Max(0, MathF.Min(Right, by.Right) - x), MathF.Max(0, MathF.Min(Top, by.Top) - y));
    }

    /// <summary>The upright rectangle round this one after it was moved, turned or scaled.</summary>
    public Area Through(Matrix3x2 place)
    {
        Vector2 a = Vector2.Transform(Corner, place), b = Vector2.Transform(new(Right, Y), place), c = Vector2.Transform(new(X, Top), place), d = Vector2.Transform(new(Right, Top), place);
        Vector2 low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
