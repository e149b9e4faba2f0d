using Sheet;

namespace KQSheet;

/// <summary>Now and then a hit throws its victim back.</summary>
static class ForcedRepel
{
    public static void Attach(WeaponRow row, KQMAttack attack) => attack.Hit = WeaponSpecials.HitCooldown(row, e =>
    {
        var push = new KQMAttack { control = new KQMControl(KQMControl.Type.repel, 0, 1) };
        e.Victim!.Hurt(new KQShellOffensive(push, e.Killer), e);
        e.HitCallback?.Hit(e);
    });
}
