/// <summary>What a unit is doing. A unit has one state at a time, changed only through <see cref="KQShell.state"/>.</summary>
public interface IKQShellState
{
    IKQShellState[] transitions { get; }
    void enter(KQShell shell);

    /// <summary>May run more than once for one enter: leaving twice must do no harm.</summary>
    void exit(KQShell shell);

    /// <summary>With the unit's own seconds.</summary>
    void Update(float deltaTime);

    /// <summary>Factor on the pace of the unit's animations.</summary>
    float AnimationScaler { get; }
}
