/*
 * Builds weapons from the Weapon table, where the rows that share an itemid make one weapon.
 * IterateWeapons groups the rows, and Make joins each group to its standard item, found in the
 * same map that receives the weapons. Attack then combines one row with one standard attack, and
 * the special is attached last. Make reports bad data by a FormatException, which IterateWeapons
 * logs before it goes on to the next weapon; exceptions of other types pass through.
 */
using Sheet;
using WeaponSpecials;

namespace KQSheet;

/// <summary>Makes the weapons: each scales the attacks of a standard item.</summary>
public static partial class KQMSheetWeapon
{
    /// <summary>
    /// No column decides this: each weapon made here gets two.
    /// </summary>
    const int Sockets = 2;

    /// <summary>Adds every weapon. The standard items must be there already.</summary>
    public static void IterateWeapons(ItemMap items)
    {
        // Grouping gathers rows of one itemid even when they stand apart in the table, and keeps
        // them in table order. The map is written only after Make has returned, so a weapon that
        // fails leaves its entry as it was.
        foreach (var rows in Weapon.Instance.Rows.GroupBy(row => row._itemid))
            try { items[rows.Key] = Make([.. rows], items); }
            catch (FormatException mistake) { Log.Error(mistake.Message); }         // one weapon less is better than no game
    }

    static KQMInventory Make(WeaponRow[] rows, ItemMap items)
    {
        // The first row speaks for the whole weapon: name, icon, rarity, standard and the like
        // come from it alone. Other rows matter only as the source of attack figures.
        var first = rows[0];
        // Rows with an empty itemid all fall into one group, so they give a single error that
        // names the first of them.
        if (first._itemid.Length == 0) throw new FormatException($"Weapon.tsv, {first.Id}: a weapon needs an itemid");
        if (!items.TryGetValue(first._standard, out var standard)) throw new FormatException($"Weapon.tsv, {first.Id}: there is no standard weapon \"{first._standard}\"");
        var standards = standard.attacks;
        // At most one row for the shot and one for the blows are used, the first of each sort;
        // further rows add no attacks.
        var gunRow = rows.FirstOrDefault(row => row._melee.Length == 0);
        var meleeRow = rows.FirstOrDefault(row => row._melee.Length > 0);
        var attacks = new List<IKQMAttack>();

        // Takes the first attack tagged gun, so in a standard item the plain shot must stand
        // before a step that bears both tags.
        var gun = standards.FirstOrDefault(attack => attack.tags.Contains(KQMAttack.Tag.gun));
        // A shot needs both a standard attack and a row; if either is missing it is left out
        // without an error, unlike blows.
        if (gun != null && gunRow != null) attacks.Add(Attack(gunRow, gun, 0));

        // The gun blade's last step is both a shot and a blow, and counts among the blows.
        var blows = standards.Where(attack => attack.tags.Contains(KQMAttack.Tag.melee)).ToArray();
        if (blows.Length > 0 && meleeRow == null) throw new FormatException($"Weapon.tsv, {first.Id}: the weapon {first._itemid} strikes, so one of its rows needs \"yes\" in the column melee");
        // All blows share one row and differ by their standard attacks and sounds. The index
        // counts blows, not attacks: after a shot, the first blow is the second attack but still
        // takes sound 0. The check above makes the ! hold.
        for (var i = 0; i < blows.Length; i++) attacks.Add(Attack(meleeRow!, blows[i], i));

        // The slot follows from the number of attacks: a lone shot gives Gun, while a shot with
        // three blows makes four attacks and gives Melee.
        return new KQMInventory
        {
            id = first._itemid,
            Name = first._name,
            Description = first._featurecustomer,
            SpriteName = first._icon,
            pose = Cells.Named<Pose>(first._pose),
            slot = attacks.Count >= 2 ? ItemCategory.Melee : ItemCategory.Gun,
            Category = first._featureclass,
            attacks = [.. attacks],
            speed = Cells.NumberOr(first._movingspeed),
            rare = (byte)Cells.Whole(first, first._rare),
            handRight = first._righthand,
            handLeft = first._lefthand,
            BattleDropAvailable = first._battledrop,
            GachyaAvailable = first._gachya.Length > 0,
            SpecialFeature = Cells.Filled(first, first._specialexplaincustomer),
            WarmingUpSfx = first._warmingupsfx,
            ReduceClipPerShoot = (int)Cells.NumberOr(first._reduceclippershoot),
            ModificationSucketCount = Sockets,
            ShellEjectiing = first._shellejection.Length > 0,
            Weight = Cells.Whole(first, first._weight),
            BackgroundStory = first._backgroundstory,
        };
    }

    /// <summary>The standard attack as this weapon does it, with the weapon's special. Each blow of a combo has its own sound.</summary>
    public static KQMAttack Attack(WeaponRow row, IKQMAttack standard, int index)
    {
        // Relative cells multiply the standard: 1.2 on a damage of 150 gives 180. Clip, reload,
        // bullets and take come from the row alone, while an empty radius, control or effect cell
        // falls back to the standard. The critical chance is written in percent, so 25 becomes
        // 0.25. With both party cells empty the target is Enemy; teamkill adds Ally, and
        // amigoalltheworld removes Enemy, so the two together leave only Ally.
        var attack = new KQMAttack
        {
            tags = [.. standard.tags],
            reloadAmount = Cells.WholeOr(row._reloadamount, standard.reloadAmount),
            TargetParty = (row._amigoalltheworld.Length == 0 ? KQBattle.TargetParty.Enemy : 0)
                | (row._teamkill.Length > 0 ? KQBattle.TargetParty.Ally : 0),
            damage = Cells.NumberOr(row._relativedamage) * standard.damage,
            cooldown = Cells.NumberOr(row._relativecooldown) * standard.cooldown,
            angle = Cells.NumberOr(row._relativeangle) * standard.angle,
            distance = Cells.NumberOr(row._relativedistance) * standard.distance,
            clip = (int)Cells.NumberOr(row._clip),
            reloadTimeScaler = Cells.NumberOr(row._reload),
            criticalStrikeScale = Cells.NumberOr(row._criticalstrikescale),
            criticalStrikeChance = Cells.NumberOr(row._criticalstrikechance) / 100,
            bulletsPerShoot = (int)Cells.NumberOr(row._bulletspershoot),
            take = (int)Cells.NumberOr(row._take),
            radius = row._radius.Length == 0 ? standard.radius : Cells.NumberOr(row._radius),
            usingMagzine = row._usingmagazine.Length > 0,
            fxGunpoint = row._fxgunpoint.Length == 0 ? standard.fxGunpoint : row._fxgunpoint,
            FxHitName = row._fxhit.Length == 0 ? standard.PrefabFxHitName : row._fxhit,
            SfxHit = sfx(row._sfxhit, index),
            SfxLaunch = sfx(row._sfxlaunch, index),
            SfxReload = sfx(row._sfxreload, index),
            SfxGunlock = sfx(row._sfxgunlock, index),
            control = row._controltype.Length == 0
                ? standard.control
                : new KQMControl(Cells.Named<KQMControl.Type>(row._controltype), Cells.NumberOr(row._controltime), Cells.NumberOr(row._controlposiblity)),
            ProjectileData = new(
                new Vector3(Cells.NumberOr(row._initialvelocityx), Cells.NumberOr(row._initialvelocityy), Cells.NumberOr(row._initialvelocityz)),
                row._projectileprefab,
                row._usinggravity.Length > 0),
            Attributes = Bonuses(row),
        };
        // The tags were copied into a new collection above, so adding one here leaves the standard
        // attack, which several weapons can share, unchanged.
        if (row._ignorearmor.Length > 0) attack.tags.Add(KQMAttack.Tag.ignoreArmor);
        if (row._criticalstrikewhenoppositeincontrol.Length > 0) attack.tags.Add(KQMAttack.Tag.CriticalStrikeWhenOppositeWhenFaintStar);
        // The id decides whether there is a buff; without it the other buff cells are not read.
        // The probability is passed on as written, not divided by 100 as the critical chance is.
        if (row._buffattachid.Length > 0)
            attack.buffsAttach.Add(new KQMBuff(Cells.Named<KQMBuff.Ids>(row._buffattachid))
            {
                value = Cells.NumberOr(row._buffvalue),
                duration = Cells.NumberOr(row._buffduration),
                prfabFxAttachFileName = row._bufffx,
                Probability = Cells.NumberOr(row._buffprobability),
                IntervalCooldown = Cells.NumberOr(row._buffdotcooldown),
                AttributeGroup = Cells.Named<KQMAttribute.Group>(row._buffattribute),
            });
        // Comes last, so that Attach finds the figures, tags and buffs already set. When Make
        // gives null, the attack stays as it is.
        Specials.Make<WeaponSpecial>(Specials.OfWeapons, row._special)?.Attach(row, attack);
        return attack;
    }

    /// <summary>The sound of that step, or the last one there is.</summary>
    static string[] sfx(List<string> list, int index) => list.Count == 0 ? [] : [list[Math.Min(index, list.Count - 1)]];

    /// <summary>
    /// Collects one attribute for each filled bonus cell, in the order of the calls, and gives an
    /// empty array when none is filled.
    /// </summary>
    static KQMAttribute[] Bonuses(WeaponRow row)
    {
        var bonuses = new List<KQMAttribute>();
        Add(row._humanincreasedamagepercentto, KQMAttribute.Group.IncreaseDamagePercentToHuman);
        Add(row._zombieincreasedamagepercent, KQMAttribute.Group.IncreaseDamagePercentToZombie);
        Add(row._shadowincreasedamagepercentto, KQMAttribute.Group.IncreaseDamagePercentToShadow);
        Add(row._eliteorbossincreasedamagepercentto, KQMAttribute.Group.IncreaseDamagePercentToElite);
        Add(row._tomachineincreasedamagepercent, KQMAttribute.Group.IncreaseDamagePercentToMachine);
        Add(row._leechpercent, KQMAttribute.Group.Increase_leech_percent);
        Add(row._onfireincreasedamagepercentto, KQMAttribute.Group.IncreaseDamagePercentToOnFire);
        return [.. bonuses];

        void Add(string cell, KQMAttribute.Group group)
        {
            // Only an empty cell is skipped: a written 0 still adds an attribute, with the value
            // 0.
            if (cell.Length > 0) bonuses.Add(new KQMAttribute { group = group, value = Cells.NumberOr(cell) });
        }
    }
}
