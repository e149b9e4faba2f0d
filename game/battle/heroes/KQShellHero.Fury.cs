/// <summary>Fury builds up in the fight and is spent by the ultimate.</summary>
public abstract partial class KQShellHero
{
    /// <summary>The damage that fills the gauge on the first tier of difficulty.</summary>
    const float DamageForFull = 100 * 50;
    const float FuryPerSecond = .007f;

    /// <summary>Hits may feed an ultimate, but not for ever: full gauges that one can burn.</summary>
    const float MostGauges = 3;

    float _UltimateDuration = 1, burnt;

    public readonly MivolRadioData fury = new() { value = 0 };

    /// <summary>The ultimate is running.</summary>
    public bool InUltiamte { get; private set; }

    /// <summary>What the hero is in while the ultimate begins, if it takes a while.</summary>
    protected virtual IKQShellState? UltimateState => null;

    /// <summary>What is said during the ultimate.</summary>
    public AudioSource? UltimateVoice { get; private set; }

    protected void GainFury(KQAttackArgs report, float scale)
    {
        if (report.Victim is not { } victim) return;
        var damage = MathF.Min(report.Result.damage * report.Result.Hits, victim.Hp.max);
        fury.rate += damage / DamageForFull / KQLevel.HealthRate * scale * (1 + value(KQMAttribute.Group.increase_charge_percent) * .01f);
    }

    void RefreshPerSecond()
    {
        if (!InUltiamte && (contains(KQMAbility.Ids.Cherry0Cooldown) || contains(KQMAbility.Ids.Vodi5Cooldown)
            || contains(KQMAbility.Ids.Videro5Cooldown) || contains(KQMAbility.Ids.Pepper0FuryRate))) fury.rate += FuryPerSecond;
    }

    void DrainFury(float seconds)
    {
        if (!InUltiamte || fury.rate <= 0) return;
        burnt += seconds / _UltimateDuration;
        fury.rate = burnt < MostGauges ? fury.rate - seconds / _UltimateDuration : 0;
    }

    void FuryChange(IMivolRadio gauge)
    {
        if (gauge.rate <= 0) UltimateEnd();
    }

    /// <summary>A hero starts its own ultimate here, and calls this too.</summary>
    public virtual void UltimateStart() => AddBuff(new KQMBuff(KQMBuff.Ids.controlFree) { duration = 1 }, this);

    /// <summary>May be called at any time, also when none is running.</summary>
    public virtual void UltimateEnd()
    {
        if (!InUltiamte) return;
        // First, since an empty gauge calls again.
        (InUltiamte, burnt) = (false, 0);
        fury.rate = 0;
    }
}
