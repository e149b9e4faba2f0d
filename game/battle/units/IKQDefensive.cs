/// <summary>The side that is hit, as the damage formula reads it.</summary>
public interface IKQDefensive : IKQDictionary, IKQMAttributeInstance
{
    IKQMShell data { get; }
    float Armor { get; }

    /// <summary>In the middle of a hit reaction.</summary>
    bool inControl { get; }
    IMivolRadio Hp { get; }
    bool OnFire { get; }
    bool InFaintWithStar { get; }
}
