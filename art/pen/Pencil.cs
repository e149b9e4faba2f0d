namespace Art.Pen;

/// <summary>Plain shapes and lines on a canvas: what the pen of the streets and the kit of the interface have in common.</summary>
public class Pencil(SKCanvas canvas)
{
    public SKCanvas Canvas => canvas;

    /// <summary>How a colour looks in the light in which it is drawn.</summary>
    protected virtual SKColor Tone(Hue colour) => colour;

    protected SKPaint Brush(Hue colour) => new() { IsAntialias = true, Color = Tone(colour) };

    public void Fill(SKPath path, Hue colour)
    {
        using var brush = Brush(colour);
        canvas.DrawPath(path, brush);
    }

    public void Stroke(SKPath path, Hue colour, float width)
    {
        using var brush = Brush(colour);
        brush.Style = SKPaintStyle.Stroke;
        brush.StrokeWidth = width;
        brush.StrokeJoin = SKStrokeJoin.Round;
        brush.StrokeCap = SKStrokeCap.Round;
        canvas.DrawPath(path, brush);
    }

    /// <summary>Draws only inside a shape.</summary>
    public void In(SKPath shape, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        draw();
        canvas.Restore();
    }
}
