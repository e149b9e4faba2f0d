/// <summary>Tells when its object begins to touch another collider.</summary>
public partial class MivolEventCollider : Component
{
    /// <summary>The source and what it met.</summary>
    public event Action<MivolEventCollider, Collider> onEnter = (_, _) => { };
}
