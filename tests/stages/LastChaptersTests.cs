/*
 * Plays late chapters up to a turning point, sets a health value by hand and checks what the
 * script makes of it: which section follows and who appears.
 */
namespace Tests.Stages;

public sealed class LastChaptersTests
{
    /// <summary>Elsewhere the first blow may end it all.</summary>
    [Theory]
    [InlineData(nameof(KQSceneStory40))]
    [InlineData(nameof(Chapter5_10))]
    public void A_boss_calls_for_help_at_each_fifth_of_its_health(string scene)
    {
        const float opening = 10;
        var run = new StageRun(scene) { Hands = false };
        Assert.True(run.Until(() => Clock.Time > opening && run.Battle.InControlMode, seconds: 60), run.Story);
        run.For(2);
        // Single also fails the test if there is no boss or more than one.
        var boss = run.Battle.teamEnemy.Alives.OfType<KQShellBoss>().Single();
        // Each rate lies .05 below a fifth: .75 is under .8 and must lead to section 1.
        foreach (var (rate, section) in new[] { (.75f, 1), (.55f, 2), (.35f, 3), (.15f, 4) })
        {
            // A copy, since the list of the living changes while time passes and newcomers are
            // told by their absence here.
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
            // Set again at each check, so that blows on the way to section 5 can't shift the
            // value. Help comes strictly below one half.
            script.DefenceTarget!.Hp.rate = health;
            return run.Battle.CurrentSection == 5;
        }, seconds: 100), run.Story);
        Assert.Equal((helped, !helped), (script.Copass != null, script.badass != null));
    }
}
