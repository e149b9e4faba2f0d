public abstract partial class KQShell
{
    /// <summary>Thrown through the air. It always lands before it gets up or stays down.</summary>
    public class KQShellStateBlowaway(KQShell shell, IKQShellAnimationController animationController, Func<KQShellStateFaint, float> getFaintDuration)
        : KQShellStateFaint(shell, animationController, getFaintDuration)
    {
        /// <summary>Metres a second: backwards and up.</summary>
        const float Back = 7, Up = 10;
        const float AirFriction = 1, GroundFriction = 50;

        /// <summary>Seconds: how long the throw lasts at most, and after which touching the ground is a landing.</summary>
        const float ThrowTime = 2, TakeOff = .1f;

        float counter, lying;
        bool landed;

        public override string name => "blowaway";

        public override void enter(KQShell shell)
        {
            (counter, landed) = (0, false);
            base.enter(shell);
        }

        public override IKQShellAnimation play()
        {
            _shell.friction = AirFriction;
            _shell.forceSet(new Vector3(_shell.FaceRight ? -Back : Back, Up, 0), ThrowTime);
            _shell.skeletonAnimation.Rest();
            return _animationController.playBlowAway();
        }

        public override void Update(float deltaTime)
        {
            base.Update(deltaTime);
            counter += deltaTime;
            if (landed)
            {
                if (counter >= lying) base.end();
                return;
            }
            if (_shell.ccr is { Grounded: false }) FallFromRoof(counter);
            if (counter <= TakeOff || _shell.ccr is { Grounded: false }) return;
            (counter, landed) = (0, true);
            _shell.rootMethod = RootMethod.SkeletalRig;
            _shell.skeletonAnimation.Clear();
            lying = _animationController.playBlowAwayLying().duration;
            _shell.friction = GroundFriction;
        }

        /// <summary>Only landing ends the flight.</summary>
        public override void end() { }
    }
}
