/// <summary>A kind of unit.</summary>
public interface IKQMShell : IKQMObject
{
    int healthRegenerate { get; }
    int resistence { get; }
    int armor { get; }
    int hp { get; }
    float AttackScaler { get; }
    float speedWalk { get; }
    float speedRun { get; }

    /// <summary>Seconds for which a hit reaction protects from the next.</summary>
    float timeControlFree { get; }
    SkeletonData? skeletonAnimation { get; }
    string skin { get; }
    Sprite? icon { get; }
    float Avoid { get; }
    IReadOnlyList<KQMShell.Tag> tags { get; }
    KQAudio.Group soundFxAppear { get; }
    KQAudio.Group soundFxHitBlade { get; }
    KQAudio.Group soundFxHitBullet { get; }
    KQAudio.Group soundFxDie { get; }
}

/// <summary>A kind of unit that the computer drives.</summary>
public interface IKQMMinion : IKQMShell
{
    new KQModel.Minion id { get; }
    bool walkThrough { get; }
    IReadOnlyList<string> radars { get; }
    bool hurtFlash { get; }

    /// <summary>The row of its animation names.</summary>
    string idAnimation { get; }
    string deadState { get; }
    string thought { get; }
    float furyChargePpint { get; }

    /// <summary>Its share in the battle's loot.</summary>
    byte rareWeight { get; }
    float dropRateBattleSupply(KQBattle.Supply name);
    KQShell? prefab { get; }

    /// <summary>How much it counts when troops are sized.</summary>
    float balance { get; }
}

public interface IKQMHero : IKQMShell
{
    new KQMHero.Name id { get; }
    IKQMAnimationHero? animation(KQModel.Pose pose);
    IReadOnlyList<IKQMLine> lines { get; }
    IReadOnlyList<IKQMAbility> abilities { get; }
    KQModel.Pose[] poses { get; }
    KQModel.ItemCategory Costume { get; }

    /// <summary>The talent that the hero always has.</summary>
    IKQMAbility? trait { get; }
    KQMHero.Skill skill { get; }
    Sprite? skillSpriteMaintitle { get; }
    Sprite? skillSpriteBattle { get; }
    float skillCooldown { get; }
    float skillDuration { get; }
    Sprite? portrait { get; }
    IKQMInventory? defaultWeapon { get; }

    /// <summary>Other weapons have no motions for this hero.</summary>
    bool CanHold(IKQMInventory weapon) => poses.Contains(weapon.pose);
    KQShellHero? prefab { get; }
    KQAudio.Group sfxDuringUltimate { get; }
}
