/*
 * Plays five routine missions with a simulated player, gives each 600 seconds to be won, and
 * expects each victory to fall in section 4.
 */
namespace Tests.Stages;

[Collection("World")]
public sealed class RoutineTests
{
    [Theory]
    [InlineData("SunsetCityAutoStage_01")]
    [InlineData("SunsetCityAutoStage_02")]
    [InlineData("SunsetCityAutoStage_03")]
    [InlineData("SunsetCityAutoStage_04")]
    [InlineData("SunsetCityAutoStage_09")]
    public void A_routine_plays_from_its_opening_to_victory(string scene)
    {
        var run = new StageRun(scene);
        Assert.True(run.Wins(seconds: 600), run.Story);
        Assert.Equal(4, run.Battle.CurrentSection);
    }
}
