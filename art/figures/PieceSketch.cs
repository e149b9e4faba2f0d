/*
 * Reads one group of SVG-like elements into a list of coloured paths and paints them later at any
 * size. Add and Draw call each other down the tree, handing on matrix, shade and outline; each
 * drawable element ends in Shape, which appends its layers in painting order. Beside the layers
 * Shape keeps the silhouette, from which the outer line is made, and Bounds, which gives the size
 * of the picture. The order of elements matters: marks of class "in" are cut to the solid shape
 * read before them.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Theatre.Figures;

namespace Art.Figures;

/// <summary>
/// Turns the shorthand of one drawn group into flat shapes: palette colours, one shadow tone, inner outlines,
/// marks cut to the shape below, and lines that swell like a brush.
/// </summary>
internal sealed partial class PieceSketch(Drawing drawing, Func<SKColor, SKColor> tint)
{
    public static readonly SKColor Ink = Palette.Ink;
    const float InnerOutline = 3.4f;
    static readonly HashSet<string> Glowing = ["ink", "glow", "eyeball", "eyec", "iris", "flame", "core"];   // keep their colour in the shadow skin

    /// <summary>
    /// A stroke of 0 means fill only; a larger one is drawn together with the fill.
    /// </summary>
    readonly record struct Layer(SKPath Path, SKColor Colour, float Stroke);

    readonly List<Layer> layers = [];
    readonly List<SKPath> silhouette = [];
    /// <summary>
    /// Colour names replaced by a "set" attribute; they are looked up before the drawing's own
    /// colours.
    /// </summary>
    readonly Dictionary<string, string> recoloured = [];
    SKPath? below;                                                                  // the last solid shape; marks of class "in" are cut to it

    public SKRect Bounds { get; private set; } = SKRect.Empty;

    /// <param name="shade">How far the lit area is drawn in from the sides and from below.</param>
    /// <exception cref="FormatException">A mistake in the source, with its place.</exception>
    public void Add(XElement element, SKMatrix matrix, string shade, string outline = "")
    {
        // Children come through Add too, so the innermost element that fails names the place; the
        // filter lets that mistake pass the outer calls unchanged.
        try { Draw(element, matrix, shade, outline); }
        catch (Exception e) when (e is not MistakeException and (FormatException or ArgumentException or NullReferenceException or IndexOutOfRangeException))
        {
            throw new MistakeException($"{Drawing.Place(element)}: {e.Message}", e);
        }
    }

    /// <summary>Already says where in the source it is.</summary>
    sealed class MistakeException(string message, Exception inner) : FormatException(message, inner);

    void Draw(XElement element, SKMatrix matrix, string shade, string outline)
    {
        if (!drawing.Wears(element)) return;
        // PreConcat makes the element's own transform act first and that of its parents after it.
        if (element.Attribute("transform")?.Value is { } transform) matrix = matrix.PreConcat(Matrix(transform));
        shade = element.Attribute("s")?.Value ?? shade;
        outline = element.Attribute("o")?.Value ?? outline;
        if (element.Attribute("set")?.Value is { } set) foreach (var word in set.Split(' ', StringSplitOptions.RemoveEmptyEntries)) recoloured[word.Split('=')[0]] = word.Split('=')[1];
        switch (element.Name.LocalName)
        {
            case "g": foreach (var child in element.Elements()) Add(child, matrix, shade, outline); break;
            // The element referred to is drawn as if it stood here, moved by x and y, and inherits
            // shade and outline from this one.
            case "use": Add(drawing.Find(element.Attribute("href")!.Value), matrix.PreConcat(SKMatrix.CreateTranslation(Drawing.Number(element, "x"), Drawing.Number(element, "y"))), shade, outline); break;
            case "style" or "title" or "desc" or "defs": break;
            default: Shape(element, matrix, shade, outline); break;
        }
        if (element.Attribute("set") != null) recoloured.Clear();
    }

    void Shape(XElement element, SKMatrix matrix, string shade, string outline)
    {
        using var raw = Outline(element);
        var path = new SKPath();
        // The path is brought into the sketch's coordinates before anything else, so brush and
        // outline widths are not stretched by the transforms.
        raw.Transform(matrix, path);
        var words = (element.Attribute("class")?.Value ?? "ink").Split(' ');
        if (words[0] == "ln")
        {
            var line = Brush(path, Drawing.Number(element, "w", 4.5f), element.Attribute("taper")?.Value ?? "both");
            if (words.Contains("in")) line = Cut(line);
            // Once there is a solid shape, lines upon it no longer widen the picture.
            if (below == null) Grow(line);
            if (element.Attribute("solid") != null)                                 // a hose or a tail: a body of its own, not a mark on one
            {
                silhouette.Add(line);
                Grow(line);
            }
            // The second class word is the colour, unless it is "in": "ln" alone and "ln in" are
            // both drawn in ink.
            layers.Add(new Layer(line, Colour(words.Length > 1 && words[1] != "in" ? words[1] : "ink", words), 0));
            return;
        }
        var colour = Colour(words[0], words);
        if (words.Contains("in"))
        {
            layers.Add(new Layer(Cut(path), colour, 0));
            return;
        }
        var flat = words.Contains("flat");                                          // lies on the surface: no outline, no shadow
        // An inherited or own "o" replaces the usual width, and "0" turns the outline off.
        var width = flat ? 0 : outline == "" ? InnerOutline : SourceText.Number(outline);
        if (width > 0)
        {
            var low = new SKPath();                                                 // heavier below, like a brush pen
            path.Transform(SKMatrix.CreateTranslation(0, width * .45f), low);
            // The stroke is twice the width because the fill added afterwards hides its inner
            // half. A width of 3.4 shows 3.4 all round; the lower copy, moved by 1.53 with a
            // stroke of 5.1, reaches 4.08 below.
            layers.Add(new Layer(path, Ink, width * 2));
            layers.Add(new Layer(low, Ink, width * 1.5f));
        }
        silhouette.Add(path);
        Grow(path);
        layers.Add(new Layer(path, colour, 0));
        // Leaves before the shape is remembered, so later "in" marks are still cut to the solid
        // shape under the flat one.
        if (flat) return;
        if (Shaded(path, shade) is { } dark) layers.Add(new Layer(dark, Shadow(colour), 0));
        below = path;
    }

    /// <summary>The shadow lies on both flanks and below, so a mirrored figure is lit like all others.</summary>
    static SKPath? Shaded(SKPath path, string shade)
    {
        var parts = shade.Split(',');
        // For "7,-5" side is 3.5 and low -5.5. The copies move 2.45 to the left and 4.55 to the
        // right, both up by 5.5; where they overlap is lit, and the rest of the path is shadow.
        // "5,0" darkens the flanks only.
        float side = Math.Abs(SourceText.Number(parts[0])) * .5f, low = parts.Length > 1 ? SourceText.Number(parts[1]) * 1.1f : 0;
        if (side == 0 && low == 0) return null;
        using SKPath left = new(), right = new();
        path.Transform(SKMatrix.CreateTranslation(-side * .7f, low), left);
        path.Transform(SKMatrix.CreateTranslation(side * 1.3f, low), right);
        using var lit = left.Op(right, SKPathOp.Intersect);
        return lit == null ? null : path.Op(lit, SKPathOp.Difference);
    }

    /// <summary>
    /// Without a solid shape, or when the path operation fails, the mark stays whole.
    /// </summary>
    SKPath Cut(SKPath path) => below != null ? path.Op(below, SKPathOp.Intersect) ?? path : path;

    /// <summary>
    /// The first path replaces the empty box, since a union with it would drag the point 0,0 into
    /// the picture.
    /// </summary>
    void Grow(SKPath path) => Bounds = Bounds.IsEmpty ? path.TightBounds : SKRect.Union(Bounds, path.TightBounds);

    /// <summary>
    /// The tint goes by the name in the source, even if "set" gave it another colour. Darkening or
    /// lightening follows the tint, and "dk" wins over "lt".
    /// </summary>
    SKColor Colour(string name, string[] words)
    {
        var colour = name == "ink" ? Ink
            : name[0] == '#' ? SKColor.Parse(name)
            : SKColor.Parse(recoloured.GetValueOrDefault(name) ?? drawing.Colours.GetValueOrDefault(name) ?? throw new FormatException($"no colour '{name}'"));
        if (!Glowing.Contains(name)) colour = tint(colour);
        return words.Contains("dk") ? Shadow(colour) : words.Contains("lt") ? Light(colour) : colour;
    }

    /// <summary>
    /// Green loses most and blue least, so shadows lean to violet: 200,200,200 becomes 152,132,160.
    /// </summary>
    static SKColor Shadow(SKColor c) => new((byte)(c.Red * .76f), (byte)(c.Green * .66f), (byte)(c.Blue * .80f), c.Alpha);

    static SKColor Light(SKColor c)
    {
        // Capped before the cast, as 200 already gives 292, which no byte can hold.
        static byte Up(byte v) => (byte)Math.Min(255, v * 1.35f + 22);
        return Mix(new SKColor(Up(c.Red), Up(c.Green), Up(c.Blue), c.Alpha), SKColor.Parse("#fffbe8"), .22f);
    }

    /// <summary>
    /// The alpha is that of a. t has to lie between 0 and 1, or a channel may leave the range of a
    /// byte.
    /// </summary>
    public static SKColor Mix(SKColor a, SKColor b, float t) =>
        new((byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t), (byte)(a.Blue + (b.Blue - a.Blue) * t), a.Alpha);

    public void Paint(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        foreach (var layer in layers)
        {
            paint.Color = layer.Colour;
            paint.StrokeWidth = layer.Stroke;
            paint.Style = layer.Stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            canvas.DrawPath(layer.Path, paint);
        }
    }

    /// <summary>
    /// Only the alpha of this picture is used, so one colour does for all shapes. Inner outlines
    /// are left out, and the outer line is measured from the shapes themselves.
    /// </summary>
    public void PaintSilhouette(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Black };
        foreach (var path in silhouette) canvas.DrawPath(path, paint);
    }

    /// <summary>A line with the swelling of a brush: thin at its ends ("both"), only at its end ("end"), or even ("no").</summary>
    static SKPath Brush(SKPath path, float width, string taper)
    {
        var result = new SKPath();
        using var measure = new SKPathMeasure(path);
        do
        {
            var length = measure.Length;
            // In a do-while loop continue goes to the condition, so an empty contour is skipped
            // and the next one still read.
            if (length <= 0) continue;
            // One step for every 2.5 units and at least 8: a length of 50 gives 20 steps and 42
            // edge points.
            var n = Math.Max(8, (int)(length / 2.5f));
            var edge = new SKPoint[2 * n + 2];
            using var ends = new SKPathBuilder();
            for (var i = 0; i <= n; i++)
            {
                var t = i / (float)n;
                measure.GetPositionAndTangent(t * length, out var p, out var d);
                // Half the width at this point, times the taper. At a width of 4.5 the default has
                // 2.25 in the middle and about .83 at the tips; "end" starts full and sinks to a
                // quarter.
                var k = width / 2 * taper switch
                {
                    "no" => 1,
                    "end" => MathF.Pow(1 - t * .9f, .6f),
                    _ => .22f + .78f * MathF.Pow(MathF.Sin(MathF.PI * (.04f + .92f * t)), .8f),
                };
                edge[i] = new SKPoint(p.X - d.Y * k, p.Y + d.X * k);
                // One side fills the array from the front and the other from the back, so the
                // points run once around the band.
                edge[^(i + 1)] = new SKPoint(p.X + d.Y * k, p.Y - d.X * k);
                if (i == 0 || i == n) ends.AddCircle(p.X, p.Y, k, SKPathDirection.Clockwise);
            }
            using var sides = new SKPathBuilder();
            sides.AddPoly(edge, true);
            using SKPath round = ends.Detach(), band = sides.Detach();
            // The circles at both ends round off the band, which alone would end in straight cuts.
            using var stroke = round.Op(band, SKPathOp.Union);
            result = result.Op(stroke ?? band, SKPathOp.Union) ?? result;
        } while (measure.NextContour());
        return result;
    }

    static SKPath Outline(XElement e)
    {
        float N(string attribute) => Drawing.Number(e, attribute);
        using var shape = new SKPathBuilder();
        switch (e.Name.LocalName)
        {
            // Data that cannot be parsed gives null, which is turned into a FormatException so
            // that Add can report the place.
            case "path": return SKPath.ParseSvgPathData(e.Attribute("d")!.Value) ?? throw new FormatException("Bad path: " + e);
            case "circle": shape.AddCircle(N("cx"), N("cy"), N("r"), SKPathDirection.Clockwise); break;
            case "ellipse": shape.AddOval(new SKRect(N("cx") - N("rx"), N("cy") - N("ry"), N("cx") + N("rx"), N("cy") + N("ry")), SKPathDirection.Clockwise); break;
            case "rect": shape.AddRoundRect(SKRect.Create(N("x"), N("y"), N("width"), N("height")), N("rx"), N("rx"), SKPathDirection.Clockwise); break;
            default: throw new FormatException("Unknown element " + e.Name.LocalName);
        }
        return shape.Detach();
    }

    static SKMatrix Matrix(string text)
    {
        var matrix = SKMatrix.Identity;
        foreach (Match call in Call().Matches(text))
        {
            var v = call.Groups[2].Value.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries).Select(SourceText.Number).ToArray();
            // Calls are joined in reading order, so the last acts first: "translate(10,0)
            // scale(2)" takes x = 3 to 16. A single number means no vertical move for translate
            // and the same factor both ways for scale. Too few numbers end in an index error,
            // which Add reports as a mistake.
            matrix = matrix.PreConcat(call.Groups[1].Value switch
            {
                "translate" => SKMatrix.CreateTranslation(v[0], v.Length > 1 ? v[1] : 0),
                "scale" => SKMatrix.CreateScale(v[0], v.Length > 1 ? v[1] : v[0]),
                "rotate" => v.Length > 1 ? SKMatrix.CreateRotationDegrees(v[0], v[1], v[2]) : SKMatrix.CreateRotationDegrees(v[0]),
                _ => throw new FormatException("Unknown transform " + call.Value),
            });
        }
        return matrix;
    }

    /// <summary>
    /// Group 1 is the name of the call, group 2 all between its brackets.
    /// </summary>
    [GeneratedRegex(@"(\w+)\(([^)]*)\)")]
    private static partial Regex Call();
}
