/// <summary>Stands for whoever can be hit in a wired scene. What a blow does is up to who derives from it.</summary>
public class MivolHVSConditionAttackReceiver : MivolHVSCondition
{
    public record struct HurtResult(int hp, int damage, Vector3 lookAt, float randomSeed, float force, bool showDamage, string? control);

    public void hurtWith(KQAttackArgs report, IMivolAttackOffensive attack) { }
    public void hurtResult(HurtResult result, MivolAttack attack) { }
    public void hurtExecute(HurtResult result) { }
    public virtual void conditionSend(HurtResult result) { }
}
