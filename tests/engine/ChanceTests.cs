namespace Tests.Engine;

public sealed class ChanceTests : WorldTest
{
    /// <summary>Else the next game would be nearly the same one, and looks would foretell the fight.</summary>
    [Fact]
    public void No_source_repeats_what_its_neighbour_has_drawn()
    {
        var drawn = new List<int>();
        for (var seed = 1; seed <= 8; seed++)
        {
            World.Start(seed);
            foreach (var source in new[] { Chance.Game, Chance.Looks })
                for (var i = 0; i < 100; i++) drawn.Add(source.Range(0, int.MaxValue));
        }
        Assert.Equal(drawn.Count, drawn.Distinct().Count());
    }
}
