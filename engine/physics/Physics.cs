using System.Numerics;

namespace Engine;

/// <summary>Casts, contacts and bodies. Casts see triggers, and see every move and switch that happened before them, also in this tick.</summary>
public static class Physics
{
    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    /// <summary>Sees solid scenery only: what a cast without a mask means.</summary>
    public const int Scenery = 0;

    public static bool Ray(Vector3 from, Vector3 way, out Hit hit, float length = float.PositiveInfinity, int mask = Scenery) => throw new NotImplementedException();
    public static Hit[] RayAll(Vector3 from, Vector3 way, float length = float.PositiveInfinity, int mask = Scenery) => throw new NotImplementedException();
    public static int Overlap(Vector3 centre, float radius, Collider[] into, int mask) => throw new NotImplementedException();
    public static Collider[] Overlap(Vector3 centre, float radius, int mask) => throw new NotImplementedException();
    public static bool Sphere(Vector3 from, float radius, Vector3 way, out Hit hit, float length, int mask) => throw new NotImplementedException();
    public static Hit[] SphereAll(Vector3 from, float radius, Vector3 way, float length, int mask) => throw new NotImplementedException();

    /// <summary>Everything that a capsule between two points meets on its way, what it starts in included.</summary>
    public static Hit[] CapsuleAll(Vector3 low, Vector3 high, float radius, Vector3 way, float length, int mask) => throw new NotImplementedException();

    /// <summary>A ray against one collider.</summary>
    public static bool Ray(Collider against, Vector3 from, Vector3 way, out Hit hit, float length = float.PositiveInfinity) => throw new NotImplementedException();

    /// <summary>These two never touch.</summary>
    public static void Ignore(Collider one, Collider other, bool ignore = true) => throw new NotImplementedException();

    internal static void Step() { }
}
