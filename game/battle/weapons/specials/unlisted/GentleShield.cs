/*
 * Drops the control from melee attacks when they are set up; others keep theirs.
 */
using Sheet;

namespace WeaponSpecials.Unlisted;

/// <summary>Its blows push nobody away.</summary>
class GentleShield : WeaponSpecial
{
    public override void Attach(WeaponRow row, KQMAttack attack)
    {
        if (attack.tags.Contains(KQMAttack.Tag.melee)) attack.control = null;
    }
}
