public abstract partial class KQShellHero
{
    /// <summary>Stands and runs. Every action begins here and leads back here.</summary>
    public partial class HeroStateIdle(KQActorAnimationHero aaHero, KQShellHero shellHero, KQShell creature) : IKQShellState, FeetChecker.IAnimationController
    {
        const float StepLoudness = .44f, SmokeShown = 5;

        /// <summary>
        /// Takes speed, friction and root method, and may be swapped by creatureReplace. Position,
        /// velocity and animation are still read from shellHero.
        /// </summary>
        KQShell _creature = creature;
        List<IKQShellState?> _whiteList = [];
        /// <summary>
        /// Null until initialize has run, which is why enter and Update ask with a question mark.
        /// </summary>
        FeetChecker? feet;

        public KQShellStateGun? stateCombat { get; set; }
        public KQShellStateGun? stateWarmingUp { get; set; }
        public IKQShellState? stateMelee { get; set; }
        public string name => "idle";

        /// <summary>The legs are as quick as the hero.</summary>
        public float AnimationScaler => shellHero.speedRun / shellHero.data.speedRun;

        /// <summary>
        /// Put together anew on each read, so states assigned later show up. OfType drops the
        /// nulls, and the white list is the caller's own list, so what is added to it later counts
        /// too.
        /// </summary>
        public IKQShellState[] transitions =>
            [.. shellHero.statesControl, .. new[] { stateCombat, stateMelee }.OfType<IKQShellState>(), .. _whiteList.OfType<IKQShellState>()];

        KQShellHero FeetChecker.IAnimationController.Hero => shellHero;
        void FeetChecker.IAnimationController.Run() => toRun();
        void FeetChecker.IAnimationController.Stop() => toStop();

        public void initialize(KQShellStateGun stateShoot, IKQShellState stateMelee, List<IKQShellState?> whiteList)
        {
            // Only the first call takes effect. Another one would put a fresh FeetChecker in place
            // of the one that knows whether the hero runs.
            if (stateCombat != null) return;
            (stateCombat, this.stateMelee, _whiteList, feet) = (stateShoot, stateMelee, whiteList, new FeetChecker(this));
        }

        /// <summary>Something else carries the hero from now on.</summary>
        public void creatureReplace(KQShell creature) => _creature = creature;

        public void enter(KQShell shell)
        {
            // A Running left over from last time would keep Update from calling Run, and a hero
            // who comes back while moving would slide along without his run animation.
            feet?.Reset();
            // Without orders the target is where he stands, so that an old one doesn't draw him
            // away.
            if (!shellHero.HasOrders) shellHero.MovingTarget = shellHero.Position;
            shellHero.skeletonAnimation.TimeScale = shellHero.TimeSpeed;
            _creature.speed = shellHero.speedRun;
            _creature.friction = 0;
            _creature.rootMethod = RootMethod.PathFinding;
            // Taking the handler off first keeps it subscribed once, even if enter runs twice
            // without exit. Otherwise one step would sound twice.
            shellHero.skeletonAnimation.Cued -= onSkeletonEvent;
            shellHero.skeletonAnimation.Cued += onSkeletonEvent;
        }

        public void Update(float deltaTime)
        {
            // Read again each tick, since speedRun can change while he is in this state.
            _creature.speed = shellHero.speedRun;
            // Once the state has changed nothing below may run, or the legs' animation would play
            // over that of the new state.
            if (exitToOtherState()) return;
            feet?.Update();
            // Who lets go of everything on the move doesn't march on where he stands; a gun stays up.
            if (shellHero.velocity.Length() >= FeetChecker.Standing || !aaHero.Steps(KQActorAnimationHero.BodyLayer)) return;
            if (aaHero.Steps(KQActorAnimationHero.UpperLayer)) aaHero.playIdle();
            else aaHero.playLowerStand();
        }

        public void exit(KQShell shell)
        {
            shellHero.lowerAnimator?.Rest();
            shellHero.skeletonAnimation.Cued -= onSkeletonEvent;
        }

        /// <summary>Who may attack, or was told to a moment ago, does so.</summary>
        public bool exitToOtherState()
        {
            // The null check also covers Attack, which asks stateCombat without one. Who calls
            // Attack directly with a gun needs initialize first.
            if (!shellHero.WantsMore || shellHero.inControl || stateCombat == null) return false;
            Attack();
            return true;
        }

        /// <summary>In the way of the weapon and of how near the enemy is.</summary>
        public void Attack()
        {
            // The order decides. A purely melee weapon strikes and never asks checkPush; any other
            // pushes if checkPush says so, even an hmg, which would otherwise warm up first. What
            // is left shoots at once.
            var weapon = shellHero.dsWeaponSwitch.weaponNow;
            shellHero.tapped = 0;
            shellHero.state = weapon.isPureMelee ? stateMelee
                : stateCombat!.checkPush() ? stateCombat.statePush
                : weapon.pose is Pose.hmg or Pose.snipper ? stateWarmingUp
                : stateCombat;
        }

        public void toRun() => aaHero.playRun();

        public void toStop()
        {
            aaHero.playStop();
            FxStopSmoke(shellHero);
        }

        public void onSkeletonEvent(int track, Cue e)
        {
            // Neither the track nor the cue is looked at, so each cue that arrives while this
            // state listens counts as a footstep.
            var sole = shellHero.PositionFeet;
            if (KQAudio.SpawnAudioSource(sole, shellHero.SteopAudioClip) is { } step) step.Volume = _asset.SoundEffectVolume.Value * StepLoudness;
            StepFx(sole);
        }

        public static void StepFx(Vector3 posSole)
        {
            // The pattern fails on a missing asset, a missing list and an empty one alike, so a
            // puff is only drawn from a list that has some.
            if (KQAsset.playerAsset?.prefabSmokesWalk is { Count: > 0 } puffs)
                MivolPoolPoolKit.spawn(puffs[Chance.Looks.Range(0, puffs.Count)], posSole, SmokeShown);
        }

        /// <summary>The puff of somebody who brakes.</summary>
        public static void FxStopSmoke(KQShellHero shellHero) =>
            KQPool.spawnFx(shellHero.FaceRight ? "SmokeBrakesRight" : "SmokeBrakesLeft", shellHero.PositionFeet);
    }

    /// <summary>Tells running from standing.</summary>
    public class FeetChecker(FeetChecker.IAnimationController AnimationController)
    {
        public enum State { Standing, Running }

        public interface IAnimationController
        {
            void Run();
            void Stop();
            KQShellHero Hero { get; }
        }

        /// <summary>Metres a second below which somebody stands.</summary>
        public const float Standing = .1f;

        /// <summary>Metres to the target that are worth a run.</summary>
        const float WorthIt = .3f;

        public State state { get; private set; }

        /// <summary>
        /// Changes the state without calling Stop, so no braking animation or smoke comes of it.
        /// </summary>
        public void Reset() => state = State.Standing;

        public void Update()
        {
            var hero = AnimationController.Hero;
            var velocity = hero.velocity;
            // Only sideways speed turns him. At X = -.05 he keeps his facing, at -.2 he looks
            // left, and walking purely in depth changes nothing.
            if (MathF.Abs(velocity.X) > Standing) hero.FaceRight = velocity.X > 0;
            var speed = velocity.Length();
            if (state == State.Standing)
            {
                // Both must hold to start, but only speed decides about stopping. At .2 metres a
                // second with .25 metres to go a standing hero doesn't begin to run, while a
                // running one runs on until he is slower than .1.
                if (speed <= Standing || Vector3.Distance(hero.Position, hero.MovingTarget) <= WorthIt) return;
                AnimationController.Run();
                state = State.Running;
            }
            else if (speed < Standing)
            {
                AnimationController.Stop();
                state = State.Standing;
            }
        }
    }
}
