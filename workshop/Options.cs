/*
 * Splits the arguments into bare words and options in the constructor, then answers questions
 * about them by name. Has and Text note each name they are asked for, and Number and Size ask
 * through Text. Finish compares the given names with the noted ones, so it belongs after the last
 * question and before the work starts.
 */
using System.Globalization;

namespace Workbench;

/// <summary>Words and "--name value" pairs of a command line. An option that nobody asked for is an error, so that a slip is noticed.</summary>
sealed class Options
{
    readonly Dictionary<string, string> values = [];
    readonly HashSet<string> known = [];

    public List<string> Words { get; } = [];

    public Options(IEnumerable<string> args, params string[] switches)
    {
        string? name = null;
        foreach (var arg in args)
        {
            // A pending name takes the next argument whatever it looks like: after --seed, even
            // "--plays" is its value. An option given twice keeps the last value.
            if (name != null) (values[name], name) = (arg, null);
            else if (!arg.StartsWith("--")) Words.Add(arg);
            else if (switches.Contains(arg)) values[arg] = "";
            else name = arg;
        }
        if (name != null) throw new ArgumentException($"{name} needs a value");
    }

    public bool Has(string name)
    {
        known.Add(name);
        return values.ContainsKey(name);
    }

    public string? Text(string name) { known.Add(name); return values.GetValueOrDefault(name); }
    /// <summary>
    /// The default is only for an absent option; text that is no number throws. Invariant culture
    /// makes 1.5 mean the same on every machine.
    /// </summary>
    public double Number(string name, double other) =>
        Text(name) is not { } text ? other : double.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new ArgumentException($"{name} takes a number, not \"{text}\"");

    public (int Width, int Height) Size(string name, int width, int height)
    {
        if (Text(name) is not { } text) return (width, height);
        var parts = text.Split('x');
        return parts.Length == 2 && int.TryParse(parts[0], out var w) && int.TryParse(parts[1], out var h) && w > 0 && h > 0 ? (w, h) : throw new ArgumentException($"{name} takes a size as 1280x720, not \"{text}\"");
    }

    public void Finish()
    {
        if (values.Keys.Except(known).FirstOrDefault() is { } unknown) throw new ArgumentException($"there is no option {unknown}");
    }
}
