using System.Collections.Concurrent;
namespace Art.Pen;

/// <summary>
/// A drawing made of a few lines of text, for icons and items. One line (or part between semicolons) is one shape: COLOUR[flags] VERB numbers
/// <code>
/// verbs  o cx cy r [ry] [turn]   r x y w h [corner] [turn]   p x y ...  polygon   q corner x y ...  rounded polygon
///        b x y ...  smooth blob (a '*' after a point makes it sharp)   l width x y ... line   s width x y ... smooth line
///        t width1 width2 x y ...  tapering limb   M...  SVG path data
/// flags  !  flat: no outline, no shading      ^  detail clipped into the last full shape      |  drawn again mirrored at the middle
///        ~  outline but no shading
/// </code>
/// Shadow tone, highlight, inner lines and the thick outer outline come by themselves. Here y points down.
/// </summary>
public sealed class Sketch
{
    readonly record struct Shape(SKPath Path, Hue Fill, bool Flat, bool Detail, bool Plain);

    static readonly ConcurrentDictionary<string, SKPath> Known = new();
    static readonly SKPaint Plain = new();

    readonly List<Shape> shapes = [];
    readonly Dictionary<int, (SKImage Image, int Margin)> stamps = [];

    public float Outer { get; set; } = 4.6f;
    public float Inner { get; set; } = 2.4f;
    public Hue Line { get; set; } = Palette.Ink;
    /// <summary>How far shadow tone and highlight reach.</summary>
    public float Depth { get; set; } = 4;

    /// <summary>Adds the shapes of a text.</summary>
    /// <param name="names">Colour names that stand for others, as "a" for the main colour of a rarity.</param>
    /// <param name="mirror">x of the middle for shapes that are drawn on both sides.</param>
    /// <param name="level">Lines that begin with "3+" count only from level 3 on.</param>
    public Sketch Add(string text, IReadOnlyDictionary<string, string>? names = null, SKMatrix? at = null, float mirror = 50, int level = 0)
    {
        foreach (var line in text.Split(['\n', ';'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = line;
            if (line.Length > 2 && line[1] == '+' && char.IsDigit(line[0]))
            {
                if (level < line[0] - '0') continue;
                words = line[2..].TrimStart();
            }
            Add(words, names, at ?? SKMatrix.Identity, mirror);
        }
        return this;
    }

    void Add(string line, IReadOnlyDictionary<string, string>? names, SKMatrix at, float mirror)
    {
        var space = line.IndexOf(' ');
        var name = line[..space].TrimEnd('!', '^', '|', '~');
        var flags = line[name.Length..space];
        var path = Known.GetOrAdd(line[(space + 1)..], Parse);
        var shape = new Shape(path.Moved(at), Colour(name, names), flags.Contains('!') || flags.Contains('^'), flags.Contains('^'), flags.Contains('~'));
        shapes.Add(shape);
        if (flags.Contains('|')) shapes.Add(shape with { Path = path.Moved(new SKMatrix(-1, 0, 2 * mirror, 0, 1, 0, 0, 0, 1)).Moved(at) });
    }

    /// <summary>"-red" is darker, "+red" lighter.</summary>
    static Hue Colour(string name, IReadOnlyDictionary<string, string>? names)
    {
        string Known(string n) => names != null && names.TryGetValue(n, out var other) ? other : n;
        name = Known(name);
        return name[0] switch
        {
            '-' => Palette.Get(Known(name[1..])).Deep(),
            '+' => Palette.Get(Known(name[1..])).Light(.45f),
            _ => Palette.Get(name),
        };
    }

    public SKRect Bounds => shapes.Where(s => !s.Detail).Select(s => s.Path.TightBounds).Aggregate(SKRect.Union);

    /// <summary>Scales and centres all shapes into a box; outlines keep their width.</summary>
    public Sketch Fit(float x, float y, float width, float height, float turn = 0)
    {
        if (turn != 0) Apply(SKMatrix.CreateRotationDegrees(turn, 50, 50));
        var b = Bounds;
        var k = Math.Min(width / b.Width, height / b.Height);
        Apply(new SKMatrix(k, 0, x + width / 2 - b.MidX * k, 0, k, y + height / 2 - b.MidY * k, 0, 0, 1));
        return this;
    }

    void Apply(SKMatrix matrix)
    {
        for (var i = 0; i < shapes.Count; i++) shapes[i] = shapes[i] with { Path = shapes[i].Path.Moved(matrix) };
    }

    /// <summary>
    /// Draws into a square; <paramref name="units"/> is the width of the text's own space. The picture is made once for each size
    /// in real pixels and then copied to whole pixels, so it is sharp and cheap.
    /// </summary>
    public void Draw(SKCanvas canvas, float x, float y, float size, float units = 100)
    {
        var m = canvas.TotalMatrix;
        if (m.SkewX != 0 || m.SkewY != 0 || m.ScaleX != m.ScaleY || m.ScaleX < 0)
        {
            canvas.SaveLayer();
            Paint(canvas, x, y, size / units);
            canvas.Restore();
            return;
        }
        var (image, margin) = Stamp(Math.Max(1, (int)MathF.Round(size * m.ScaleX)), units);
        var at = m.MapPoint(x, y);
        canvas.Save();
        canvas.SetMatrix(SKMatrix.Identity);
        canvas.DrawImage(image, MathF.Round(at.X) - margin, MathF.Round(at.Y) - margin, SKSamplingOptions.Default, Plain);
        canvas.Restore();
    }

    (SKImage Image, int Margin) Stamp(int width, float units)
    {
        lock (stamps)
        {
            if (stamps.TryGetValue(width, out var stamp)) return stamp;
            var k = width / units;
            var b = Bounds;
            b.Inflate(Outer + 2, Outer + 2);
            b.Union(new SKRect(0, 0, units, units));
            var margin = (int)MathF.Ceiling(Math.Max(Math.Max(-b.Left, -b.Top), Math.Max(b.Right - units, 0)) * k) + 2;
            using var surface = SKSurface.Create(new SKImageInfo(width + 2 * margin, (int)(b.Bottom * k) + 2 * margin));
            Paint(surface.Canvas, margin, margin, k);
            return stamps[width] = (surface.Snapshot(), margin);
        }
    }

    void Paint(SKCanvas canvas, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        using var brush = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
        void Outline(SKPath path, float width)
        {
            brush.Style = SKPaintStyle.Stroke;
            brush.Color = Line;
            brush.StrokeWidth = width;
            canvas.DrawPath(path, brush);
            brush.Style = SKPaintStyle.Fill;
        }
        void Fill(SKPath path, Hue colour, SKBlendMode mode = SKBlendMode.SrcOver)
        {
            brush.Color = colour;
            brush.BlendMode = mode;
            canvas.DrawPath(path, brush);
            brush.BlendMode = SKBlendMode.SrcOver;
        }
        void Crescent(SKPath path, float dx, float dy, Hue colour, SKBlendMode mode = SKBlendMode.SrcOver)
        {
            using var moved = path.Moved(dx, dy);
            canvas.Save();
            canvas.ClipPath(moved, SKClipOperation.Difference, true);
            Fill(path, colour, mode);
            canvas.Restore();
        }

        foreach (var s in shapes.Where(s => !s.Flat)) Outline(s.Path, Outer * 2);
        for (var i = 0; i < shapes.Count; i++)
        {
            var s = shapes[i];
            if (s.Detail) continue;
            Fill(s.Path, s.Fill);
            canvas.Save();
            canvas.ClipPath(s.Path, SKClipOperation.Intersect, true);
            for (var k = i + 1; k < shapes.Count && shapes[k].Detail; k++) Fill(shapes[k].Path, shapes[k].Fill);
            if (!s.Flat && !s.Plain)
            {
                var b = s.Path.Bounds;
                var deep = Math.Min(Depth, Math.Min(b.Width, b.Height) * .22f);
                Crescent(s.Path, -deep, -deep * .9f, s.Fill.Shade, SKBlendMode.Multiply);
                if (deep > 1.2f) Crescent(s.Path, deep * .42f + Inner / 2, deep * .5f + Inner / 2, Hue.White.Fade(.42f));
            }
            canvas.Restore();
            if (!s.Flat) Outline(s.Path, Inner);
        }
        canvas.Restore();
    }

    static SKPath Parse(string text)
    {
        if (text[0] == 'M') return Paths.Svg(text);
        var words = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var widths = words[0] switch { "q" or "l" or "s" => 1, "t" => 2, _ => 0 };    // numbers before the first point
        var sharp = new HashSet<int>();
        var v = new float[words.Length - 1];
        for (var i = 0; i < v.Length; i++)
        {
            if (words[i + 1].EndsWith('*')) sharp.Add((i - widths) / 2);
            v[i] = SourceText.Number(words[i + 1].TrimEnd('*'));
        }
        float Or(int i, float other) => v.Length > i ? v[i] : other;
        SKPoint[] Points(int from) => [.. v.Skip(from).Chunk(2).Select(p => new SKPoint(p[0], p[1]))];
        switch (words[0])
        {
            case "o": return Turned(Paths.Oval(v[0], v[1], v[2], Or(3, v[2])), Or(4, 0), v[0], v[1]);
            case "r": return Turned(Paths.Rect(v[0], v[1], v[2], v[3], Or(4, 1.5f)), Or(5, 0), v[0] + v[2] / 2, v[1] + v[3] / 2);
            case "p": return Paths.Poly(v);
            case "q": return Paths.Rounded(Points(1), v[0]);
            case "b": return Paths.Smooth(Points(0), true, sharp);
            case "l": return Paths.Thick(Paths.Line(v[1..]), v[0]);
            case "s": return Paths.Thick(Paths.Smooth(Points(1), false, sharp), v[0]);
            case "t": return Paths.Taper(Paths.Smooth(Points(2), false, sharp), v[0], v[1]);
            default: throw new FormatException($"No such shape: {text}");
        }
    }

    static SKPath Turned(SKPath path, float degrees, float x, float y) => degrees == 0 ? path : path.Moved(SKMatrix.CreateRotationDegrees(degrees, x, y));
}
