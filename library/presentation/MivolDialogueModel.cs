/// <summary>One spoken line: its text, and the source that speaks it.</summary>
public record struct MivolDialogueModel(string text, AudioSource? voice = null)
{
    const float SecondsToRead = 2;

    /// <summary>Seconds for which the line stays.</summary>
    public readonly float duration => (voice.OrNull()?.Clip?.Length ?? 0) + SecondsToRead;
}
