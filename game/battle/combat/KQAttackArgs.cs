using System.Numerics;

/// <summary>The report of an attack, a hurt or a death.</summary>
public partial class KQAttackArgs : EventArgs
{
    public string? Description;
    public IKQTeamMember? Killer;
    public IKQTeamMember? Victim;
    public KQBattle.IHitCallback? HitCallback;
    public KQCollection<KQAttackReceiver> AttackRecievers = [];
    public Vector3 LaunchPosition;
    public MivolAttackFormula.Result Result;
}
