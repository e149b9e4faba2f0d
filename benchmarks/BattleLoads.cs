using Content;
using Engine;

namespace Benchmarks;

/// <summary>
/// Half a minute out of a real fight, from the same seed each time, so that two commits can be compared: units that decide,
/// strike, fall and leave, with their effects and sounds.
/// </summary>
static class BattleLoads
{
    /// <summary>Ticks until the sides have met, and of the fight that is measured.</summary>
    const int Until = 600, Measured = 1800;

    public static IEnumerable<Load> All()
    {
        Catalogue.Register();
        foreach (var scene in (string[])["Arena", "ArenaCrowd"])
            yield return new($"a fight: {scene}", World.Tick) { Begin = () => Open(scene), Ticks = Measured };
    }

    static void Open(string scene)
    {
        World.Start(seed: 1);
        Settings.Open(null);
        Scenes.Open(scene);
        for (var tick = 0; tick < Until; tick++) World.Tick();
    }
}
