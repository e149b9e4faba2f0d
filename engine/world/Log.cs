namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>Where everything reports what went wrong and what happened, with the thing that it happened to.</summary>
public static class Log
{
    [WorldState] static Action<LogLevel, string>? listener;
    [WorldState] static int errors;
    [WorldState] static readonly HashSet<string> once = [];

    /// <summary>Takes every line; without a listener warnings and errors go to the error output.</summary>
    public static void ListenWith(Action<LogLevel, string>? to) => listener = to;

    /// <summary>How many errors this world has logged.</summary>
    public static int Errors => errors;

    /// <summary>Traces and keys for developers. The game of a player switches them off.</summary>
    [field: Kept("how the program was started")] public static bool Development { get; set; } = true;

    public static void Info(string text, object? about = null) => Write(LogLevel.Info, text, about);
    public static void Warning(string text, object? about = null) => Write(LogLevel.Warning, text, about);
    public static void Error(string text, object? about = null) { errors++; Write(LogLevel.Error, text, about); }
    public static void Error(Exception error, object? about = null) => Error(error.ToString(), about);

    /// <summary>Missing content is reported once, however often it is asked for.</summary>
    public static void Missing(string text, object? about = null)
    {
        lock (once) if (!once.Add(text)) return;
        Warning(text, about);
    }

    static void Write(LogLevel level, string text, object? about)
    {
        var line = about == null ? text : $"{text} [{about}]";
        if (listener != null) listener(level, line);
        else if (level != LogLevel.Info) Console.Error.WriteLine($"{level}: {line}");
    }
}
