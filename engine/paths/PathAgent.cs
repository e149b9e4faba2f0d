namespace Engine;

/// <summary>Leads its object to a target around obstacles. It moves in x and z and keeps the pivot's height above the ground.</summary>
public sealed class PathAgent : Component
{
    [SceneSet] public Transform? Target;

    /// <summary>Metres a second; 0 stands.</summary>
    [SceneSet] public float Speed;

    /// <summary>Seconds between searches of its own; infinite: only when asked.</summary>
    [SceneSet] public float RepathInterval = .5f;

    /// <summary>A request: served a few times a second at most, so it may be made every tick.</summary>
    public void SearchNow() => throw new NotImplementedException();
}
