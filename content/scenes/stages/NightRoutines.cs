/*
 * Holds nine night stages as data: each plan does no more than start its script, gives no length,
 * and dresses the street with strings. In these, the part before @ names the thing and the number
 * after it is where it stands, in metres; a shop adds its title, a second line and its sign,
 * parted by bars.
 */
namespace Content.Scenes.Stages;

static class NightRoutines
{
    /// <summary>
    /// The script is made by a lambda when the plan runs. No fields are filled here, so a script
    /// that needs places or fighters belongs in a builder like those of the story chapters.
    /// </summary>
    public static readonly Dictionary<string, StagePlan> Plans = new()
    {
        ["NightcityAutoStage_02"] = new(set => set.Script<NightCityAutoStage_02>(), null, "gap@18", "metro@17.6", "shop=末班車便當|趕車請外帶|clock@24", "bench@27"),
        ["NightcityAutoStage_03"] = new(set => set.Script<NightCityAutoStage_03>(), null, "shop=週年慶百貨|每週都週年|heart@21", "flag@15.6", "flag@18", "flag@24",
            "flag@26.4"),
        ["NightcityAutoStage_04"] = new(set => set.Script<NightCityAutoStage_04>(), null, "shop=破音 KTV|隔壁不是在唱|music@21", "speaker@16.6", "speaker@26"),
        ["NightcityAutoStage_05"] = new(set => set.Script<NightCityAutoStage_05>(), null, "shop=永不下班商辦|警衛也在加班|clock@21", "vending@16.6", "boxes@26"),
        ["NightcityAutoStage_06"] = new(set => set.Script<NightCityAutoStage_06>(), null, "shop=叮咚超商|第二隻半價|heart@21", "vending@16.6", "vending@18", "bike@26"),
        ["NightcityAutoStage_07"] = new(set => set.Script<NightCityAutoStage_07>(), null, "shop=停車場|找到車算你贏|clock@21", "car@15", "meter@18", "car@21",
            "meter@24", "taxi@27"),
        ["NightcityAutoStage_08"] = new(set => set.Script<NightCityAutoStage_08>(), null, "shop=不放手大飯店|行李員很熱情|moon@21", "luggage@16.8", "luggage@24.8",
            "taxi@28.6"),
        ["NightcityAutoStage_09"] = new(set => set.Script<NightCityAutoStage_09>(), null, "taxistand@14.4", "taxi@17.8", "taxi@22.8", "taxi@27.8",
            "shop=等嘸計程車|司機在吃麵|clock@21"),
        ["NightcityAutoStage_10"] = new(set => set.Script<NightCityAutoStage_10>(), null, "shop=頂樓派對|樓下請戴耳塞|music@21", "speaker@16.6", "speaker@19.2",
            "speaker@25.6"),
    };
}
