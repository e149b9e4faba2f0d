// The library's own way to fight, simpler than this game's. Scenes may wire it; the units of the game don't.

public interface IMivolAttackOffensive
{
    /// <summary>
    /// May be rolled anew at each read, as MivolAttack does, so read it once for a blow.
    /// </summary>
    float damage { get; }
    float penetration { get; }
    float criticalStrikeChance { get; }
    float criticalStrikeScale { get; }
    IKQTeamMember? member { get; }
    string? control { get; }
    string[] tags { get; }
    Vector3 force { get; }
    bool showDamage { get; }
    Transform tra { get; }
    Vector3 position { get; }
    bool contains(string tag);
    float value(string tag);
}

public interface IMivolAttackDefensive
{
    IMivolRadio hp { get; }
    float point { get; }
    /// <summary>
    /// Works as a divisor: 100 halves a blow that has no penetration.
    /// </summary>
    float resistence { get; }
    /// <summary>
    /// Flat points, taken off after resistence has done its part.
    /// </summary>
    float reduction { get; }
    string[] tags { get; }
    Transform tra { get; }
    bool inControl { get; }
    KQBuff? buffAdd(string name);
    bool contains(string name);
}

public abstract class MivolAttack : Component, IMivolAttackOffensive
{
    [SceneSet] public MivolHVSCondition? conditionReact;
    [SceneSet] public string[] _tags = [];
    [SceneSet] public bool _showDamage;
    /// <summary>
    /// With these numbers a blow starts at 30 and gains up to 10 from the roll.
    /// </summary>
    [SceneSet] public float damageBase = 30, damageNoise = 10, whiteCriticalStrikeChance = .08f;
    [SceneSet] public SceneObject? onReact;

    /// <summary>Spawned on whatever was hit.</summary>
    [SceneSet] public MivolHVSActionSpawn[] attachments = [];

    public abstract KQAttackArgs report { get; }
    public abstract IKQTeamMember? member { get; }
    public abstract string? control { get; set; }
    public abstract bool contains(string tag);
    public abstract float value(string tag);

    /// <summary>Another one each time.</summary>
    public virtual float damage => damageBase + Chance.Game.Value * damageNoise;
    public virtual float penetration { get; set; }
    public virtual float criticalStrikeChance => whiteCriticalStrikeChance;
    public virtual float criticalStrikeScale { get; set; }
    public virtual string[] tags { get => _tags; set => _tags = value; }
    public virtual Vector3 position => Transform.Position;
    public Vector3 force { get; set; }
    public bool showDamage => _showDamage;
    public Transform tra => Transform;

    public virtual void react(IMivolAttackDefensive defensive)
    {
        conditionReact.OrNull()?.send();
        onReact.OrNull()?.SetActive(true);
        onReact.OrNull()?.SetActive(false);
    }

    public virtual void attach(Transform tra)
    {
        foreach (var attachment in attachments)
        {
            // The attachment itself is moved, since one set serves all targets. It has to stand at
            // the target before it runs, and it stays there until the next one.
            attachment.Transform.Position = tra.Position;
            attachment.execute();
        }
    }
}

public partial class MivolAttackFormula
{
    /// <summary>A critical strike ignores all protection.</summary>
    public static Result caculate(IMivolAttackOffensive offensive, IMivolAttackDefensive defensive)
    {
        // Rolls come in a fixed order: critical first, then whatever reading the damage draws,
        // then the seed. Changing the order changes the outcome of a seeded sequence.
        var critical = Chance.Game.Value < offensive.criticalStrikeChance;
        // Damage 40 against resistence 100 and reduction 5 gives 40 * 100 / 200 - 5 = 15; a
        // penetration of 50 raises it to about 21.7. Penetration must stay below resistence + 100,
        // or the divisor is no longer positive.
        var damage = critical
            ? offensive.damage * offensive.criticalStrikeScale
            : offensive.damage * 100 / (defensive.resistence + 100 - offensive.penetration) - defensive.reduction;
        // A reduction greater than the blow ends at 0, so protection never heals.
        return new Result { criticalStrike = critical, randomSeed = Chance.Game.Value, damage = MathF.Max(damage, 0) };
    }
}

/// <summary>Lets an attack strike what a cast has found, or what a condition has touched.</summary>
public class MivolHVSActionAttackSender : MivolHVSAction
{
    [SceneSet] public MivolHVSActionPhysicsCast? pc;
    [SceneSet] public MivolHVSConditionCollider? conditionCollider;
    [SceneSet] public MivolAttack? attack;

    public override void _execute()
    {
        base._execute();
        if (attack.IsGone()) return;
        // A living condition wins and yields its one collider; the cast is asked only without it,
        // and with neither there is nothing to strike.
        Collider?[] targets = conditionCollider.IsAlive() ? [conditionCollider.col] : pc.OrNull()?.colliders ?? [];
        // Targets may be empty or already gone, hence the check. Only the attachments reach them
        // from here: neither react nor the damage formula is called.
        foreach (var target in targets)
            if (target.IsAlive()) attack.attach(target.Transform);
    }
}
