using static Brivor;

public abstract partial class KQShellHero
{
    /// <summary>
    /// A combo of blows, one clip and one attack each, for as long as the player holds on or taps once more. A blow that hits
    /// stops for a moment, and the next one begins out of that stop. The heroes say which blows.
    /// </summary>
    public abstract partial class KQStateMeleeHero : KQStateMelee, IKQShellStatePush
    {
        /// <summary>One step of a combo.</summary>
        public readonly record struct ComboData(string Animation, IKQMAttack Attack);

        /// <summary>Seconds from a hit to the next step, and for which a hit stops the hero.</summary>
        const float HITSTUCK = .2f, HitPause = .15f;

        static readonly (KQMAttack.Tag Tag, CameraShakingPatern Shake)[] shakes =
        [
            (KQMAttack.Tag.hammer, CameraShakingPatern.hammer), (KQMAttack.Tag.hammerLast, CameraShakingPatern.hammerLast),
            (KQMAttack.Tag.blade, CameraShakingPatern.blade), (KQMAttack.Tag.gunBladeLast, CameraShakingPatern.gunBladeLast),
        ];

        protected readonly KQShellHero shellHero;
        protected readonly KQWeaponSwitcher weaponSwitcher;
        readonly KQStateHeroShoot.SuitAttackSpeed? suit;
        IEnumerator<ComboData>? _Combos;
        IEnumerator? stuckDelay;
        float basicSppedScaler = 1, pace = 1;
        bool HasNext, dashed;

        protected KQStateMeleeHero(KQShellHero hero, IKQShellState stateDash) : base(hero)
        {
            (shellHero, weaponSwitcher) = (hero, hero.dsWeaponSwitch);
            suit = KQStateHeroShoot.SuitAttackSpeed.Of(hero, melee: true);
        }

        /// <summary>The steps in order. What a later step needs is asked when its turn comes.</summary>
        protected abstract IEnumerator<ComboData> Combos();

        /// <summary>The weapon's first blows, each with its own clip.</summary>
        protected IEnumerator<ComboData> Steps(int count)
        {
            var blows = weaponSwitcher.weaponNow.melees;
            for (var i = 0; i < Math.Min(count, blows.Length); i++) yield return new($"whole_Melee_EquipEX_Combo{i + 1}", blows[i]);
        }

        public override IKQMAttack attack
        {
            get
            {
                if (_Combos == null) Begin();
                return _Combos!.Current.Attack;
            }
        }

        void Begin()
        {
            _Combos = Combos();
            HasNext = _Combos.MoveNext();
        }

        public override List<IKQShellState> transitions
        {
            get
            {
                var all = base.transitions;
                if (dashed && shellHero.StateIdle is { } idle) all.Add(idle);
                dashed = false;
                return all;
            }
        }

        public void onDashCommand(KQShellHero hero) => dashed = true;

        /// <summary>Each step has its own.</summary>
        public override float AnimationScaler => pace;

        public override float scaleBuffEffect => base.scaleBuffEffect * shellHero.TalentBuffScaller(KQMAttribute.Group.increase_attack_speed_percent) * basicSppedScaler;

        public override void enter(KQShell ishell)
        {
            Begin();
            base.enter(ishell);
            MivolAlarm.Cancel(stuckDelay);
            weaponSwitcher.refresh();
            dashed = false;
            weaponSwitcher.onSwitch -= onSwitch;
            weaponSwitcher.onSwitch += onSwitch;
            play();
        }

        void onSwitch(KQWeaponSwitcher switcher, KQWeapon weapon) => End();

        /// <summary>The clip is played as fast as it takes for its first event to fall when the attack is due.</summary>
        string SetBasicScaler()
        {
            var (animation, attack) = _Combos!.Current;
            if (shellHero.skeletonAnimation.Figure?.Body.Moves.Find(animation) is not { } clip || attack is not { cooldown: > 0 }) return animation;
            var due = clip.Cues.Count > 0 ? clip.Cues[0].Time : clip.Length;
            basicSppedScaler = due / attack.cooldown;
            return animation;
        }

        /// <summary>Who has asked for his other weapon meanwhile wants that one.</summary>
        bool GoesOn => shellHero.WantsMore && (shellHero.AskedFor is not { } asked || asked.Weapon == weaponSwitcher.weaponNow);

        protected virtual void play()
        {
            shellHero.tapped = 0;
            var animation = SetBasicScaler();
            pace = scaleBuffEffect;
            var figure = shellHero.skeletonAnimation;
            // As quick from its first tick on.
            figure.TimeScale = shellHero.TimeSpeed * pace;
            figure.Clear();
            figure.Set(KQActorAnimationHero.BodyLayer, animation, false);
            figure.Set(KQActorAnimationHero.UpperLayer, animation, false);
            shellHero.aa.ThenIdle();
        }

        public override void cast()
        {
            base.cast();
            HasNext = _Combos!.MoveNext();
            if (suit != null) shellHero.AddBuff(suit.GetBuffData());
        }

        public override void Hit()
        {
            base.Hit();
            if (battleManager is { } battle && battle.MyHero == shellHero)
                foreach (var (tag, shake) in shakes)
                    if (attack.tags.Contains(tag))
                    {
                        battle.ShakeCamera(shake);
                        break;
                    }
            if (!attack.HitStuck) return;
            MivolAlarm.Replace(ref _hitTimeEffectEnd, hitTimeEffectEnd(this, HitPause / MathF.Max(.1f, shellHero.TimeSpeed)));
            if (HasNext) MivolAlarm.Replace(ref stuckDelay, Continue());
        }

        IEnumerator Continue()
        {
            yield return MivolAlarm.WaitForLocalTimeScale(HITSTUCK, shellHero.GetTimeSpeed);
            if (!HasNext || Ended || !GoesOn) yield break;
            shellHero.skeletonAnimation.Enabled = true;
            play();
        }

        public override void animationComplete(int track, int loop)
        {
            if (track != KQActorAnimationHero.BodyLayer) return;
            if (GoesOn && HasNext && !Ended)
            {
                // Else the end of the last hit's stop would begin this blow once more.
                MivolAlarm.Cancel(stuckDelay);
                play();
            }
            else base.animationComplete(track, loop);
        }

        public override void exit(KQShell shell)
        {
            base.exit(shell);
            Begin();
            MivolAlarm.Cancel(stuckDelay);
            stuckDelay = null;
            weaponSwitcher.onSwitch -= onSwitch;
            weaponSwitcher.refresh();
        }
    }

    /// <summary>Pistol and blade: three blows, or a whirl of eleven with the talent for it.</summary>
    public class KQStateMeleeHeroPepper(KQShellHero hero, IKQShellState stateDash) : KQStateMeleeHero(hero, stateDash)
    {
        const string Last = "whole_Melee_EquipEX_Combo5";
        const int ShortCombo = 3, Whirl = 10;
        const float Quicker = 2;

        KQBuff? Pepper3FuryBuff;

        public override float scaleBuffEffect => base.scaleBuffEffect * Quicker;

        protected override IEnumerator<ComboData> Combos()
        {
            var weapon = weaponSwitcher.weaponNow;
            var blows = weapon.melees;
            if (blows.Length <= Whirl)
            {
                yield return new("whole_Melee_EquipEX_Combo1", weapon.data);
                yield break;
            }
            for (var i = 0; i < ShortCombo; i++) yield return new($"whole_Melee_EquipEX_Combo{i + 1}", blows[i]);
            if (!shellHero.contains(KQMAbility.Ids.Pepper5MeleeBust)) yield break;
            for (var i = ShortCombo; i < Whirl; i++) yield return new("whole_Melee_EquipEX_Combo4", blows[i]);
            yield return new(Last, blows[Whirl]);
        }

        /// <summary>With the talent each blow makes the next ones stronger.</summary>
        public override void cast()
        {
            base.cast();
            if (!shellHero.contains(KQMAbility.Ids.Pepper3Fury) || shellHero.GetAbility(KQMAbility.Ids.Pepper3Fury) is not { } talent) return;
            var more = talent.Numbers(0);
            if (Pepper3FuryBuff != null && shellHero.buffes.Contains(Pepper3FuryBuff)) more = MathF.Min(talent.Numbers(1), more + Pepper3FuryBuff.data.value);
            shellHero.buffRemove(Pepper3FuryBuff);
            Pepper3FuryBuff = shellHero.AddBuff(new KQMBuff(KQMBuff.Ids.TalentEffect, talent)
            {
                duration = talent.Numbers(2), value = more, prfabFxAttachFileName = "FX_PlusDamage", AttributeGroup = KQMAttribute.Group.increase_melee_damage_percent,
            });
        }

        protected override void play()
        {
            base.play();
            shellHero.skeletonAnimation.Cued -= lastCast;
            if (shellHero.getAnimation(KQActorAnimationHero.BodyLayer) == Last) shellHero.skeletonAnimation.Cued += lastCast;
        }

        /// <summary>The whirl ends with a shot.</summary>
        void lastCast(int track, Cue e)
        {
            if (e.Name is not ("attack_Normal" or "melee")) return;
            shellHero.skeletonAnimation.Cued -= lastCast;
            var place = weaponSwitcher.weaponNow.gunPoint!.Position;
            if (KQPool.spawnFx("gunpoint/shotgun", place) is { } flash) flash.Transform.Rotation = shellHero.FaceTurn;
        }

        public override void exit(KQShell shell)
        {
            base.exit(shell);
            shellHero.skeletonAnimation.Cued -= lastCast;
        }
    }

    /// <summary>Three blows of a long sword.</summary>
    public class KQStateMeleeHeroVodi(KQShellHero hero, IKQShellState stateDash) : KQStateMeleeHero(hero, stateDash)
    {
        protected override IEnumerator<ComboData> Combos() => Steps(3);
    }
}
