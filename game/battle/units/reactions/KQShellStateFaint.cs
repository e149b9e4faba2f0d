public abstract partial class KQShell
{
    /// <summary>
    /// Falls, lies for as long as the blow asks, and gets up, or stays down when dead. Base of all reactions: who overrides
    /// the update calls it, since it is their clock. It counts in the unit's own time.
    /// </summary>
    public class KQShellStateFaint(KQShell shell, IKQShellAnimationController animationController, Func<KQShellStateFaint, float> getFaintDuration) : IKQShellState
    {
        /// <summary>Seconds for which a reaction holds the unit where it is.</summary>
        const float HoldTime = 1;

        /// <summary>Seconds up to which a daze shows no stars, and their height over the unit's middle in metres.</summary>
        const float Briefly = .1f, StarsHeight = 1.3f;

        enum Phase { Over, Reacting, Dazed }

        protected readonly KQShell _shell = shell;
        protected readonly IKQShellAnimationController _animationController = animationController;
        Phase phase;
        float elapsed, reaction, dazed;
        LifeHandle _faintStart;

        public virtual string name => "faint";
        public virtual float AnimationScaler => 1;
        public virtual IKQShellState[] transitions =>
            [.. new[] { _shell.stateDead, _shell.stateRevive }.OfType<IKQShellState>(), .. _shell.statesControl];

        public virtual void enter(KQShell shell)
        {
            _shell.forceSet(default, HoldTime);
            (phase, elapsed) = (Phase.Reacting, 0);
            reaction = play().duration;
        }

        public virtual IKQShellAnimation play() => _animationController.playFaint();

        public virtual void Update(float deltaTime)
        {
            if (phase == Phase.Over) return;
            elapsed += deltaTime;
            if (phase == Phase.Reacting)
            {
                if (elapsed < reaction) return;
                dazed = getFaintDuration(this);
                if (dazed <= Briefly || _shell.Dead)
                {
                    Finish();
                    return;
                }
                phase = Phase.Dazed;
                ShowStars();
            }
            if (elapsed >= dazed) Finish();
        }

        public virtual void exit(KQShell shell)
        {
            phase = Phase.Over;
            if (_faintStart.IsSame) MivolPoolPoolKit.despawn(_faintStart.Instance);
            _faintStart = default;
        }

        public virtual void end() => _shell.state = _shell.Dead ? _shell.stateDead : _shell.stateRevive;

        /// <summary>Who comes to himself no longer reels, also when he stays where he is.</summary>
        protected void Recover()
        {
            _animationController.playIdle();
            _shell.state = _shell.StateIdle;
        }

        void Finish()
        {
            phase = Phase.Over;
            end();
        }

        void ShowStars()
        {
            var stars = MivolPoolPoolKit.spawn(KQAsset.playerAsset?.prefabFaintStar, default, dazed, _shell.display);
            stars?.Transform.LocalPosition = new Vector3(0, StarsHeight, 0);
            _faintStart = stars?.PresentLife ?? default;
            KQAudio.SpawnAudioSource(_shell.Position, KQAudio.Group.controlFaint);
        }

        /// <summary>Who is still in the air after this many seconds hangs on a roof or behind a wall, where nobody can end the fight.</summary>
        const float LongestFlight = 4;

        protected void FallFromRoof(float flown)
        {
            if (flown > LongestFlight) _shell.Position = Standing(_shell.Position);
        }

        /// <summary>The dead have no more reactions: down they go.</summary>
        protected void FallDead()
        {
            _animationController.playFaint();
            _shell.state = _shell.stateDead;
        }
    }
}
