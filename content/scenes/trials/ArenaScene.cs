/*
 * Sets up street battles that differ in who fills them. Each entry point builds the street, then
 * the two teams through ArenaParts.Battle, and hands that battle manager to one component,
 * ArenaFight or ArenaLives, together with the unit kinds to use. Middle ties the parts together:
 * the street is twice as long, and the camera stands at it.
 */
using Content.Scenes.Trials.Playground;

namespace Content.Scenes.Trials;

/// <summary>Two crowds meet in a street and fight to the end.</summary>
static class ArenaScene
{
    const float Middle = 40;

    static readonly Minion[] police =
    [
        Minion.PoliceDidaDaZez_baton, Minion.PoliceDidaDaZez_pistol, Minion.PoliceOrvik, Minion.PoliceDidaDaZez_baton, Minion.PoliceChobby,
        Minion.PoliceDidaDaZez_baton, Minion.PoliceOrvik, Minion.PoliceDidaDaZez_pistol,
    ];

    static readonly Minion[] zombies =
    [
        Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez_Rabid, Minion.ZombieDidaDaZez, Minion.ShadowDidaDaZez,
        Minion.ZombieDidaDaZez, Minion.ZombieDidaDaZez_Rabid, Minion.EliteDidaDaZez,
    ];

    public static void Build() => Build(18, 28);

    /// <summary>Fifty against fifty, for measuring.</summary>
    public static void BuildCrowd() => Build(50, 50);

    /// <summary>Thousands of short lives, to find what one of them leaves to the next.</summary>
    public static void BuildLives()
    {
        StreetParts.Street(new("sunset", 7, 2 * Middle, "-car"));
        var battle = ArenaParts.Battle();
        // Distinct drops the repeats in the two tables, so 16 entries become 8 kinds, 4 of each
        // side.
        Make("Lives", At(Middle, 0, 0), With<ArenaLives>(l => (l.Battle, l.Kinds) = (battle, [.. police.Concat(zombies).Distinct()])));
        StreetParts.CameraAt(Middle);
    }

    static void Build(int officers, int dead)
    {
        StreetParts.Street(new("sunset", 7, 2 * Middle, "-car"));
        var battle = ArenaParts.Battle();
        var fight = Make("Arena", With<ArenaFight>(f => (f.Battle, f.Police, f.Zombies, f.Officers, f.Dead, f.Middle) = (battle, police, zombies, officers,
            dead, Middle)));
        // The camera follows the arena's own transform, so the arena has to be made first.
        StreetParts.CameraAt(Middle, With<CameraFollow>(c => (c.Target, c.Length) = (fight.Transform, 2 * Middle)));
    }
}
