using System.Text;
using System.Text.RegularExpressions;
using KQSheet;
using Sheet;

/// <summary>
/// The one place where labels get their words in another language. A text is looked up whole, then as a sentence with
/// gaps ("以{0}金幣接關"), then word by word; where a part of it is unknown, all of it stays Chinese.
/// </summary>
public static partial class LabelWords
{
    const int Remembered = 4000;                                    // texts; numbers that count make new ones all the time

    [Kept("a view of the table")] static readonly Dictionary<string, string> english = [];
    [Kept("a view of the table")] static readonly List<(Regex Chinese, string English)> sentences = [];

    [WorldState] static Dictionary<(Brivor.Language, string), string> known = [];

    static LabelWords()
    {
        Learn(Weapon.Instance.Rows, row => [(row._name, row._nameen), (row._featurecustomer, row._featurecustomeren),
            (Cells.Filled(row, row._specialexplaincustomer), Cells.Filled(row, row._specialexplaincustomeren)), (row._backgroundstory, row._backgroundstoryen)]);
        Learn(Armor.Instance.Rows, row => [(row._name, row._nameen), (row._feature, row._featureen), (row._backgroundstory, row._backgroundstoryen)]);
        Learn(Item.Instance.Rows, row => [(row._name, row._nameen), (Cells.Filled(row, row._description), Cells.Filled(row, row._descriptionen)),
            (row._descriptioncustomer, row._descriptioncustomeren), (row._backgroundstory, row._backgroundstoryen)]);
        Learn(Sheet.Attribute.Instance.Rows, row => [(row._name, row._nameen)]);
        Learn(HeroAbilities.Instance.Rows, row => [(row._backgroundstroy, row._backgroundstroyen)]);
        Learn(StandardEnemy.Instance.Rows, row => [(row._name, row._en)]);
        // A row holds the words of one corner of a page, divided by "|". The later row wins.
        foreach (var row in UILocalization.Instance.Rows)
            foreach (var (chinese, said) in row._originaltext.Split('|').Zip(row._en.Split('|')))
                if (chinese.Contains('{')) sentences.Add((new("^" + Gap().Replace(Regex.Escape(chinese), "(?<g$1>.+?)") + "$", RegexOptions.CultureInvariant), said));
                else if (chinese.Length > 0) english[chinese] = said;
    }

    static void Learn<TRow>(IEnumerable<TRow> rows, Func<TRow, (string Chinese, string English)[]> words)
    {
        foreach (var row in rows)
            foreach (var (chinese, said) in words(row))
                if (chinese.Length > 0) english[chinese] = said;
    }

    public static string Of(string text)
    {
        var language = Hub.language;
        var coded = text.Length > 4 && char.IsAsciiLetterUpper(text[0]) && Codes().IsMatch(text);
        if (!coded && (language == Brivor.Language.TraditionalChinese || !Wide().IsMatch(text))) return text;
        if (known.TryGetValue((language, text), out var said)) return said;
        if (known.Count > Remembered) known.Clear();
        var chinese = coded ? Codes().Replace(text, Decoded) : text;
        return known[(language, text)] = language == Brivor.Language.TraditionalChinese ? chinese
            : (Word(chinese) is { } word ? Punctuated(word) : Lines(chinese)) ?? chinese;
    }

    /// <summary>Some labels hold a code. A player reads words: "DarkZone03" is 暗區 3, and an ultra mission says so in its name.</summary>
    static string Decoded(Match code) => code.Groups["place"].Value switch
    {
        "Suburbs" => "郊區 ",
        "DownTown" => "市中心 ",
        "DarkZone" => "暗區 ",
        _ => code.Value switch
        {
            "ULTRA" => "究極",
            "CHALLENGE" => "挑戰",
            "ReloadSuitBuff" => "填彈套裝",
            "SuitAttackSpeed" => "攻速套裝",
            "Defence The Celebrity" => "保護國際巨星",
            _ => "",
        },
    };

    /// <summary>Signs and line ends stay where they are.</summary>
    static string? Lines(string text)
    {
        var said = new StringBuilder();
        foreach (var part in Marks().Split(text))
        {
            if (!Chinese().IsMatch(part)) { said.Append(Punctuated(part)); continue; }
            if ((Word(part.Trim()) ?? Sentence(part.Trim()) ?? Words(part)) is not { } known) return null;
            said.Append(Punctuated(known));
        }
        return said.ToString();
    }

    static string? Sentence(string text)
    {
        if (Hub.language == Brivor.Language.Japanese) return null;
        foreach (var (chinese, said) in sentences)
            if (chinese.Match(text) is { Success: true } match)
                return Gap().Replace(said, gap => match.Groups["g" + gap.Groups[1].Value].Value is var given && MayBeSaid(given, gap) ? Lines(given) ?? given : given);
        return null;
    }

    /// <summary>What a player calls himself is no word, though it may look like one: "{0!}" keeps it.</summary>
    static bool MayBeSaid(string given, Match gap) =>
        Chinese().IsMatch(given) && (!gap.Value.Contains('!') || given == KQBackendDataUserMe.DefaultUserName);

    static string? Words(string text)
    {
        var whole = true;
        var said = Chinese().Replace(text, run =>
        {
            var word = Word(run.Value);
            whole &= word != null;
            return word ?? "";
        });
        return whole ? said : null;
    }

    static string Punctuated(string text) => Hub.language == Brivor.Language.Japanese ? text
        : text.Replace("：", ": ").Replace("！", "!").Replace("？", "?").Replace("，", ", ").Replace("、", ", ").Replace("。", ".").Replace("…", "...").Replace('　', ' ');

    /// <summary>Who reads no Chinese gets the English where his own language has no word.</summary>
    static string? Word(string text)
    {
        var language = Hub.language;
        var own = language is Brivor.Language.English or Brivor.Language.German ? null : Hub.Model.localizeWithOriginalText(text);
        if (own != null || language == Brivor.Language.Japanese) return own;
        if (english.TryGetValue(text, out var said)) return said;
        return KQLocalization.Instance.Rows.FirstOrDefault(row => row._originaltext == text)?._en;
    }

    [GeneratedRegex("^((?<place>Suburbs|DownTown|DarkZone)0?(?=[0-9])|(ULTRA|CHALLENGE)( - |$)|(ReloadSuitBuff|SuitAttackSpeed|Defence The Celebrity)(?= ×|$))")] private static partial Regex Codes();
    [GeneratedRegex(@"[\u3400-\u9fff]+")] private static partial Regex Chinese();
    [GeneratedRegex(@"[\u2026\u3000-\u9fff\uff00-\uff5e]")] private static partial Regex Wide();
    [GeneratedRegex(@"(<[^>]*> *|\r?\n)")] private static partial Regex Marks();
    [GeneratedRegex(@"\\?\{(\d)!?\}")] private static partial Regex Gap();
}
