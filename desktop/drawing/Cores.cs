using System.Buffers;
using Art.Pen;
using SkiaSharp;

namespace Desktop.Drawing;

/// <summary>
/// Finds rectangles of a picture through which nothing shines. They need no blending, which costs most on a machine
/// without a graphics card, and behind them nothing is painted at all.
/// </summary>
static unsafe class Cores
{
    const int Near = 2;                                             // pixels round a cell that must be solid, too, since smoothing mixes them

    /// <summary>The solid rectangles of each part of a picture, the largest first.</summary>
    /// <param name="cell">Pixels: what the rectangle's sides are multiples of.</param>
    /// <param name="least">Cells from which one is worth the work.</param>
    public static SKRectI[][] Find(PackedPicture picture, IEnumerable<SKRectI> parts, int cell, int least)
    {
        var (columns, solid, _) = Look(picture, cell);
        return [.. parts.Select(part => In(new((part.Left + cell - 1) / cell, (part.Top + cell - 1) / cell, part.Right / cell, part.Bottom / cell)).ToArray())];

        IEnumerable<SKRectI> In(SKRectI part)
        {
            while (Largest(solid, columns, part, least) is { IsEmpty: false } core)
            {
                yield return Times(cell, core);
                for (var y = core.Top; y < core.Bottom; y++) solid.AsSpan(y * columns + core.Left, core.Width).Clear();
            }
        }
    }

    /// <summary>Cuts a picture into rectangles that lie side by side: what is solid, and what has to be blended. What is empty is left out.</summary>
    /// <param name="least">Cells that a further rectangle has to save.</param>
    public static List<(SKRectI Part, bool Solid)> Cut(PackedPicture picture, int cell, int least)
    {
        var (columns, solid, empty) = Look(picture, cell);
        var parts = new List<(SKRectI, bool)>();
        Lay(new(0, 0, columns, solid.Length / columns));
        return parts;

        void Lay(SKRectI area)
        {
            area = Trimmed(area);
            if (area.IsEmpty) return;
            if (Largest(solid, columns, area, least) is { IsEmpty: false } core)
            {
                parts.Add((Times(cell, core), true));
                Lay(area with { Bottom = core.Top });
                Lay(area with { Top = core.Bottom });
                Lay(core with { Left = area.Left, Right = core.Left });
                Lay(core with { Left = core.Right, Right = area.Right });
                return;
            }
            var (one, other, size) = (area, SKRectI.Empty, Size(area) - least);
            for (var x = area.Left + 1; x < area.Right; x++) Try(area with { Right = x }, area with { Left = x });
            for (var y = area.Top + 1; y < area.Bottom; y++) Try(area with { Bottom = y }, area with { Top = y });
            if (other.IsEmpty) parts.Add((Times(cell, area), false));
            else
            {
                Lay(one);
                Lay(other);
            }

            void Try(SKRectI a, SKRectI b)
            {
                if (Size(Trimmed(a)) + Size(Trimmed(b)) is var both && both < size) (one, other, size) = (a, b, both);
            }
        }

        SKRectI Trimmed(SKRectI area)
        {
            while (area.Top < area.Bottom && Row(area.Top)) area.Top++;
            while (area.Top < area.Bottom && Row(area.Bottom - 1)) area.Bottom--;
            while (area.Left < area.Right && Column(area.Left)) area.Left++;
            while (area.Left < area.Right && Column(area.Right - 1)) area.Right--;
            return area.Height == 0 ? default : area;

            bool Row(int y) => !empty.AsSpan(y * columns + area.Left, area.Width).Contains(false);
            bool Column(int x)
            {
                for (var y = area.Top; y < area.Bottom; y++)
                    if (!empty[y * columns + x]) return false;
                return true;
            }
        }
    }

    static int Size(SKRectI area) => area.Width * area.Height;
    static SKRectI Times(int cell, SKRectI cells) => new(cells.Left * cell, cells.Top * cell, cells.Right * cell, cells.Bottom * cell);

    /// <summary>Which cells are solid and which are empty, with what lies round them.</summary>
    static (int Columns, bool[] Solid, bool[] Empty) Look(PackedPicture picture, int cell)
    {
        int columns = (picture.Width + cell - 1) / cell, rows = (picture.Height + cell - 1) / cell;
        var (solid, empty) = (new bool[columns * rows], new bool[columns * rows]);
        var pixels = ArrayPool<uint>.Shared.Rent(picture.Width * (cell + 2 * Near));
        for (var row = 0; row < rows; row++)
        {
            int top = Math.Max(0, row * cell - Near), height = Math.Min(picture.Height, (row + 1) * cell + Near) - top;
            fixed (uint* to = pixels) picture.CopyTo(to, picture.Width, 0, top, picture.Width, height);
            for (var column = 0; column < columns; column++)
            {
                int left = Math.Max(0, column * cell - Near), width = Math.Min(picture.Width, (column + 1) * cell + Near) - left;
                var (all, any) = (~0u, 0u);
                for (var y = 0; y < height && (any == 0 || all >> 24 == 255); y++)
                    foreach (var pixel in pixels.AsSpan(y * picture.Width + left, width)) (all, any) = (all & pixel, any | pixel);
                solid[row * columns + column] = all >> 24 == 255 && width == cell + 2 * Near && height == cell + 2 * Near;      // the rim fades
                empty[row * columns + column] = any == 0;
            }
        }
        ArrayPool<uint>.Shared.Return(pixels);
        return (columns, solid, empty);
    }

    static SKRectI Largest(bool[] solid, int columns, SKRectI part, int least)
    {
        if (part.Width <= 0) return default;
        var tall = new int[part.Width];                             // solid cells upwards from this row
        var (best, most) = (SKRectI.Empty, least - 1);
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
