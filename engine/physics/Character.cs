using System.Numerics;

namespace Engine;

[Flags]
public enum Sides { None = 0, Around = 1, Above = 2, Below = 4 }

/// <summary>An upright capsule that walks: it moves by what it is told, slides along what stands in the way and reports what it met.</summary>
public sealed class Character : Collider
{
    public Character() => Shape = ColliderShape.Capsule;

    public Vector3 Velocity { get; private set; }

    /// <summary>The last move was stopped from below.</summary>
    public bool Grounded { get; private set; }

    public Sides Move(Vector3 by) => throw new NotImplementedException();
}
