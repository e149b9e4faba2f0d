/*
 * Collects icon names from the data tables' rows, from enums and from a few names written out
 * here, and turns them into resource paths under named groups. Each group pairs its names with the
 * folder they load from, and Paths does the cleaning and joining. The list is built anew at every
 * read of All, so a caller that needs it repeatedly should keep the result.
 */
using Halvemont.MobileGameBrivor.Model;
using Sheet;

namespace Content.Templates.Ui;

/// <summary>Every icon that the game's data names, as the resource path under which the game asks for it. The check and the gallery go by it.</summary>
public static class IconNames
{
    /// <summary>
    /// Inventory rows are split by _slot because "Slave" rows have their pictures in ShellIcons/,
    /// the rest in InventoryIcon/. Tiers run from Icon_Difficulty_Tier01 to Icon_Difficulty_Tier06,
    /// and Skip(1) leaves out the Material with the lowest value.
    /// </summary>
    public static IEnumerable<(string Group, string[] Paths)> All =>
    [
        ("weapons", Paths("InventoryIcon/", Weapon.Instance.Rows.Select(r => r._icon))),
        ("armour", Paths("InventoryIcon/", Armor.Instance.Rows.Select(r => r._sprite))),
        ("items", Paths("InventoryIcon/", Item.Instance.Rows.Select(r => r._icon).Concat(Grenade.Instance.Rows.Select(r => r._icon)).Concat(StandItemAction.Instance.Rows.Select(r => r._sprite)).Append("iconRush"))),
        ("costumes", Paths("InventoryIcon/", Inventory.Instance.Rows.Where(r => r._slot != "Slave").Select(r => r._sprite))),
        ("companions", Paths("ShellIcons/", Inventory.Instance.Rows.Where(r => r._slot == "Slave").Select(r => r._sprite))),
        ("units", Paths("ShellIcons/", StandardEnemy.Instance.Rows.Select(r => r._icon).Concat(JuskEnemy.Instance.Rows.Select(r => r._icon)).Concat(KeftiEnemy.Instance.Rows.Select(r => r._icon)).Append("Icon_Unknow"))),
        ("talents", Paths("iconSkill/", Hero.Instance.Rows.Select(r => r._skillsprite).Concat(HeroAbilities.Instance.Rows.Select(r => r._icon)).Append("Icon_Talent_StrongBody").Append("Icon_Talent_ExtraHealth").Append("Icon_Talent_AssultPet"))),
        ("parts", Paths("ModificationItem/", Sheet.ModificationItem.Instance.Rows.Select(r => r._file).Where(f => f.StartsWith("icon")))),
        ("attributes", Paths("ModificationItem/", Sheet.Attribute.Instance.Rows.Select(r => r._icon))),
        ("stages", [.. Paths("StagePic/", Sheet.Stage.Instance.Rows.SelectMany(r => new[] { r._picbg, r._picfigures })), .. Paths("ThemeBackgroundPic/", Sheet.Stage.Instance.Rows.Select(r => r._scenebackground))]),
        ("heroes", ["SkillIcon/BattleUI_Skill_Pepper", "SkillIcon/BattleUI_Skill_Cherry", .. Paths("Portraits/", Enum.GetNames<KQMHero.Name>().Where(n => n != "StandardHero"))]),
        ("difficulties", Paths("DifficultyIcon/Icon_Difficulty_Tier0", Enumerable.Range(1, 6).Select(i => $"{i}"))),
        ("materials", Paths("InventoryIcon/", Enum.GetNames<Material>().Skip(1))),
    ];

    /// <summary>
    /// Empty names must go before the folder is added, or the bare folder would pass as a path.
    /// Duplicates are dropped only within one call.
    /// </summary>
    static string[] Paths(string folder, IEnumerable<string> names) => [.. names.Where(n => !string.IsNullOrEmpty(n)).Distinct().Select(n => folder + n)];
}
