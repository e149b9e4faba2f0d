namespace Halvemont.MobileGameBrivor.Model;

/// <summary>Crafting and reward materials. Cash is the money of the game.</summary>
public enum Material
{
    None, Cash, Iron, Bomb, Milk, Suger, Radiation,
}
