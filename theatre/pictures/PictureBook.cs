using System.Text.RegularExpressions;

namespace Theatre;

/// <summary>How a picture is made: its kind, and what the kind wants to know.</summary>
public sealed record Recipe(string Path, string Kind, string[] Words)
{
    public string Word(int at, string other = "") => Words.Length > at ? Words[at] : other;

    /// <summary>The value of "name:value" among the words.</summary>
    public string Option(string name, string other = "")
    {
        foreach (var word in Words)
            if (word.Length > name.Length && word[name.Length] == ':' && word.StartsWith(name, StringComparison.Ordinal)) return word[(name.Length + 1)..];
        return other;
    }
}

/// <summary>
/// Knows from texts which pictures the interface has: resource paths with their recipes, and the drawings that these use.
/// Nothing is painted for the answer, so a run without a window knows the same pictures.
/// </summary>
public sealed class PictureBook
{
    /// <summary>How large a picture is in the world, where loot lies on the street.</summary>
    static readonly Vector2 size = new(.7f, .7f);

    [Kept("follows the cast's folder")] static PictureBook? main;

    /// <summary>The pictures of the game, from the texts beside the cast's.</summary>
    public static PictureBook Main => main ??= new(System.IO.Path.Combine(Figures.Cast.Main.Folder, "icons"), name => Figures.Cast.Main.Role(name) != null, name => Figures.Cast.Main.Held(name) != null);

    readonly List<(Regex Path, string Kind, string[] Words)> rules;
    readonly Dictionary<string, string> signs, items;
    readonly List<(string Word, string Sign, string Colours)> meanings;
    readonly Func<string, bool> isUnit, isHeld;

    /// <param name="folder">Of the icons' texts.</param>
    /// <param name="isUnit">Whether the cast knows somebody of that name.</param>
    /// <param name="isHeld">Whether hands can hold something of that name.</param>
    public PictureBook(string folder, Func<string, bool> isUnit, Func<string, bool> isHeld)
    {
        (this.isUnit, this.isHeld) = (isUnit, isHeld);
        signs = Drawings(Path.Combine(folder, "signs.txt"));
        items = Drawings(Path.Combine(folder, "items.txt"));
        rules = [.. SourceText.Rows(Path.Combine(folder, "icons.txt"), words => (Pattern(words[0]), words[1], words[2..]))];
        meanings = [.. SourceText.Rows(Path.Combine(folder, "meanings.txt"), words => (words[0], words[1], words[2]))];
    }

    public string? Sign(string name) => signs.GetValueOrDefault(name);
    public string? Item(string name) => items.GetValueOrDefault(name);
    public IEnumerable<string> Signs => signs.Keys;
    public IEnumerable<string> Items => items.Keys;

    /// <summary>Sign and colours for a name such as "increase_clip_percent".</summary>
    public (string Sign, string Colours) Meaning(string name)
    {
        foreach (var (word, sign, colours) in meanings)
            if (name.Contains(word, StringComparison.OrdinalIgnoreCase)) return (sign, colours);
        return ("star", "gold,yellow");
    }

    /// <summary>Signs and items that a line of icons.txt or meanings.txt names, and nobody has drawn: such a line is passed over.</summary>
    public IEnumerable<string> Undrawn =>
    [
        .. rules.Where(rule => rule.Kind is "sign" or "item" && !rule.Words[0].Contains('$') && !Exists(new("", rule.Kind, rule.Words)))
            .Select(rule => $"icons.txt: {rule.Kind} {string.Join(' ', rule.Words)}: {SourceFields.Unknown(rule.Words[0], rule.Kind == "sign" ? Signs : Items)}"),
        .. meanings.SelectMany(meaning => meaning.Sign.Split('+').Where(sign => !signs.ContainsKey(sign) && !isUnit(sign)).Select(sign => $"meanings.txt: {meaning.Word}: {SourceFields.Unknown(sign, Signs)}")),
    ];

    /// <summary>The colours that meanings.txt names, with the word that they stand beside.</summary>
    public IEnumerable<(string Word, string Colour)> ColoursOfMeanings => meanings.SelectMany(meaning => meaning.Colours.Split(',').Select(colour => (meaning.Word, colour)));

    /// <summary>The recipe for a path; none when there is no such picture.</summary>
    public Recipe? Find(string path)
    {
        foreach (var (pattern, kind, words) in rules)
        {
            if (pattern.Match(path) is not { Success: true } match) continue;
            var recipe = new Recipe(path, kind, [.. words.Select(word => Filled(word, match)).Where(word => word != "")]);
            if (recipe.Kind == "none") return null;
            if (Exists(recipe)) return recipe;
        }
        return null;
    }

    /// <summary>For <see cref="Resources.AddSource"/>: sprites by path.</summary>
    public object? Answer(string path, Type type) => type == typeof(Sprite) && Find(path) != null ? new Sprite(path, size) : null;

    bool Exists(Recipe recipe) => recipe.Kind switch
    {
        "sign" => signs.ContainsKey(recipe.Word(0)),
        "item" => items.ContainsKey(recipe.Word(0)),
        "unit" or "portrait" => isUnit(recipe.Word(0)),
        "group" => recipe.Words.All(isUnit),
        "held" => recipe.Words.All(isHeld),
        "tier" => int.TryParse(recipe.Word(0), out _),
        _ => true,
    };

    static string Filled(string word, Match match)
    {
        for (var i = 1; i < match.Groups.Count; i++) word = word.Replace($"${i}", match.Groups[i].Value);
        return word;
    }

    /// <summary>A star is any text; a rarity at the end of a name, as in "_4", doesn't count.</summary>
    static Regex Pattern(string path) =>
        new("^" + Regex.Escape(path).Replace(@"\*", "(.*?)") + @"(?:_\d)?$", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    /// <summary>"name: shapes", or the shapes on the next lines, further in.</summary>
    static Dictionary<string, string> Drawings(string file)
    {
        var result = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        var name = "";
        foreach (var (number, inset, line) in SourceText.Read(file))
        {
            if (!inset)
            {
                var colon = line.IndexOf(':');
                if (colon < 0 || !result.TryAdd(name = line[..colon], line[(colon + 1)..].Trim())) throw new FormatException($"{file}({number}): a new name with a colon is missing");
            }
            else result[name] += "\n" + line;
        }
        return result;
    }
}
