/*
 * Holds an attack that its maker fills in and that others read through IKQMAttack. Where the
 * public member has another form than the interface asks for, such as a nullable text, a field or
 * an array of sound names, an explicit member at the end adapts it. Effects and sounds are kept as
 * names and looked up in ModelAssets at each read. Stats are summed on demand from Attributes. Two
 * static helpers give reload and firing times without needing an attack.
 */
using TargetParties = KQBattle.TargetParty;

/// <summary>An attack made by code. Its maker sets the fields; afterwards nobody changes them.</summary>
public class KQMAttack() : KQMObject(""), IKQMAttack
{
    /// <summary>Properties of an attack: its weapon, its kind of damage, its series, its favourite victims.</summary>
    public enum Tag
    {
        /// <summary>
        /// Successive values, not bit flags: an attack with several properties lists several tags,
        /// and they must not be combined with "|".
        /// </summary>
        none, hammer, hammerLast, gun, melee, ignoreArmor, corrosion, explode, fire, buff, warmup, subweapon, poision,
        didadazez, orvik, chobby, babe, badass, boss, blade, gunBladeLast, sniper, pistol, smg, hmg, shotgun, rifle,
        grenade, railgun, worldestroyer, CherryTurret, mustHit, removeObstacle, contact, NoStuck, bullet, ZombieKiller,
        HumanKiller, Bio, EliteKiller, MachineKiller, GunBlade, Shield, CriticalStrikeWhenOppositeWhenFaintStar,
    }

    /// <summary>The kind of hit effect.</summary>
    public enum FxType
    {
        none, bullet, blade,
    }

    public const int RapidDamage = 22;

    /// <summary>
    /// A magazine is filled in one step, cartridges in several. Six cartridges at two per step take
    /// 3 × 0.5 = 1.5 seconds, as long as a magazine.
    /// </summary>
    const float SecondsToLoadMagazine = 1.5f, SecondsToLoadCartridges = 0.5f;

    public TargetParties TargetParty { get; set; } = TargetParties.Enemy;
    public ProjectileData ProjectileData { get; set; }
    public KQMAttribute[] Attributes = [];
    public int bulletsPerShoot { get; set; }
    public int ammo { get; set; }
    public int clip { get; set; } = 1;
    public int reloadAmount { get; set; }
    public float reloadTimeScaler { get; set; }
    public float angle { get; set; }
    public string? fxGunpoint { get; set; }
    public bool usingMagzine { get; set; }
    public KQAudio.Group soundFxReload { get; set; }
    public KQAudio.Group soundFxReloadCompleted { get; set; }
    public KQAudio.Group soundFxNoAmmo { get; set; }
    public float reloatDuration { get; set; }
    public KQAudio.Group soundFxHit { get; set; }
    public KQAudio.Group soundFxLaunch { get; set; }
    /// <summary>
    /// Names, not clips. The interface turns each array into one clip or null, and calls the launch
    /// sound SfxLanch.
    /// </summary>
    public string[] SfxHit = [], SfxLaunch = [], SfxReload = [], SfxGunlock = [];
    public FxType fxType { get; set; }
    public List<Tag> tags { get; set; } = [];
    public string? belonging { get; set; }
    public float damage { get; set; }
    public float damageNoise { get; set; }
    public float penetration { get; set; }
    public float cooldown { get; set; }
    public float animationSpeed { get; set; }
    /// <summary>
    /// Starts at 10, so an attack meant for a single victim has to set 1.
    /// </summary>
    public int take { get; set; } = 10;
    /// <summary>
    /// The scale starts at 2 but the chance below at 0, so setting the scale alone gives the attack
    /// no critical hits of its own.
    /// </summary>
    public float criticalStrikeScale { get; set; } = 2;
    public float criticalStrikeChance { get; set; }
    /// <summary>
    /// A field cannot fulfil an interface property, hence the explicit distance further down.
    /// </summary>
    public float distance;
    public float radius { get; set; } = 2;
    public KQMControl? control { get; set; }
    public List<KQMBuff> buffsAttach = [];
    public string? FxHitName;
    public Action<KQAttackArgs>? Hit;
    public Action<KQAttackArgs>? Launch;
    public SceneObject? prefabFxHitFlesh { get; set; }
    public float timeWarming { get; set; }
    public float accuracy { get; set; } = 100;

    /// <summary>Seconds of one reload step.</summary>
    public static float ReloadDuration(bool usingMagazine) => usingMagazine ? SecondsToLoadMagazine : SecondsToLoadCartridges;

    /// <summary>Seconds between shots, from the word of a table.</summary>
    public static float AttackSpeed(string? word) => word switch { "連射" => 1 / 6f, "單發" => 0.5f, _ => 0.25f };

    public override string name(Brivor.Language language) => "custom";
    public override string description(Brivor.Language language) => "custom";

    /// <summary>
    /// Stopping is the rule, also for an attack without tags; only NoStuck turns it off.
    /// </summary>
    public bool HitStuck => !tags.Contains(Tag.NoStuck);

    /// <summary>
    /// Entries of the same group add up: 5 and 3 give 8. A group that does not occur gives 0.
    /// </summary>
    public float value(KQMAttribute.Group group)
    {
        var sum = 0f;
        foreach (var attribute in Attributes)
            if (attribute.group == group) sum += attribute.value;
        return sum;
    }

    string IKQMAttack.fxGunpoint => fxGunpoint ?? "";
    /// <summary>
    /// Hands out the list itself, not a copy, so a tag added later also shows for those who already
    /// hold it.
    /// </summary>
    IReadOnlyList<Tag> IKQMAttack.tags => tags;
    IReadOnlyList<KQMBuff> IKQMAttack.buffsAttach => buffsAttach;
    float IKQMAttack.distance => distance;
    string? IKQMAttack.PrefabFxHitName => FxHitName;
    /// <summary>
    /// The lookup goes by FxHitName, so that name is what decides the effect seen through the
    /// interface.
    /// </summary>
    SceneObject? IKQMAttack.PrefabFxHit => ModelAssets.Effect(FxHitName);
    AudioClip? IKQMAttack.SfxLanch => ModelAssets.AnySound(SfxLaunch);
    AudioClip? IKQMAttack.SfxHit => ModelAssets.AnySound(SfxHit);
    AudioClip? IKQMAttack.SfxReload => ModelAssets.AnySound(SfxReload);
    AudioClip? IKQMAttack.SfxGunlock => ModelAssets.AnySound(SfxGunlock);
    /// <summary>
    /// Hit means the delegate field here, not this member, so there is no endless call. An attack
    /// without a delegate does nothing extra.
    /// </summary>
    void IKQMAttack.Hit(KQAttackArgs e) => Hit?.Invoke(e);
    void IKQMAttack.Launch(KQAttackArgs e) => Launch?.Invoke(e);
}
