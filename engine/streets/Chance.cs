using System.Globalization;
using Engine.Effects;
namespace Engine.Streets;

/// <summary>Repeatable chance for everything that is drawn. What can change a fight draws from the game's own source.</summary>
public sealed class Chance(int seed)
{
    Luck luck = new((uint)seed);

    /// <summary>Any value between.</summary>
    public float Between(float a, float b) => a + (b - a) * luck.Next();
    /// <summary>Any whole number from a to b, both included.</summary>
    public int Int(int a, int b) => a + (int)(luck.Next() * (b - a + 1));
    /// <summary>True as often as that: .25 is one time in four.</summary>
    public bool Maybe(float chance) => luck.Next() < chance;
    public T Pick<T>(IReadOnlyList<T> list) => list[Int(0, list.Count - 1)];
    /// <summary>A seed for a chance of its own: what is drawn there then changes nothing here.</summary>
    public int Seed() => Int(0, 0xFFFFFF);

    /// <summary>Picks from words with weights, as "bin:2 cone:1 tree".</summary>
    public string Weighted(string words)
    {
        var all = words.Split(' ').Select(w => w.Split(':')).Select(w => (Word: w[0], Weight: w.Length > 1 ? float.Parse(w[1], CultureInfo.InvariantCulture) : 1)).ToArray();
        var at = Between(0, all.Sum(w => w.Weight));
        foreach (var (word, weight) in all)
            if ((at -= weight) <= 0)
                return word;
        return all[^1].Word;
    }

    public T[] Shuffle<T>(IEnumerable<T> all)
    {
        var list = all.ToArray();
        for (var i = list.Length - 1; i > 0; i--)
        {
            var k = Int(0, i);
            (list[i], list[k]) = (list[k], list[i]);
        }
        return list;
    }
}
