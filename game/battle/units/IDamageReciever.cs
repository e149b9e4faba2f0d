namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>Whoever stands behind a hurt-box.</summary>
public interface IDamageReciever
{
    MivolAttackFormula.Result Hurt(IKQOffensive offensive);
}
