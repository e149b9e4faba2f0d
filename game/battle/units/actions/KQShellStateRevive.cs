/// <summary>Gets up after a fall, or from the dead. A hero cannot be hit for a moment, and blinks.</summary>
public class KQShellStateRevive(KQShell shell, IKQShellAnimationController aaHero, float time) : KQShellStateAction("revive", time, shell, () => { })
{
    public override void enter(KQShell shell)
    {
        base.enter(shell);
        aaHero.playRevive();
        (_shell as KQShellHero)?.Protect();
    }

    public override void exit(KQShell shell)
    {
        base.exit(shell);
        aaHero.playIdle();
    }
}
