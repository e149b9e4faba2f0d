/*
 * Paints a street's flat panels in perspective onto an image, from a camera at X with the height
 * and distance StreetEye gives. The public Paint chooses panels for light or dark; the private one
 * moves them to the given time, drops unseen ones and draws the rest in order, without a depth
 * buffer. Place makes the matrix for a panel from Project, which also serves Pixel and Sees.
 */
using Art.Pen;
using Art.Streets;
using SkiaSharp;

namespace Workbench.Sheets;

/// <summary>Paints a street as the game's camera sees it, without a window. Slow and exact: for contact sheets.</summary>
sealed record StreetShot(float X, int Width = 1920, int Height = 1080)
{
    public bool Dark { get; init; }

    static readonly float Horizon = 1 - StreetEye.At(0).ToScreen(new(0, StreetEye.Height, 1)).Y / Screen.Height;     // from the top, in parts of the height

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Divide by Z to get pixels.</summary>
    Vector3 Project(Vector3 v, bool point = true)
    {
        // Positions are taken relative to the camera; edges are directions and must not be
        // shifted.
        if (point) v -= new Vector3(X, StreetEye.Height, -StreetEye.Back);
        // At 1920 x 1080, a point 2 right of the camera and 4 deep gives x = 2160 + 3840 = 6000,
        // and 6000 / 4 is pixel 1500.
        return new(Height * v.X + Width / 2f * v.Z, -Height * v.Y + Height * Horizon * v.Z, v.Z);
    }

    public Vector2 Pixel(Vector3 at)
    {
        var p = Project(at);
        return new(p.X / p.Z, p.Y / p.Z);
    }

    bool Sees(Panel p)
    {
        if (p.OneSided && p.U.Z > 0 == p.Corner.X > X) return false;
        Vector3[] corners = [Project(p.Corner), Project(p.Corner + p.U), Project(p.Corner + p.V), Project(p.Corner + p.U + p.V)];
        // Comparing with Width * Z saves dividing. One corner nearer than .3 drops the whole
        // panel, and only left and right are tested, not top and bottom.
        return corners.All(c => c.Z > .3f) && corners.Any(c => c.X > 0) && corners.Any(c => c.X < Width * c.Z);
    }

    public SKImage Paint(Street street, float time = 0)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Paint(surface.Canvas, Dark ? street.InTheDark : street.Panels.Where(p => !p.OnlyInTheDark), time);
        return surface.Snapshot();
    }

    void Paint(SKCanvas canvas, IEnumerable<Panel> panels, float time)
    {
        // Motion comes first, because visibility, fading and order depend on the shifted panel. A
        // higher Order is painted earlier and so ends up behind.
        var seen = panels.Select(p => p.Motion is { } m ? p with { Corner = p.Corner + m.Shift(time), Tint = p.Tint.Fade(m.Light(time)) } : p)
            .Where(p => p.Tint.A > 0 && Sees(p)).OrderByDescending(p => p.Order(X)).ThenByDescending(p => p.Sort);
        foreach (var panel in seen) Paint(canvas, panel);
    }

    /// <summary>The matrix under which one unit to the right and one down lead along the two edges; none when it lies behind the camera.</summary>
    public SKMatrix? Place(Vector3 corner, Vector3 right, Vector3 down)
    {
        Vector3 u = Project(right, false), v = Project(down, false), o = Project(corner);
        return o.Z < .3f ? null : new SKMatrix { ScaleX = u.X, SkewX = v.X, TransX = o.X, SkewY = u.Y, ScaleY = v.Y, TransY = o.Y, Persp0 = u.Z, Persp1 = v.Z, Persp2 = o.Z };
    }

    void Paint(SKCanvas canvas, Panel p)
    {
        float width = p.Picture?.Image.Width ?? 1, height = p.Picture?.Image.Height ?? 1;
        // A picture's y runs down while V runs up, so drawing starts at Corner + V, and one unit
        // is one picture pixel, or the whole panel without a picture.
        if (Place(p.Corner + p.V, p.U / width, p.V / -height) is not { } place) return;
        canvas.Save();
        canvas.Concat(place);
        using var brush = new SKPaint { IsAntialias = true, BlendMode = p.Glows ? SKBlendMode.Plus : SKBlendMode.SrcOver };
        if (p.Picture == null)
        {
            brush.Color = p.Tint;
            canvas.DrawRect(0, 0, 1, 1, brush);
        }
        else
        {
            // Modulate multiplies by the tint; white would change nothing, so it gets no filter.
            using var filter = p.Tint == Hue.White ? null : SKColorFilter.CreateBlendMode((SKColor)p.Tint, SKBlendMode.Modulate);
            brush.ColorFilter = filter;
            canvas.DrawImage(p.Picture.Image, 0, 0, Smooth, brush);
        }
        canvas.Restore();
    }
}
