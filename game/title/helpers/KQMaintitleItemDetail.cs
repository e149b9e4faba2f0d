/*
 * Turns one inventory item into labelled texts for display, in a fixed order of rows.
 * GetAttibutesDictionary empties a shared table, fills it with attack numbers or with armour and
 * health, adds the price last, and returns a read-only view of that same table. A result therefore
 * holds only until the next call, and whoever needs it longer must copy it.
 */
using System.Collections.ObjectModel;
using System.Globalization;
using static KQMAttribute;
using static KQMaintitleEquipment;

/// <summary>An item's numbers with their labels.</summary>
public partial class KQMaintitleItemDetail
{
    // One table for all calls, in the order of adding: who asks reads it before he asks again.
    [WorldState] static readonly OrderedDictionary<string, string> dic = [];
    [Kept("a view of the table")] static readonly ReadOnlyDictionary<string, string> view = new(dic);

    /// <summary>
    /// Add throws on a label that is already in the table, so the table has to be cleared before
    /// each filling and a label can serve one row per item.
    /// </summary>
    public static void createKeyValue(string key, string value) => dic.Add(key, value);
    public static void createKeyValue(string key, object value) => createKeyValue(key, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");

    public static IReadOnlyDictionary<string, string> GetAttibutesDictionary(KQBackendDataItem item)
    {
        dic.Clear();
        var model = item.GetModelData()!;
        // The pattern wants a first attack that exists and is not null. With attacks null or empty
        // the item is shown by armour and health instead. Further attacks are not read.
        if (model.attacks is [{ } attack, ..]) Weapon(item, attack);
        else
        {
            // The flat bonus joins the base before the percentage: armour 50 with +10 and 20
            // percent gives (50 + 10) * 1.2 = 72.
            Unless0("Armor", (model.armor + item.value(Group.increase_armor)) * (1 + item.value(Group.increase_armor_percent) / 100));
            Unless0("Health", (model.health + item.value(Group.increase_health)) * (1 + item.value(Group.increase_health_percent) / 100));
        }
        createKeyValue("Price", $"${model.price}");
        return view;
    }

    static void Unless0(string key, float value)
    {
        // Only an exact zero drops the row; a negative value is still shown.
        if (value != 0) createKeyValue(key, Number(value));
    }

    static void Weapon(KQBackendDataItem item, IKQMAttack attack)
    {
        var damage = KQFormula.damage(item);
        createKeyValue("Damage", $"{(int)damage.min} - {(int)damage.max}");
        createKeyValue("Piercing", Number(attack.take + item.value(Group.increase_piercing)));
        // The time between shots is turned into a rate and cut, not rounded, to one decimal: a
        // cooldown of 0.15 gives 6.66 and shows 6.6.
        createKeyValue("Shoots Per Second", $"{Number(MathF.Floor(1 / KQFormula.cooldown(item, attack) * 10) / 10)} sps");
        // The percentage is added to the scale rather than multiplied: 1.5 with 25 percent gives
        // 1.75, shown as 175%.
        createKeyValue("Critical Damage", $"{(int)((attack.criticalStrikeScale + item.value(Group.increase_critical_strike_damage_percent) / 100) * 100)}%");
        createKeyValue("Distance", Number(MathF.Floor(attack.distance * (1 + item.value(Group.increase_gun_distance_percent) / 100) * 100) / 100));
        createKeyValue("Angle", $"{(int)(attack.angle + item.value(Group.increase_gun_angle))} degree");
        createKeyValue("Bullets Per Shoot", KQFormula.bulletsPerShoot(item, attack));
        createKeyValue("Magazine", attack.usingMagzine);
        createKeyValue("Reload Time", Number(KQFormula.reloadTime(item, attack)));
    }
}
