/*
 * Builds the geometry that pens fill, stroke and clip with, from plain numbers, point arrays, SVG
 * data or another path. Most methods feed a path builder and detach the result; the straight-line
 * ones share one private helper, and the limb shape joins its body with ovals made here. Nothing
 * is drawn and no state is kept between calls: each call hands out a new path and leaves the paths
 * and arrays passed in unchanged.
 */
namespace Art.Pen;

/// <summary>Shapes to draw. They know no up or down; the canvas decides.</summary>
public static class Paths
{
    /// <summary>
    /// The corner x, y has the smallest coordinates, so on a canvas where y points up it is the
    /// lower left one.
    /// </summary>
    public static SKPath Rect(float x, float y, float width, float height, float corner = 0)
    {
        var b = new SKPathBuilder();
        b.AddRoundRect(new SKRoundRect(new SKRect(x, y, x + width, y + height), corner));
        return b.Detach();
    }

    public static SKPath Oval(float x, float y, float rx, float ry = 0)
    {
        // Zero stands for "same as rx", so leaving ry out gives a circle.
        if (ry == 0) ry = rx;
        var b = new SKPathBuilder();
        b.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry));
        return b.Detach();
    }

    public static SKPath Poly(params float[] xy) => Chain(xy, closed: true);
    public static SKPath Line(params float[] xy) => Chain(xy, closed: false);

    /// <summary>Path data as SVG writes it.</summary>
    public static SKPath Svg(string data) => SKPath.ParseSvgPathData(data) ?? throw new FormatException($"Not a path: {data}");

    /// <summary>A polygon round the middle, by the angle (in radians) and distance of its corners.</summary>
    public static SKPath Corners(int count, Func<int, (float Angle, float Radius)> corner)
    {
        var b = new SKPathBuilder();
        b.AddPoly([.. Enumerable.Range(0, count).Select(corner).Select(c => new SKPoint(MathF.Cos(c.Angle) * c.Radius, MathF.Sin(c.Angle) * c.Radius))], true);
        return b.Detach();
    }

    /// <summary>A soft closed line round the middle; the radius is asked for each of its points.</summary>
    public static SKPath Blob(int points, Func<int, float> radius)
    {
        var p = Enumerable.Range(0, points).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points);
            var r = radius(i);
            return new SKPoint(cos * r, sin * r);
        }).ToArray();
        // The curve passes through the middles between neighbours, while the points themselves
        // only pull at it. With four points at radius 1 it touches (.5, .5) between (1, 0) and (0,
        // 1), so the blob stays inside the radii asked for.
        SKPoint Middle(int i) => new((p[i % points].X + p[(i + 1) % points].X) / 2, (p[i % points].Y + p[(i + 1) % points].Y) / 2);
        var b = new SKPathBuilder();
        b.MoveTo(Middle(0));
        // The last round wraps: it bends round point 0 and ends at Middle(0), where the line
        // began.
        for (var i = 1; i <= points; i++) b.QuadTo(p[i % points], Middle(i));
        b.Close();
        return b.Detach();
    }

    /// <summary>A polygon with round corners.</summary>
    public static SKPath Rounded(SKPoint[] points, float corner)
    {
        var b = new SKPathBuilder();
        var n = points.Length;
        // Starts halfway along the last edge, because each arc needs a straight piece leading to
        // its corner; starting on points[0] would leave the first arc no direction.
        b.MoveTo((points[n - 1].X + points[0].X) / 2, (points[n - 1].Y + points[0].Y) / 2);
        for (var i = 0; i < n; i++) b.ArcTo(points[i], points[(i + 1) % n], corner);
        b.Close();
        return b.Detach();
    }

    /// <summary>A curve through all points; those in <paramref name="sharp"/> are corners.</summary>
    public static SKPath Smooth(SKPoint[] points, bool closed, IReadOnlySet<int>? sharp = null)
    {
        var n = points.Length;
        // A closed curve wraps round to find neighbours; an open one repeats its end points.
        SKPoint At(int i) => closed ? points[(i + n) % n] : points[Math.Clamp(i, 0, n - 1)];
        SKPoint Pull(int i)
        {
            // Without pull the control point falls on the point itself, so the curve doesn't run
            // smoothly through it.
            if (sharp?.Contains((i + n) % n) == true) return default;
            SKPoint before = At(i - 1), after = At(i + 1);
            // A sixth of the way between the neighbours: for (0, 0), (3, 0), (6, 3) the middle
            // point gets (1, .5), hence controls at (2, -.5) and (4, .5), in one line with it.
            return new((after.X - before.X) / 6, (after.Y - before.Y) / 6);
        }
        var b = new SKPathBuilder();
        b.MoveTo(points[0]);
        for (var i = 0; i < (closed ? n : n - 1); i++)
        {
            SKPoint from = At(i), to = At(i + 1);
            b.CubicTo(from + Pull(i), to - Pull(i + 1), to);
        }
        if (closed) b.Close();
        return b.Detach();
    }

    /// <summary>A line as a shape that can have an outline itself.</summary>
    public static SKPath Thick(SKPath line, float width)
    {
        using var brush = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        using var raw = brush.GetFillPath(line)!;
        // Simplifying removes overlaps, which would otherwise show as lines inside the outline;
        // the fallback is a copy because raw is disposed on return.
        return raw.Simplify() ?? new SKPath(raw);
    }

    /// <summary>A limb along a line, from one width to the other, with round ends.</summary>
    public static SKPath Taper(SKPath line, float from, float to)
    {
        const int Steps = 22;
        using var way = new SKPathMeasure(line);
        SKPoint[] left = new SKPoint[Steps + 1], right = new SKPoint[Steps + 1];
        SKPoint first = default, last = default;
        for (var i = 0; i <= Steps; i++)
        {
            way.GetPositionAndTangent(way.Length * i / Steps, out var at, out var along);
            var half = (from + (to - from) * i / Steps) / 2;
            left[i] = new(at.X - along.Y * half, at.Y + along.X * half);
            // Filled from the back, so that left followed by right runs once round the limb.
            right[Steps - i] = new(at.X + along.Y * half, at.Y - along.X * half);
            if (i == 0) first = at;
            last = at;
        }
        var b = new SKPathBuilder();
        b.AddPoly([.. left, .. right], true);
        using var body = b.Detach();
        using var start = Oval(first.X, first.Y, from / 2);
        using var end = Oval(last.X, last.Y, to / 2);
        // Joined into one shape, so that an outline doesn't cut across the limb at its round ends.
        using var most = body.Op(start, SKPathOp.Union)!;
        return most.Op(end, SKPathOp.Union)!;
    }

    /// <summary>A copy that lies elsewhere.</summary>
    public static SKPath Moved(this SKPath path, float x, float y, float scale = 1) => path.Moved(SKMatrix.CreateScaleTranslation(scale, scale, x, y));

    /// <summary>
    /// Works on a copy, since callers such as Ink.Rim still need the unmoved path beside it.
    /// </summary>
    public static SKPath Moved(this SKPath path, SKMatrix matrix)
    {
        var copy = new SKPath(path);
        copy.Transform(matrix);
        return copy;
    }

    /// <summary>
    /// Expects x, y pairs, at least one; an empty or odd array runs past its end and throws.
    /// </summary>
    static SKPath Chain(float[] xy, bool closed)
    {
        var b = new SKPathBuilder();
        b.MoveTo(xy[0], xy[1]);
        for (var i = 2; i < xy.Length; i += 2) b.LineTo(xy[i], xy[i + 1]);
        if (closed) b.Close();
        return b.Detach();
    }
}
