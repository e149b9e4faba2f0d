/*
 * Turns a text of sound descriptions into objects that keep settings and layers as strings, and
 * works out from these how long each sound lasts. ReadAll takes the lines in order: one without an
 * indent goes to ReadHead, which makes a sound and enters it under its names, and an indented one
 * goes to ReadLayer of the sound made last. A sound can only build on one that stands above it.
 * Numbers are parsed while reading just to find mistakes, and again whenever a value is asked for.
 */
using System.Globalization;

namespace Theatre.Sound;

/// <summary>
/// A sound as text: a head line with settings for the whole and one indented line for each layer. A sound may start
/// from another one and change just what differs.
/// </summary>
public sealed class SoundText
{
    /// <summary>How long the end of every clip fades, in seconds.</summary>
    public const float Fade = .03f;

    static readonly HashSet<string> HeadNumbers = ["pitch", "time", "bright", "vary", "drive", "loop", "loud", "range", "speed", "size", "rough", "breath", "press", "own"];
    static readonly HashSet<string> HeadLists = ["hp", "lp", "bp", "echo", "room"];
    /// <summary>With 0 of these nothing would be heard, or never end.</summary>
    static readonly HashSet<string> AboveZero = ["pitch", "time", "bright", "loop", "speed", "size"];
    /// <summary>
    /// Each may offer several choices with "|" between them, every one a Glide; the lists below
    /// hold plain numbers with "/" between them.
    /// </summary>
    static readonly HashSet<string> LayerValues =
    [
        "pitch", "at", "a", "h", "d", "s", "r", "shape", "gain", "rep", "every", "fall", "rise", "lp", "hp", "bp", "mul", "index", "pw", "q",
        "drive", "crush", "ratio", "detune", "bright", "life", "rough", "breath", "press", "size", "n",
    ];
    static readonly HashSet<string> LayerLists = ["vib", "trem", "wob"];
    static readonly HashSet<string> LayerWords = ["source", "say", "body", "steep"];
    static readonly HashSet<string> Sources =
        ["sine", "saw", "tri", "pulse", "stack", "fm", "noise", "pink", "brown", "grit", "crackle", "cords", "hit", "pluck"];

    readonly Dictionary<string, string> settings = [];
    readonly List<LayerText> layers = [];

    public sealed record LayerText(string Name, Dictionary<string, string> Words);

    /// <summary>A family is there for others to build on and makes no clip of its own.</summary>
    public bool Family { get; private set; }

    public bool Loops => settings.ContainsKey("loop");
    public IReadOnlyList<LayerText> Layers => layers;

    public string Text(string key, string other) => settings.GetValueOrDefault(key, other);
    public float Number(string key, float other) => settings.TryGetValue(key, out var v) ? SourceText.Number(v) : other;
    public float[] Numbers(string key) => settings.TryGetValue(key, out var v) ? [.. v.Split('/').Select(SourceText.Number)] : [];

    /// <summary>How long the sound lasts, in seconds. Every take is rendered to exactly this length.</summary>
    public float Seconds => Loops ? Number("loop", 0) : layers.Select(End).DefaultIfEmpty(0).Max() * Number("time", 1) + Tail;

    /// <summary>How long echo and room ring on: until they are 50 dB down.</summary>
    public float Tail
    {
        get
        {
            var tail = Fade;
            // Counts the rounds until the gain, multiplied by feedback each time, is down to .003,
            // and adds the first delay. With echo=.2/.5/.3 that is log(.01) / log(.5) = 6.64
            // rounds, so .2 * 7.64 = 1.53 s.
            if (Numbers("echo") is [var seconds, var feedback, var gain])
                tail += seconds * (1 + Math.Max(0, MathF.Log(.003f / gain) / MathF.Log(feedback)));
            // Fading is the time for a fall to a thousandth, hence the 3: an amount of .3 lies two
            // powers of ten above .003 and rings for 2/3 of it.
            if (Numbers("room") is [var amount, var fading, ..])
                tail += fading * Math.Max(0, MathF.Log10(amount / .003f) / 3);
            return tail;
        }
    }

    static float End(LayerText layer)
    {
        // The largest choice counts, so that the length holds whichever one is used.
        float Value(string key, float other) =>
            layer.Words.TryGetValue(key, out var text) ? text.Split('|').Max(t => new Glide(t).First) : other;
        // The first hit is in the sum already, so only rep - 1 gaps are added. With just d=.2|.4
        // and rep=3 given: .001 + .4 + 2 * .1 = .601 s.
        return Value("at", 0) + Value("a", .001f) + Value("h", 0) + Value("d", .1f) + (Value("rep", 1) - 1) * Value("every", .1f);
    }

    /// <summary>
    /// Reads all sounds of a text; names that share a head line become takes of one description. A line with a
    /// mistake is left out and named in <paramref name="faults"/>.
    /// </summary>
    public static Dictionary<string, SoundText> ReadAll(string file, string text, ICollection<string> faults)
    {
        var all = new Dictionary<string, SoundText>(StringComparer.OrdinalIgnoreCase);
        SoundText? sound = null;
        foreach (var (number, inset, line) in SourceText.Lines(text))
        {
            try
            {
                if (!inset) sound = ReadHead(line, all);
                else if (sound != null) sound.ReadLayer(line);
                else throw new FormatException("a layer without a sound above it");
            }
            catch (FormatException e)
            {
                faults.Add($"{file}:{number}: {e.Message}");
            }
        }
        return all;
    }

    static SoundText ReadHead(string line, Dictionary<string, SoundText> all)
    {
        var sides = line.Split(" : ", 2);
        var names = sides[0].Split(" < ", 2);
        var sound = new SoundText();
        if (names.Length > 1)
        {
            var parent = names[1].Trim();
            if (!all.TryGetValue(parent, out var other)) throw new FormatException($"no sound \"{parent}\" above this line");
            foreach (var (key, value) in other.settings) sound.settings[key] = value;
            // ReadLayer writes into these words, so they need a dictionary of their own; a shared
            // one would change the parent too.
            foreach (var layer in other.layers) sound.layers.Add(layer with { Words = new(layer.Words) });
        }
        // All names get the same object, so the layers below reach each of them. The star is cut
        // off on entry: "*Beast" is built on as "< Beast". A name that comes again replaces the
        // earlier entry.
        foreach (var name in names[0].Split(',').SelectMany(n => Expand(n.Trim())))
        {
            sound.Family = name.StartsWith('*');
            all[name.TrimStart('*')] = sound;
        }
        if (sides.Length > 1)
            foreach (var word in sides[1].Split(' ', StringSplitOptions.RemoveEmptyEntries)) sound.ReadSetting(word);
        return sound;
    }

    void ReadSetting(string word)
    {
        var pair = word.Split('=', 2);
        if (pair.Length < 2) throw new FormatException($"\"{word}\" needs a value");
        if (HeadNumbers.Contains(pair[0])) SourceText.Number(pair[1]);
        else if (HeadLists.Contains(pair[0])) foreach (var part in pair[1].Split('/')) SourceText.Number(part);
        else if (pair[0] != "mumble") throw new FormatException($"unknown setting \"{pair[0]}\"");
        // "is not > 0" refuses NaN as well, which "<= 0" would let through.
        if (AboveZero.Contains(pair[0]) && SourceText.Number(pair[1]) is not > 0) throw new FormatException($"{pair[0]} can't be {pair[1]}: it must be more than 0");
        settings[pair[0]] = pair[1];
    }

    /// <summary>"Growl01..03" stands for Growl01, Growl02 and Growl03.</summary>
    static IEnumerable<string> Expand(string name)
    {
        var dots = name.IndexOf("..", StringComparison.Ordinal);
        if (dots < 0) return [name];
        var last = name[(dots + 2)..];
        // The start has as many digits as the end: in "Growl01..03" the two characters before the
        // dots are "01", and "Growl" is the stem. "Growl9..10" fails, as "l9" is no number.
        if (dots < last.Length || !int.TryParse(last, out var to) || !int.TryParse(name[(dots - last.Length)..dots], out var from))
            throw new FormatException($"\"{name}\" is no range of names");
        // A range that runs backwards gives no names. Without Max it would throw an
        // ArgumentOutOfRangeException, which ReadAll doesn't catch.
        return Enumerable.Range(from, Math.Max(0, to - from + 1))
            .Select(i => name[..(dots - last.Length)] + i.ToString(CultureInfo.InvariantCulture).PadLeft(last.Length, '0'));
    }

    void ReadLayer(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words[0].StartsWith('-'))
        {
            if (layers.RemoveAll(l => l.Name == words[0][1..]) == 0) throw new FormatException($"no layer \"{words[0][1..]}\" to drop");
            return;
        }
        // ToArray reads every word before the layer is touched; otherwise a mistake in a later
        // word would leave a half changed layer behind.
        var read = words.Skip(1).Select(ReadWord).ToArray();
        var layer = layers.Find(l => l.Name == words[0]);
        if (layer == null) layers.Add(layer = new LayerText(words[0], []));
        // A layer that was there before, perhaps inherited, keeps the words that this line doesn't
        // name.
        foreach (var (key, value) in read) layer.Words[key] = value;
    }

    /// <summary>Words without "=" are the source and its pitch.</summary>
    static (string Key, string Value) ReadWord(string word)
    {
        var split = word.IndexOf('=');
        // "saw" becomes the source and "220" the pitch; a bare word that starts with a small x
        // goes to the pitch too.
        var (key, value) = split > 0 ? (word[..split], word[(split + 1)..]) : (char.IsLetter(word[0]) && word[0] != 'x' ? "source" : "pitch", word);
        if (LayerValues.Contains(key)) foreach (var choice in value.Split('|')) _ = new Glide(choice);
        else if (LayerLists.Contains(key)) foreach (var part in value.Split('/')) SourceText.Number(part);
        else if (!LayerWords.Contains(key)) throw new FormatException($"unknown word \"{key}\"");
        else if (key == "source" && !Sources.Contains(value)) throw new FormatException($"unknown source \"{value}\"");
        return (key, value);
    }
}
