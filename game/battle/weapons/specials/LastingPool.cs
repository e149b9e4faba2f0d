/*
 * Each hit that HitCooldown lets through starts a repeating attack at the victim's place, with
 * numbers from the row, and shows the pool's effect there. Subclasses change only the look and the
 * tags.
 */
using KQSheet;
using Sheet;

namespace WeaponSpecials;

/// <summary>A hit leaves a pool that hurts and slows whoever stands in it.</summary>
class LastingPool : WeaponSpecial
{
    const float Radius = 2, SecondsSlowed = 1, FeetBelowUnit = 0.9f;

    protected virtual string Effect => "fxPoisionPool";
    protected virtual KQMAttack.Tag[] Tags => [KQMAttack.Tag.poision, KQMAttack.Tag.Bio, KQMAttack.Tag.ignoreArmor, KQMAttack.Tag.NoStuck];

    public override void Attach(WeaponRow row, KQMAttack attack) => attack.Hit = HitCooldown(row, e =>
    {
        var lasting = Cells.NumberOr(row._value);
        // Seconds between two strikes. The division below is cut to a whole number: 5 seconds with
        // a tick of 2 give 2 strikes, and a tick longer than the whole time still gives 1.
        var tick = Cells.NumberOr(row._value_3);
        var pool = new KQMAttack
        {
            damage = AbilityDamage(row),
            cooldown = tick,
            radius = Radius,

            // A clip of 0 would strike for ever.
            clip = tick > 0 ? Math.Max(1, (int)(lasting / tick)) : 1,
            tags = [.. Tags],
            buffsAttach =
            [
                new KQMBuff(KQMBuff.Ids.MovingSpeedScaller)
                {
                    value = Cells.NumberOr(row._value_2) / 100,
                    duration = SecondsSlowed,
                    prfabFxAttachFileName = "FX_Poison_S",
                },
            ],
        };
        var place = e.Victim!.Position;
        KQBattle.RepeatingAttack(new KQShellOffensive(pool, e.Killer), place, e.HitCallback);
        KQPool.spawnFx(Effect, place - Vector3.UnitY * FeetBelowUnit);
    });
}
