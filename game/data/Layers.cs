namespace KQModel;

/// <summary>What can be touched lies on these layers.</summary>
public static class Layers
{
    public const int Default = 0, Water = 4, AllyHurtBox = 8, Ground = 9, EnemyHurtBox = 10, CharacterHero = 11, CharacterEnemy = 12,
        CharacterEnemyThrough = 13, Collector = 14, Pickup = 15, Thrown = 16;

    /// <summary>Who meets whom: heroes and enemies stand in each other's way, and what lies about is noticed by collectors only.</summary>
    public static readonly LayerPlan Plan = new LayerPlan(new Dictionary<string, int>
    {
        ["Default"] = Default, ["Water"] = Water, ["Ally"] = AllyHurtBox, ["Ground"] = Ground, ["Enemy"] = EnemyHurtBox,
        ["CharacterHero"] = CharacterHero, ["CharacterEnemy"] = CharacterEnemy, ["CharacterEnemyThrough"] = CharacterEnemyThrough,
        ["Collector"] = Collector, ["Pickup"] = Pickup, ["Thrown"] = Thrown,
    })
    {
        Scenery = Mask(Default, Water, Ground),
    }
    .Block(CharacterHero, CharacterEnemy).Silent(Thrown).Silent(Pickup, except: Collector);

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers) mask |= 1 << layer;
        return mask;
    }
}
