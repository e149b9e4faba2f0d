/*
 * Puts a hero under the player's control and logs how long each press takes to show. Come makes
 * the hero, hangs listeners on his states and weapons, and gives him a ghost that takes this
 * component as its input. OnUpdate notes the frame of a press, lets the ghost and the companions
 * think, and then handles the keys for trying things out. Answer measures from that noted frame,
 * whoever calls it. Two endless routines started after the first hero, SendEnemies and LayDrops,
 * place their enemies and pickups around whichever hero is present.
 */
using System.Collections;
using System.Numerics;
using Engine;
using KQModel;
using Place = KQBackendHeroSlot.Name;

namespace Content.Scenes;

/// <summary>
/// Lets the player try a hero, and says after how many ticks each press has an effect. Arrows or stick: run; M or the mouse:
/// attack; J K L: the three things; Space: the ultimate. 1 to 9: the weapons, its own last; H: another hero; T: another thing at L;
/// F: full fury; B: down; N: a companion comes.
/// </summary>
sealed class HeroRange : Component, IKQInput, IKQInputStick
{
    /// <summary>Metres from the hero at which enemies appear and pickups lie, and seconds between two enemies.</summary>
    const float Apart = 7, DropsApart = 2.5f, Arrival = 2.5f;
    const int MostEnemies = 4;

    static readonly Minion[] enemies = [Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez, Minion.ZombieOrvik, Minion.ZombieDidaDaZez_Rabid];
    static readonly string[] drops = ["Misc/BattleSupplyHpSmall[dropItem]", "Misc/AmmoPack Clip[dropItem]", "Misc/Beef[dropItem]", "Misc/ItemDropInventory[dropItem]"];

    /// <summary>What can be tried at L.</summary>
    static readonly ItemId[] things = [ItemId.icon_Skills_Dash_3, ItemId.icon_Food_Meron_3, ItemId.icon_Potion_HpGoodIceTea_4, ItemId.icon_Skills_Reload_3, ItemId.icon_Food_Donut_4];

    /// <summary>
    /// Equipment places borrowed to carry the further weapons, in the order of Weapons.
    /// </summary>
    static readonly Place[] hidden = [Place.subWeaponMinor, Place.armor, Place.pants, Place.shoes, Place.gloves, Place.belt, Place.assaultKit];

    /// <summary>One of each family that the heroes can hold; their own comes by itself.</summary>
    static ItemId[] Weapons(KQMHero.Name hero) =>
    [
        ItemId.weapon_SMG_MP5A5_3, ItemId.weapon_Pistol_M1911_3, ItemId.weapon_Rifle_M16_3, ItemId.weapon_Shotgun_M3_3,
        hero is KQMHero.Name.Vizoro or KQMHero.Name.Videro ? ItemId.weapon_HMG_GatlinhGun_3 : ItemId.weapon_Sniper_M40_3,
        ItemId.weapon_ShotGun_NailPunch_5, ItemId.weapon_Pistol_SpaceBlaster_5,
    ];

    [SceneSet(Needed = true)] public KQBattleManager? Battle;
    KQShellHero hero = null!;
    KQGhostPlayer ghost = null!;
    readonly List<KQGhostNPC> companions = [];
    KQMHero.Name name;
    int thing;
    /// <summary>
    /// Frame of the latest press, and whether running has been reported since; a new press resets
    /// both.
    /// </summary>
    long pressed;
    bool ran;

    IKQInputStick? IKQInput.attack => null;
    IKQInputStick IKQInput.move => this;
    bool IKQInput.attackInputEnabled { get; set; } = true;
    Vector2 IKQInputStick.axis => default;

    protected override void OnStart()
    {
        Come(KQMHero.Name.Rizade);
        StartRoutine(SendEnemies());
        StartRoutine(LayDrops());
    }

    static KQBackendDataOtherHero Card(KQMHero.Name name)
    {
        var worn = new Dictionary<Place, KQBackendDataItem?>
        {
            [Place.weaponMajor] = new(Weapons(name)[0]), [Place.weaponMinor] = new(ItemId.icon_Grenade_GrenadeBasic_3), [Place.subWeaponMajor] = new(things[0]),
        };
        // The first weapon is already in weaponMajor. Zip ends with the shorter list: six weapons
        // are left for seven places, so assaultKit stays out.
        foreach (var (place, weapon) in hidden.Zip(Weapons(name).Skip(1))) worn[place] = new(weapon);
        return new KQBackendDataOtherHero { Name = name, Username = name.ToString(), Equipments = new(worn) };
    }

    KQShellHero Make(KQMHero.Name who, Vector3 place)
    {
        var made = Battle!.CreateHeroWithoutNetwork(Card(who))!;
        made.Position = place;
        return made;
    }

    /// <summary>
    /// Replaces the hero where he stands. The place is read before the old one despawns; on the
    /// first call there is none, and this object's x serves. Listeners, buttons and ghost belong to
    /// one hero, so all are made anew.
    /// </summary>
    void Come(KQMHero.Name who)
    {
        var place = hero.IsAlive() ? hero.Position : new(Transform.Position.X, KQShell.Hip, 2.5f);
        if (hero.IsAlive()) hero.despawn();
        name = who;
        hero = Battle!.MyHero = Make(who, place);
        hero.pathfinding = false;
        foreach (var slot in hero.slotItems) Show(slot);
        hero.onStateChanged += (_, state) => Answer($"{who} is now {state.GetType().Name}{(state is KQShellStateAction { name: var action } ? " " + action : "")}");
        foreach (var weapon in hero.dsWeaponSwitch.weapons) weapon.Fired += (_, _) => Answer("shot");
        ghost = new KQGhostPlayer(hero);
        ghost.setMyPlayerInput(this);
    }

    /// <summary>A button without a picture, always ready.</summary>
    void Show(KQMSlot? slot)
    {
        var button = new SceneObject("Button", Object);
        button.Add<Button>();
        button.Add<KQBattleUiSlot>().data = slot;
    }

    /// <summary>
    /// A press at frame 100 and a shot at 104 give 4 ticks. Events that no press caused are also
    /// measured from the latest press.
    /// </summary>
    void Answer(string what) => EventLog.Write($"{what}, {Clock.Frame - pressed} ticks after the press");

    protected override void OnUpdate()
    {
        // Must come before the ghost thinks, so that an effect in the same tick counts from this
        // press and reads 0.
        if (Input.AnyKeyWentDown || Input.MouseWentDown(0)) (pressed, ran) = (Clock.Frame, false);
        if (Input.MouseWentDown(0)) hero.AttackAllowed = true;
        if (Input.MouseWentUp(0)) hero.CeasefireCounter.Reset();
        ghost.think();
        foreach (var companion in companions) companion.Update(Clock.Delta);
        // Speed above half a metre a second counts as running, and is reported once for each
        // press.
        if (!ran && hero.velocity.Length() > .5f)
        {
            ran = true;
            Answer("moves");
        }
        for (var key = Key.Digit1; key <= Key.Digit9; key++)
            if (Input.WentDown(key)) Take(key - Key.Digit1);
        // Goes round the values 0 to 3: after 3 comes 0.
        if (Input.WentDown(Key.H)) Come((KQMHero.Name)(((int)name + 1) % 4));
        // Counts up before it reads, because things[0] is already worn at the start: the first T
        // brings things[1].
        if (Input.WentDown(Key.T)) Bring(things[++thing % things.Length]);
        if (Input.WentDown(Key.F)) hero.fury.rate = 1;
        // Asked after F, so both keys in one tick already work.
        if (Input.WentDown(Key.Space) && hero.fury.rate >= 1) hero.slotUse(hero.slotAbility);
        if (Input.WentDown(Key.B)) KnockDown();
        if (Input.WentDown(Key.N)) companions.Add(Companion());
        Transform.Position = Transform.Position with { X = hero.Position.X };
    }

    /// <summary>
    /// Counts from 0, so key 1 gives 0; keys beyond the hero's weapons do nothing. The index is set
    /// before the state, so that the switch begins with the new weapon chosen.
    /// </summary>
    void Take(int number)
    {
        if (number >= hero.dsWeaponSwitch.weapons.Length) return;
        hero.dsWeaponSwitch.index = number;
        hero.state = hero.stateWeaponSwitch;
        EventLog.Write($"-- {hero.dsWeaponSwitch.weaponNow.item.id}");
    }

    void Bring(ItemId id)
    {
        // J, K and L are slots 0, 1 and 2. A button holds the slot object and not its number, so
        // the new slot needs a button of its own.
        hero.slotItems[2] = hero.bSlot(id.ToString());
        Show(hero.slotItems[2]);
        EventLog.Write($"-- L is {id}");
    }

    /// <summary>
    /// The damage follows the hero's full health: with 100 it is 2000. The blow is placed one metre
    /// to his right.
    /// </summary>
    void KnockDown()
    {
        var blow = new KQMAttack { damage = hero.healthMax * 20, tags = [KQMAttack.Tag.ignoreArmor, KQMAttack.Tag.mustHit], control = new(KQMControl.Type.blowaway, 0, 1) };
        hero.Hurt(new KQOffensive { attack = blow, position = hero.Position + Vector3.UnitX }, null);
    }

    /// <summary>
    /// The next hero in the round, three metres to the left, owned by the present one. He gets the
    /// battle's list of dropped items, to which LayDrops adds.
    /// </summary>
    KQGhostNPC Companion()
    {
        var mate = Make((KQMHero.Name)(((int)name + 1) % 4), hero.Position - new Vector3(3, 0, 0));
        mate.Owner = hero;
        var steers = new KQGhostNPC(mate, mate, 0, Battle!.itemsDroppedOnGround);
        steers.Start(.5f);
        return steers;
    }

    IEnumerator SendEnemies()
    {
        for (var i = 0; ; i++)
        {
            yield return new WaitSeconds(Arrival);
            // The loop still counts up when it skips, so kind and side move on while the street is
            // full.
            if (Battle!.teamEnemy.Alives.Count >= MostEnemies) continue;
            // Every third enemy comes from the left: i = 2, 5, 8.
            var side = i % 3 == 2 ? -1 : 1;
            Battle.CreateMinion(enemies[i % enemies.Length], Battle.teamEnemy, hero.Position with { X = hero.Position.X + side * Apart, Z = Chance.Game.Range(1, 4) });
        }
    }

    IEnumerator LayDrops()
    {
        for (var i = 0; ; i++)
        {
            var place = hero.Position + new Vector3(DropsApart * (i % 2 == 0 ? 1 : -1), 0, .5f);
            if (MivolPoolPoolKit.spawn(Resources.Load<SceneObject>(drops[i % drops.Length]), place, 30) is { } drop)
            {
                // Only a drop that carries an inventory item has this component; the others need
                // no filling.
                drop.Get<KQItemDropInventory>()?.initialize(Brivor.Instance.Model.inventory.find(ItemId.weapon_Pistol_DE_3)!);
                Battle!.itemsDroppedOnGround.Add(drop.Get<KQItemDrop>()!);
            }
            yield return new WaitSeconds(6);
        }
    }
}
