/// <summary>The unit as others see it, and as a copy of a unit that another player's game runs.</summary>
public abstract partial class KQShell
{
    /// <summary>Seconds without news after which a copy is a unit of its own.</summary>
    const float CopyExpires = 5;

    /// <summary>Metres from which on a copy jumps to its place, and the seconds in which it glides there otherwise.</summary>
    const float JumpsFrom = 5, GlideTime = .1f;

    bool isHologram;
    float hologram5Seconds;
    Vector3 _positionSelfNet, _vel;

    public INetworkViewOrigin Origin => this;
    public INetworkViewHologram Hologram => this;

    /// <summary>Another player's game runs the unit.</summary>
    public bool IsHologram => isHologram;

    public InitializingData InitializingData => new()
    {
        HeroData = HeroData, MinionId = MinionData, Party = Team.party, ScenePath = Scenes.Active,
    };

    public SyncData Retrieve() => new()
    {
        MovingTarget = MovingTarget,
        Position = Position,
        HpRate = _hp.rate,
        FaceRight = FaceRight,
        AttackAllowed = AttackAllowed,
        ActionIndex = slotIndex,
        ControPosition = HurtRsult.positionFrom,
        State = unchecked((byte)_states.IndexOf(_state)),
        Animation1 = getAnimation(1),
        Animation0 = getAnimation(0),
        Pending = !InBattleMode,
        Exists = Exists,
    };

    /// <summary>Marks a copy whose original is out of the fight.</summary>
    public virtual void Pend(bool yes) { }

    public void Despawn() => despawn();

    /// <summary>News from the original. Numbers that are none come from no honest game.</summary>
    public void Update(SyncData data)
    {
        if (!InLife || !float.IsFinite(data.HpRate) || !IsFinite(data.Position) || !IsFinite(data.MovingTarget) || !IsFinite(data.ControPosition)) return;
        (isHologram, hologram5Seconds) = (true, 0);
        _hp.rate = data.HpRate;
        (FaceRight, AttackAllowed, slotIndex) = (data.FaceRight, data.AttackAllowed, data.ActionIndex);
        Pend(data.Pending);
        HurtRsult = new() { positionFrom = data.ControPosition };
        MovingTarget = data.MovingTarget;
        if (rvoController is { } crowd) crowd.Enabled = false;
        _positionSelfNet = data.Position;
        if (!data.Exists && Exists)
        {
            scartter(force: true);
            return;
        }
        if (data.State >= _states.Count || _states[data.State] is not { } next || next == _state) return;
        _state?.exit(this);
        _state = next;
        next.enter(this);
    }

    static bool IsFinite(Vector3 v) => float.IsFinite(v.X + v.Y + v.Z);

    public void delayToGetRidOffMirror()
    {
        isHologram = false;
        if (rvoController is { } crowd) crowd.Enabled = path!.Enabled;
    }

    void FollowOrigin(float deltaTime)
    {
        if (!isHologram) return;
        hologram5Seconds += deltaTime;
        if (hologram5Seconds > CopyExpires)
        {
            delayToGetRidOffMirror();
            return;
        }
        var at = Position;
        setCreaturePosition(Vector3.Distance(at, _positionSelfNet) > JumpsFrom
            ? _positionSelfNet : Geometry.SmoothDamp(at, _positionSelfNet, ref _vel, GlideTime, Clock.Delta));
    }
}
