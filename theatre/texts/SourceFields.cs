using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Theatre;

/// <summary>All words that a text may give this property.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class WordsAttribute : Attribute
{
    const BindingFlags all = BindingFlags.Public | BindingFlags.Static | BindingFlags.GetField | BindingFlags.GetProperty | BindingFlags.DoNotWrapExceptions;

    public string[] Known { get; }
    /// <summary>There is no choice: it is one word without a weight.</summary>
    public bool One { get; init; }

    public WordsAttribute(string known) => Known = known.Split(' ');

    /// <param name="table">Its All has an entry for each: a new one needs no second line.</param>
    public WordsAttribute(Type table) => Known = [.. ((IDictionary)table.InvokeMember("All", all, null, null, null)!).Keys.Cast<string>()];
}

/// <summary>Makes an object from lines "name value", so that a new property needs no reader. What is set in belongs to the line before.</summary>
public static class SourceFields
{
    /// <param name="name">What its constructor is told.</param>
    /// <param name="read">Values of the object's own types; numbers, words and "yes" are read here.</param>
    /// <param name="foreign">Names that are somebody else's, who reads the same file.</param>
    /// <exception cref="FormatException">A line names nothing, its value makes no sense, or a required one is missing.</exception>
    public static T Read<T>(string name, string file, Func<Type, string, object?>? read = null, Predicate<string>? foreign = null) where T : class
    {
        var it = (T)Activator.CreateInstance(typeof(T), name)!;
        var missing = typeof(T).GetProperties().Where(p => p.IsDefined(typeof(RequiredMemberAttribute))).Select(p => p.Name).ToHashSet();
        foreach (var (number, word, value) in Entries(file))
        {
            if (Property(typeof(T), word) is not { } property)
            {
                if (foreign?.Invoke(word) != true) throw new FormatException($"{file}:{number}: there is no \"{word}\"");
                continue;
            }
            if (property.GetCustomAttribute<WordsAttribute>() is { } words)
            {
                Expect(words.Known, value, $"{file}:{number}: {word}");
                if (words.One && !words.Known.Contains(value)) throw new FormatException($"{file}:{number}: {word}: one word without a weight, please");
            }
            try { property.SetValue(it, Value(property.PropertyType, value) ?? read?.Invoke(property.PropertyType, value) ?? throw new FormatException($"\"{value}\" is no {property.PropertyType.Name}")); }
            catch (FormatException e) { throw new FormatException($"{file}:{number}: {word}: {e.Message}"); }
            missing.Remove(property.Name);
        }
        if (missing.Count > 0) throw new FormatException($"{file} says nothing of {string.Join(", ", missing)}");
        return it;
    }

    /// <param name="words">Each with or without a weight: "tank:2 shed".</param>
    /// <exception cref="FormatException">One of them is none of the known ones.</exception>
    public static void Expect(IEnumerable<string> known, string words, string where)
    {
        foreach (var parts in words.Split(' ').Select(word => word.Split(':')))
        {
            if (!known.Contains(parts[0])) throw new FormatException($"{where}: {Unknown(parts[0], known)}");
            if (parts.Length > 1 && SourceText.Number(parts[1]) is not >= 0) throw new FormatException($"{where}: the weight of {parts[0]} can't be {parts[1]}");
        }
    }

    /// <summary>Says what a misspelt word may have meant, or what there is.</summary>
    public static string Unknown(string word, IEnumerable<string> known)
    {
        const int fewEnoughToRead = 60;
        var all = known.Where(name => name.Length > 0).Distinct().ToArray();
        var near = all.Select(name => (Name: name, Slips: Slips(word, name))).Where(it => it.Slips < word.Length && it.Slips <= Math.Max(1, word.Length / 4)).OrderBy(it => it.Slips).FirstOrDefault().Name;
        return $"there is no \"{word}\"" + (near != null ? $", perhaps \"{near}\"" : all.Length is > 0 and <= fewEnoughToRead ? $", only {string.Join(", ", all)}" : "");
    }

    /// <summary>Letters to add, drop or change until one word is the other, whatever their case. The same letters in another order are one slip.</summary>
    static int Slips(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0]++;
            for (var j = 1; j <= b.Length; j++)
                (corner, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1)));
        }
        return a.ToLowerInvariant().Order().SequenceEqual(b.ToLowerInvariant().Order()) ? Math.Min(row[^1], 1) : row[^1];
    }

    public static bool Has(Type type, string name) => Property(type, name) != null;

    static PropertyInfo? Property(Type type, string name) => type.GetProperty(name, BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase) is { CanWrite: true } it ? it : null;

    static IEnumerable<(int Number, string Name, string Value)> Entries(string file)
    {
        (int Number, string Name, string Value)? last = null;
        foreach (var line in SourceText.Read(file))
        {
            if (line.Inset && last is { } head)
            {
                last = head with { Value = head.Value.Length == 0 ? line.Text : $"{head.Value}\n{line.Text}" };
                continue;
            }
            if (last is { } done) yield return done;
            var words = line.Text.Split(' ', 2);
            last = (line.Number, words[0], words.Length > 1 ? words[1].Trim() : "");
        }
        if (last is { } end) yield return end;
    }

    static object? Value(Type type, string text) =>
        type == typeof(string) ? text
        : type == typeof(string[]) ? text.Split(' ')
        : type == typeof(float) ? SourceText.Number(text)
        : type == typeof(bool) ? text == "yes"
        : null;
}
