/*
 * Turns the effect text into Effect records in two passes. The first reads line by line into
 * drafts, which keep each emitter's words as plain text, so that a child effect can copy its
 * parents' emitters and change single words. The second builds every draft into numbers, curves
 * and coats. Because of this a parent must stand above its children, while a paint may stand
 * anywhere. Try wraps each line in the first pass and each emitter in the second, and turns
 * reading errors into faults.
 */
using System.Globalization;
namespace Theatre.Effects;

/// <summary>
/// Reads all effects from text. A line at the margin begins an effect with its parents and settings, the indented lines
/// below are its emitters; the head of the text explains the words.
/// <code>
/// paint fire   +.05 2a1226 | 1 e0402a>7a3040 | .6 ffd84a
/// blast : dust scorch scale=2
///     balls blob n=9 paint=fire speed=2~5 life=.4~.7 size=.5>>1.1>0
/// </code>
/// What it can't read it leaves out and lists in <see cref="Faults"/>.
/// </summary>
public sealed class EffectBook
{
    /// <summary>
    /// Words that ReadEmitter must not take for a sprite when they follow a known label. A new flag
    /// needs an entry here as well as a case in Set.
    /// </summary>
    static readonly HashSet<string> Flags = ["around", "stick", "stay", "back", "play", "dazzles", "dull", .. Enum.GetNames<Stand>().Select(s => s.ToLowerInvariant())];

    /// <summary>Sprites that tell of a danger, and whom it is for.</summary>
    static readonly HashSet<string> Warnings = ["danger", "lane", "alert", "pool", "mark"];

    /// <summary>
    /// Row is where the label first appeared. Copies in child effects keep it, so a bad emitter is
    /// reported at that row once for each effect that has it.
    /// </summary>
    sealed record Line(int Row, string Label, Dictionary<string, string> Words);
    sealed record Draft(string Parents, List<Line> Lines, Dictionary<string, string> Settings);

    readonly string source;
    readonly Dictionary<string, Effect> effects = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Draft> drafts = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Coat[]> paints = [];
    readonly List<string> sprites = [], faults = [];

    /// <param name="source">Name of the text in messages.</param>
    public EffectBook(string text, string source = "effects.txt")
    {
        this.source = source;
        Draft? draft = null;
        foreach (var (row, inset, line) in SourceText.Lines(text))
        {
            Try(row, () =>
            {
                if (line.StartsWith("paint ", StringComparison.Ordinal)) ReadPaint(line);
                else if (inset) ReadEmitter(draft ?? throw new FormatException("an emitter without an effect"), row, line);
                else draft = ReadHeader(line);
            });
        }
        // Building waits until all lines are read, since later lines may still change a draft or
        // define a paint.
        foreach (var (name, d) in drafts) effects[name] = Build(name, d);
    }

    /// <summary>Effects that others build on have names that begin with "_".</summary>
    public IEnumerable<Effect> Effects => effects.Values.Where(e => e.Name[0] != '_');
    /// <summary>Sprites by the numbers that quads name.</summary>
    public IReadOnlyList<string> Sprites => sprites;
    public IReadOnlyList<string> Faults => faults;

    /// <summary>Letter case doesn't matter.</summary>
    public Effect? Find(string name) => effects.GetValueOrDefault(name);

    /// <summary>
    /// Runs one step of reading and notes its error under the given row, so that the following
    /// steps still run. Only the kinds of exception that bad text causes are caught; others go
    /// through to the caller.
    /// </summary>
    void Try(int row, Action read)
    {
        try
        {
            read();
        }
        catch (Exception error) when (error is FormatException or KeyNotFoundException or ArgumentException or IndexOutOfRangeException)
        {
            faults.Add(string.Create(CultureInfo.InvariantCulture, $"{source}, line {row}: {error.Message}"));
        }
    }

    void ReadPaint(string line)
    {
        // The third part keeps its spaces and bars for Coats. A paint without a name or coats runs
        // past the array's end, which Try lists as a fault.
        var words = line.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries);
        paints[words[1]] = Coats(words[2]);
    }

    Draft ReadHeader(string line)
    {
        // The colon needs a space before it. In "blast : dust scorch scale=2" the name is blast,
        // the parents are dust and scorch, and scale is a setting.
        var colon = line.IndexOf(" :", StringComparison.Ordinal);
        if (colon < 0) throw new FormatException($"no colon after \"{line}\"");
        var words = line[(colon + 2)..].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var parents = words.Where(w => !w.Contains('=')).ToArray();
        // Words without "=" count as parents, so even settings that are only asked for by name,
        // such as aims and flies, need one: "aims=1". A setting given twice throws, and the line
        // becomes a fault.
        var draft = new Draft(string.Join(' ', parents), [], words.Where(w => w.Contains('=')).ToDictionary(w => w.Split('=')[0], w => w.Split('=')[1]));
        // The effect's own settings are already in the draft and Inherit never replaces anything,
        // so they win over those of the parents, and an earlier parent wins over a later one.
        foreach (var parent in parents) Inherit(draft, parent);
        return drafts[line[..colon]] = draft;
    }

    /// <summary>"boom@1.5" starts that parent's emitters so much later.</summary>
    void Inherit(Draft draft, string parent)
    {
        var words = parent.Split('@');
        if (!drafts.TryGetValue(words[0], out var from)) throw new FormatException($"no effect \"{words[0]}\" above this line");
        foreach (var line in from.Lines.Where(l => draft.Lines.TrueForAll(m => m.Label != l.Label)).ToList())
        {
            // The words need a dictionary of their own, or a change in the child would also change
            // the parent.
            var copy = new Dictionary<string, string>(line.Words);
            if (words.Length > 1) copy["at"] = (SourceText.Number(copy.GetValueOrDefault("at", "0")) + SourceText.Number(words[1])).ToString(CultureInfo.InvariantCulture);
            draft.Lines.Add(line with { Words = copy });
        }
        foreach (var (key, value) in from.Settings) draft.Settings.TryAdd(key, value);
    }

    /// <summary>A known label changes that emitter, "-label" drops it, a new one adds it: label, sprite, words.</summary>
    static void ReadEmitter(Draft draft, int row, string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var known = draft.Lines.Find(l => l.Label == words[0].TrimStart('-'));
        if (words[0][0] == '-')
        {
            draft.Lines.Remove(known ?? throw new FormatException($"nothing to drop by {words[0]}"));
            return;
        }
        if (known == null) draft.Lines.Add(known = new(row, words[0], []));
        var first = 1;
        // The second word names the sprite if it has no "=". After a label that already has words,
        // a flag there stays a flag: "balls stick" sets stick, "balls star" changes the sprite. On
        // a new emitter even a flag's name is taken as the sprite.
        if (words.Length > 1 && !words[1].Contains('=') && (known.Words.Count == 0 || !Flags.Contains(words[1]))) known.Words["sprite"] = words[first++];
        foreach (var word in words.Skip(first))
        {
            var parts = word.Split('=', 2);
            // Words aren't checked here. An unknown one comes to light in Set, when the emitter is
            // built.
            known.Words[parts[0]] = parts.Length > 1 ? parts[1] : "";
        }
    }

    Effect Build(string name, Draft draft)
    {
        var emitters = new List<Emitter>();
        foreach (var line in draft.Lines)
            Try(line.Row, () =>
            {
                // Only emitters that were built count towards the limit; those beyond it are left
                // out, each with a fault.
                if (emitters.Count == LiveEffects.Jets) throw new FormatException($"{name} has more than {LiveEffects.Jets} emitters");
                emitters.Add(Build(line));
            });
        float Setting(string key, float otherwise) => draft.Settings.TryGetValue(key, out var text) ? SourceText.Number(text) : otherwise;
        // Some traits follow from the emitters: a beam makes the effect aim, a dart makes it fly.
        // Warns looks at the draft's lines, so it also holds when the emitter with the warning
        // sprite couldn't be built.
        return new Effect(name, draft.Parents, [.. emitters])
        {
            Scale = Setting("scale", 1),
            Radius = Setting("radius", 0),
            Up = Setting("up", .9f),
            Tint = draft.Settings.TryGetValue("tint", out var tint) ? EffectValue.Colour(tint) : Vector4.One,
            Aims = draft.Settings.ContainsKey("aims") || emitters.Exists(e => e.Stand == Stand.Beam),
            Warns = draft.Lines.Exists(l => Warnings.Contains(l.Words.GetValueOrDefault("sprite", ""))),
            Flies = draft.Settings.ContainsKey("flies") || emitters.Exists(e => e.Stand == Stand.Dart),
        };
    }

    Emitter Build(Line line)
    {
        var words = line.Words;
        // A plain colour is one coat; its marks stand in front: colour=*@ffffff
        var colour = words.GetValueOrDefault("colour", "ffffff");
        var marks = colour.Length - colour.TrimStart('*', '@').Length;
        // Paint goes before colour when an emitter has both, also when the paint is inherited.
        var coats = !words.TryGetValue("paint", out var paint) ? Coats($"{colour[..marks]}1 {colour[marks..]}")
            : paints.GetValueOrDefault(paint) ?? throw new FormatException($"no paint \"{paint}\"");
        var e = new Emitter { Label = line.Label, Sprite = NumberOf(words.GetValueOrDefault("sprite") ?? throw new FormatException($"{line.Label} names no sprite")), Coats = coats };
        foreach (var (key, value) in words) Set(e, key, value);
        // An emitter that gives neither a number nor a rate sends out one particle.
        if (e.Count == 0 && e.Rate == 0) e.Count = 1;
        return e;
    }

    /// <summary>
    /// Numbers follow first use over all effects. The list only grows, so a number once given keeps
    /// its sprite.
    /// </summary>
    int NumberOf(string sprite)
    {
        var number = sprites.IndexOf(sprite);
        if (number >= 0) return number;
        sprites.Add(sprite);
        return sprites.Count - 1;
    }

    /// <summary>
    /// Flags ignore their value, so "stick=0" sets stick as well.
    /// </summary>
    static void Set(Emitter e, string key, string value)
    {
        switch (key)
        {
            // Build has already dealt with these three.
            case "sprite" or "paint" or "colour": break;
            case "n": e.Count = (int)SourceText.Number(value); break;
            case "at": e.At = SourceText.Number(value); break;
            case "every": e.Every = SourceText.Number(value); break;
            case "chance": e.Chance = SourceText.Number(value); break;
            case "rate": e.Rate = SourceText.Number(value); break;
            case "for": e.For = SourceText.Number(value); break;
            case "pos": e.Pos = Vector(value); break;
            case "spread": e.Spread = Vector(value); break;
            case "rim": e.Rim = SourceText.Number(value); break;
            case "dir": e.Dir = SourceText.Number(value); break;
            case "cone": e.Cone = SourceText.Number(value); break;
            case "deep": e.Deep = SourceText.Number(value); break;
            case "around": e.Around = true; break;
            case "lift": e.Lift = Span.Read(value); break;
            case "life": e.Life = Span.Read(value); break;
            case "speed": e.Speed = Span.Read(value); break;
            case "vary": e.Vary = Span.Read(value); break;
            case "turn": e.Turn = Span.Read(value); break;
            case "spin": e.Spin = Span.Read(value); break;
            case "fall": e.Fall = SourceText.Number(value); break;
            case "drag": e.Drag = SourceText.Number(value); break;
            case "orbit": e.Orbit = SourceText.Number(value); break;
            case "sway": e.Sway = SourceText.Number(value); break;
            case "tumble": e.Tumble = SourceText.Number(value); break;
            case "stretch": e.Stretch = SourceText.Number(value); break;
            case "bounce": e.Bounce = SourceText.Number(value); break;
            case "size": e.Size = EffectValue.Curve(value); break;
            case "high": e.High = EffectValue.Curve(value); break;
            case "fade": e.Fade = EffectValue.Curve(value); break;
            case "stick": e.Stick = true; break;
            // What stays also moves with the effect.
            case "stay": e.Stick = e.Stay = true; break;
            case "back": e.Back = true; break;
            case "play": e.Play = true; break;
            case "dazzles": e.Dazzles = true; break;
            case "dull": e.Dull = true; break;
            case "cycle": e.Cycle = SourceText.Number(value); break;
            // What is left must be a stand, written without a value and in any letter case.
            default: e.Stand = value == "" && Enum.TryParse<Stand>(key, true, out var stand) ? stand : throw new FormatException($"unknown word \"{key}\""); break;
        }
    }

    static Vector3 Vector(string text)
    {
        var v = text.Split(',').Select(SourceText.Number).ToArray();
        // One number fills all three axes: "2" is 2,2,2. Two numbers run past the array's end and
        // so make a fault.
        return v.Length == 1 ? new(v[0]) : new(v[0], v[1], v[2]);
    }

    /// <summary>"size[,right,up] colours | ...", from the lowest coat to the top one. "+.05" is wider by so many metres, "*" is light, "@" takes the tint.</summary>
    static Coat[] Coats(string text) => [.. text.Split('|').Select(coat =>
    {
        var words = coat.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The leading marks alone: "*@" from "*@.6".
        var marks = words[0][..^words[0].TrimStart('*', '@').Length];
        var size = words[0][marks.Length..].Split(',');
        var wider = size[0].StartsWith('+');
        // "+.05" keeps the size at 1 and puts .1 into Wider, the written width counted for both
        // sides. A shift needs both numbers: "1,.2,.3" moves the coat .2 right and .3 up.
        return new Coat(EffectValue.Curve(wider ? "1" : size[0]), wider ? SourceText.Number(size[0]) * 2 : 0, size.Length > 1 ? new(SourceText.Number(size[1]), SourceText.Number(size[2])) : default,
            EffectValue.Colours(words[1]), marks.Contains('*'), marks.Contains('@'));
    })];
}
