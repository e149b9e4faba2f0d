using Art.Interface;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Keeps the pages of painted pieces on the graphics card up to date, part by part.</summary>
sealed unsafe class Sheets
{
    public void Update(IReadOnlyList<PicturePage> pages, List<PicturePage> dropped)
    {
        foreach (var page in dropped)
            if (page.Texture != 0) Rlgl.UnloadTexture(page.Texture);
        dropped.Clear();
        foreach (var page in pages)
        {
            if (page.Texture == 0) page.Texture = Textures.Make(null, page.Width, page.Height).Id;
            foreach (var fresh in page.Fresh)
            {
                Rlgl.UpdateTexture(page.Texture, fresh.Part.Left, fresh.Part.Top, fresh.Part.Width, fresh.Part.Height, PixelFormat.UncompressedR8G8B8A8, (void*)fresh.Pixels.GetPixels());
                fresh.Dispose();
            }
            page.Fresh.Clear();
        }
    }

    public static Spot Spot(PicturePage page, in SkiaSharp.SKRectI part)
    {
        ushort U(int v) => (ushort)(v * 65535L / page.Width);
        ushort V(int v) => (ushort)(v * 65535L / page.Height);
        return new(page.Texture, U(part.Left), V(part.Top), U(part.Right), V(part.Bottom));
    }
}
