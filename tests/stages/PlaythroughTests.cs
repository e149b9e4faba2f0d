/*
 * Plays the listed scenes to victory and checks that each was won in a believable way. xUnit calls
 * the theory once for a row of the table, and each call builds its own StageRun, lets its journal
 * listen, and drives the game until it is won or 900 seconds are up. The journal and the battle
 * are read after that: the order in which the last blow and the enemies came, the section reached,
 * and whether anybody was met at all. Three of the four checks carry the story or match against
 * it, so a failing scene shows how far it came.
 */
namespace Tests.Stages;

/// <summary>Every scene with a script, from its opening to victory. SEED=7 plays another game, STORY=1 prints what happened when.</summary>
public sealed class PlaythroughTests
{
    /// <summary>The scene, and the section in which it is won; null where chance decides.</summary>
    public static TheoryData<string, int?> Scenes => new()
    {
        // The first chapter, then the other films of the same missions.
        { "mapSunset1_story01", 18 },
        { "mapSunset6_story02", 4 },
        { "mapSunset7_story03", 4 },
        { "mapSunset3_story04", 4 },
        { "mapSunset5_story05", 4 },
        { "mapSunset8_story06", 3 },
        { "mapSunset8_story08", 4 },
        { "mapSunset2_story09", 4 },
        { "mapSunset1_story10", 5 },
        { "KQStory1_mod_dorga", 18 },
        { "KQSunsetStory1_later", 10 },
        { "SunsetStory02", 4 },
        { "SunsetStory03", 4 },
        { "SunsetStory04", 4 },
        { "KQSceneStory10_ver2", 3 },
        { "KQSceneStory_fightDrama", 2 },
        { "JuskStageObjectTestScene02", 4 },
        // The second chapter and what shares its streets.
        { "mapSunset4_story07", 9 },
        { "mapNight1_story11", 10 },
        { "mapNight2_story12", 11 },
        { "mapNight2_story13", 10 },
        { "mapNight3_story14", 15 },
        { "mapNight4_story15", 13 },
        { "mapNight5_story16", 16 },
        { "mapNight6_story17", 3 },
        { "mapNight6_story17 test", 17 },
        { "mapNight7_story18", 16 },
        { "mapNight7_story19", 10 },
        { "mapNight7_story20", 7 },
        { "mapNight7_story20 dorga", 4 },
        // The third chapter, and the second telling of 2-7. The one in a single breath doesn't count its sections.
        { "red_story21", 5 },
        { "red_story22", 6 },
        { "red_story23", 6 },
        { "red_story24", 4 },
        { "red_story25", 5 },
        { "red_story26", 5 },
        { "red_story27", 5 },
        { "red_story28", 5 },
        { "red_story29", 4 },
        { "red_story30", 0 },
        { "red_story27 test", null },
        { "mapNight6_story17 remake", 6 },
        // The green city and hell.
        { "KQSceneStory31", 3 },
        { "KQSceneStory32", 3 },
        { "KQSceneStory33", 5 },
        { "KQSceneStory34", 5 },
        { "KQSceneStory35", 6 },
        { "KQSceneStory36", 3 },
        { "KQSceneStory37", 3 },
        { "KQSceneStory38", 3 },
        { "KQSceneStory39", 5 },
        { "KQSceneStory40", 5 },
        { "Chapter5_1", 5 },
        { "Chapter5_2", 5 },
        { "Chapter5_3", 4 },
        { "Chapter5_4", 4 },
        { "Chapter5_5", 5 },
        { "Chapter5_6", 4 },
        { "Chapter5_7", 4 },
        { "Chapter5_8", 5 },
        { "Chapter5_9", 4 },
        { "Chapter5_10", 5 },
        // Commissions, challenges, ultras and special stages.
        { "SunsetCityAutoStage_01", 4 },
        { "SunsetCityAutoStage_02", 4 },
        { "SunsetCityAutoStage_03", 4 },
        { "SunsetCityAutoStage_04", 4 },
        { "SunsetCityAutoStage_09", 4 },
        { "redRoutineKillingGogogo", 3 },
        { "redRoutineKillingGogogo 1", 3 },
        { "redRoutineFollowSheiff", 5 },
        { "redRoutineGogogoTheDefenceDidadazez", 4 },
        { "redRoutineSheriffGogogo", 5 },
        { "redRoutine3BabePoliceEscort", 5 },
        { "redRoutineGachimuchiCop", 5 },
        { "StandardEscortBadAss", 3 },
        { "redRoutineChallenge", 4 },
        { "NightCityRoutineChallenge", null },
        { "SunSetRoutineChallenge", 4 },
        { "redRoutineUltra", 6 },
        { "RoutineUltraDivuv", 6 },
        { "UltraZiroruz", 6 },
        { "KQRedRoutineStage08", 3 },
        { "KQRedRoutineStage09", 3 },
        { "KQRedRoutineDefenceCitizen", 4 },
        { "KQRedRoutineStageDefenceThenGogogo", 6 },
        { "KQRoutineSunsetDefenceBonus", 5 },
        { "KQRoutineSunsetKillngGogogo", 3 },
        { "InfinityMission", 3 },
        { "KQRoutineGreen1", 4 },
        { "GreenCity_Routine_GoKillZombies", 3 },
        { "GreenCity_Routine_SleepCop", 3 },
        { "GreenCity_Routine_SleepDog", 5 },
        { "Murl_Escort", 8 },
        { "Murl_NightCityRace", 2 },
        { "KQStageRandom", 2 },
        { "HappySkull", 3 },
        { "GirlFriend", 3 },
        { "StageZombieParty", 3 },
        { "Turn", 3 },
        { "ZombieBridge", 6 },
        { "AutoTest", 3 },
        { "OXILStageMaster", 0 },
        { "KQStageExample", 2 },
        { "KQStageExample2", 1 },
        { "JuskStage2", 2 },
    };

    [Theory]
    [MemberData(nameof(Scenes))]
    public void A_mission_plays_from_its_opening_to_victory(string scene, int? last)
    {
        // Just the race is played with Runs on. For the other scenes the comparison gives false,
        // so one theory serves them all.
        var run = new StageRun(scene) { Runs = scene == "Murl_NightCityRace" };
        // This has to come before Wins: the story and the count of enemies checked below grow out
        // of what happens while the stage is played.
        run.Journal.Overhear();
        Assert.True(run.Wins(seconds: 900), run.Story);
        // Fails if the story tells of the last blow, then of a new section on a line of its own,
        // and then of enemies among whom there is again a last one. That order means the battle
        // was declared decided while a further section still had somebody to send. [\s\S] is used
        // because a plain dot doesn't match a line break.
        Assert.DoesNotMatch(@"the last blow[\s\S]+section \d+\n[\s\S]+enemies, the last", run.Story);     // it wasn't
        // The pattern matches whenever there is a value, 0 included. So "red_story30" must really
        // end in section 0, while "red_story27 test" with null skips the check and has to pass the
        // others alone.
        if (last is { } section) Assert.Equal(section, run.Battle.CurrentSection);
        // A stage could also reach victory because nobody was ever sent in, and the checks above
        // wouldn't notice. At least one enemy must have been met.
        Assert.True(run.Journal.Met > 0, "Nobody was there to fight.\n" + run.Story);
    }
}
