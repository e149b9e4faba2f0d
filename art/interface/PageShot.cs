/*
 * Replays the painter's pieces in their order onto a canvas, from bitmaps that mirror its sheets.
 * Each Draw first takes over dropped sheets and fresh parts and empties those lists, so older
 * pixels live on only in this object: keep one instance for a painter, and let no other taker
 * share its lists.
 */
using System.Numerics;

namespace Art.Interface;

/// <summary>What the painter of the interface has last painted, on a canvas: for those who work without a window.</summary>
public sealed class PageShot(InterfacePainter painter)
{
    readonly Dictionary<PictureSheet, SKBitmap> drawn = [];

    /// <summary>Keeps the sheets as pictures, as a window keeps them as textures.</summary>
    void TakeOver()
    {
        foreach (var sheet in painter.Dropped)
            if (drawn.Remove(sheet, out var old)) old.Dispose();
        painter.Dropped.Clear();
        foreach (var sheet in painter.Sheets)
        {
            if (sheet.Fresh.Count == 0) continue;
            if (!drawn.TryGetValue(sheet, out var whole))
                drawn[sheet] = whole = new(new SKImageInfo(sheet.Width, sheet.Height, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
            using var canvas = new SKCanvas(whole);
            using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
            foreach (var fresh in sheet.Fresh)
            {
                // Src replaces instead of blending, so the transparent pixels of a part also erase
                // what lay there before its sheet was wiped and reused.
                canvas.DrawBitmap(fresh.Pixels, fresh.Part.Left, fresh.Part.Top, SKSamplingOptions.Default, copy);
                fresh.Dispose();
            }
            sheet.Fresh.Clear();
        }
    }

    public void Draw(SKCanvas canvas)
    {
        using var brush = new SKPaint();
        var images = new Dictionary<PictureSheet, SKImage>();
        TakeOver();
        foreach (var piece in painter.Pieces)
        {
            if (piece.Sheet == null) continue;
            if (!images.TryGetValue(piece.Sheet, out var image))
                images[piece.Sheet] = image = SKImage.FromBitmap(drawn[piece.Sheet]);
            // The step on the canvas for one pixel of the sheet: a part 100 wide with Right (50,
            // 0) gives x = (.5, 0).
            Vector2 x = piece.Right / piece.Part.Width, y = piece.Down / piece.Part.Height;
            canvas.Save();
            canvas.Concat(new SKMatrix(x.X, y.X, piece.Corner.X, x.Y, y.Y, piece.Corner.Y, 0, 0, 1));
            var c = piece.Colour;
            float a = (c >> 24) / 255f, r = (c & 255) / 255f, g = (c >> 8 & 255) / 255f, b = (c >> 16 & 255) / 255f;
            // The colour is premultiplied, red in the lowest byte and alpha in the highest, but
            // the matrix works on plain colours, hence the division: 0x80808080 gives factors of 1
            // and an alpha of about .5.
            using var tint = c == ~0u ? null : SKColorFilter.CreateColorMatrix([a > 0 ? r / a : 0, 0, 0, 0, 0, 0, a > 0 ? g / a : 0, 0, 0, 0, 0, 0, a > 0 ? b / a : 0, 0, 0, 0, 0, 0, a, 0]);
            brush.ColorFilter = tint;
            var still = x == Vector2.UnitX && y == Vector2.UnitY;
            canvas.DrawImage(image, piece.Part, SKRect.Create(piece.Part.Width, piece.Part.Height), still ? SKSamplingOptions.Default : new(SKFilterMode.Linear, SKMipmapMode.None), brush);
            canvas.Restore();
        }
        foreach (var image in images.Values) image.Dispose();
    }
}
