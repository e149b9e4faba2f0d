using System.Runtime.InteropServices;

namespace Art.Pen;

/// <summary>
/// A picture as runs of equal pixels, in files as in memory: flat colours and much emptiness need a fraction of the room.
/// Every row can be read by itself; a row like the one above it takes no room at all.
/// </summary>
public sealed unsafe class PackedPicture
{
    const uint Single = 0x80000000;                                 // marks a number of pixels that follow one by one
    const int Worth = 3;                                            // equal pixels from which a run is shorter

    readonly uint[] runs;
    readonly int[] rows;                                            // where each begins in the runs

    public int Width { get; }
    public int Height => rows.Length;

    PackedPicture(int width, int[] rows, uint[] runs) => (Width, this.rows, this.runs) = (width, rows, runs);

    /// <param name="stride">Pixels from one row to the next.</param>
    public static PackedPicture Of(uint* pixels, int width, int height, int stride)
    {
        var rows = new int[height];
        var runs = new List<uint>(width + height);
        for (var y = 0; y < height; y++)
        {
            var row = new ReadOnlySpan<uint>(pixels + (long)y * stride, width);
            if (y > 0 && row.SequenceEqual(new(pixels + (long)(y - 1) * stride, width))) rows[y] = rows[y - 1];
            else
            {
                rows[y] = runs.Count;
                Pack(row, runs);
            }
        }
        return new(width, rows, [.. runs]);
    }

    public static PackedPicture Of(ReadOnlySpan<uint> pixels, int width, int height)
    {
        fixed (uint* p = pixels) return Of(p, width, height, width);
    }

    static void Pack(ReadOnlySpan<uint> row, List<uint> runs)
    {
        for (var i = 0; i < row.Length;)
        {
            var equal = Equal(row[i..]);
            if (equal >= Worth)
            {
                runs.Add((uint)equal);
                runs.Add(row[i]);
                i += equal;
                continue;
            }
            var head = runs.Count;
            runs.Add(0);
            var from = i;
            while (i < row.Length && !(i + Worth <= row.Length && row[i] == row[i + 1] && row[i] == row[i + 2])) runs.Add(row[i++]);
            runs[head] = Single | (uint)(i - from);
        }
    }

    static int Equal(ReadOnlySpan<uint> from) => from.IndexOfAnyExcept(from[0]) is >= 0 and var end ? end : from.Length;

    public void CopyTo(uint* to, int stride) => CopyTo(to, stride, 0, 0, Width, Height);

    /// <summary>Writes a part of the picture to a place whose rows lie that many pixels apart.</summary>
    public void CopyTo(uint* to, int stride, int left, int top, int width, int height)
    {
        for (var y = top; y < top + height; y++, to += stride)
        {
            var row = new Span<uint>(to, width);
            for (int at = rows[y], x = 0; x < left + width;)
            {
                var (length, single) = ((int)(runs[at] & ~Single), (runs[at++] & Single) != 0);
                int from = Math.Max(x, left), end = Math.Min(x + length, left + width);
                if (from < end)
                {
                    var part = row[(from - left)..(end - left)];
                    if (single) runs.AsSpan(at + from - x, end - from).CopyTo(part);
                    else part.Fill(runs[at]);
                }
                at += single ? length : 1;
                x += length;
            }
        }
    }

    public SKImage ToImage()
    {
        var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        CopyTo((uint*)bitmap.GetPixels(), Width);
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    public void Write(Stream to)
    {
        to.Write(MemoryMarshal.AsBytes<int>([Width, Height, runs.Length]));
        to.Write(MemoryMarshal.AsBytes<int>(rows));
        to.Write(MemoryMarshal.AsBytes<uint>(runs));
    }

    /// <summary>Throws when the file is damaged: whoever reads it paints anew.</summary>
    public static PackedPicture Read(Stream from)
    {
        Span<int> head = stackalloc int[3];
        from.ReadExactly(MemoryMarshal.AsBytes(head));
        var (width, height, count) = (head[0], head[1], head[2]);
        if (width <= 0 || height <= 0 || count <= 0 || (long)height + count > (from.Length - from.Position) / 4) throw new InvalidDataException("a stored picture is damaged");
        var (rows, runs) = (new int[height], new uint[count]);
        from.ReadExactly(MemoryMarshal.AsBytes(rows.AsSpan()));
        from.ReadExactly(MemoryMarshal.AsBytes(runs.AsSpan()));
        foreach (var row in rows) Check(runs, row, width);
        return new(width, rows, runs);
    }

    static void Check(uint[] runs, int at, int width)
    {
        for (var x = 0; x < width;)
        {
            if (at < 0 || at >= runs.Length - 1) throw new InvalidDataException("a stored picture is damaged");
            var length = (int)(runs[at] & ~Single);
            if (length == 0 || x + length > width) throw new InvalidDataException("a stored picture is damaged");
            at += (runs[at] & Single) != 0 ? 1 + length : 2;
            x += length;
            if (at > runs.Length) throw new InvalidDataException("a stored picture is damaged");
        }
    }
}
