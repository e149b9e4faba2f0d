/// <summary>Tells what its object touches, solid or not.</summary>
public class MivolEventCollider : Component
{
    /// <summary>The source and what it met.</summary>
    public event Action<MivolEventCollider, Collider> onEnter = delegate { }, onStay = delegate { }, onExit = delegate { };

    /// <summary>
    /// Triggers and solid contacts raise the same three events, so a listener cannot tell from the
    /// arguments which kind it was.
    /// </summary>
    protected override void OnTriggerEnter(Collider other) => onEnter(this, other);
    protected override void OnTriggerStay(Collider other) => onStay(this, other);
    protected override void OnTriggerExit(Collider other) => onExit(this, other);
    /// <summary>
    /// A collision is cut down to the collider that was met, which gives it the shape of a trigger
    /// call.
    /// </summary>
    protected override void OnCollisionEnter(Collision collision) => onEnter(this, collision.Other);
    protected override void OnCollisionStay(Collision collision) => onStay(this, collision.Other);
    protected override void OnCollisionExit(Collision collision) => onExit(this, collision.Other);
}
