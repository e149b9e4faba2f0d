/// <summary>What wired behaviour asks of physics: straight ahead, or all around when it looks no distance ahead.</summary>
static class Probing
{
    /// <summary>The nearest thing ahead, or everything around.</summary>
    internal static Collider[] Nearest(Transform from, float distance, float radius, int layermask, out Vector3 point)
    {
        point = default;
        if (distance == 0) return Physics.Overlap(from.Position, radius, layermask);
        var met = radius == 0
            ? Physics.Ray(from.Position, from.Forward, out var hit, distance, layermask)
            : Physics.Sphere(from.Position, radius, from.Forward, out hit, distance, layermask);
        if (!met) return [];
        point = hit.Point;
        return [hit.Collider];
    }

    /// <summary>Those whose names hold one of the parts, once for each part.</summary>
    internal static Collider[] Named(this Collider[] found, string[] parts) =>
        [.. found.SelectMany(c => parts.Where(part => c.Object.Name.Contains(part, StringComparison.Ordinal)).Select(_ => c))];

    internal static IOrderedEnumerable<Collider> NearestFirst(this IEnumerable<Collider> found, Vector3 to) =>
        found.OrderBy(c => Vector3.DistanceSquared(c.Transform.Position, to));
}
