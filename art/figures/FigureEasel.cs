/*
 * Puts atlas pictures and posed quads on a Skia canvas, and builds figures from a role or a line
 * of words. Both ways of drawing end in one DrawImage call, which needs an SKImage of the atlas;
 * that image is made at first use and kept in a dictionary until Dispose.
 */
using Theatre.Figures;

namespace Art.Figures;

/// <summary>Draws figures on a SkiaSharp canvas, as the game draws them with its own renderer.</summary>
public sealed class FigureEasel(Cast cast, Painter painter) : IDisposable
{
    readonly Dictionary<Atlas, SKImage> images = [];

    public Cast Cast => cast;
    public Painter Painter => painter;
    public float Scale { get; set; } = 1;

    public Atlas Held(Held it) => Painter.Held(Cast.HeldThings, it, Scale);

    /// <param name="who">Figure, skin words and things held: "dida police weapon=baton".</param>
    public Figure Figure(string who)
    {
        // A text that names a role as a whole wins. Otherwise "dida police weapon=baton" gives
        // body "dida" with skin "police", and the baton is put in the hand once the figure exists.
        if (Cast.Role(who.Trim()) is { } role) return Cast.Figure(role);
        var words = who.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        bool IsHeld(string word) => word.Split('=')[0] is "weapon" or "f-weapon" or "food";
        var figure = new Figure(Cast.Body(words[0], string.Join(' ', words.Skip(1).Where(w => !IsHeld(w)))));
        foreach (var word in words.Where(IsHeld))
            figure.Hold(word.Split('=')[0], Cast.HeldThings.Find(word.Split('=')[1]) ?? throw new ArgumentException($"Nobody can hold '{word}'."));
        return figure;
    }

    /// <summary>One picture of an atlas, fitted into a box.</summary>
    public void Draw(SKCanvas canvas, Atlas atlas, int picture, SKRect to)
    {
        var region = atlas.Regions[picture];
        canvas.DrawImage(Image(atlas), SKRect.Create(region.X, region.Y, region.Width, region.Height), to, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None));
    }

    public void Draw(SKCanvas canvas, in Quad quad)
    {
        canvas.Save();
        canvas.Concat(quad.Matrix);
        // The box starts at 0,0 because the quad's matrix, set just before, does the placing.
        Draw(canvas, quad.Atlas, quad.Region, SKRect.Create(quad.Picture.Width, quad.Picture.Height));
        canvas.Restore();
    }

    SKImage Image(Atlas atlas)
    {
        if (images.TryGetValue(atlas, out var image)) return image;
        return images[atlas] = atlas.Pixels.ToImage();
    }

    public void Dispose()
    {
        foreach (var image in images.Values) image.Dispose();
        // Emptied so that no later Draw can find a disposed image.
        images.Clear();
    }
}
