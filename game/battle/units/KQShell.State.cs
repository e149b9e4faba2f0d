public abstract partial class KQShell
{
    readonly List<IKQShellState?> _states = [];
    IKQShellState[]? controls;
    IKQShellState? _state, _stateBullHurt;

    public event Action<KQShell, IKQShellState> onStateChanged = delegate { };

    public abstract IKQShellState? stateAppear { get; }
    public abstract IKQShellState? StateIdle { get; }
    public IKQShellState? stateRevive { get; set; }
    public IKQShellState? stateDead { get; set; }
    public IKQShellState? stateHurt { get; set; }
    public IKQShellState? stateFaint { get; set; }
    public IKQShellState? stateRepel { get; set; }
    public IKQShellState? statePull { get; set; }
    public IKQShellState? stateBlowaway { get; set; }
    public virtual IKQShellState? stateBallHurt { get => _stateBullHurt; set => _stateBullHurt = value; }

    /// <summary>All states that the unit knows. A state's place in it is its number for other players' games.</summary>
    public List<IKQShellState?> states => _states;

    /// <summary>
    /// What the unit is doing. Writing the present state begins it anew. The dead only get up, a copy of another player's
    /// unit only reacts to hits, and a unit whose life is over does nothing.
    /// </summary>
    public IKQShellState? state
    {
        get => _state;
        set
        {
            if (value == null || !InLife) return;
            if (_state != null && _state == stateDead && value != stateRevive) return;
            if (isHologram && !isControlState(value)) return;
            _state?.exit(this);
            (PriorState, _state) = (_state, value);
            value.enter(this);
            onStateChanged(this, value);
        }
    }

    /// <summary>What it did before that.</summary>
    protected IKQShellState? PriorState { get; private set; }

    /// <summary>The reactions to hits. Kinds add their own.</summary>
    public virtual List<IKQShellState> statesControl =>
        [.. new[] { stateHurt, stateFaint, stateRepel, stateBlowaway, statePull, stateBallHurt }.OfType<IKQShellState>()];

    public bool isControlState(IKQShellState? state) => state != null && Array.IndexOf(controls ??= [.. statesControl], state) >= 0;

    /// <summary>For kinds that add a reaction later than the others.</summary>
    protected void ForgetControls() => controls = null;
    public bool inControl => isControlState(_state);

    /// <summary>Builds the states that all units share. Their order is known to other players' games.</summary>
    public void statesReset(IKQShellAnimationController animationController)
    {
        _hp.onChange -= _refreshHpBar;
        _hp.onChange += _refreshHpBar;
        _states.Clear();
        stateRevive = new KQShellStateRevive(this, animationController, SecondsToGetUp);
        stateBlowaway = ccr.IsAlive() ? new KQShellStateBlowaway(this, animationController, getTimeControlled) : null;
        stateFaint = _stateBullHurt = new KQShellStateFaint(this, animationController, getTimeControlled);
        stateHurt = new KQShellStateHurt(this, animationController, getTimeControlled);
        stateRepel = new KQShellStateRepel(_onRepelForce, this, animationController, getTimeControlled);
        statePull = new KQShellStatePull(_onRepelForce, this, animationController, getTimeControlled);
        _states.AddRange([stateRevive, stateBlowaway, stateFaint, stateHurt, stateRepel, statePull]);
        _flip.skeletonAnimation = skeletonAnimation;
    }

    /// <summary>The kind builds its own states, each time after the shared ones.</summary>
    public abstract void afterStateReset();

    void LeaveState()
    {
        var left = _state;
        _state = null;
        left?.exit(this);
    }
}
