using System.Globalization;

namespace Theatre.Sound;

/// <summary>One syllable of a spoken line: what is said, when, and how many semitones above the speaker's pitch.</summary>
public readonly record struct Syllable(string Sound, float At, float Length, float Rise, bool EndsPhrase);

/// <summary>A line as somebody will say it. The mood changes pitch, pace and force.</summary>
public sealed record Line(string Speaker, string Text, SoundText Voice, SoundText? Mood, bool Stranger, IReadOnlyList<Syllable> Syllables, float Spoken)
{
    /// <summary>Seconds, with the echo of the speaker's room.</summary>
    public float Seconds => Spoken + Voice.Tail;
}

/// <summary>
/// Nonsense language: one syllable for each Chinese character, melody and pauses from the punctuation. The same
/// character always sounds the same, calls like 哈 and 啊 as written.
/// </summary>
public sealed class Babble(Dictionary<string, SoundText> voices, string syllables, SoundPaths paths)
{
    readonly Dictionary<char, string> known = syllables
        .Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).ToDictionary(w => w[0], w => w[1..]);

    public IEnumerable<string> Speakers => voices.Where(p => !p.Value.Family && !p.Key.StartsWith('~')).Select(p => p.Key);

    /// <summary>
    /// A line by its resource path without "Voice/": "RizadeStory/小心！" is Rizade saying 小心！, and
    /// "RizadeStory/小心！@Panic" says how.
    /// </summary>
    public Line? Read(string path)
    {
        var slash = path.IndexOf('/');
        string text = path[(slash + 1)..].Trim(), speaker = slash < 0 ? paths.Anybody : path[..slash];
        foreach (var end in paths.SpeakerEnds)
            if (speaker.EndsWith(end, StringComparison.Ordinal)) speaker = speaker[..^end.Length];
        speaker = speaker.Replace(' ', '_');
        var mark = text.IndexOf('_');
        if (mark > 0 && voices.ContainsKey(text[..mark]))
        {
            if (!voices.ContainsKey(speaker)) speaker = text[..mark];
            text = text[(mark + 1)..];
        }
        var how = text.LastIndexOf('@');
        var mood = how > 0 && voices.ContainsKey("~" + text[(how + 1)..]) ? text[(how + 1)..] : MoodOf(text);
        if (how > 0) text = text[..how];
        return text == "" || speaker == "" ? null : Say(speaker, text, mood);
    }

    /// <summary>People write how they feel: shouts with two marks, fear with mixed ones, sorrow with long dots.</summary>
    static string MoodOf(string text) =>
        text.Contains("？！") || text.Contains("！？") ? "Panic"
        : text.Contains("！！") || text.Contains("!!") ? "Shout"
        : text.StartsWith('…') && text.EndsWith('…') ? "Sad" : "Standard";

    public Line Say(string speaker, string text, string mood = "Standard")
    {
        var stranger = !voices.TryGetValue(speaker, out var voice);
        if (voice == null && !voices.TryGetValue(paths.Anybody, out voice)) voice = new SoundText();
        voices.TryGetValue("~" + mood, out var change);
        if (!text.Any(char.IsLetterOrDigit)) text = "嗯" + text; // "…" is at least a hum

        var speed = voice.Number("speed", 7) * (change?.Number("speed", 1) ?? 1);
        var total = text.Count(char.IsLetterOrDigit);
        if (total < 3) speed *= .7f;
        if (total > 24) speed *= Math.Min(1.5f, MathF.Sqrt(total / 24f)); // long speeches hurry

        var mumble = voice.Text("mumble", "ba").Split('/');
        var said = new List<Syllable>();
        float time = 0;
        foreach (var phrase in Phrases(text))
        {
            var mark = phrase[^1];
            var words = Sounds(phrase, mumble, voice.Number("own", 0) > 0).ToArray();
            var same = 0;
            for (var i = 0; i < words.Length; i++)
            {
                var at = words.Length == 1 ? .5f : i / (words.Length - 1f);
                var last = i == words.Length - 1;
                var rise = 1.5f - 3 * at; // a sentence sinks, a question rises at its end
                if (mark is '？' or '?') rise += last ? 8 : 2 * at;
                if (mark is '！' or '!') rise += 3 - at;
                same = i > 0 && words[i] == words[i - 1] ? same + 1 : 0;
                rise -= 1.3f * Math.Min(same, 6); // laughter runs down the stairs
                var uneven = .92f + .16f * ((words[i].Sum(c => c) * 7 + i * 5) % 11 / 10f);
                var length = (last ? 1.55f : 1) * uneven / speed;
                if (mark is '～' or '~' && last) length *= 2.5f;
                said.Add(new Syllable(words[i], time, length, rise, last));
                time += length;
            }
            time += mark is '，' or ',' or '、' ? .11f : mark is '…' or '.' ? .32f : .19f;
        }
        return new Line(speaker, text, voice, change, stranger, said, time);
    }

    static IEnumerable<string> Phrases(string text)
    {
        var start = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (i < text.Length - 1 && (!IsMark(text[i]) || IsMark(text[i + 1]))) continue;
            var phrase = text[start..(i + 1)];
            if (phrase.Any(char.IsLetterOrDigit)) yield return phrase;
            start = i + 1;
        }
    }

    static bool IsMark(char c) => !char.IsLetterOrDigit(c) && c != ' ' && c != '\'';

    IEnumerable<string> Sounds(string phrase, string[] mumble, bool own)
    {
        var word = "";
        foreach (var c in phrase + " ")
        {
            if (char.IsAsciiLetter(c))
            {
                // A new consonant after a vowel starts a new syllable.
                var low = char.ToLower(c, CultureInfo.InvariantCulture);
                if (word.Length > 0 && IsVowel(word[^1]) && !IsVowel(low))
                {
                    yield return word;
                    word = "";
                }
                word += low;
                continue;
            }
            if (word != "") yield return word;
            word = "";
            if (char.IsLetterOrDigit(c))
                yield return !own && known.TryGetValue(c, out var sound) ? sound : mumble[c * 40503 % 65536 * mumble.Length / 65536];
        }
    }

    public static bool IsVowel(char c) => "aeiou".Contains(c);
}
