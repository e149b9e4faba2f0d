/*
 * Uploads newly painted pixels into one texture per sheet and gives parts of it as texture
 * coordinates; Update comes before Spot, as a new sheet's texture is 0 until then.
 */
using Art.Interface;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Keeps the sheets of painted pieces on the graphics card up to date, part by part.</summary>
sealed unsafe class Sheets
{
    public void Update(IReadOnlyList<PictureSheet> sheets, List<PictureSheet> dropped)
    {
        foreach (var sheet in dropped)
            if (sheet.Texture != 0) Rlgl.UnloadTexture(sheet.Texture);
        // The caller's list is emptied, else the next call would unload the same textures again.
        dropped.Clear();
        foreach (var sheet in sheets)
        {
            if (sheet.Texture == 0) sheet.Texture = Textures.Make(null, sheet.Width, sheet.Height).Id;
            foreach (var fresh in sheet.Fresh)
            {
                Rlgl.UpdateTexture(sheet.Texture, fresh.Part.Left, fresh.Part.Top, fresh.Part.Width, fresh.Part.Height, PixelFormat.UncompressedR8G8B8A8, (void*)fresh.Pixels.GetPixels());
                fresh.Dispose();
            }
            sheet.Fresh.Clear();
        }
    }

    public static Spot Spot(PictureSheet sheet, in SkiaSharp.SKRectI part)
    {
        // Fractions of 65535, rounded down: 512 of 1024 gives 32767. The long keeps the product
        // from overflowing.
        ushort U(int v) => (ushort)(v * 65535L / sheet.Width);
        ushort V(int v) => (ushort)(v * 65535L / sheet.Height);
        return new(sheet.Texture, U(part.Left), V(part.Top), U(part.Right), V(part.Bottom));
    }
}
