using Attribute = KQMAttribute.Group;

/// <summary>A hero's stats from the card: the same numbers for the battle and the title.</summary>
public static partial class KQFormula
{
    public const float StandardDamage = 85;
    const float DamagePerRarity = 1.5f, StandardRarity = 3;

    /// <summary>Seconds that a reload takes on top of its steps, and that a blow takes on top of its pause.</summary>
    const float Bolt = 1, Swing = .2f;

    // ---- Heroes

    /// <summary>What the hero's equipment, suit, talents and trait add up to. What it holds in its hands counts by itself.</summary>
    public static float value(Attribute key, KQBackendDataOtherHero hero)
    {
        var sum = 0f;
        foreach (var bonus in hero.Equipments.SuitData?.Attributes ?? [])
            if (bonus.Group == key) sum += bonus.Value;
        foreach (var item in hero.Equipments.Values)
            if (item?.GetModelData() is { } model && (model.slot & ItemCategory.Action) == 0) sum += value(key, item);
        if (hero.GetModelData() is not { } own) return sum;
        foreach (var id in hero.Abilities)
            sum += own.abilities.FirstOrDefault(talent => talent.id == id)?.value(key) ?? 0;
        return sum + (own.trait?.value(key) ?? 0);
    }

    public static float AverageRareAttack(KQBackendDataOtherHero herodata) =>
        StandardDamage * MathF.Pow(DamagePerRarity, herodata.Equipments.AvergeRare() - StandardRarity);

    static IEnumerable<IKQMInventory> Worn(KQBackendDataOtherHero hero) =>
        hero.Equipments.Values.Select(item => item?.GetModelData()).OfType<IKQMInventory>();

    /// <summary>Hit points of a hero with its equipment.</summary>
    public static int health(KQBackendDataOtherHero hero)
    {
        var own = (hero.GetModelData()?.hp ?? 0) + Worn(hero).Sum(item => item.health) + value(Attribute.increase_health, hero);
        return (int)(own * (100 + value(Attribute.increase_health_percent, hero)) / 100);
    }

    public static int armor(KQBackendDataOtherHero hero)
    {
        var own = Worn(hero).Sum(item => item.armor) + value(Attribute.increase_armor, hero);
        return (int)(own * (100 + value(Attribute.increase_armor_percent, hero)) / 100);
    }

    /// <summary>Metres a second with that item in the hands; with empty hands nothing weighs the hero down.</summary>
    public static float speedAiming(KQBackendDataOtherHero hero, KQBackendDataItem? item)
    {
        var percent = (item?.GetModelData()?.speed ?? 0) + 100
            + value(Attribute.increase_speed_percent, hero) + value(Attribute.increase_speed_aiming_percent, hero)
            + (item == null ? 0 : value(Attribute.increase_speed_aiming_percent, item));
        return Carried(percent, hero) * (hero.GetModelData()?.speedWalk ?? 0) / 100;
    }

    public static float speedRun(KQBackendDataOtherHero hero)
    {
        var percent = 100 + Worn(hero).Where(item => item.slot is not (ItemCategory.Melee or ItemCategory.Gun)).Sum(item => item.speed)
            + value(Attribute.increase_speed_percent, hero);
        return Carried(percent, hero) * (hero.GetModelData()?.speedRun ?? 0) / 100;
    }

    static float Carried(float percent, KQBackendDataOtherHero hero) => hasCapicitySkill(hero) ? MathF.Max(100, percent) : percent;

    /// <summary>Nothing is too heavy for it.</summary>
    public static bool hasCapicitySkill(KQBackendDataOtherHero hero) =>
        hero.Abilities.Contains(KQMAbility.Ids.Cherry0Capcity) || hero.Abilities.Contains(KQMAbility.Ids.Pepper0Capcity);

    // ---- Weapons

    public static float value(Attribute key, KQBackendDataItem item)
    {
        var sum = 0f;
        foreach (var attribute in item.Attributes)
            if (attribute.Group == key) sum += attribute.Value;
        return sum;
    }

    static float More(Attribute key, KQBackendDataItem item) => 1 + value(key, item) / 100;
    static bool Is(IKQMAttack attack, KQMAttack.Tag tag) => attack.tags.Contains(tag);

    /// <summary>Seconds between two shots or blows.</summary>
    public static float cooldown(KQBackendDataItem item, IKQMAttack attack)
    {
        var seconds = attack.cooldown / More(Attribute.increase_attack_speed_percent, item);
        if (Is(attack, KQMAttack.Tag.gun)) seconds /= More(Attribute.increase_gun_attack_speed_percent, item);
        if (Is(attack, KQMAttack.Tag.melee)) seconds /= More(Attribute.increase_melee_attack_speed_percent, item);
        return seconds;
    }

    /// <summary>Attacks a second.</summary>
    public static float AttackSpeed(KQBackendDataItem item) =>
        item.GetModelData() is { attacks: { Length: > 0 } attacks } ? 1 / attacks.Average(attack => cooldown(item, attack)) : 0;

    public static int bulletsPerShoot(KQBackendDataItem item, IKQMAttack attack) =>
        (int)(attack.bulletsPerShoot + value(Attribute.increase_bullets_per_shoot, item));

    /// <summary>The least and the most damage of the item's first attack.</summary>
    public static MivolRadioData damage(KQBackendDataItem item)
    {
        if (item.GetModelData()?.attacks.FirstOrDefault() is not { } attack) return new MivolRadioData { min = 0, max = 0, value = 0 };
        var percent = value(Attribute.increase_damage_percent, item);
        if (Is(attack, KQMAttack.Tag.gun)) percent += value(Attribute.increase_gun_damage_percent, item);
        if (Is(attack, KQMAttack.Tag.melee)) percent += value(Attribute.increase_melee_damage_percent, item);
        var (scale, extra) = (1 + percent / 100, value(Attribute.increase_extra_damage, item));
        return new MivolRadioData { min = extra + scale * attack.damage, max = extra + scale * (attack.damage + attack.damageNoise) };
    }

    public static float clip(KQBackendDataItem item, IKQMAttack attack) =>
        (attack.clip + value(Attribute.increase_clip, item)) * More(Attribute.increase_clip_percent, item);

    /// <summary>Seconds for a whole clip: in one step with a magazine, however long it is, else cartridge by cartridge.</summary>
    public static float reloadTime(KQBackendDataItem item, IKQMAttack attack)
    {
        var steps = attack.usingMagzine ? 1 : MathF.Ceiling(MathF.Floor(clip(item, attack)) / Math.Max(1, attack.reloadAmount));
        return attack.reloadTimeScaler * (KQMAttack.ReloadDuration(attack.usingMagzine) * steps + Bolt) / More(Attribute.increase_reload_speed_percent, item);
    }

    public static float singleDps(KQBackendDataItem item, IKQMAttack gun)
    {
        var range = damage(item);
        var shot = (range.min + range.max) / 2 * bulletsPerShoot(item, gun);
        if (gun.clip == 0) return shot / (Is(gun, KQMAttack.Tag.melee) ? cooldown(item, gun) + Swing : gun.cooldown);
        var shots = clip(item, gun);
        return shot * shots / (reloadTime(item, gun) + cooldown(item, gun) * (shots - 1));
    }

    /// <summary>Damage a second, the mean of all attacks of the item.</summary>
    public static int dps(KQBackendDataItem? item) =>
        item?.GetModelData() is { attacks: { Length: > 0 } attacks } ? (int)attacks.Average(attack => singleDps(item, attack)) : 0;
}
