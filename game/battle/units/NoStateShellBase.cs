namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>
/// A fighter that is a plain object and drives a template's instance. What it does runs on the shared scheduler. The battle
/// advances it, and so its buffs, when it was made by the battle; who makes one himself may leave that out.
/// </summary>
public abstract class NoStateShellBase : IUpdater, IDamageReciever, IKQTeamMember, IKQDefensive
{
    /// <summary>Seconds between two looks at what the buffs do to its pace.</summary>
    const float RefreshInterval = 1;

    readonly List<KQBuff> BuffTmp = [], _buffes = [];
    readonly KQAttackArgs report = new();
    readonly MivolRadio _Hp = new();
    float counter1Sec;
    int bouncintNumberIndex;

    public event EventHandler<KQAttackArgs> Hurted = delegate { };

    /// <summary>Raised by the hit that empties its health, after the unit has reacted to it.</summary>
    public event EventHandler<KQAttackArgs> Died = delegate { };

    protected NoStateShellBase(KQAttackReceiver attackReciever, KQTeam team)
    {
        this.attackReciever = attackReciever;
        Team = team;
        team.join(Member);
        initializeAttackReciever();
    }

    /// <summary>For kinds that make their template when they are first asked for their hurt-box.</summary>
    protected NoStateShellBase(KQTeam team)
    {
        Team = team;
        team.join(Member);
        initializeAttackReciever();
    }

    void initializeAttackReciever()
    {
        attackReciever.Object.Layer = Team.layerReciever;
        (attackReciever.Owner, attackReciever.Reciever) = (Member, this);
        attackReciever.active = true;
    }

    /// <summary>Answers also while the unit is being made.</summary>
    public virtual KQAttackReceiver attackReciever { get; } = null!;
    public IKQTeamMember Member => this;
    public IKQDefensive Defensive => this;

    // What it carries

    /// <summary>With the battle's seconds, whatever the unit's own pace is.</summary>
    public virtual void Update(float deltaTime)
    {
        foreach (var buff in _buffes.ToArray()) buff.Update(deltaTime);
        BuffTmp.Clear();
        BuffTmp.AddRange(_buffes);
        foreach (var buff in BuffTmp)
        {
            if (buff.Running) continue;
            buff.End();
            _buffes.Remove(buff);
        }
        counter1Sec += deltaTime;
        if (counter1Sec <= RefreshInterval) return;
        counter1Sec = 0;
        buffRefresh();
    }

    void buffRefresh() => TimeSpeed = KQShell.GetTimeSpeedScaler(Member);

    public KQBuff? AddBuff(IKQTeamMember? giver, KQMBuff data)
    {
        if (KQBuff.Create(Member, data, giver) is not { } buff) return null;
        buff.Reset();
        _buffes.Add(buff);
        buffRefresh();
        return buff;
    }

    public void RemoveBuff(KQBuff buff)
    {
        buff.End();
        _buffes.Remove(buff);
        buffRefresh();
    }

    public void RemoveAllBuffWithId(IKQTeamMember? sender, KQMBuff.Ids buffName)
    {
        foreach (var buff in _buffes)
            if (buff.data.id == buffName) buff.End();
        _buffes.RemoveAll(buff => buff.data.id == buffName);
    }

    public bool contains(KQMAbility.Ids ability) => false;
    public bool contains(KQMBuff.Ids buff) => _buffes.Exists(one => one.data.id == buff);
    public float value(KQMBuff.Ids buff) => KQShell.BuffValue(_buffes, buff);
    public float value(KQMAttribute.Group group) => _buffes.Sum(buff => buff.value(group));

    // What hurts it

    /// <summary>Its answer to a hit that asks for a reaction, and to the one that kills it. It learns of its death by nothing else.</summary>
    public abstract void Control(KQMControl? data);

    public MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs e) => Hurt(offensive);

    public virtual MivolAttackFormula.Result Hurt(IKQOffensive offensive)
    {
        var result = KQAttackFormula.calculate(offensive, Defensive);
        for (var bullet = 0; bullet < result.Hits && result.damage > 0; bullet++)
            KQShell.DamageNumberFx(ref bouncintNumberIndex, (int)result.damage, KQShell.prefabBouncingNumberNormal, DisplayTransform);
        var lived = _Hp.value > 0;
        _Hp.value = MathF.Max(0, _Hp.value - result.damage * result.Hits);
        var fell = lived && _Hp.value <= 0;
        if (result.control != null || fell) Control(result.control);
        (report.Killer, report.Victim, report.Result) = (offensive.Shell, Member, result);
        EventLog.Write($"{data.id} is hit with {offensive.attack.id}: {result.damage:0.#} x {result.Hits}, {_Hp.value:0.#} left");
        Hurted(this, report);
        if (!fell) return result;
        attackReciever.active = false;
        EventLog.Write($"{data.id} dies");
        Died(this, report);
        return result;
    }

    // What a member of a team answers

    public virtual bool Alive => _Hp.rate > 0;
    public virtual void Die() { }
    public virtual INetworkViewOrigin Origin => null!;
    public virtual INetworkViewHologram Hologram => null!;
    public virtual void Despawn() { }
    public virtual bool Capture(CaptureData captureData) => false;
    public KQTeam Team { get; set; }
    public IMivolRadio Hp => _Hp;
    public float TimeSpeed { get; set; } = 1;
    public int IndexForDropItem { get; set; }
    public virtual bool Dead => _Hp.rate <= 0;
    public virtual bool Exists => !Dead;
    public bool Rescuable => false;
    public virtual float Armor => data.armor;
    public virtual bool OnFire => contains(KQMBuff.Ids.OnFire);
    public virtual bool InFaintWithStar => inControl;
    public virtual IKQTeamMember? Owner { get; set; }
    public virtual Vector3 MovingTarget { get => Position; set { } }
    public virtual Collider? DamageReciever => attackReciever.Collider;

    public abstract KQBattle.Role Role { get; }
    public abstract IKQMShell data { get; }
    public abstract bool inControl { get; }
    public abstract Vector3 Position { get; set; }
    public abstract Transform DisplayTransform { get; }
    public abstract bool FaceRight { get; set; }
    public abstract void StoryMode();
    public abstract void BattleMode();
    public abstract void Revive();

    protected static IKQMAttack Attack(KQModel.Attack id) => Hub.Model.ShellAttack.find(id)!;
    protected static KQBattleManager? Battle => Hub.BattleManager.OrNull();
}
