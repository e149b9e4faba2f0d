using System.Collections;
using Place = KQBackendHeroSlot.Name;

namespace Content.Scenes.Trials;

/// <summary>
/// Lets the player try a hero, and says after how many ticks each press has an effect. Besides what every battle knows:
/// 1 to 9: the weapons, the last one of the table before its own; F1 to F4: the heroes, H: the next one; T: another thing at L; F: full fury; B: down; N: a companion comes.
/// The heroes know all their talents until G is pressed.
/// </summary>
sealed class HeroRange : KQStageManager
{
    /// <summary>Metres from the hero at which enemies appear and pickups lie, and seconds between two enemies.</summary>
    const float Apart = 7, DropsApart = 2.5f, Arrival = 2.5f;
    const int MostEnemies = 4;

    /// <summary>Metres from the ends of the street at which the camera stops.</summary>
    const float Edge = 9;

    static readonly Minion[] enemies = [Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieDidaDaZez_Rabid];
    static readonly string[] drops = ["Misc/BattleSupplyHpSmall[dropItem]", "Misc/AmmoPack Clip[dropItem]", "Misc/Beef[dropItem]",
        "Misc/ItemDropInventory[dropItem]"];

    /// <summary>What can be tried at L: a dash, then all there is, the last one of the table first.</summary>
    static readonly string[] things = [nameof(ItemId.icon_Skills_Dash_3), .. Sheet.Item.Instance.Rows.Reverse().Select(row => row._itemid),
        .. Sheet.Grenade.Instance.Rows.Reverse().Select(row => row._itemid)];

    /// <summary>Heroes' own weapons are called "icon_…".</summary>
    static readonly string newest = Sheet.Weapon.Instance.Rows.Last(row => row._itemid.StartsWith("weapon_", StringComparison.Ordinal))._itemid;

    static readonly Place[] hidden = [Place.subWeaponMinor, Place.armor, Place.pants, Place.shoes, Place.gloves, Place.belt, Place.assaultKit];

    /// <summary>One of each family that the heroes can hold; their own comes by itself.</summary>
    static ItemId[] Weapons(KQMHero.Name hero) =>
    [
        ItemId.weapon_SMG_MP5A5_3, ItemId.weapon_Pistol_M1911_3, ItemId.weapon_Rifle_M16_3, ItemId.weapon_Shotgun_M3_3,
        hero is KQMHero.Name.Vizoro or KQMHero.Name.Videro ? ItemId.weapon_HMG_GatlinhGun_3 : ItemId.weapon_Sniper_M40_3,
        ItemId.weapon_ShotGun_NailPunch_5, ItemId.weapon_Pistol_SpaceBlaster_5,
    ];

    [SceneSet] public float Length;
    KQBattleManager battle = null!;
    KQShellHero hero = null!;
    readonly List<KQGhostNPC> companions = [];
    KQMHero.Name name;
    int thing;
    long pressed;
    bool ran, learned = true;

    public override Troop[] troopsCalledOnlyOnce => [];

    /// <summary>The heroes come by themselves here, not two seconds into the stage.</summary>
    public override bool HeroAppearState => false;

    public override void AfterBattleManagerInitialized()
    {
        battle = BattleManager;
        (battle.cameraPrisoner!.left, battle.cameraPrisoner.right) = (Edge, Length - Edge);
    }

    public override IEnumerator sectionInitial()
    {
        Come(KQMHero.Name.Rizade);
        StartRoutine(SendEnemies());
        StartRoutine(LayDrops());
        yield break;
    }

    KQBackendDataOtherHero Card(KQMHero.Name name)
    {
        var worn = new Dictionary<Place, KQBackendDataItem?>
        {
            [Place.weaponMajor] = new(Weapons(name)[0]), [Place.weaponMinor] = new(ItemId.icon_Grenade_GrenadeBasic_3), [Place.subWeaponMajor] = new(things[0]),
        };
        foreach (var (place, weapon) in hidden.Zip([.. Weapons(name).Skip(1).Select(weapon => weapon.ToString()), newest])) worn[place] = new(weapon);
        var talents = Brivor.Instance.Model.heros.find(name)!.abilities.Select(talent => talent.id);
        return new KQBackendDataOtherHero { Name = name, Username = name.ToString(), Equipments = new(worn), Abilities = learned ? [.. talents] : [] };
    }

    KQShellHero Make(KQMHero.Name who, Vector3 place)
    {
        var made = battle.CreateHeroWithoutNetwork(Card(who))!;
        made.Position = place;
        return made;
    }

    void Come(KQMHero.Name who)
    {
        var old = battle.MyHero;
        var place = old.IsAlive() ? old.Position : new(Transform.Position.X, KQShell.Hip, 2.5f);
        old.OrNull()?._newFinTunnel(0);
        old.OrNull()?.despawn();
        name = who;
        hero = battle.MyHero = Make(who, place);
        hero.onStateChanged += (_, state) =>
            Answer($"{who} is now {state.GetType().Name}{(state is KQShellStateAction { name: var action } ? " " + action : "")}");
        foreach (var weapon in hero.dsWeaponSwitch.weapons) weapon.Fired += (_, _) => Answer("shot");
        Steer();
    }

    /// <summary>The interface shows this hero and what it carries now.</summary>
    void Steer()
    {
        battle.onShelled(hero);
        battle.BattleUISlots!.skill!.applyFury(hero);
        battle.AttackButton!.Initialize(hero);
    }

    void Answer(string what) => EventLog.Write($"{what}, {Clock.Frame - pressed} ticks after the press");

    protected override void OnUpdate()
    {
        if (Input.AnyKeyWentDown || Input.MouseWentDown(0)) (pressed, ran) = (Clock.Frame, false);
        if (hero.IsGone()) return;
        foreach (var companion in companions) companion.Update(Clock.Delta);
        if (!ran && hero.velocity.Length() > .5f)
        {
            ran = true;
            Answer("moves");
        }
        for (var key = Key.Digit1; key <= Key.Digit9; key++)
            if (Input.WentDown(key)) Take(key - Key.Digit1);
        if (Input.WentDown(Key.H)) Come((KQMHero.Name)(((int)name + 1) % 4));
        for (var key = Key.F1; key <= Key.F4; key++)
            if (Input.WentDown(key)) Come((KQMHero.Name)(key - Key.F1));
        if (Input.WentDown(Key.G))
        {
            learned = !learned;
            Come(name);
        }
        if (Input.WentDown(Key.T)) Bring(things[++thing % things.Length]);
        if (Input.WentDown(Key.F)) hero.fury.rate = 1;
        if (Input.WentDown(Key.B)) KnockDown();
        if (Input.WentDown(Key.N)) companions.Add(Companion());
    }

    void Take(int number)
    {
        if (number >= hero.dsWeaponSwitch.weapons.Length) return;
        hero.dsWeaponSwitch.index = number;
        hero.state = hero.stateWeaponSwitch;
        hero.slotItems[0] = hero.bSlot(hero.dsWeaponSwitch.weaponNow.item.id);      // J would change back otherwise
        Steer();
        EventLog.Write($"-- J is {hero.dsWeaponSwitch.weaponNow.item.id}");
    }

    void Bring(string id)
    {
        hero.slotItems[2] = hero.bSlot(id);
        Steer();
        EventLog.Write($"-- L is {id}");
    }

    void KnockDown()
    {
        var blow = new KQMAttack { damage = hero.healthMax * 20, tags = [KQMAttack.Tag.ignoreArmor, KQMAttack.Tag.mustHit],
            control = new(KQMControl.Type.blowaway, 0, 1) };
        hero.Hurt(new KQOffensive { attack = blow, position = hero.Position + Vector3.UnitX }, null);
    }

    KQGhostNPC Companion()
    {
        var mate = Make((KQMHero.Name)(((int)name + 1) % 4), hero.Position - new Vector3(3, 0, 0));
        mate.Owner = hero;
        var steers = new KQGhostNPC(mate, mate, 0, battle.itemsDroppedOnGround);
        steers.Start(.5f);
        return steers;
    }

    IEnumerator SendEnemies()
    {
        for (var i = 0; ; i++)
        {
            yield return new WaitSeconds(Arrival);
            if (battle.teamEnemy.Alives.Count >= MostEnemies) continue;
            var side = i % 3 == 2 ? -1 : 1;
            battle.CreateMinion(enemies[i % enemies.Length], battle.teamEnemy,
                hero.Position with { X = hero.Position.X + side * Apart, Z = Chance.Game.Range(1, 4) });
        }
    }

    IEnumerator LayDrops()
    {
        for (var i = 0; ; i++)
        {
            var place = hero.Position + new Vector3(DropsApart * (i % 2 == 0 ? 1 : -1), 0, .5f);
            if (MivolPoolPoolKit.spawn(Resources.Load<SceneObject>(drops[i % drops.Length]), place, 30) is { } drop)
            {
                drop.Get<KQItemDropInventory>()?.initialize(Brivor.Instance.Model.inventory.find(ItemId.weapon_Pistol_DE_3)!);
                battle.itemsDroppedOnGround.Add(drop.Get<KQItemDrop>()!);
            }
            yield return new WaitSeconds(6);
        }
    }
}
