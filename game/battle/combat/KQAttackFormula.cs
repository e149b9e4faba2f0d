/// <summary>Turns an attack and its victim into damage and a reaction.</summary>
public partial class KQAttackFormula : MivolAttackFormula
{
    /// <summary>So far the bare damage of the attack: talents, armour and chance are still to come.</summary>
    public static Result calculate(IKQOffensive offensive, IKQDefensive defensive) => new()
    {
        AttackData = offensive.attack,
        damage = offensive.attack.damage * offensive.DamageScaler,
        EffectedDamage = offensive.attack.damage * offensive.DamageScaler,
        Hits = offensive.BulletsPerShoot,
        control = offensive.attack.control,
        isHit = true,
        positionFrom = offensive.position,
    };
}
