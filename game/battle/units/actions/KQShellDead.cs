/// <summary>Down for good, or until somebody helps. What becomes of the body is the routine's business.</summary>
public class KQShellDead(KQShell shell, Func<IEnumerator> onEnter) : KQShellStateAction(shell, onEnter)
{
    public override string name => "Dead";
    public override List<IKQShellState> transitions => [];

    public override void enter(KQShell shell)
    {
        base.enter(shell);
        _shell.AttackReceiver.active = false;
    }
}
