namespace Engine;

/// <summary>A strip of ground that units may walk on; a scene has one or several. Solid scenery on it is walked around.</summary>
public sealed class WalkableArea : Component
{
    /// <summary>Edges along x and z, around the object's place.</summary>
    [SceneSet] public Vector2 Size = new(100, 6);

    protected internal override void OnEnabled() => Ground.Changed();
    protected internal override void OnDisabled() => Ground.Changed();
}
