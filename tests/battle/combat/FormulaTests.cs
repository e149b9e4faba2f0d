/*
 * Checks KQAttackFormula.calculate with luck and fate passed in, so that every result can be
 * worked out by hand. Blow builds the attack with its tags and attributes, Target stands in for
 * the victim, and Damage returns the damage of one bullet; a test that needs more of the result
 * calls the formula itself. The tests on tiers and healing also give the blow a Shell, since there
 * the formula looks at who strikes.
 */
using Attribute = KQMAttribute.Group;
using Tag = KQMAttack.Tag;

namespace Tests.Battle;

/// <summary>What a hit is worth, to the digit: luck in the middle, no fate.</summary>
public sealed class FormulaTests : BattleTest
{
    /// <summary>
    /// Luck in the middle leaves the damage as it is. Fate makes a blow critical when it falls
    /// below the chance, and 1 lies above those used here.
    /// </summary>
    const float Middle = .5f, NoFate = 1;

    /// <summary>A target without armour and without luck of its own.</summary>
    sealed class Target : IKQDefensive
    {
        readonly MivolRadioData health = new();
        public Dictionary<Attribute, float> Stats = [];
        public Dictionary<KQMBuff.Ids, float> Buffs = [];
        public IKQMShell data { get; init; } = new Kind("target", 100);
        public float Armor { get; init; }
        public bool inControl { get; init; }
        public IMivolRadio Hp => health;
        public bool OnFire => false;
        public bool InFaintWithStar => false;
        public bool contains(KQMAbility.Ids ability) => false;
        public bool contains(KQMBuff.Ids buff) => Buffs.ContainsKey(buff);
        public float value(KQMBuff.Ids buff) => Buffs.GetValueOrDefault(buff);
        /// <summary>
        /// What a test doesn't set counts as 0, so each target names only what matters to it.
        /// </summary>
        public float value(Attribute group) => Stats.GetValueOrDefault(group);
    }

    static KQOffensive Blow(float damage, Tag[] tags, params (Attribute Group, float Value)[] stats) => new()
    {
        attack = new KQMAttack { damage = damage, tags = [.. tags], Attributes = [.. stats.Select(s => new KQMAttribute { group = s.Group, value = s.Value })] },
    };

    static float Damage(KQOffensive blow, Target target, float fate = NoFate) => KQAttackFormula.calculate(blow, target, Middle, fate).damage;

    [Fact]
    public void Armour_takes_at_most_three_fifths()
    {
        // In these checks a whole number at the end is a count of decimals, while a float such as
        // .01f is a tolerance.
        Assert.Equal(40, Damage(Blow(100, []), new() { Armor = 100 }), 3);
        Assert.Equal(80, Damage(Blow(100, []), new() { Armor = 20 }), 3);
        Assert.Equal(100, Damage(Blow(100, [Tag.ignoreArmor]), new() { Armor = 100 }), 3);
        // Corrosion of 100 leaves 50 of the 100 armour, which is below the limit of 60, so half
        // the damage gets through.
        Assert.Equal(50, Damage(Blow(100, [], (Attribute.increase_percentage_of_corrosion, 100)), new() { Armor = 100 }), 3);
    }

    [Fact]
    public void Resistance_counts_against_penetration_and_toughness_against_blows_twice()
    {
        var tough = new Target { Stats = { [Attribute.increase_resistance_melee] = 10, [Attribute.IncreaseResistance] = 5 } };
        // 100 - 2 × 10 - 5: the resistance to blows counts twice, the general one once. Against a
        // gun only the 5 remain.
        Assert.Equal(75, Damage(Blow(100, [Tag.melee]), tough), 3);
        Assert.Equal(95, Damage(Blow(100, [Tag.gun]), tough), 3);
        // Penetration may lift the damage above its base: 100 + 20 - 5.
        Assert.Equal(115, Damage(Blow(100, [Tag.gun], (Attribute.increase_penetration, 20)), tough), 3);
        // Resistance above 100 ends at 0; the blow never heals.
        Assert.Equal(0, Damage(Blow(100, []), new() { Stats = { [Attribute.IncreaseResistance] = 150 } }));
        Assert.Equal(0, Damage(Blow(100, []), new() { Buffs = { [KQMBuff.Ids.SpellCard] = 1 } }));
        // Of two protections the better one counts.
        var proof = new Target { Stats = { [Attribute.increase_orvik_series_resistence] = 10, [Attribute.increase_boss_series_resistence] = 30 } };
        // 100 - 30. Added up, the two would have left 60.
        Assert.Equal(70, Damage(Blow(100, [Tag.orvik, Tag.boss]), proof), 3);
    }

    [Fact]
    public void Several_bullets_land_no_more_than_there_is_health()
    {
        var target = new Target();
        target.Hp.value = 50;
        var shot = Blow(30, [Tag.gun]);
        shot.BulletsPerShoot = 3;
        var result = KQAttackFormula.calculate(shot, target, Middle, NoFate);
        // Damage is given for each bullet. Three of 30 make 90, but only the 50 that the target
        // has are counted as effected.
        Assert.Equal((30f, (byte)3, 50f, true), (MathF.Round(result.damage, 3), result.Hits, result.EffectedDamage, result.isHit));

        target.Buffs[KQMBuff.Ids.HealthLock] = 1;
        result = KQAttackFormula.calculate(shot, target, Middle, NoFate);
        // A locked health takes nothing, yet the shot still counts as a hit.
        Assert.Equal((0f, 0f, true), (result.damage, result.EffectedDamage, result.isHit));
    }

    [Fact]
    public void Fate_below_the_chance_makes_it_critical()
    {
        var lucky = Blow(100, [Tag.gun], (Attribute.increase_critical_strike_chance_percent, 20), (Attribute.increase_gun_critical_strike_chance_percent, 10));
        // The chances add up to 30 percent, so .29 is critical and doubles the damage while .31 is
        // not.
        Assert.Equal(200, Damage(lucky, new(), fate: .29f), 3);
        Assert.Equal(100, Damage(lucky, new(), fate: .31f), 3);
        // Resistance of 50 takes half of what the critical blow adds: 100 + 50.
        Assert.Equal(150, Damage(lucky, new() { Stats = { [Attribute.increase_critical_strike_resistence] = 50 } }, fate: 0), 3);

        // Some weapons need no luck with who can't move.
        var merciless = Blow(100, [Tag.CriticalStrikeWhenOppositeWhenFaintStar]);
        Assert.Equal(100, Damage(merciless, new()), 3);
        // Fate is still 1 here, so it is the victim's state alone that makes it critical.
        Assert.Equal(200, Damage(merciless, new() { inControl = true }), 3);
    }

    /// <summary>
    /// Each tier multiplies by 1.6: two give 2.56, and 250 is held at five, 1.6 to the fifth power.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 2.56f)]
    [InlineData(2, 1, "story0001")]             // where heroes wear what they are lent
    [InlineData(250, 10.48576f)]                // no tier above the fifth, whatever a profile says
    public void Enemies_hit_harder_with_each_tier(byte tier, float factor, string mission = "story0002")
    {
        (Brivor.Instance.UserData.Difficulty, Brivor.Instance.Mission.Stage) = (tier, mission);
        var blow = Blow(100, [Tag.ignoreArmor]);
        blow.Shell = Spawn(Battle.teamEnemy);
        // The stage's own scaler comes on top, but only for enemies; an ally's blow stays at 100.
        Assert.Equal(100 * factor * Brivor.Instance.StageData.AttackScaler, Damage(blow, new()), .01f);
        blow.Shell = Spawn(Battle.teamAlly);
        Assert.Equal(100, Damage(blow, new()), .01f);
    }

    [Fact]
    public void Who_hits_with_the_right_gear_heals()
    {
        var shooter = Spawn();
        shooter.Hp.rate = .5f;
        var shot = Blow(1, [Tag.gun], (Attribute.increase_health_regenerate_by_max_hp_percent_with_gun, 5));
        shot.Shell = shooter;
        // Called for its effect on the shooter: calculating the hit already heals him by 5 percent
        // of his full health.
        Damage(shot, new());
        Assert.Equal(.55f, shooter.Hp.rate, .001f);
    }
}
