/*
 * Works out the numbers of one item and puts them into words for a list of labels. Numbers takes
 * the weapon's measures when the model has an attack, otherwise armour and health, and ends either
 * list with the price. GetAttibutesDictionary adds the units and the English labels and fills the
 * static table, whose read-only view it returns. A screen with its own wording can take Numbers
 * directly and leave the table alone.
 */
using System.Collections.ObjectModel;
using System.Globalization;
using static KQMAttribute;
using static KQMaintitleEquipment;

/// <summary>What can be measured of an item.</summary>
public enum ItemMeasure
{
    Armor, Health, Damage, Piercing, ShootsPerSecond, CriticalDamage, Distance, Angle, BulletsPerShoot, Magazine, ReloadTime, Price, Weight,
}

public enum ItemUnit { None, PerSecond, Percent, Degrees, Dollars }

/// <summary>One number of an item. Each screen writes it in its own words.</summary>
public readonly record struct ItemNumber(ItemMeasure What, object Number, ItemUnit Unit = ItemUnit.None);

/// <summary>An item's numbers, and the labels that the first title gives them.</summary>
public partial class KQMaintitleItemDetail
{
    // One table for all calls, in the order of adding: who asks reads it before he asks again.
    [WorldState] static readonly OrderedDictionary<string, string> dic = [];
    [Kept("a view of the table")] static readonly ReadOnlyDictionary<string, string> view = new(dic);

    /// <summary>
    /// Add throws on a key that is already there, so each label may occur once for an item.
    /// </summary>
    public static void createKeyValue(string key, string value) => dic.Add(key, value);
    public static void createKeyValue(string key, object value) => createKeyValue(key, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");

    public static IReadOnlyDictionary<string, string> GetAttibutesDictionary(KQBackendDataItem item)
    {
        // Without this the next item would run into the labels of the last one. The view handed
        // out earlier is emptied as well.
        dic.Clear();
        foreach (var (what, number, unit) in Numbers(item))
            createKeyValue(Label(what), unit switch
            {
                ItemUnit.PerSecond => $"{number} sps",
                ItemUnit.Percent => $"{number}%",
                ItemUnit.Degrees => $"{number} degree",
                ItemUnit.Dollars => $"${number}",
                _ => number,
            });
        return view;
    }

    /// <summary>
    /// A measure without a line of its own is shown under its enum name, so renaming such a member
    /// changes the text on the screen.
    /// </summary>
    static string Label(ItemMeasure what) => what switch
    {
        ItemMeasure.ShootsPerSecond => "Shoots Per Second",
        ItemMeasure.CriticalDamage => "Critical Damage",
        ItemMeasure.BulletsPerShoot => "Bullets Per Shoot",
        ItemMeasure.ReloadTime => "Reload Time",
        _ => what.ToString(),
    };

    /// <summary>In the order in which they are shown.</summary>
    public static IReadOnlyList<ItemNumber> Numbers(KQBackendDataItem item)
    {
        // The item must have a model; without one the next line throws.
        var model = item.GetModelData()!;
        var price = new ItemNumber(ItemMeasure.Price, model.price, ItemUnit.Dollars);
        // Only the first attack is measured. With no attacks, or a null in first place, the item
        // counts as something worn.
        if (model.attacks is [{ } attack, ..]) return [.. Weapon(item, attack), price];
        (ItemMeasure What, float Value)[] worn =
        [
            (ItemMeasure.Armor, (model.armor + item.value(Group.increase_armor)) * (1 + item.value(Group.increase_armor_percent) / 100)),
            (ItemMeasure.Health, (model.health + item.value(Group.increase_health)) * (1 + item.value(Group.increase_health_percent) / 100)),
        ];
        // Flat bonuses go in before the percentage: 40 armour with +10 and +20% gives 50 * 1.2 =
        // 60. A measure of zero is left out, so an item with neither shows its price alone.
        return [.. worn.Where(number => number.Value != 0).Select(number => new ItemNumber(number.What, Number(number.Value))), price];
    }

    static ItemNumber[] Weapon(KQBackendDataItem item, IKQMAttack attack)
    {
        // The rate is cut to one decimal: a pause of .3 gives 3.33 and shows 3.3. A pause of zero
        // or less leaves the rate out, which also keeps it from being divided by.
        var (damage, pause) = (KQFormula.damage(item), KQFormula.cooldown(item, attack));
        // Nobody counts how often a grenade is thrown.
        ItemNumber[] rate = pause > 0 ? [new(ItemMeasure.ShootsPerSecond, Number(MathF.Floor(1 / pause * 10) / 10), ItemUnit.PerSecond)] : [];
        // The casts to int cut and don't round: damage from 12.7 to 18.9 reads 12 - 18. A critical
        // scale of 1.5 with a bonus of 50 gives (1.5 + .5) * 100 = 200%.
        return
        [
            new(ItemMeasure.Damage, $"{(int)damage.min} - {(int)damage.max}"),
            new(ItemMeasure.Piercing, Number(attack.take + item.value(Group.increase_piercing))),
            .. rate,
            new(ItemMeasure.CriticalDamage, (int)((attack.criticalStrikeScale + item.value(Group.increase_critical_strike_damage_percent) / 100) * 100),
                ItemUnit.Percent),
            new(ItemMeasure.Distance, Number(MathF.Floor(attack.distance * (1 + item.value(Group.increase_gun_distance_percent) / 100) * 100) / 100)),
            new(ItemMeasure.Angle, (int)(attack.angle + item.value(Group.increase_gun_angle)), ItemUnit.Degrees),
            new(ItemMeasure.BulletsPerShoot, KQFormula.bulletsPerShoot(item, attack)),
            new(ItemMeasure.Magazine, attack.usingMagzine),
            new(ItemMeasure.ReloadTime, Number(KQFormula.reloadTime(item, attack))),
        ];
    }
}
