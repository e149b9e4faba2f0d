/*
 * One explosion, built from the row at Attach, serves all critical hits; each also raises the fury
 * rate if the killer is a hero.
 */
using KQSheet;
using Sheet;

namespace WeaponSpecials;

/// <summary>Critical hits burst into a rainbow and charge the wielder's fury.</summary>
class RainbowExplosion : WeaponSpecial
{
    const float SecondsBetween = 0.1f, SecondsHurt = 2;

    public override void Attach(WeaponRow row, KQMAttack attack)
    {
        var explosion = new KQMAttack
        {
            damage = Cells.Number(row, row._abilitydamage) * 100,
            radius = Cells.Number(row, row._value_2),
            control = new KQMControl(KQMControl.Type.hurt, SecondsHurt, 1),
            tags = [KQMAttack.Tag.explode, KQMAttack.Tag.ignoreArmor],
        };
        // The cell holds a percentage: 5 adds 0.05 to the rate.
        var fury = Cells.Number(row, row._value) / 100;
        // The wait starts before the critical check, so an ordinary hit uses it up too.
        attack.Hit = HitCooldown(SecondsBetween, e =>
        {
            if (!e.Result.criticalStrike) return;
            if (e.Killer is KQShellHero hero) hero.fury.rate += fury;
            CastAtVictim(e, explosion);
            KQPool.spawnFx("FX_Rainbow_Explosion", e.Victim!.Position);
        });
    }
}
