/*
 * Builds a hero of a fixed level with one standard item in each of ten slots, afresh on each call,
 * so that a caller may change its card without touching the next.
 */
using static KQBackendHeroSlot.Name;
using KQModel;

/// <summary>The reference hero, whose health sets the scale of what enemies do.</summary>
public static class StandardHeroCard
{
    /// <summary>
    /// A slot may stand here only once, or ToDictionary throws in Make.
    /// </summary>
    static readonly (KQBackendHeroSlot.Name Slot, ItemId Item)[] Equipment =
    [
        (weaponMajor, ItemId.standard_weapon_pistol), (weaponMinor, ItemId.standard_food),
        (subWeaponMajor, ItemId.standard_weapon_smg), (subWeaponMinor, ItemId.standard_grenade),
        (armor, ItemId.standard_armor), (shoes, ItemId.standard_shoes), (pants, ItemId.standard_pants),
        (assaultKit, ItemId.standard_assaultkit), (belt, ItemId.standard_belt), (gloves, ItemId.standard_gloves),
    ];
    /// <summary>
    /// Shared by the hero and all the items.
    /// </summary>
    const uint Level = 30;

    public static KQBackendDataOtherHero Make() => new()
    {
        Level = Level,
        Equipments = new(Equipment.ToDictionary(
            pair => pair.Slot,
            pair => (KQBackendDataItem?)new KQBackendDataItem(pair.Item) { Level = Level, ObjectId = pair.Slot.ToString() })),
    };
}
