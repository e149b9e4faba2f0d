using Sheet;

namespace WeaponSpecials;

/// <summary>Now and then a hit throws its victim back.</summary>
class ForcedRepel : WeaponSpecial
{
    public override void Attach(WeaponRow row, KQMAttack attack) => attack.Hit = HitCooldown(row, e =>
    {
        var push = new KQMAttack { control = new KQMControl(KQMControl.Type.repel, 0, 1) };
        e.Victim!.Hurt(new KQShellOffensive(push, e.Killer), e);
        e.HitCallback?.Hit(e);
    });
}
