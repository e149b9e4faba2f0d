/// <summary>Fire that flies slowly along the street. It burns who touches it, and one hit puts it out. Its tentacle uses it again.</summary>
public class JuskHPFireball : JuskHPItem
{
    const float LIFE_TIME = 15;

    /// <summary>Metres around it in which heroes burn, the size of its shadow, and out of everybody's sight.</summary>
    const float BurnRadius = .8f, ShadowSize = 1.25f, Away = 100;

    [SceneSet] public Transform? _shadowRectTransform;

    /// <summary>
    /// Both flags start true. Since bDead is true, OnUpdate and Burn do nothing until Initialize
    /// has finished. Only playDead clears bInUse, which marks the fire as free for another flight.
    /// </summary>
    public bool bInUse { get; private set; } = true;
    public bool bDead { get; private set; } = true;
    /// <summary>
    /// Set by the first Initialize. Later launches skip the ground height, the shadow and the base
    /// set-up, so a different groundHeight passed then is ignored.
    /// </summary>
    bool bBaseInit;
    Vector3 _dir;
    /// <summary>
    /// _aliveTime holds the clock reading at launch, not a duration.
    /// </summary>
    float _speed, _damage, _groundHeight, _aliveTime;

    public IEnumerator Initialize(Vector3 myDir, float mySpeed, float myDamage, float myHp, float groundHeight)
    {
        // Claimed before the first yield, so the fire already counts as in use while the base
        // set-up waits for the end of the frame.
        bInUse = true;
        if (!bBaseInit)
        {
            (bBaseInit, _groundHeight) = (true, groundHeight);
            if (_shadowRectTransform.IsAlive())
            {
                _shadowRectTransform.LocalPosition = default;
                _shadowRectTransform.Position = _shadowRectTransform.Position with { Y = _groundHeight + .002f };
                _shadowRectTransform.LocalScale = new(ShadowSize);
                _shadowRectTransform.LocalEuler = new(90, 0, 0);
            }
            // The base sets health to its own 200, so myHp has to be written after it.
            yield return StartRoutine(Initialize());
        }
        (_dir, _speed, _damage) = (myDir, mySpeed, myDamage);
        if (_skeletonAnimation.IsAlive()) _skeletonAnimation.FlipX = _dir.X > 0;
        _curHP = _maxHP = myHp;
        _hpBar.OrNull()?.applyRateBetweenZeroToOne(1);
        (_aliveTime, bDead) = (Clock.Time, false);
    }

    protected override void OnUpdate()
    {
        if (bDead) return;
        // _dir is not normalised here, so its length multiplies the speed.
        Transform.Position += _dir * (_speed * Clock.Delta);
        // A fire launched at clock time 40 goes out once the clock has passed 55. It calls
        // playDead alone, so there is no explosion.
        if (Clock.Time - _aliveTime > LIFE_TIME) playDead();
    }

    protected override void OnTriggerEnter(Collider other) => Burn(other);

    /// <summary>Who is touched at the edge burns when the fire has come nearer.</summary>
    protected override void OnTriggerStay(Collider other) => Burn(other);

    /// <summary>
    /// The collider only tells that something on the heroes' layer was touched. Damage then goes to
    /// each living hero within BurnRadius of the centre, not just to the one touched. If nobody is
    /// that near, the fire flies on.
    /// </summary>
    void Burn(Collider other)
    {
        if (bDead || other.Object.Layer != Battle.teamHero.layerReciever) return;
        var burnt = 0;
        foreach (var hero in Battle.teamHero.Alives)
        {
            if (Vector3.Distance(hero.Position, Transform.Position) > BurnRadius) continue;
            // A draw of 4 turns a _damage of 50 into 50 * 1.4 = 70.
            var damage = _damage * (1 + .1f * Chance.Game.Range(1, 10));
            hero.Hurt(new KQOffensive { attack = new KQMAttack { id = "HPFireball", damage = damage }, ShowNumber = false, position = Transform.Position }, new KQAttackArgs { Description = "HPFireball" });
            GoBouncingNumber((int)damage, hero.DisplayTransform);
            burnt++;
        }
        if (burnt == 0) return;
        KQPool.spawnFx("ExplodeGroundFatZombie", _hpBar!.Transform.Position - new Vector3(0, .7f, 0));
        playDead();
    }

    /// <summary>
    /// Runs before playDead when the fire is shot down, while the hurt-box is still at the place of
    /// the hit.
    /// </summary>
    public override void playDisappear() => KQPool.spawnFx("FX_Explosion_Air_Small_Green", _attackReceiver!.Transform.Position);

    /// <summary>
    /// Does not call the base, so the object stays active and is only moved 100 metres below the
    /// battle. Initialize sets no position, so whoever launches it again has to place it.
    /// </summary>
    public override void playDead()
    {
        Transform.Position = Battle.Transform.Position - new Vector3(0, Away, 0);
        (bInUse, bDead) = (false, true);
    }
}
