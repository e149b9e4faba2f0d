/*
 * Each hit replaces the killer's speed buff with a fresh one, so quick hits prolong the run
 * instead of piling up.
 */
namespace KQSheet;

/// <summary>Who hits runs.</summary>
static class SpeedBurst
{
    const float Seconds = 1, Factor = 1.5f;

    public static void Attach(KQMAttack attack) => attack.Hit = e =>
    {
        e.Killer!.RemoveAllBuffWithId(e.Killer, KQMBuff.Ids.MovingSpeedScaller);
        e.Killer.AddBuff(e.Killer, new KQMBuff(KQMBuff.Ids.MovingSpeedScaller) { duration = Seconds, value = Factor });
    };
}
