using Sheet;

namespace WeaponSpecials.Unlisted;

/// <summary>Critical hits burst and hurt everybody around as much again.</summary>
class PlasmaBurst : WeaponSpecial
{
    public override void Attach(WeaponRow row, KQMAttack attack) => attack.Hit = e =>
    {
        if (!e.Result.criticalStrike) return;
        CastAtVictim(e, new KQMAttack
        {
            damage = attack.damage,
            tags = [KQMAttack.Tag.explode],
            FxHitName = "FX_PlasmaBolt_explosion",
        });
    };
}
