/*
 * Each hit that HitCooldown lets through casts an explosion at the victim, with damage from the
 * row, and shows its effect there.
 */
using Sheet;

namespace WeaponSpecials;

/// <summary>Whoever is hit blows up in pink.</summary>
class PinkExplosion : WeaponSpecial
{
    public override void Attach(WeaponRow row, KQMAttack attack) => attack.Hit = HitCooldown(row, e =>
    {
        CastAtVictim(e, new KQMAttack { damage = AbilityDamage(row), tags = [KQMAttack.Tag.explode] });
        KQPool.spawnFx("FX_LittlePinkBadass_Hit_Big", e.Victim!.Position);
    });
}
