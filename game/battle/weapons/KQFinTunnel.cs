/// <summary>A small gun drone that escorts a unit.</summary>
public partial class KQFinTunnel : Component
{
    public KQShell? shell { get; private set; }

    public void initialize(KQShell owner) => shell = owner;

    /// <summary>It stops fighting until it is given an owner again.</summary>
    public void byebye() => shell = null;
}
