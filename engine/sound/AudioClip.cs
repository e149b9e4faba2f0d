namespace Engine;

public enum SoundKind { Effect, Voice, Music }

/// <summary>A sound by name. Its length in seconds is the same with and without a sound card.</summary>
public sealed record AudioClip(string Name, float Length)
{
    /// <summary>Where its description is found; empty for a clip that was made by hand and stays silent.</summary>
    public string Path { get; init; } = "";
    public SoundKind Kind { get; init; }

    public override string ToString() => Name;
}
