using Art.Pen;
using Raylib_cs;
using SkiaSharp;

namespace Desktop.Drawing;

/// <summary>
/// Many pictures on few large textures, so that hundreds of quads go out in one call. Collect the pictures, then
/// <see cref="Compose"/> them on any thread, and call <see cref="Upload"/> until all are on the graphics card.
/// </summary>
sealed unsafe class TextureSet(int width = 4096) : IDisposable
{
    const int Gap = 8;                                              // empty, so that edges fade within one pixel and mipmaps don't mix
    const int Tallest = 2560;                                       // rows of a texture: one at a time is in memory twice

    sealed class Entry(PackedPicture picture, bool tile)
    {
        public readonly int W = picture.Width, H = picture.Height;
        public readonly bool Tile = tile;
        public PackedPicture? Picture = picture;                    // until it's on its texture
        public int X, Y;
        public Sheet Sheet = null!;
    }

    sealed class Sheet(int width)
    {
        const int Column = 8;                                       // pixels

        readonly int[] built = [.. Enumerable.Repeat(Gap, (width - Gap) / Column)];       // the first free row of each column

        public uint Texture;
        public int Height;
        public int Width => width;
        public int Levels => 1 + (int)Math.Log2(Math.Max(Width, Height));
        public int Built => built.Max();

        public bool Takes(Entry e)
        {
            var wide = (e.W + Gap + Column - 1) / Column;
            var (at, low) = (-1, int.MaxValue);
            for (var x = 0; x + wide <= built.Length; x++)
            {
                var row = built.AsSpan(x, wide);
                var top = 0;
                foreach (var y in row) top = Math.Max(top, y);
                if (top < low) (at, low) = (x, top);
            }
            if (at < 0 || low + e.H + Gap > Tallest && low > Gap) return false;
            built.AsSpan(at, wide).Fill(low + e.H + Gap);
            (e.X, e.Y, e.Sheet) = (Gap + at * Column, low, this);
            return true;
        }
    }

    readonly List<Entry> entries = [];
    readonly List<Sheet> sheets = [];
    int uploaded;
    Task<SKBitmap>? filling;

    /// <param name="tile">Its neighbours to the left and right continue it: its sides must not fade.</param>
    /// <returns>The picture's number for <see cref="Part"/>.</returns>
    public int Add(PackedPicture picture, bool tile = false)
    {
        entries.Add(new(picture, tile));
        return entries.Count - 1;
    }

    /// <summary>Lays out everything: the tallest first, each where the least is built up yet, on the first texture that has room.</summary>
    public void Compose()
    {
        foreach (var e in entries.OrderByDescending(e => e.H).ThenByDescending(e => e.W))
            if (!sheets.Exists(sheet => sheet.Takes(e)))
            {
                sheets.Add(new(width));
                sheets[^1].Takes(e);
            }
        foreach (var sheet in sheets) sheet.Height = (sheet.Built + 63) / 64 * 64;
    }

    /// <summary>One texture's pixels, with all smaller copies behind them.</summary>
    SKBitmap Fill(Sheet sheet)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, sheet.Height * 3 / 2, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
        var pixels = (uint*)bitmap.GetPixels();
        Parallel.ForEach(entries.Where(e => e.Sheet == sheet), e =>
        {
            e.Picture!.CopyTo(pixels + e.Y * width + e.X, width);
            e.Picture = null;
            for (var row = e.Y; e.Tile && row < e.Y + e.H; row++)
            {
                var line = new Span<uint>(pixels + row * width, width);
                line.Slice(e.X - Gap / 2, Gap / 2).Fill(line[e.X]);      // the other half belongs to the neighbour
                line.Slice(e.X + e.W, Gap / 2).Fill(line[e.X + e.W - 1]);
            }
        });
        int w = width, h = sheet.Height;
        for (var level = 1; level < sheet.Levels; level++)
        {
            uint* from = pixels, to = pixels + w * h;
            var (fromW, fromH, toW) = (w, h, Math.Max(1, w / 2));
            (w, h) = (toW, Math.Max(1, h / 2));
            if (w * h > 1 << 16) Parallel.For(0, h, row => Halve(from, to, fromW, fromH, toW, row));
            else for (var row = 0; row < h; row++) Halve(from, to, fromW, fromH, toW, row);
            pixels = to;
        }
        return bitmap;
    }

    /// <summary>One row of the next smaller copy: each pixel is the mean of four.</summary>
    static void Halve(uint* from, uint* to, int fromWidth, int fromHeight, int toWidth, int row)
    {
        const uint Odd = 0x00FF00FF, Half = 0x00020002;
        uint* a = from + row * 2 * fromWidth, b = fromHeight > 1 ? a + fromWidth : a;
        var right = fromWidth > 1 ? 1 : 0;
        to += row * toWidth;
        for (var x = 0; x < toWidth; x++, a += 2, b += 2)
        {
            uint p = a[0], q = a[right], r = b[0], s = b[right];
            if ((p | q | r | s) == 0) continue;
            to[x] = (((p & Odd) + (q & Odd) + (r & Odd) + (s & Odd) + Half) >> 2 & Odd)
                | ((p >> 8 & Odd) + (q >> 8 & Odd) + (r >> 8 & Odd) + (s >> 8 & Odd) + Half) >> 2 << 8 & ~Odd;
        }
    }

    /// <summary>Brings the next texture to the graphics card if it is filled, and has the one after it filled meanwhile.</summary>
    /// <returns>Whether all are there.</returns>
    public bool Upload()
    {
        if (uploaded == sheets.Count) return true;
        filling ??= Task.Run(() => Fill(sheets[uploaded]));
        if (!filling.IsCompleted) return false;
        var sheet = sheets[uploaded];
        using (var pixels = filling.Result) sheet.Texture = Textures.Make((void*)pixels.GetPixels(), sheet.Width, sheet.Height, sheet.Levels).Id;
        filling = null;
        if (++uploaded == sheets.Count) return true;
        filling = Task.Run(() => Fill(sheets[uploaded]));
        return false;
    }

    /// <summary>What it takes on the graphics card.</summary>
    public long Bytes => sheets.Sum(sheet => 4L * sheet.Width * sheet.Height * 4 / 3);

    /// <summary>Gives the textures back. Pixels that never got there go with their bitmap.</summary>
    public void Dispose()
    {
        foreach (var sheet in sheets.Take(uploaded)) Rlgl.UnloadTexture(sheet.Texture);
        filling?.ContinueWith(late => late.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        uploaded = sheets.Count;
    }

    /// <summary>A part of a picture that is an atlas itself.</summary>
    public Spot Part(int picture, int x, int y, int w, int h)
    {
        var e = entries[picture];
        ushort U(int v) => (ushort)MathF.Round((e.X + v) * 65535f / width);
        ushort V(int v) => (ushort)MathF.Round((e.Y + v) * 65535f / e.Sheet.Height);
        return new(e.Sheet.Texture, U(x), V(y), U(x + w), V(y + h));
    }
}
