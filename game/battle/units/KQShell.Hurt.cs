/// <summary>A hit on the unit, and what it gains from hits on others.</summary>
public abstract partial class KQShell
{
    /// <summary>Shares of the full health that one hit must take to tear the unit apart, throw it, push it or make it flinch.</summary>
    const double Bursts = 1.6, Repels = .6;
    const float Throws = 1, Flinches = .3f;

    /// <summary>Seconds for which a hit halves the speed, by what hit whom.</summary>
    static readonly KQMBuff Slowed = Slow(.2f), SlowedByBlow = Slow(.7f), HeroSlowedByBullet = Slow(.1f);

    /// <summary>Seconds for which a hit stops the figure.</summary>
    const float HitPause = .05f;

    /// <summary>A little more than its motion takes, so that the next one that uses the object is seen as a new one.</summary>
    const float SecondsNumberShown = 1.1f;
    const float NumberStep = .5f, NumberSpread = .2f, CriticalSize = 1.5f, NoticeSize = .5f;

    /// <summary>An enemy loses less than this by a scratch, which is told in small: a friend's quick bullets would stack up to a tower of ones.</summary>
    const float Scratch = 5, ScratchSize = .45f;
    const int NumberSlots = 8;
    const string ControlImmune = "不可控制";

    public const string FX_WayWarning_Circle = "FX_WayWarning_Circle", fxDangerWarning = "fxDangerWarning";

    static readonly Colour HumanBlood = new(1, 0, 90 / 255f), ZombieBlood = new(15 / 255f, 94 / 255f, 0), CriticalYellow = new(1, .9216f, .0157f), PoisonGreen = new(.72f, 1, .2f);

    int StartIdex;

    /// <summary>Raised after each hit taken, with the unit's one report.</summary>
    public event EventHandler<KQAttackArgs> Hurted = delegate { };

    public MivolAttackFormula.Result HurtRsult { get; set; }

    /// <summary>The last blood that was shed here.</summary>
    public LifeHandle AttachedBlood { get; private set; }

    public IMivolRadio Hp => _hp;
    public virtual float Armor => data.armor;
    public bool OnFire => contains(KQMBuff.Ids.OnFire);
    public bool InFaintWithStar => inControl && HurtRsult.control is { time: > .5f };
    public virtual float LeechPercent => 0;

    /// <summary>The most health that one hit may take.</summary>
    public virtual float DamageCeiling => float.MaxValue;

    public virtual int healthMax
    {
        get
        {
            var health = (data.hp + value(KQMAttribute.Group.increase_health)) * (100 + value(KQMAttribute.Group.increase_health_percent)) / 100;
            if (Owner is { } owner) health = health * (100 + owner.value(KQMAttribute.Group.increase_minions_damage_and_health_percent)) / 100;
            if (battleManager?.Protectee == this) health *= KQDefenceTarget.Bonus(Team);
            return (int)health;
        }
    }

    static KQMBuff Slow(float seconds) => new(KQMBuff.Ids.bother) { value = .5f, duration = seconds };

    public MivolAttackFormula.Result Hurt(IKQOffensive offensive) => Hurt(offensive, null);

    public virtual MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        if (Dead || !InLife) return new() { positionFrom = offensive.position };
        var result = KQAttackFormula.calculate(offensive, this);
        var tags = offensive.attack.tags;
        Bleed(offensive, tags.Contains(KQMAttack.Tag.gun));
        if (!isHologram) _hp.value = MathF.Max(_hp.min, _hp.value - MathF.Min(result.damage * result.Hits, DamageCeiling));
        HurtRsult = result;

        AddBuff(this is KQShellHero && tags.Contains(KQMAttack.Tag.bullet) ? HeroSlowedByBullet : tags.Contains(KQMAttack.Tag.melee) ? SlowedByBlow : Slowed);
        var free = contains(KQMBuff.Ids.controlFree);
        if (free && result.control != null) ShowImmunity();
        KQMControl? reaction = null;
        if (!free && IsTornApart(result, out reaction)) return Burst(offensive, result);
        if (reaction == null && this is KQShellMinion && tags.Contains(KQMAttack.Tag.melee) && !tags.Contains(KQMAttack.Tag.NoStuck))
            reaction = new KQMControl(KQMControl.Type.shift, 1, 1);

        _shakeTimeStart = Clock.Time;
        if (!tags.Contains(KQMAttack.Tag.NoStuck)) Shock(HitPause);
        foreach (var attached in offensive.attack.buffsAttach)
        {
            // The new one takes the place of the old ones. A hit that sets nobody on fire puts no fire out, either.
            if (AddBuff(attached, offensive.Shell) is not { } fresh) continue;
            foreach (var old in _buffes.Where(buff => buff.data.id == attached.id && buff != fresh).ToArray()) buffRemove(old);
        }
        Report(offensive, result);
        if (_hp.value <= 0) Die(AttackArgs);
        if (Dead) reaction = ControlToDead(reaction?.type ?? KQMControl.Type.hurt);
        ShowNumbers(offensive, result);
        toControlState(reaction, offensive.position);
        Hurted(this, AttackArgs);
        offensive.attack.Hit(AttackArgs);
        return result;
    }

    /// <summary>The reaction that the attack asks for or that its damage forces; true when the unit is torn apart.</summary>
    bool IsTornApart(in MivolAttackFormula.Result result, out KQMControl? reaction)
    {
        reaction = null;
        if (result.control is { } asked && Chance.Game.Value < asked.Probability)
        {
            reaction = asked;
            return false;
        }
        var share = result.damage * result.Hits / _hp.length;
        if (share > Bursts) return true;
        if (share > Throws) reaction = new KQMControl(KQMControl.Type.blowaway, 0, 0);
        else if (share > Repels) reaction = new KQMControl(KQMControl.Type.repel, 0, 0);
        else if (share > Flinches || _hp.value <= 0) reaction = new KQMControl(KQMControl.Type.hurt, 0, 0);
        return false;
    }

    /// <summary>Nothing is left that could react, and the pool may have the unit back: only the telling remains.</summary>
    MivolAttackFormula.Result Burst(IKQOffensive offensive, in MivolAttackFormula.Result result)
    {
        var listeners = Hurted;
        ShowNumbers(offensive, result);
        Report(offensive, result);
        scartter();
        listeners(this, AttackArgs);
        offensive.attack.Hit(AttackArgs);
        return result;
    }

    void Report(IKQOffensive offensive, in MivolAttackFormula.Result result)
    {
        (AttackArgs.Killer, AttackArgs.Victim, AttackArgs.Result, AttackArgs.LaunchPosition) = (offensive.Shell, this, result, offensive.position);
        EventLog.Write($"{LogName} is hit by {(offensive.Shell as KQShell)?.LogName ?? "-"} with {offensive.attack.id}: {result.damage:0.#} x {result.Hits}, {_hp.value:0.#} left");
    }

    void Bleed(IKQOffensive offensive, bool shot)
    {
        var tags = data.tags;
        var human = tags.Contains(KQMShell.Tag.Human);
        var colour = tags.Contains(KQMShell.Tag.Zombie) ? ZombieBlood : human ? HumanBlood : Colour.Black;
        AttachedBlood = ColorBlood(Position, colour, "FX_BleedGround_S")?.PresentLife ?? default;
        if (shot) ChangeParticleMainColor(KQPool.spawnFx(Position.X > offensive.position.X ? "fxHitSpawnerFleshShoot" : "FXHitBloodShootRight", Position)?.GetBelow<Particles>(), colour);
        else KQPool.spawnFx(human ? "fxHitSpawnerFleshBladeHuman" : "fxHitSpawnerFleshBlade", Position);
    }

    /// <summary>One of the unit's attacks has landed.</summary>
    public void Hit(KQAttackArgs report) => WhenEnemyHurt(null, report);

    public virtual void WhenEnemyHurt(object? sender, KQAttackArgs report)
    {
        if (report.Killer != this || !InLife) return;
        if (report.Result.AttackData is { } attack)
            Leech(report.Result, LeechPercent + (attack.tags.Contains(KQMAttack.Tag.melee) ? value(KQMAttribute.Group.Increase_melee_leech) : 0));
        if (report.Victim is { Dead: true })
            _hp.rate += value(KQMAttribute.Group.increase_health_regenerate_by_max_hp_percent_when_kill_enemy) / 100;
    }

    public void Leech(MivolAttackFormula.Result result, float leachPercent)
    {
        if (leachPercent == 0 || Dead) return;
        _hp.value = MathF.Min(_hp.max, _hp.value + result.damage * leachPercent / 100);
        _hp.clamp();
    }

    public static MivolBoucingNumber? prefabBouncingNumberNormal => Cached<MivolBoucingNumber>("Misc/KQBouncingNumber");

    /// <summary>Successive numbers climb in eight steps and begin again below.</summary>
    public static MivolBoucingNumber? DamageNumberFx(ref int startIndex, int number, MivolBoucingNumber? prefab, Transform toAttach)
    {
        startIndex = (startIndex + 1) % NumberSlots;
        var place = toAttach.Position + new Vector3(Chance.Looks.InSphere().X * NumberSpread, startIndex * NumberStep, 0);
        var shown = MivolPoolPoolKit.spawn(prefab, place, SecondsNumberShown);
        shown?.setup(number, toAttach);
        return shown;
    }

    public MivolBoucingNumber? DamageNumberFx(int number) => DamageNumberFx(ref StartIdex, number, prefabBouncingNumberNormal, DisplayTransform);

    void ShowNumbers(IKQOffensive offensive, in MivolAttackFormula.Result result)
    {
        if (result.damage < 1 || !offensive.ShowNumber) return;
        var ours = battleManager is { } battle && Team == battle.teamHero;
        var size = result.criticalStrike ? CriticalSize : !ours && result.damage < Scratch ? ScratchSize : 1;
        for (var i = 0; i < result.Hits; i++)
        {
            if (DamageNumberFx((int)result.damage) is not { } number) continue;
            number.Transform.LocalScale = new(size);
            if (number.textMeshes.Length > 0) number.textMeshes[0].Colour = offensive.attack.tags.Contains(KQMAttack.Tag.poision) ? PoisonGreen : ours ? Colour.Red : result.criticalStrike ? CriticalYellow : Colour.White;
        }
    }

    void ShowImmunity()
    {
        if (DamageNumberFx(0) is not { } notice) return;
        foreach (var text in notice.textMeshes) text.Text = ControlImmune;
        notice.Transform.LocalScale = new(NoticeSize);
    }

    public static SceneObject? ColorBlood(Vector3 position, Colour color, string fxground)
    {
        var blood = KQPool.spawnFx("FX_Bleed02_S", position);
        ChangeParticleMainColor(blood?.GetBelow<Particles>(), color);
        ChangeParticleMainColor(KQPool.spawnFx(fxground, position - new Vector3(0, Hip, 0))?.GetBelow<Particles>(), color);
        return blood;
    }

    public static void ChangeParticleMainColor(Particles? partical, Colour color)
    {
        partical?.StartColour = color;
    }

    /// <summary>Marks where a blow will land. The range's effect comes back, so that its owner can fit it.</summary>
    public static SceneObject? AttackWarning(Vector3 pos, string fxRange)
    {
        KQPool.spawnFx(fxDangerWarning, pos);
        return KQPool.spawnFx(fxRange, pos - new Vector3(0, Hip, 0));
    }
}
