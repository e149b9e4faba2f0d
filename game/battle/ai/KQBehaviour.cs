/// <summary>
/// One thing that a computer-driven unit can choose to do: the state or trigger that it leads to, how long it needs
/// between two uses, and between which shares of its health the unit thinks of it at all.
/// </summary>
public class KQBehaviour<T>
{
    /// <summary>Where to go, and what to face when it is done.</summary>
    public readonly record struct Result(Vector3 positionFeet, Vector3 positionLook);

    /// <summary>Only its ends count, both included.</summary>
    public MivolRadioData HealthCondition = new() { min = 0, max = 1 };

    readonly float _duration;
    readonly T _toState;
    float cooledAt = float.NegativeInfinity;

    /// <param name="cooldown">Seconds of game time, fewer for whom a friend's slow world doesn't slow down.</param>
    public KQBehaviour(IKQTeamMember shell, float cooldown, T toState) => (Shell, _duration, _toState) = (shell, cooldown, toState);

    public IKQTeamMember Shell { get; set; }
    public T State => _toState;

    public bool Ready => Clock.Time > cooledAt && Shell.Hp.rate is var health && HealthCondition.min <= health && health <= HealthCondition.max;

    /// <summary>It can be done now.</summary>
    public virtual bool Executable => Ready;

    /// <summary>Begins the pause and names what to do. A use within the pause begins it anew.</summary>
    public T StartCoolingDown()
    {
        cooledAt = Clock.Time + _duration / Shell.Pace - Clock.Step / 2;
        return _toState;
    }

    /// <summary>By itself it leads nowhere.</summary>
    /// <param name="destination">Where to go when there is nobody to fight.</param>
    public virtual Result FindTargetPosition(IKQTeamMember me, Transform? destination) => new(me.Position, me.Position);
}

public class KQShellBehaviour(KQShell shell, float cooldown, IKQShellState toState) : KQBehaviour<IKQShellState>(shell, cooldown, toState);
