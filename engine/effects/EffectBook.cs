/*
 * Reads the effects' text in two passes. The first goes line by line and gathers each effect as a
 * draft of plain words, copying in what its parents hold; the second turns the finished drafts
 * into effects with numbers and curves. A parent must therefore stand above its children, while a
 * paint may stand anywhere, as it is looked up in the second pass. Errors come out as
 * FormatException with the line or the effect's name.
 */
using System.Numerics;
namespace Engine.Effects;

/// Reads all effects from text. The guide tells the words.
///
///     paint fire   +.05 2a1226 | 1 e0402a>7a3040 | .6 ffd84a
///     blast : dust scorch scale=2
///         balls blob n=9 paint=fire speed=2~5 life=.4~.7 size=.5>>1.1>0
public sealed class EffectBook
{
    /// Names ignore letter case.
    public readonly Dictionary<string, Effect> Effects = new(StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// An emitter's Sprite is an index into this list, which grows as new names turn up, so its
    /// order must not change afterwards.
    /// </summary>
    public readonly List<string> Sprites = [];
    /// <summary>
    /// Unlike the names of effects, those of paints heed letter case.
    /// </summary>
    readonly Dictionary<string, Coat[]> paints = [];
    readonly Dictionary<string, Draft> drafts = new(StringComparer.OrdinalIgnoreCase);

    sealed record Line(string Label, Dictionary<string, string> Words);
    sealed class Draft
    {
        /// <summary>
        /// Lines are the emitters in the order they will have in the effect; Set holds the header's
        /// key=value words, inherited ones included.
        /// </summary>
        public List<Line> Lines = []; public Dictionary<string, string> Set = []; public string Parents = "";
    }

    public EffectBook(string text)
    {
        Draft? now = null;
        int row = 0;
        foreach (var raw in text.Split('\n'))
        {
            row++;
            var line = raw.Split("//")[0].TrimEnd();
            if (line.Trim() == "")
                continue;
            try
            {
                // The start of a line tells its kind: "paint ", a blank for an emitter of the
                // effect last begun, anything else for a new effect's header.
                if (line.StartsWith("paint "))
                {
                    var p = line[6..].Trim().Split(' ', 2);
                    paints[p[0]] = Coats(p[1]);
                }
                else if (char.IsWhiteSpace(line[0]))
                    Emitter(now!, line);
                else
                    now = Header(line);
            }
            catch (Exception e) when (e is not FormatException { InnerException: not null }) { throw new FormatException($"effects, line {row}: {e.Message}\n{raw}", e); }
        }
        foreach (var (name, d) in drafts)
            try
            {
                // Built after the whole text is read, so that "$" words and paints find their
                // final values.
                Effects[name] = Build(name, d);
            }
            catch (Exception e) { throw new FormatException($"effect {name}: {e.Message}", e); }
    }

    /// <summary>
    /// Makes the draft for a line such as "blast : dust scorch scale=2": two parents and one
    /// setting. The draft is stored last, so an effect may name an earlier one of its own name as
    /// parent and then replace it.
    /// </summary>
    Draft Header(string line)
    {
        int at = line.IndexOf(" :");
        var d = new Draft();
        var parents = new List<string>();
        foreach (var w in line[(at + 2)..].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (w.Split('=') is [var key, var value])
                d.Set[key] = value;
            else
                parents.Add(w);
        foreach (var parent in parents)
        {   // "boom@1.5" starts that parent's emitters so much later
            var p = parent.Split('@');
            var later = p.Length > 1 ? Number.Read(p[1]) : 0;
            // Where two parents have an emitter of the same label, the one named first wins.
            foreach (var l in drafts[p[0]].Lines.Where(l => d.Lines.All(m => m.Label != l.Label)).ToList())
            {
                // The words are copied because the child's lines change them in place; the parent
                // must keep its own.
                var words = new Dictionary<string, string>(l.Words);
                if (later > 0)
                    words["at"] = FormattableString.Invariant($"{Number.Read(words.GetValueOrDefault("at", "0")) + later}");
                d.Lines.Add(new(l.Label, words));
            }
            // The child's own settings are in already and stay; among parents the first again
            // wins.
            foreach (var (k, v) in drafts[p[0]].Set)
                d.Set.TryAdd(k, v);
        }
        d.Parents = string.Join(' ', parents);
        return drafts[line[..at].Trim()] = d;
    }

    /// <summary>
    /// Words that stand without a value. They are needed to tell a flag from a sprite's name.
    /// </summary>
    static readonly HashSet<string> Flags = ["around", "stick", "stay", "back", "play", .. Enum.GetNames<Stand>().Select(s => s.ToLowerInvariant())];

    /// A known label changes that emitter, "-label" drops it, a new one adds it: label, sprite, words.
    static void Emitter(Draft d, string line)
    {
        var w = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var old = d.Lines.Find(l => l.Label == w[0].TrimStart('-'));
        if (w[0][0] == '-')
        {
            d.Lines.Remove(old ?? throw new FormatException("nothing to drop"));
            return;
        }
        if (old == null)
            d.Lines.Add(old = new(w[0], []));
        // A second word without "=" names the sprite. For an emitter that exists already a flag
        // may stand there instead: "balls stick" sets the flag, "balls smoke" changes the sprite.
        // A new emitter takes even a flag's name as its sprite.
        if (w.Length > 1 && !w[1].Contains('=') && (old.Words.Count == 0 || !Flags.Contains(w[1])))
        {
            old.Words["sprite"] = w[1];
            // Drops the label, so that the loop below skips the sprite's name in its stead.
            w = w[1..];
        }
        foreach (var word in w.Skip(1))
        {
            var p = word.Split('=', 2);
            // A flag is kept with an empty value; a word given again replaces the earlier or
            // inherited one.
            old.Words[p[0]] = p.Length > 1 ? p[1] : "";
        }
    }

    Effect Build(string name, Draft d)
    {
        // "n=$many" takes its value from many=5 in the header. As settings are inherited, a child
        // can change such an emitter by its header alone. A name that is not set ends in an error.
        string Word(string v) => v.StartsWith('$') ? d.Set[v[1..]] : v;
        var e = new Effect(name, d.Parents, [.. d.Lines.Select(l => Build(l.Label, l.Words.ToDictionary(w => w.Key, w => Word(w.Value))))]);
        if (d.Set.TryGetValue("scale", out var s))
            e.Scale = Number.Read(s);
        if (d.Set.TryGetValue("radius", out var r))
            e.Radius = Number.Read(r);
        if (d.Set.TryGetValue("tint", out var t))
            e.Tint = Number.Colour(t);
        if (d.Set.TryGetValue("up", out var u))
            e.Up = Number.Read(u);
        // The key alone counts, whatever its value. In a header it needs an "=", or it would be
        // read as a parent.
        e.aims = d.Set.ContainsKey("aims");
        e.flies = d.Set.ContainsKey("flies");
        return e;
    }

    /// <summary>
    /// Starts from the defaults of Emitter and lets each word overwrite one. An emitter without a
    /// sprite is an error.
    /// </summary>
    Emitter Build(string label, Dictionary<string, string> words)
    {
        int sprite = Sprites.IndexOf(words["sprite"]);
        if (sprite < 0)
        {
            sprite = Sprites.Count;
            Sprites.Add(words["sprite"]);
        }
        // a plain colour is one coat; its marks stand in front: colour=*@ffffff
        var colour = words.GetValueOrDefault("colour", "ffffff");
        var marks = colour.Length - colour.TrimStart('*', '@').Length;
        // A paint goes before a colour. Emitters with the same paint share one array of coats, so
        // coats must not be changed later.
        var e = new Emitter { Label = label, Sprite = sprite, Coats = words.TryGetValue("paint", out var p) ? paints[p] : Coats($"{colour[..marks]}1 {colour[marks..]}") };
        foreach (var (k, v) in words)
        {
            float F() => Number.Read(v);
            Range R() => Range.Read(v);
            Vector3 V()
            {
                var q = v.Split(',').Select(Number.Read).ToArray();
                // One number serves for x, y and z; otherwise three are needed.
                return q.Length == 1 ? new(q[0]) : new(q[0], q[1], q[2]);
            }
            switch (k)
            {
                // Used above already; listed here lest they count as unknown.
                case "sprite" or "paint" or "colour":
                    break;
                case "n":
                    e.Count = (int)F();
                    break;
                case "rate":
                    e.Rate = F();
                    break;
                case "at":
                    e.At = F();
                    break;
                case "for":
                    e.For = F();
                    break;
                case "every":
                    e.Every = F();
                    break;
                case "chance":
                    e.Chance = F();
                    break;
                case "pos":
                    e.Pos = V();
                    break;
                case "spread":
                    e.Spread = V();
                    break;
                case "rim":
                    e.Rim = F();
                    break;
                case "dir":
                    e.Dir = F();
                    break;
                case "cone":
                    e.Cone = F();
                    break;
                case "deep":
                    e.Deep = F();
                    break;
                case "lift":
                    e.Lift = R();
                    break;
                case "around":
                    e.Around = true;
                    break;
                case "life":
                    e.Life = R();
                    break;
                case "speed":
                    e.Speed = R();
                    break;
                case "vary":
                    e.Vary = R();
                    break;
                case "turn":
                    e.Turn = R();
                    break;
                case "spin":
                    e.Spin = R();
                    break;
                case "fall":
                    e.Fall = F();
                    break;
                case "drag":
                    e.Drag = F();
                    break;
                case "bounce":
                    e.Bounce = F();
                    break;
                case "orbit":
                    e.Orbit = F();
                    break;
                case "sway":
                    e.Sway = F();
                    break;
                case "tumble":
                    e.Tumble = F();
                    break;
                case "stretch":
                    e.Stretch = F();
                    break;
                case "size":
                    e.Size = Number.Curve(v);
                    break;
                case "high":
                    e.High = Number.Curve(v);
                    break;
                case "fade":
                    e.Fade = Number.Curve(v);
                    break;
                case "stick":
                    e.Stick = true;
                    break;
                case "stay":
                    // What stays must also stick, so that it moves along with the effect.
                    e.Stick = e.Stay = true;
                    break;
                case "back":
                    e.Back = true;
                    break;
                case "play":
                    e.Play = true;
                    break;
                case "cycle":
                    e.Cycle = F();
                    break;
                default:
                    // What is left must be the name of a Stand without a value: "flat" passes,
                    // while "flat=1" or a misspelt word is reported.
                    e.Stand = Enum.TryParse<Stand>(k, true, out var stand) && v == "" ? stand : throw new FormatException($"unknown word {k}");
                    break;
            }
        }
        // With neither number nor rate an emitter gives a single particle.
        if (e.Count == 0 && e.Rate == 0)
            e.Count = 1;
        return e;
    }

    /// "size[,right,up] colours | ...", from the lowest coat to the top one. "+.05" is wider by so many units, "*" is light, "@" takes the tint.
    static Coat[] Coats(string text) => [.. text.Split('|').Select(c =>
    {
        // "+.05" keeps the size at 1 and makes Wider .1, which is .05 on either side. A shift
        // needs both its numbers, right and up.
        var w = c.Split(' ', StringSplitOptions.RemoveEmptyEntries); var size = w[0].TrimStart('*', '@').Split(','); var wider = size[0].StartsWith('+');
        return new Coat(Number.Curve(wider ? "1" : size[0]), wider ? Number.Read(size[0]) * 2 : 0, size.Length > 1 ? new(Number.Read(size[1]), Number.Read(size[2])) : default,
            Number.Colours(w[1]), w[0].Contains('*'), w[0].Contains('@'));
    })];
}
