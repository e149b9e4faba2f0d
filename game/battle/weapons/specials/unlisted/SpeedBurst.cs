/*
 * Each hit first removes the killer's earlier speed buff and then adds a new one, so the run is
 * renewed and not multiplied.
 */
using Sheet;

namespace WeaponSpecials.Unlisted;

/// <summary>Who hits runs.</summary>
class SpeedBurst : WeaponSpecial
{
    const float Seconds = 1, Factor = 1.5f;

    public override void Attach(WeaponRow row, KQMAttack attack) => attack.Hit = e =>
    {
        e.Killer!.RemoveAllBuffWithId(e.Killer, KQMBuff.Ids.MovingSpeedScaller);
        e.Killer.AddBuff(e.Killer, new KQMBuff(KQMBuff.Ids.MovingSpeedScaller) { duration = Seconds, value = Factor });
    };
}
