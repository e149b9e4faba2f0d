/*
 * Holds the plans of ten stages by name, each with a callback that dresses the street and the
 * wishes for what stands in it. The callback gets a StageSet, starts the stage's script there and
 * then lays the meals through Lay. WithMeals wraps nine of the callbacks so that they need not do
 * the latter themselves; the first stage calls Lay on its own, with other distances.
 */
namespace Content.Scenes.Stages;

static class SunsetRoutines
{
    /// <summary>Metres from the start to the meals: one before the third fight, one before the last.</summary>
    static readonly float[] meals = [40, 76];

    /// <summary>Where the boss waits the street is short, and all meals lie behind him.</summary>
    static readonly float[] mealsAtBoss = [18, 25, 32];

    /// <summary>
    /// Each key is also the name of the script class that its entry starts. A key written twice
    /// would not fail: the later entry would replace the earlier one.
    /// </summary>
    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        ["SunsetCityAutoStage_01"] = new(set =>
        {
            set.Script<SunsetCityAutoStage_01>(s => s.pos = set.Places("Place", set.Start + 2, set.Start - 3.5f, set.Start + 5.5f));
            // With the start at 14 + 8 = 22 these meals lie at 40, 47 and 54, beyond the farthest
            // of the places above, at 27.5.
            Lay(set, mealsAtBoss);
        }, 60, "-car", "shop=清潔隊辦公室|今天請假|heart@21", "dustcart@17", "recycling@26"),
        ["SunsetCityAutoStage_02"] = WithMeals(set => set.Script<SunsetCityAutoStage_02>(s => (s.Pos, s.wall) = (set.Place("Ring", set.Start + 7), set.Wall("Wall", set.Start + 3))), "shop=巡守隊辦公室|守到八點半|eye@21", "bench@16.6", "bike@26"),
        ["SunsetCityAutoStage_03"] = WithMeals(set => set.Script<SunsetCityAutoStage_03>(), "shop=垃圾袋專賣|裝得下鄰居|leaf@21", "dustcart@20.6", "bin@16.6", "bin@24.6", "bin@25.8"),
        ["SunsetCityAutoStage_04"] = WithMeals(set => set.Script<SunsetCityAutoStage_04>(s => s.pos = set.Places("Post", set.Start + 3, set.Start + 5, set.Start - 3, set.Start - 5)), "gap@14", "gap@19", "gap@24", "slide@21", "bench@16.8", "bench@26", "tree@13", "tree@29"),
        ["SunsetCityAutoStage_05"] = WithMeals(set => set.Script<SunsetCityAutoStage_05>(), "shop=沒睡飽早餐店|蛋餅還要十分鐘|egg@21", "scooter@16", "scooter@18.4", "scooter@24.4", "scooter@26.8"),
        ["SunsetCityAutoStage_06"] = WithMeals(set => set.Script<SunsetCityAutoStage_06>(), "shop=資源回收站|殭屍請先壓扁|leaf@21", "recycling@17", "recycling@24.6", "boxes@27.4"),
        ["SunsetCityAutoStage_07"] = WithMeals(set => set.Script<SunsetCityAutoStage_07>(), "shop=路邊停車費|被咬另計|coin@21", "car@15.4", "meter@18.2", "car@21", "meter@23.8", "car@26.6"),
        ["SunsetCityAutoStage_08"] = WithMeals(set => set.Script<SunsetCityAutoStage_08>(), "shop=隔壁樂器行|鄰居都搬走了|music@21", "speaker@17", "speaker@25.4"),
        ["SunsetCityAutoStage_09"] = WithMeals(set => set.Script<SunsetCityAutoStage_09>(), "shop=學長冰店|只剩冰塊|boba@21", "ice@17", "ice@24.6", "bench@26.8"),
        ["SunsetCityAutoStage_10"] = WithMeals(set => set.Script<SunsetCityAutoStage_10>(), "shop=黃昏市場|今日特價只剩菜梗|bowl@21", "stall@15.5", "stall@19.5", "stall@26", "boxes@29", "stall*8"),
    };

    static StagePlan WithMeals(Action<StageSet> dress, params string[] wishes) => new(set =>
    {
        dress(set);
        Lay(set, meals);
    }, null, wishes);

    static void Lay(StageSet set, float[] places)
    {
        // Distances count from the hero's start, so 40 gives a meal at 62: food at 61.3 and
        // ammunition at 62.7, both shown from the beginning.
        foreach (var place in places) set.Meal(set.Start + place);
    }
}
