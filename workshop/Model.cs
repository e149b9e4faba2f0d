/*
 * Writes the loaded game data as plain-text tables with fixed column widths. Print takes the model
 * from the Brivor singleton and writes the counts, the units and the stages itself. It then hands
 * the same writer and model to PrintWeapons and PrintTiers, which set figures computed by Balance
 * beside the raw values.
 */
using KQModel;

namespace Workbench;

/// <summary>Prints the game data as it stands: units, items, stages, and what the balance of the tables comes to.</summary>
public static class Model
{
    public static void Print(TextWriter to)
    {
        var model = Brivor.Instance.Model;

        to.WriteLine($"heroes {model.heros.Count}, units {model.shells.Count}, items {model.inventory.Count}, attacks {model.ShellAttack.Count}, "
            + $"stages {model.stages.Count}, talents {model.Talents.Count}, rollable attributes {model.attributes.Count}");

        to.WriteLine("\nunit                       health armour  speed  loot  name");
        foreach (var unit in model.shells)
            to.WriteLine($"{unit.id,-26} {unit.hp,6} {unit.armor,6} {unit.speedRun,6:0.0} {unit.rareWeight,5}  {((IKQMObject)unit).Name}");

        to.WriteLine("\nstage              list        scene                                 health damage level  name");
        foreach (var stage in model.stages)
            to.WriteLine($"{stage.id,-18} {stage.nameInList,-11} {stage.scene,-37} {stage.HealthScaler,6:0.00} {stage.AttackScaler,6:0.00} {stage.levelGain,5}  {stage.Name}");

        PrintWeapons(to, model);
        PrintTiers(to, model);
    }

    static void PrintWeapons(TextWriter to, IKQModel model)
    {
        to.WriteLine("\nweapon                                    rarity  damage/s  first hit  name");
        // The slot is a set of flags, so an item with several slots is listed as soon as the
        // Weapon bit is among them. Rows are grouped by pose and sorted by rarity within it. The
        // first hit is read from attacks[0], so a weapon needs at least one attack.
        foreach (var weapon in model.inventory.Where(item => (item.slot & ItemCategory.Weapon) != 0).OrderBy(item => item.pose).ThenBy(item => item.rare))
            to.WriteLine($"{weapon.id,-41} {weapon.rare,6} {Balance.DamagePerSecond(weapon),9:0} {weapon.attacks[0].damage,10:0.0}  {weapon.Name}");
    }

    static void PrintTiers(TextWriter to, IKQModel model)
    {
        // Tiers run from 0 to Balance.Tiers - 1, one column of eight characters each. Row labels
        // are padded to 22 characters, like kind.Unit below, so that the figures stay under their
        // tier; a new row has to keep to that.
        var tiers = Enumerable.Range(0, Balance.Tiers).ToArray();
        to.WriteLine("\ntier                  " + string.Concat(tiers.Select(tier => $"{tier,8}")));
        to.WriteLine("rarity of equipment   " + string.Concat(tiers.Select(tier => $"{Balance.Rarity(tier),8}")));
        to.WriteLine("damage per second     " + string.Concat(tiers.Select(tier => $"{Balance.PlayerDamage(model, tier),8:0}")));
        to.WriteLine("health                " + string.Concat(tiers.Select(tier => $"{Balance.Player(model, tier).Health,8:0}")));

        to.WriteLine("\nseconds to fell");
        foreach (var kind in Balance.Kinds)
            to.WriteLine($"{kind.Unit,-22}" + string.Concat(tiers.Select(tier => $"{Balance.SecondsToFell(model, kind, tier),8:0.0}")));

        to.WriteLine("\nseconds to live among them");
        foreach (var kind in Balance.Kinds)
            to.WriteLine($"{kind.Unit,-22}" + string.Concat(tiers.Select(tier => $"{Balance.SecondsToLive(model, kind, tier),8:0.0}")));
    }
}
