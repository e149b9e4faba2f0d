namespace Content.Scenes.Stages;

static class NightRoutines
{
    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        ["NightcityAutoStage_02"] = new(set => set.Script<NightCityAutoStage_02>()),
        ["NightcityAutoStage_03"] = new(set => set.Script<NightCityAutoStage_03>()),
        ["NightcityAutoStage_04"] = new(set => set.Script<NightCityAutoStage_04>()),
        ["NightcityAutoStage_05"] = new(set => set.Script<NightCityAutoStage_05>()),
        ["NightcityAutoStage_06"] = new(set => set.Script<NightCityAutoStage_06>()),
        ["NightcityAutoStage_07"] = new(set => set.Script<NightCityAutoStage_07>()),
        ["NightcityAutoStage_08"] = new(set => set.Script<NightCityAutoStage_08>()),
        ["NightcityAutoStage_09"] = new(set => set.Script<NightCityAutoStage_09>()),
        ["NightcityAutoStage_10"] = new(set => set.Script<NightCityAutoStage_10>()),
    };
}
