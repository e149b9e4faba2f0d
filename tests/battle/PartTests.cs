/*
 * Tests item attributes by measuring: a hero is built with an item that lacks the attribute, then
 * again with Worth of it, and the second figure must match what a promise function makes of the
 * first. Promises pairs each Group with its measure and promise, Carrier and Carrying put the item
 * on a hero, and the helpers turn hits, healing, reach and reloading into one number. All heroes
 * share one Battle and its clock, so each is removed before the next is built. Two further tests
 * look at guns with longer magazines.
 */
using Group = KQMAttribute.Group;
using Place = KQBackendHeroSlot.Name;
using Tag = KQMAttack.Tag;

namespace Tests.Battle;

/// <summary>Each part that a thing can have in it does what its text says.</summary>
public sealed class PartTests : HeroBattle
{
    /// <summary>
    /// Middle is the third argument of calculate, the other two are values for fate, the fourth.
    /// Low fates give critical strikes, as Luck relies on: 1 is the top of the range it searches,
    /// and -1 lies below all of it.
    /// </summary>
    const float Middle = .5f, Never = 1, Surely = -1;

    /// <summary>What is built in. No rolled part is worth so much, but its share can be told from rounding.</summary>
    const float Worth = 50;

    /// <summary>Where a thing of that kind is worn, and one of them.</summary>
    static (Place Place, string Item) Carrier(ItemCategory slot) => slot switch
    {
        ItemCategory.Gun => (Place.weaponMajor, "weapon_SMG_MP5A5_3"),
        ItemCategory.Melee => (Place.weaponMajor, "icon_Weapon_PepperEX_ClassicMelee_3"),
        ItemCategory.Potion => (Place.weaponMinor, "icon_Potion_HpGoodIceTea_4"),
        ItemCategory.Food => (Place.weaponMinor, "icon_Food_Meron_3"),
        ItemCategory.Grenade => (Place.weaponMinor, "icon_Grenade_GrenadeBasic_3"),
        ItemCategory.Costume => (Place.cloth, "costumeClassic"),
        ItemCategory.Armor => (Place.armor, "icon_Armor_Health_Lv4_Jacket_4"),
        ItemCategory.Pants => (Place.pants, "icon_Armor_Health_Lv4_Pants_4"),
        ItemCategory.Shoes => (Place.shoes, "icon_Armor_Health_Lv4_Shoes_4"),
        ItemCategory.Belt => (Place.belt, "icon_Armor_Damage_Lv4_Belt_4"),
        ItemCategory.AssaultKit => (Place.assaultKit, "icon_Armor_Damage_Lv4_Kneepad_4"),
        _ => (Place.gloves, "icon_Armor_Damage_Lv4_Gloves_4"),
    };

    /// <summary>
    /// The item is written into the dictionary after the gun. In the same place, as for
    /// ItemCategory.Gun and Melee, it replaces the gun; in any other place the hero keeps the gun
    /// at hand for the measures that need one.
    /// </summary>
    KQShellHero Carrying(ItemCategory slot, Group group, float amount)
    {
        Battle.InControlMode = true;
        var gun = new KQBackendDataItem("weapon_SMG_MP5A5_3");
        var (place, id) = Carrier(slot);
        var item = new KQBackendDataItem(id);
        // Built-in attributes would blur the comparison, so the item carries the tested one alone,
        // or none when amount is 0.
        item.Attributes.Clear();
        if (amount != 0) item.Attributes.Add(new(group, amount));
        var hero = Battle.CreateHeroWithoutNetwork(new KQBackendDataOtherHero
        {
            Name = KQMHero.Name.Rizade, Equipments = new(new Dictionary<Place, KQBackendDataItem?> { [Place.weaponMajor] = gun, [place] = item }),
        })!;
        // Only the first hero becomes MyHero; later ones leave it as it is.
        Battle.MyHero ??= hero;
        Until(hero, hero.StateIdle);
        hero.dsWeaponSwitch.weaponNow.Refresh();
        return hero;
    }

    /// <summary>
    /// With a million health a hit of 100 takes a tiny share. The two kinds differ in armour alone,
    /// so the gap between their results shows what armour takes away.
    /// </summary>
    static readonly IKQMShell target = new Kind("target", 1_000_000), armoured = new Kind("armoured", 1_000_000, armour: 30);

    /// <summary>
    /// Only calculates a hit on a fresh victim and doesn't strike it, yet that is enough to set off
    /// the healing on hits which Heals measures. The victim is taken away again so that later
    /// measures don't meet it.
    /// </summary>
    MivolAttackFormula.Result Hit(KQShell hero, Tag tag, float fate = Never, float resistance = 0, IKQMShell? kind = null)
    {
        var victim = Spawn(x: 20);
        victim.Like = kind ?? target;
        if (resistance != 0) victim.AddBuff(new KQMBuff(KQMBuff.Ids.Attribute) { AttributeGroup = Group.IncreaseResistance, value = resistance });
        var result = KQAttackFormula.calculate(new KQShellOffensive(new KQMAttack { damage = 100, tags = [tag] }, hero), victim, Middle, fate);
        victim.despawn();
        return result;
    }

    float Damage(KQShell hero, Tag tag) => Hit(hero, tag).damage;

    /// <summary>
    /// Halves the range of fate twelve times: a critical strike means the chance lies higher,
    /// anything else lower. The result is in percent and at most 100/4096, about .024, too low; a
    /// chance of 0 gives exactly 0.
    /// </summary>
    float Luck(KQShellHero hero, Tag tag)
    {
        var (low, high) = (0f, 1f);
        for (var i = 0; i < 12; i++)
        {
            var middle = (low + high) / 2;
            if (Hit(hero, tag, middle).criticalStrike) low = middle;
            else high = middle;
        }
        return low * 100;
    }

    /// <summary>What a hit of that series costs the hero.</summary>
    float Suffers(KQShellHero hero, Tag tag, float fate = Never) =>
        KQAttackFormula.calculate(new KQOffensive { attack = new KQMAttack { damage = 100, tags = [tag, Tag.ignoreArmor] } }, hero, Middle, fate).damage;

    /// <summary>
    /// Starts at 40% so that Worth still fits below full health: .4 + .5 = .9, which returns 50.
    /// From a higher start the top could cut the gain off.
    /// </summary>
    float Heals(KQShellHero hero, Action act)
    {
        hero.Hp.rate = .4f;
        act();
        return 100 * (hero.Hp.rate - .4f);
    }

    /// <summary>
    /// Deals ten times the health of target, and asserts the death so that a failed kill isn't
    /// mistaken for missing healing.
    /// </summary>
    void Kill(KQShellHero hero)
    {
        var victim = Spawn(x: 9);
        Ticks(1);
        KQBattle.CastAndSend(victim.Position, new KQShellOffensive(new KQMAttack { damage = 10 * target.hp }, hero), hero);
        Assert.True(victim.Dead);
    }

    static float Blow(KQShellHero hero) => hero.states.OfType<KQShell.KQStateMelee>().First().scaleBuffEffect;

    /// <summary>The furthest place at which somebody is still found.</summary>
    float Reach(Func<bool> found, float most)
    {
        var victim = Spawn();
        var (low, high) = (0f, most);
        // Nine halvings leave an error of most/512, about .05 for 25 and .012 for 6. This works
        // only if the victim is found at every distance short of the furthest.
        for (var i = 0; i < 9; i++)
        {
            var middle = (low + high) / 2;
            victim.Position = new(middle, KQShell.Hip, 0);
            Ticks(1);
            // The unit may have moved during the tick, so it is put back before the question is
            // asked.
            victim.Position = new(middle, KQShell.Hip, 0);
            if (found()) low = middle;
            else high = middle;
        }
        victim.despawn();
        return low;
    }

    /// <summary>
    /// The friend belongs to the hero while it is measured, so the hero's bonuses for minions can
    /// reach it. It despawns afterwards, so measure must return a plain number.
    /// </summary>
    float Summoned(KQShellHero hero, Func<Dummy, float> measure)
    {
        var friend = Spawn(Battle.teamHero, x: 3);
        friend.Like = target;
        friend.Owner = hero;
        var worth = measure(friend);
        friend.despawn();
        return worth;
    }

    /// <summary>
    /// Empties the magazine, forces the reload state and runs the world until the magazine is full.
    /// The clock moves in ticks, so the time is no finer than one tick.
    /// </summary>
    float Reloads(KQShellHero hero)
    {
        var began = Clock.Time;
        hero.dsWeaponSwitch.weaponNow.clip.value = 0;
        hero.state = hero.states.OfType<KQShellHero.KQStateHeroReload>().First();
        Run(() => hero.dsWeaponSwitch.weaponNow.clip.rate >= 1);
        return Clock.Time - began;
    }

    /// <summary>
    /// Takes the first slot that is filled and holds no weapon. A hero who wears the part on his
    /// clothes has none, so he is handed a meal whose cooldown or strength can be measured.
    /// </summary>
    static KQMSlotItem Thing(KQShellHero hero) => hero.slotItems.FirstOrDefault(slot => slot is not (null or KQMSlotItemWeapon)) ?? hero.bSlot("icon_Food_Meron_3")!;

    /// <summary>
    /// With Worth at 50, More makes 15 of 10, Less 5, Quicker 6.67 and Plus 60; Minus makes 10 of
    /// 60. A promise that applies one of them twice belongs to a measure which the part touches
    /// twice: attack speed shortens the gun's cooldown and raises Blow, so their quotient falls to
    /// was / 2.25.
    /// </summary>
    static float More(float was) => was * (1 + Worth / 100);
    static float Less(float was) => was * (1 - Worth / 100);
    static float Quicker(float was) => was / (1 + Worth / 100);
    static float Plus(float was) => was + Worth;
    static float Minus(float was) => was - Worth;

    /// <summary>How to measure what a part is for, and what it makes of the hero's own measure.</summary>
    Dictionary<Group, (Func<KQShellHero, float> Measure, Func<float, float> Promise)> Promises => new()
    {
        [Group.decrease_food_or_potion_cooldown_percent] = (h => Thing(h).cooldown, Less),
        [Group.increase_attack_speed_percent] = (h => h.dsWeaponSwitch.weaponNow.TimsScaledCooldown / Blow(h), was => Quicker(Quicker(was))),
        [Group.increase_gun_attack_speed_percent] = (h => h.dsWeaponSwitch.weaponNow.TimsScaledCooldown, Quicker),
        [Group.increase_melee_attack_speed_percent] = (Blow, More),
        [Group.increase_babe_series_resistence] = (h => Suffers(h, Tag.babe), Less),
        [Group.increase_badass_series_resistence] = (h => Suffers(h, Tag.badass), Less),
        [Group.increase_boss_series_resistence] = (h => Suffers(h, Tag.boss), Less),
        [Group.increase_chobby_series_resistence] = (h => Suffers(h, Tag.chobby), Less),
        [Group.increase_orvik_series_resistence] = (h => Suffers(h, Tag.orvik), Less),
        [Group.increase_poision_resistence] = (h => Suffers(h, Tag.poision), Less),
        // Toughness against blows counts twice.
        [Group.increase_resistance_melee] = (h => Suffers(h, Tag.melee), was => was * (1 - 2 * Worth / 100)),
        [Group.IncreaseResistance] = (h => Suffers(h, Tag.fire), Less),
        [Group.increase_critical_strike_resistence] = (h => Suffers(h, Tag.fire, Surely), Minus),
        [Group.increase_clip] = (h => h.dsWeaponSwitch.weaponNow.clip.max, Plus),
        [Group.increase_clip_percent] = (h => h.dsWeaponSwitch.weaponNow.clip.max, More),
        [Group.increase_control_free_time_in_seconds] = (h =>
        {
            // The buff exists only once a control has hit, so the hero is hurt first; without it
            // First throws.
            h.Hurt(new KQOffensive { attack = new KQMAttack { control = new KQMControl(KQMControl.Type.hurt, 0, 1) } });
            return h.buffes.First(buff => buff.data.id == KQMBuff.Ids.controlFree).Duration;
        }, Plus),
        [Group.increase_critical_strike_chance_percent] = (h => Luck(h, Tag.fire), Plus),
        [Group.increase_gun_critical_strike_chance_percent] = (h => Luck(h, Tag.gun), Plus),
        [Group.increase_melee_critical_strike_chance_percent] = (h => Luck(h, Tag.melee), Plus),
        [Group.increase_critical_strike_damage_percent] = (h => Hit(h, Tag.fire, Surely).damage, Plus),
        [Group.increase_damage_percent] = (h => Damage(h, Tag.fire), More),
        [Group.increase_gun_damage_percent] = (h => Damage(h, Tag.gun), More),
        [Group.increase_melee_damage_percent] = (h => Damage(h, Tag.melee), More),
        [Group.increase_subweapon_damage_percent] = (h => Damage(h, Tag.subweapon), More),
        [Group.increase_extra_damage] = (h => Damage(h, Tag.fire), Plus),
        [Group.increase_gun_distance_percent] = (h => Reach(() => KQBattle.castGun(h.dsWeaponSwitch.weaponNow.data, Vector3.UnitX, new KQShellOffensive(h.dsWeaponSwitch.weaponNow.data, h), new(0, KQShell.Hip, 0)).Length > 0, 25), was => was + 10 * Worth / 100),
        [Group.increase_melee_attack_radius_percent] = (h =>
        {
            // Reach moves its victim along positive x from 0, so the hero has to stand there and
            // face right. Half of the radius 2 is the 1 that the promise adds.
            Put(h, new(0, KQShell.Hip, 0));
            h.FaceRight = true;
            return Reach(() => KQBattle.CastMeleeNonAlloc(new KQShellOffensive(new KQMAttack { radius = 2 }, h)) > 0, 6);
        }, was => was + 2 * Worth / 100),
        // On the card, and once more in the fight.
        [Group.increase_health_percent] = (h => h.healthMax, was => More(More(was))),
        [Group.increase_health_regenerate_by_max_hp_percent_when_kill_enemy] = (h => Heals(h, () => Kill(h)), Plus),
        [Group.increase_health_regenerate_by_max_hp_percent_when_melee_hit] = (h => Heals(h, () => Hit(h, Tag.melee)), Plus),
        [Group.increase_health_regenerate_by_max_hp_percent_with_gun] = (h => Heals(h, () => Hit(h, Tag.gun)), Plus),
        [Group.increase_health_regenerate_max_hp_percent_per_second] = (h => Heals(h, h.UpdatePerSecond), Plus),
        [Group.increase_minions_damage_and_health_percent] = (h => Summoned(h, f => f.healthMax * Damage(f, Tag.fire)), was => More(More(was))),
        [Group.increase_penetration] = (h => Hit(h, Tag.fire, resistance: 50).damage, Plus),
        [Group.increase_percentage_of_corrosion] = (h => Damage(h, Tag.fire) - Hit(h, Tag.fire, kind: armoured).damage, Quicker),
        [Group.increase_piercing] = (h => KQBattle.GetPiercing(new KQShellOffensive(h.dsWeaponSwitch.weaponNow.data, h)), Plus),
        [Group.increase_reload_speed_percent] = (Reloads, Quicker),
        [Group.increase_speed_aiming_percent] = (h => h.speedValueWalk, More),
        [Group.increase_speed_percent] = (h => h.sppedValueRun, More),
        [Group.increase_charge_percent] = (h => Thing(h).cooldown, Quicker),
        [Group.reduce_controled_time_in_seconds] = (h =>
        {
            // The faint must last longer than Worth, or nothing would be left to compare: 60 - 50
            // = 10.
            h.HurtRsult = new() { control = new KQMControl(KQMControl.Type.faint, 60, 1) };
            return h.getTimeControlled(null!);
        }, Minus),
        [Group.reduce_grenade_cooldown_percent] = (h => Thing(h).cooldown, Less),
        [Group.increase_armor_percent] = (h => h.Armor, More),
        [Group.increase_escort_hp_percent] = (h => Summoned(h, f =>
        {
            // Summoned has made the hero its owner; that tie is cut before protect, so health is
            // read from an escort and not from a minion.
            f.Owner = null;
            Battle.protect(f, "");
            return f.healthMax;
        }), More),
        [Group.increaes_special_effect] = (h => Thing(h).Strength, More),
    };

    /// <summary>
    /// Runs through each distinct pair of attribute and slot that the model offers, on items, as
    /// modifications or built in.
    /// </summary>
    [Fact]
    public void Every_part_does_what_its_text_says()
    {
        // The property builds a new dictionary at each reading, so it is read once.
        var promises = Promises;
        var parts = Brivor.Instance.Model.attributes.Select(part => (Group: part.group, Slot: part.slot))
            .Concat(Brivor.Instance.Model.ModificationItems().Select(part => (Group: part.AttributeGroup, Slot: part.Category)))
            // The first factory builds it into whatever can be used up.
            .Concat(new[] { ItemCategory.Potion, ItemCategory.Food, ItemCategory.Grenade }.Select(slot => (Group: Group.increase_charge_percent, Slot: slot)))
            // Nobody can make or find the others.
            .Where(part => part.Group != Group.None && part.Slot is not (ItemCategory.None or ItemCategory.Slave));
        // Failures are gathered, so one run names each broken pair. A group without an entry in
        // Promises throws instead, which means a new attribute needs its measure here.
        var broken = new List<string>();
        foreach (var (group, slot) in parts.Distinct())
        {
            var (measure, promise) = promises[group];
            // Builds, measures and clears away one hero. The tick after Destroy lets the world
            // settle before the next one comes.
            float With(float amount)
            {
                var hero = Carrying(slot, group, amount);
                var measured = measure(hero);
                Battle.teamHero.remove(hero);
                hero.Object.Destroy();
                Ticks(1);
                return measured;
            }
            var (without, with) = (With(0), With(Worth));
            var promised = promise(without);
            // Allows 1.5% of the promise plus .02, which covers halving and whole ticks. For a
            // promised 150 that is 2.27, while a part without effect would stay at 100 and be
            // reported.
            if (MathF.Abs(with - promised) > .015f * promised + .02f) broken.Add($"{group} in {slot}: {without} becomes {with}, not {promised}");
        }
        Assert.Empty(broken);
    }

    /// <summary>
    /// The pistol is the second weapon and is read without a switch or a tick, so the extra 50
    /// bullets must be there, and loaded, from the moment the hero is created.
    /// </summary>
    [Fact]
    public void The_second_guns_longer_magazine_is_full_when_it_comes_into_the_hands()
    {
        var pistol = new KQBackendDataItem("weapon_Pistol_M1911_3");
        pistol.Attributes.Add(new(Group.increase_clip, Worth));
        var hero = Battle.CreateHeroWithoutNetwork(new KQBackendDataOtherHero
        {
            Name = KQMHero.Name.Rizade, Equipments = new(new Dictionary<Place, KQBackendDataItem?> { [Place.weaponMajor] = new("weapon_SMG_MP5A5_3"), [Place.weaponMinor] = pistol }),
        })!;
        var gun = hero.dsWeaponSwitch.weapons.Single(weapon => weapon.BackendItem == pistol);
        Assert.Equal((gun.data.clip + Worth, 1), (gun.clip.value, gun.clip.rate));
    }

    /// <summary>
    /// Compares each gun with one more bullet to itself with none added; the computed dps may stay
    /// equal but must not fall.
    /// </summary>
    [Fact]
    public void A_gun_with_a_longer_magazine_looks_no_weaker()
    {
        // Only guns whose first attack uses a magazine count; an empty attack list doesn't match
        // the pattern.
        var guns = Brivor.Instance.Model.inventory.Where(item => item.slot == ItemCategory.Gun && item.attacks is [{ usingMagzine: true }, ..]).ToArray();
        KQBackendDataItem Gun(IKQMInventory model, float bullets) => new(model.id) { Attributes = [new(Group.increase_clip, bullets)] };
        // Assert.All passes on an empty list, so a filter that finds nothing has to fail here.
        Assert.NotEmpty(guns);
        Assert.All(guns, gun => Assert.InRange(KQFormula.dps(Gun(gun, 1)), KQFormula.dps(Gun(gun, 0)), float.MaxValue));
    }
}
