/// <summary>What hits do to a hero, and what its own hits bring it.</summary>
public abstract partial class KQShellHero
{
    /// <summary>Seconds: free of reactions after one, without a hurt-box at most, gone in a blink, and between kills of a spree.</summary>
    const float FreeAfterHit = 5, ProtectedFor = 2, Blinks = .1f, SpreePause = 5;
    const int Spree = 20;

    /// <summary>Seconds without a bite after which poison is heard anew: a puddle bites twice a second.</summary>
    const float PoisonForgotten = 2;

    /// <summary>Seconds on his feet until he can have got out of the way of what was announced while he lay.</summary>
    const float GetsAway = .5f;

    readonly List<IKQTeamMember> Victimes = [];
    readonly RecoverBuffDelay recoverBuffDelay;
    float untouchable, standsFor = GetsAway, poisonedAt = float.NegativeInfinity;
    KQBuff? BasicControlFree;
    RecoverBuff? BuffRecover;

    void LearnToRecover()
    {
        BasicControlFree = new KQBuff(new KQMBuff(KQMBuff.Ids.controlFree) { duration = FreeAfterHit }, this, null);
        var talent = GetAbility(RecoverId);
        (recoverBuffDelay.Duration, BuffRecover) = (talent?.Numbers(1) ?? 0, new RecoverBuff(this, talent?.Numbers(3) ?? 0, talent?.Numbers(2) ?? 0));
        recoverBuffDelay.Stop();
    }

    /// <summary>Not in the middle of a story, nor what was still flying when the last blow fell.</summary>
    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        if (!InBattleMode || battleManager is { FightIsOver: true }) return default;
        if (contains(RecoverId)) recoverBuffDelay.Reset();
        if (BuffRecover != null && buffes.Contains(BuffRecover)) buffRemove(BuffRecover);
        var result = base.Hurt(offensive, report);
        if (result.control == null || Dead || contains(KQMBuff.Ids.controlFree)) return result;
        TalkCooldown(BattleVoiceState.Controled);
        BasicControlFree!.Duration = FreeAfterHit + value(KQMAttribute.Group.increase_control_free_time_in_seconds);
        AddBuff(BasicControlFree);
        return result;
    }

    public void HearPoison()
    {
        if (Clock.Time - poisonedAt > PoisonForgotten) KQAudio.SpawnAudioSource(Position, KQAudio.Group.Acid);
        poisonedAt = Clock.Time;
    }

    public override KQBuff? AddBuff(KQMBuff e, IKQTeamMember? giver)
    {
        if (e.id == KQMBuff.Ids.PepperTheWorld) dsWeaponSwitch.weaponNow.reset();
        return base.AddBuff(e, giver);
    }

    public override void toControlState(KQMControl? control, Vector3 position)
    {
        if (control == null) return;
        base.toControlState(control, position);
        StopUltimateVoice();
    }

    protected override bool StaysWhole => true;

    public override void Die(KQAttackArgs attackInfo)
    {
        if (Dead || !InLife) return;
        if (ContainSpeedSuit)
        {
            ContainSpeedSuit = false;
            Hp.rate = 1;
            Protect();
            return;
        }
        base.Die(attackInfo);
        StopUltimateVoice();
        UltimateEnd();
        fury.rate = 0;
    }

    /// <summary>It blinks, and nothing hits it for a moment.</summary>
    public void Protect()
    {
        (AttackReceiver.active, untouchable) = (false, 0);
        if (linker.fxTwinkleFade.OrNull() is not { } blink) return;
        (blink.duration, blink.delayBetween) = (ProtectedFor, Blinks);
        blink.start();
    }

    /// <summary>He staggers, flies or lies, or has only just got up: what comes down the street spares him.</summary>
    public bool Reels => standsFor < GetsAway;

    void FindFeet(float seconds) => standsFor = inControl && state != _stateDash ? 0 : standsFor + seconds;

    /// <summary>
    /// In a fight nobody is out of reach for longer than <see cref="ProtectedFor"/>, whatever made him so and whatever he does
    /// meanwhile. He blinks until he can be hit.
    /// </summary>
    void EndProtection()
    {
        if (!AttackReceiver.active && !Dead && InBattleMode)
        {
            untouchable += Clock.Delta * Pace;
            if (untouchable <= ProtectedFor) return;
            AttackReceiver.active = true;
        }
        if (untouchable > 0 && linker.fxTwinkleFade is { Destroyed: false, Enabled: true } blink) blink.end();
        untouchable = 0;
    }

    public override void Revive()
    {
        if (!Dead) return;
        TalkCooldown(BattleVoiceState.Revive);
        var sentTo = MovingTarget;
        base.Revive();
        if (!InFight) MovingTarget = sentTo;
        var weapon = dsWeaponSwitch.weaponNow;
        weapon.clip.rate = weapon.ammo.rate = 1;
        // What it gives to him who holds it was lost with his life.
        onWeaponSwitch(dsWeaponSwitch, weapon);
        subweaponRefill();
    }

    public override void WhenEnemyHurt(object? sender, KQAttackArgs report)
    {
        base.WhenEnemyHurt(sender, report);
        if (report.Result.criticalStrike && Wears(KQBackendDataOtherHeroEquips.Suit.Critical)) Leech(report.Result, CriticalSuitLeech);
        if (report.Killer != this) return;
        // More of what the hit gives, as the talent says: a fifth of the gauge for each bullet would be one ultimate after another.
        var more = value(KQMAttribute.Group.increaseFuryPecentPerHit) / 100;
        GainFury(report, InUltiamte ? more : 1 + more);
        if (report.Victim is not { Dead: true } victim) return;
        if (victim is KQShell { Tags: var tags } && tags.Contains(KQMShell.Tag.elite)) TalkCooldown(BattleVoiceState.EliteKilling);
        Victimes.Add(victim);
        MivolAlarm.Invoke(Victimes.Clear, SpreePause);
        if (Victimes.Count <= Spree) return;
        TalkCooldown(BattleVoiceState.KillingSpree);
        Victimes.Clear();
    }

    /// <summary>So long after the last hit the hero begins to recover.</summary>
    sealed class RecoverBuffDelay(KQShellHero Hero) : MIVOL.Counter
    {
        public override void Timesup()
        {
            if (!Hero.Dead) Hero.AddBuff(Hero.BuffRecover);
        }
    }

    /// <summary>Heals up to a share of the full health.</summary>
    public sealed class RecoverBuff : KQBuff
    {
        readonly KQShellHero Hero;
        readonly float HpThresholdPercent;

        public RecoverBuff(KQShellHero hero, float value, float threshold) : base(new KQMBuff(KQMBuff.Ids.Attribute)
        {
            value = value,
            prfabFxAttachFileName = "FX_PlusHealth_Loop",
            AttributeGroup = KQMAttribute.Group.increase_health_regenerate_max_hp_percent_per_second,
            Description = "自然療癒",
            IconPath = "iconSkill/Icon_Talent_ExtraHealth",
        }, hero, null)
        {
            (Hero, HpThresholdPercent) = (hero, threshold);
            End();
        }

        public override void Update(float deltaTime)
        {
            base.Update(deltaTime);
            if (Hero.Hp.rate >= HpThresholdPercent * .01f) Hero.buffRemove(this);
        }
    }
}
