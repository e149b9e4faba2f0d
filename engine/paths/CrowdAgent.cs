using System.Numerics;

namespace Engine;

/// <summary>Keeps its object from walking through others. Masks are its own, not those of physics.</summary>
public sealed class CrowdAgent : Component
{
    [SceneSet] public float MaxSpeed = 10, Radius = .4f, Height = 2;
    [SceneSet] public int Layer = 1, Avoids = -1;

    /// <summary>Others walk around it, it walks around nobody.</summary>
    public bool Locked { get; set; }
    public Vector3 Velocity { get; set; }
    public void Teleport(Vector3 to) => throw new NotImplementedException();
}
