using Halvemont.KQ.Shell;

public abstract partial class KQShellHero
{
    /// <summary>What all states with a gun in the hands share: the hero walks, its legs by themselves, and shoves who comes too near.</summary>
    public abstract partial class KQShellStateGun(KQShellHero hero) : IKQShellState
    {
        /// <summary>Seconds until it looks for somebody to shove, and between two looks.</summary>
        protected const float FirstLook = .6f, NextLook = .1f;

        /// <summary>Metres to where somebody runs.</summary>
        const float Away = .5f;

        protected readonly KQShellHero _shell = hero;
        protected readonly KQActorAnimationHero _actorAnimationHero = hero.aa;
        KQShell _creature = hero;
        Transform? m_lookat;
        float nextLook;

        public abstract string name { get; }

        public Transform lookAt => m_lookat ??= new SceneObject("look at", _shell.display.Object).Transform;
        public IKQShellStatePush? statePush => _shell.statePush;

        /// <summary>The legs are as quick as the hero.</summary>
        public virtual float AnimationScaler => _shell.speedWalk / _shell.data.speedWalk;

        public virtual List<IKQShellState> transitions =>
            [.. _shell.statesControl, .. new[] { _shell.StateIdle, statePush, _shell.stateWeaponSwitch, _shell.stateDash }.OfType<IKQShellState>()];
        IKQShellState[] IKQShellState.transitions => [.. transitions];

        /// <summary>Something else carries the hero from now on.</summary>
        public void creatureReplace(KQShell creature) => _creature = creature;

        public void applySpeed(KQShell unit) => _creature.speed = _shell.speedWalk;

        /// <summary>Somebody stands near enough to be shoved.</summary>
        public bool checkPush() => _shell.canPush && statePush is { } push && KQBattle.CastMeleeNonAlloc(push.offensive) > 0;

        /// <summary>Also when the player has let go.</summary>
        protected virtual bool GoesOn => false;

        /// <summary>He is on his way nowhere.</summary>
        protected bool Stands => ((_shell.MovingTarget - _shell.Position) with { Y = 0 }).Length() < Away;

        public virtual void enter(KQShell unit)
        {
            KQWeaponSwitcher.weaponSkeletonApply(_shell.skeletonAnimation, _shell.dsWeaponSwitch.weaponNow.item);
            _creature.rootMethod = RootMethod.PathFinding;
            applySpeed(unit);
            _shell.lowerAnimator!.Active = true;
            nextLook = FirstLook;
        }

        public virtual void Update(float deltaTime)
        {
            applySpeed(_shell);
            _shell.lowerAnimator!.update();
            nextLook -= Clock.Delta;
            if (_shell.state != this || nextLook > 0) return;
            nextLook = NextLook;
            if (checkPush()) _shell.state = statePush;
        }

        public virtual void exit(KQShell unit) => _shell.lowerAnimator!.Active = false;

        /// <summary>The legs below a gun. They also notice that the player has let go.</summary>
        public sealed class LowerAnimator(KQActorAnimationHero animation, KQShellHero hero) : KQLowerAnimator(animation, hero)
        {
            public bool Active;

            public override void update()
            {
                if (!Active) return;
                base.update();
                if (!hero.AttackAllowed && hero.state is not KQShellStateGun { GoesOn: true }) hero.state = hero.StateIdle;
            }
        }
    }

    /// <summary>Heavy guns turn, and snipers breathe out, before the first shot.</summary>
    public class KQShellStateGunWarming(KQShellHero hero, KQStateHeroShoot stateAim) : KQShellStateGun(hero)
    {
        /// <summary>Seconds in the hero's own time.</summary>
        public float Duration = .56f;
        float RecoredTime;
        bool onTheRun;

        public override string name => "GunWarming";

        /// <summary>Whoever taps would never have a shot if each release broke it off, nor would he who taps on the run. Who lets go and runs off is free.</summary>
        protected override bool GoesOn => _shell.InBattleMode && (onTheRun || Stands);

        public override List<IKQShellState> transitions => [.. base.transitions, stateAim];

        public override void enter(KQShell unit)
        {
            base.enter(unit);
            (RecoredTime, onTheRun) = (0, !Stands);
            if (_shell.dsWeaponSwitch.weaponNow.isOutOfClip)
            {
                _shell.state = stateAim;
                return;
            }
            _actorAnimationHero.playUpperWarming();
            if (Clock.Time < stateAim.cooledTime) _shell.state = stateAim;
        }

        public override void Update(float deltaTime)
        {
            base.Update(deltaTime);
            RecoredTime += deltaTime;
            if (_shell.state == this && RecoredTime >= Duration) _shell.state = stateAim;
        }
    }

    /// <summary>The other weapon comes into the hands. Its key was pressed to attack with it: who has only tapped it gets his shot or blow, too.</summary>
    public class KQShellStateWeaponChange(KQShellHero hero) : KQShellStateGun(hero)
    {
        /// <summary>Seconds.</summary>
        const float Length = .2f;
        float left;
        bool attacks;

        protected override bool GoesOn => _shell.InBattleMode && attacks;

        public override string name => "KQShellStateWeaponChange";

        public override void enter(KQShell unit)
        {
            base.enter(unit);
            (left, attacks) = (Length, _shell.WantsMore);
            _actorAnimationHero.playWeaponSwitch();
        }

        public override void Update(float deltaTime)
        {
            base.Update(deltaTime);
            left -= deltaTime;
            if (_shell.state != this || left > 0) return;
            _shell.state = _shell.StateIdle;
            if (attacks) _shell.stateRun!.Attack();
        }
    }
}
