using KQSheet;
using static Brivor;

public abstract partial class KQShellHero
{
    /// <summary>Holds the trigger. The weapon fires by itself and says when its clip is empty.</summary>
    public class KQStateHeroShoot : KQShellStateGun
    {
        /// <summary>Seconds: until the finger is on the trigger, between two shots of a slow gun, and for which a gun stays warm.</summary>
        const float TakesAim = .1f, SingleShots = .2f, StaysWarm = 1;

        /// <summary>Seconds for which a key that was only tapped still gets its shot, as a finger does: the aim, and the rest of a gun that has just been let go.</summary>
        const float Tapped = .35f;

        /// <summary>Seconds for which a quick gun fires at each press: of a tap's one bullet nobody would take notice.</summary>
        const float Burst = .3f;

        readonly KQStateHeroReload stateReload;
        readonly KQWeaponSwitcher weaponSwitcher;
        readonly SuitAttackSpeed? suitAttackSpeed;
        float aiming, firesUntil;
        bool fired, quick, held;

        /// <summary>Until then the next attack needs no warm-up.</summary>
        public float cooledTime { get; private set; }

        public KQStateHeroShoot(KQShellHero hero, KQStateHeroReload stateReload) : base(hero)
        {
            (this.stateReload, weaponSwitcher) = (stateReload, hero.dsWeaponSwitch);
            suitAttackSpeed = SuitAttackSpeed.Of(hero, melee: false);
        }

        /// <summary>The press that began it has had no shot yet, or of a quick gun not its burst. Who lets go and leaves is free.</summary>
        protected override bool GoesOn => fired ? quick && aiming < firesUntil && !_shell.Leaves : aiming < Tapped;

        public override string name => "KQStateHeroShoot";
        public override List<IKQShellState> transitions => [.. base.transitions, stateReload];

        public override void enter(KQShell unit)
        {
            base.enter(unit);
            (aiming, fired, held) = (0, false, true);
            _actorAnimationHero.playUpperAim();
            var weapon = weaponSwitcher.weaponNow;
            weapon.Fired -= Fired;
            weapon.Fired += Fired;
            weapon.OutOfClip -= OutOfClip;
            weapon.OutOfClip += OutOfClip;
        }

        public override void Update(float deltaTime)
        {
            if (_shell.AttackAllowed && !held) firesUntil = aiming + Burst;
            held = _shell.AttackAllowed;
            base.Update(deltaTime);
            aiming += deltaTime;
            if (_shell.state == this && aiming >= TakesAim) weaponSwitcher.weaponNow.Trigger = true;
        }

        void Fired(object? sender, KQWeapon.GunArg shot)
        {
            quick = shot.TimeScaledCooldown <= SingleShots;
            if (!fired) firesUntil = aiming + Burst;
            fired = true;
            if (quick) _actorAnimationHero.playUpperShootAutomatic();
            else _actorAnimationHero.playUpperShootOnce();
            if (suitAttackSpeed != null) _shell.AddBuff(suitAttackSpeed.GetBuffData());
            if (battleManager is { } battle && battle.MyHero == _shell) battle.ShakeCamera(Kick(shot.Weapon.pose, _shell.FaceRight));
        }

        /// <summary>What the player feels of the gun.</summary>
        static CameraShakingPatern Kick(Pose pose, bool right) => pose switch
        {
            Pose.smg => CameraShakingPatern.smg,
            Pose.hmg => CameraShakingPatern.hmg,
            Pose.shotgun => right ? CameraShakingPatern.shotgunFaceRight : CameraShakingPatern.shotgunFaceLeft,
            Pose.rifle => right ? CameraShakingPatern.rifleFaceRight : CameraShakingPatern.rifleFaceLeft,
            Pose.snipper => right ? CameraShakingPatern.sniperFaceRight : CameraShakingPatern.sniperFaceLeft,
            _ => right ? CameraShakingPatern.pistolFaceRight : CameraShakingPatern.pistolFaceLeft,
        };

        void OutOfClip(object? sender, KQWeapon.GunArg shot)
        {
            stateReload.Asked = !fired;
            _shell.state = stateReload;
        }

        public override void exit(KQShell unit)
        {
            base.exit(unit);
            // It has had its shots, or waited for them.
            _shell.tapped = 0;
            if (weaponSwitcher.weaponNow.pose is Pose.hmg or Pose.snipper) cooledTime = Clock.Time + StaysWarm;
            foreach (var weapon in weaponSwitcher.weapons)
            {
                weapon.Fired -= Fired;
                weapon.OutOfClip -= OutOfClip;
                weapon.Trigger = false;
            }
        }

        /// <summary>A suit that sometimes makes its hero stronger for a moment by attacking.</summary>
        public sealed class SuitAttackSpeed
        {
            float Chance, IncreaseDamagePercent, Duration;

            /// <summary>None when the hero doesn't wear it.</summary>
            public static SuitAttackSpeed? Of(KQShellHero hero, bool melee)
            {
                if (!hero.Wears(KQBackendDataOtherHeroEquips.Suit.AttackSpeed) || hero.GetSuitRow(KQBackendDataOtherHeroEquips.Suit.AttackSpeed) is not { } row) return null;
                return new SuitAttackSpeed { Chance = Cells.NumberOr(melee ? row._rate1 : row._rate2) / 100, IncreaseDamagePercent = Cells.NumberOr(row._damage), Duration = Cells.NumberOr(row._duration) };
            }

            public KQMBuff GetBuffData() => new(KQMBuff.Ids.Attribute)
            {
                value = IncreaseDamagePercent,
                duration = Duration,
                Probability = Chance,
                AttributeGroup = KQMAttribute.Group.increase_damage_percent,
                Description = nameof(SuitAttackSpeed),
            };
        }
    }
}
