/*
 * Runs whole fights without a player and judges them by the lines of the event log alone. Fight
 * starts the world from a seed, listens before the scene opens so that the first appearances are
 * caught, and returns the lines; the tests search them with the two patterns below or compare them
 * line by line.
 */
using System.Text.RegularExpressions;
using Content;

namespace Tests.Battle;

/// <summary>Two crowds in a street, from the first step to the last.</summary>
public sealed partial class ArenaTests
{
    static List<string> Fight(int seed, int seconds)
    {
        var lines = new List<string>();
        Catalogue.Register();
        World.Start(seed);
        Settings.Open(null);
        EventLog.ListenWith(lines.Add);
        Scenes.Open("Arena");
        for (var i = 0; i < seconds * 60; i++) World.Tick();
        Assert.Equal(0, Log.Errors);
        return lines;
    }

    [Fact]
    public void One_side_wins_and_every_blow_can_be_seen_coming()
    {
        var log = Fight(1, 150);
        Assert.Contains(log, line => line.Contains(" wins with "));
        Assert.True(log.Where(line => line.Contains(" appears for ")).Select(line => Kind().Match(line).Value).Distinct().Count() >= 6);
        var warnings = log.Select(line => Warning().Match(line)).Where(match => match.Success).Select(match => int.Parse(match.Groups[1].Value)).ToList();
        // More than 100 matches are asked for, so that a changed wording of the log can't pass
        // unnoticed. Six ticks are a tenth of a second.
        Assert.True(warnings.Count > 100 && warnings.Min() >= 6, $"{warnings.Count} blows, the quickest after {warnings.Min()} ticks");
    }

    [Fact]
    public void The_same_seed_is_the_same_fight_and_another_one_is_not()
    {
        var first = Fight(5, 20);
        var other = Fight(6, 20);
        // Seed 5 runs again after seed 6, so nothing left over from a fight may influence the
        // next.
        Assert.Equal(first, Fight(5, 20));
        Assert.NotEqual(first, other);
    }

    [GeneratedRegex(@"\w+(?=#\d+ appears)")]
    private static partial Regex Kind();

    [GeneratedRegex(@"(?:strikes with|shoots) \w+ after (\d+) ticks")]
    private static partial Regex Warning();
}
