/// <summary>
/// A machine that a hero has called: it is as strong as its owner makes it, knows and carries what its owner does, fights in
/// its owner's name, and nothing pushes it about.
/// </summary>
public abstract class KQShellMinionSummoned : KQShellMinion
{
    /// <summary>The talent that has called it, and which of its numbers is the share of the owner's health.</summary>
    protected abstract KQMAbility.Ids Talent { get; }
    protected abstract int HealthNumber { get; }

    /// <summary>What it does when somebody tries to knock it over.</summary>
    protected abstract IKQShellState Answer { get; }

    public override bool BeCameraPrisoned { get => false; set { } }
    public override bool contains(KQMBuff.Ids buff) => base.contains(buff) || (Owner?.contains(buff) ?? false);

    /// <summary>Who hurries its owner hurries it, too: both together would make it twice as quick.</summary>
    public override float value(KQMBuff.Ids buff)
    {
        var (own, owners) = (base.value(buff), Owner?.value(buff) ?? 0);
        return buff == KQMBuff.Ids.PepperTheWorld ? MathF.Max(own, owners) : own + owners;
    }

    public override float value(KQMAttribute.Group attributeGroup) => base.value(attributeGroup) + (Owner?.value(attributeGroup) ?? 0);

    public override int healthMax =>
        Owner is { } owner ? (int)((Hub.Model.Talents.Find(Talent)?.Numbers(HealthNumber) ?? 1) * owner.Hp.max) : base.healthMax;

    protected IKQMAttack OwnersAttack(KQModel.Attack id, int number, KQAudio.Group bang = KQAudio.Group.none) =>
        SummonedAttack.Of(id, number, Talent, Owner as KQShellHero, bang);

    /// <summary>How much harder its own blows are than their rows say.</summary>
    protected float OwnersStrength(int number) => Owner is KQShellHero { backendHero: { } card } hero
        ? (hero.GetAbility(Talent)?.Numbers(number) ?? 0) * KQFormula.AverageRareAttack(card) / KQFormula.StandardDamage : 1;

    /// <summary>Its hits are its owner's hits.</summary>
    public override void WhenEnemyHurt(object? sender, KQAttackArgs report)
    {
        base.WhenEnemyHurt(sender, report);
        if (Owner is not KQBattle.IHitCallback owner) return;
        var killer = report.Killer;
        report.Killer = Owner;
        owner.Hit(report);
        report.Killer = killer;
    }

    public override void toControlState(KQMControl? control, Vector3 position)
    {
        if (Dead) state = stateDead;
        else if (control != null && state != Answer) state = Answer;
    }

    /// <summary>The last it does for its owner.</summary>
    protected void BlowUp(float seen)
    {
        var attack = Attack("CherryTurretExplode");
        EventLog.Write($"{LogName} strikes with {attack.id} after {seen / Clock.Step:0} ticks");
        KQPool.spawnFx("ExplodeGround00", PositionFeet);
        KQAudio.SpawnAudioSource(Position, KQAudio.Group.explode);
        KQBattle.CastAndSend(Position, new KQShellOffensive(attack, this), this);
        despawn();
    }
}
