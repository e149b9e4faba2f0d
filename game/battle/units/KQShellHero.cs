public abstract partial class KQShellHero : KQShell
{
    public readonly MivolRadioData fury = new();
}
