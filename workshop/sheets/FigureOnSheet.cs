/*
 * Poses, draws and measures single figures for the sheets. Draw, Bounds and Face work with
 * whatever pose the figure has at that moment, so Play or a change of face must come before them.
 * Draw and Bounds build the same quads and multiply the scale by Body.Size themselves; Face leaves
 * it out, and its caller has to reckon with it. Y grows downwards from the feet.
 */
using Art.Figures;
using SkiaSharp;
using Theatre.Figures;

namespace Workbench.Sheets;

/// <summary>A figure of its own on a sheet: in the middle of a motion, with a shadow, and measured.</summary>
static class FigureOnSheet
{
    /// <summary>Plays a clip from its start to a moment; repeating clips have already run for a while.</summary>
    public static float Play(this Figure figure, string clip, float time, float speed = 0)
    {
        var loops = figure.Body.Moves.Loops(clip);
        var entry = figure.Set(0, clip, loops) ?? throw new ArgumentException($"No clip '{clip}'.");
        figure.Glide = 0;
        // A repeating clip first runs whole rounds for at least a second and so ends at the same
        // point of its motion: with a length of .4 and a time of .3 that is 3 * .4 + .3 = 1.5
        // seconds, or 90 ticks.
        var ticks = (int)MathF.Round((time + (loops ? MathF.Ceiling(1 / entry.Length) * entry.Length : 0)) * 60);
        var travelled = 0f;
        figure.Advance(0);
        for (var i = 0; i < ticks; i++)
        {
            // Travel is still what the previous Advance left; the new one is added up below,
            // warm-up rounds included.
            figure.Moved = new Vector2(speed / 60 + figure.Travel, 0);
            figure.Advance();
            travelled += figure.Travel;
        }
        return travelled;
    }

    public static void Draw(this FigureEasel easel, SKCanvas canvas, Figure figure, float x, float y, float scale, bool left = false, bool shadow = true)
    {
        figure.FlipX = left;
        scale *= figure.Body.Size;
        var place = Matrix3x2.CreateScale(left ? -scale : scale, scale) * Matrix3x2.CreateTranslation(x, y);
        if (shadow)
        {
            using var paint = new SKPaint { Color = new SKColor(20, 8, 40, 80), IsAntialias = true };
            var (from, to) = Reach(figure);
            // Reach knows nothing of the mirroring, so the shadow's middle is turned here. It is
            // painted before the quads, which then cover it.
            canvas.DrawOval(x + (from + to) / 2 * (left ? -scale : scale), y + 2, ((to - from) / 2 + 42) * scale, 15 * scale, paint);
        }
        var quads = new Quad[96];
        var count = Atlas.Draw(figure, easel.Painter.Atlas(figure.Body, easel.Scale), easel.Held, place, quads);
        for (var i = 0; i < count; i++) easel.Draw(canvas, quads[i]);
    }

    static (float From, float To) Reach(Figure figure)
    {
        // The head counts only from 70 to the side, as when somebody lies down: feet at -30 and 40
        // give -30 to 40 with the head at 20, but -150 to 40 with the head at -150.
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
    public static SKRect Bounds(this FigureEasel easel, Figure figure, float scale)
    {
        scale *= figure.Body.Size;
        var quads = new Quad[96];
        var count = Atlas.Draw(figure, easel.Painter.Atlas(figure.Body, easel.Scale), easel.Held, Matrix3x2.CreateScale(scale), quads);
        // The box grows from 0,0, so the point between the feet is always in it.
        var box = SKRect.Empty;
        foreach (var quad in quads.AsSpan(0, count))
        {
            var region = quad.Picture;
            // Place can turn a picture, so all four corners are needed.
            foreach (var corner in new Vector2[] { new(0, 0), new(region.Width, 0), new(0, region.Height), new(region.Width, region.Height) })
            {
                var at = Vector2.Transform(corner, quad.Place);
                box = SKRect.Union(box, SKRect.Create(at.X, at.Y, .1f, .1f));
            }
        }
        return box;
    }

    /// <summary>Where a figure's face is when its feet are at 0,0, in units of the drawing.</summary>
    public static SKRect Face(this FigureEasel easel, Figure figure)
    {
        var atlas = easel.Painter.Atlas(figure.Body, easel.Scale);
        var box = SKRect.Empty;
        foreach (var (i, slot) in figure.Body.Slots.Index())
        {
            if (slot.Name is not ("head" or "face" or "mouth") || figure.PictureOf(i) is < 0 and var none || atlas.Regions[figure.PictureOf(i)] is not { Width: > 0 } region) continue;
            ref readonly var bone = ref figure.Bone(slot.Bone);
            var pivot = figure.Body.Bones[slot.Bone].Pivot;
            // Left and Top are in units of the drawing already, width and height in pixels of the
            // atlas.
            Vector2 corner = new(region.Left, region.Top), size = new Vector2(region.Width, region.Height) / atlas.Scale;
            foreach (var at in new[] { corner, corner + size, corner + size with { X = 0 }, corner + size with { Y = 0 } })
            {
                var place = bone.Map(at - pivot) * figure.Stretch;
                var point = SKRect.Create(place.X, place.Y, .1f, .1f);
                // The first point replaces the empty box; a union with that would stretch the face
                // to the feet at 0,0.
                box = box.IsEmpty ? point : SKRect.Union(box, point);
            }
        }
        return box;
    }
}
