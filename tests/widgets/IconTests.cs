/*
 * Holds the picture book against the paths that tables and code ask for. These come from the
 * assets TableCheck lists, from the modification sheet and from a fixed list, and
 * PictureBook.Main.Find answers null for what it cannot paint. A name that only code uses has to
 * be added to the fixed list by hand to be covered. The last test groups a hero's talents by the
 * medal's word, or by the sign of the path's meaning where no medal is found, and wants no group
 * larger than one.
 */
namespace Tests.Widgets;

public class IconTests
{
    /// <summary>What code asks for by name, besides the tables.</summary>
    static readonly string[] fixedNames =
    [
        "ShellIcons/Icon_Unknow", "ShellIcons/icon_Pet_Chicken_Normal", "InventoryIcon/icon_Weapon_Pistol_DE", "InventoryIcon/iconRush", "StagePic/StagePic_ZombieTrash",
        "iconSkill/Icon_Talent_StrongBody", "iconSkill/Icon_Talent_ExtraHealth", "iconSkill/Icon_Talent_AssultPet", "SkillIcon/BattleUI_Skill_Pepper", "SkillIcon/BattleUI_Skill_Cherry",
        "Portraits/Rizade", "Portraits/Vizoro", "Portraits/Vodi", "Portraits/Videro", .. Enumerable.Range(1, 6).Select(i => $"DifficultyIcon/Icon_Difficulty_Tier0{i}"),
    ];

    /// <summary>
    /// Paths without a picture are joined into one text and compared with an empty one, so a
    /// failure shows them all together.
    /// </summary>
    [Fact]
    public void Every_icon_that_data_or_code_names_has_a_picture() =>
        Assert.Equal("", string.Join('\n', TableCheck.AskedAssets().Where(a => a.Type == typeof(Sprite)).Select(a => a.Path)
            .Concat(Sheet.ModificationItem.Instance.Rows.Where(r => r._file.StartsWith("icon")).Select(r => "ModificationItem/" + r._file))
            .Concat(fixedNames).Where(path => PictureBook.Main.Find(path) == null)));

    [Theory]
    [InlineData("InventoryIcon/ICON_weapon_rifle_m16_4", "held")]     // letter case and rarity don't matter
    [InlineData("ShellIcons/Icon_Nobody", null)]
    [InlineData("Sign/nothing", null)]
    public void Only_what_can_be_painted_is_found(string path, string? kind) => Assert.Equal(kind, PictureBook.Main.Find(path)?.Kind);

    /// <summary>In the list of talents a player looks for the sign, not for the small name.</summary>
    [Theory]
    [InlineData("Pepper")]
    [InlineData("Cherry")]
    [InlineData("Vodi")]
    [InlineData("Videro")]
    public void No_hero_has_two_talents_with_one_sign(string hero) =>
        Assert.Empty(TableCheck.AskedAssets().Select(a => a.Path).Where(p => p.StartsWith("iconSkill/Icon_Talent_" + hero)).Distinct()
            .GroupBy(p => PictureBook.Main.Find(p) is { Kind: "talent" } medal ? medal.Word(0) : PictureBook.Main.Meaning(p).Sign).Where(g => g.Count() > 1).Select(g => string.Join(" = ", g)));
}
