using KQSheet;

public abstract partial class KQShellHero
{
    /// <summary>A whole magazine at once, or cartridge by cartridge. What is in stays in, whenever the player breaks off.</summary>
    public class KQStateHeroReload : KQShellStateGun
    {
        /// <summary>Seconds between two taps in one rhythm, and in a slow one.</summary>
        const float Rhythm = .4f, SlowRhythm = 1;

        /// <summary>Seconds until the gun is open, at its own pace.</summary>
        const float Opening = 1 / 3f;

        readonly KQWeaponSwitcher weaponSwitcher;
        readonly KQMBuff? ReloadSuitBuffData;
        IEnumerator? _reload, _reloadFx;
        float heldAt, pace;

        public KQStateHeroReload(KQShellHero hero) : base(hero)
        {
            weaponSwitcher = hero.dsWeaponSwitch;
            if (!hero.Wears(KQBackendDataOtherHeroEquips.Suit.Reload) || hero.GetSuitRow(KQBackendDataOtherHeroEquips.Suit.Reload) is not { } row) return;
            ReloadSuitBuffData = new(KQMBuff.Ids.Attribute)
            {
                value = Cells.NumberOr(row._damage),
                duration = Cells.NumberOr(row._duration),
                AttributeGroup = KQMAttribute.Group.increase_damage_percent,
                Description = "ReloadSuitBuff",
            };
        }

        public override string name => "KQStateHeroReload";

        /// <summary>He pressed on an empty gun, or for the reload alone: he didn't let go to get away.</summary>
        public bool Asked { private get; set; }

        /// <summary>Whoever taps would never have a full gun again if each release broke it off. Who lets go and runs is free.</summary>
        protected override bool GoesOn => _shell.InBattleMode && (Clock.Time - heldAt < (Asked && !_shell.Leaves ? SlowRhythm : Rhythm) || Stands);

        /// <summary>How much quicker than the gun's own time the hero reloads now, and with so many percent more.</summary>
        float PaceNow => Pace(0);
        float Pace(float more) => (1 + (_shell.value(KQMAttribute.Group.increase_reload_speed_percent) + more) / 100)
            * MathF.Max(.05f, 1 - _shell.value(KQMAttribute.Group.reduceReloadSpeedPercent) / 100);

        /// <summary>Something would come of it: a full gun takes nothing, and who stands within reach is struck before anything is in.</summary>
        /// <param name="quicker">Percent.</param>
        public bool Pays(float quicker)
        {
            var weapon = weaponSwitcher.weaponNow;
            if (weapon.isPureMelee || weapon.clip.max <= 0 || weapon.clip.rate >= 1 && ReloadSuitBuffData == null) return false;
            var first = weapon.data.reloadTimeScaler / Pace(quicker) * (Opening + KQMAttack.ReloadDuration(weapon.data.usingMagzine));
            return first < FirstLook || !checkPush();
        }

        /// <summary>When the gun was full last.</summary>
        public float EndedAt { get; private set; } = float.NegativeInfinity;

        /// <summary>Begun anew, the reload that runs would take less time.</summary>
        public bool CouldBeQuicker => PaceNow > pace || _shell.contains(KQMBuff.Ids.PepperTheWorld);

        /// <summary>The press was meant for the reload.</summary>
        public void GoOn() => heldAt = Clock.Time;

        public override void Update(float deltaTime)
        {
            // Who has paused and presses again wants to shoot, with what is in by now.
            if (_shell.AttackAllowed && Clock.Time - heldAt > Rhythm && !weaponSwitcher.weaponNow.isOutOfClip)
            {
                _shell.state = _shell.StateIdle;
                return;
            }
            if (_shell.AttackAllowed) heldAt = Clock.Time;
            base.Update(deltaTime);
        }

        public override void enter(KQShell unit)
        {
            base.enter(unit);
            heldAt = Clock.Time;
            _shell.TalkCooldown(BattleVoiceState.Reloading);
            MivolAlarm.Replace(ref _reload, Reload(weaponSwitcher.weaponNow));
        }

        IEnumerator Reload(KQWeapon weapon)
        {
            if (_shell.contains(KQMBuff.Ids.PepperTheWorld))
            {
                weapon.reload();
                _shell.state = _shell.StateIdle;
                yield break;
            }
            var attack = weapon.data;
            pace = PaceNow;
            // In the hero's own seconds: who is frozen goes on afterwards.
            var scale = attack.reloadTimeScaler / pace;
            if (attack.usingMagzine) _actorAnimationHero.playUpperReloadMagazineRre(1 / scale);
            else _actorAnimationHero.playUpperReloadBulletPre(1 / scale);
            yield return Wait(scale * Opening);

            while (weapon.clip.rate < 1)
            {
                var step = KQMAttack.ReloadDuration(attack.usingMagzine) * scale;
                if (attack.usingMagzine)
                {
                    _actorAnimationHero.playUpperReloadingMagazine(1 / scale);
                    MivolAlarm.Replace(ref _reloadFx, FillBar(weapon.clip.rate, step));
                }
                else _actorAnimationHero.playUpperReloudingBulletOnce(1 / scale);
                yield return Wait(step);
                MivolAlarm.Cancel(_reloadFx);
                weapon.reload();
                KQAudio.Play3D(_shell.display.Position, attack.SfxReload, autoDespawn: true);
                EventLog.Write($"{_shell.heroName} has {weapon.clip.value:0} of {weapon.clip.max:0} in the clip");
                if (weapon.reloadAmount <= 0) break;
            }
            KQAudio.Play3D(_shell.display.Position, attack.SfxGunlock, autoDespawn: true);
            yield return Wait(scale);

            _shell.skeletonAnimation.TimeScale = _shell.TimeSpeed;
            EndedAt = Clock.Time;
            if (ReloadSuitBuffData != null) _shell.AddBuff(ReloadSuitBuffData);
            _shell.state = _shell.StateIdle;
        }

        Routine Wait(float seconds) => MivolAlarm.WaitForLocalTimeScale(seconds, _shell.GetTimeSpeed);

        IEnumerator FillBar(float from, float duration)
        {
            if (_shell.linker.clipBar.OrNull() is not { } bar) yield break;
            var start = Clock.Time;
            bar.show(true);
            while (true)
            {
                bar._valueDelta!.LocalScale = new Vector3(1 - Geometry.Lerp(from, 1, (Clock.Time - start) / duration), 1, 1);
                yield return null;
            }
        }

        public override void exit(KQShell unit)
        {
            base.exit(unit);
            MivolAlarm.Cancel(_reload);
            MivolAlarm.Cancel(_reloadFx);
            (_reload, _reloadFx) = (null, null);
            if (_shell.linker.clipBar.OrNull() is { } bar) bar._valueDelta!.LocalScale = bar._value!.LocalScale;
            _shell.skeletonAnimation.TimeScale = _shell.TimeSpeed;
            _actorAnimationHero.playUpperAim();
        }
    }
}
