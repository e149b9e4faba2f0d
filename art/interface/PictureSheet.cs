using System.Runtime.InteropServices;

namespace Art.Interface;

/// <summary>
/// One large picture that holds many small ones. Only the window keeps it, as a texture: here are the parts that were
/// painted since it last took them over.
/// </summary>
public sealed class PictureSheet(int width, int height)
{
    const int Gap = 2;                                              // room for the empty rims of two neighbours

    readonly Shelves shelves = new(width, Gap, height);

    public int Width => width;
    public int Height => height;
    public List<Fresh> Fresh { get; } = [];

    /// <summary>The window's own number for it.</summary>
    public uint Texture { get; set; }

    internal long LastUsed;

    /// <summary>Grows when the sheet is wiped: what lay on it must be painted anew.</summary>
    internal int Life;

    internal SKRectI? Room(int w, int h) => shelves.Room(w, h);

    internal void Wipe()
    {
        shelves.Clear();
        Life++;
        foreach (var part in Fresh) part.Dispose();
        Fresh.Clear();
    }
}

/// <summary>A part of a sheet that was just painted, with an empty rim of one pixel. Who takes it over disposes of it.</summary>
public sealed class Fresh : IDisposable
{
    const int Rim = 1;                                              // pixels: smoothed edges mix with nothing that lay there before

    /// <summary>Where it belongs on its sheet, the rim included.</summary>
    public SKRectI Part { get; }

    /// <summary>Red, green, blue, alpha; premultiplied.</summary>
    public SKBitmap Pixels { get; }

    internal Fresh(SKRectI part, Action<SKCanvas> paint)
    {
        Part = SKRectI.Inflate(part, Rim, Rim);
        Pixels = new(new SKImageInfo(Part.Width, Part.Height, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
        using var surface = SKSurface.Create(Pixels.Info.WithSize(part.Width, part.Height), Pixels.GetAddress(Rim, Rim), Pixels.RowBytes);
        paint(surface.Canvas);
        surface.Canvas.Flush();
    }

    /// <summary>Where on its sheet it isn't empty, with a pixel around it that smooths the edge.</summary>
    internal SKRectI Ink()
    {
        var found = Trim.Used(MemoryMarshal.Cast<byte, uint>(Pixels.GetPixelSpan()), Part.Width, Part.Height);
        return found.IsEmpty ? found : SKRectI.Inflate(SKRectI.Create(Part.Left + found.Left, Part.Top + found.Top, found.Width, found.Height), Rim, Rim);
    }

    public void Dispose() => Pixels.Dispose();
}
