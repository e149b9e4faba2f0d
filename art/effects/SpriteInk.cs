namespace Art.Effects;

/// <summary>Draws one frame of a sprite. The frame reaches from -1 to 1 (a wide one accordingly further), y up.</summary>
public sealed class SpriteInk(SKCanvas canvas, int frame, int frames) : Ink(canvas, new Chance((ulong)frame * 7717 + 5))
{
    public int Frame => frame;
    /// <summary>0 in the first frame, 1 in the last.</summary>
    public float Progress => frames < 2 ? 0 : frame / (frames - 1f);

    /// <summary>Light that fades from the middle: how strong it is at which part of the way.</summary>
    public void Soft(float x, float y, float rx, float ry, params (float At, float Strength)[] stops)
    {
        using var shader = SKShader.CreateRadialGradient(new(0, 0), 1, [.. stops.Select(s => (SKColor)Hue.White.Fade(s.Strength))], [.. stops.Select(s => s.At)], SKShaderTileMode.Clamp);
        using var brush = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.Scale(rx, ry);
        Canvas.DrawCircle(0, 0, 1, brush);
        Canvas.Restore();
    }

    /// <summary>Light that changes with the height.</summary>
    public void Rise(SKPath path, params (float Y, float Strength)[] stops) =>
        Gradient(path, stops[0].Y, stops[^1].Y, [.. stops.Select(s => ((s.Y - stops[0].Y) / (stops[^1].Y - stops[0].Y), Hue.White.Fade(s.Strength)))]);

    /// <summary>A sound word in fat comic letters.</summary>
    public void Word(string word, Hue colour)
    {
        using var font = new SKFont(Letters.Face, 100);
        var scale = Math.Min(1.6f / font.MeasureText(word), .0155f);
        Canvas.Save();
        Canvas.RotateDegrees(7);
        Canvas.Skew(.14f, 0);
        Canvas.Scale(scale, -scale);
        foreach (var (coat, width) in new[] { (Palette.Ink, 30f), (Hue.White, 17f), (colour, word == "轟" ? 0 : 3f) })
        {
            using var brush = new SKPaint { IsAntialias = true, Color = coat, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round };
            Canvas.DrawText(word, 0, 37, SKTextAlign.Center, font, brush);
        }
        Canvas.Restore();
    }
}
