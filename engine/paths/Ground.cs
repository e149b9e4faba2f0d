namespace Engine;

/// <summary>Where units can walk: the scene's strips less the obstacles on them. Built before any start hook of the scene.</summary>
public static class Ground
{
    /// <summary>Metres: the radius of a usual unit, the height that it needs, and what it steps on.</summary>
    const float UnitRadius = .4f, Headroom = 1.8f, Kerb = .3f;

    [WorldState] static WalkMap? map;
    [WorldState] static (Vector2 Low, Vector2 High, float Height)[] strips = [];
    [WorldState] static bool stale;

    public static bool Exists => Map != null;

    static WalkMap? Map
    {
        get
        {
            if (stale) Rescan();
            return map;
        }
    }

    /// <summary>The nearest walkable point, at ground height. Without any ground: the point itself.</summary>
    public static Vector3 Nearest(Vector3 to)
    {
        if (Map is not { } walkable) return to;
        var at = walkable.Nearest(new Vector2(to.X, to.Z));
        return new Vector3(at.X, Height(at), at.Y);
    }

    /// <summary>Strips came or went: the next question looks anew.</summary>
    internal static void Changed() => stale = true;

    internal static bool Free(Vector2 at) => Map is not { } walkable || walkable.Free(at);
    internal static Vector2 Nearest(Vector2 at) => Map is { } walkable ? walkable.Nearest(at) : at;
    internal static Vector2 Next(Vector2 from, Vector2 to) => Map is { } walkable ? walkable.Next(from, to) : to;

    /// <summary>The height of the strip at a point, or of the nearest one.</summary>
    internal static float Height(Vector2 at)
    {
        var (height, least) = (0f, float.PositiveInfinity);
        foreach (var strip in strips)
        {
            var distance = Vector2.DistanceSquared(at, Vector2.Clamp(at, strip.Low, strip.High));
            if (distance < least) (height, least) = (strip.Height, distance);
        }
        return height;
    }

    /// <summary>Looks at the obstacles anew.</summary>
    public static void Rescan()
    {
        stale = false;
        var areas = new List<WalkableArea>();
        var things = new List<Collider>();
        foreach (var root in World.Roots)
            if (root.InWorld) Collect(root, areas, things);
        strips = [.. areas.Select(Strip)];
        map = strips.Length == 0 ? null : new WalkMap([.. strips.Select(s => (s.Low, s.High))], Obstacles(things), UnitRadius);
    }

    // The scene's hooks have not run yet: what counts is what will be switched on.
    static void Collect(SceneObject at, List<WalkableArea> areas, List<Collider> things)
    {
        if (!at.ActiveSelf || at.Destroyed) return;
        foreach (var component in at.Components)
        {
            if (!component.Enabled || component.Destroyed) continue;
            if (component is WalkableArea area) areas.Add(area);
            if (component is Collider thing) things.Add(thing);
        }
        foreach (var child in at.Transform.Children) Collect(child.Object, areas, things);
    }

    static (Vector2, Vector2, float) Strip(WalkableArea area)
    {
        var (at, scale) = (area.Transform.Position, area.Transform.Scale);
        var (middle, half) = (new Vector2(at.X, at.Z), area.Size * new Vector2(MathF.Abs(scale.X), MathF.Abs(scale.Z)) / 2);
        return (middle - half, middle + half, at.Y);
    }

    static IEnumerable<(Vector2, Vector2)> Obstacles(List<Collider> things)
    {
        foreach (var thing in things)
        {
            var (low, high) = (thing.Bounds.Min, thing.Bounds.Max);
            if (!thing.IsScenery) continue;
            foreach (var strip in strips)
            {
                if (high.Y <= strip.Height + Kerb || low.Y >= strip.Height + Headroom) continue;
                if (high.X <= strip.Low.X || low.X >= strip.High.X || high.Z <= strip.Low.Y || low.Z >= strip.High.Y) continue;
                yield return (new(low.X, low.Z), new(high.X, high.Z));
                break;
            }
        }
    }
}
