using Sheet;

namespace KQSheet;

/// <summary>Its blows may stun a moment longer.</summary>
static class ExtraStagger
{
    public static void Attach(WeaponRow row, KQMAttack attack)
    {
        if (row._melee.Length == 0) return;
        var stagger = new KQMAttack
        {
            control = new KQMControl(KQMControl.Type.hurt, Cells.Number(row, row._value), Cells.Number(row, row._abilitychance)),
        };
        attack.Hit = e => e.Victim!.Hurt(new KQShellOffensive(stagger, e.Killer is KQShell ? e.Killer : null), e);
    }
}
