/*
 * Works out what one hit does to one defender and returns it as a Result, without taking the
 * defender's health itself. Base damage is multiplied step by step by luck, talents, percentages
 * and the victim's tags; then follow the critical factor, armour, resistance and flat extra
 * damage. Resistance, critical chance and control are gathered on the way and used further down,
 * so moving a step can change the outcome. It is not free of side effects: gun and melee hits may
 * heal the attacker, so calculate should run once for each real hit.
 */
using Attribute = KQMAttribute.Group;
using Tag = KQMAttack.Tag;
using Unit = KQMShell.Tag;

/// <summary>Turns one hit into damage. The steps stand in the order in which they count.</summary>
public partial class KQAttackFormula : MivolAttackFormula
{
    /// <summary>Damage varies by so much to both sides.</summary>
    const float Noise = .1f;

    /// <summary>Armour leaves at least this share.</summary>
    const float LeastThroughArmor = .4f;

    /// <summary>What the skulls around a unit and a gift of its side are worth.</summary>
    const float SkullAttack = 2, SkullDefence = 25, SpellCard = 1000, GiftAttack = 1.2f, GiftDefence = .8f;

    /// <summary>The series that a defender can be proof against. Only the best protection counts.</summary>
    static readonly (Tag Attack, Attribute Against)[] series =
    [
        (Tag.boss, Attribute.increase_boss_series_resistence), (Tag.didadazez, Attribute.increase_didadazez_series_resistence),
        (Tag.orvik, Attribute.increase_orvik_series_resistence), (Tag.chobby, Attribute.increase_chobby_series_resistence),
        (Tag.babe, Attribute.increase_babe_series_resistence), (Tag.badass, Attribute.increase_badass_series_resistence),
        (Tag.poision, Attribute.increase_poision_resistence),
    ];

    /// <summary>
    /// Rolls luck and fate separately, so a weak blow can still be critical. Luck of 0, .5 and 1
    /// gives .9, 1 and 1.1 times the base damage. Pass both yourself for a repeatable roll.
    /// </summary>
    public static Result calculate(IKQOffensive offensive, IKQDefensive defensive) =>
        calculate(offensive, defensive, Chance.Game.Value, Chance.Game.Value);

    /// <summary>A talent's number; 0 without the talent.</summary>
    public static float AbilityValue(IKQOffensive offensive, KQMAbility.Ids ability, int index) =>
        offensive.contains(ability) ? Hub.Model.Talents.Find(ability)?.Numbers(index) ?? 0 : 0;

    /// <param name="luck">0 to 1: from the least to the most damage.</param>
    /// <param name="fate">0 to 1: critical when below the chance for it.</param>
    public static Result calculate(IKQOffensive offensive, IKQDefensive defensive, float luck, float fate)
    {
        var attack = offensive.attack;
        var attacker = offensive.Shell.OrNull();
        // Null for any attacker that is not a hero; the TalentBuffScaller factors are then left
        // out.
        var hero = attacker as KQShellHero;
        var gun = attack.tags.Contains(Tag.gun);
        var melee = attack.tags.Contains(Tag.melee);
        var victim = defensive.data.tags;

        // A talent of the attacker, with its numbers; and a percentage of his as a factor, up and down.
        bool Talent(KQMAbility.Ids id) => offensive.contains(id);
        // Gives 0 without the talent, so a factor of 1 + 0 / 100 changes nothing and most uses
        // need no check of their own.
        float Number(KQMAbility.Ids id, int index) => AbilityValue(offensive, id, index);
        // A value of 25 makes 1.25 here and .75 in Less.
        float More(Attribute group) => 1 + offensive.value(group) / 100;
        float Less(Attribute group) => 1 - offensive.value(group) / 100;

        // What the blow is worth before armour
        var damage = attack.damage * offensive.DamageScaler * (1 - Noise + 2 * Noise * luck);
        if (defensive.contains(KQMBuff.Ids.Frozen)) damage *= 1 + defensive.value(KQMBuff.Ids.Frozen) / 100;
        // A working copy: the steps below scale it, and it is subtracted only after the critical
        // factor.
        var armor = defensive.Armor;
        if (hero != null)
        {
            damage *= hero.TalentBuffScaller(Attribute.increase_damage_percent);
            if (melee) damage *= hero.TalentBuffScaller(Attribute.increase_melee_damage_percent);
        }
        damage *= Less(Attribute.reduceDamagePercent);
        if (victim.Contains(Unit.female)) damage *= Less(Attribute.reduce_damage_to_female);
        if (attack.tags.Contains(Tag.Shield))
            damage *= (1 + Number(KQMAbility.Ids.Videro10Fighter, 0) / 100) * (1 + Number(KQMAbility.Ids.Videro15Charge, 0) / 100)
                * (1 + Number(KQMAbility.Ids.Videro20EnemyEating, 0) / 100) * (1 + Number(KQMAbility.Ids.Videro25BullyingIgnorer, 0) / 100);
        // Pierces a share of the armour: with 25, armour of 40 becomes 30.
        armor *= 1 - Number(KQMAbility.Ids.Vodi25ArmorPiercing, 0) / 100;
        // Only for attackers of the enemy team, and only while there is a battle manager.
        if (attacker != null && KQBattle.battleManager is { } battle && attacker.Team == battle.teamEnemy)
        {
            // Armour grows with the damage, so that the level rate does not make it worthless: at
            // a rate of 2, 100 against 30 becomes 200 against 60, and 140 is twice the former 70.
            // AttackScaler raises the damage alone.
            armor *= KQLevel.DamageRate;
            damage *= KQLevel.DamageRate * Hub.StageData.AttackScaler;
        }
        if (attack.tags.Contains(Tag.GunBlade)) damage *= 1 + Number(KQMAbility.Ids.Pepper2Dash, 1) / 100;
        if (attack.tags.Contains(Tag.subweapon)) damage *= More(Attribute.increase_subweapon_damage_percent);
        if (victim.Contains(Unit.machine)) damage *= More(Attribute.IncreaseDamagePercentToMachine);
        if (victim.Contains(Unit.Human)) damage *= More(Attribute.IncreaseDamagePercentToHuman);
        if (victim.Contains(Unit.Zombie)) damage *= More(Attribute.IncreaseDamagePercentToZombie);
        if (victim.Contains(Unit.shadow)) damage *= More(Attribute.IncreaseDamagePercentToShadow) * Less(Attribute.reduceDamagePercentToBlack);
        // An elite that is also a boss gets the bonus once. The flag serves again for the talents
        // against strong victims.
        var strong = victim.Contains(Unit.elite) || victim.Contains(Unit.boss);
        if (strong) damage *= More(Attribute.IncreaseDamagePercentToElite) * Less(Attribute.reduceDamagePercentToElite);
        if (defensive.OnFire) damage *= More(Attribute.IncreaseDamagePercentToOnFire);
        if (defensive.InFaintWithStar) damage *= More(Attribute.IncreaseDamagePercentToFaintWithStar);

        // What the defender resists, and how much luck the attacker has
        var resistance = defensive.data.resistence + defensive.value(Attribute.IncreaseResistance)
            + defensive.value(KQMBuff.Ids.SpellCard) * SpellCard + defensive.value(KQMBuff.Ids.SkullDefence) * SkullDefence;
        // Toughness against blows is meant to count twice.
        if (melee) resistance += 2 * defensive.value(Attribute.increase_resistance_melee);
        // Starting at 0 means that a negative protection is passed over. With 10 and 30 matching,
        // 30 is added and not 40.
        var proof = 0f;
        foreach (var (tag, against) in series)
            if (attack.tags.Contains(tag)) proof = MathF.Max(proof, defensive.value(against));
        resistance += proof;
        // A fraction, while the attributes are percentages: .1 and 15 percent make .25, so a fate
        // of .2 is critical and .3 is not.
        var chance = attack.criticalStrikeChance + offensive.value(Attribute.increase_critical_strike_chance_percent) / 100;
        if (gun) chance += offensive.value(Attribute.increase_gun_critical_strike_chance_percent) / 100;
        if (melee) chance += offensive.value(Attribute.increase_melee_critical_strike_chance_percent) / 100;
        // The && binds first: the tag makes the hit critical regardless of fate, but only against
        // a victim that cannot move.
        var critical = fate < chance || attack.tags.Contains(Tag.CriticalStrikeWhenOppositeWhenFaintStar) && CannotMove(defensive);
        var criticalScale = attack.criticalStrikeScale + offensive.value(Attribute.increase_critical_strike_damage_percent) / 100;
        if (hero != null) criticalScale *= hero.TalentBuffScaller(Attribute.increase_critical_strike_damage_percent);

        var control = attack.control;
        if (attack.tags.Contains(Tag.hammerLast) && Talent(KQMAbility.Ids.Cherry2HammerSmash))
        {
            // Replaces the attack's own control. It must stay above the Cherry3HeadSmash step,
            // which asks whether there is a control.
            control = new KQMControl(KQMControl.Type.hurt, Number(KQMAbility.Ids.Cherry2HammerSmash, 1), 1);
            damage *= 1 + Number(KQMAbility.Ids.Cherry2HammerSmash, 0) / 100;
        }
        if (gun) damage *= More(Attribute.increase_gun_damage_percent);
        if (melee) damage *= More(Attribute.increase_melee_damage_percent);
        // The bonus is read from the owner, not from the offensive, so a minion profits from its
        // master's attributes.
        if (attacker?.Owner is { } owner) damage *= 1 + owner.value(Attribute.increase_minions_damage_and_health_percent) / 100;
        damage *= More(Attribute.increase_damage_percent);

        // What both carry, and what the defender's state invites
        if (offensive.value(KQMBuff.Ids.SkullAttack) != 0) damage *= SkullAttack;
        // Only the buff's presence counts, not its size. With gifts on both sides the factor is
        // 1.2 * .8 = .96.
        if (offensive.value(KQMBuff.Ids.GiftboxAttack) != 0) damage *= GiftAttack;
        if (defensive.value(KQMBuff.Ids.GiftboxDef) != 0) damage *= GiftDefence;
        // The share of health before this hit; one talent wants it above its limit, another below.
        var health = defensive.Hp.rate;
        if (gun && Talent(KQMAbility.Ids.Pepper4Gunner) && health > Number(KQMAbility.Ids.Pepper4Gunner, 0) / 100)
            damage *= 1 + Number(KQMAbility.Ids.Pepper4Gunner, 1) / 100;
        if (strong) damage *= (1 + Number(KQMAbility.Ids.Vodi20Scorn, 0) / 100) * (1 + Number(KQMAbility.Ids.Pepper4BossHunter, 0) / 100);
        if (control != null || defensive.InFaintWithStar) damage *= 1 + Number(KQMAbility.Ids.Cherry3HeadSmash, 0) / 100;
        if (gun && Talent(KQMAbility.Ids.Cherry4Cruel) && health < Number(KQMAbility.Ids.Cherry4Cruel, 0) / 100)
            damage *= 1 + Number(KQMAbility.Ids.Cherry4Cruel, 1) / 100;

        // Who hits may heal
        if (gun && attacker != null)
        {
            // Heals before the health check beneath, so this very shot can lift the shooter over
            // the limit: 78 percent plus 3 passes a limit of 80.
            Heal(attacker, offensive.value(Attribute.increase_health_regenerate_by_max_hp_percent_with_gun));
            // Without the talent both numbers are 0 and the factor is 1.
            if (attacker.Hp.rate > Number(KQMAbility.Ids.Videro20HealthyShooter, 0) / 100)
                damage *= 1 + Number(KQMAbility.Ids.Videro20HealthyShooter, 1) / 100;
        }
        if (melee && attacker != null) Heal(attacker, offensive.value(Attribute.increase_health_regenerate_by_max_hp_percent_when_melee_hit));

        // What comes through
        armor = attack.tags.Contains(Tag.ignoreArmor) ? 0 : armor / More(Attribute.increase_percentage_of_corrosion);
        // Stands before the armour, which is thus subtracted once from the enlarged blow. A scale
        // of 2 against a resistance of 50 gives 1.5.
        if (critical) damage *= criticalScale - defensive.value(Attribute.increase_critical_strike_resistence) / 100;
        // A blow of 100 against armour of 30 leaves 70; against 80 it leaves 40, the least share,
        // and not 20.
        damage = MathF.Max(damage - armor, LeastThroughArmor * damage);
        var penetration = attack.penetration + offensive.value(Attribute.increase_penetration);
        // Penetration 10 against resistance 30 lets 80 percent through; penetration above the
        // resistance gives more than 100. Extra damage is added afterwards, so neither armour nor
        // resistance lessens it.
        damage = (penetration + (100 - resistance)) * damage / 100 + offensive.value(Attribute.increase_extra_damage);
        // Comes after the extra damage, so that the lock stops that too.
        if (defensive.contains(KQMBuff.Ids.HealthLock)) damage = 0;
        // Resistance beyond 100 plus penetration makes the product negative, which would otherwise
        // pass on as negative damage.
        damage = MathF.Max(damage, 0);

        // Damage is for one bullet, EffectedDamage for all of them, capped by the health left: 5
        // bullets of 30 against 100 health count as 100.
        return new Result
        {
            AttackData = attack,
            damage = damage,
            Hits = offensive.BulletsPerShoot,
            EffectedDamage = MathF.Min(damage * offensive.BulletsPerShoot, defensive.Hp.value),
            criticalStrike = critical,
            control = control,
            isHit = true,
            positionFrom = offensive.position,
        };
    }

    static bool CannotMove(IKQDefensive victim) =>
        victim.inControl || victim.contains(KQMBuff.Ids.Frozen) || victim.contains(KQMBuff.Ids.Shock);

    static void Heal(IKQTeamMember attacker, float percent)
    {
        // Rate is a share of full health, so 5 percent adds .05. The dead are left out, or a late
        // hit would give them health again.
        if (percent != 0 && !attacker.Dead) attacker.Hp.rate += percent / 100;
    }
}
