using System.Numerics;

namespace Engine;

/// <summary>Makes the colliders on its object and below fly, fall and bounce. Moving the transform teleports it. Spin turns the picture only.</summary>
public sealed class Body : Component
{
    [SceneSet] bool gravity = true;
    [SceneSet] float drag, bounce;

    public Vector3 Velocity { get; set; }

    /// <summary>Degrees a second.</summary>
    public Vector3 Spin { get; set; }
    public bool Gravity { get => gravity; set => gravity = value; }
    public float Drag { get => drag; set => drag = value; }
    public float Bounce { get => bounce; set => bounce = value; }

    /// <summary>A body that only the game moves.</summary>
    public bool Kinematic { get; set; }

    public void Push(Vector3 velocityChange) => Velocity += velocityChange;
    public void AddForce(Vector3 force) => throw new NotImplementedException();
    public void AddTorque(Vector3 torque) => throw new NotImplementedException();
    public void Explode(float strength, Vector3 centre, float radius) => throw new NotImplementedException();
}
