/*
 * Recounts once a second how much health is missing and turns it into layers of rage, with all the
 * buffs that hang on them. ReadTalents must have run before the first count: afterStateReset lets
 * it fill the lists and numbers that HealthChanged then uses. Each count takes off the buffs of
 * the last one and puts on new ones, so nothing adds up over time. The ultimate is separate:
 * UltimateStart gives its buffs and enters UltiamateEntry, which changes his look, and UltimateEnd
 * takes both back. The saved skinRecord tells whether there is a look to restore.
 */
using static Brivor;
using Group = KQMAttribute.Group;
using Ids = KQMAbility.Ids;

/// <summary>
/// Vodi: the more it hurts, the harder he strikes. Each second what he has lost of his health becomes layers of rage, and each
/// talent makes something of them. His ultimate throws everybody back and turns him into a berserker.
/// </summary>
public partial class KQShellHeroVodi : KQShellHero
{
    /// <summary>Layers from which his rage can be seen, and from which it can't be overlooked.</summary>
    const int Fuming = 2, Raging = 6;
    /// <summary>
    /// The small name is contained in the great one, and RefreshStacksFx relies on it: when rage
    /// sinks from 6 layers to 3, the great effect passes the test for the small one and stays.
    /// </summary>
    const string Rage = "FX_VodiRage", GreatRage = "FX_VodiRage_big";

    /// <summary>Seconds of the ultimate: gathering, and roaring before he goes on.</summary>
    const float Gathering = .4f, Roaring = .6f;

    /// <summary>Metres.</summary>
    const float BlastRadius = 4;
    const float BerserkerScale = .24f;
    const string Prefix = "Vodi_", BerserkerPrefix = "Vodi_ultimate_";

    /// <summary>What each layer of rage adds.</summary>
    readonly record struct PerLayer(KQMBuff.Ids Kind, Ids Talent, Group Group, float Worth);

    /// <summary>What a certain number of layers adds as a whole.</summary>
    readonly record struct FromLayer(float Least, KQMBuff Buff);

    [SceneSet(Needed = true)] public SkeletonData? UltimateSkinData;

    /// <summary>
    /// Only buffs that were really given stand here, apart for rage and ultimate, so that the
    /// recount of each second leaves those of the ultimate alone.
    /// </summary>
    readonly List<KQBuff> VodiEnrageBuffes = [], UltimateBuffes = [];
    readonly List<PerLayer> layers = [];
    readonly List<FromLayer> thresholds = [];
    /// <summary>
    /// His normal look while the ultimate has changed it or is about to, otherwise null.
    /// </summary>
    SkeletonData? skinRecord;
    SceneObject? FxTrait;
    KQShellStateAction? StateUltiamate;
    KQMBuff? Vodi25MasochisticBuffData;
    float HealthLosingPercent, gainStack, stacksCeiling, Vodi25MasochisticHpThreshold;
    /// <summary>
    /// The share of health at the last count, from 0 to 1, against which the next count measures
    /// the loss.
    /// </summary>
    float HealthRateRecord, losingHealthPercent, gainingFuryPercent;

    public override KQMHero.Name heroName => KQMHero.Name.Vodi;
    public override Ids UltimateId => Ids.VodiBerserker;
    public override Ids RecoverId => Ids.Vodi5Recover;
    public override KQAudio.Group SteopAudioClip => KQAudio.Group.heroStep_Vodi;
    protected override IKQShellState? UltimateState => StateUltiamate;
    /// <summary>
    /// The talent adds a percentage: 10 seconds and a worth of 50 give 15.
    /// </summary>
    public override float UltimateDuration => Worth(UltimateId, 2) * (contains(Ids.Vodi25Massacre) ? 1 + Worth(Ids.Vodi25Massacre, 0) / 100 : 1);
    protected override KQStateMeleeHero GetMeleeState(KQShellHero shell, IKQShellState stateDash) => new KQStateMeleeHeroVodi(shell, stateDash);

    /// <summary>Layers of rage at the last count.</summary>
    public int Stacks { get; private set; }

    public override void afterStateReset()
    {
        base.afterStateReset();
        ReadTalents();
        StateUltiamate = new KQShellStateAction(this, UltiamateEntry);
        states.Add(StateUltiamate);
    }

    /// <summary>All that the count of each second needs, so that it looks nothing up.</summary>
    void ReadTalents()
    {
        // A reset can come more than once, and without clearing every talent would count double
        // after the second.
        layers.Clear();
        thresholds.Clear();
        // With 0 as the last share, the first count can find no loss and so gives no fury for
        // wounds that he had before.
        HealthRateRecord = 0;
        HealthLosingPercent = contains(Ids.Vodi10Vengeance) ? Worth(Ids.Vodi10Vengeance, 0) : Worth(Ids.VodiEnrage, 0);
        gainStack = Worth(Ids.VodiEnrage, 1);
        // Rampage sets a ceiling of its own, to which the attribute for more layers is not added.
        stacksCeiling = contains(Ids.Vodi30Rampage) ? Worth(Ids.Vodi30Rampage, 0) : Worth(Ids.VodiEnrage, 3) + value(Group.IncreaseVodiMaxStack);

        // Unlearned talents may be listed here without a check, since Layer and From leave them
        // out.
        Layer(KQMBuff.Ids.TalentEffect, Ids.VodiEnrage, Group.increase_damage_percent, contains(Ids.Vodi10Violent) ? Worth(Ids.Vodi10Violent, 0) : Worth(Ids.VodiEnrage, 2));
        Layer(KQMBuff.Ids.Attribute, Ids.Vodi15PainKiller, Group.IncreaseResistance, Worth(Ids.Vodi15PainKiller, 0));
        Layer(KQMBuff.Ids.TalentEffect, Ids.Vodi20Rage, Group.increase_attack_speed_percent, Worth(Ids.Vodi20Rage, 0));
        Layer(KQMBuff.Ids.TalentEffect, Ids.Vodi20Rage, Group.increase_damage_percent, Worth(Ids.Vodi20Rage, 1));
        Layer(KQMBuff.Ids.Attribute, Ids.Vodi25Ruthless, Group.increase_critical_strike_chance_percent, Worth(Ids.Vodi25Ruthless, 0));
        From(Worth(Ids.Vodi15Unstoppable, 0), Ids.Vodi15Unstoppable, Group.increase_damage_percent, Worth(Ids.Vodi15Unstoppable, 1));
        From(Worth(Ids.Vodi15Unstoppable, 0), Ids.Vodi15Unstoppable, Group.increase_speed_percent, Worth(Ids.Vodi15Unstoppable, 2));
        // He has one layer less than would have cost him all his health.
        From(MathF.Min(Worth(Ids.Vodi30Rampage, 1), MathF.Ceiling(gainStack * 100 / HealthLosingPercent) - 1), Ids.Vodi30Rampage, Group.increase_damage_percent, Worth(Ids.Vodi30Rampage, 2));

        // The talent speaks of percent, the health rate of a share: 30 becomes .3.
        Vodi25MasochisticHpThreshold = Worth(Ids.Vodi25Masochistic, 0) / 100;
        Vodi25MasochisticBuffData = !contains(Ids.Vodi25Masochistic) ? null
            : GiftOfStat(Ids.Vodi25Masochistic, Group.increase_health_regenerate_max_hp_percent_per_second, Worth(Ids.Vodi25Masochistic, 1));
        losingHealthPercent = Worth(Ids.Vodi30HatredCapacitor, 0);
        // Stays 0 without the talent, which closes the branch in HealthChanged that divides by
        // losingHealthPercent.
        gainingFuryPercent = contains(Ids.Vodi30HatredCapacitor) ? Worth(Ids.Vodi30HatredCapacitor, 1) : 0;
    }

    void Layer(KQMBuff.Ids kind, Ids talent, Group group, float worth)
    {
        if (contains(talent)) layers.Add(new(kind, talent, group, worth));
    }

    void From(float least, Ids talent, Group group, float worth)
    {
        // This buff does not depend on the number of layers, so it is built once and given again
        // at each count. Those of Layer are built anew, because their worth grows with Stacks.
        if (contains(talent)) thresholds.Add(new(least, Gift(talent, group, worth)));
    }

    // ---- rage

    public override void UpdatePerSecond()
    {
        base.UpdatePerSecond();
        // The dead are not counted, or the layers and the effect that Die has cleared would come
        // back.
        if (!Dead) HealthChanged(Hp);
    }

    void HealthChanged(IMivolRadio health)
    {
        var rate = health.rate;
        // Must come before anything is given, or the buffs of this second would be added to those
        // of the last.
        TakeOff(VodiEnrageBuffes);
        // With 1 layer for every 10 percent and a rate of .7 it is .3 * 100 / 10 = 3 layers.
        // Rounding may make that 2.9999, which Floor would turn into 2; the .001 prevents it. The
        // ceiling is applied last.
        Stacks = (int)MathF.Min(MathF.Floor(gainStack * (1 - rate) * 100 / HealthLosingPercent + .001f), stacksCeiling);
        RefreshStacksFx(Stacks >= Raging ? GreatRage : Stacks >= Fuming ? Rage : null);

        foreach (var (kind, talent, group, worth) in layers) Carry(VodiEnrageBuffes, Gift(kind, talent, group, Stacks * worth));
        foreach (var (least, buff) in thresholds)
            if (Stacks >= least) Carry(VodiEnrageBuffes, buff);
        // Strictly below the threshold; at exactly that share of health he gets nothing.
        if (rate < Vodi25MasochisticHpThreshold && Vodi25MasochisticBuffData != null) Carry(VodiEnrageBuffes, Vodi25MasochisticBuffData);

        // Percent stands against percent, so the share remains: if 5 percent fury is given for 10
        // percent health, a loss of .2 adds 5 * .2 / 10 = .1. Healing counts as 0 and takes no
        // fury away.
        if (gainingFuryPercent > 0 && !InUltiamte) fury.rate += gainingFuryPercent * (MathF.Max(HealthRateRecord - rate, 0) / losingHealthPercent);
        // Noted during the ultimate as well, so that what he loses in it is not paid out as fury
        // afterwards.
        HealthRateRecord = rate;
    }

    void Carry(List<KQBuff> list, KQMBuff record)
    {
        if (AddBuff(record) is { } given) list.Add(given);
    }

    void TakeOff(List<KQBuff> list)
    {
        foreach (var buff in list) buffRemove(buff);
        list.Clear();
    }

    /// <summary>Who has been in a great rage still looks like it until he has calmed down.</summary>
    void RefreshStacksFx(string? effect)
    {
        // Asks whether the object still lives, as it may have vanished without this method; then
        // the effect is spawned again. Null never matches and so always clears it.
        if (FxTrait.IsAlive() && effect != null && FxTrait.Name.Contains(effect)) return;
        if (FxTrait.IsAlive()) MivolPoolPoolKit.despawn(FxTrait);
        FxTrait = effect == null ? null : MivolPoolPoolKit.spawn(ModelAssets.Effect(effect), despawnAfter: 0, parent: DisplayTransform);
        FxTrait?.Transform.Position = PositionFeet;
    }

    public override void Die(KQAttackArgs attackInfo)
    {
        base.Die(attackInfo);
        // Asked after the base has run, because he may come out of it alive, and then keeps his
        // rage.
        if (!Dead) return;
        RefreshStacksFx(null);
        Stacks = 0;
    }

    // ---- the berserker

    public override void UltimateStart()
    {
        base.UltimateStart();
        const Ids talent = Ids.VodiBerserker;
        TakeOff(UltimateBuffes);
        Carry(UltimateBuffes, Gift(talent, Group.increase_damage_percent, Worth(talent, 0)));
        Carry(UltimateBuffes, GiftOfStat(talent, Group.IncreaseResistance, Worth(talent, 1)));
        Carry(UltimateBuffes, Gift(KQMBuff.Ids.controlFree, talent, default, Worth(talent, 1), effect: "FX_VodiGroundFire"));
        // Last, so that the buffs, among them the one named controlFree, already hold while he
        // gathers his strength.
        state = StateUltiamate;
    }

    IEnumerator UltiamateEntry()
    {
        skeletonAnimation.Clear();
        skeletonAnimation.Set(KQActorAnimationHero.BodyLayer, "whole_SkillEX_Start", false);
        skeletonAnimation.Queue(KQActorAnimationHero.BodyLayer, "whole_SkillEX_Loop", true);
        // Only the first look is kept. If the ultimate began again before its end, the look of the
        // moment would be the berserker's, and he could never change back.
        skinRecord ??= skeletonAnimation.Data;
        KQPool.spawnFx("VodiUltiamteFx", PositionFeet);
        yield return Wait(Gathering);

        ThrowBack(BlastRadius);
        battleManager?.ShakeCamera(CameraShakingPatern.midExplode);
        Become(UltimateSkinData!, BerserkerPrefix, BerserkerScale);
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", PositionFeet);
        // The new look comes with Become, so the animations are set again on each layer from body
        // to upper body, not just on the one that played before.
        for (var track = KQActorAnimationHero.BodyLayer; track <= KQActorAnimationHero.UpperLayer; track++)
        {
            skeletonAnimation.Set(track, "whole_SkillEX_Loop", true);
            skeletonAnimation.Queue(track, "whole_SkillEX_End", false, Roaring);
        }
        aa.ThenIdle();
        EventLog.Write($"{heroName} is a berserker");
        yield return Wait(Roaring);
        state = StateIdle;
    }

    /// <summary>
    /// Serves both ways, into the berserker and back. Look, prefix and scale belong together; the
    /// weapons are refreshed only when all three are in place.
    /// </summary>
    void Become(SkeletonData look, string prefix, float scale)
    {
        ApplySkin(look, look.Skin);
        aa.ActorIdPrefix = prefix;
        skeletonAnimation.Transform.LocalScale = new(scale);
        dsWeaponSwitch.refresh();
    }

    public override void UltimateEnd()
    {
        base.UltimateEnd();
        // The buffs go in any case, even if he never reached the change of his look.
        TakeOff(UltimateBuffes);
        ultimateEnd();
    }

    void ultimateEnd()
    {
        // Without a saved look there was no change, or it has already been undone; so a repeated
        // end neither puffs nor breaks into his present state.
        if (skinRecord is not { } normal) return;
        skinRecord = null;
        KQPool.spawnFx("FxFlashPuffIn", Position);
        KQPool.spawnFx("FxFlashPuffOut", Position);
        if (HandsFull)
        {
            // With his hands full only look, prefix and size are put back. State, animation and
            // weapons are left as they are, so that what he is doing goes on.
            skeletonAnimation.ChangeLook(normal);
            (aa.ActorIdPrefix, skeletonAnimation.Transform.LocalScale) = (Prefix, new(Skeleton.Unit));
            return;
        }
        // With free hands he makes the whole change and starts again from idle.
        Become(normal, Prefix, Skeleton.Unit);
        state = StateIdle;
        aa.playIdle();
    }

    // ---- what keeps him alive

    public override float LeechPercent => base.LeechPercent + (contains(Ids.Vodi20Leech) ? Worth(Ids.Vodi20Leech, 0) : 0);

    /// <summary>The longer a drink must be waited for, the more it heals him.</summary>
    public override void slotUse(KQMSlot? slot)
    {
        // Must be asked before the base uses the slot, since that may alter what the answer rests
        // on. The cooldown, by contrast, is read afterwards.
        var used = InLife && !Dead && !inControl && slot != null && slots.Contains(slot);
        base.slotUse(slot);
        if (!used || slot is not KQMSlotItem { data.slot: KQModel.ItemCategory.Potion } || !contains(Ids.Vodi20Emc2)) return;
        const Ids talent = Ids.Vodi20Emc2;
        // Places the cooldown between the talent's shortest and longest wait: 30 between 10 and 50
        // gives .5. Anything outside is held at 0 or 1, so the healing never leaves its two
        // limits.
        var wait = Math.Clamp((slot.cooldown - Worth(talent, 2)) / (Worth(talent, 3) - Worth(talent, 2)), 0, 1);
        // Halfway between 5 and 15 percent is 10, which adds .1 to the health rate.
        Hp.rate += Geometry.Lerp(Worth(talent, 0), Worth(talent, 1), wait) / 100;
    }

    protected override void onAppearHit(int track, Cue e)
    {
        base.onAppearHit(track, e);
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", PositionFeet);
        KQAudio.SpawnAudioSource(PositionFeet, KQAudio.Group.PepperAppearGrounded);
    }
}
