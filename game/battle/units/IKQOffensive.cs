/// <summary>An attack in flight, as the damage formula reads it.</summary>
public interface IKQOffensive : IKQDictionary, IKQMAttributeInstance
{
    IKQMAttack attack { get; }
    IKQTeamMember? Shell { get; }
    float DamageScaler { get; }
    byte BulletsPerShoot { get; }
    Vector3 position { get; }
    KQBattle.IHitCallback? HitCallback { get; }
    bool ShowNumber { get; }
}
