namespace Engine;

/// <summary>Who meets whom is decided by layers; the two tables stand in <see cref="Physics"/>.</summary>
public static class Layers
{
    public const int Default = 0, Water = 4, AllyHurtBox = 8, Ground = 9, EnemyHurtBox = 10, CharacterHero = 11, CharacterEnemy = 12,
        CharacterEnemyThrough = 13, Collector = 14, Pickup = 15, Thrown = 16;

    [Kept("never changes")] static readonly Dictionary<string, int> numbers = new()
    {
        ["Default"] = Default, ["Water"] = Water, ["Ally"] = AllyHurtBox, ["Ground"] = Ground, ["Enemy"] = EnemyHurtBox,
        ["CharacterHero"] = CharacterHero, ["CharacterEnemy"] = CharacterEnemy, ["CharacterEnemyThrough"] = CharacterEnemyThrough,
        ["Collector"] = Collector, ["Pickup"] = Pickup, ["Thrown"] = Thrown,
    };

    /// <summary>The layer's number; an unknown name is reported and gives the default layer.</summary>
    public static int Number(string name)
    {
        if (numbers.TryGetValue(name, out var number)) return number;
        Log.Missing($"there is no layer \"{name}\"");
        return Default;
    }

    public static string Name(int number) => numbers.FirstOrDefault(n => n.Value == number).Key ?? "";
    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers) mask |= 1 << layer;
        return mask;
    }
}
