/// <summary>A plain attack in flight, for whatever attacks without being a unit: props, structures, boss effects.</summary>
public class KQOffensive : IKQOffensive
{
    public KQBattle.IHitCallback? HitCallback { get; set; }
    public float DamageScaler { get; set; } = 1;
    public bool ShowNumber { get; set; } = true;
    public byte BulletsPerShoot { get; set; } = 1;
    public required IKQMAttack attack { get; set; }
    public Vector3 position { get; set; }
    public IKQTeamMember? Shell { get; set; }

    public bool contains(KQMAbility.Ids ability) => Shell?.contains(ability) ?? false;
    public bool contains(KQMBuff.Ids buff) => Shell?.contains(buff) ?? false;
    public float value(KQMBuff.Ids buff) => Shell?.value(buff) ?? 0;
    public float value(KQMAttribute.Group group) => attack.value(group) + (Shell?.value(group) ?? 0);
}
