public interface IKQMAttack : IKQMObject, IKQMAttributeInstance
{
    int bulletsPerShoot { get; }
    int ammo { get; }
    int clip { get; }

    /// <summary>Cartridges per reload step of a weapon without magazine.</summary>
    int reloadAmount { get; }
    float reloadTimeScaler { get; }

    /// <summary>The aim cone in degrees.</summary>
    float angle { get; }
    string fxGunpoint { get; }
    bool usingMagzine { get; }
    KQAudio.Group soundFxReload { get; }
    KQAudio.Group soundFxReloadCompleted { get; }
    KQAudio.Group soundFxNoAmmo { get; }
    IReadOnlyList<KQMAttack.Tag> tags { get; }
    float damage { get; }
    float damageNoise { get; }

    /// <summary>Seconds between two casts or shots.</summary>
    float cooldown { get; }
    float penetration { get; }

    /// <summary>How many one cast may hit.</summary>
    int take { get; }
    float criticalStrikeScale { get; }

    /// <summary>0 to 1.</summary>
    float criticalStrikeChance { get; }
    float distance { get; }
    float radius { get; }
    float accuracy { get; }

    /// <summary>The reaction that it forces on its victim; null for none.</summary>
    KQMControl? control { get; }
    KQAudio.Group soundFxLaunch { get; }
    KQAudio.Group soundFxHit { get; }
    IReadOnlyList<KQMBuff> buffsAttach { get; }
    SceneObject? PrefabFxHit { get; }
    string? PrefabFxHitName { get; }
    KQMAttack.FxType fxType { get; }

    /// <summary>Whether a hit briefly stops the attacker's animation.</summary>
    bool HitStuck { get; }

    /// <summary>Called after the attack has hit somebody.</summary>
    void Hit(KQAttackArgs e);

    /// <summary>Called once for each cast.</summary>
    void Launch(KQAttackArgs e);
    AudioClip? SfxLanch { get; }
    AudioClip? SfxHit { get; }
    AudioClip? SfxReload { get; }
    AudioClip? SfxGunlock { get; }
    ProjectileData ProjectileData { get; }
    KQBattle.TargetParty TargetParty { get; }
}
