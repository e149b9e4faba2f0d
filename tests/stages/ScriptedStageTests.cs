/*
 * Plays a table of special stages from opening to victory and compares the section in which the
 * battle ends with the number in the row. Each row gets a new StageRun, which drives the game
 * until it is won or the time is up. The section is read after the victory, so a stage that ends
 * too early or counts on too far fails even though it was won.
 */
namespace Tests.Stages;

/// <summary>
/// xUnit doesn't run classes of the same collection in parallel, which matters because the runs
/// work on one shared game world.
/// </summary>
[Collection("World")]
public sealed class ScriptedStageTests
{
    /// <summary>Every stage with a script that no other test plays, and the section in which it is won.</summary>
    [Theory]
    [InlineData("redRoutineKillingGogogo", 3)]
    [InlineData("redRoutineKillingGogogo 1", 3)]
    [InlineData("redRoutineFollowSheiff", 5)]
    [InlineData("redRoutineGogogoTheDefenceDidadazez", 4)]
    [InlineData("redRoutineSheriffGogogo", 5)]
    [InlineData("redRoutine3BabePoliceEscort", 5)]
    [InlineData("redRoutineGachimuchiCop", 5)]
    [InlineData("StandardEscortBadAss", 3)]
    [InlineData("redRoutineChallenge", 4)]
    [InlineData("NightCityRoutineChallenge", 4)]
    [InlineData("SunSetRoutineChallenge", 4)]
    [InlineData("redRoutineUltra", 6)]
    [InlineData("RoutineUltraDivuv", 6)]
    [InlineData("UltraZiroruz", 6)]
    [InlineData("KQRedRoutineStage08", 3)]
    [InlineData("KQRedRoutineStage09", 3)]
    [InlineData("KQRedRoutineDefenceCitizen", 4)]
    [InlineData("KQRedRoutineStageDefenceThenGogogo", 6)]
    [InlineData("KQRoutineSunsetDefenceBonus", 5)]
    [InlineData("KQRoutineSunsetKillngGogogo", 3)]
    [InlineData("InfinityMission", 3)]
    [InlineData("KQRoutineGreen1", 4)]
    [InlineData("GreenCity_Routine_GoKillZombies", 3)]
    [InlineData("GreenCity_Routine_SleepCop", 3)]
    [InlineData("GreenCity_Routine_SleepDog", 5)]
    [InlineData("Murl_Escort", 8)]
    [InlineData("Murl_NightCityRace", 2)]
    [InlineData("KQStageRandom", 2)]
    [InlineData("HappySkull", 3)]
    [InlineData("GirlFriend", 3)]
    [InlineData("StageZombieParty", 3)]
    [InlineData("Turn", 3)]
    [InlineData("ZombieBridge", 6)]
    [InlineData("AutoTest", 3)]
    [InlineData("OXILStageMaster", 0)]
    [InlineData("KQStageExample", 2)]
    [InlineData("KQStageExample2", 1)]
    [InlineData("JuskStage2", 2)]
    public void A_stage_plays_from_its_opening_to_victory(string scene, int last)
    {
        // The race alone is played with Runs on; the other rows keep it off.
        var run = new StageRun(scene) { Runs = scene == "Murl_NightCityRace" };
        Assert.True(run.Wins(seconds: 900), run.Story);
        Assert.Equal(last, run.Battle.CurrentSection);
    }
}
