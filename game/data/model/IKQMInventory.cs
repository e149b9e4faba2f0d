/// <summary>An item of the catalogue.</summary>
public interface IKQMInventory : IKQMObject
{
    KQModel.ItemId Id { get; }
    int Weight { get; }

    /// <summary>Firing throws out shell cases.</summary>
    bool ShellEjectiing { get; }

    /// <summary>The unit that a follower item brings.</summary>
    KQModel.Minion idMinion { get; }
    string BackgroundStory { get; }
    string SpecialFeature { get; }
    Sprite? sprite { get; }
    KQModel.Pose pose { get; }
    KQModel.ItemCategory slot { get; }

    /// <summary>1, common, to 5. Costumes have 100.</summary>
    byte rare { get; }
    string category(Brivor.Language language);
    KQBackendDataItem.Attribute[] attributesFix { get; }
    uint price { get; }
    byte MaxModificationSocketCount { get; }
    float health { get; }
    float armor { get; }

    /// <summary>Factor on movement while it is held.</summary>
    float speed { get; }
    string? handRight { get; }
    string? handLeft { get; }
    float cooldown { get; }
    float duration { get; }
    SkeletonData? skeletonFood { get; }

    /// <summary>Uses in a battle.</summary>
    byte count { get; }

    /// <summary>The first is a weapon's default one.</summary>
    IKQMAttack[] attacks { get; }
    bool GachyaAvailable { get; }

    /// <summary>The stage where it drops, or "yes" for every stage; empty for never.</summary>
    string BattleDropAvailable { get; }
}

public interface IKQMGun
{
    int ReduceClipPerShoot { get; }
}
