/// <summary>The attack of a unit, with the unit's own talents, buffs and stats. Its owner may keep one and use it again.</summary>
public class KQShellOffensive : IKQOffensive
{
    public bool ShowNumber = true;
    public byte BulletsPerShoot = 1;
    IKQMAttack _attack = null!;
    IKQTeamMember? _shell;

    public KQShellOffensive(IKQMAttack attack, IKQTeamMember? shell) => Initialize(attack, shell);

    public KQShellOffensive(KQModel.Attack attack, IKQTeamMember? shell) : this(Hub.Model.ShellAttack.find(attack)!, shell) { }

    public KQBattle.IHitCallback? HitCallback { get; set; }
    public float DamageScaler { get; set; } = 1;
    public virtual IKQMAttack attack => _attack;
    public virtual Vector3 position { get; set; }
    public virtual KQShell? Shell => _shell as KQShell;
    public IKQDictionary? owner => _shell?.Owner;

    IKQTeamMember? IKQOffensive.Shell => _shell;
    byte IKQOffensive.BulletsPerShoot => BulletsPerShoot;
    bool IKQOffensive.ShowNumber => ShowNumber;

    /// <summary>A member that is no unit leaves place and callback as they were.</summary>
    public void Initialize(IKQMAttack attack, IKQTeamMember? member)
    {
        _attack = attack;
        _shell = member;
        DamageScaler = 1;
        if (member is not KQShell unit || unit.IsGone()) return;
        DamageScaler = unit.data.AttackScaler;
        position = unit.Position;
        HitCallback = unit;
    }

    public bool contains(KQMAbility.Ids ability) => _shell?.contains(ability) ?? false;
    public bool contains(KQMBuff.Ids buff) => _shell?.contains(buff) ?? false;
    public float value(KQMBuff.Ids buff) => _shell?.value(buff) ?? 0;
    public float value(KQMAttribute.Group group) => attack.value(group) + (_shell?.value(group) ?? 0);
}
