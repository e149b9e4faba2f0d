using System.Globalization;
using System.Text;
namespace Art.Interface;

/// <summary>One letter, or a small picture among letters, at its place in a line.</summary>
public readonly record struct SetLetter(string Text, float X, float Width, Hue? Colour, bool IsPicture, bool Japanese);

/// <summary>
/// A text broken into lines by Chinese rules, with its marks read: &lt;color=red&gt;, &lt;color=#RRGGBB&gt; (also with alpha),
/// nested, and &lt;icon=coin&gt; for a sign among the letters. A mark that nobody knows stays text.
/// </summary>
public sealed class TextSetting
{
    const float Smallest = .62f;                                    // of the wished size, before a text runs out of its rectangle
    const float Short = .6f, Lonely = 2.2f;                         // of a last line: its share of the width, and letters that look forgotten in it
    const float Least = .4f;                                        // of the line above it, when the last one is longer
    public const float Leading = 1.36f;
    const string Pauses = "，、。；：！？";

    /// <param name="TornWord">A word is wider than its place and goes on in the next line.</param>
    public readonly record struct Line(SetLetter[] Letters, float Width, bool TornWord = false);

    /// <summary>What the size became so that the text fits.</summary>
    public float Size { get; private init; }
    public Line[] Lines { get; private init; } = [];
    public float Width { get; private init; }
    public float Height => Lines.Length * Size * Leading;

    public static TextSetting Of(string text, float size, float width, float height, bool wraps)
    {
        var letters = Read(text);
        var k = 1f;
        if (!wraps)
        {
            var natural = Set(letters, size, float.MaxValue);
            var widest = natural.Max(l => l.Width);
            if (widest > width && width > 0) k = MathF.Max(Smallest, width / widest);
            return Made(size * k, k == 1 ? natural : Set(letters, size * k, float.MaxValue));
        }
        var lines = Set(letters, size, width);
        while (k > Smallest && (height > 0 && (lines.Count - .25f) * size * k * Leading > height || lines.Any(line => line.TornWord)))
        {
            k *= .94f;
            lines = Set(letters, size * k, width);
        }
        return Made(size * k, [.. Paragraphs(letters).SelectMany(paragraph => WithCompany(paragraph, size * k, width))]);
    }

    static IEnumerable<List<Raw>> Paragraphs(List<Raw> letters)
    {
        for (var from = 0; from <= letters.Count;)
        {
            var end = letters.FindIndex(from, IsEnd);
            if (end < 0) end = letters.Count;
            yield return letters.GetRange(from, end - from);
            from = end + 1;
        }
    }

    /// <summary>
    /// If no further line comes of it, no line ends in half a word, a short last line gets what follows the last comma above, and
    /// one of a letter or two at least some company.
    /// </summary>
    static List<Line> WithCompany(List<Raw> paragraph, float size, float width)
    {
        var lines = Set(paragraph, size, width);
        if (lines.Count == 1) return lines;
        var whole = Set(paragraph, size, width, halves: false);
        if (whole.Count == lines.Count) lines = whole;
        if (lines[^1].Width > MathF.Max(width * Short, Lonely * size)) return lines;
        List<Line>? better = null;
        for (var less = 1; less * size < width / 2; less++)
        {
            var other = Set(paragraph, size, width - less * size, halves: false);
            if (other.Count > lines.Count || other.Exists(line => line.TornWord)) break;
            if (other[^1].Width < Lonely * size) continue;
            better ??= other;
            if (Pauses.Contains(other[^2].Letters[^1].Text)) return other;
        }
        // What follows the last pause may also be longer than the line above.
        var pause = paragraph.Count - 1;
        while (pause > 0 && !(Pauses.Contains(paragraph[pause - 1].Text) && Letters.MayBreak(paragraph[pause - 1].Text[0], paragraph[pause].Text[0]))) pause--;
        if (pause > 0 && Set(paragraph[..pause], size, width) is var upper && upper.Count == lines.Count - 1 && upper[^1].Width > width * Least
            && Set(paragraph[pause..], size, width) is [var last]) return [.. upper, last];
        return lines[^1].Width < Lonely * size && better != null ? better : lines;
    }

    static TextSetting Made(float size, List<Line> lines) => new() { Size = size, Lines = [.. lines], Width = lines.Max(l => l.Width) };

    readonly record struct Raw(string Text, Hue? Colour, bool IsPicture, bool Japanese = false);

    static List<Raw> Read(string text)
    {
        var result = new List<Raw>();
        var japanese = Letters.IsJapanese(text);
        var colours = new Stack<Hue?>();
        for (var i = 0; i < text.Length;)
        {
            if (text[i] == '<' && text.IndexOf('>', i) is var end && end > 0)
            {
                var mark = text[(i + 1)..end].Replace("\"", "");
                var known = true;
                if (mark == "/color") colours.TryPop(out _);
                else if (mark.StartsWith("color=", StringComparison.OrdinalIgnoreCase) && Named(mark[6..]) is { } colour) colours.Push(colour);
                else if (mark.StartsWith("icon=", StringComparison.OrdinalIgnoreCase)) result.Add(new(mark[5..], null, true));
                else known = false;
                if (known) { i = end + 1; continue; }
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var used);
            if (text[i] != '\r') result.Add(new(used == 1 ? One(text[i]) : rune.ToString(), colours.TryPeek(out var now) ? now : null, false, japanese));
            i += used;
        }
        return result;
    }

    static readonly string[] ones = new string[0x10000];
    static string One(char letter) => ones[letter] ??= letter.ToString();

    static readonly Dictionary<string, string> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["cyan"] = "#19C6DE", ["aqua"] = "#19C6DE", ["magenta"] = "#E83AC8", ["fuchsia"] = "#E83AC8", ["lime"] = "#7BE03C", ["purple"] = "violet", ["grey"] = "iron",
        ["gray"] = "iron", ["silver"] = "steel", ["brown"] = "wood", ["maroon"] = "#8E1F2F", ["lightblue"] = "sky", ["darkblue"] = "navy", ["olive"] = "#8A8A20",
    };

    static string InPalette(string name) => names.GetValueOrDefault(name, name.ToLower(CultureInfo.InvariantCulture));

    public static bool HasColour(string name) => Palette.Has(InPalette(name));

    static Hue? Named(string name)
    {
        try { return Palette.Get(InPalette(name)); }
        catch (FormatException) { Log.Missing($"a text asks for the colour \"{name}\""); return null; }
    }

    /// <summary>A small picture belongs to what follows it, be there a space between or not.</summary>
    static bool IsSign(List<SetLetter> line, int cut) => line[cut - 1].IsPicture || cut > 1 && line[cut - 1].Text == " " && line[cut - 2].IsPicture;

    /// <summary>One letter between a pause and the end of the line is mostly half a word.</summary>
    static bool IsHalfWord(List<SetLetter> line, int cut) =>
        cut > 1 && Pauses.Contains(line[cut - 2].Text) && Letters.MayBreak(line[cut - 2].Text[^1], line[cut - 1].Text[0]);

    static bool IsEnd(Raw letter) => letter.Text == "\n" && !letter.IsPicture;

    /// <param name="halves">Whether a line may end in what is likely half a word.</param>
    static List<Line> Set(List<Raw> letters, float size, float width, bool halves = true)
    {
        var lines = new List<Line>();
        var line = new List<SetLetter>();
        var x = 0f;
        foreach (var letter in letters)
        {
            if (IsEnd(letter)) { Close(); continue; }
            var step = letter.IsPicture ? size * 1.3f : Letters.Advance(letter.Text, size, letter.Japanese);
            if (x + step > width && line.Count > 0 && letter.Text != " ")
            {
                // Back to the last place where a line may end.
                var cut = line.Count;
                while (cut > 0 && (IsSign(line, cut) || !halves && IsHalfWord(line, cut) || !Letters.MayBreak(line[cut - 1].Text[^1], cut == line.Count ? letter.Text[0] : line[cut].Text[0]))) cut--;
                var torn = cut == 0 && char.IsAsciiLetterOrDigit(letter.Text[0]);
                if (cut == 0) cut = line.Count;
                var rest = line.GetRange(cut, line.Count - cut);
                line.RemoveRange(cut, rest.Count);
                Close(torn);
                foreach (var moved in rest) { line.Add(moved with { X = x }); x += moved.Width; }
            }
            line.Add(new(letter.Text, x, step, letter.Colour, letter.IsPicture, letter.Japanese));
            x += step;
        }
        Close();
        return lines;

        void Close(bool torn = false)
        {
            while (line.Count > 0 && line[^1].Text == " ") line.RemoveAt(line.Count - 1);
            lines.Add(new([.. line], line.Count == 0 ? 0 : line[^1].X + line[^1].Width, torn));
            line.Clear();
            x = 0;
        }
    }
}
