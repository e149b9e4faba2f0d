using Sheet;

namespace KQSheet;

/// <summary>Which weapons do more than hurt.</summary>
static class WeaponSpecials
{
    /// <summary>A buff that stops every special of its carrier for a while.</summary>
    const KQMBuff.Ids Waiting = KQMBuff.Ids.WeaponCooldown;

    public static void Attach(WeaponRow row, KQMAttack attack)
    {
        switch (row._itemid)
        {
            case "weapon_Pistol_LittePinkBadAss_5": PinkExplosion.Attach(row, attack); break;
            case "icon_Weapon_VidovEX_CrazyShield_4": GentleShield.Attach(attack); break;
            case "weapon_Pistol_PlasmaPistol_5": PlasmaBurst.Attach(attack); break;
            case "weapon_SMG_Schlagwelle_4": SpeedBurst.Attach(attack); break;
            case "weapon_ShotGun_RiotChampion_4": ForcedRepel.Attach(row, attack); break;
            case "weapon_Rifle_XM2000_4":
            case "weapon_Rifle_TheOuterSquad": HomingRocket.Attach(row, attack); break;
            case "weapon_Sniper_SpitterRifle_5": LastingPool.Attach(row, attack, LastingPool.Poison); break;
            case "weapon_SMG_GoldenFiremen_5": LastingPool.Attach(row, attack, LastingPool.Puddle); break;
            case "weapon_HMG_CCondor_4": SustainedFire.Attach(row, attack); break;
            case "icon_Weapon_PepperEX_HomedefenseMelee_4": ExtraStagger.Attach(row, attack); break;
            case "icon_Weapon_CherryEX_MagicRod_5": RainbowExplosion.Attach(row, attack); break;
            case "icon_Weapon_PepperEX_MechanicalMelee_5": LaserBeam.Attach(row, attack); break;
        }
    }

    /// <summary>Damage points of the row's ability.</summary>
    public static float AbilityDamage(WeaponRow row) => Cells.NumberOr(row._abilitydamage) * 100;

    /// <summary>
    /// Lets the effect happen at most once in that many seconds, fewer for a wielder who charges faster. The wait is the
    /// wielder's: it holds back the specials of all weapons together.
    /// </summary>
    public static Action<KQAttackArgs> HitCooldown(float cooldown, Action<KQAttackArgs> callback) => e =>
    {
        if (e.Killer is not { } wielder || wielder.contains(Waiting)) return;
        var charge = wielder.value(KQMAttribute.Group.increase_charge_percent) * 0.01f + 1;
        wielder.AddBuff(wielder, new KQMBuff(Waiting) { duration = cooldown / charge });
        callback(e);
    };

    public static Action<KQAttackArgs> HitCooldown(WeaponRow row, Action<KQAttackArgs> callback) =>
        HitCooldown(Cells.NumberOr(row._abilitycooldown), callback);

    public static void CastAtVictim(KQAttackArgs e, KQMAttack attack) =>
        KQBattle.CastAndSend(e.Victim!.Position, new KQShellOffensive(attack, e.Killer), e.HitCallback);
}
