namespace Engine;

/// <summary>
/// Plays named states on the objects below it: moves, scales, fades and switches of children, and calls of methods by
/// name. Showing the object starts the default state. Under a canvas it runs in real time, since pages open in a pause.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>The clips by state name; the first one is the default.</summary>
    [SceneSet] public AnimatorClips? Clips;

    public float Speed { get; set; } = 1;
    public string State => throw new NotImplementedException();
    public void Play(string state) => throw new NotImplementedException();
    public void SetFloat(string name, float value) => throw new NotImplementedException();
    public void SetBool(string name, bool value) => throw new NotImplementedException();

    internal static void TickAll() { }
}

/// <summary>A named set of clips, written as data by content.</summary>
public sealed class AnimatorClips(string name)
{
    public string Name { get; } = name;
}
