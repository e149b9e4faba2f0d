using Art.Interface;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Keeps the pages of painted pieces on the graphics card up to date, part by part.</summary>
sealed unsafe class Sheets
{
    uint[] part = [];

    public void Update(IReadOnlyList<PicturePage> pages, List<PicturePage> dropped)
    {
        foreach (var page in dropped)
            if (page.Texture != 0) Rlgl.UnloadTexture(page.Texture);
        dropped.Clear();
        foreach (var page in pages)
        {
            if (page.Texture == 0) page.Texture = Make(page);
            else
                foreach (var fresh in page.Fresh)
                {
                    var size = fresh.Width * fresh.Height;
                    if (part.Length < size) part = new uint[size];
                    page.Copy(fresh, part);
                    fixed (uint* pixels = part) Rlgl.UpdateTexture(page.Texture, fresh.Left, fresh.Top, fresh.Width, fresh.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
                }
            page.Fresh.Clear();
        }
    }

    static uint Make(PicturePage page)
    {
        fixed (uint* pixels = page.Pixels)
        {
            var texture = new Texture2D
            {
                Id = Rlgl.LoadTexture(pixels, page.Width, page.Height, PixelFormat.UncompressedR8G8B8A8, 1),
                Width = page.Width, Height = page.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
            };
            Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
            return texture.Id;
        }
    }

    public static Spot Spot(PicturePage page, in SkiaSharp.SKRectI part)
    {
        ushort U(int v) => (ushort)(v * 65535L / page.Width);
        ushort V(int v) => (ushort)(v * 65535L / page.Height);
        return new(page.Texture, U(part.Left), V(part.Top), U(part.Right), V(part.Bottom));
    }
}
