using System.Buffers;
using Art.Pen;
using SkiaSharp;

namespace Desktop.Drawing;

/// <summary>
/// Finds the largest rectangle of a picture through which nothing shines. It needs no blending, which costs most on a
/// machine without a graphics card, and behind it nothing is painted at all.
/// </summary>
static unsafe class Cores
{
    const int Near = 2;                                             // pixels round a cell that must be solid, too, since smoothing mixes them

    /// <param name="cell">Pixels: what the rectangle's sides are multiples of.</param>
    /// <param name="least">Cells from which one is worth the work.</param>
    public static SKRectI[] Find(PackedPicture picture, IEnumerable<SKRectI> parts, int cell, int least)
    {
        int columns = picture.Width / cell, rows = picture.Height / cell;
        var solid = Solid(picture, columns, rows, cell);
        return [.. parts.Select(part => Largest(solid, columns, new((part.Left + cell - 1) / cell, (part.Top + cell - 1) / cell, part.Right / cell, part.Bottom / cell)))
            .Select(found => found.Width * found.Height < least ? default : new SKRectI(found.Left * cell, found.Top * cell, found.Right * cell, found.Bottom * cell))];
    }

    static bool[] Solid(PackedPicture picture, int columns, int rows, int cell)
    {
        var (width, height) = (picture.Width, cell + 2 * Near);
        var solid = new bool[columns * rows];
        var pixels = ArrayPool<uint>.Shared.Rent(width * height);
        for (var row = 1; row < rows - 1; row++)                    // the rim fades
        {
            fixed (uint* to = pixels) picture.CopyTo(to, width, 0, row * cell - Near, width, height);
            for (var column = 1; column < columns - 1; column++)
            {
                var all = ~0u;
                for (var y = 0; y < height && all >> 24 == 255; y++)
                    foreach (var pixel in pixels.AsSpan(y * width + column * cell - Near, height)) all &= pixel;
                solid[row * columns + column] = all >> 24 == 255;
            }
        }
        ArrayPool<uint>.Shared.Return(pixels);
        return solid;
    }

    static SKRectI Largest(bool[] solid, int columns, SKRectI part)
    {
        if (part.Width <= 0) return default;
        var tall = new int[part.Width];                             // solid cells upwards from this row
        var (best, most) = (SKRectI.Empty, 0);
        for (var y = part.Top; y < part.Bottom; y++)
        {
            for (var x = 0; x < tall.Length; x++) tall[x] = solid[y * columns + part.Left + x] ? tall[x] + 1 : 0;
            for (var x = 0; x < tall.Length; x++)
                for (int to = x, low = int.MaxValue; to < tall.Length && tall[to] > 0; to++)
                {
                    low = Math.Min(low, tall[to]);
                    if (low * (to - x + 1) > most) (most, best) = (low * (to - x + 1), new(part.Left + x, y - low + 1, part.Left + to + 1, y + 1));
                }
        }
        return best;
    }
}
