public abstract partial class KQShell
{
    /// <summary>Flinches and goes on.</summary>
    public class KQShellStateHurt(KQShell shell, IKQShellAnimationController animationController, Func<KQShellStateFaint, float> getFaintDuration)
        : KQShellStateFaint(shell, animationController, getFaintDuration)
    {
        public override string name => "hurt";

        public override void enter(KQShell shell)
        {
            // A unit already dead skips the flinch: neither the base set-up nor the subscription
            // below happens.
            if (_shell.Dead)
            {
                FallDead();
                return;
            }
            base.enter(shell);
            _shell.AttackReceiver.active = true;
            // Removing first leaves the handler subscribed once, even if the state is entered
            // again without an exit. Removing an absent handler does nothing.
            _shell.Hurted -= OnHurted;
            _shell.Hurted += OnHurted;
        }

        public override IKQShellAnimation play() => _animationController.playHurt();

        public override void exit(KQShell shell)
        {
            base.exit(shell);
            _shell.Hurted -= OnHurted;
        }

        public override void end()
        {
            if (_shell.Dead) FallDead();
            else Recover();
        }

        void OnHurted(object? sender, KQAttackArgs report)
        {
            // A blow survived doesn't cut the flinch short; a deadly one ends it at once, and
            // end() chooses FallDead.
            if (_shell.Dead) end();
        }
    }
}
