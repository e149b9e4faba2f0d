namespace Engine;

[Flags]
public enum Sides { None = 0, Around = 1, Above = 2, Below = 4 }

/// <summary>An upright capsule that walks: it moves by what it is told, slides along what stands in the way and reports what it met.</summary>
public sealed class Character : Collider
{
    /// <summary>Metres; what is no higher above the feet is stepped on.</summary>
    const float Kerb = .3f;
    const int MostPushes = 4;

    public Character() => Shape = ColliderShape.Capsule;

    /// <summary>The last move, in metres a second of game time.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>The last move was stopped from below.</summary>
    public bool Grounded { get; private set; }

    public Sides Move(Vector3 by)
    {
        if (!Live) return Sides.None;
        Slices.Settle();
        var from = Place;
        var (at, sides) = (from, Sides.None);
        var steps = 1 + (int)(by.Length() / (Form.Radius * .5f + Rounded.Skin));     // never through a wall
        for (var step = 0; step < steps; step++)
        {
            at += by / steps;
            for (var push = 0; push < MostPushes && Blocked(at, out var other, out var normal, out var depth); push++)
            {
                if (OnKerb(other, at, by, normal, out var lift))
                {
                    at.Y += lift;
                    sides |= Sides.Below;
                    continue;
                }
                at += normal * depth;
                sides |= normal.Y > .5f ? Sides.Below : normal.Y < -.5f ? Sides.Above : Sides.Around;
            }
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

    bool Blocked(Vector3 at, out Collider other, out Vector3 normal, out float depth)
    {
        (other, normal, depth) = (this, default, 0);
        foreach (var near in Slices.Near(at, Extent))
        {
            if (near == this || !Physics.Blocks(this, near)) continue;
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
