/// <summary>A body that keeps after its target, slower and slower as it comes near.</summary>
public class MivolRigidFollow : MivolBehaviour
{
    const float PushBack = 100;     // force for each m/s of a collision

    [SceneSet] public SceneObject? target;
    [SceneSet] public float speed;
    Body? _rigidbody;

    protected override void OnStart() => _rigidbody = Get<Body>();

    protected override void OnFixedStep()
    {
        if (_rigidbody == null || target.IsGone()) return;
        var way = target.Transform.Position - pos;
        _rigidbody.Velocity = way.Length() > speed ? way.Unit() * speed : way;
    }

    protected override void OnCollisionStay(Collision collision) => _rigidbody?.AddForce(-PushBack * collision.RelativeVelocity);
}

/// <summary>Throws its body each time it is shown.</summary>
public class MivolRigidForcer : Component
{
    [SceneSet] public Body? rigid;
    [SceneSet] public Vector3 forceInit, noise;

    protected override void OnCreated() => rigid ??= Get<Body>();

    protected override void OnEnabled()
    {
        if (rigid.IsAlive()) rigid.Velocity = forceInit + noise * new Vector3(Chance.Game.Value, Chance.Game.Value, Chance.Game.Value);
    }
}

public class MivolRigidForceUpdate : Component
{
    [SceneSet(Needed = true)] public Body? Rigidbody;
    [SceneSet] public Vector3 Force;

    protected override void OnFixedStep() => Rigidbody!.Velocity += Force * Clock.StepDelta;
}

/// <summary>Pushes tagged bodies out of its trigger.</summary>
public class MivolRigidPusher : MivolBehaviour
{
    [SceneSet] public string collideTag = "";
    [SceneSet] public float force = 10;

    protected override void OnTriggerStay(Collider other)
    {
        if (other.Object.Tag != collideTag || other.Transform.Parent?.Get<Body>() is not { } body) return;
        body.AddForce(force * (body.Transform.Position - pos).Unit());
    }
}
