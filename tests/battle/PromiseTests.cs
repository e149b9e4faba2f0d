/*
 * Takes an item's Traditional Chinese description at its word: patterns pull the numbers out of
 * the text, and the hero who uses the item must show them. The checks follow the clock, first at
 * once, then after two seconds, then shortly before and after the effect ends, so their order
 * can't be changed. A second test compares the grenade damage of two heroes.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Group = KQMAttribute.Group;
using Place = KQBackendHeroSlot.Name;

namespace Tests.Battle;

/// <summary>Whoever reads what a drink, a meal or a skill does gets just that.</summary>
public sealed partial class PromiseTests : HeroBattle
{
    /// <summary>Seconds. Nobody dashes again before he stands.</summary>
    const float Dashing = .7f;

    /// <summary>
    /// Rows whose id is no ItemId are left out, because the test parses each id and would throw.
    /// </summary>
    public static TheoryData<string> Things => new(Sheet.Item.Instance.Rows.Where(row => Enum.TryParse<ItemId>(row._itemid, out _)).Select(row => row._itemid));

    /// <summary>
    /// Group 1 is the stat, group 2 its percentage. Now knows the same five words, the last through
    /// its default case, so a new word has to be added in both places.
    /// </summary>
    [GeneratedRegex("(傷害|爆擊|抗性|移速|攻速) \\+(\\d+)")] private static partial Regex Bonus { get; }

    /// <summary>
    /// Gives null where the text says nothing, so the caller decides whether that means 0 or no
    /// check.
    /// </summary>
    static float? Number(string text, string pattern) =>
        Regex.Match(text, pattern) is { Success: true } found ? float.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture) : null;

    [Theory, MemberData(nameof(Things))]
    public void What_is_written_on_it_happens(string thing)
    {
        var hero = Hero(KQMHero.Name.Vodi, (Place.weaponMajor, ItemId.weapon_SMG_MP5A5_3), (Place.subWeaponMajor, Enum.Parse<ItemId>(thing)));
        var (slot, gun) = (hero.slotItems[2]!, hero.dsWeaponSwitch.weaponNow);
        var text = slot.data.description(Brivor.Language.TraditionalChinese);
        Spawn(x: 25);
        (hero.Hp.rate, hero.fury.rate, gun.clip.rate) = (.05f, 0, .2f);
        // Taken before the item is used, as Now measures speed against them.
        var (run, pace) = (hero.speedRun, gun.TimsScaledCooldown);
        float Now(string stat) => stat switch
        {
            "傷害" => hero.value(Group.increase_damage_percent),
            "爆擊" => hero.value(Group.increase_critical_strike_chance_percent),
            "抗性" => hero.value(Group.IncreaseResistance),
            "移速" => 100 * (hero.speedRun / run - 1),
            _ => 100 * (pace / gun.TimsScaledCooldown - 1),
        };

        hero.slotUse(slot);
        Assert.Equal(text.Contains("彈匣全滿", StringComparison.Ordinal), gun.clip.rate == 1);
        Assert.Equal(text.Contains("三次", StringComparison.Ordinal) ? 3 : text.Contains("兩次", StringComparison.Ordinal) ? 2 : 1, slot.countMax);
        // A cooldown shorter than the dash itself counts as .7, the soonest that he can use it
        // again.
        if (Number(text, "冷卻 ([\\d.]+) 秒") is { } pause) Assert.Equal(pause, MathF.Max(Dashing, slot.cooldown));
        // Silence in the text counts as 0, so healing that it doesn't mention fails too.
        Assert.Equal((Number(text, "立刻回血 (\\d+)%") ?? 0) / 100, hero.Hp.rate - .05f, .001f);

        var (healed, seconds) = (hero.Hp.rate, Number(text, "(\\d+) 秒內"));
        // One tick more than two seconds, so that the second helping has surely come. Dividing by
        // 50 turns percent per second into a share for two seconds: 4% gives .08.
        Ticks(2 * 60 + 1);
        Assert.Equal((Number(text, "每秒回血 ([\\d.]+)%") ?? 0) / 50, hero.Hp.rate - healed, .001f);
        Assert.Equal((Number(text, "每秒(?:怒氣)? ?(\\d+)%") ?? 0) / 50, hero.fury.rate, .001f);
        if (seconds == null) return;

        var bonuses = Bonus.Matches(text);
        void Expect(bool stronger) => Assert.All(bonuses, bonus =>
            Assert.Equal(stronger ? float.Parse(bonus.Groups[2].Value, CultureInfo.InvariantCulture) : 0, Now(bonus.Groups[1].Value), .1f));
        // Stops 29 ticks before the end, counting the 121 already run: for 10 seconds 450 + 121 =
        // 571 of 600. The next 60 ticks lead to 31 past it, where each bonus must be back at 0.
        Ticks((int)(60 * seconds) - 2 * 60 - 30);
        Expect(stronger: true);
        Ticks(60);
        Expect(stronger: false);
    }

    [Fact]
    public void Who_knows_about_grenades_makes_more_of_those_that_one_finds()
    {
        var (hero, expert, enemy) = (Hero(KQMHero.Name.Vizoro), Hero(KQMHero.Name.Vizoro, [KQMAbility.Ids.Cherry1GrenadeMania]), Spawn(x: 25));
        // Both throw the same attack, taken from the hero without the ability, so only the thrower
        // can make the difference of 1.3.
        var grenade = hero.bSlot(nameof(ItemId.icon_Grenade_GrenadeBasic_3))!.data.attacks[0];
        float Damage(KQShellHero thrower) => KQAttackFormula.calculate(new KQShellOffensive(grenade, thrower), enemy, .5f, 1).damage;
        Assert.Equal(1.3f * Damage(hero), Damage(expert), .1f);
    }
}
