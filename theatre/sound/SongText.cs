namespace Theatre.Sound;

/// <summary>
/// A piece of music as text: tempo, key, form and chords on top, then one block for each player with a line of bars
/// for each section. What is here tells how long the song lasts; its notes are written when it is rendered.
/// </summary>
public sealed class SongText
{
    public readonly record struct Place(string Section, int Bar, int BarOfSection, int Bars);
    public sealed record Player(string Name, string Kind, string Instrument, Dictionary<string, string> Settings, Dictionary<string, string> Lines);

    static readonly string[] heads = "beats dip echo files form key loud once room spare swing tempo".Split(' ');
    static readonly string[] settings = "drive duck echo gain high hp in legato loose low lp octave pan room strum swing tune voices wide".Split(' ');

    readonly Dictionary<string, string> head = [];
    readonly Dictionary<string, string> chords = [];

    public string Name { get; }
    public List<Player> Players { get; } = [];
    public List<Place> Bars { get; } = [];

    public string Key => head["key"];
    public int Beats => (int)Number("beats", 4);
    public double Beat => 60 / Number("tempo", 120);
    public double BarLength => Beat * Beats;
    public bool Loops => !head.ContainsKey("once");

    /// <summary>No mission plays it: nobody renders it ahead.</summary>
    public bool Spare => head.ContainsKey("spare");

    /// <summary>Seconds from the first bar to the end of the last one.</summary>
    public double Written => BarLength * Bars.Count;

    /// <summary>Seconds that the finished music lasts; what is played once may ring on or break off.</summary>
    public double Seconds => Loops ? Written : Number("once", 5);

    /// <summary>Words that mean nothing: the song is played without them.</summary>
    public IEnumerable<string> Slips =>
    [
        .. head.Keys.Except(heads).Select(word => SourceFields.Unknown(word, heads)),
        .. Players.SelectMany(player => player.Settings.Keys.Select(key => key.Split('.')[0]).Except(settings).Select(key => $"{player.Name}: {SourceFields.Unknown(key, settings)}")),
    ];

    /// <summary>Further names under which the game asks for this song.</summary>
    public IEnumerable<string> Files => head.GetValueOrDefault("files", "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    public float Number(string key, float other) => head.TryGetValue(key, out var v) ? SourceText.Number(v) : other;

    /// <summary>"A2" falls back to "A" where nothing of its own is written.</summary>
    public static string? Find(IReadOnlyDictionary<string, string> lines, string section) =>
        lines.TryGetValue(section, out var line) ? line : lines.GetValueOrDefault(section.TrimEnd("0123456789".ToCharArray()));

    /// <summary>The chords of a section, bar by bar.</summary>
    public string[] Chords(string section) => Find(chords, section)?.Split('|', StringSplitOptions.TrimEntries)
        ?? throw new FormatException($"no chords for section \"{section}\"");

    public SongText(string name, string text)
    {
        Name = name;
        foreach (var (number, inset, line) in SourceText.Lines(text))
        {
            var (word, rest) = Cut(line);
            if (inset)
            {
                if (Players.Count == 0) throw new FormatException($"{number}: bars without a part above them");
                Players[^1].Lines[word] = rest;
            }
            else if (word == "chords")
            {
                (word, rest) = Cut(rest);
                chords[word] = rest;
            }
            else if (word == "part")
            {
                var words = rest.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (words.Length < 3 || words[3..].Any(w => !w.Contains('='))) throw new FormatException($"{number}: part needs a name, a kind, an instrument and settings like gain=-3");
                Players.Add(new Player(words[0], words[1], words[2], words[3..].Select(w => w.Split('=', 2)).ToDictionary(w => w[0], w => w[1]), []));
            }
            else head[word] = rest;
        }
        if (Number("tempo", 120) is not > 0 || Beats <= 0) throw new FormatException("tempo and beats must be more than 0");
        if (!head.ContainsKey("key") || !head.TryGetValue("form", out var form)) throw new FormatException("key or form is missing");
        foreach (var player in Players)
            if (player.Lines.Keys.FirstOrDefault(line => !Sections(form).Contains(line.TrimEnd('!'))) is { } lost)
                throw new FormatException($"{player.Name}: {SourceFields.Unknown(lost, Sections(form))}");
        foreach (var section in form.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var bars = Chords(section).Length;
            for (var b = 0; b < bars; b++) Bars.Add(new Place(section, Bars.Count, b, bars));
        }
    }

    /// <summary>Those of the form, with and without their number.</summary>
    static IEnumerable<string> Sections(string form) => form.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(section => new[] { section, section.TrimEnd("0123456789".ToCharArray()) });

    static (string, string) Cut(string line)
    {
        var space = line.IndexOf(' ');
        return space < 0 ? (line, "") : (line[..space], line[space..].Trim());
    }
}
