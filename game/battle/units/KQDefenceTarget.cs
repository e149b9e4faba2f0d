/// <summary>Somebody who stands there and fiddles, and whom the player must keep alive. His death ends the battle at once, so it is told to nobody else.</summary>
public class KQDefenceTarget : PlainMember, IKQDefensive, IDamageReciever, INetworkStream
{
    /// <summary>Of the first one in a scene, for all players in a room.</summary>
    const int FirstView = 20;

    /// <summary>Of a plain hero's health, on the lowest difficulty.</summary>
    const float HealthOfHeroes = 2;

    /// <summary>Seconds until another tune: after coming, after a hit, and between two.</summary>
    const float FirstTune = 3, TuneAfterHit = 1, ShortestTune = 3, MoreOfTune = 4;
    const int Tunes = 4;

    [SceneSet(Needed = true)] public KQAttackReceiver? _attackReceiver;
    [SceneSet(Needed = true)] public Transform? _traSelf;
    [SceneSet(Needed = true)] public Skeleton? _skeletonAnimation;
    [SceneSet] public KQBar? _hpBar;

    readonly MivolRadioData _hp = new();
    IKQMShell? _data;

    /// <summary>Hits hurt, but cost no health: a story is told.</summary>
    public bool HealthLock { get; set; }

    /// <summary>After every hit. Stages make it stop.</summary>
    public event EventHandler<KQAttackArgs> Hurted = delegate { };

    public Skeleton SkeletalAnimation => _skeletonAnimation!;
    public KQTeam? enemy { get; private set; }
    public virtual string shellData => "Defencee";
    public IKQMShell data => _data ??= Hub.Model.shells.find("Defencee")!;
    protected static KQBattleManager? Battle => Hub.BattleManager.OrNull();

    public override IMivolRadio Hp => _hp;
    public override Transform DisplayTransform => _traSelf!;
    public override Collider? DamageReciever => _attackReceiver!.Collider;
    public override Vector3 Position { get => _traSelf.IsGone() ? default : _traSelf.Position; set { } }
    public override bool FaceRight { get => !_skeletonAnimation!.FlipX; set => _skeletonAnimation!.FlipX = !value; }

    public virtual bool Freeze { get => false; set => _skeletonAnimation!.Enabled = !value; }
    public override void StoryMode() => HealthLock = true;
    public override void BattleMode() => HealthLock = false;

    protected override void OnCreated() => _hpBar.OrNull()?.show(false);

    /// <summary>How much tougher somebody is by what his protectors wear.</summary>
    public static float Bonus(KQTeam protectors) =>
        1 + protectors.membersIncludingFainted.Sum(member => .01f * member.value(KQMAttribute.Group.increase_escort_hp_percent));

    /// <summary>The section begins in which it is to be protected.</summary>
    public virtual void Initialize()
    {
        var battle = Battle ?? throw new InvalidOperationException("an objective needs a battle");
        _hp.onChange -= ShowHealth;
        _hp.onChange += ShowHealth;
        ShowHealth(_hp);
        Team = battle.teamAlly;
        _hpBar.OrNull()?.Colour = Team.color;
        _hp.max = Bonus(Team) * HealthOfHeroes * KQMHero.StandardHealth * KQLevel.HealthRate;
        _hp.rate = 1;
        // Every game of a room sets them up in the same order.
        if (KQRelay.InRoom && Get<NetworkView>() == null) Object.Add<NetworkView>(view => view.Id = FirstView + Team.membersIncludingFainted.Count(member => member is KQDefenceTarget));
        Team.join(this);
        enemy = battle.teamEnemy;
        animationAppear();
        _attackReceiver!.Object.Layer = Team.layerReciever;
        _attackReceiver.active = true;
        (_attackReceiver.Reciever, _attackReceiver.Owner) = (this, this);
    }

    void ShowHealth(IMivolRadio health) => _hpBar.OrNull()?.applyRateBetweenZeroToOne(health.rate);

    public MivolAttackFormula.Result Hurt(IKQOffensive offensive) => Hurt(offensive, new KQAttackArgs(offensive.Shell));

    public override MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs report)
    {
        var before = _hp.value;
        var result = KQAttackFormula.calculate(offensive, this);
        if (!HealthLock) _hp.value = MathF.Max(0, before - result.damage);
        if (_hp.value > 0) animationHurt();
        else if (before > 0) Fall();
        _hp.clamp();
        (report.Victim, report.Result) = (this, result);
        Hurted(this, report);
        return result;
    }

    void Fall()
    {
        CancelCalls(nameof(_switchAnimation));
        animationDead();
        Battle?.Defeat(_traSelf!);
    }

    // The host of a room tells the others how it is

    string? Playing => _skeletonAnimation!.Current(0)?.Clip.Name;

    public virtual void Write(List<object?> values)
    {
        values.Add(_hp.rate);
        values.Add(Playing);
    }

    public virtual void Read(object?[] values)
    {
        if (values is not [float health, var motion, ..] || !float.IsFinite(health)) return;
        var before = _hp.value;
        _hp.rate = Math.Clamp(health, 0, 1);
        if (before > 0 && _hp.value <= 0) Fall();
        else if (motion is string name && name != Playing && _skeletonAnimation!.Find(name) != null) _skeletonAnimation.Set(0, name, false);
    }

    public override void Revive()
    {
        _hp.rate = 1;
        animationRevive();
        Team.join(this);
    }

    // Motions

    protected void Play(string once, string? then = null)
    {
        _skeletonAnimation!.Set(0, once, false);
        if (then != null) _skeletonAnimation.Queue(0, then, true);
    }

    public virtual void animationAppear()
    {
        Play("whole_intro_PlayingFiddle", "whole_performance01_PlayingFiddle");
        SwitchIn(FirstTune);
    }

    public virtual void animationHurt()
    {
        Play(Chance.Looks.Value < .5f ? "whole_InjuredA_PlayingFiddle" : "whole_InjuredB_PlayingFiddle", "whole_performance01_PlayingFiddle");
        SwitchIn(TuneAfterHit);
    }

    public virtual void animationDead() => Play("whole_Dead_PlayingFiddle");

    public virtual void animationRevive()
    {
        Play("whole_Revive_EquipKatana");
        _switchAnimation();
    }

    void SwitchIn(float seconds)
    {
        // One chain of tunes, however often it is hit.
        CancelCalls(nameof(_switchAnimation));
        CallLater(nameof(_switchAnimation), seconds);
    }

    void _switchAnimation()
    {
        _skeletonAnimation!.Queue(0, $"whole_performance0{Chance.Looks.Range(1, Tunes + 1)}_PlayingFiddle", true);
        SwitchIn(ShortestTune + MoreOfTune * Chance.Looks.Value);
    }
}
