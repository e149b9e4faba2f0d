using Sheet;

namespace KQSheet;

/// <summary>Whoever is hit blows up in pink.</summary>
static class PinkExplosion
{
    public static void Attach(WeaponRow row, KQMAttack attack) => attack.Hit = WeaponSpecials.HitCooldown(row, e =>
    {
        WeaponSpecials.CastAtVictim(e, new KQMAttack { damage = WeaponSpecials.AbilityDamage(row), tags = [KQMAttack.Tag.explode] });
        KQPool.spawnFx("FX_LittlePinkBadass_Hit_Big", e.Victim!.Position);
    });
}
