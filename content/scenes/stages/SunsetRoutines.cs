namespace Content.Scenes.Stages;

static class SunsetRoutines
{
    /// <summary>Metres from the start to the meals: one before the third fight, one before the last.</summary>
    static readonly float[] meals = [40, 76];

    /// <summary>Where the boss waits the street is short, and all meals lie behind him.</summary>
    static readonly float[] mealsAtBoss = [18, 25, 32];

    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        ["SunsetCityAutoStage_01"] = new(set =>
        {
            set.Script<SunsetCityAutoStage_01>(s => s.pos = set.Places("Place", set.Start + 2, set.Start - 2, set.Start + 7));
            Lay(set, mealsAtBoss);
        }, 60, "-car"),
        ["SunsetCityAutoStage_02"] = WithMeals(set => set.Script<SunsetCityAutoStage_02>(s => (s.Pos, s.wall) = (set.Place("Ring", set.Start + 7), set.Wall("Wall", set.Start + 3)))),
        ["SunsetCityAutoStage_03"] = WithMeals(set => set.Script<SunsetCityAutoStage_03>()),
        ["SunsetCityAutoStage_04"] = WithMeals(set => set.Script<SunsetCityAutoStage_04>(s => s.pos = set.Places("Post", set.Start + 3, set.Start + 5, set.Start - 3, set.Start - 5))),
        ["SunsetCityAutoStage_05"] = WithMeals(set => set.Script<SunsetCityAutoStage_05>()),
        ["SunsetCityAutoStage_06"] = WithMeals(set => set.Script<SunsetCityAutoStage_06>()),
        ["SunsetCityAutoStage_07"] = WithMeals(set => set.Script<SunsetCityAutoStage_07>()),
        ["SunsetCityAutoStage_08"] = WithMeals(set => set.Script<SunsetCityAutoStage_08>()),
        ["SunsetCityAutoStage_09"] = WithMeals(set => set.Script<SunsetCityAutoStage_09>()),
        ["SunsetCityAutoStage_10"] = WithMeals(set => set.Script<SunsetCityAutoStage_10>()),
    };

    static StagePlan WithMeals(Action<StageSet> dress) => new(set =>
    {
        dress(set);
        Lay(set, meals);
    });

    static void Lay(StageSet set, float[] places)
    {
        foreach (var place in places) set.Supply($"Meal {place}", set.Start + place).SetActive(true);
    }
}
