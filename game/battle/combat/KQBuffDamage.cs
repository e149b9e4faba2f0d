/// <summary>Fire and poison: a buff that hurts its owner at an interval, in the name of who gave it.</summary>
public class KQBuffDamage : KQBuff, IKQOffensive
{
    /// <summary>
    /// A buff value of .25 thus makes an attack of 25 damage.
    /// </summary>
    const float DamageOfOne = 100;

    readonly IKQTeamMember owner;
    readonly float interval;
    readonly KQAttackArgs arg = new();
    /// <summary>
    /// Seconds since the last blow, so the first one comes only after a full interval.
    /// </summary>
    float counter;

    public KQBuffDamage(IKQTeamMember owner, IKQTeamMember? giver, KQMBuff data, KQMAttack.Tag[] tags) : base(data, owner, giver)
    {
        this.owner = owner;
        Shell = giver;
        // Taken once: the blows keep coming from here, even when the giver walks on.
        position = giver?.Position ?? owner.Position;
        HitCallback = giver as KQBattle.IHitCallback;
        var faster = 1 + (giver?.value(KQMAttribute.Group.increase_attack_speed_percent) ?? 0) / 100;
        var slower = 1 - (giver?.value(KQMAttribute.Group.reduceAttackSpeedPercent) ?? 0) / 100;
        // Settled once from the giver's stats. A cooldown of 1 second with 25 percent faster and
        // 50 percent slower gives 1 / 1.25 / .5 = 1.6 seconds. The floor keeps a slowdown of 100
        // percent or more from dividing by zero or turning the interval negative.
        interval = data.IntervalCooldown / faster / MathF.Max(slower, .01f);
        attack = new KQMAttack { id = $"{data.id}", damage = data.value * DamageOfOne, tags = [.. tags, KQMAttack.Tag.NoStuck] };
        (arg.Killer, arg.Victim, arg.LaunchPosition, arg.HitCallback) = (giver, owner, owner.Position, HitCallback);
    }

    public IKQMAttack attack { get; }
    public IKQTeamMember? Shell { get; }
    public float DamageScaler => 1;
    public byte BulletsPerShoot => 1;
    public Vector3 position { get; }
    public KQBattle.IHitCallback? HitCallback { get; }
    public bool ShowNumber => true;

    public bool contains(KQMAbility.Ids ability) => Shell?.contains(ability) ?? false;
    public bool contains(KQMBuff.Ids buff) => Shell?.contains(buff) ?? false;
    public float value(KQMBuff.Ids buff) => Shell?.value(buff) ?? 0;

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        counter += deltaTime;
        if (counter <= interval) return;
        // Starting over from zero drops the surplus, so one long step deals a single blow.
        counter = 0;
        arg.Result = owner.Hurt(this, new KQAttackArgs { Description = "buff on fire", LaunchPosition = position });
        // The same report object goes out each time with a new Result; a listener that keeps it
        // will see it change.
        HitCallback?.Hit(arg);
        if (data.id == KQMBuff.Ids.Poision) (owner as KQShellHero)?.HearPoison();
    }
}
