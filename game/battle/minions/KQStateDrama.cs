public abstract partial class KQShellMinion
{
    /// <summary>Goes where the story sends it and fights nobody, until somebody hits it.</summary>
    public class KQStateDrama(KQShell shell, Action playMove) : KQStateChase(shell, playMove)
    {
        public override string name => "KQStateDrama";

        public override void Hurt(object? sender, KQAttackArgs report)
        {
            // Whom the blow has felled stays down.
            if (_shell.state != this) return;
            base.Hurt(sender, report);
            _shell.state = _shell.StateIdle;
        }
    }
}
