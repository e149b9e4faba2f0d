namespace Desktop;

/// <summary>Where a player's settings and profiles lie, and the store of everything that was painted or rendered before.</summary>
public static class Folders
{
    static readonly string home = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } local ? local : Path.GetTempPath(), "brivor");

    public static string Player => Path.Combine(home, "player");

    /// <summary>May be shared by several programs at once: files appear in it complete or not at all.</summary>
    public static string Store => Path.Combine(home, "store");
}
