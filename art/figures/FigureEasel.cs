using System.Numerics;
using System.Runtime.InteropServices;
using Theatre.Figures;

namespace Art.Figures;

/// <summary>Draws figures on a SkiaSharp canvas, as the game draws them with its own renderer.</summary>
public sealed class FigureEasel(Cast cast, Painter painter) : IDisposable
{
    readonly Dictionary<Atlas, SKImage> images = [];
    readonly Quad[] quads = new Quad[96];

    public Cast Cast => cast;
    public Painter Painter => painter;
    public float Scale { get; set; } = 1;

    public Atlas Held(Held it) => Painter.Held(Cast.HeldThings, it, Scale);

    /// <param name="who">Figure, skin words and things held: "dida police weapon=baton".</param>
    public Figure Figure(string who)
    {
        if (Cast.Role(who.Trim()) is { } role) return Cast.Figure(role);
        var words = who.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        bool IsHeld(string word) => word.Split('=')[0] is "weapon" or "f-weapon" or "food";
        var figure = new Figure(Cast.Body(words[0], string.Join(' ', words.Skip(1).Where(w => !IsHeld(w)))));
        foreach (var word in words.Where(IsHeld))
            figure.Hold(word.Split('=')[0], Cast.HeldThings.Find(word.Split('=')[1]) ?? throw new ArgumentException($"Nobody can hold '{word}'."));
        return figure;
    }

    /// <summary>Plays a clip from its start to a moment; repeating clips have already run for a while.</summary>
    public static float Play(Figure figure, string clip, float time, float speed = 0)
    {
        var loops = figure.Body.Moves.Loops(clip);
        var entry = figure.Set(0, clip, loops) ?? throw new ArgumentException($"No clip '{clip}'.");
        figure.Glide = 0;
        var ticks = (int)MathF.Round((time + (loops ? MathF.Ceiling(1 / entry.Length) * entry.Length : 0)) * 60);
        var travelled = 0f;
        figure.Advance(0);
        for (var i = 0; i < ticks; i++)
        {
            figure.Moved = new Vector2(speed / 60 + figure.Travel, 0);
            figure.Advance();
            travelled += figure.Travel;
        }
        return travelled;
    }

    public void Draw(SKCanvas canvas, Figure figure, float x, float y, float scale, bool left = false, bool shadow = true)
    {
        figure.FlipX = left;
        scale *= figure.Body.Size;
        var place = Matrix3x2.CreateScale(left ? -scale : scale, scale) * Matrix3x2.CreateTranslation(x, y);
        if (shadow)
        {
            using var paint = new SKPaint { Color = new SKColor(20, 8, 40, 80), IsAntialias = true };
            var (from, to) = Reach(figure);
            canvas.DrawOval(x + (from + to) / 2 * (left ? -scale : scale), y + 2, ((to - from) / 2 + 42) * scale, 15 * scale, paint);
        }
        var count = Atlas.Draw(figure, Painter.Atlas(figure.Body, Scale), Held, place, quads);
        for (var i = 0; i < count; i++) Draw(canvas, quads[i]);
    }

    static (float From, float To) Reach(Figure figure)
    {
        float from = 0, to = 0;
        foreach (var name in new[] { "foot", "f-foot", "head" })
            if (figure.Body.Mark(name) is { } mark)
            {
                var x = figure.Bone(mark.Bone).X;
                if (name == "head" && Math.Abs(x) < 70) continue;
                (from, to) = (Math.Min(from, x), Math.Max(to, x));
            }
        return (from, to);
    }

    /// <summary>What a figure covers when its feet are at 0,0.</summary>
    public SKRect Bounds(Figure figure, float scale)
    {
        scale *= figure.Body.Size;
        var count = Atlas.Draw(figure, Painter.Atlas(figure.Body, Scale), Held, Matrix3x2.CreateScale(scale), quads);
        var box = SKRect.Empty;
        foreach (var quad in quads.AsSpan(0, count))
        {
            var region = quad.Picture;
            foreach (var corner in new Vector2[] { new(0, 0), new(region.Width, 0), new(0, region.Height), new(region.Width, region.Height) })
            {
                var at = Vector2.Transform(corner, quad.Place);
                box = SKRect.Union(box, SKRect.Create(at.X, at.Y, .1f, .1f));
            }
        }
        return box;
    }

    /// <summary>Where a figure's face is when its feet are at 0,0, in units of the drawing. For portraits.</summary>
    public SKRect Face(Figure figure)
    {
        var atlas = Painter.Atlas(figure.Body, Scale);
        var box = SKRect.Empty;
        foreach (var (i, slot) in figure.Body.Slots.Index())
        {
            if (slot.Name is not ("head" or "face" or "mouth") || figure.PictureOf(i) is < 0 and var none || atlas.Regions[figure.PictureOf(i)] is not { Width: > 0 } region) continue;
            ref readonly var bone = ref figure.Bone(slot.Bone);
            var pivot = figure.Body.Bones[slot.Bone].Pivot;
            Vector2 corner = new(region.Left, region.Top), size = new Vector2(region.Width, region.Height) / atlas.Scale;
            foreach (var at in new[] { corner, corner + size, corner + size with { X = 0 }, corner + size with { Y = 0 } })
            {
                var place = bone.Map(at - pivot) * figure.Stretch;
                var point = SKRect.Create(place.X, place.Y, .1f, .1f);
                box = box.IsEmpty ? point : SKRect.Union(box, point);
            }
        }
        return box;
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
        images.Clear();
    }
}
