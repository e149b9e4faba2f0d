/*
 * Holds the values that attacks from tables expose through IKQMAttack. Derived constructors fill
 * the protected init properties, and what they leave out keeps the default given here, such as an
 * empty list or a HitStuck of true. Members without a setter give fixed answers, and Hit and
 * Launch do nothing, so the class carries data and no combat logic. Control is a helper for
 * derived constructors that turns three cells into a reaction or null.
 */
namespace KQSheet;

/// <summary>What the attacks of all tables have in common. Every cell is read once, when the model is built.</summary>
public abstract class KQMSheetAttackBase(string id) : KQMObject(id), IKQMAttack
{
    /// <summary>
    /// This is the largest int, so code that adds to it leaves the range; compare with it instead
    /// of counting up from it.
    /// </summary>
    protected const int Unlimited = int.MaxValue;

    public int bulletsPerShoot { get; protected init; }
    public int ammo { get; protected init; }
    public int clip { get; protected init; }
    public int reloadAmount { get; protected init; }
    public float reloadTimeScaler { get; protected init; }
    public float angle { get; protected init; }
    public string fxGunpoint { get; protected init; } = "";
    public bool usingMagzine { get; protected init; }
    public KQAudio.Group soundFxReload => KQAudio.Group.gunReload;
    public KQAudio.Group soundFxReloadCompleted => KQAudio.Group.gunReloadCompleted;
    public KQAudio.Group soundFxNoAmmo => KQAudio.Group.gunNoAmmo;
    public IReadOnlyList<KQMAttack.Tag> tags { get; protected init; } = [];
    /// <summary>
    /// It is virtual so that a derived class can work it out on demand, as KQMSheetEnemyAttack
    /// does; the value set through init is then not used.
    /// </summary>
    public virtual float damage { get; protected init; }
    public float damageNoise { get; protected init; }
    public float cooldown { get; protected init; }
    public float penetration => 0;
    public int take { get; protected init; }
    public float criticalStrikeScale { get; protected init; }
    public float criticalStrikeChance => 0;
    public float distance { get; protected init; }
    public float radius { get; protected init; }
    public float accuracy { get; protected init; }
    public KQMControl? control { get; protected init; }
    public virtual KQAudio.Group soundFxLaunch => KQAudio.Group.none;
    public virtual KQAudio.Group soundFxHit => KQAudio.Group.none;
    public IReadOnlyList<KQMBuff> buffsAttach { get; protected init; } = [];
    /// <summary>
    /// The effect is looked up by name on each access and not kept here, so a caller that needs it
    /// repeatedly should hold on to the result.
    /// </summary>
    public SceneObject? PrefabFxHit => ModelAssets.Effect(PrefabFxHitName);
    public string PrefabFxHitName { get; protected init; } = "";
    public KQMAttack.FxType fxType { get; protected init; }
    public bool HitStuck { get; protected init; } = true;
    public virtual AudioClip? SfxLanch => null;
    public virtual AudioClip? SfxHit => null;
    public virtual AudioClip? SfxReload => null;
    public virtual AudioClip? SfxGunlock => null;
    public ProjectileData ProjectileData => default;
    public KQBattle.TargetParty TargetParty => KQBattle.TargetParty.Enemy;

    /// <summary>
    /// The group is ignored: an attack from a table adds nothing to an attribute.
    /// </summary>
    public float value(KQMAttribute.Group group) => 0;
    public void Hit(KQAttackArgs e) { }
    public void Launch(KQAttackArgs e) { }

    /// <summary>
    /// It forms the first half of the name: owner "rifle" and id "7" give "rifle - 7". It stays
    /// empty unless the derived constructor sets it.
    /// </summary>
    protected string Owner { get; init; } = "";
    public override string name(Brivor.Language language) => $"{Owner} - {id}";
    public override string description(Brivor.Language language) => string.Join(',', tags);

    /// <summary>None without a reaction that exists.</summary>
    protected static KQMControl? Control(string type, float time, float probability)
    {
        // The word is resolved before anything is built, because a type of none yields null and
        // time and probability are then dropped, however they are filled.
        var known = Cells.Named<KQMControl.Type>(type);
        return known == KQMControl.Type.none ? null : new KQMControl(known, time, probability);
    }
}
