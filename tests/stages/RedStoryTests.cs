using Xunit;

namespace Tests.Stages;

public sealed class RedStoryTests
{
    /// <summary>The missions of the third chapter, and the second telling of 2-7, with their last section.</summary>
    [Theory]
    [InlineData("red_story21", 5)]
    [InlineData("red_story22", 6)]
    [InlineData("red_story23", 6)]
    [InlineData("red_story24", 4)]
    [InlineData("red_story25", 5)]
    [InlineData("red_story26", 5)]
    [InlineData("red_story27", 5)]
    [InlineData("red_story28", 5)]
    [InlineData("red_story29", 4)]
    [InlineData("red_story30", 0)]
    [InlineData("red_story27 test", 1)]
    [InlineData("mapNight6_story17 remake", 6)]
    public void A_mission_plays_from_its_cut_scene_to_victory(string scene, int last)
    {
        var run = new StageRun(scene, seed: int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1"));
        Assert.True(run.Wins(seconds: 900), run.Story);
        Assert.Equal(last, run.Battle.CurrentSection);
        if (Environment.GetEnvironmentVariable("STORY") != null) Console.WriteLine($"{scene}\n{run.Story}");
    }
}
