using KQSheet;
using static KQBackendDataOtherHeroEquips;
using Group = KQMAttribute.Group;

/// <summary>What a hero's card is worth: equipment, suit, talents.</summary>
public abstract partial class KQShellHero
{
    /// <summary>Seconds between two gifts of the talents for grenades and for ammunition, and what the second one gives.</summary>
    const float GrenadePause = 10, AmmoPause = 1, AmmoShare = .02f;

    float RegenerationPercentSuitCeiling = 200, CriticalSuitLeech, ArmorSuitCeilingHealthPercent;
    bool ContainSpeedSuit;

    /// <summary>The card's share in every stat, by the number of its group.</summary>
    public List<float> AttributeValue { get; } = [];

    public override float value(Group attributeGroup) => ValueWith(Held, attributeGroup);

    /// <summary>With that weapon in his hands: what is built into the others doesn't count.</summary>
    internal float ValueWith(KQWeapon? weapon, Group attributeGroup)
    {
        var sum = base.value(attributeGroup);
        if ((int)attributeGroup < AttributeValue.Count) sum += AttributeValue[(int)attributeGroup];
        return weapon != null ? sum + KQFormula.value(attributeGroup, weapon.BackendItem) : sum;
    }

    public override bool contains(KQMAbility.Ids ability) =>
        ability == heroData.trait?.id || ability == UltimateId || (_bData?.Abilities.Contains(ability) ?? false);

    /// <summary>The hero's talent of that id, learned or not.</summary>
    protected internal IKQMAbility? GetAbility(KQMAbility.Ids id) => heroData.abilities.FirstOrDefault(talent => talent.id == id);

    /// <summary>A number of a talent, learned or not.</summary>
    protected float Worth(KQMAbility.Ids talent, int index) => GetAbility(talent)?.Numbers(index) ?? 0;

    /// <summary>What a talent gives somebody to carry: a bonus that multiplies with those of other talents.</summary>
    protected KQMBuff Gift(KQMAbility.Ids talent, Group group, float worth, float seconds = float.MaxValue, string? effect = null) =>
        Gift(KQMBuff.Ids.TalentEffect, talent, group, worth, seconds, effect);

    /// <summary>The same, added to the stat as equipment adds to it.</summary>
    protected KQMBuff GiftOfStat(KQMAbility.Ids talent, Group group, float worth, float seconds = float.MaxValue, string? effect = null) =>
        Gift(KQMBuff.Ids.Attribute, talent, group, worth, seconds, effect);

    protected KQMBuff Gift(KQMBuff.Ids kind, KQMAbility.Ids talent, Group group, float worth, float seconds = float.MaxValue, string? effect = null) =>
        new(kind, GetAbility(talent)!) { AttributeGroup = group, value = worth, duration = seconds, prfabFxAttachFileName = effect };

    /// <summary>The new one takes the place of the old one.</summary>
    protected void ReplaceBuff(ref KQBuff? buff, KQMBuff record)
    {
        buffRemove(buff);
        buff = AddBuff(record);
    }

    /// <summary>What talents at work add to a stat, as a factor.</summary>
    public float TalentBuffScaller(Group group)
    {
        var scale = 1f;
        foreach (var buff in buffes)
            if (buff.data.id == KQMBuff.Ids.TalentEffect && buff.data.AttributeGroup == group) scale *= 1 + buff.data.value / 100;
        return scale;
    }

    // What the card alone is worth never changes in a battle, and is asked for in every tick.
    int cardHealth, cardArmor;
    float cardRun;

    void Weigh(KQBackendDataOtherHero card)
    {
        (cardHealth, cardArmor, cardRun) = (KQFormula.health(card), KQFormula.armor(card), KQFormula.speedRun(card));
        foreach (var weapon in dsWeaponSwitch.weapons) weapon.AimingSpeed = KQFormula.speedAiming(card, weapon.BackendItem);
    }

    public override int healthMax => (int)(cardHealth * (100 + value(Group.increase_health_percent)) / 100);
    public override float Armor => cardArmor;
    public override float speedValueWalk => Held is { } weapon ? weapon.item.speed * weapon.AimingSpeed * Haste : heroData.speedWalk;
    public override float sppedValueRun => Held is { } weapon ? weapon.item.speed * cardRun * Haste : heroData.speedRun;

    /// <summary>What talents at work and drinks make of its speed. Clothes count in the card.</summary>
    float Haste => TalentBuffScaller(Group.increase_speed_percent) * (1 + base.value(Group.increase_speed_percent) / 100);
    KQWeapon? Held => dsWeaponSwitch is { weapons.Length: > 0 } hands ? hands.weaponNow : null;

    // ---- suits

    internal bool Wears(Suit suit) => _bData?.Equipments.SuitData?.Id == suit;
    public Sheet.SuitRow? GetSuitRow(Suit suit) => Sheet.Suit.Instance.Rows.FirstOrDefault(row => row._name == SuitName(suit));

    void ReadSuits()
    {
        RegenerationPercentSuitCeiling = Cells.NumberOr(GetSuitRow(Suit.Regeneration)?._healthy);
        CriticalSuitLeech = Cells.NumberOr(GetSuitRow(Suit.Critical)?._leech);
        ArmorSuitCeilingHealthPercent = Cells.NumberOr(GetSuitRow(Suit.Armor)?._healthpoint);
        ContainSpeedSuit = Wears(Suit.Speed);
    }

    public override float DamageCeiling => Wears(Suit.Armor) ? Hp.max * ArmorSuitCeilingHealthPercent / 100 : base.DamageCeiling;

    /// <summary>The weaker the hero, the quicker it recovers.</summary>
    public override float HealthPercentPerSecondScaller =>
        Wears(Suit.Regeneration) ? Geometry.Lerp(1, 1 + RegenerationPercentSuitCeiling / 100, 1 - Hp.rate) : 1;

    // ---- talents that work by themselves

    void _cherry1GrenadeMania()
    {
        if (Destroyed) return;
        foreach (var slot in slots)
            if (slot is KQMSlotItemGrenade && slot.count < slot.countMax) slot.count++;
        MivolAlarm.Invoke(_cherry1GrenadeMania, GrenadePause);
    }

    void _cherrySerialKiller()
    {
        var ammo = dsWeaponSwitch.weaponNow.ammo;
        ammo.value = MathF.Min(ammo.max, ammo.value + ammo.length * AmmoShare);
        CallLater(nameof(_cherrySerialKiller), AmmoPause);
    }
}
