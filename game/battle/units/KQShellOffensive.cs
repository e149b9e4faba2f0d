using System.Numerics;

/// <summary>The attack of a unit, with the unit's own talents, buffs and stats.</summary>
public partial class KQShellOffensive : IKQOffensive
{
    public bool ShowNumber = true;
    public byte BulletsPerShoot = 1;

    public KQShellOffensive(IKQMAttack attack, IKQTeamMember? shell)
    {
        this.attack = attack;
        Member = shell;
        if (shell != null) position = shell.Position;
    }

    IKQTeamMember? Member { get; }
    public virtual IKQMAttack attack { get; }
    public KQBattle.IHitCallback? HitCallback { get; set; }
    public float DamageScaler { get; set; } = 1;
    public virtual Vector3 position { get; set; }
    public virtual KQShell? Shell => Member as KQShell;

    IKQTeamMember? IKQOffensive.Shell => Member;
    byte IKQOffensive.BulletsPerShoot => BulletsPerShoot;
    bool IKQOffensive.ShowNumber => ShowNumber;

    public bool contains(KQMAbility.Ids ability) => Member?.contains(ability) ?? false;
    public bool contains(KQMBuff.Ids buff) => Member?.contains(buff) ?? false;
    public float value(KQMBuff.Ids buff) => Member?.value(buff) ?? 0;
    public float value(KQMAttribute.Group group) => attack.value(group) + (Member?.value(group) ?? 0);
}
