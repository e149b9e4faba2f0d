/// <summary>What every item of the catalogue derives from its id and the names of its pictures.</summary>
public abstract class KQMSheetItemBase
{
    ItemId cachedId;

    public virtual ItemId Id => cachedId != 0 ? cachedId : cachedId = MIVOL.Utility.ParseEnum<ItemId>(ItemIdInString);
    public abstract string ItemIdInString { get; }
    public abstract string? ItemSprite { get; }
    public abstract string? SkeletonFood { get; }
    public abstract ItemCategory Slot { get; }

    /// <summary>Followers show their face, everything else its picture.</summary>
    public virtual Sprite? sprite => ModelAssets.Load<Sprite>(
        (Slot == ItemCategory.Slave ? "ShellIcons/" : "InventoryIcon/") + ItemSprite, "InventoryIcon/icon_Weapon_Pistol_DE");

    public virtual SkeletonData? skeletonFood => ModelAssets.Load<SkeletonData>("Food/" + SkeletonFood, "Food/food_IronChocolate");
}
