/*
 * Each launch swaps the wielder's damage buff for a bigger one, up to a limit from the row. The
 * buff itself is the memory: once it runs out, the next shot starts from the first step again.
 */
using KQSheet;
using Sheet;

namespace WeaponSpecials;

/// <summary>The longer it fires without a break, the more it hurts.</summary>
class SustainedFire : WeaponSpecial
{
    const float SecondsOfBreak = 1;

    public override void Attach(WeaponRow row, KQMAttack attack)
    {
        attack.Launch = e =>
        {
            if (e.Killer is not KQShell wielder) return;
            var most = Cells.NumberOr(row._value_2);
            // One shot's share of the limit: with a limit of 50, a cooldown of 0.1 and 5 seconds
            // to build up, each shot adds 1.
            var bonus = most * attack.cooldown / Cells.NumberOr(row._value, 1);
            // His own: friends may fire the same gun.
            if (wielder.buffes.FirstOrDefault(buff => buff.data.Description == row._name) is { } last)
            {
                wielder.RemoveBuff(last);
                bonus += last.data.value;
            }
            wielder.AddBuff(wielder, new KQMBuff(KQMBuff.Ids.Attribute)
            {
                value = Math.Min(bonus, most),
                duration = SecondsOfBreak,
                prfabFxAttachFileName = "FX_PlusDamage",
                Description = row._name,
                AttributeGroup = KQMAttribute.Group.increase_damage_percent,
                IconPath = "InventoryIcon/" + row._icon,
            });
        };
    }
}
