/*
 * Plays whole scenes tick by tick and turns each game into one text, so that two games can be
 * compared as strings. Play sets up the world, settings, log and input before it opens the scene;
 * the tests then compare two such texts or look for events in one.
 */
using Content;

namespace Tests;

public sealed class ReplayTests
{
    const string Player = """
        0.2 hold Right 1
        0.8 tap Space
        1.5 hold Up 0.5
        2.0 click Throw
        """;

    /// <summary>Everything that was logged, and where everybody stands at the end.</summary>
    static string Play(string scene, int seed, double seconds, string input = "")
    {
        var lines = new List<string>();
        Catalogue.Register();
        World.Start(seed);
        Settings.Open(null);
        // Listening starts before the scene opens, so that whatever is logged during opening is in
        // the text too.
        EventLog.ListenWith(lines.Add);
        Input.From(new InputScript(input));
        Scenes.Open(scene);
        for (var i = 0; i < seconds * 60; i++) World.Tick();
        // Roots are written in the world's own order, so a change of order also counts as a
        // difference.
        foreach (var root in World.Roots) lines.Add($"{root.Name} {root.Transform.Position}");
        Assert.Equal(0, Log.Errors);
        return string.Join('\n', lines);
    }

    [Theory]
    [InlineData("Street", 6, Player)]
    [InlineData("Crowd", 9, "")]
    public void The_same_seed_and_the_same_hands_play_the_same_game(string scene, double seconds, string hands)
    {
        var first = Play(scene, 7, seconds, hands);
        Play("Street", 1, 1);                                       // another world in between leaves no trace
        Assert.Equal(first, Play(scene, 7, seconds, hands));
    }

    [Fact]
    public void The_street_can_be_played_by_hand()
    {
        var log = Play("Street", 7, 6, Player);
        Assert.Contains("throws", log);
        Assert.Contains("meets Ground", log);
        Assert.Contains("bursts", log);
    }
}
