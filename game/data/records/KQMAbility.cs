/*
 * Describes a talent by values and delegates set in code and offers it through IKQMAbility. Name
 * and description come from delegates that are asked for a language at each call, and are empty
 * where no delegate is set. Highest level, materials, numbers and stats are the same for each
 * talent made this way. As a struct it is copied on assignment and boxed when held as the
 * interface, so later changes to the variable do not reach that boxed copy.
 */
using Halvemont.MobileGameBrivor.Model;

/// <summary>A talent described by code.</summary>
public struct KQMAbility : IKQMAbility
{
    /// <summary>The talents.</summary>
    public enum Ids
    {
        /// <summary>
        /// None comes first and is therefore what an unset id reads as. The members carry no
        /// explicit numbers, so one inserted in the middle shifts the value of those after it,
        /// which matters wherever the number is kept instead of the name.
        /// </summary>
        None, GM, CherrySerialKiller, CherrySkillTurret, PepperAssassin, PepperBulletTime, VideroMT, VideroHotBlood,
        Cherry0Capcity, Cherry0Cooldown, Cherry0Recover, Cherry0Reload, Cherry1GrenadeMania, Cherry1Gunner,
        Cherry1Mother, Cherry1PikoHammer, Cherry2Freeking, Cherry2HammerSmash, Cherry3AuroAttack, Cherry3GunMania,
        Cherry3HeadSmash, Cherry3KillingSpree, Cherry4AuroSupport, Cherry4Breaker, Cherry4Cruel, Cherry4FuelPack,
        Cherry5Titan, Cherry5Tunnel, Pepper0Capcity, Pepper0FuryRate, Pepper0Recover, Pepper0Reload,
        Pepper1TheWorldAuro, Pepper1Gamble, Pepper1GunDamage, Pepper1Melee, Pepper2BallKick, Pepper2Dash,
        Pepper3FatalStrike, Pepper3Fury, Pepper3Snipper, Pepper3TheWorldExtra, Pepper4BloodMedal, Pepper4BossHunter,
        Pepper4Gunner, Pepper4Duration, Pepper5MeleeBust, Pepper5Snipe, VodiEnrage, VodiBerserker, Vodi5Capcity,
        Vodi5Cooldown, Vodi5Recover, Vodi5Reload, Vodi10Epinephrine, Vodi10Thirst, Vodi10Violent, Vodi10Vengeance,
        Vodi15Unstoppable, Vodi15PainKiller, Vodi20Leech, Vodi20Rage, Vodi20Emc2, Vodi20Scorn, Vodi25Ruthless,
        Vodi25Masochistic, Vodi25ArmorPiercing, Vodi25Massacre, Vodi30HatredCapacitor, Vodi30Rampage, Videro5Capcity,
        Videro5Cooldown, Videro5Recover, Videro5Reload, Videro10Eating, Videro10Fighter, Videro10HeavyWeapon,
        Videro10VeryLoud, Videro15BulletEating, Videro15Charge, Videro20DeepBreath, Videro20EnemyEating,
        Videro20ExcitingCry, Videro20HealthyShooter, Videro25BullyingAnger, Videro25BullyingIgnorer,
        Videro25HeavyShooter, Videro25SorrowCry, Videro30Anger, Videro30Taunt,
    }

    public Ids id { get; set; }
    public byte levelUnlock { get; set; }
    public Sprite? icon { get; set; }
    public string? BackgroundStroy { get; set; }
    public List<string>? tags { get; set; }
    public Func<Brivor.Language, string>? NameIn, DescriptionIn;
    public List<IKQMAttribute>? attributes { get; set; }

    public readonly byte MaxLevel => 10;
    /// <summary>
    /// A new dictionary at each read, with 10 milk and 10 cash whatever the talent's level.
    /// </summary>
    public readonly ReadonlyMaterials Materials => new(new Dictionary<Material, int> { [Material.Milk] = 10, [Material.Cash] = 10 });
    /// <summary>
    /// Through IKQMObject the id is the enumeration name as text, "Cherry5Titan" for
    /// Ids.Cherry5Titan, while the public id stays the enumeration value.
    /// </summary>
    readonly string IKQMObject.id => id.ToString();
    readonly string IKQMAbility.BackgroundStroy => BackgroundStroy ?? "";
    /// <summary>
    /// Follows the hub's language at the moment of reading, so a kept copy goes stale when the
    /// language changes.
    /// </summary>
    public readonly string Name => name(Hub.language);
    public readonly string name(Brivor.Language language) => NameIn?.Invoke(language) ?? "";
    public readonly string description(Brivor.Language language) => DescriptionIn?.Invoke(language) ?? "";
    public readonly float Numbers(int index) => 0;
    public readonly float value(KQMAttribute.Group group) => 0;
}
