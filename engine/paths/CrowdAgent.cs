namespace Engine;

/// <summary>Keeps its object from walking through others. Masks are its own, not those of physics.</summary>
public sealed class CrowdAgent : Component
{
    [SceneSet] public float MaxSpeed = 10, Radius = .4f, Height = 2;
    [SceneSet] public int Layer = 1, Avoids = -1;

    /// <summary>Others walk around it, it walks around nobody.</summary>
    public bool Locked { get; set; }

    /// <summary>Metres a second, as it moved in the last step.</summary>
    public Vector3 Velocity { get; set; }

    public void Teleport(Vector3 to)
    {
        Transform.Position = to;
        Velocity = default;
        Ease = 1;
        Get<PathAgent>()?.Forget();
    }

    // What the crowd knows of it during a step.
    internal Vector2 From, At, Wish;

    /// <summary>Who gets nowhere pushes less, so that a crowd comes to rest.</summary>
    internal float Ease = 1;

    protected internal override void OnEnabled()
    {
        Crowd.Enlist(this);
        (Ease, Velocity) = (1, default);
    }

    protected internal override void OnDisabled()
    {
        Crowd.Dismiss(this);
        Velocity = default;
    }
}
