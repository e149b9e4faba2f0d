/*
 * Gives the hero four buffs of one kind and reads the lines that the displayer shows for them.
 */
namespace Tests.Battle.Manager;

public sealed class BuffDisplayerTests : WholeBattle
{
    [Fact]
    public void What_works_on_the_hero_many_times_takes_one_line()
    {
        foreach (var value in new[] { 1, 1, 5, 1 }) Hero.AddBuff(new KQMBuff(KQMBuff.Ids.TalentEffect) { Description = "louder:{0}%", value = value });
        Seconds(1);
        // Equal texts share a line, though the 5 came between them.
        Assert.Equal(["louder:1% ×3", "louder:5%"],
            Battle.BuffDisplayer!.TextContainer!.Children.Where(line => line.Object.ActiveSelf).Select(line => line.Object.Get<KQMaintitleCell>()!.Text!.Text));
    }
}
