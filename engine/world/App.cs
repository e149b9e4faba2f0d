namespace Engine;

/// <summary>What the game asks of the program that runs it. Runs without a window ignore most of it.</summary>
public static class App
{
    [WorldState] static bool quitting;
    [Kept("the program's, set once at its start")] static IDisplay? display;

    public static string Version { get; } = typeof(App).Assembly.GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>Ends the program after this tick.</summary>
    public static void Quit() => quitting = true;
    public static bool Quitting => quitting;

    public static void ShowOn(IDisplay? it) => display = it;

    /// <summary>Somebody watches the game run: nothing may hold up its pictures.</summary>
    public static bool Shown => display != null;

    /// <summary>Opens a page in the player's browser; only plain web addresses.</summary>
    public static void OpenLink(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var link) && link.Scheme is "https" or "http") display?.OpenLink(link);
        else Log.Warning($"not a web address: {address}");
    }

    /// <summary>Sizes that the screen offers, the smallest first; may be empty.</summary>
    public static IReadOnlyList<(int Width, int Height)> Resolutions => display?.Resolutions ?? [];
    public static void LimitPictures(int perSecond) => display?.LimitPictures(perSecond);
    public static void SetResolution(int width, int height, bool fullScreen) => display?.Resize(width, height, fullScreen);
}

/// <summary>The window, as far as the game may change it.</summary>
public interface IDisplay
{
    IReadOnlyList<(int Width, int Height)> Resolutions { get; }
    void Resize(int width, int height, bool fullScreen);
    void OpenLink(Uri link);
    void LimitPictures(int perSecond);
}
