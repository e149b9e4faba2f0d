/// <summary>Smooth noise over the plane, 0 to 1: near places are alike, and every whole number is in the middle.</summary>
public static class Noise
{
    public static float At(float x, float y)
    {
        var (left, low) = (MathF.Floor(x), MathF.Floor(y));
        var (dx, dy) = (x - left, y - low);
        var (column, row) = ((int)left, (int)low);
        var bottom = float.Lerp(Slope(column, row, dx, dy), Slope(column + 1, row, dx - 1, dy), Ease(dx));
        var top = float.Lerp(Slope(column, row + 1, dx, dy - 1), Slope(column + 1, row + 1, dx - 1, dy - 1), Ease(dx));
        return Math.Clamp(float.Lerp(bottom, top, Ease(dy)) / MathF.Sqrt(2) + .5f, 0, 1);
    }

    static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    static float Slope(int column, int row, float dx, float dy)
    {
        var angle = new Chance((ulong)(uint)column << 32 | (uint)row).Value * MathF.Tau;
        return dx * MathF.Cos(angle) + dy * MathF.Sin(angle);
    }
}
