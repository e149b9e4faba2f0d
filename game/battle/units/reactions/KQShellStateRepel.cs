public abstract partial class KQShell
{
    /// <summary>Pushed back along the ground, away from where the blow came from.</summary>
    public class KQShellStateRepel(Func<Vector3> forceFrom, KQShell shell, IKQShellAnimationController animationController, Func<KQShellStateFaint, float> getFaintDuration)
        : KQShellStateFaint(shell, animationController, getFaintDuration)
    {
        const float Force = 15, GroundFriction = 50;

        /// <summary>Seconds: of the push, and until the unit stands again, whatever its animation does.</summary>
        const float PushTime = 1, Length = .6f;

        protected readonly Func<Vector3> _forceFrom = forceFrom;
        float counter;

        public override string name => "repel";
        /// <summary>
        /// Only the direction depends on the source: from (0, 0, 0) to a unit at (3, 4, 0) it is
        /// (.6, .8, 0) * 15 = (9, 12, 0).
        /// </summary>
        protected virtual Vector3 force => (_shell.Position - _forceFrom()).Unit() * Force;

        public override void enter(KQShell shell)
        {
            base.enter(shell);
            counter = 0;
            _shell.AttackReceiver.active = true;
        }

        public override IKQShellAnimation play()
        {
            _shell.friction = GroundFriction;
            _shell.forceSet(force, PushTime);
            _shell.skeletonAnimation.Rest();
            return _animationController.playRepel();
        }

        public override void Update(float deltaTime)
        {
            base.Update(deltaTime);
            // The base update may have switched the state; friction then is no longer this state's
            // to set.
            if (_shell.state != this) return;
            // A unit without a ccr counts as grounded.
            var grounded = _shell.ccr is not { Grounded: false };
            _shell.friction = grounded ? GroundFriction : 0;
            counter += deltaTime;
            if (!grounded) FallFromRoof(counter);
            // The count runs on in the air, but nobody stands up there: landing at .4 s waits
            // until .6 s is passed, landing at .9 s finishes in that same update.
            if (counter <= Length || !grounded) return;
            if (_shell.Dead) FallDead();
            else Recover();
        }

        public override void end()
        {
            // The living don't recover here; Update does that once Length is over.
            _shell.friction = 0;
            if (_shell.Dead) FallDead();
        }
    }

    /// <summary>Dragged to where the blow came from, the faster the farther.</summary>
    public class KQShellStatePull(Func<Vector3> forceFrom, KQShell shell, IKQShellAnimationController animationController, Func<KQShellStateFaint, float> getFaintDuration)
        : KQShellStateRepel(forceFrom, shell, animationController, getFaintDuration)
    {
        const float ForcePerMetre = 4;

        /// <summary>
        /// Not cut to unit length, so distance sets the strength: 2 metres give 8, 5 metres give
        /// 20. play() reads it once, at the start.
        /// </summary>
        protected override Vector3 force => (_forceFrom() - _shell.Position) * ForcePerMetre;
    }
}
