/*
 * A hurt control whose length and chance come from the row is built once, and the Hit hook applies
 * that same one to each victim.
 */
using KQSheet;
using Sheet;

namespace WeaponSpecials;

/// <summary>Its blows may stun a moment longer.</summary>
class ExtraStagger : WeaponSpecial
{
    public override void Attach(WeaponRow row, KQMAttack attack)
    {
        var stagger = new KQMAttack
        {
            control = new KQMControl(KQMControl.Type.hurt, Cells.Number(row, row._value), Cells.Number(row, row._abilitychance)),
        };
        attack.Hit = e => e.Victim!.Hurt(new KQShellOffensive(stagger, e.Killer is KQShell ? e.Killer : null), e);
    }
}
