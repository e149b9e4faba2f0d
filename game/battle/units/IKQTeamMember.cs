using System.Numerics;

public interface IKQDictionary
{
    bool contains(KQMAbility.Ids ability);
    bool contains(KQMBuff.Ids buff);
    float value(KQMBuff.Ids buff);
}

/// <summary>Anything that takes part in a battle on one side.</summary>
public partial interface IKQTeamMember : IKQDictionary, IKQMAttributeInstance
{
    KQTeam Team { get; }
    Vector3 Position { get; set; }
    IMivolRadio Hp { get; }
    bool FaceRight { get; set; }
    MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs report);
    KQBuff? AddBuff(IKQTeamMember? giver, KQMBuff data);
    void RemoveAllBuffWithId(IKQTeamMember? giver, KQMBuff.Ids buffName);
    void RemoveBuff(KQBuff buff);
}
