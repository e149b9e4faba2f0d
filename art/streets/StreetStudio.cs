namespace Art.Streets;

/// <summary>Draws a street's things in the light and with the colours of a district.</summary>
public sealed class StreetInk(SKCanvas canvas, Theme theme, Chance chance, float far = 0) : Ink(canvas, chance, new(theme.Line, theme.Shade, theme.Ambient, theme.Haze, far))
{
    public Theme Theme => theme;

    /// <summary>A sign of the picture book in the light of the street, in a box from -0.5 to 0.5.</summary>
    public void Sign(string name)
    {
        if (PictureBook.Main.Sign(name) is not { } shapes)
        {
            Log.Missing($"there is no sign \"{name}\" for a street");      // the shop opens all the same
            return;
        }
        using var light = Lit ? null : SKColorFilter.CreateBlendMode(Mood.Ambient, SKBlendMode.Modulate);
        using var layer = new SKPaint { ColorFilter = light };
        Canvas.SaveLayer(layer);
        Canvas.Scale(1, -1);                                        // signs are written from above
        new Sketch { Line = Mood.Line }.Add(shapes).Draw(Canvas, -.5f, -.5f, 1);
        Canvas.Restore();
    }
}

/// <summary>Takes orders for pictures and paints them all at once, on every core. Each has a chance of its own, so the order does not matter.</summary>
/// <param name="sharpness">1 for a screen of 1080 lines.</param>
/// <param name="archive">Where the pictures may lie since the last time.</param>
public sealed class StreetStudio(Theme theme, float sharpness = 1, PictureArchive? archive = null)
{
    readonly record struct Order(Picture Picture, float Density, int Seed, Action<StreetInk> Draw, float Line, bool Trim);

    readonly Dictionary<string, Picture> pictures = [];
    readonly List<Order> orders = [];

    public IReadOnlyCollection<Picture> Pictures => pictures.Values;

    /// <param name="key">Whoever asks for the same key gets the same picture.</param>
    /// <param name="density">Pixels for a metre: no more than the camera shows at that depth.</param>
    /// <param name="trim">Cut off empty margins.</param>
    public Picture Paint(string key, string layer, float left, float bottom, float right, float top, float density, int seed, Action<StreetInk> draw, float line = .045f, bool trim = false)
    {
        if (pictures.TryGetValue(key, out var known)) return known;
        var picture = new Picture(key, layer, left, bottom, right, top);
        orders.Add(new(picture, density * sharpness, seed, draw, line, trim));
        return pictures[key] = picture;
    }

    /// <param name="name">Of the whole street in the archive: all that its looks depend on, besides the code.</param>
    public void Finish(string name)
    {
        if (archive?.Find(name, orders.Count) is { } known)
            foreach (var (order, (pixels, kept)) in orders.Zip(known)) (order.Picture.Pixels, order.Picture.Kept) = (pixels, kept);
        else
        {
            // The largest first, so that no core is left with one at the end.
            Parallel.ForEach(orders.OrderByDescending(o => o.Picture.Width * o.Picture.Height * o.Density * o.Density).ToList(), Paint);
            archive?.Keep(name, orders.ConvertAll(o => new ArchivedPicture(o.Picture.Pixels, o.Picture.Kept)));
        }
        orders.Clear();
    }

    void Paint(Order order)
    {
        var p = order.Picture;
        int width = (int)MathF.Ceiling(p.Width * order.Density), height = (int)MathF.Ceiling(p.Height * order.Density);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(width / p.Width, -height / p.Height);
        surface.Canvas.Translate(-p.Left, -p.Top);
        order.Draw(new StreetInk(surface.Canvas, theme, new Chance((ulong)order.Seed)) { Width = order.Line });
        using var map = surface.PeekPixels();
        var kept = order.Trim ? Trim.Used(map.GetPixelSpan<uint>(), width, height) : new(0, 0, width, height);
        if (kept.IsEmpty) kept = new(0, 0, 1, 1);
        p.Kept = new((float)kept.Left / width, (float)kept.Top / height, (float)kept.Right / width, (float)kept.Bottom / height);
        unsafe { p.Pixels = PackedPicture.Of((uint*)map.GetPixels(kept.Left, kept.Top), kept.Width, kept.Height, map.RowBytes / 4); }
    }
}
