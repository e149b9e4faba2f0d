/*
 * Decides which upgrade parts can go into a socket of an item. GetUpgradeGroup picks one of the
 * fixed attribute lists by category and socket, and ModificationItem finds a part for each entry
 * among the model's parts, which are fetched once and kept in a static field. TearOut stands apart
 * from these and puts a question before the loss of a part that can't be made again.
 */
using Halvemont.MobileGameBrivor.Model;
using static KQMAttribute.Group;
using Group = KQMAttribute.Group;

namespace Halvemont.KQ.UIController;

/// <summary>Which parts fit which socket.</summary>
public partial class PageModification
{
    /// <summary>
    /// The order within these lists is the order in which ModificationItem returns the parts.
    /// </summary>
    static readonly Group[] DefenceAttackAttributes = [increase_critical_strike_chance_percent, increase_damage_percent, increase_attack_speed_percent,
        increase_reload_speed_percent, increase_charge_percent];
    static readonly Group[] DefenceDefenceAttibutes = [increase_health_percent, increase_damage_percent, increase_armor_percent,
        increase_health_regenerate_max_hp_percent_per_second, increase_speed_percent];
    static readonly Group[] DefenceUtlityAttibutes = [increase_damage_percent, increase_attack_speed_percent, increase_health_percent, increase_armor_percent,
        increase_health_regenerate_max_hp_percent_per_second];
    static readonly Group[] WeaponAttibutes = [increase_damage_percent, increase_attack_speed_percent, increase_critical_strike_damage_percent,
        increase_clip_percent, increase_speed_aiming_percent];
    static readonly Group[] SubWeaponAttibutes = [increaes_special_effect, increase_charge_percent];
    static readonly Group[] melee = [increase_damage_percent, increase_attack_speed_percent, increase_critical_strike_damage_percent];
    static readonly Group[] followers = [increase_health_percent, increase_health_regenerate_max_hp_percent_per_second, increase_armor_percent,
        increase_damage_percent, increase_attack_and_moving_speed, increase_respawning_speed, increaes_special_effect];

    [WorldState] static ModificationItem[]? ModificationItems;

    /// <summary>
    /// The socket matters only for the six kinds of armour: socket 0 of Armor takes the defence
    /// list, any other socket the utility list. A category without a case gets the weapon list.
    /// </summary>
    public static IReadOnlyList<Group> GetUpgradeGroup(byte socketIndex, ItemCategory category) => category switch
    {
        ItemCategory.Melee => melee,
        ItemCategory.Potion or ItemCategory.Grenade or ItemCategory.Food => SubWeaponAttibutes,
        ItemCategory.Armor or ItemCategory.Pants => socketIndex == 0 ? DefenceDefenceAttibutes : DefenceUtlityAttibutes,
        ItemCategory.Shoes or ItemCategory.AssaultKit => socketIndex == 0 ? DefenceDefenceAttibutes : DefenceAttackAttributes,
        ItemCategory.Gloves or ItemCategory.Belt => socketIndex == 0 ? DefenceAttackAttributes : DefenceUtlityAttibutes,
        ItemCategory.Slave => followers,
        _ => WeaponAttibutes,
    };

    /// <summary>What can't be built in again is not torn out by a slip.</summary>
    public static void TearOut(string part, bool madeHere, Action empty)
    {
        if (madeHere) empty();
        else Hub.PopMessegeFillForGood($"工廠做不出{part}，拆了就沒有了。確定拆除？", () =>
        {
            // Clears first, so that a message which empty brings up itself is left standing.
            Hub.PopMessegeClear();
            empty();
        });
    }

    /// <summary>One part for each group, without a name where nobody makes one.</summary>
    public static ModificationItem[] ModificationItem(byte socketIndex, ItemCategory category)
    {
        var known = ModificationItems ??= Hub.Model.ModificationItems();
        // The result is as long as the group list and in its order, since a group without a part
        // yields the default and isn't skipped. A part's Category can cover several kinds, so one
        // shared bit is enough, and the first match wins.
        return [.. GetUpgradeGroup(socketIndex, category).Select(group => known.FirstOrDefault(part => part.AttributeGroup == group
            && (part.Category & category) != 0))];
    }
}
