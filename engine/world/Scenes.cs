namespace Engine;

/// <summary>Scenes by name. Loading happens at the end of the tick; the step that asked for it runs to its end.</summary>
public static class Scenes
{
    [Kept("content names its scenes once, at program start")] static readonly Dictionary<string, Action> builders = new(StringComparer.Ordinal);
    [Kept("content names its scenes once, at program start")] static readonly List<string> order = [];

    [WorldState] static string active = "";
    [WorldState] static string? asked;
    [WorldState] static int opened;

    /// <summary>Content names its scenes once, at program start. The first one is the one that the game starts with.</summary>
    public static void Provide(string name, Action build)
    {
        if (!builders.ContainsKey(name)) order.Add(name);
        builders[name] = build;
    }

    public static IReadOnlyList<string> Names => order;
    public static string Active => active;

    /// <summary>How many were opened: also who opens the same one again begins a new scene.</summary>
    public static int Opened => opened;
    public static bool Exists(string name) => builders.ContainsKey(name);

    public static void Load(string name)
    {
        if (!Exists(name)) { Log.Error($"there is no scene \"{name}\""); return; }
        asked = name;
    }

    public static void Load(int index) => Load(order[index]);

    /// <summary>Opens a scene right away: for the program's start and for tests, never from within a tick.</summary>
    public static void Open(string name)
    {
        Load(name);
        ChangeIfAsked();
    }

    internal static bool ChangeIfAsked()
    {
        if (asked is not { } name) return false;
        asked = null;
        active = name;
        opened++;
        World.Change(builders[name]);
        return true;
    }
}
