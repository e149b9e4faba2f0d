/*
 * Tells where a walker of one radius can stand and which point it heads for next. The walker is
 * treated as a point: obstacles grow by its radius and the outer bounds shrink by it. The
 * constructor does the costly part once, from boxes to free corners to direct distances, which
 * Connect turns into shortest ones. Free, Nearest and Next then only read. Next expects free
 * points, so PathAgent takes both ends through Nearest first.
 */
namespace Engine;

/// <summary>
/// The walkable ground in x and z: everything is free but a few boxes. A shortest way bends only at their corners, so the
/// map knows the free corners and all ways between them.
/// </summary>
sealed class WalkMap
{
    readonly record struct Box(Vector2 Low, Vector2 High)
    {
        /// <summary>
        /// The edge itself is outside: Nearest relies on that, as it tries points exactly on edges.
        /// </summary>
        internal bool Holds(Vector2 p) => p.X > Low.X && p.X < High.X && p.Y > Low.Y && p.Y < High.Y;

        /// <summary>
        /// Clip narrows the share of the way that lies between two borders; the box is cut if some
        /// is left after both axes. From (0,0) to (4,0) through x 1..3, y -1..1 leaves .25 to .75.
        /// Sliding along an edge cuts nothing.
        /// </summary>
        internal bool Cuts(Vector2 a, Vector2 b)
        {
            if (MathF.Max(a.X, b.X) <= Low.X || MathF.Min(a.X, b.X) >= High.X) return false;
            var way = b - a;
            float from = 0, to = 1;
            return Clip(a.X, way.X, Low.X, High.X, ref from, ref to) && Clip(a.Y, way.Y, Low.Y, High.Y, ref from, ref to);
        }

        static bool Clip(float a, float way, float low, float high, ref float from, ref float to)
        {
            if (way == 0) return a > low && a < high;
            float one = (low - a) / way, other = (high - a) / way;
            from = MathF.Max(from, MathF.Min(one, other));
            to = MathF.Min(to, MathF.Max(one, other));
            return from < to;
        }
    }

    /// <summary>Metres that corners stand off their box; nearer than this is there.</summary>
    internal const float Gap = .001f;
    readonly Vector2 low, high;
    readonly Box[] boxes;
    readonly Vector2[] corners;
    /// <summary>
    /// Length from corner to corner, infinite without a way. A corner's way to itself is 0, so Next
    /// needs no special case for a single bend.
    /// </summary>
    readonly float[][] ways;

    /// <summary>Areas and obstacles as their lowest and highest corner; all for a walker of this radius.</summary>
    internal WalkMap(IReadOnlyList<(Vector2 Low, Vector2 High)> areas, IEnumerable<(Vector2 Low, Vector2 High)> obstacles, float radius)
    {
        var r = new Vector2(radius);
        low = areas.Select(a => a.Low).Aggregate(Vector2.Min) + r;
        high = areas.Select(a => a.High).Aggregate(Vector2.Max) - r;
        boxes = [.. Outside(areas).Concat(obstacles).Select(b => new Box(b.Low - r, b.High + r))];
        // Free reads the bounds and boxes, so those must be set before. Corners inside another box
        // or out of bounds drop out here.
        corners = [.. boxes.SelectMany(Corners).Where(Free)];
        ways = [.. corners.Select(a => corners.Select(b => Clear(a, b) ? Vector2.Distance(a, b) : float.PositiveInfinity).ToArray())];
        Connect();
    }

    /// <summary>What lies between several areas is an obstacle like any other.</summary>
    static IEnumerable<(Vector2 Low, Vector2 High)> Outside(IReadOnlyList<(Vector2 Low, Vector2 High)> areas)
    {
        if (areas.Count < 2) yield break;
        // The areas' edges form a grid, and a cell whose middle lies in no area is blocked. Areas
        // at x 0..10 and 20..30 with equal z give one such cell, 10..20.
        float[] xs = [.. areas.SelectMany(a => new[] { a.Low.X, a.High.X }).Distinct().Order()];
        float[] zs = [.. areas.SelectMany(a => new[] { a.Low.Y, a.High.Y }).Distinct().Order()];
        for (var i = 0; i + 1 < xs.Length; i++)
            for (var k = 0; k + 1 < zs.Length; k++)
            {
                var middle = new Vector2(xs[i] + xs[i + 1], zs[k] + zs[k + 1]) / 2;
                if (!areas.Any(a => new Box(a.Low, a.High).Holds(middle))) yield return (new(xs[i], zs[k]), new(xs[i + 1], zs[k + 1]));
            }
    }

    static Vector2[] Corners(Box box) =>
    [
        box.Low - new Vector2(Gap), new(box.Low.X - Gap, box.High.Y + Gap), box.High + new Vector2(Gap), new(box.High.X + Gap, box.Low.Y - Gap),
    ];

    void Connect()
    {
        // The corner passed through must be the outer loop: after each round, rows hold the
        // shortest ways that bend only at corners up to it.
        for (var via = 0; via < ways.Length; via++)
            foreach (var row in ways)
            {
                var start = row[via];
                if (float.IsInfinity(start)) continue;
                var rest = ways[via];
                var i = 0;
                for (var first = new Vector<float>(start); i <= row.Length - Vector<float>.Count; i += Vector<float>.Count)
                    Vector.Min(new Vector<float>(row, i), first + new Vector<float>(rest, i)).CopyTo(row, i);
                for (; i < row.Length; i++) row[i] = MathF.Min(row[i], start + rest[i]);
            }
    }

    internal bool Free(Vector2 p)
    {
        if (p != Vector2.Clamp(p, low, high)) return false;
        foreach (var box in boxes)
            if (box.Holds(p)) return false;
        return true;
    }

    bool Clear(Vector2 a, Vector2 b)
    {
        foreach (var box in boxes)
            if (box.Cuts(a, b)) return false;
        return true;
    }

    internal Vector2 Nearest(Vector2 p)
    {
        var inside = Vector2.Clamp(p, low, high);
        if (Free(inside)) return inside;
        // If no candidate is free, the clamped point comes back although it is not free.
        var (best, least) = (inside, float.PositiveInfinity);
        foreach (var box in boxes)
        {
            Try(new(box.Low.X, inside.Y));
            Try(new(box.High.X, inside.Y));
            Try(new(inside.X, box.Low.Y));
            Try(new(inside.X, box.High.Y));
        }
        foreach (var corner in corners) Try(corner);
        return best;

        void Try(Vector2 candidate)
        {
            var distance = Vector2.DistanceSquared(candidate, p);
            if (distance < least && Free(candidate)) (best, least) = (candidate, distance);
        }
    }

    /// <summary>The point to walk to now on the shortest way between two free points; towards what cannot be reached, as near as one gets.</summary>
    internal Vector2 Next(Vector2 from, Vector2 to)
    {
        if (Clear(from, to)) return to;
        Span<float> rest = stackalloc float[corners.Length];
        for (var k = 0; k < rest.Length; k++) rest[k] = Clear(corners[k], to) ? Vector2.Distance(corners[k], to) : float.PositiveInfinity;
        var (next, least) = (to, float.PositiveInfinity);
        // Used only if no whole way exists: a corner must then bring the walker nearer by more
        // than Gap, or the target itself is returned.
        var (nearby, nearest) = (to, Vector2.Distance(from, to) - Gap);
        for (var i = 0; i < corners.Length; i++)
        {
            var start = Vector2.Distance(from, corners[i]);
            // Skips the corner that the walker already stands on, or it would be sent there again.
            if (start < Gap || !Clear(from, corners[i])) continue;
            for (var k = 0; k < rest.Length; k++)
            {
                // To the first corner, on to the last, then to the target: 3 + 4 + 5 = 12. Only
                // the first corner is returned; the caller asks again on reaching it.
                var whole = start + ways[i][k] + rest[k];
                if (whole < least) (next, least) = (corners[i], whole);
                if (float.IsInfinity(least) && !float.IsInfinity(ways[i][k]) && Vector2.Distance(corners[k], to) < nearest)
                    (nearby, nearest) = (corners[i], Vector2.Distance(corners[k], to));
            }
        }
        return float.IsInfinity(least) ? nearby : next;
    }
}
