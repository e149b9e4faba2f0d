/// <summary>
/// What only some weapons or items do is a class of its own, named by the cell "special" of their row. It stands in the
/// folder specials/ beside what it builds on, or in unlisted/ below it while no row names it.
/// </summary>
public static class Specials
{
    public const string OfItems = "ItemSpecials", OfWeapons = "WeaponSpecials";
    const string Unlisted = ".Unlisted";

    /// <summary>Nothing special without a name.</summary>
    public static T? Make<T>(string kind, string name, params object[] from) where T : class
    {
        if (name.Length == 0) return null;
        var code = typeof(Specials).Assembly;
        if ((code.GetType($"{kind}.{name}") ?? code.GetType($"{kind}{Unlisted}.{name}")) is { } found) return (T)Activator.CreateInstance(found, from)!;
        Log.Error($"there is no {kind}.{name}");
        return null;
    }

    public static IEnumerable<string> Names(string kind) => Classes(kind).Select(type => type.Name);

    /// <summary>Those that are written to be used, and no row of these tables uses.</summary>
    public static IEnumerable<string> Unused(string kind, params string[] tables)
    {
        var used = tables.SelectMany(table => TableCheck.NamesIn(table, "special$")).Select(cell => cell.Name).ToHashSet();
        return Classes(kind).Where(type => type.Namespace == kind && !used.Contains(type.Name)).Select(type => $"{kind}.{type.Name}: no row names it as its special; what has no row lies in unlisted/");
    }

    static IEnumerable<Type> Classes(string kind) => typeof(Specials).Assembly.GetTypes()
        .Where(type => (type.Namespace == kind || type.Namespace == kind + Unlisted) && !type.IsAbstract && !type.IsNested);
}
