namespace Content.Scenes.Stages;

/// <summary>
/// What can be broken and eaten in the streets of the missions, at metres along the street: between the fights, away from where somebody
/// talks or is led, and few enough to stay a find. Meals lie between two stretches, where the next one is hard; rations
/// keep up who comes alone, whom nobody helps up.
/// </summary>
public static class Finds
{
    /// <summary>Its nine commissions are one fight in nine streets.</summary>
    const string Downtown = "ration@38 ration@41 ration@54 ration@57 ration@70 ration@73 ration@88 ration@91";

    /// <summary>
    /// Keys have to match the scene's name to the letter, capitals and spaces included:
    /// "redRoutineKillingGogogo 1" and "redRoutineKillingGogogo" are two streets with different
    /// rations. A scene may be missing, as KQSceneStory32 is although GreenStory has a plan for it,
    /// so a lookup must allow for no entry. Because entries are set by index, writing a key twice
    /// raises no error: the later string silently replaces the earlier one. When a stage method
    /// moves a fight or a place, the metres here do not move with it and have to be checked by
    /// hand.
    /// </summary>
    public static readonly Dictionary<string, string> All = new()
    {
        // What a first grenade is thrown at
        ["mapSunset1_story01"] = "tank@58 tank@66",
        ["mapSunset6_story02"] = "gift@50 tank@72",
        ["mapSunset7_story03"] = "gift@44 ball@60 tank@78",
        ["mapSunset3_story04"] = "tank@48 treasure@66",
        ["mapSunset5_story05"] = "gift@56 tank@86",
        ["mapSunset8_story06"] = "tank@46 ball@58 gift@70",
        ["mapSunset8_story08"] = "treasure@52 tank@92",
        ["mapSunset2_story09"] = "ration@36 ration@45",
        ["mapSunset1_story10"] = "tank@54 gift@78 ration@48 ration@68 ration@86",

        ["mapNight1_story11"] = "gift@40 tomb@62 treasure@74 tank@92",
        ["mapNight2_story12"] = "tank@56 tomb@63 treasure@90 tomb@96 meal@43 ration@58 ration@70 ration@86",
        ["mapNight2_story13"] = "dented@30 dented@35 gift@50 dented@55 dented@60 tomb@90 meal@31 meal@36 meal@42 meal@56 meal@66 meal@73 meal@76 ration@40 ration@46 ration@52 ration@62 ration@84 ration@94",
        ["mapNight3_story14"] = "dented@34 dented@55 dented@60 gift@92 meal@32 meal@69 ration@38 ration@41 ration@46 ration@52 ration@58 ration@64 ration@88 ration@97 ration@110",
        ["mapNight4_story15"] = "treasure@48 gift@60 gift@132 ration@62 ration@84 ration@97 ration@110",
        ["mapNight5_story16"] = "dented@31 dented@34 row@56 row@105 dented@80 meal@28 meal@35 meal@42 meal@55 meal@67 meal@80 meal@91 gift@99 meal@104 ration@46 ration@60 meal@72 ration@90",
        ["mapNight6_story17"] = "tomb@33 tomb@39 tomb@45",
        ["mapNight7_story18"] = "tank@60 gift@86 treasure@127 ration@70 ration@100",
        ["mapNight7_story19"] = "meal@26 ration@30 ration@34 ration@38",
        ["mapNight7_story20"] = "meal@49 meal@57 ration@50.5 ration@58.5",

        ["red_story21"] = "tank@50 gift@80 ration@56 ration@80",
        ["red_story22"] = "gift@104 ration@38 ration@57 ration@76 ration@93",
        ["red_story23"] = "gift@44 ration@56",
        ["red_story24"] = "ration@50 ration@80",
        ["red_story25"] = "tomb@58 tank@88",
        ["red_story26"] = "treasure@54 tank@84 meal@58 meal@72",
        ["red_story27"] = "gift@52 ball@68 tomb@84",
        ["red_story28"] = "tank@56 treasure@64 ration@34 meal@42 ration@50 meal@60",
        ["red_story29"] = "tank@50 gift@72 ration@36 ration@48 ration@60 ration@72",
        ["red_story30"] = "ration@30 ration@36 ration@42 ration@48 ration@54 ration@60 ration@66",

        ["SunsetCityAutoStage_01"] = "ration@17 ration@20 ration@23 ration@26 ration@29 ration@44 ration@47 ration@50",
        ["NightcityAutoStage_02"] = Downtown,
        ["NightcityAutoStage_03"] = Downtown,
        ["NightcityAutoStage_04"] = Downtown,
        ["NightcityAutoStage_05"] = Downtown,
        ["NightcityAutoStage_06"] = Downtown,
        ["NightcityAutoStage_07"] = Downtown,
        ["NightcityAutoStage_08"] = Downtown,
        ["NightcityAutoStage_09"] = Downtown,
        ["NightcityAutoStage_10"] = Downtown,
        ["redRoutineKillingGogogo 1"] = "ration@36 ration@39 ration@42 ration@54 ration@57 ration@60 ration@63 ration@70 ration@73 ration@76 ration@79 ration@82",
        ["redRoutineFollowSheiff"] = "ration@24 ration@28 ration@32 ration@36 ration@40 ration@44",
        ["redRoutineKillingGogogo"] = "ration@36 ration@39 ration@54 ration@57 ration@60 ration@70 ration@73 ration@76",
        ["StandardEscortBadAss"] = "ration@40 ration@43 ration@56 ration@59 ration@72 ration@75",

        ["KQSceneStory31"] = "gift@54 tank@66",
        ["KQSceneStory35"] = "tank@40 gift@53",
        ["KQSceneStory36"] = "gift@50 treasure@74",
        ["KQSceneStory38"] = "tank@52 gift@74",
        ["KQSceneStory39"] = "gift@56 tank@84 treasure@106",

        ["Chapter5_1"] = "treasure@66 tank@92",
        ["Chapter5_2"] = "tank@74 gift@98",
        ["Chapter5_3"] = "tomb@56 gift@84",
        ["Chapter5_4"] = "gift@50 tank@88",
        ["Chapter5_8"] = "treasure@50 tomb@84",
    };
}
