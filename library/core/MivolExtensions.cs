namespace MIVOL;

/// <summary>What the game does with sequences. Each operation reads its sequence once, so the caller may change it meanwhile.</summary>
public static class MivolExtensions
{
    public static T? Find<T>(this IEnumerable<T> collect, Func<T, bool> predicate) => collect.FirstOrDefault(predicate);
    public static List<T> FindAll<T>(this IEnumerable<T> collect, Func<T, bool> predicate) => [.. collect.Where(predicate)];
    public static bool Exists<T>(this IEnumerable<T> collect, Func<T, bool> predicate) => collect.Any(predicate);
    public static List<TOut> ConvertAll<T, TOut>(this IEnumerable<T> container, Func<T, TOut> converter) => [.. container.Select(converter)];
    public static List<T> ConvertAll<T>(this IEnumerable container) => [.. container.OfType<T>()];

    /// <summary>That stretch of the sequence, or all of it when it is shorter.</summary>
    public static IEnumerable<T> GetRange<T>(this IEnumerable<T> container, int start, int count)
    {
        List<T> all = [.. container];
        return all.Count < start + count ? all : all.GetRange(start, count);
    }

    public static IEnumerable<T> Page<T>(this IEnumerable<T> list, int page, int size)
    {
        var count = list.Count();
        var start = page * size;
        return count < start ? list : GetRange(list, start, Math.Min(size, count - start));
    }

    public static List<T> Intersection<T>(this IEnumerable<T> a, IEnumerable<T> b)
    {
        HashSet<T> known = [.. b];
        return [.. a.Where(known.Contains)];
    }

    /// <summary>The single bits that are set; names for 0 or for several bits are left out.</summary>
    public static IEnumerable<T> GetUniqueFlags<T>(this T flags) where T : struct, Enum
    {
        foreach (var value in Enum.GetValues<T>())
        {
            var bits = Convert.ToUInt64(value);
            if (ulong.IsPow2(bits) && (Convert.ToUInt64(flags) & bits) != 0) yield return value;
        }
    }

    public static void send(this object? behaviour, MivolHVSCondition? condition)
    {
        if (condition.IsAlive()) condition.send();
    }
}
