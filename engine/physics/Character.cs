namespace Engine;

[Flags]
public enum Sides { None = 0, Around = 1, Above = 2, Below = 4 }

/// <summary>An upright capsule that walks: it moves by what it is told, slides along what stands in the way and reports what it met.</summary>
public sealed class Character : Collider
{
    /// <summary>Metres; what is no higher above the feet is stepped on.</summary>
    const float Kerb = .3f;
    const int MostPushes = 4;

    /// <summary>Metres of a wall that nobody notices.</summary>
    const float Crack = .01f;

    /// <summary>What may stand in the way of the one who moves now, as far as he reaches from a place.</summary>
    [WorldState] static readonly List<(Collider It, bool Scenery)> around = [];
    [WorldState] static Vector3 looked;

    public Character() => Shape = ColliderShape.Capsule;

    /// <summary>The last move, in metres a second of game time.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>The last move was stopped from below.</summary>
    public bool Grounded { get; private set; }

    /// <summary>Others may press him aside, but scenery has the last word: who stands in the street stays there.</summary>
    public Sides Move(Vector3 by)
    {
        if (!Live) return Sides.None;
        Slices.Settle();
        var from = Place;
        var (at, sides) = (from, Sides.None);
        LookAround(at + by / 2);
        var steps = 1 + (int)(by.Length() / (Form.Radius * .5f + Rounded.Skin));     // never through a wall
        for (var step = 0; step < steps; step++)
        {
            var before = at;
            at += by / steps;
            if (Free(ref at, by, ref sides, scenery: false) || Free(ref at, by, ref sides, scenery: true)) continue;
            // Too narrow for him: he stays where he was, unless he stood in a wall already and this leads out.
            if (Sunk(at) is var into && into > Crack && into > Sunk(before)) at = before;
        }
        Grounded = (sides & Sides.Below) != 0;
        Velocity = Clock.Delta > 0 ? (at - from) / Clock.Delta : Vector3.Zero;
        if (at != from) Transform.Position += at - from;
        return sides;
    }

    protected internal override void OnCreated() => FindCarriers(Object);

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        (Grounded, Velocity) = (false, default);
    }

    /// <summary>Pushes him out of what he has walked into, the deepest first; false when he is still in something.</summary>
    bool Free(ref Vector3 at, Vector3 by, ref Sides sides, bool scenery)
    {
        for (var push = 0; push < MostPushes; push++)
        {
            if (!Blocked(at, scenery, out var other, out var normal, out var depth)) return true;
            if (OnKerb(other, at, by, normal, out var lift))
            {
                at.Y += lift;
                sides |= Sides.Below;
                continue;
            }
            // Nobody is pressed through a wall at one go.
            at += normal * (other.IsScenery ? depth : MathF.Min(depth, Form.Radius / 2));
            // Whoever falls on somebody's head slides off it: only scenery carries.
            sides |= normal.Y > .5f ? (other.IsScenery ? Sides.Below : Sides.Around) : normal.Y < -.5f ? Sides.Above : Sides.Around;
        }
        return !Blocked(at, scenery, out _, out _, out _);
    }

    /// <summary>Metres by which he would stand in scenery.</summary>
    float Sunk(Vector3 at) => Blocked(at, true, out _, out _, out var depth) ? depth : 0;

    float Reach => 2 * Form.Radius;

    void LookAround(Vector3 at)
    {
        looked = at;
        around.Clear();
        foreach (var near in Slices.Near(at, Extent + new Vector3(Reach)))
            if (near != this && Physics.Blocks(this, near)) around.Add((near, near.IsScenery));
    }

    bool Blocked(Vector3 at, bool scenery, out Collider other, out Vector3 normal, out float depth)
    {
        (other, normal, depth) = (this, default, 0);
        if (Vector3.Abs(at - looked) is var away && MathF.Max(away.X, MathF.Max(away.Y, away.Z)) > Reach) LookAround(at);
        foreach (var (near, isScenery) in around)
        {
            if (scenery && !isScenery) continue;
            var distance = (Form + near.Form).Distance(at - near.Place, out var outward);
            if (-distance > depth) (other, normal, depth) = (near, outward, -distance);
        }
        return depth > 0;
    }

    bool OnKerb(Collider other, Vector3 at, Vector3 by, Vector3 normal, out float lift)
    {
        lift = other.Place.Y + other.Extent.Y - (at.Y - Extent.Y);
        return by.Y <= 0 && MathF.Abs(normal.Y) <= .5f && lift > 0 && lift <= Kerb && other.IsScenery && normal.X * by.X + normal.Z * by.Z < 0;
    }
}
