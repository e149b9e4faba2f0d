using System.Runtime.InteropServices;
namespace Art.Interface;

/// <summary>
/// One large picture that holds many small ones: what the window keeps as a texture. <see cref="Fresh"/> names the parts
/// that were painted since the window last took them over.
/// </summary>
public sealed class PicturePage
{
    const int Gap = 2;                                              // empty, so that smoothed edges don't mix

    readonly uint[] pixels;
    int x = Gap, y = Gap, shelf;

    public PicturePage(int width, int height)
    {
        (Width, Height) = (width, height);
        pixels = GC.AllocateArray<uint>(width * height, pinned: true);
    }

    public int Width { get; }
    public int Height { get; }
    public List<SKRectI> Fresh { get; } = [];

    /// <summary>The window's own number for it.</summary>
    public uint Texture { get; set; }

    /// <summary>Red, green, blue, alpha; premultiplied.</summary>
    public ReadOnlySpan<uint> Pixels => pixels;

    /// <summary>The rows of a part one behind the other, as graphics cards want them.</summary>
    public void Copy(SKRectI part, Span<uint> to)
    {
        for (var row = 0; row < part.Height; row++) pixels.AsSpan((part.Top + row) * Width + part.Left, part.Width).CopyTo(to[(row * part.Width)..]);
    }

    internal long LastUsed;

    /// <summary>Grows when the page is wiped: what lay on it must be painted anew.</summary>
    internal int Life;

    internal SKRectI? Room(int w, int h)
    {
        if (x + w + Gap > Width)
        {
            if (y + shelf + Gap + h + Gap > Height) return null;
            (x, y, shelf) = (Gap, y + shelf + Gap, 0);
        }
        if (x + w + Gap > Width || y + h + Gap > Height) return null;
        var room = SKRectI.Create(x, y, w, h);
        x += w + Gap;
        shelf = Math.Max(shelf, h);
        return room;
    }

    internal void Wipe()
    {
        Array.Clear(pixels);
        (x, y, shelf) = (Gap, Gap, 0);
        Life++;
        Fresh.Clear();
        Fresh.Add(SKRectI.Create(Width, Height));
    }

    /// <summary>A canvas on one part of the page; parts can be painted side by side.</summary>
    internal void Paint(SKRectI part, Action<SKCanvas> paint)
    {
        var at = Marshal.UnsafeAddrOfPinnedArrayElement(pixels, part.Top * Width + part.Left);
        using var surface = SKSurface.Create(new SKImageInfo(part.Width, part.Height, SKColorType.Rgba8888, SKAlphaType.Premul), at, Width * 4);
        surface.Canvas.Clear(SKColors.Transparent);
        paint(surface.Canvas);
        surface.Canvas.Flush();
    }
}
