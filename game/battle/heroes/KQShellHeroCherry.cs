using static Brivor;
using Group = KQMAttribute.Group;
using Ids = KQMAbility.Ids;

/// <summary>
/// Vizoro: the bigger, the better. Her ultimate sets a gun with a hat beside her that fights for as long as her fury lasts,
/// and every kill makes her quicker.
/// </summary>
public partial class KQShellHeroCherry : KQShellHero
{
    /// <summary>Seconds: of raising her arm, of the gun's landing, and until it is heard being put together and loaded.</summary>
    const float Call = .4f, Landing = .1f, Assembly = 1.5f, Loaded = 2.2f;

    /// <summary>Metres from her to where it lands, and from which it falls.</summary>
    const float Beside = 1.5f, Above = 1;

    /// <summary>Seconds for which a present of her auras lasts. She renews them each second.</summary>
    const float AttackAura = 1, SupportAura = 1.1f;

    KQBuff? CherrySerialKillerBuff, Cherry4BreakerBuff, Cherry4BreakerBuffRegeneration;
    KQMBuff Cherry3AuroAttackBuff = null!, Cherry4AuroSupportBuff = null!;
    IKQShellState? stateSummon;
    LifeHandle hatLife;

    public override KQMHero.Name heroName => KQMHero.Name.Vizoro;
    public override Ids UltimateId => Ids.CherrySkillTurret;
    public override Ids RecoverId => Ids.Cherry0Recover;
    public override KQAudio.Group SteopAudioClip => KQAudio.Group.heroStep_Cherry;
    protected override IKQShellState? UltimateState => stateSummon;
    public override float UltimateDuration => Worth(UltimateId, 0);
    protected override KQStateMeleeHero GetMeleeState(KQShellHero shell, IKQShellState stateDash) => new Melee(shell, stateDash);

    /// <summary>Who fights for her in this ultimate, also when it has fallen: there is one for each.</summary>
    public KQShell? MrHat { get; private set; }

    KQModel.Minion Summoned => contains(Ids.Cherry5Titan) ? KQModel.Minion.CherryTitan : KQModel.Minion.CherryTurret;
    public IKQMMinion? turretPrefab => _asset.Model.shells.find(Summoned);

    public override void initialize(KQBackendDataOtherHero card)
    {
        base.initialize(card);
        MivolPoolPoolKit.PreSpawn(ModelAssets.Load<SceneObject>($"Shells/[{Summoned}]"));
        Cherry3AuroAttackBuff = Gift(Ids.Cherry3AuroAttack, Group.increase_damage_percent, Worth(Ids.Cherry3AuroAttack, 0), AttackAura, "FX_PlusDamage_Loop");
        Cherry4AuroSupportBuff = GiftOfStat(Ids.Cherry4AuroSupport, Group.increase_health_regenerate_max_hp_percent_per_second, Worth(Ids.Cherry4AuroSupport, 0), SupportAura, "FX_PlusHealth_Loop");
    }

    public override void afterStateReset()
    {
        base.afterStateReset();
        stateSummon = new KQShellStateAction(this, summonTurret);
        states.Add(stateSummon);
    }

    // ---- the ultimate

    public override void UltimateStart()
    {
        base.UltimateStart();
        if (MrHat == null) state = stateSummon;
    }

    IEnumerator summonTurret()
    {
        skeletonAnimation.Clear();
        skeletonAnimation.Set(KQActorAnimationHero.BodyLayer, "whole_CherrySkill_Ultimate", false);
        skeletonAnimation.Queue(KQActorAnimationHero.BodyLayer, "whole_CherrySkill_Ultimate_loop", true);
        yield return Wait(Call);
        if (Dead) yield break;

        MivolAlarm.Invoke(AssemblySound, Assembly);
        MivolAlarm.Invoke(LoadedSound, Loaded);
        var place = Ground.Nearest(Position + Vector3.UnitX * (Beside * faceInFloat)) + new Vector3(0, Above, 0);
        MrHat = battleManager?.CreateMinion(Summoned, Team, place) as KQShell;
        if (MrHat != null)
        {
            MrHat.Owner = this;
            MrHat.FaceRight = FaceRight;
            hatLife = MrHat.Life;
            yield return Wait(Landing);
            battleManager?.ShakeCamera(CameraShakingPatern.CherryTurretSpawn);
        }
        aa.playIdle();
        state = StateIdle;
    }

    void AssemblySound() => Hear(KQAudio.Group.Turret_Assembly);
    void LoadedSound() => Hear(KQAudio.Group.Turret_Loaded);

    void Hear(KQAudio.Group sound)
    {
        if (!Destroyed && fury.rate > 0) KQAudio.SpawnAudioSource(Position, sound);
    }

    public override void UltimateEnd()
    {
        base.UltimateEnd();
        // It may have fallen long ago, and its body may be somebody else's by now.
        if (MrHat is { } hat && hatLife.IsSame)
        {
            if (!hat.Dead) hat.Die();
            hat.state = hat.stateDead;
        }
        MrHat = null;
    }

    public override void UpdatePerSecond()
    {
        base.UpdatePerSecond();
        if (Dead || !InUltiamte) return;
        var (attack, support) = (contains(Ids.Cherry3AuroAttack), contains(Ids.Cherry4AuroSupport));
        foreach (var mate in Team.Alives)
        {
            if (attack) mate.AddBuff(this, Cherry3AuroAttackBuff);
            if (support) mate.AddBuff(this, Cherry4AuroSupportBuff);
        }
    }

    // ---- what hits bring her, her own and those of whom she has called

    public override void WhenEnemyHurt(object? sender, KQAttackArgs report)
    {
        base.WhenEnemyHurt(sender, report);
        if (report.Killer != this && (MrHat == null || report.Killer != MrHat)) return;
        if (contains(Ids.Cherry2Freeking)) AddBuff(Gift(Ids.Cherry2Freeking, Group.increase_damage_percent, Worth(Ids.Cherry2Freeking, 0), Worth(Ids.Cherry2Freeking, 1)));
        if (contains(Ids.Cherry4Breaker) && report.Result.AttackData?.tags.Contains(KQMAttack.Tag.hammerLast) == true) Break();
        if (contains(Ids.Cherry4FuelPack) && InUltiamte) GainFury(report, Worth(Ids.Cherry4FuelPack, 0) / 100);
        if (report.Victim is { Dead: true } && contains(Ids.CherrySerialKiller)) StackKill();
    }

    /// <summary>The last blow of the hammer.</summary>
    void Break()
    {
        const Ids talent = Ids.Cherry4Breaker;
        var seconds = Worth(talent, 0);
        ReplaceBuff(ref Cherry4BreakerBuffRegeneration,
            GiftOfStat(talent, Group.increase_health_regenerate_max_hp_percent_per_second, Worth(talent, 1) / seconds, seconds, "FX_PlusHealth_Ground"));
        ReplaceBuff(ref Cherry4BreakerBuff, Gift(talent, Group.increase_melee_damage_percent, Worth(talent, 2), Worth(talent, 3), "FX_PlusDamage_Ground_Loop"));
    }

    void StackKill()
    {
        var stack = CherrySerialKillerBuff != null && buffes.Contains(CherrySerialKillerBuff) ? CherrySerialKillerBuff.data.value : 0;
        var spree = contains(Ids.Cherry3KillingSpree);
        var talent = spree ? Ids.Cherry3KillingSpree : Ids.CherrySerialKiller;
        // The two rows count the other way round.
        var (more, seconds) = spree ? (Worth(talent, 2), Worth(talent, 0)) : (Worth(talent, 0), Worth(talent, 2));
        ReplaceBuff(ref CherrySerialKillerBuff,
            Gift(Ids.CherrySerialKiller, Group.increase_attack_speed_percent, Math.Clamp(stack + more, 0, Worth(talent, 1)), seconds, "FX_CherryBuff"));
    }

    protected override void onAppearHit(int track, Cue e)
    {
        base.onAppearHit(track, e);
        KQPool.spawnFx("FX_Revival", PositionFeet);
    }

    /// <summary>Three blows of the hammer. The last one is felt by the street.</summary>
    public class Melee(KQShellHero hero, IKQShellState stateDash) : KQStateMeleeHero(hero, stateDash)
    {
        /// <summary>Metres ahead of her where the hammer lands.</summary>
        const float Lands = 1.1f;

        protected override IEnumerator<ComboData> Combos() => Steps(3);

        public override void cast()
        {
            if (attack.tags.Contains(KQMAttack.Tag.hammerLast)) KQPool.spawnFx("HammerQuake", shellHero.PositionFeet + Vector3.UnitX * (Lands * shellHero.faceInFloat));
            base.cast();
        }
    }
}
