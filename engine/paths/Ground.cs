using System.Numerics;

namespace Engine;

/// <summary>Where units can walk: the scene's strip less the obstacles on it. Built before any start hook of the scene.</summary>
public static class Ground
{
    public static bool Exists => throw new NotImplementedException();

    /// <summary>The nearest walkable point, at ground height. Without any ground: the point itself.</summary>
    public static Vector3 Nearest(Vector3 to) => throw new NotImplementedException();

    /// <summary>Looks at the obstacles anew.</summary>
    public static void Rescan() => throw new NotImplementedException();

    internal static void Build() { }
}
