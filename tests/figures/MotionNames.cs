using System.Globalization;
using Theatre.Figures;

namespace Tests.Figures;

/// <summary>Checks the list of names that the game plays: does each lead to a motion, with the events and length it relies on?</summary>
public static class MotionNames
{
    public sealed record Asked(string Figure, string Name, int? Events, float? By, float? Length, string[] Has);

    // Only these deal damage or let go of something; steps and effects may come on top.
    static readonly HashSet<string> Casts = ["sound_Shoot", "attack_Normal", "melee", "shoot", "throw", "land"];

    public static IEnumerable<Asked> Read(string file)
    {
        string[] figures = [];
        foreach (var (_, _, line) in SourceText.Read(file))
        {
            if (line.StartsWith("figures ")) { figures = line.Split(' ')[1..]; continue; }
            var words = line.Split(':').Last().Split(' ', StringSplitOptions.RemoveEmptyEntries);
            float? Word(string name) => line.Contains(':') && Array.IndexOf(words, name) is >= 0 and var i ? float.Parse(words[i + 1], CultureInfo.InvariantCulture) : null;
            foreach (var figure in figures)
                foreach (var name in Expand(line.Split(':')[0].Trim()))
                    yield return new Asked(figure, name, (int?)Word("events"), Word("by"), Word("length"), line.Contains(':') ? [.. words.SkipWhile(w => w != "has").Skip(1)] : []);
        }
    }

    static IEnumerable<string> Expand(string pattern)
    {
        var open = pattern.IndexOf('{');
        if (open < 0) return [pattern];
        var close = pattern.IndexOf('}', open);
        return pattern[(open + 1)..close].Split(',').SelectMany(w => Expand(pattern[..open] + w + pattern[(close + 1)..]));
    }

    /// <summary>What is wrong with a name, or nothing.</summary>
    public static string? Fault(Cast cast, Asked asked)
    {
        if (Body(cast, asked.Figure).Moves.Find(asked.Name) is not { } clip) return "has no motion";
        var casts = clip.Cues.Where(c => Casts.Contains(c.Name)).ToList();
        if (asked.Events is { } events && casts.Count != events) return $"has {casts.Count} events instead of {events}";
        if (asked.Has.FirstOrDefault(h => clip.Cues.All(c => c.Name != h)) is { } missing) return $"never says {missing}";
        if (asked.By is { } by && casts[0].Time > by) return $"has its event at {casts[0].Time}, later than {by}";
        if (asked.Length is { } length && Math.Abs(clip.Length - length) > .05f) return $"lasts {clip.Length} instead of {length}";
        return null;
    }

    /// <summary>A unit of the cast, or a figure by its file.</summary>
    static FigureBody Body(Cast cast, string who) => cast.Role(who) is { } role ? cast.Body(role) : cast.Body(who);
}
