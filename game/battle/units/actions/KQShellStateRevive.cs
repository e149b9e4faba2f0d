using System.Collections;

/// <summary>Gets up after a fall, or from the dead. A hero cannot be hit for a moment, and blinks.</summary>
public class KQShellStateRevive(
    KQShell shell, IKQShellAnimationController aaHero, IKQShellState? transitTo, float time, KQAttackReceiver attackReciever, MivolFxTwinkleRenderer? fxTwinkleFade)
    : KQShellStateAction("revive", time, shell, () => { })
{
    /// <summary>Seconds.</summary>
    const float Protected = 2, BetweenBlinks = .06f;

    IEnumerator? _delay;

    /// <summary>The state that was idle when this one was built; the unit goes to the one that is idle then.</summary>
    public IKQShellState? transitTo { get; } = transitTo;

    public override void enter(KQShell shell)
    {
        base.enter(shell);
        aaHero.playRevive();
        if (_shell is KQShellHero) MivolAlarm.Replace(ref _delay, Protect());
    }

    public override void exit(KQShell shell)
    {
        base.exit(shell);
        MivolAlarm.Cancel(_delay);
        _delay = null;
        aaHero.playIdle();
    }

    IEnumerator Protect()
    {
        attackReciever.active = false;
        if (fxTwinkleFade.IsAlive())
        {
            (fxTwinkleFade.duration, fxTwinkleFade.delayBetween) = (Protected, BetweenBlinks);
            fxTwinkleFade.start();
        }
        yield return new WaitSeconds(Protected);
        attackReciever.active = true;
    }
}
