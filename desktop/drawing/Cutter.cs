using System.Buffers;
using Art.Pen;
using SkiaSharp;

namespace Desktop.Drawing;

/// <param name="Solid">Nothing shines through.</param>
readonly record struct Cut(SKRectI Part, bool Solid);

/// <summary>
/// Cuts pictures into solid parts, others, and emptiness, which isn't drawn. What has to be blended costs most on a machine
/// without a graphics card, and behind something solid nothing is drawn at all.
/// </summary>
static unsafe class Cutter
{
    const int Cell = 16;                                            // pixels
    const int Near = 2;                                             // pixels round a cell that must be like it, since smoothing mixes them
    const int Worth = 8;                                            // cells from which a solid part is one by itself
    const int MostSolid = 8;                                        // parts of a picture

    enum Kind : byte { Empty, Mixed, Solid }

    /// <summary>The largest solid part comes first. The parts lie side by side and cover all that is to be seen.</summary>
    public static Cut[] Parts(PackedPicture picture)
    {
        int columns = (picture.Width + Cell - 1) / Cell, rows = (picture.Height + Cell - 1) / Cell;
        var cells = Sort(picture, columns, rows);
        var parts = new List<Cut>();
        while (parts.Count < MostSolid && Largest(cells, columns, rows) is var found && found.Width * found.Height >= Worth) Take(found, true);
        for (var at = 0; at < cells.Length; at++)
        {
            if (cells[at] == Kind.Empty) continue;
            int x = at % columns, y = at / columns, right = x + 1, bottom = y + 1;
            while (right < columns && cells[y * columns + right] != Kind.Empty) right++;
            while (bottom < rows && !cells.AsSpan(bottom * columns + x, right - x).Contains(Kind.Empty)) bottom++;
            Take(new(x, y, right, bottom), false);
        }
        return [.. parts];

        void Take(SKRectI part, bool solid)
        {
            for (var y = part.Top; y < part.Bottom; y++) cells.AsSpan(y * columns + part.Left, part.Width).Clear();
            parts.Add(new(new(part.Left * Cell, part.Top * Cell, Math.Min(part.Right * Cell, picture.Width), Math.Min(part.Bottom * Cell, picture.Height)), solid));
        }
    }

    static Kind[] Sort(PackedPicture picture, int columns, int rows)
    {
        int w = picture.Width, h = picture.Height;
        var cells = new Kind[columns * rows];
        var pixels = ArrayPool<uint>.Shared.Rent(w * (Cell + 2 * Near));
        for (var row = 0; row < rows; row++)
        {
            int top = Math.Max(0, row * Cell - Near), bottom = Math.Min(h, row * Cell + Cell + Near);
            fixed (uint* to = pixels) picture.CopyTo(to, w, 0, top, w, bottom - top);
            for (var column = 0; column < columns; column++)
            {
                int left = Math.Max(0, column * Cell - Near), right = Math.Min(w, column * Cell + Cell + Near);
                bool empty = true, solid = row > 0 && column > 0 && row < rows - 1 && column < columns - 1;       // the rim fades
                for (var y = 0; y < bottom - top && (empty || solid); y++)
                    foreach (var pixel in pixels.AsSpan(y * w + left, right - left))
                    {
                        empty &= pixel == 0;
                        solid &= pixel >> 24 == 255;
                    }
                cells[row * columns + column] = empty ? Kind.Empty : solid ? Kind.Solid : Kind.Mixed;
            }
        }
        ArrayPool<uint>.Shared.Return(pixels);
        return cells;
    }

    /// <summary>The largest rectangle of solid cells.</summary>
    static SKRectI Largest(Kind[] cells, int columns, int rows)
    {
        var tall = new int[columns];                                // solid cells upwards from this row
        var (best, most) = (SKRectI.Empty, 0);
        for (var y = 0; y < rows; y++)
        {
            for (var x = 0; x < columns; x++) tall[x] = cells[y * columns + x] == Kind.Solid ? tall[x] + 1 : 0;
            for (var x = 0; x < columns; x++)
                for (int to = x, low = int.MaxValue; to < columns && tall[to] > 0; to++)
                {
                    low = Math.Min(low, tall[to]);
                    if (low * (to - x + 1) > most) (most, best) = (low * (to - x + 1), new(x, y - low + 1, to + 1, y + 1));
                }
        }
        return best;
    }
}
