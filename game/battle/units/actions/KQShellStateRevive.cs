/// <summary>Gets up after a fall, or from the dead. A hero cannot be hit for a moment, and blinks.</summary>
public class KQShellStateRevive : KQShellStateAction
{
    /// <summary>Seconds.</summary>
    const float Protected = 2, BetweenBlinks = .06f;

    readonly IKQShellAnimationController _animationControler;
    readonly KQAttackReceiver _attackReciever;
    readonly MivolFxTwinkleRenderer? _fxTwinkleFade;
    IEnumerator? _delay;

    /// <param name="transitTo">is not kept: the unit goes to the state that is its idle one when it stands</param>
    public KQShellStateRevive(
        KQShell shell, IKQShellAnimationController aaHero, IKQShellState? transitTo, float time, KQAttackReceiver attackReciever, MivolFxTwinkleRenderer? fxTwinkleFade)
        : base("revive", time, shell, () => { }) =>
        (_animationControler, _attackReciever, _fxTwinkleFade) = (aaHero, attackReciever, fxTwinkleFade);

    public override void enter(KQShell shell)
    {
        base.enter(shell);
        _animationControler.playRevive();
        if (_shell is KQShellHero) MivolAlarm.Replace(ref _delay, Protect());
    }

    public override void exit(KQShell shell)
    {
        base.exit(shell);
        MivolAlarm.Cancel(_delay);
        _delay = null;
        _animationControler.playIdle();
    }

    IEnumerator Protect()
    {
        _attackReciever.active = false;
        if (_fxTwinkleFade.IsAlive())
        {
            (_fxTwinkleFade.duration, _fxTwinkleFade.delayBetween) = (Protected, BetweenBlinks);
            _fxTwinkleFade.start();
        }
        yield return new WaitSeconds(Protected);
        _attackReciever.active = true;
    }
}
