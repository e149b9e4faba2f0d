using Xunit;

namespace Tests.Stages;

public sealed class FirstChapterTests
{
    /// <summary>The missions of the first chapter, then the other films of the same missions, with the section in which each is won.</summary>
    [Theory]
    [InlineData("mapSunset1_story01", 18)]
    [InlineData("mapSunset6_story02", 4)]
    [InlineData("mapSunset7_story03", 4)]
    [InlineData("mapSunset3_story04", 4)]
    [InlineData("mapSunset5_story05", 4)]
    [InlineData("mapSunset8_story06", 3)]
    [InlineData("mapSunset8_story08", 4)]
    [InlineData("mapSunset2_story09", 4)]
    [InlineData("mapSunset1_story10", 5)]
    [InlineData("KQStory1_mod_dorga", 18)]
    [InlineData("KQSunsetStory1_later", 10)]
    [InlineData("SunsetStory02", 4)]
    [InlineData("SunsetStory03", 4)]
    [InlineData("SunsetStory04", 4)]
    [InlineData("KQSceneStory10_ver2", 3)]
    [InlineData("KQSceneStory_fightDrama", 2)]
    [InlineData("JuskStageObjectTestScene02", 4)]
    public void A_mission_plays_from_its_opening_to_victory(string scene, int last)
    {
        var run = new StageRun(scene, seed: int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1"));
        var won = run.Wins(seconds: 900);
        if (Environment.GetEnvironmentVariable("STORY") != null) Console.WriteLine($"=== {scene}\n{run.Story}");
        Assert.True(won, run.Story);
        Assert.Equal(last, run.Battle.CurrentSection);
    }
}
