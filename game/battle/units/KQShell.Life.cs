public abstract partial class KQShell
{
    const float SecondsToGetUp = .6f;

    /// <summary>Who listens to the unit from outside listens to one life; what the kind itself has set up stays.</summary>
    readonly record struct Listeners(
        Action<KQShell, IKQShellState> StateChanged, Action<KQShell, Face> Face, Action<Vector3> Move, EventHandler<KQAttackArgs>? Moving,
        EventHandler<StateChangeArgs> Transform, EventHandler<KQAttackArgs> Hurted, EventHandler<KQAttackArgs> Died, Action<KQShell, KQAttackArgs> Alive);

    Listeners own;
    int ownLayer;
    Vector3 ownScale;
    float CounterPerSecond;

    /// <summary>Between initialising and being taken back. Outside of it the unit ignores what is asked of it.</summary>
    public bool InLife { get; private set; }

    Listeners Present
    {
        get => new(onStateChanged, onFace, onMove, ProactiveMoving, TransformChanged, Hurted, Died, feelAlive);
        set => (onStateChanged, onFace, onMove, ProactiveMoving, TransformChanged, Hurted, Died, feelAlive) =
            (value.StateChanged, value.Face, value.Move, value.Moving, value.Transform, value.Hurted, value.Died, value.Alive);
    }

    /// <summary>Once for each instance, before its first life.</summary>
    public virtual void awake()
    {
        linker ??= Get<KQFactoryMinionLinker>() ?? throw new InvalidOperationException($"{Object} has no {nameof(KQFactoryMinionLinker)}");
        Hang(display, Transform, Vector3.Zero);
        if (AttackReceiver.Transform != display) Hang(AttackReceiver.Transform, display, Vector3.Zero);
        if (_hpBar.IsAlive()) Hang(_hpBar.Transform, Transform, new(0, -Hip, 0));
        skeletonAnimation.Transform.LocalPosition = new(0, -FigureBelow, 0);
        MakeMovable();
    }

    static void Hang(Transform part, Transform on, Vector3 at)
    {
        if (part == on) return;
        part.SetParent(on, keepWorldPose: false);
        part.LocalPosition = at;
    }

    protected override void OnCreated()
    {
        awake();
        _hpBar.OrNull()?.show(false);
        (own, ownLayer, ownScale) = (Present, Object.Layer, skeletonAnimation.Transform.LocalScale);
    }

    public void initialize(IKQMShell data, KQTeam team) => initialize(team, appear: true);

    /// <summary>Begins a life on that side, with the appear state or with idling.</summary>
    public void initialize(KQTeam team, bool appear)
    {
        LeaveState();
        LeaveTeam();
        InLife = true;
        linker.fxTwinkleFade.OrNull()?.end();
        (AttackArgs.Killer, AttackArgs.Victim, AttackArgs.Result, AttackArgs.Description, AttackArgs.LaunchPosition) = (this, null, default, null, default);
        (AttackReceiver.Owner, AttackReceiver.Reciever) = (this, this);
        _InBattleMode = true;
        Transform.Rotation = Quaternion.Identity;
        skeletonAnimation.Transform.SetParent(Transform);
        (droped, IndexForDropItem, isHologram, Dead) = (false, -1, false, false);
        if (ccr.IsAlive()) ccr.Enabled = true;
        resetPosiiton();
        // It stays until somebody sends it on.
        if (locator is { Destroyed: false } marker) marker.Position = Position;
        rootMethod = RootMethod.Physics;

        Team = team;
        AttackAllowed = false;
        team.Won += OnTeamWon;
        team.join(this);
        AttackReceiver.Object.Layer = team.layerReciever;
        if (DamageReciever is { } box) box.Trigger = true;
        AttackReceiver.active = true;
        EndBuffs();
        _positionSelfNet = Position;
        buffRefresh();
        (_hp.max, _hp.rate) = (healthMax, 1);

        statesReset(animationController);
        afterStateReset();
        controls = null;
        _Tags.Clear();
        _Tags.AddRange(data.tags);
        if (contains(KQMAbility.Ids.Cherry5Tunnel)) _newFinTunnel((int)value(KQMAttribute.Group.increase_fin_tunnel_count) + FinTunnels);
        if (_hpBar.IsAlive())
        {
            _hpBar.show(false);
            _hpBar.Colour = team.color;
        }
        skeletonAnimation.BonesUpdated -= SkeletonUpdateComplete;
        skeletonAnimation.BonesUpdated += SkeletonUpdateComplete;
        EventLog.Write($"{LogName} appears for {team.party} at {Position.X:0.0} {Position.Z:0.0}");
        state = appear ? stateAppear : StateIdle;
        // What the states have given it to carry may have changed its health.
        (_hp.max, _hp.rate) = (healthMax, 1);
        _refreshHpBar(_hp);
        _hpBar.OrNull()?.show(false);
    }

    /// <summary>Who wins stops fighting and can no longer be hit.</summary>
    void OnTeamWon(object? sender, EventArgs e)
    {
        var (acts, goal) = (!InBattleMode && !Dead, MovingTarget);
        StoryMode();
        if (acts) MovingTarget = goal;                              // a story has sent him there
        AttackReceiver.active = false;
    }

    void LeaveTeam()
    {
        if (Team.IsGone()) return;
        Team.Won -= OnTeamWon;
        if (Team.Contains(this)) Team.remove(this);
    }

    /// <summary>Ends the life without a death. What no pool owns, as a hero, is only hidden.</summary>
    public void despawn()
    {
        if (Destroyed || !Object.Active) return;
        EventLog.Write($"{LogName} leaves");
        LeaveState();
        StopTalking();
        MivolPoolPoolKit.despawn(Object);
    }

    protected virtual void OnSpawned() { }

    /// <summary>The pool takes the unit back: the next life must find it as the first one did.</summary>
    protected virtual void OnDespawned()
    {
        LeaveState();
        LeaveTeam();
        EndBuffs();
        StopTalking();
        EndFreeze();
        StopMoving();
        _newFinTunnel(0);
        linker.fxTwinkleFade.OrNull()?.end();
        InLife = false;

        Owner = null;
        // Who was torn apart stays dead until its next life: the report of the blow is still on its way.
        (droped, IndexForDropItem, slotIndex, isHologram, AttackAllowed, Freeze) = (false, -1, 0, false, false, false);
        (HurtRsult, AttachedBlood, StartIdex, _shakeTimeStart) = (default, default, 0, float.NegativeInfinity);
        (CounterPerSecond, teammateLeashCooldown, hologram5Seconds, _vel) = (0, 0, 0, default);
        (cameIn, outside, reached) = (null, 0, float.NaN);
        BeCameraPrisoned = true;
        (_hp.min, _hp.max, _hp.rate) = (0, 100, 1);
        Present = own;

        Object.Layer = ownLayer;
        Enabled = true;
        _flip.flip(false);
        skeletonAnimation.Transform.LocalScale = ownScale;
        skeletonAnimation.Transform.LocalRotation = Quaternion.Identity;
        skeletonAnimation.Transform.LocalPosition = new(0, -FigureBelow, 0);
        skeletonAnimation.Clear();
        skeletonAnimation.Rest();
    }

    protected override void OnUpdate()
    {
        if (!InLife) return;
        CounterPerSecond += Clock.Delta;
        if (CounterPerSecond > 1)
        {
            CounterPerSecond = 0;
            UpdatePerSecond();
        }
        shockCounter.Update(Clock.Delta);
        var ownSeconds = Clock.Delta * TimeSpeed;
        ClearTimesUpBuffes(ownSeconds);
        if (!InLife) return;
        buffRefresh();
        UpdateTalk(ownSeconds);
        UpdatePush();
        _state?.Update(ownSeconds);
        if (!InLife || !Object.Active) return;
        FollowOrigin(ownSeconds);
        if (battleManager is not { } battle) return;
        if (FallsToDeath(battle)) return;
        // The player walks a moment before everybody fights.
        if (!_InBattleMode && battle.MyHero != this || isHologram || !battle.InControlMode || !BeCameraPrisoned || battle.MyHero.IsGone()) return;
        if (!Dead && !inControl) TeammateLeash(Clock.Delta);
        // Friends must be able to reach who has fallen. Who is thrown flies against the wall: he would jump back as he gets up.
        if (!Dead || Rescuable) StayBetweenWalls(battle);
    }

    public virtual float HealthPercentPerSecondScaller => 1;

    /// <summary>Once a second of game time, whatever the unit's own pace.</summary>
    public virtual void UpdatePerSecond()
    {
        if (Dead) return;
        var regained = value(KQMAttribute.Group.increase_health_regenerate_max_hp_percent_per_second) * .01f * HealthPercentPerSecondScaller;
        if (regained == 0) return;
        _hp.rate += regained;
        _hp.clamp();
    }

    public void _refreshHpBar(IMivolRadio radio)
    {
        radio.clamp();
        _hpBar.OrNull()?.applyRateBetweenZeroToOne(radio.rate);
    }
}
