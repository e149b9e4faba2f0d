/// <summary>An amount of one stat.</summary>
public struct KQMAttribute : IKQMAttribute
{
    /// <summary>Stats that items, talents, suits, buffs and attacks carry. Those named percent hold 0 to 100.</summary>
    public enum Group
    {
        /// <summary>
        /// The values are implicit, so a member put in the middle shifts the number of each one
        /// after it. None is 0, the group of a struct that nobody has filled.
        /// </summary>
        None, increase_fin_tunnel_count, increase_armor, increase_armor_percent, increase_attack_speed_percent,
        increase_clip_percent, increase_critical_strike_chance_percent, increase_gun_damage_percent,
        increase_damage_percent, increase_health, increase_health_percent, increaseFuryPecentPerHit,
        increase_melee_damage_percent, Increase_melee_leech, Increase_leech_percent,
        increase_minions_damage_and_health_percent, increase_penetration, increase_reload_speed_percent,
        increase_resistance_melee, increase_speed_percent, increase_enemy_drop_item_amount,
        increase_speed_aiming_percent, increase_gun_attack_speed_percent, increase_melee_attack_speed_percent,
        increase_gun_critical_strike_chance_percent, increase_melee_critical_strike_chance_percent,
        increase_critical_strike_damage_percent, increase_extra_damage, increase_gun_distance_percent,
        increase_melee_attack_radius_percent, increase_accuracy, increase_health_regenerate_by_max_hp_percent_with_gun,
        increase_health_regenerate_by_max_hp_percent_when_melee_hit,
        increase_health_regenerate_max_hp_percent_per_second, increase_subweapon_damage_percent,
        decrease_food_or_potion_cooldown_percent, increase_poision_resistence, increase_escort_hp_percent,
        increase_didadazez_series_resistence, increase_orvik_series_resistence, increase_chobby_series_resistence,
        increase_babe_series_resistence, increase_badass_series_resistence, increase_boss_series_resistence,
        increase_critical_strike_resistence, increase_percentage_of_corrosion, increase_control_free_time_in_seconds,
        reduce_controled_time_in_seconds, increase_gun_angle, increase_ammo, increase_charge_percent, increase_clip,
        increase_piercing, increase_bullets_per_shoot, increase_attack_and_moving_speed, increase_respawning_speed,
        increaes_special_effect, reduce_grenade_cooldown_percent,
        increase_health_regenerate_by_max_hp_percent_when_kill_enemy, IncreaseDamagePercentToElite,
        IncreaseDamagePercentToMachine, IncreaseDamagePercentToZombie, IncreaseDamagePercentToHuman,
        IncreaseDamagePercentToShadow, IncreaseResistance, IncreaseDamagePercentToOnFire,
        IncreaseDamagePercentToFaintWithStar, increase_clip_regeneration_percent, IncreaseVodiMaxStack, reduce_weight,
        reduce_damage_to_female, reduceDamagePercentToBlack, reduceAttackSpeedPercent, reduceDamagePercentToElite,
        reduceReloadSpeedPercent, reduceDamagePercent, reduceClipPercent, reduceEffect,
    }

    /// <summary>
    /// The slot takes IconName: "armor" becomes "ModificationItem/armor".
    /// ModificationItem.LoadSprite builds paths in the same folder by itself, so change both
    /// together.
    /// </summary>
    public const string IconFormatPrefix = "ModificationItem/{0}";

    /// <summary>
    /// A struct is copied on assignment and boxed when it is stored as IKQMAttribute. Set the
    /// values before adding one to an Attributes list, since later changes to the variable do not
    /// reach the stored copy.
    /// </summary>
    public int Weight { get; set; }
    public string? IconName;
    public string? id { get; set; }
    public List<string>? tags { get; set; }
    /// <summary>
    /// Attributes.Find tests this with a bitwise and, so one entry can serve several categories by
    /// combining their bits. A slot of 0 matches no item.
    /// </summary>
    public ItemCategory slot { get; set; }
    public float value { get; set; }
    public float noise { get; set; }
    /// <summary>
    /// Together with slot this is the key of Attributes.Find. When two entries share a group and
    /// overlap in slot, the one earlier in the list wins.
    /// </summary>
    public Group group { get; set; }

    /// <summary>
    /// Callers through the interface get "" for a missing id, while the public property still gives
    /// null.
    /// </summary>
    readonly string IKQMObject.id => id ?? "";
    public readonly string Name => id ?? "";
    public readonly string name(Brivor.Language language) => Name;
    /// <summary>
    /// Joins the raw values: 5 with noise 0.5 on increase_armor ends in "5 0.5 increase_armor"
    /// where the culture writes a decimal point. The language is ignored.
    /// </summary>
    public readonly string description(Brivor.Language language) => $"{slot} {value} {noise} {group}";
    /// <summary>
    /// A null IconName formats as empty text, so the bare folder path is looked up. There is no
    /// fallback picture, so callers must handle null.
    /// </summary>
    public readonly Sprite? LoadIcon() => ModelAssets.Load<Sprite>(string.Format(IconFormatPrefix, IconName));
}
