public abstract partial class KQShell
{
    /// <summary>
    /// A blow, or several, moved by the animation: its events strike, its end leads back to idling. The state is the attack
    /// itself; kinds say with what.
    /// </summary>
    public partial class KQStateMelee : KQShellOffensive, IKQShellState
    {
        readonly KQShell _shell;
        protected IEnumerator? _hitTimeEffectEnd;
        float _scaleBuffEffect = 1;
        long began, struck;

        /// <summary>Raised after each strike, and after those that hit somebody.</summary>
        public event Action<KQStateMelee> onCast = delegate { }, onHit = delegate { };

        /// <summary>The animation is over; what is left is to land.</summary>
        public bool Ended;

        public KQStateMelee(KQShell shell) : base((IKQMAttack)null!, shell) => _shell = shell;

        public override Vector3 position { get => _shell?.Position ?? default; set { } }
        public override KQShell? Shell => _shell;
        public virtual IKQOffensive offensive => this;
        public virtual string name => "melee";
        public virtual List<IKQShellState> transitions =>
            [.. _shell.statesControl, .. new[] { _shell.StateIdle, _shell.stateDead }.OfType<IKQShellState>()];
        IKQShellState[] IKQShellState.transitions => [.. transitions];
        public virtual float AnimationScaler => _scaleBuffEffect;

        /// <summary>How much faster the unit strikes than its animation was made for.</summary>
        public virtual float scaleBuffEffect
        {
            get
            {
                var faster = (1 + _shell.value(KQMAttribute.Group.increase_attack_speed_percent) / 100)
                    * (1 + _shell.value(KQMAttribute.Group.increase_melee_attack_speed_percent) / 100)
                    * MathF.Max(SlowestStrike, 1 - _shell.value(KQMAttribute.Group.reduceAttackSpeedPercent) / 100);
                if (_shell.contains(KQMBuff.Ids.Pepper4BloodMedal))
                    faster *= 1 + (Hub.Model.Talents.Find(KQMAbility.Ids.Pepper4BloodMedal)?.Numbers(2) ?? 0) / 100;
                return faster;
            }
        }

        /// <summary>However slow it is made, a blow comes to its end.</summary>
        const float SlowestStrike = .05f;

        public virtual void enter(KQShell ishell)
        {
            (Ended, began, struck) = (false, Clock.Frame, 0);
            _shell.rootMethod = RootMethod.SkeletalRig;
            Unsubscribe();
            _shell.skeletonAnimation.Cued += skeletonEventCallback;
            _shell.skeletonAnimation.Completed += animationComplete;
            _scaleBuffEffect = scaleBuffEffect;
        }

        void Unsubscribe()
        {
            _shell.skeletonAnimation.Cued -= skeletonEventCallback;
            _shell.skeletonAnimation.Completed -= animationComplete;
        }

        public void skeletonEventCallback(int track, Cue e)
        {
            if (track != 0 || e.Name is not ("sound_Shoot" or "attack_Normal" or "melee" or "Melee" or "shoot" or "Shoot")) return;
            struck = Clock.Frame;
            cast();
        }

        public virtual void cast()
        {
            var hit = Find();
            EventLog.Write($"{_shell.LogName} strikes with {attack.id} after {Clock.Frame - began} ticks, hits {hit.Length}, who stop for {(attack.HitStuck ? HitPause / Clock.Step : 0):0}");
            onCast(this);
            KQAudio.Play3D(_shell.Position, hit.Length > 0 ? attack.SfxHit : attack.SfxLanch, autoDespawn: true);
            if (hit.Length == 0) return;
            KQBattle.SendAttack(hit, this, _shell);
            Hit();
        }

        /// <summary>Whom the present attack would hit now: those in front, or, when it is a shot, the first ones on its way.</summary>
        protected KQAttackReceiver[] Find() =>
            attack.tags.Contains(KQMAttack.Tag.gun) ? KQBattle.castGun(attack, _shell, this, _shell.Position)
            : KQBattle.CastMeleeNonAlloc(this) > 0 ? [.. KQBattle.Recievers.OfType<KQAttackReceiver>()] : [];

        public virtual void Hit() => onHit(this);

        public virtual void animationComplete(int track, int loop) => End();

        /// <summary>Who ends in the air falls.</summary>
        public void End()
        {
            if (Ended) return;
            Ended = true;
            _shell.rootMethod = RootMethod.Physics;
        }

        public virtual void Update(float deltaTime)
        {
            if (!Ended || _shell.ccr is { Grounded: false }) return;
            if (struck > 0) EventLog.Write($"{_shell.LogName} has recovered {Clock.Frame - struck} ticks after its blow");
            _shell.state = _shell.StateIdle;
        }

        public virtual void exit(KQShell shell)
        {
            _shell.MovingTarget = _shell.Position;
            _shell.skeletonAnimation.Rest();
            _shell.skeletonAnimation.TimeScale = _shell.TimeSpeed;
            Unsubscribe();
            if (_hitTimeEffectEnd == null) return;
            MivolAlarm.Cancel(_hitTimeEffectEnd);
            _hitTimeEffectEnd = null;
            _shell.skeletonAnimation.Enabled = true;
        }

        public IEnumerator hitTimeEffectEnd(object? origin, float duration) => HitTimeEffect(_shell.skeletonAnimation, duration);
    }
}
