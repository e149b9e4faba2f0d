using MIVOL;

/// <summary>A buff that runs on a unit: it counts in the unit's time, shows its effect and answers its stat.</summary>
public class KQBuff : Counter, IKQMAttributeInstance
{
    const float EatingScaler = 1.5f;
    const float EffectBelow = .9f, EffectInFront = .2f;     // metres from the unit's middle

    readonly Transform transformSelf;
    SceneObject? _fxInstance;

    public KQBuff(KQMBuff data, IKQTeamMember member, IKQTeamMember? giver)
    {
        this.data = data;
        transformSelf = member.DisplayTransform;
        var duration = data.duration;
        if (giver != null)
        {
            if (giver.contains(KQMAbility.Ids.Videro10Eating)) duration *= EatingScaler;
            if (data.id == KQMBuff.Ids.controlFree) duration += giver.value(KQMAttribute.Group.increase_control_free_time_in_seconds);
        }
        Start(duration);
    }

    public KQMBuff data { get; set; }

    /// <summary>None when chance refuses the buff.</summary>
    public static KQBuff? Create(IKQTeamMember member, KQMBuff data, IKQTeamMember? giver)
    {
        if (Chance.Game.Value > data.Probability) return null;
        return data.id switch
        {
            KQMBuff.Ids.DamageOverTime or KQMBuff.Ids.OnFire => new KQBuffDamage(member, giver, data, [KQMAttack.Tag.fire, KQMAttack.Tag.buff, KQMAttack.Tag.ignoreArmor]),
            KQMBuff.Ids.Poision => new KQBuffDamage(member, giver, data, [KQMAttack.Tag.poision, KQMAttack.Tag.buff, KQMAttack.Tag.ignoreArmor]),
            _ => new KQBuff(data, member, giver),
        };
    }

    public virtual float value(KQMAttribute.Group group) => data.id == KQMBuff.Ids.Attribute && data.AttributeGroup == group ? data.value : 0;

    public override void Reset()
    {
        base.Reset();
        if (_fxInstance.IsAlive() || data.prfabFxAttach.IsGone()) return;
        _fxInstance = MivolPoolPoolKit.spawn(data.prfabFxAttach, despawnAfter: 0, parent: transformSelf);
        _fxInstance?.Transform.Position = transformSelf.Position - new Vector3(0, EffectBelow, EffectInFront);
    }

    public override void Timesup() => End();

    public virtual void End()
    {
        // Forgotten at once: the pool may hand the effect to somebody else.
        var effect = _fxInstance;
        _fxInstance = null;
        if (effect.IsAlive()) MivolPoolPoolKit.despawn(effect);
    }
}
