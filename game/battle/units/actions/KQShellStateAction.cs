/// <summary>
/// A single action, moved by its animation: it ends after its time, or when its routine, or somebody else, gives the unit
/// another state. Who overrides the update calls it, since it is the clock.
/// </summary>
public class KQShellStateAction : IKQShellState
{
    protected readonly KQShell _shell;
    readonly Func<IEnumerator>? coroutine;
    readonly Action _onEnter = () => { };
    readonly float _duration;
    readonly string _name = "State";
    IEnumerator? _routine;
    float left;

    public KQShellStateAction(string name, float duration, KQShell shell, Action onEnter) =>
        (_name, _duration, _shell, _onEnter) = (name, duration, shell, onEnter);

    public KQShellStateAction(KQShell shell, Func<IEnumerator> onEnter) : this(0, shell, onEnter) { }

    public KQShellStateAction(float duration, KQShell shell, Func<IEnumerator> onEnter) =>
        (_duration, _shell, coroutine) = (duration, shell, onEnter);

    /// <summary>May be raised more than once for one run.</summary>
    public event Action<KQShellStateAction> OnExit = delegate { };

    public virtual string name => _name;
    public virtual float AnimationScaler => 1;
    public virtual List<IKQShellState> transitions =>
        [.. _shell.statesControl, .. new[] { _shell.StateIdle, _shell.stateDead }.OfType<IKQShellState>()];
    IKQShellState[] IKQShellState.transitions => [.. transitions];

    public virtual void enter(KQShell shell)
    {
        left = float.PositiveInfinity;
        _shell.rootMethod = KQShell.RootMethod.SkeletalRig;
        _onEnter();
        if (coroutine == null) left = _duration;
        else MivolAlarm.Replace(ref _routine, coroutine());
    }

    /// <summary>Counts in the unit's own time, so a frozen unit goes on where it was stopped.</summary>
    public virtual void Update(float deltaTime)
    {
        left -= deltaTime;
        if (left <= 0) onEnd();
    }

    public virtual void exit(KQShell shell)
    {
        left = float.PositiveInfinity;
        MivolAlarm.Cancel(_routine);
        _routine = null;
        OnExit(this);
    }

    public void onEnd() => _shell.state = _shell.StateIdle;
}
