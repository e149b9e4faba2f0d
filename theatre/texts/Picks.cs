namespace Theatre;

/// <summary>More ways to ask a chance, for those who lay out and draw.</summary>
public static class Picks
{
    /// <summary>Any number between the two, also when both are whole.</summary>
    public static float Between(this Chance chance, float from, float to) => chance.Range(from, to);

    /// <summary>Any whole number from one to the other, both included.</summary>
    public static int Int(this Chance chance, int from, int to) => chance.Range(from, to + 1);

    /// <summary>True as often as that: .25 is one time in four.</summary>
    public static bool Maybe(this Chance chance, float part) => chance.Value < part;

    public static T Pick<T>(this Chance chance, IReadOnlyList<T> list) => list[chance.Range(0, list.Count)];

    /// <summary>A seed for a chance of its own: what is drawn there then changes nothing here.</summary>
    public static int Seed(this Chance chance) => chance.Range(0, 1 << 24);

    /// <summary>Picks from words with weights, as "bin:2 cone:1 tree".</summary>
    public static string Weighted(this Chance chance, string words)
    {
        var all = words.Split(' ').Select(w => w.Split(':')).Select(w => (Word: w[0], Weight: w.Length > 1 ? SourceText.Number(w[1]) : 1)).ToArray();
        var at = chance.Range(0f, all.Sum(w => w.Weight));
        foreach (var (word, weight) in all)
            if ((at -= weight) <= 0)
                return word;
        return all[^1].Word;
    }

    public static T[] Shuffle<T>(this Chance chance, IEnumerable<T> all)
    {
        var list = all.ToArray();
        for (var i = list.Length - 1; i > 0; i--)
        {
            var k = chance.Range(0, i + 1);
            (list[i], list[k]) = (list[k], list[i]);
        }
        return list;
    }
}
