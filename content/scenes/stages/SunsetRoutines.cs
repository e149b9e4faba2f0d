namespace Content.Scenes.Stages;

static class SunsetRoutines
{
    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        ["SunsetCityAutoStage_01"] = new(set => set.Script<SunsetCityAutoStage_01>(s => s.pos = set.Places("Place", set.Start + 2, set.Start - 2, set.Start + 7)), 60, "-car"),
        ["SunsetCityAutoStage_02"] = new(set => set.Script<SunsetCityAutoStage_02>(s => (s.Pos, s.wall) = (set.Place("Ring", set.Start + 7), set.Wall("Wall", set.Start + 3)))),
        ["SunsetCityAutoStage_03"] = new(set => set.Script<SunsetCityAutoStage_03>()),
        ["SunsetCityAutoStage_04"] = new(set => set.Script<SunsetCityAutoStage_04>(s => s.pos = set.Places("Post", set.Start + 3, set.Start + 5, set.Start - 3, set.Start - 5))),
        ["SunsetCityAutoStage_05"] = new(set => set.Script<SunsetCityAutoStage_05>()),
        ["SunsetCityAutoStage_06"] = new(set => set.Script<SunsetCityAutoStage_06>()),
        ["SunsetCityAutoStage_07"] = new(set => set.Script<SunsetCityAutoStage_07>()),
        ["SunsetCityAutoStage_08"] = new(set => set.Script<SunsetCityAutoStage_08>()),
        ["SunsetCityAutoStage_09"] = new(set => set.Script<SunsetCityAutoStage_09>()),
        ["SunsetCityAutoStage_10"] = new(set => set.Script<SunsetCityAutoStage_10>()),
    };
}
