/// <summary>The report of an attack, a hurt or a death.</summary>
public partial class KQAttackArgs : EventArgs
{
    public string? Description;
    public IKQTeamMember? Killer;

    /// <summary>Of an attack that hit several: the last one.</summary>
    public IKQTeamMember? Victim;
    public KQBattle.IHitCallback? HitCallback;

    /// <summary>The hurt-boxes that the attack touched.</summary>
    public KQCollection<KQAttackReceiver> AttackRecievers = [];
    public Vector3 LaunchPosition;
    public MivolAttackFormula.Result Result;

    public KQAttackArgs() { }
    public KQAttackArgs(IKQTeamMember? shell) => (Killer, Description) = (shell, "");

    public IKQTeamMember? Sender => Victim;
}
