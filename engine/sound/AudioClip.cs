namespace Engine;

/// <summary>A sound by name. Its length is the same with and without a sound card.</summary>
public sealed record AudioClip(string Name, float Length);
