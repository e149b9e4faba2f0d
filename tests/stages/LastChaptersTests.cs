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
        var run = new StageRun(scene);
        Assert.True(run.Wins(seconds: 900), run.Story);
        Assert.Equal(last, run.Battle.CurrentSection);
    }

    /// <summary>That the first blow may end it all is seen above.</summary>
    [Theory]
    [InlineData(nameof(KQSceneStory40))]
    [InlineData(nameof(Chapter5_10))]
    public void A_boss_calls_for_help_at_each_fifth_of_its_health(string scene)
    {
        const float opening = 10;
        var run = new StageRun(scene) { Hands = false };
        Assert.True(run.Until(() => Clock.Time > opening && run.Battle.InControlMode, seconds: 60), run.Story);
        run.For(2);
        var boss = run.Battle.teamEnemy.Alives.OfType<KQShellBoss>().Single();
        foreach (var (rate, section) in new[] { (.75f, 1), (.55f, 2), (.35f, 3), (.15f, 4) })
        {
            var before = run.Battle.teamEnemy.Alives.ToHashSet();
            boss.Hp.rate = rate;
            run.For(6);
            Assert.Equal(section, run.Battle.CurrentSection);
            Assert.True(run.Battle.InControlMode, run.Story);
            Assert.Contains(run.Battle.teamEnemy.Alives, enemy => !before.Contains(enemy));
        }
        run.Hands = true;
        Assert.True(run.Wins(seconds: 120), run.Story);
    }

    [Theory]
    [InlineData(.49f, true)]
    [InlineData(.5f, false)]
    public void How_the_fiddler_fares_decides_who_comes_for_the_encore(float health, bool helped)
    {
        var run = new StageRun(nameof(KQSceneStory33));
        Assert.True(run.Until(() => run.Begun && run.Battle.CurrentSection == 3 && run.Battle.InControlMode && run.Battle.teamEnemy.Alives.Count > 0, seconds: 200), run.Story);
        var script = (KQSceneStory33)run.Script;
        Assert.True(run.Until(() =>
        {
            script.DefenceTarget!.Hp.rate = health;
            return run.Battle.CurrentSection == 5;
        }, seconds: 100), run.Story);
        Assert.Equal((helped, !helped), (script.Copass != null, script.badass != null));
    }
}
