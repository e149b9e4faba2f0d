using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Desktop.Drawing;

/// <summary>
/// Many pictures on few large textures, so that hundreds of quads go out in one call. Collect the pictures, then
/// <see cref="Compose"/> them on any thread, and call <see cref="Upload"/> until all are on the graphics card.
/// </summary>
sealed unsafe class Page(int width = 4096) : IDisposable
{
    const int Gap = 8;                                              // empty, so that edges fade within one pixel and mipmaps don't mix
    const int Tallest = 2560;                                       // rows of a texture: one at a time is in memory twice

    sealed record Entry(int W, int H, Action<nint, int> Copy, bool Tile)
    {
        public int X, Y;
        public Sheet Sheet = null!;
    }

    sealed class Sheet
    {
        public uint Texture;
        public int Height;
        public int Levels => 1 + (int)Math.Log2(Math.Max(Width, Height));
        public required int Width;
    }

    readonly List<Entry> entries = [];
    readonly List<Sheet> sheets = [];
    int uploaded;
    Task<SKBitmap>? filling;

    /// <param name="copy">Writes the picture as premultiplied RGBA to an address with that many bytes in a row, and lets go of its own.</param>
    /// <param name="tile">Its neighbours to the left and right continue it: its sides must not fade.</param>
    /// <returns>The picture's number for <see cref="Part"/>.</returns>
    public int Add(int w, int h, Action<nint, int> copy, bool tile = false)
    {
        entries.Add(new(w, h, copy, tile));
        return entries.Count - 1;
    }

    /// <summary>Takes the image over.</summary>
    public int Add(SKImage image, bool tile = false) => Add(image.Width, image.Height, (to, row) =>
    {
        image.ReadPixels(new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul), to, row, 0, 0);
        image.Dispose();
    }, tile);

    /// <summary>Lays out everything and fills the first texture.</summary>
    public void Compose()
    {
        int x = Gap, y = Gap, shelf = 0;
        var sheet = new Sheet { Width = width };
        foreach (var e in entries.OrderByDescending(e => e.H).ThenByDescending(e => e.W))
        {
            if (x + e.W + Gap > width) (x, y, shelf) = (Gap, y + shelf + Gap, 0);
            if (y + e.H + Gap > Tallest && y > Gap)
            {
                Finish();
                sheet = new() { Width = width };
                (x, y, shelf) = (Gap, Gap, 0);
            }
            (e.X, e.Y, e.Sheet) = (x, y, sheet);
            x += e.W + Gap;
            shelf = Math.Max(shelf, e.H);
        }
        Finish();
        filling = Task.FromResult(Fill(sheets[0]));

        void Finish()
        {
            sheet.Height = (y + shelf + Gap + 63) / 64 * 64;
            sheets.Add(sheet);
        }
    }

    /// <summary>One texture's pixels, with all smaller copies behind them.</summary>
    SKBitmap Fill(Sheet sheet)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, sheet.Height * 3 / 2, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
        var pixels = (uint*)bitmap.GetPixels();
        Parallel.ForEach(entries.Where(e => e.Sheet == sheet), e =>
        {
            e.Copy((nint)(pixels + e.Y * width + e.X), width * 4);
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
        if (!filling!.IsCompleted) return false;
        using (var pixels = filling.Result) sheets[uploaded].Texture = Load(sheets[uploaded], pixels);
        if (++uploaded == sheets.Count) return true;
        filling = Task.Run(() => Fill(sheets[uploaded]));
        return false;
    }

    static uint Load(Sheet sheet, SKBitmap pixels)
    {
        var texture = new Texture2D
        {
            Id = Rlgl.LoadTexture((void*)pixels.GetPixels(), sheet.Width, sheet.Height, PixelFormat.UncompressedR8G8B8A8, sheet.Levels),
            Width = sheet.Width, Height = sheet.Height, Mipmaps = sheet.Levels, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);   // the nearest mipmap, smoothed: half the work of trilinear
        return texture.Id;
    }

    /// <summary>Gives the textures back. Pixels that never got there go with their bitmap.</summary>
    public void Dispose()
    {
        foreach (var sheet in sheets.Take(uploaded)) Rlgl.UnloadTexture(sheet.Texture);
        if (uploaded < sheets.Count) filling!.ContinueWith(late => late.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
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

    /// <summary>The largest rectangle of a picture that lets nothing shine through, in pixels; found in steps of eight.</summary>
    public static SKRectI Solid(SKImage image)
    {
        const int Step = 8;
        using var pixels = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        image.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        var p = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        int w = image.Width / Step, h = image.Height / Step, most = 0;
        var best = SKRectI.Empty;
        var tall = new int[w];                                      // solid cells upwards from this row
        for (var y = 0; y < h; y++)
        {
            for (var x = 0; x < w; x++) tall[x] = Full(p, image.Width, x, y) ? tall[x] + 1 : 0;
            for (var x = 0; x < w; x++)
                for (int to = x, low = int.MaxValue; to < w && tall[to] > 0; to++)
                {
                    low = Math.Min(low, tall[to]);
                    if (low * (to - x + 1) <= most) continue;
                    most = low * (to - x + 1);
                    best = new SKRectI(x * Step, (y - low + 1) * Step, (to + 1) * Step, (y + 1) * Step);
                }
        }
        return SKRectI.Intersect(best, new SKRectI(1, 1, image.Width - 1, image.Height - 1));

        static bool Full(ReadOnlySpan<uint> pixels, int width, int x, int y)
        {
            for (var row = 0; row < Step; row++)
                foreach (var pixel in pixels.Slice((y * Step + row) * width + x * Step, Step))
                    if (pixel >> 24 != 255) return false;
            return true;
        }
    }
}
