/// <summary>
/// A structure that stands in a team and can be torn down. It listens to its hurt-box, so that kinds decide when they can be
/// hurt. Whoever places one starts <see cref="Initialize"/> as a routine.
/// </summary>
public class JuskDefenceStatic : PlainMember, IKQDefensive, IDamageReciever
{
    /// <summary>A ground height above this one is not known.</summary>
    protected const float Unknown = 9999;

    [SceneSet] public Collider? _c;
    [SceneSet(Needed = true)] public KQAttackReceiver? _attackReceiver;
    [SceneSet] public KQPlayerAsset? _asset;

    /// <summary>The explosion at its end comes from where its bar is.</summary>
    [SceneSet(Needed = true)] public KQBar? _hpBar;
    [SceneSet(Needed = true)] public Transform? _traSelf;
    [SceneSet(Needed = true)] public Skeleton? _skeletonAnimation;
    [SceneSet] public bool bDebug;

    protected readonly MivolRadioData _hp = new();
    int StartIdex;

    /// <summary>Times a plain hero's health.</summary>
    public float HP_RATE { get; protected init; } = 1;
    public float GroundHeight { get; protected set; } = Unknown + 1;
    public KQTeam? enemy { get; protected set; }

    /// <summary>For subscribers that every member has to have: a structure tells of neither.</summary>
    public event EventHandler<KQAttackArgs> Hurted = delegate { };

    protected static KQBattleManager Battle => Hub.BattleManager!;

    // ---- Set up

    /// <summary>It takes its place in the battle, one frame later it is over.</summary>
    public virtual IEnumerator Initialize()
    {
        ShowHealth();
        ResetHP();
        Enlist(Battle.teamEnemy);
        _skeletonAnimation!.FlipX = true;
        yield return WaitFrameEnd.Instance;
    }

    protected void ShowHealth()
    {
        _hp.onChange -= Refresh;
        _hp.onChange += Refresh;
        Refresh(_hp);
        void Refresh(IMivolRadio health) => _hpBar.OrNull()?.applyRateBetweenZeroToOne(health.rate);
    }

    protected void Enlist(KQTeam team)
    {
        (Team, enemy) = (team, team.enemy);
        team.join(this);
        _attackReceiver!.Object.Layer = team.layerReciever;
        (_attackReceiver.Owner, _attackReceiver.Reciever) = (this, this);
        _attackReceiver.active = true;
    }

    public void ResetHP()
    {
        _hp.max = KQMHero.StandardHealth * HP_RATE;
        _hp.value = _hp.max;
    }

    // ---- Hit

    public void beat(object? sender, KQAttackReceiver.AttackReceiverArgs e) => Hurt(e.Offensive, e.Report);

    public void bleed(object? sender, KQAttackReceiver.AttackReceiverArgs e)
    {
        var place = _attackReceiver!.Transform.Position;
        KQPool.spawnFx("FX_BleedGround_Green_S", GroundHeight > Unknown ? place : place with { Y = GroundHeight });
    }

    /// <summary>Subscribed once, however often it is asked.</summary>
    protected void Listen(EventHandler<KQAttackReceiver.AttackReceiverArgs> handler, bool yes = true)
    {
        _attackReceiver!.onHurt -= handler;
        if (yes) _attackReceiver.onHurt += handler;
    }

    /// <summary>What the attack's delivery calls. What the hit does is up to who listens to the hurt-box.</summary>
    public virtual MivolAttackFormula.Result Hurt(IKQOffensive offensive) => new() { AttackData = offensive.attack, isHit = true, positionFrom = offensive.position };

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs? report)
    {
        var before = _hp.value;
        var result = KQAttackFormula.calculate(offensive, this);
        _hp.value = MathF.Max(0, before - result.damage);
        if (_hp.value > 0) animationHurt();
        else if (before > 0) StartRoutine(playDead(report));
        _hp.clamp();
        EventLog.Write($"{Object} is hit: {result.damage:0.#}, {_hp.value:0.#} left");
        return result;
    }

    public virtual IEnumerator playDead(KQAttackArgs? report)
    {
        Listen(beat, false);
        animationDead();
        _hp.value = 0;
        LeaveTeam(report);
        KQPool.spawnFx("ExplodeGroundFatZombie", _hpBar!.Transform.Position);
        Object.SetActive(false);
        yield break;
    }

    protected void LeaveTeam(KQAttackArgs? report)
    {
        if (Team.IsAlive() && Team.Contains(this)) Team.remove(this, report);
    }

    public virtual void animationRevive() { }
    public virtual void animationHurt() { }
    public virtual void animationDead() => _skeletonAnimation!.Enabled = false;

    /// <summary>Red numbers that climb in eight steps.</summary>
    public virtual void GoBouncingNumber(int number, Vector3 bouncingPosition) => RedNumber(ref StartIdex, number, bouncingPosition, _traSelf!);

    internal static void RedNumber(ref int slot, int number, Vector3 place, Transform owner)
    {
        if (KQShell.DamageNumberFx(ref slot, number, KQShell.prefabBouncingNumberNormal, owner) is not { } shown) return;
        shown.Transform.Position += place - owner.Position;
        if (shown.textMeshes.Length > 0) shown.textMeshes[0].Colour = Colour.Red;
    }

    // ---- What others ask of it

    public List<string> tags => ["vip"];
    public bool contains(string name) => tags.Contains(name);
    public virtual IKQMShell data => Hub.Model.shells.find("Defencee")!;
    public override Vector3 Position { get => _traSelf.IsGone() ? default : _traSelf.Position; set { } }
    public override Transform DisplayTransform => _traSelf!;
    public override IMivolRadio Hp => _hp;
    public override Collider? DamageReciever => _c;
    public override bool FaceRight { get => !_skeletonAnimation!.FlipX; set => _skeletonAnimation!.FlipX = !value; }
    public virtual bool Freeze { get; set; }
    public float levelArmor => 0;
}
