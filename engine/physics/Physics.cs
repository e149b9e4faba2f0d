/*
 * Answers rays, sweeps and overlaps, decides which colliders may report or block each other, and
 * runs the fixed step of the enlisted bodies. A cast asks Slices for the colliders near its path,
 * adds the moving form to each one's own, and so needs only a ray against the sum. Casts fill one
 * shared list and Find hands out a span over it, so its result must be read or copied before the
 * next cast. In a step the bodies fly first, and listeners hear of contacts only at the end.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Casts, contacts and bodies. Casts see triggers, and see every move and switch that happened before them, also in this tick.</summary>
public static class Physics
{
    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    /// <summary>Sees solid scenery only: what a cast without a mask means.</summary>
    public const int Scenery = 0;

    /// <summary>Longer than any street: what "unlimited" means to a cast.</summary>
    const float Farthest = 10_000;

    /// <summary>
    /// Until Provide is called no layer has a name, so Layer gives 0 for each, and only layer 0
    /// holds scenery.
    /// </summary>
    [Kept("the game brings it once, at program start")] static LayerPlan layers = new(new Dictionary<string, int>());

    /// <summary>The game says once, at program start, who meets whom.</summary>
    public static void Provide(LayerPlan plan) => layers = plan;

    internal static int SceneryLayers => layers.Scenery;

    /// <summary>The number of the game's layer of that name.</summary>
    public static int Layer(string name) => layers.Number(name);

    [WorldState] static int numbers;
    /// <summary>
    /// Holds both orders of a pair, so that Strangers needs a single lookup whichever collider
    /// comes first.
    /// </summary>
    [WorldState(Reset = nameof(Clear))] static readonly HashSet<(Collider, Collider)> ignored = [];
    [WorldState(Reset = nameof(Clear))] static readonly List<Body> bodies = [];
    [WorldState(Reset = nameof(Clear))] static readonly List<Hit> found = [];

    static void Clear()
    {
        ignored.Clear();
        bodies.Clear();
        found.Clear();
    }

    // ---- Rays see what they enter, not what they start in ----

    public static bool Ray(Vector3 from, Vector3 way, out Hit hit, float length = float.PositiveInfinity, int mask = Scenery) =>
        First(Find(from, default, way, length, mask, insideToo: false), out hit);
    public static Hit[] RayAll(Vector3 from, Vector3 way, float length = float.PositiveInfinity, int mask = Scenery) =>
        [.. Find(from, default, way, length, mask, insideToo: false)];

    /// <summary>A ray against one collider.</summary>
    public static bool Ray(Collider against, Vector3 from, Vector3 way, out Hit hit, float length = float.PositiveInfinity)
    {
        hit = default;
        way = way.Unit();
        // This path does not go through Slices, so a collider that has just moved must be measured
        // here or the ray would meet its old place.
        against.Measure();
        if (!against.Live || way == Vector3.Zero) return false;
        if (!against.Form.Ray(from - against.Place, way, MathF.Min(length, Farthest), out var distance, out var normal) || distance <= 0) return false;
        hit = new Hit(against, from + way * distance, normal, distance);
        return true;
    }

    // ---- Sweeps see also what they start in ----

    public static bool Sphere(Vector3 from, float radius, Vector3 way, out Hit hit, float length, int mask) =>
        First(Find(from, new Rounded(default, radius), way, length, mask), out hit);
    public static Hit[] SphereAll(Vector3 from, float radius, Vector3 way, float length, int mask) =>
        [.. Find(from, new Rounded(default, radius), way, length, mask)];

    /// <summary>Everything that a capsule between two points meets on its way, what it starts in included.</summary>
    public static Hit[] CapsuleAll(Vector3 low, Vector3 high, float radius, Vector3 way, float length, int mask) =>
        [.. Find((low + high) / 2, new Rounded(Vector3.Abs(high - low) / 2, radius), way, length, mask)];

    /// <summary>
    /// Gives the number written. All hits have distance 0, so the lowest Number comes first: with 5
    /// hits and room for 3, the three switched on earliest are kept.
    /// </summary>
    public static int Overlap(Vector3 centre, float radius, Collider[] into, int mask)
    {
        var hits = Find(centre, radius, mask);
        var count = Math.Min(hits.Length, into.Length);
        for (var i = 0; i < count; i++) into[i] = hits[i].Collider;
        return count;
    }

    public static Collider[] Overlap(Vector3 centre, float radius, int mask)
    {
        var hits = Find(centre, radius, mask);
        var all = new Collider[hits.Length];
        for (var i = 0; i < all.Length; i++) all[i] = hits[i].Collider;
        return all;
    }

    static bool First(ReadOnlySpan<Hit> hits, out Hit hit)
    {
        hit = hits.Length > 0 ? hits[0] : default;
        return hits.Length > 0;
    }

    /// <summary>
    /// Mask 0 means scenery, not nothing. Other masks go by layer alone, triggers and carried
    /// colliders included: 6 sees layers 1 and 2.
    /// </summary>
    static bool Seen(Collider it, int mask) => mask == Scenery ? it.IsScenery : (mask >> it.Object.Layer & 1) != 0;

    static ReadOnlySpan<Hit> Find(Vector3 from, Rounded form, Vector3 way, float length, int mask, bool insideToo = true)
    {
        found.Clear();
        way = way.Unit();
        // Without a direction the sweep only tests its starting place. The cap also keeps infinity
        // out of halfway, where infinity times a zero component would be NaN.
        length = way == Vector3.Zero ? 0 : MathF.Min(length, Farthest);
        var halfway = way * (length / 2);
        foreach (var it in Slices.Near(from + halfway, Vector3.Abs(halfway) + form.Extent + new Vector3(Rounded.Skin)))
        {
            if (!Seen(it, mask) || !(it.Form + form).Ray(from - it.Place, way, length, out var distance, out var normal)) continue;
            // The centre stops one radius short of the surface: a sphere of .5 flying from x = 0
            // at a wall at x = 3 has distance 2.5 and point 3. At distance 0 there is no point of
            // entry, so the start, clamped to the collider's bounds, serves instead.
            if (distance > 0) found.Add(new Hit(it, from + way * distance - normal * form.Radius, normal, distance));
            else if (insideToo) found.Add(new Hit(it, Vector3.Clamp(from, it.Place - it.Extent, it.Place + it.Extent), normal, 0));
        }
        return Sorted();
    }

    static ReadOnlySpan<Hit> Find(Vector3 centre, float radius, int mask)
    {
        found.Clear();
        var form = new Rounded(default, radius);
        foreach (var it in Slices.Near(centre, form.Extent))
            if (Seen(it, mask) && (it.Form + form).Distance(centre - it.Place, out var normal) <= 0) found.Add(new Hit(it, centre, normal, 0));
        return Sorted();
    }

    static ReadOnlySpan<Hit> Sorted()
    {
        // List.Sort is not stable, so Number settles equal distances and the order stays
        // repeatable.
        found.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Number.CompareTo(b.Collider.Number));
        return CollectionsMarshal.AsSpan(found);
    }

    // ---- Who meets whom ----

    /// <summary>These two never touch.</summary>
    public static void Ignore(Collider one, Collider other, bool ignore = true)
    {
        if (ignore) { ignored.Add((one, other)); ignored.Add((other, one)); }
        else { ignored.Remove((one, other)); ignored.Remove((other, one)); }
    }

    internal static void Forget(Collider it)
    {
        if (ignored.Count > 0) ignored.RemoveWhere(pair => pair.Item1 == it || pair.Item2 == it);
    }

    /// <summary>
    /// Two colliders that nobody carries both have a null Carrier; without the null test they would
    /// count as kin and never meet.
    /// </summary>
    static bool Strangers(Collider a, Collider b) =>
        (a.Carrier == null || a.Carrier != b.Carrier) && (ignored.Count == 0 || !ignored.Contains((a, b)));

    internal static bool Reports(Collider a, Collider b)
    {
        if (!Strangers(a, b)) return false;
        // Scenery skips the layer plan, so Silent cannot mute it for a body. Two pieces of scenery
        // have no Mover and report nothing.
        bool sceneryA = a.IsScenery, sceneryB = b.IsScenery;
        // Zones and units say nothing of the street that they stand in, only what flies does.
        if (sceneryA || sceneryB) return (sceneryA ? b : a).Mover != null;
        return layers.Reports(a.Object.Layer, b.Object.Layer);
    }

    /// <summary>
    /// Asks only whether the other stops the moving one; scenery does so whatever the layer plan
    /// says.
    /// </summary>
    internal static bool Blocks(Collider moving, Collider other) =>
        !other.Trigger && Strangers(moving, other) &&
        (other.IsScenery || (moving is Character && other is Character && layers.Blocks(moving.Object.Layer, other.Object.Layer)));

    // ---- The step ----

    internal static int NextNumber() => ++numbers;
    internal static void Enlist(Body body) => bodies.Add(body);
    internal static void Dismiss(Body body) => bodies.Remove(body);

    internal static void Step()
    {
        // The list must not change during this loop, as a span does not follow adds or removes.
        // Fly only records contacts.
        foreach (var body in CollectionsMarshal.AsSpan(bodies))
            if (body.Flying) body.Fly();
        // Must come before Report, which ends each pair that was not touched in this step.
        Slices.MeetAll();
        Contacts.Report();
    }
}
