using Art.Interface;
using Raylib_cs;
using SkiaSharp;

namespace Desktop;

/// <summary>The game's sign in the window's corner and in the list of programs, in the sizes that systems ask for.</summary>
static unsafe class WindowIcon
{
    static readonly int[] sides = [16, 32, 48, 128];                // pixels

    /// <summary>On any thread.</summary>
    public static SKBitmap[] Paint(Pictures pictures) => [.. sides.Select(side =>
    {
        using var painted = pictures.Emblem(side);
        var plain = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var pixels = painted.PeekPixels();
        pixels.ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
        return plain;
    })];

    public static void Wear(SKBitmap[] sizes)
    {
        var images = sizes.Select(size => new Raylib_cs.Image { Data = (void*)size.GetPixels(), Width = size.Width, Height = size.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 }).ToArray();
        fixed (Raylib_cs.Image* first = images) Raylib.SetWindowIcons(first, images.Length);
        foreach (var size in sizes) size.Dispose();
    }
}
