public partial class KQMAttack
{
    /// <summary>Properties of an attack: its weapon, its kind of damage, its series, its favourite victims.</summary>
    public enum Tag
    {
        none, hammer, hammerLast, gun, melee, ignoreArmor, corrosion, explode, fire, buff, warmup, subweapon, poision,
        didadazez, orvik, chobby, babe, badass, boss, blade, gunBladeLast, sniper, pistol, smg, hmg, shotgun, rifle,
        grenade, railgun, worldestroyer, CherryTurret, mustHit, removeObstacle, contact, NoStuck, bullet, ZombieKiller,
        HumanKiller, Bio, EliteKiller, MachineKiller, GunBlade, Shield, CriticalStrikeWhenOppositeWhenFaintStar,
    }

    /// <summary>The kind of hit effect.</summary>
    public enum FxType
    {
        none, bullet, blade,
    }
}
