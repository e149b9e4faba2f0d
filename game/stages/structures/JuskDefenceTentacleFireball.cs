/// <summary>A small one that a great one calls: it comes up, spits two balls of fire along the street and sinks back.</summary>
public class JuskDefenceTentacleFireball : JuskDefenceTentacle
{
    const float FIREBALL_DAMAGE = 20, FIREBALL_FLY_SPEED = 2, FIREBALL_HP = 1, FIRE_FIREBALL_CD = 2.5f, FIREDIR_RADIUS = 8;
    /// <summary>
    /// Shots before it sinks, counted by Fire in _fireTime.
    /// </summary>
    const int Volley = 2;

    /// <summary>Metres that it hides below the street, rises and sinks, and metres a second.</summary>
    const float Below = 1.2f, Height = 1.64f, Sinks = 1.74f, Speed = 1.5f;

    /// <summary>Metres above the street at which its fire flies, and out of everybody's sight.</summary>
    const float FireHeight = 1, Away = 100;

    [SceneSet] public SceneObject? fireballPrefeb, FxMark;
    /// <summary>
    /// Indexed by fxSign: 0 when it looks right, 1 when it looks left.
    /// </summary>
    [SceneSet] public Transform[] firePos = [];

    /// <summary>It looks to the left.</summary>
    public bool _FlipX;

    /// <summary>Taken by the one that called it.</summary>
    public bool bInUse { get; private set; } = true;
    /// <summary>
    /// Balls are kept here and flown again once their own bInUse is false.
    /// </summary>
    public List<JuskHPFireball> OldBallList { get; } = [];
    /// <summary>
    /// bInited keeps Initialize to the first call. bUping is true from the start of UpSelf until
    /// the look-out is set.
    /// </summary>
    bool bInited, bUping;
    int fxSign = 1, _fireTime;
    float fireballCDTimer = float.NegativeInfinity;

    public JuskDefenceTentacleFireball() => HP_RATE = 3;

    // ---- Up and down

    public virtual IEnumerator JuskInit(Vector3 pos)
    {
        (bInUse, bFirstCheckEnemy, _fireTime) = (true, true, 0);
        // Rest switched the figure off, so each new call has to switch it on again.
        _skeletonAnimation!.Enabled = true;
        var ground = Ground.Nearest(pos);
        // It starts 1.2 metres down and rises 1.64, which leaves it .44 above the street; sinking
        // by 1.74 later puts it 1.3 below.
        _traSelf!.Position = ground - new Vector3(0, Below, 0);
        if (!bInited)
        {
            bInited = true;
            yield return StartRoutine(Initialize());
        }
        else ResetHP();
        // Nobody has to find the small ones to win.
        LeaveTeam(null);
        // Nothing can strike the hurt-box until UpSelf has brought it up.
        _attackReceiver!.Object.SetActive(false);
        var mark = ground with { Y = GroundHeight };
        MarkGround(FxMark, mark);
        _skeletonAnimation.FlipX = _FlipX;
        StartRoutine(UpSelf(_traSelf, _traSelf.Position + new Vector3(0, Height, 0), Speed, true));
        KQPool.spawnFx("FX_BirthSmoke_S", mark + new Vector3(0, 0, .1f));
    }

    /// <summary>
    /// Waits a second under the mark before it moves, about 1.1 seconds more for the way up. It
    /// does not go through Risen, so bAddBeat has no effect and its health bar is not made visible.
    /// </summary>
    public override IEnumerator UpSelf(Transform tf, Vector3 finalPos, float speed, bool bAddBeat)
    {
        bUping = true;
        yield return new WaitSeconds(1);
        yield return StartRoutine(Move(tf, finalPos, speed));
        // It may have been put to rest while it rose. Going on would switch the hurt-box and the
        // look-out on for a tentacle that is free.
        if (!bInUse) yield break;
        _attackReceiver!.Object.SetActive(true);
        Listen(bleed);                                              // it bleeds, but only the great one's end ends it
        ResetFxPos();
        fxSign = _FlipX ? 1 : 0;
        LookOut(.1f);
        bUping = false;
    }

    /// <summary>Back under the ground, and free for the next call.</summary>
    public IEnumerator DownSelf(Transform tf, Vector3 finalPos, float speed, bool bAddBeat)
    {
        // If playDead has already put it to rest during the way down, a second Rest is left out.
        yield return StartRoutine(Move(tf, finalPos, speed));
        if (bInUse) Rest();
    }

    /// <summary>
    /// Has an effect only while it is coming up; Rest removes the listener again.
    /// </summary>
    public void AddOnHurt()
    {
        if (bUping) Listen(beat);
    }

    // ---- Fire

    public override void CheckEnemy()
    {
        // The first look fires without searching, in the direction that the caller has set in
        // _FlipX.
        if (bFirstCheckEnemy)
        {
            bFirstCheckEnemy = false;
            Begin(TentacleStates.Fireball, _FlipX, 0);
            return;
        }
        if (!Object.Active || !Idles || Clock.Time - fireballCDTimer <= FIRE_FIREBALL_CD) return;
        foreach (var member in enemy!.Alives)
        {
            if (MathF.Abs(Way(member).X) > FIREDIR_RADIUS) continue;
            _FlipX = Way(member).X <= 0;
            Begin(TentacleStates.Fireball, _FlipX, 0);
            return;
        }
    }

    public override IEnumerator ChangeState(int newState, bool myFlipX, Vector3 targetPos, float delay)
    {
        if (MathF.Abs(delay) > .1f) yield return new WaitSeconds(delay);
        // Checked after the wait, because it may have been put to rest in the meantime and a late
        // state must not wake it.
        if (!bInUse) yield break;
        Enter(newState);
        switch ((TentacleStates)newState)
        {
            case TentacleStates.whole_Idle: Loop("whole_Idle"); break;
            case TentacleStates.Fireball: yield return StartRoutine(Fire(myFlipX)); break;
            case TentacleStates.DownFireTentacle: yield return StartRoutine(Sink()); break;
        }
    }

    IEnumerator Fire(bool flip)
    {
        _skeletonAnimation!.FlipX = flip;
        fxSign = flip ? 1 : 0;
        Loop("whole_Attack2");
        // With a volley of 2, the first pass counts to 1 and books another shot a second later;
        // the second counts to 2, resets the count and books the sinking. The balls leave at .6
        // and 1.6 seconds, and the sinking state begins at 2.
        _fireTime++;
        if (_fireTime < Volley) Begin(TentacleStates.Fireball, flip, 1);
        else
        {
            _fireTime = 0;
            Begin(TentacleStates.DownFireTentacle, true, 1);
        }
        yield return new WaitSeconds(.6f);
        if (!Dead && bInUse) StartRoutine(FiringFireball(0));
        fireballCDTimer = Clock.Time;
    }

    public IEnumerator FiringFireball(float delay)
    {
        if (MathF.Abs(delay) > .01f) yield return new WaitSeconds(delay);
        if (fireballPrefeb.IsGone()) yield break;
        // Only the place along and across the street comes from firePos. The height is one metre
        // above the street, however far the body has risen.
        var place = firePos[fxSign].Position with { Y = GroundHeight + FireHeight };
        var ball = CheckOldList(out var bUseOld) is { } old ? old : fireballPrefeb.Copy(place, Transform.Rotation);
        ball.Transform.Position = place;
        ball.SetActive(true);
        var fire = ball.Get<JuskHPFireball>()!;
        if (!bUseOld) OldBallList.Add(fire);
        var way = _skeletonAnimation!.FlipX ? -Vector3.UnitX : Vector3.UnitX;
        // Started on the ball, not on the tentacle, so that the flight belongs to the ball while
        // the tentacle sinks and rests.
        fire.StartRoutine(fire.Initialize(way, FIREBALL_FLY_SPEED, FIREBALL_DAMAGE, FIREBALL_HP, GroundHeight));
    }

    public SceneObject? CheckOldList(out bool bUseOld)
    {
        var free = OldBallList.Find(ball => !ball.bInUse);
        bUseOld = free != null;
        return free?.Object;
    }

    /// <summary>
    /// Plays the idle animation once, waits a second, then goes down in about 1.2 seconds. DownSelf
    /// ends in Rest.
    /// </summary>
    IEnumerator Sink()
    {
        Loop("whole_Idle", loop: false);
        yield return new WaitSeconds(1);
        if (!bInUse) yield break;
        StartRoutine(DownSelf(_traSelf!, _traSelf!.Position - new Vector3(0, Sinks, 0), Speed, false));
        KQPool.spawnFx("FX_BirthSmoke_S", _skeletonAnimation!.Transform.Position with { Y = GroundHeight } + new Vector3(0, 0, .1f));
    }

    // ---- Its end is a rest

    void Rest()
    {
        // Undoes what UpSelf set up and refills health for the next call. A resting one therefore
        // has full health, and bInUse is what tells that it is free. The object stays active, far
        // below the battle.
        CancelCalls(nameof(CheckEnemy));
        Listen(beat, false);
        Listen(bleed, false);
        currentState = (int)TentacleStates.none;
        fireballCDTimer = float.NegativeInfinity;
        _traSelf!.Position = Battle.Transform.Position - new Vector3(0, Away, 0);
        animationDead();
        ResetHP();
        (bUping, bInUse) = (false, false);
        _attackReceiver!.Object.SetActive(false);
    }

    public override IEnumerator playDead(KQAttackArgs? report)
    {
        LeaveTeam(report);
        _hp.value = 0;
        // Has to come before Rest, which moves the bar away together with the body.
        KQPool.spawnFx("FX_Explosion_Air_Small_Green", _hpBar!.Transform.Position + new Vector3(0, .2f, 0));
        Rest();
        yield break;
    }
}
