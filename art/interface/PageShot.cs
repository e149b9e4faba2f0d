using System.Numerics;

namespace Art.Interface;

/// <summary>What the painter of the interface has last painted, on a canvas: for those who work without a window.</summary>
public sealed class PageShot(InterfacePainter painter)
{
    readonly Dictionary<PicturePage, SKBitmap> drawn = [];

    /// <summary>Keeps the pages as pictures, as a window keeps them as textures.</summary>
    void TakeOver()
    {
        foreach (var page in painter.Dropped)
            if (drawn.Remove(page, out var old)) old.Dispose();
        painter.Dropped.Clear();
        foreach (var page in painter.Pages)
        {
            if (page.Fresh.Count == 0) continue;
            if (!drawn.TryGetValue(page, out var whole))
                drawn[page] = whole = new(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
            using var canvas = new SKCanvas(whole);
            using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
            foreach (var fresh in page.Fresh)
            {
                canvas.DrawBitmap(fresh.Pixels, fresh.Part.Left, fresh.Part.Top, SKSamplingOptions.Default, copy);
                fresh.Dispose();
            }
            page.Fresh.Clear();
        }
    }

    public void Draw(SKCanvas canvas)
    {
        using var brush = new SKPaint();
        var images = new Dictionary<PicturePage, SKImage>();
        TakeOver();
        foreach (var piece in painter.Pieces)
        {
            if (piece.Page == null) continue;
            if (!images.TryGetValue(piece.Page, out var image))
                images[piece.Page] = image = SKImage.FromBitmap(drawn[piece.Page]);
            Vector2 x = piece.Right / piece.Part.Width, y = piece.Down / piece.Part.Height;
            canvas.Save();
            canvas.Concat(new SKMatrix(x.X, y.X, piece.Corner.X, x.Y, y.Y, piece.Corner.Y, 0, 0, 1));
            var c = piece.Colour;
            float a = (c >> 24) / 255f, r = (c & 255) / 255f, g = (c >> 8 & 255) / 255f, b = (c >> 16 & 255) / 255f;
            using var tint = c == ~0u ? null : SKColorFilter.CreateColorMatrix([a > 0 ? r / a : 0, 0, 0, 0, 0, 0, a > 0 ? g / a : 0, 0, 0, 0, 0, 0, a > 0 ? b / a : 0, 0, 0, 0, 0, 0, a, 0]);
            brush.ColorFilter = tint;
            var still = x == Vector2.UnitX && y == Vector2.UnitY;
            canvas.DrawImage(image, piece.Part, SKRect.Create(piece.Part.Width, piece.Part.Height), still ? SKSamplingOptions.Default : new(SKFilterMode.Linear, SKMipmapMode.None), brush);
            canvas.Restore();
        }
        foreach (var image in images.Values) image.Dispose();
    }
}
