/*
 * Compares the loaded game data with known rows: units, attacks, weapons, armour, heroes, stages,
 * dialogues and texts. Nearly all of it is read through the shared `Brivor.Instance.Model`. Some
 * results depend on the difficulty, stage or language set on that same instance, so the tests that
 * change these reset them in a `finally` block. The last test works on times that `Balance`
 * calculates from the model.
 */
using KQSheet;
using Sheet;
using Attack = KQModel.Attack;
using Group = KQMAttribute.Group;
using Stage = KQModel.Stage;

namespace Tests.Data;

public class ModelTests
{
    static IKQModel Model => Brivor.Instance.Model;

    [Fact]
    public void Every_hero_has_a_weapon_to_begin_with()
    {
        Assert.NotEmpty(Model.heros);
        Assert.All(Model.heros, hero => Assert.NotNull(hero.defaultWeapon));
    }

    /// <summary>
    /// Each speed is 1.035 times a rounder number: 1, 6, 7.5, 2.5 and 6.5. A change to that common
    /// factor would therefore move all five.
    /// </summary>
    [Theory]
    [InlineData(Minion.ZombieDidaDaZez, 200, 1.035f)]
    [InlineData(Minion.ZombieOrvik, 50, 6.21f)]
    [InlineData(Minion.ShadowOrvik, 65, 7.7625f)]
    [InlineData(Minion.boss_Ziroruz, 7000, 2.5875f)]
    [InlineData(Minion.boss_Vadiz, 40000, 6.7275f)]
    public void Units_are_scaled_by_their_table(Minion minion, int health, float speed)
    {
        var unit = Model.shells.find(minion)!;
        Assert.Equal(health, unit.hp);
        Assert.Equal(speed, unit.speedRun, .001f);
    }

    [Fact]
    public void Armour_of_plain_enemies_grows_with_the_difficulty()
    {
        // Both units are fetched once, before the difficulty changes. Their armour must follow all
        // the same, so it has to be worked out when read, not stored when the unit is found.
        var (brute, rookie) = (Model.shells.find(Minion.ZombieBadass_melee)!, Model.shells.find(Minion.ZombieDidaDaZez)!);
        var (user, mission) = (Brivor.Instance.UserData, Brivor.Instance.Mission.Stage);
        try
        {
            Brivor.Instance.Mission.Stage = nameof(Stage.story0002);
            foreach (var (tier, armor) in new[] { 5, 7, 11, 16, 25, 37 }.Index())
            {
                user.Difficulty = (byte)tier;
                Assert.Equal((armor, 0), (brute.armor, rookie.armor));
            }
            // The difficulty is still 5 from the loop, which gave 37 in the other stage. Here the
            // armour is back at 5, the value of the lowest tier.
            Brivor.Instance.Mission.Stage = nameof(Stage.story0001);    // where heroes wear what they are lent
            Assert.Equal(5, brute.armor);
        }
        finally { (user.Difficulty, Brivor.Instance.Mission.Stage) = (0, mission); }
    }

    [Theory]
    [InlineData(Attack.BossZororiSlash, 104 * .18f, 0, 2, 2)]           // the enemy table wins over the older one
    [InlineData(Attack.BossZiroruzRPG, 20, .25f, 0, 2.75f)]             // tenths, and every number is the middle pace
    [InlineData(Attack.subWeapon_grenadeFreeze, 3.1f, .25f, 4, 2)]      // "中" is 4 far but 2 wide
    [InlineData(Attack.subWeapon_nuclear, 187.5f, .25f, 2, 7)]
    [InlineData(Attack.CherryTurretExplode, 400, 1, 0, 3)]
    public void Attacks_are_scaled_by_their_table(Attack id, float damage, float cooldown, float distance, float radius)
    {
        var attack = Model.ShellAttack.find(id)!;
        // Damage is a product, such as 104 × 0.18 = 18.72, and needs a tolerance. The other
        // numbers, such as 0.25 and 2.75, are exact in binary and can be compared directly.
        Assert.Equal(damage, attack.damage, .01f);
        Assert.Equal((cooldown, distance, radius), (attack.cooldown, attack.distance, attack.radius));
    }

    [Theory]
    [InlineData("weapon_Pistol_M1911_3", ItemCategory.Gun, 1, 43.03f, .33f, 14)]
    [InlineData("icon_Weapon_PepperEX_NormalMelee_1", ItemCategory.Melee, 12, 16.8f, .3f, 14)]
    [InlineData("icon_Weapon_CherryEX_FireAxe_2", ItemCategory.Melee, 3, 42.84f, .24f, 0)]
    [InlineData("weapon_HMG_RapidFire_1", ItemCategory.Gun, 1, 6.95f, .102f, 0)]
    public void Weapons_scale_the_standard_ones(string id, ItemCategory slot, int attacks, float damage, float cooldown, int clip)
    {
        var weapon = Model.inventory.find(id)!;
        // Only the first attack is measured; the others, as in the row with twelve, are just
        // counted.
        Assert.Equal((slot, attacks, clip), (weapon.slot, weapon.attacks.Length, weapon.attacks[0].clip));
        Assert.Equal(damage, weapon.attacks[0].damage, .01f);
        Assert.Equal(cooldown, weapon.attacks[0].cooldown, .001f);
    }

    /// <summary>
    /// The two columns work independently: "teamkill" adds allies to the targets and
    /// "amigoalltheworld" takes enemies away. With both blank a weapon hurts enemies only, and with
    /// both set allies only.
    /// </summary>
    [Theory]
    [InlineData("", "", KQBattle.TargetParty.Enemy)]
    [InlineData("yes", "", KQBattle.TargetParty.Ally | KQBattle.TargetParty.Enemy)]
    [InlineData("", "yes", KQBattle.TargetParty.None)]
    [InlineData("yes", "yes", KQBattle.TargetParty.Ally)]
    public void A_weapon_row_says_whom_it_hurts_and_leaves_the_rest_to_the_standard(string hurtsFriends, string sparesEnemies, KQBattle.TargetParty party)
    {
        // The blank cells must be filled from the standard attack. Of the sounds parted by bars,
        // the hit sound takes only the last, "c".
        var row = new WeaponRow("test", TableTests.Cells<WeaponRow>(
            ("teamkill", hurtsFriends), ("amigoalltheworld", sparesEnemies), ("radius", ""), ("fxhit", ""), ("controltype", ""), ("sfxhit", "a|b|c")));
        var standard = Model.ShellAttack.find("standard_weapon_shotgun")!;
        var attack = KQMSheetWeapon.Attack(row, standard, 5);
        Assert.Equal(party, attack.TargetParty);
        Assert.Equal((standard.radius, standard.PrefabFxHitName, standard.control), (attack.radius, attack.FxHitName, attack.control));
        Assert.Equal(["c"], attack.SfxHit);
    }

    [Fact]
    public void A_later_item_takes_the_place_of_the_earlier_one_of_its_id()
    {
        var (first, second) = (Model.inventory[0], Model.inventory[1]);
        var items = new ItemMap { ["a"] = first, ["b"] = first };
        items["a"] = second;
        // The order matters as much as the content: the replaced entry keeps its first place
        // instead of moving to the end.
        Assert.Equal([second, first], items.Values);
    }

    [Theory]
    [InlineData("icon_Armor_Critical_Lv3_Gloves_1", ItemCategory.Gloves, 2, Group.increase_critical_strike_chance_percent, 1)]
    [InlineData("icon_Armor_Health_Lv5_Jacket_5", ItemCategory.Armor, 34, Group.increase_health_percent, 9)]
    public void Armour_has_one_stat_of_its_own(string id, ItemCategory slot, float health, Group group, float amount)
    {
        var piece = Model.inventory.find(id)!;
        Assert.Equal((slot, health), (piece.slot, piece.health));
        // `Assert.Single` fails on none as well as on several. The flat health is kept apart from
        // this stat, so the jacket has 34 health and also a 9 percent increase.
        var stat = Assert.Single(piece.attributesFix);
        Assert.Equal((group, amount), (stat.Group, stat.Value));
    }

    /// <summary>Suits are recognised by their name in the descriptions of what a hero wears.</summary>
    [Fact]
    public void Every_suit_can_be_worn()
    {
        // Suits without a name are skipped because every description contains the empty string, so
        // they would match all items.
        foreach (var suit in Suit.Instance.Rows.Where(suit => suit._name.Length > 0))
            for (var rarity = 4; rarity <= 5; rarity++)
            {
                var pieces = Model.inventory.Where(item => item.rare == rarity && item.description(Brivor.Language.TraditionalChinese).Contains(suit._name));
                // Counts slots, not pieces: two gloves of one suit are one slot. Each suit must
                // fill exactly three at rarity 4 and again at rarity 5.
                Assert.Equal(3, pieces.Select(piece => piece.slot).Distinct().Count());
            }
    }

    [Fact]
    public void Heroes_have_a_trait_and_an_ultimate()
    {
        var vizoro = Model.heros.find(KQMHero.Name.Vizoro)!;
        Assert.Equal(22, vizoro.abilities.Count);
        Assert.Equal(KQMAbility.Ids.CherrySerialKiller, vizoro.trait!.id);
        Assert.Equal("帽子先生", vizoro.skill.name);
        var capacity = Model.Talents.Find(KQMAbility.Ids.Cherry0Capcity)!;
        // An attribute the talent does not touch reads as 0, as armour does here, so callers need
        // not ask first whether it is there.
        Assert.Equal((20, 2, 0), (capacity.value(Group.increase_speed_percent), capacity.value(Group.increase_attack_speed_percent), capacity.value(Group.increase_armor)));
    }

    [Fact]
    public void Stages_stand_in_their_campaigns()
    {
        Assert.Equal(["Finding Ziroruz", "Story 2", "Story 3"], Model.stageGroupsCompaign.Take(3).Select(group => group.id));
        // The first campaign has exactly ten stages, numbered 0 to 9 without a gap and listed in
        // that order.
        Assert.Equal(Enumerable.Range(0, 10).Select(i => (uint)i), Model.stageGroupsCompaign[0].stages.Select(stage => stage.campaignOrder));
        var last = Model.stages.find(Stage.story_2_0030)!;
        Assert.Equal(ItemId.icon_Weapon_VodiEX_Katana_3, last.Rewards[KQMHero.Name.Vodi]);
        // The name is declared in `Stage` but has no row, and `find` answers that with null.
        Assert.Null(Model.stages.find(Stage.story_2_0031));
    }

    [Fact]
    public void Each_hero_tells_the_story_as_his_own()
    {
        var asRizade = Model.dialogues(KQMHero.Name.Rizade, "1_1_1");
        var asVodi = Model.dialogues(KQMHero.Name.Vodi, "1_1_1");
        // There is no German line, so the text comes back in Chinese.
        Assert.Equal(("Rud", "Panic", "麥克風開了嗎？ 什麼？ 噢！"), (asRizade[0].name, asRizade[0].emotion, asRizade[0].text(Brivor.Language.German)));
        Assert.Contains(asRizade, line => line.name == "Rizade");
        Assert.Contains(asVodi, line => line.name == "Vodi");
        // A hero without a story and an unknown section both give an empty list, not null.
        Assert.Empty(Model.dialogues(KQMHero.Name.StandardHero, "1_1_1"));
        Assert.Empty(Model.dialogues(KQMHero.Name.Rizade, "no such section"));
    }

    /// <summary>
    /// The two kinds of miss differ. A language without a translation gives the source text back,
    /// as German does, while a source unknown to the table gives null. `LabelWords.Of` behaves
    /// otherwise and shows German players English.
    /// </summary>
    [Theory]
    [InlineData(Brivor.Language.English, "點我衝刺", "Tap to Sprint")]
    [InlineData(Brivor.Language.Japanese, "保護市民", "市民を守れ")]
    [InlineData(Brivor.Language.German, "點我衝刺", "點我衝刺")]
    [InlineData(Brivor.Language.English, "沒有人翻譯過", null)]
    public void Texts_are_translated_by_their_source(Brivor.Language language, string source, string? translation)
    {
        Brivor.Instance.language = language;
        try { Assert.Equal(translation, Model.localizeWithOriginalText(source)); }
        finally { Brivor.Instance.language = Brivor.Language.TraditionalChinese; }
    }

    /// <summary>The numbers of BALANCE.md: an easy start, a hard end, and no tier that is a walk or a wall.</summary>
    [Fact]
    public void Fights_get_shorter_for_the_player_and_not_for_the_dead()
    {
        var rookie = Balance.Kinds.Single(kind => kind.Unit == Minion.ZombieDidaDaZez);
        // Starting from the largest float lets tier 0 pass the comparison, which has no earlier
        // tier to beat.
        var (last, previous) = (Balance.Tiers - 1, float.MaxValue);
        for (var tier = 0; tier <= last; tier++)
        {
            // Felling the enemy must take 1.5 to 4 seconds in every tier, so a higher tier gets
            // harder by shortening the player's life, not by stretching the fight.
            Assert.InRange(Balance.SecondsToFell(Model, rookie, tier), 1.5f, 4);
            var alive = Balance.SecondsToLive(Model, rookie, tier);
            // Strictly less: two tiers with equal times fail.
            Assert.True(alive < previous, $"tier {tier} is no harder than the one before");
            previous = alive;
        }
        Assert.InRange(Balance.SecondsToLive(Model, rookie, 0), 20, 40);
        Assert.InRange(Balance.SecondsToLive(Model, rookie, last), 4, 10);
    }
}
