/*
 * Lists the stages by the ids of their rows: KQMSheetStage turns a row's id into a member through
 * Cells.Named, so the two must be spelled alike. A stage's category comes from its row and not
 * from its name here.
 */
namespace KQModel;

/// <summary>The stages, from the story through routines and challenges to test stages.</summary>
public enum Stage
{
    /// <summary>
    /// With none at 0, the numbers up to story_2_0050 equal those in the names: story0010 is 10 and
    /// story_2_0011 is 11. A member inserted among them would break this.
    /// </summary>
    none, story0001, story0002, story0003, story0004, story0005, story0006, story0007, story0008, story0009, story0010,
    story_2_0011, story_2_0012, story_2_0013, story_2_0014, story_2_0015, story_2_0016, story_2_0017, story_2_0018,
    story_2_0019, story_2_0020, story_2_0021, story_2_0022, story_2_0023, story_2_0024, story_2_0025, story_2_0026,
    story_2_0027, story_2_0028, story_2_0029, story_2_0030, story_2_0031, story_2_0032, story_2_0033, story_2_0034,
    story_2_0035, story_2_0036, story_2_0037, story_2_0038, story_2_0039, story_2_0040, story_2_0041, story_2_0042,
    story_2_0043, story_2_0044, story_2_0045, story_2_0046, story_2_0047, story_2_0048, story_2_0049, story_2_0050,
    /// <summary>
    /// From here on, beginning with 51, a number says nothing about the name.
    /// </summary>
    AbilityTest_Jusk, challenge1, Contracts000, Contracts001, Contracts002, Contracts003, Contracts004,
    Everyday_Night01, everyday1, everyday2, GreenCityRouiine1, GreenCityRouiine2, GreenCityRouiine3,
    OrvikPolice_Jusk_Normal, LoverTown_Jusk_Normal, mainBattle01, Massacre_Jusk_Normal, NightRoutine1, NightRoutine2,
    Jusk_Easy_001_Level2, Jusk_Easy_002_Level2, Jusk_Easy_003_Level2, Jusk_Easy_004_Level2, Jusk_Easy_005_Level2,
    Jusk_Escort_001, Jusk_Escort_Easy_002_Level2, Jusk_Escort_Hard_001_Level2, Jusk_Escort_Normal_004_Level2,
    Jusk_Hard_001_Normal, Jusk_Hard_002_Level2, Jusk_Hard_003_Level2, Jusk_Normal_001, Jusk_Normal_002_Normal,
    Jusk_Normal_003_Level2, Jusk_Normal_004_Level2, Jusk001, JuskEmpty, juskTest011, juskTest012, juskTest013,
    juskTest10, OXILtest, RoutineRed1, RoutineRed10, RoutineRed11, RoutineRed2, RoutineRed3, RoutineRed4, RoutineRed5,
    /// <summary>
    /// The Red routines stand in alphabetical order, with 10 and 11 before 2, so adding 1 to a
    /// value doesn't lead to the next routine. Sun and Night run from 1 to 10.
    /// </summary>
    RoutineRed6, RoutineRed7, RoutineRed8, RoutineRed9, RoutineSun1, RoutineSun2, RoutineSun3, RoutineSun4,
    RoutineSun5, RoutineSun6, RoutineSun7, RoutineSun8, RoutineSun9, RoutineSun10, RoutineNight1, RoutineNight2,
    RoutineNight3, RoutineNight4, RoutineNight5, RoutineNight6, RoutineNight7, RoutineNight8, RoutineNight9,
    /// <summary>
    /// The demo is a member of its own, apart from story_2_0020, and needs its own row.
    /// </summary>
    RoutineNight10, sampleDefence, sampleEscort, sampleWarfare, Saw_Jusk_Normal, story_2_0020_Demo, test20,
    testBalance, testEmpty, testEndless, testRarity, demoCherry, Demo_Scene01, Demo_Scene02, Demo_Scene03, UltraStage,
    UltraStageTier2, UltraStageTier3, ChallengeSunset, ChallengeNightcity, ChallengeRed, ChallengeGreen,
}
