/// <summary>
/// A member of a team that is a thing in the scene and no unit: it stands where it stands and takes no buffs. Kinds say what
/// they are and what becomes of them.
/// </summary>
public abstract class PlainMember : Component, IKQTeamMember
{
    public virtual INetworkViewOrigin Origin => throw new NotSupportedException($"{Object} has no view of its own");
    public virtual INetworkViewHologram Hologram => throw new NotSupportedException($"{Object} has no view of its own");

    public virtual event EventHandler<KQAttackArgs> Died = delegate { };

    public abstract Vector3 Position { get; set; }
    public abstract Transform DisplayTransform { get; }
    public abstract IMivolRadio Hp { get; }
    public abstract Collider? DamageReciever { get; }
    public abstract bool FaceRight { get; set; }
    public abstract MivolAttackFormula.Result Hurt(IKQOffensive offensive, KQAttackArgs report);

    public virtual KQTeam Team { get; set; } = null!;
    public virtual KQBattle.Role Role => KQBattle.Role.protectee;
    public virtual bool Exists => !Destroyed;
    public virtual bool Dead => Hp.value <= 0;
    public virtual Vector3 MovingTarget { get => Position; set { } }
    public virtual float TimeSpeed { get; set; } = 1;
    public virtual IKQTeamMember? Owner { get => null; set { } }
    public virtual int IndexForDropItem { get; set; }
    public virtual bool Rescuable => false;

    // What the damage formula asks of who can be hurt.
    public virtual float Armor => 0;
    public virtual bool inControl => false;
    public virtual bool OnFire => false;
    public virtual bool InFaintWithStar => false;

    public virtual void StoryMode() { }
    public virtual void BattleMode() { }
    public virtual void Revive() { }
    public virtual bool Capture(CaptureData captureData) => false;
    public virtual KQBuff? AddBuff(IKQTeamMember? giver, KQMBuff data) => null;
    public virtual void RemoveAllBuffWithId(IKQTeamMember? giver, KQMBuff.Ids buffName) { }
    public virtual void RemoveBuff(KQBuff buff) { }
    public virtual bool contains(KQMAbility.Ids ability) => false;
    public virtual bool contains(KQMBuff.Ids buff) => false;
    public virtual float value(KQMBuff.Ids buff) => 0;
    public virtual float value(KQMAttribute.Group group) => 0;
}
