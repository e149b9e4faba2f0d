namespace Art.Pen;

/// <summary>The light in which something is drawn.</summary>
/// <param name="Line">Colour of outlines.</param>
/// <param name="Shade">Multiplied into the side away from the light; without one <see cref="Hue.Shadow"/> decides.</param>
/// <param name="Ambient">Multiplied into everything that is not lit itself.</param>
/// <param name="Haze">What far things fade into, by <paramref name="Far"/>.</param>
public sealed record Mood(Hue Line, Hue? Shade, Hue Ambient, Hue Haze, float Far = 0)
{
    public static readonly Mood Plain = new(Palette.Ink, null, Hue.White, Hue.White);
}

/// <summary>
/// The comic pen that draws everything but the figures. The light comes from the upper left; y points up.
/// <code>
/// var ink = new Ink(canvas, new Chance(7)) { Width = .05f };
/// ink.Shape(Paths.Oval(0, 1, .4f), 0xE8504A);          // fill, shadow tone, highlight and outline
/// ink.Text("福", 0, 1, .4f, 0xFFE0A0);
/// </code>
/// </summary>
public class Ink(SKCanvas canvas, Chance chance, Mood? mood = null) : Pencil(canvas)
{
    public Chance Chance => chance;
    public Mood Mood { get; } = mood ?? Mood.Plain;

    /// <summary>Of outlines, in units of the canvas.</summary>
    public float Width { get; set; } = .045f;
    /// <summary>Lit things keep their own colour at night.</summary>
    public bool Lit { get; set; }

    protected override SKColor Tone(Hue colour) => (Lit ? colour : colour.Times(Mood.Ambient)).Mix(Mood.Haze, Mood.Far);

    /// <summary>The shadow tone of a colour in this light.</summary>
    public Hue Shadow(Hue colour) => Mood.Shade is { } shade ? colour.Times(shade) : colour.Shadow;

    // Plain marks

    public void Line(Hue colour, float width, params float[] xy) => Stroke(Paths.Line(xy), colour, width);
    public void Curve(Hue colour, float width, string svg) => Stroke(Paths.Svg(svg), colour, width);

    /// <summary>A line round a shape, in the colour of all outlines; <paramref name="share"/> of the usual width.</summary>
    public void Outline(SKPath path, float share = 1)
    {
        var lit = Lit;
        Lit = true;
        Stroke(path, Mood.Line, Width * share);
        Lit = lit;
    }

    /// <summary>Soft light, for halos and steam.</summary>
    public void Soft(SKPath path, Hue colour, float blur)
    {
        using var brush = Brush(colour);
        brush.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur, true);
        Canvas.DrawPath(path, brush);
    }

    /// <summary>Colours one above the other, from height <paramref name="y0"/> to <paramref name="y1"/>.</summary>
    public void Gradient(SKPath path, float y0, float y1, params (float At, Hue Colour)[] stops)
    {
        using var shader = SKShader.CreateLinearGradient(new(0, y0), new(0, y1), [.. stops.Select(s => Tone(s.Colour))], [.. stops.Select(s => s.At)], SKShaderTileMode.Clamp);
        using var brush = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawPath(path, brush);
    }

    // Whole shapes

    /// <summary>Fill, one shadow tone at the lower right, a thin highlight at the upper left, and a line round it all.</summary>
    public void Shape(SKPath path, Hue colour, float shade = .08f, float line = 1)
    {
        Fill(path, colour);
        if (shade > 0)
        {
            Rim(path, Shadow(colour), -shade, shade * .7f);
            Rim(path, colour.Light(), shade * .45f, -shade * .45f);
        }
        if (line > 0) Outline(path, line);
    }

    /// <summary>A shape whose line lies outside of it, so that small signs keep their inside: fill and one shadow tone.</summary>
    public void Sticker(SKPath path, Hue colour, float line = .16f, float shade = .12f)
    {
        if (line > 0) Stroke(path, Mood.Line, line * 2);
        Fill(path, colour);
        if (shade > 0) Rim(path, Shadow(colour), -shade, shade);
    }

    void Rim(SKPath path, Hue colour, float dx, float dy)
    {
        using var moved = path.Moved(dx, dy);
        Canvas.Save();
        Canvas.ClipPath(path, SKClipOperation.Intersect, true);
        Canvas.ClipPath(moved, SKClipOperation.Difference, true);
        Fill(path, colour);
        Canvas.Restore();
    }

    public void Box(float x, float y, float width, float height, Hue colour, float corner = .03f, float shade = .06f, float line = 1) => Shape(Paths.Rect(x, y, width, height, corner), colour, shade, line);
    public void Ball(float x, float y, float rx, float ry, Hue colour, float shade = .06f, float line = 1) => Shape(Paths.Oval(x, y, rx, ry), colour, shade, line);

    /// <summary>A cloud of leaves, smoke or foam: lobes on an ellipse with one common outline.</summary>
    public void Bush(float x, float y, float rx, float ry, Hue colour, int lobes = 8, float line = 1)
    {
        var all = new List<(float X, float Y, float R)> { (x, y, Math.Min(rx, ry) * .85f) };
        for (var i = 0; i < lobes; i++)
        {
            var (sin, cos) = MathF.SinCos((i + chance.Between(-.2f, .2f)) / lobes * MathF.Tau);
            all.Add((x + cos * rx * .68f, y + sin * ry * .62f, Math.Min(rx, ry) * chance.Between(.36f, .5f)));
        }
        if (line > 0) foreach (var l in all) Outline(Paths.Oval(l.X, l.Y, l.R), line * 2);
        foreach (var l in all) Fill(Paths.Oval(l.X, l.Y, l.R), Shadow(colour));
        foreach (var l in all) In(Paths.Oval(l.X, l.Y, l.R), () => Fill(Paths.Oval(l.X - l.R * .14f, l.Y + l.R * .3f, l.R), colour));
        foreach (var l in all.Where(l => l.Y > y + ry * .1f && l.X < x + rx * .3f)) Fill(Paths.Oval(l.X - l.R * .25f, l.Y + l.R * .35f, l.R * .38f, l.R * .26f), colour.Light(.22f));
    }

    // Where to draw

    /// <summary>Draws with the origin elsewhere; <paramref name="turn"/> in degrees.</summary>
    public void At(float x, float y, Action draw, float scale = 1, float turn = 0, bool flip = false)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.RotateDegrees(turn);
        Canvas.Scale(flip ? -scale : scale, scale);
        draw();
        Canvas.Restore();
    }

    // Text

    /// <summary>One line of letters, each painted for itself, with its middle at x, y.</summary>
    /// <param name="edge">Colour of a thick border, <paramref name="edgeWidth"/> of the size.</param>
    /// <param name="bounce">How much the letters dance: 0 printed, 1 painted by hand.</param>
    /// <param name="down">Written from top to bottom.</param>
    /// <param name="fat">Weight added to the letters, as a part of their size.</param>
    public void Text(string text, float x, float y, float size, Hue colour, Hue? edge = null, float maxWidth = 99, bool serif = false, float bounce = 0, bool down = false, float fat = .035f, float edgeWidth = .2f)
    {
        const float Em = 100;
        using var font = new SKFont(serif ? Letters.Serif : Letters.Face, Em) { Subpixel = true };
        var letters = text.EnumerateRunes().Select(r => r.ToString()).ToArray();
        var steps = letters.Select(l => down ? 1.04f : font.MeasureText(l) / Em).ToArray();
        var length = steps.Sum();
        size = Math.Min(size, maxWidth / length);
        for (var pass = edge == null ? 1 : 0; pass < 2; pass++)
        {
            using var brush = Brush(pass == 0 ? edge!.Value : colour);
            brush.Style = SKPaintStyle.StrokeAndFill;
            brush.StrokeJoin = SKStrokeJoin.Round;
            brush.StrokeWidth = (pass == 0 ? edgeWidth : fat) * Em;
            var dance = new Chance((ulong)text.Length * 31 + text[0]);
            var at = -length / 2;
            for (var i = 0; i < letters.Length; i++)
            {
                var middle = (at + steps[i] / 2) * size;
                at += steps[i];
                float turn = dance.Between(-7, 7) * bounce, grow = 1 + dance.Between(-.09f, .09f) * bounce, lift = dance.Between(-.05f, .05f) * bounce * size;
                Canvas.Save();
                Canvas.Translate(down ? x : x + middle, down ? y - middle : y + lift);
                Canvas.RotateDegrees(turn);
                Canvas.Scale(size / Em * grow, -size / Em * grow);
                Canvas.DrawText(letters[i], 0, 37, SKTextAlign.Center, font, brush);
                Canvas.Restore();
            }
        }
    }
}
