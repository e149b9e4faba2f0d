/// <summary>A unit's state made of two actions, for small state graphs.</summary>
public class KQState(string name, Action onEnter, Action onExit) : IKQShellState
{
    public string name { get; } = name;

    /// <summary>Owners link their states after making them.</summary>
    public List<IKQShellState> transitions { get; set; } = [];
    IKQShellState[] IKQShellState.transitions => [.. transitions];
    public virtual float AnimationScaler => 1;

    public void enter(KQShell shell) => onEnter();
    public void exit(KQShell shell) => onExit();
    public void Update(float deltaTime) { }
}
