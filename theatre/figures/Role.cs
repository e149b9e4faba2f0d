namespace Theatre.Figures;

/// <summary>How a unit appears: its figure, the words of its skin, what it holds, and the size of its body in metres.</summary>
public sealed record Role(string Id, string Figure, string Skin, IReadOnlyList<KeyValuePair<string, string>> Held, float Radius, float Height)
{
    static readonly string[] Slots = ["weapon", "f-weapon", "food"];

    /// <summary>Reads "ZombieBadass_axe badass weapon=axe body=.55,2.2".</summary>
    internal static Role Read(string line)
    {
        var words = line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 2) throw new FormatException("A line needs a unit and its figure.");
        var skin = new List<string>();
        var held = new List<KeyValuePair<string, string>>();
        var (radius, height) = (.4f, 1.8f);
        foreach (var word in words.Skip(2))
        {
            var parts = word.Split('=');
            if (parts.Length == 2 && Slots.Contains(parts[0])) held.Add(new(parts[0], parts[1]));
            else if (parts[0] == "body") (radius, height) = (Drawing.Point(parts[1]).X, Drawing.Point(parts[1]).Y);
            else skin.Add(word);
        }
        return new Role(words[0], words[1], string.Join(' ', skin), held, radius, height);
    }
}
