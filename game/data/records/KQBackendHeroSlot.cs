/// <summary>A hero's equipment slots and what fits them.</summary>
public static class KQBackendHeroSlot
{
    /// <summary>
    /// A name is one place on the hero, finer than an item's category: four of them take weapons
    /// and two take accessories.
    /// </summary>
    public enum Name
    {
        weaponMajor, weaponMinor, subWeaponMajor, subWeaponMinor, cloth, armor, pants, shoes, gloves, belt, assaultKit,
        accessoryUpper, accessoryLower,
    }

    /// <summary>
    /// Several names share a category, so the way back is not unique: Action alone does not tell
    /// which of the four weapon slots was meant.
    /// </summary>
    public static ItemCategory GetSlotByName(Name name) => name switch
    {
        Name.weaponMajor or Name.weaponMinor or Name.subWeaponMajor or Name.subWeaponMinor => ItemCategory.Action,
        Name.cloth => ItemCategory.Costume,
        Name.armor => ItemCategory.Armor,
        Name.pants => ItemCategory.Pants,
        Name.shoes => ItemCategory.Shoes,
        Name.gloves => ItemCategory.Gloves,
        Name.belt => ItemCategory.Belt,
        Name.assaultKit => ItemCategory.AssaultKit,
        Name.accessoryUpper or Name.accessoryLower => ItemCategory.Accessory,
        _ => ItemCategory.None,
    };

    /// <summary>
    /// Tests for a shared bit, not for equality, so a category that combines several kinds fits
    /// when one of them matches. A category of 0 fits no slot.
    /// </summary>
    public static bool SlotOkay(Name name, ItemCategory category) => (category & GetSlotByName(name)) != 0;
}

/// <summary>Something that the battle's shop sells.</summary>
public record struct KQMBattleGoods(Minion minion, uint price);
