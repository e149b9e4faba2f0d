using KQSheet;
using Sheet;

namespace WeaponSpecials;

/// <summary>What a weapon does besides hurting. The cell "special" of its row names the class.</summary>
abstract class WeaponSpecial
{
    /// <summary>A buff that stops every special of its carrier for a while.</summary>
    const KQMBuff.Ids Waiting = KQMBuff.Ids.WeaponCooldown;

    /// <summary>Each attack of that row has a special of its own, which all who carry the weapon share.</summary>
    public abstract void Attach(WeaponRow row, KQMAttack attack);

    /// <summary>Damage points of the row's ability.</summary>
    protected static float AbilityDamage(WeaponRow row) => Cells.NumberOr(row._abilitydamage) * 100;

    /// <summary>
    /// Lets the effect happen at most once in that many seconds, fewer for a wielder who charges faster. The wait is the
    /// wielder's: it holds back the specials of all weapons together.
    /// </summary>
    protected static Action<KQAttackArgs> HitCooldown(float cooldown, Action<KQAttackArgs> callback) => e =>
    {
        if (e.Killer is not { } wielder || wielder.contains(Waiting)) return;
        var charge = wielder.value(KQMAttribute.Group.increase_charge_percent) * 0.01f + 1;
        wielder.AddBuff(wielder, new KQMBuff(Waiting) { duration = cooldown / charge });
        callback(e);
    };

    protected static Action<KQAttackArgs> HitCooldown(WeaponRow row, Action<KQAttackArgs> callback) =>
        HitCooldown(Cells.NumberOr(row._abilitycooldown), callback);

    protected static void CastAtVictim(KQAttackArgs e, KQMAttack attack) =>
        KQBattle.CastAndSend(e.Victim!.Position, new KQShellOffensive(attack, e.Killer), e.HitCallback);
}
