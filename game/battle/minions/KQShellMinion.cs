/// <summary>A unit that the computer drives.</summary>
public abstract partial class KQShellMinion : KQShell
{
    public abstract KQActorAnimationMinion aaMinion { get; }

    /// <summary>Now and then it says what it is about to do.</summary>
    public virtual void ActionVoice() { }
}
