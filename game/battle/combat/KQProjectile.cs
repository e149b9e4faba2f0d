/// <summary>Anything that was thrown or shot and flies by itself, in a time of its own.</summary>
public partial class KQProjectile : Component
{
    /// <summary>Seconds after the launch in which it touches nobody, so that it gets away from its thrower.</summary>
    const float Grace = .1f;

    public float TimeScale = 1;

    /// <summary>Its nose points where it flies.</summary>
    [SceneSet] public bool Fletching;
    [SceneSet] public SpriteView? spriteRender;

    Body? _rigidbody;
    bool useGravity;

    /// <summary>Seconds of flight. Who wants contacts at once sets it on.</summary>
    public float time;

    /// <summary>Raised in each step in which it touches something. A launch forgets who listened before.</summary>
    public Action<KQProjectile, Collider> onCollided = delegate { };

    public Body Rigidbody => _rigidbody ??= Get<Body>() ?? throw new InvalidOperationException($"{Object} has no body to fly with");

    public void Launch(Vector3 force, Vector3 positionStart, bool useGravity)
    {
        Enabled = true;
        this.useGravity = useGravity;
        onCollided = delegate { };
        Rigidbody.Gravity = false;
        Rigidbody.Velocity = force;
        if (Get<Collider>() is { } collider) collider.Enabled = true;
        Transform.Position = positionStart;
        time = 0;
    }

    protected override void OnFixedStep()
    {
        var seconds = Clock.StepDelta * TimeScale;
        time += seconds;
        if (useGravity) Rigidbody.Velocity += Physics.Gravity * seconds;
        if (Fletching) Transform.LookAt(Transform.Position + Rigidbody.Velocity with { Z = 0 });
    }

    protected override void OnTriggerStay(Collider other) => Touch(other);
    protected override void OnCollisionStay(Collision collision) => Touch(collision.Other);

    void Touch(Collider other)
    {
        if (Enabled && time >= Grace) onCollided(this, other);
    }

    /// <summary>The throw that leaves with that upward speed and comes down at the end point.</summary>
    public static Vector3 CalculateInitialVelocity(Vector3 startPosition, Vector3 endPosition, float upForce, float timescale)
    {
        var (way, gravity) = (endPosition - startPosition, Physics.Gravity.Y);
        var rising = -upForce / gravity;
        var fall = rising * upForce + .5f * gravity * rising * rising - way.Y;
        var seconds = (rising + MathF.Sqrt(MathF.Abs(2 * fall / gravity))) / timescale;
        return new(way.X / seconds, upForce, way.Z / seconds);
    }

    /// <summary>The speed along the ground that covers the distance while it is in the air.</summary>
    public static float InitHorizontalForece(float distance, float upForce, float timescale) =>
        distance / (upForce / (-.5f * Physics.Gravity.Y) / timescale);

    /// <summary>How many living enemies of a member stand that near to it.</summary>
    public static int countInRadius(IKQTeamMember member, float radius) =>
        member.Team.enemy?.Alives.Count(enemy => Vector3.Distance(enemy.Position, member.Position) < radius) ?? 0;
}

/// <summary>Marks templates of ordinary guns.</summary>
public class StandardGuns : Component;
