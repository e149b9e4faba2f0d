public abstract partial class KQShell
{
    /// <summary>
    /// How computer-driven units fight: it walks to where its present behaviour leads, until that can be done. What it does
    /// then brings it back here.
    /// </summary>
    public class KQStateChase : IKQShellState
    {
        protected readonly KQShell _shell;
        readonly Gait gait;
        IEnumerator? _checkAnimation;

        public Action<KQStateChase> onEnter = delegate { }, onExit = delegate { };
        public readonly KQBehaviourDecider<IKQShellState> BehaviourDecider;

        public KQStateChase(KQShell shell, Action playMove)
        {
            _shell = shell;
            gait = new Gait(shell, playMove, () => playIdle());
            BehaviourDecider = new(shell, Do);
        }

        public KQCollection<KQBehaviour<IKQShellState>> behaviours => BehaviourDecider.Behaviours;
        public void behavioursSet(params KQBehaviour<IKQShellState>[] behaviours) => this.behaviours.AddRange(behaviours);

        /// <summary>Stage scripts lead units to a place with it.</summary>
        public virtual Transform? MoveToWhenNoEnemiese
        {
            get => BehaviourDecider.MoveToWhenNoEnemiese;
            set => BehaviourDecider.MoveToWhenNoEnemiese = value;
        }

        public virtual string name => "KQStateChase";
        public virtual IKQShellState[] transitions => [.. _shell.states.OfType<IKQShellState>()];

        /// <summary>Who runs faster moves its legs faster.</summary>
        public virtual float AnimationScaler => _shell.data.speedRun > 0 ? _shell.speedRun / _shell.data.speedRun : 1;

        /// <summary>
        /// A copy of another player's unit goes the same way, but only does what it is told. Who would strike the air goes on
        /// to where it wants to stand.
        /// </summary>
        void Do(KQBehaviour<IKQShellState> behaviour)
        {
            if (_shell.isHologram || behaviour.State is KQShellMinion.KQStateMeleeMinion { Worthwhile: false }) return;
            _shell.state = behaviour.StartCoolingDown();
        }

        public virtual void enter(KQShell ishell)
        {
            if (_shell.Dead)
            {
                _shell.animationController.playFaint();
                _shell.state = _shell.stateDead;
                return;
            }
            _shell.Hurted -= Hurt;
            _shell.Hurted += Hurt;
            _shell.AttackReceiver.active = true;
            _shell.rootMethod = RootMethod.PathFinding;
            _shell.friction = 0;
            _shell.speed = _shell.speedRun;
            BehaviourDecider.StartCoroutine();
            MivolAlarm.Replace(ref _checkAnimation, gait.Watch());
            onEnter(this);
        }

        public virtual void Update(float deltaTime) => _shell.speed = _shell.speedRun;

        public virtual void playIdle() => _shell.animationController.playIdle();

        /// <summary>A hit makes it think at once.</summary>
        public virtual void Hurt(object? sender, KQAttackArgs report)
        {
            _shell.AttackAllowed = true;
            BehaviourDecider.CurrentBehaviour = BehaviourDecider.ChooseBehaviour();
            BehaviourDecider.ApplyBehaviour(BehaviourDecider.CurrentBehaviour);
        }

        public virtual void exit(KQShell shell)
        {
            _shell.Hurted -= Hurt;
            BehaviourDecider.StopCoroutine();
            MivolAlarm.Cancel(_checkAnimation);
            _checkAnimation = null;
            _shell.rootMethod = RootMethod.Physics;
            _shell.forceSet(default, 1);
            onExit(this);
        }
    }
}
