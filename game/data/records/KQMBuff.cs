/// <summary>What a buff does, for how long, and how it looks.</summary>
public class KQMBuff : KQMObject
{
    /// <summary>The kinds of buffs.</summary>
    public enum Ids
    {
        None, Attribute, bother, TalentEffect, SkullDefence, SkullAttack, SkullSpeed, Pepper4BloodMedal,
        Cherry3AuroAttack_Effect, Cherry3AuroAttack_Aura, Cherry4AuroSupport_Effect, Cherry4AuroSupport_Aura,
        Cherry0Recover_Buff, DamageOverTime, Bleed, Blighted, Withered, Venom, Decay, DarkFlame, OnFire,
        PepperTheWorld, slow, controlFree, VideroUltimate, VideroUltimateMemberEffect, Poision, SpellCard, HealthLock,
        GiftboxAttack, GiftboxDef, WeaponCooldown, TimeSpeedScaler, Frozen, MovingSpeedScaller, Shock,
    }

    const float SecondsFreeAsBoss = 10;

    /// <summary>
    /// One shared instance whose fields can be written, so a change made through any reference
    /// shows for all its users. The initializer replaces the endless default duration with 10.
    /// </summary>
    public static readonly KQMBuff ControlFreeBoss = new(Ids.controlFree) { duration = SecondsFreeAsBoss };

    readonly IKQMAbility? source;

    /// <summary>The stat that an Attribute or TalentEffect buff works on.</summary>
    public KQMAttribute.Group AttributeGroup { get; set; }
    public float IntervalCooldown { get; set; } = 0.5f;
    public string? prfabFxAttachFileName;
    public string? IconPath;
    /// <summary>
    /// Hides the text id of the base, which the constructor fills with the enum name, such as
    /// "Frozen". Setting this one later leaves the text id as it was.
    /// </summary>
    public new Ids id { get; set; }
    public List<string> tags { get; set; } = [];
    /// <summary>
    /// The default stands for a buff without a practical end; set it for one that should run out.
    /// </summary>
    public float duration = float.MaxValue;
    public float value = 1;

    /// <summary>The chance 0 to 1 that it takes hold.</summary>
    public float Probability = 1;
    public string? Description;

    public KQMBuff(Ids id) : base(id.ToString())
    {
        this.id = id;
        // Only controlFree brings its own text and picture. For other kinds both stay null unless
        // the other constructor or the caller sets them.
        if (id != Ids.controlFree) return;
        Description = "控制免疫";
        IconPath = "iconSkill/Icon_Talent_StrongBody";
    }

    public KQMBuff(Ids id, IKQMAbility ability) : this(id)
    {
        // This is a plain string, so {0} stays in it as a slot for a number: an ability named
        // "Rage" gives "Rage:{0}%".
        Description = ability.Name + ":{0}%";
        source = ability;
    }

    public SceneObject? prfabFxAttach => ModelAssets.Effect(prfabFxAttachFileName);
    /// <summary>
    /// The ability's icon wins over IconPath, even when that icon is null. Without either source
    /// nothing is loaded.
    /// </summary>
    public Sprite? Icon => source != null ? source.icon : IconPath == null ? null : ModelAssets.Load<Sprite>(IconPath);

    public override string name(Brivor.Language language) => id + Description;
    public override string description(Brivor.Language language) => $"value:{value}, duration:{duration}";
}
