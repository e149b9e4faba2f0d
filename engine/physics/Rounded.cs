namespace Engine;

/// <summary>
/// Every shape is a box along the axes with a rounding: a sphere is a point, an upright capsule a line. Two of them touch
/// when the difference of their centres lies in one such box made of both, so one distance and one ray serve every question.
/// </summary>
readonly record struct Rounded(Vector3 Half, float Radius)
{
    /// <summary>Two surfaces this close count as touching.</summary>
    internal const float Skin = .0005f;
    const int MostSteps = 32;

    internal Vector3 Extent => Half + new Vector3(Radius);

    public static Rounded operator +(Rounded a, Rounded b) => new(a.Half + b.Half, a.Radius + b.Radius);

    /// <summary>How far a point is from the surface, negative inside, and the shortest way out.</summary>
    internal float Distance(Vector3 point, out Vector3 normal)
    {
        var beyond = Vector3.Abs(point) - Half;
        if (beyond.X > 0 || beyond.Y > 0 || beyond.Z > 0)
        {
            var outside = Vector3.Max(beyond, Vector3.Zero);
            var length = outside.Length();
            normal = Vector3.CopySign(outside / length, point);
            return length - Radius;
        }
        var nearest = MathF.Max(beyond.X, MathF.Max(beyond.Y, beyond.Z));
        normal = Vector3.CopySign(nearest == beyond.X ? Vector3.UnitX : nearest == beyond.Z ? Vector3.UnitZ : Vector3.UnitY, point);
        return nearest - Radius;
    }

    /// <summary>Distance from a convex shape is convex along a ray, so following its tangent never leads too far.</summary>
    internal bool Ray(Vector3 from, Vector3 way, float limit, out float length, out Vector3 normal)
    {
        length = 0;
        var distance = Distance(from, out normal);
        for (var i = 0; i < MostSteps && distance > 0; i++)
        {
            var closing = -Vector3.Dot(normal, way);
            if (closing < 1e-6f) return false;
            if (distance < Skin) return true;
            length += distance / closing;
            if (length > limit) return false;
            distance = Distance(from + way * length, out normal);
        }
        return true;
    }
}
