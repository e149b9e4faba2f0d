/*
 * Lists the units that table cells refer to by name, as the enemy columns of a stage do through
 * Cells.AllNamed, so a member can't be renamed without the cells that use it.
 */
namespace KQModel;

/// <summary>The kinds of fighting units. The name is the row id and, for most, the name of the unit's template.</summary>
public enum Minion
{
    /// <summary>
    /// As the first member, none is 0 and so the default value; KQMSheetTableItem gives it for
    /// items without a minion.
    /// </summary>
    none, Hero, Defencee, Escortee, boss_Zorori, boss_Zorori_Story, boss_MrDivuv, boss_Ziroruz, boss_Ziroruz_Story,
    boss_Vadiz, EliteBabe_chainsaw, EliteBadass_gatling, EliteBadass_melee, EliteChobby_melee, EliteChobby_ranged,
    EliteDidaDaZez, ShadowAssasin, ShadowBabe_Katana, ShadowBadass_gatling, ShadowBadass_melee, ShadowChobby_melee,
    ShadowChobby_ranged, ShadowOrvik, ShadowDidaDaZez, ZombieBabe_Katana, ZombieBadass_gatling, ZombieBadass_melee,
    ZombieChobby_melee, ZombieChobby_ranged, ZombieOrvik, ZombieOrvik_diddy, ZombieOrvik_diddyPolice,
    ZombieSkullAttack, ZombieSkullDefence, ZombieSkullRefection, ZombieSkullSpeed, ZombieDidaDaZez, CherryTurret,
    CopsTurret, storySherif, ZombieOrvik_mango, PoliceDidaDaZez_pistol, PoliceDidaDaZez_baton, PoliceChobby,
    PoliceBabe_katana, PoliceBadass_melee, PoliceOrvik, PoliceBabe_chainsaw, PoliceBabe_rifle, PoliceBadass_gatling,
    CherryTitan, Sherif_SpacePirate, ZombieChobbyRangedTurret, Tentacle, pet_chicken_Normal, pet_chicken_Scar,
    slave_pet_chicken_Bigger, slave_pet_chicken_Huge, ChobbyRapid, ZombieDidaDaZez_Rabid, sheriff_Badass,
    /// <summary>
    /// Numbers follow position: a member added at the end leaves the others as they are, one put in
    /// between shifts those after it.
    /// </summary>
    ZombieBadass_axe, Spiderling, ZombieChobby_hook,
}
