namespace KQModel;

/// <summary>The heroes' weapon poses, which select their animations.</summary>
public enum Pose
{
    none, smg, handgun, rifle, hmg, gunBlade, hammer, shield, katana, throwing, summon, eat, snipper, costumeCherry,
    costumePepper, costumeVodi, shotgun,
}
