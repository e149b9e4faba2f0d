namespace KQModel;

/// <summary>Item categories, which double as masks of hero slots: a category fits a mask when the two share a bit.</summary>
[Flags]
public enum ItemCategory
{
    None = 0,
    Melee = 1,
    Gun = 2,
    Potion = 4,
    Grenade = 8,
    Food = 16,
    Accessory = 32,
    Armor = 64,
    Pants = 128,
    Shoes = 256,
    Gloves = 512,
    Belt = 1024,
    AssaultKit = 2048,
    Slave = 8192,
    CostumeClassic = 16384,
    CostumePepper = 32768,
    CostumeCherry = 65536,
    CostumeVodi = 131072,
    CostumeVidero = 262144,
    Utility = 524288,
    Weapon = 3,
    Costume = 491520,
    SubWeapon = 524316,
    Action = 524319,
    OffensiveBody = 3584,
    DefensiveBody = 448,
    Body = 4032,
}
