public abstract partial class KQShellMinion
{
    /// <summary>One attack for each blow of the animation. Further blows than attacks strike with the last one.</summary>
    public class KQStateMeleeMinion : KQStateMelee
    {
        protected readonly IKQShellAnimationController aaMinion;
        readonly KQShell unit;
        IReadOnlyList<IKQMAttack> attacks;
        int blow;

        /// <summary>The blow carries its unit to somebody who is still too far away.</summary>
        public bool FromAfar;

        /// <summary>It would meet somebody if it began now.</summary>
        public bool Worthwhile => FromAfar || Find().Length > 0;

        public event EventHandler Exited = delegate { };
        public event Action onEnter = delegate { };

        public KQStateMeleeMinion(KQShell unit, IEnumerable<IKQMAttack> attacks, IKQShellAnimationController aaMinion) : base(unit) =>
            (this.unit, this.attacks, this.aaMinion) = (unit, [.. attacks], aaMinion);

        public KQStateMeleeMinion(KQShell unit, IKQShellAnimationController aaMinion, params KQModel.Attack[] attacks)
            : this(unit, attacks.Select(id => Hub.Model.ShellAttack.find(id)!), aaMinion) { }

        public override IKQMAttack attack => attacks[Math.Min(blow, attacks.Count - 1)];
        public void setAttacks(IEnumerable<IKQMAttack> list) => (attacks, blow) = ([.. list], 0);

        public override void enter(KQShell ishell)
        {
            blow = 0;
            base.enter(ishell);
            play();
            onEnter();
        }

        public virtual void play() => aaMinion.playMelee(0);

        public override void cast()
        {
            base.cast();
            blow++;
        }

        public override void animationComplete(int track, int loop)
        {
            // The first blow of several is not the end, as long as there is somebody to strike.
            if (track == 0 && aaMinion is KQActorAnimationMinion driver && driver.BlowFollows(unit.getAnimation(0) ?? "") && Find().Length > 0) return;
            base.animationComplete(track, loop);
        }

        public override void exit(KQShell shell)
        {
            base.exit(shell);
            blow = 0;
            Exited(this, EventArgs.Empty);
        }
    }

    /// <summary>Plays what its kind wants instead of the row's blows.</summary>
    public class KQStateMeleeMinionCustom(KQShell unit, IEnumerable<IKQMAttack> attacks, IKQShellAnimationController aaMinion, Action onPlay)
        : KQStateMeleeMinion(unit, attacks, aaMinion)
    {
        public event Action<KQStateMeleeMinionCustom> onEnd = delegate { };

        public override void play() => onPlay();

        public override void exit(KQShell shell)
        {
            base.exit(shell);
            onEnd(this);
        }
    }
}
