/// <summary>A thing with health that belongs to no team: heroes can shoot it down.</summary>
public class JuskHPItem : Component, IDamageReciever
{
    const float StartHealth = 200;

    /// <summary>Who hits it hits something bare that carries nothing.</summary>
    public sealed class Defensive : IKQDefensive
    {
        public IKQMShell data => Hub.Model.shells.find("Defencee")!;
        public IMivolRadio Hp { get; } = new MivolRadioData();
        public float Armor => 0;
        public bool inControl => false;
        public bool OnFire => false;
        public bool InFaintWithStar => false;
        public bool contains(KQMAbility.Ids ability) => false;
        public bool contains(KQMBuff.Ids buff) => false;
        public float value(KQMBuff.Ids buff) => 0;
        public float value(KQMAttribute.Group group) => 0;
    }

    [SceneSet(Needed = true)] public KQAttackReceiver? _attackReceiver;
    [SceneSet(Needed = true)] public KQBar? _hpBar;
    [SceneSet] public Skeleton? _skeletonAnimation;
    [SceneSet] public bool bDebug;

    /// <summary>
    /// Both start at 1, so the ratio for the bar never divides by zero before Initialize.
    /// </summary>
    protected float _curHP = 1, _maxHP = 1;
    int StartIdex;

    public float Health => _curHP;
    protected static KQBattleManager Battle => Hub.BattleManager!;

    /// <summary>
    /// Prepares health, bar and hurt-box, then waits for the end of the frame. A subclass with its
    /// own health must set it after this has finished.
    /// </summary>
    public virtual IEnumerator Initialize()
    {
        _curHP = _maxHP = StartHealth;
        _hpBar.OrNull()?.applyRateBetweenZeroToOne(1);
        // It takes the enemy team's receiver layer without joining that team.
        _attackReceiver!.Object.Layer = Battle.teamEnemy.layerReciever;
        _attackReceiver.Reciever = this;
        // Removing before adding keeps beat subscribed once, even if Initialize runs again.
        // Subscribed twice, it would take the damage of each hit twice.
        _attackReceiver.onHurt -= beat;
        _attackReceiver.onHurt += beat;
        _attackReceiver.active = true;
        yield return WaitFrameEnd.Instance;
    }

    /// <summary>What the hit does is told by the hurt-box.</summary>
    MivolAttackFormula.Result IDamageReciever.Hurt(IKQOffensive offensive) => new() { AttackData = offensive.attack, isHit = true, positionFrom = offensive.position };

    /// <summary>
    /// Health is lost here, through the hurt-box event. IDamageReciever.Hurt only reports that the
    /// hit landed and computes no damage.
    /// </summary>
    public void beat(object? sender, KQAttackReceiver.AttackReceiverArgs e)
    {
        var before = _curHP;
        // Clamped between 0 and _maxHP: at 200 health a hit of 250 leaves 0, so the bar never gets
        // a negative rate.
        _curHP = Math.Clamp(_curHP - KQAttackFormula.calculate(e.Offensive, new Defensive()).damage, 0, _maxHP);
        _hpBar.OrNull()?.applyRateBetweenZeroToOne(_curHP / _maxHP);
        // Only the hit that takes health from above zero down to zero goes on. Later hits on
        // something already at zero end here, so it dies once.
        if (before <= 0 || _curHP > 0) return;
        // The effect comes first because playDead may move the object or switch it off, and the
        // effect may need its position.
        playDisappear();
        playDead();
    }

    public virtual void playDisappear() { }
    /// <summary>
    /// Switches the whole object off. A subclass that is to be used again overrides this.
    /// </summary>
    public virtual void playDead() => Object.SetActive(false);

    /// <summary>
    /// StartIdex goes in by reference, so its value carries over from one number to the next.
    /// </summary>
    public virtual void GoBouncingNumber(int number, Transform bouncingTransform) =>
        KQShell.DamageNumberFx(ref StartIdex, number, KQShell.prefabBouncingNumberNormal, bouncingTransform);
}
