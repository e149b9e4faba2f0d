using Xunit;

namespace Tests.Stages;

public sealed class LastChaptersTests
{
    /// <summary>The missions of the green city and of hell, with the section in which each is won.</summary>
    [Theory]
    [InlineData(nameof(KQSceneStory31), 3)]
    [InlineData(nameof(KQSceneStory32), 3)]
    [InlineData(nameof(KQSceneStory33), 5)]
    [InlineData(nameof(KQSceneStory34), 5)]
    [InlineData(nameof(KQSceneStory35), 6)]
    [InlineData(nameof(KQSceneStory36), 3)]
    [InlineData(nameof(KQSceneStory37), 3)]
    [InlineData(nameof(KQSceneStory38), 3)]
    [InlineData(nameof(KQSceneStory39), 5)]
    [InlineData(nameof(KQSceneStory40), 5)]
    [InlineData(nameof(Chapter5_1), 5)]
    [InlineData(nameof(Chapter5_2), 5)]
    [InlineData(nameof(Chapter5_3), 4)]
    [InlineData(nameof(Chapter5_4), 4)]
    [InlineData(nameof(Chapter5_5), 5)]
    [InlineData(nameof(Chapter5_6), 4)]
    [InlineData(nameof(Chapter5_7), 4)]
    [InlineData(nameof(Chapter5_8), 5)]
    [InlineData(nameof(Chapter5_9), 4)]
    [InlineData(nameof(Chapter5_10), 5)]
    public void A_mission_plays_from_its_opening_to_victory(string scene, int last)
    {
        var run = new StageRun(scene, seed: int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1"));
        var won = run.Wins(seconds: 900);
        if (Environment.GetEnvironmentVariable("STORY") != null) Console.WriteLine($"=== {scene}\n{run.Story}");
        Assert.True(won, run.Story);
        Assert.Equal(last, run.Battle.CurrentSection);
    }
}
