namespace KQModel;

/// <summary>Series of zombies that a stage draws its troops from, with names for whole cities.</summary>
[Flags]
public enum Theme
{
    None = 0,
    BasicZombies = 1,
    EliteZombies = 4,
    ShadowZombies = 8,
    NightCity = 5,
    Sunset = 1,
    RedRoof = 9,
    GreenCity = 13,
    Standard = 5,
    AllZombies = 13,
}
