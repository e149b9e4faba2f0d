using Newtonsoft.Json;

namespace Engine;

/// <summary>Small values that the device keeps. Read from memory; written atomically on <see cref="Flush"/>, on exit and at intervals.</summary>
public static class Settings
{
    const string FileName = "settings.json";
    const int TicksBetweenWrites = 20 * 60;

    [Kept("the device's, not the world's")] static readonly Dictionary<string, object> values = [];
    [Kept("the device's, not the world's")] static string? folder;
    [Kept("the device's, not the world's")] static bool changed, flushesOnExit;
    [Kept("the device's, not the world's")] static long texts, written;
    [Kept("the device's, not the world's")] static Task aside = Task.CompletedTask;
    static readonly Lock writing = new();

    /// <summary>Where this player's things lie; none in tests.</summary>
    public static string? Folder => folder;

    /// <summary>Reads the file, or starts empty. Without a folder (tests) nothing is ever written.</summary>
    public static void Open(string? inFolder)
    {
        Flush();
        folder = inFolder;
        values.Clear();
        changed = false;
        if (folder == null) return;
        if (!flushesOnExit) AppDomain.CurrentDomain.ProcessExit += (_, _) => Flush();
        flushesOnExit = true;
        Read(Path.Combine(folder, FileName));
    }

    static void Read(string file)
    {
        if (!File.Exists(file)) return;
        try
        {
            foreach (var (key, value) in JsonConvert.DeserializeObject<Dictionary<string, object?>>(File.ReadAllText(file)) ?? throw new JsonException("empty"))
                switch (value)
                {
                    case long number when number is >= int.MinValue and <= int.MaxValue: values[key] = (int)number; break;
                    case double number: values[key] = (float)number; break;
                    case string text: values[key] = text; break;
                }
        }
        catch (JsonException error)
        {
            values.Clear();
            File.Move(file, file + ".broken", overwrite: true);
            Log.Warning($"the settings could not be read and were set aside: {error.Message}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"the settings could not be read: {error.Message}"); }
    }

    public static int GetInt(string key, int fallback = 0) => values.TryGetValue(key, out var value) && value is int number ? number : fallback;
    public static float GetFloat(string key, float fallback = 0) => values.TryGetValue(key, out var value) && value is float number ? number : fallback;
    public static string GetText(string key, string fallback = "") => values.TryGetValue(key, out var value) && value is string text ? text : fallback;
    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, string value) => Put(key, value);
    public static bool Has(string key) => values.ContainsKey(key);
    public static void Delete(string key) => changed |= values.Remove(key);

    static void Put(string key, object value)
    {
        if (values.TryGetValue(key, out var before) && before.Equals(value)) return;
        values[key] = value;
        changed = true;
    }

    /// <summary>Writes what has changed, now.</summary>
    public static void Flush()
    {
        if (TakeText() is { } text) Write(folder!, text, ++texts);
        aside.Wait();
    }

    /// <summary>Saves now and then without holding up the game.</summary>
    internal static void Tick()
    {
        if (Clock.Frame % TicksBetweenWrites == 0) WriteAside();
    }

    static void WriteAside()
    {
        if (TakeText() is not { } text) return;
        var (to, number) = (folder!, ++texts);
        aside = Task.Run(() => Write(to, text, number));
    }

    static string? TakeText()
    {
        if (!changed || folder == null) return null;
        changed = false;
        return JsonConvert.SerializeObject(values, Formatting.Indented);
    }

    static void Write(string to, string text, long number)
    {
        var file = Path.Combine(to, FileName);
        lock (writing)
            try
            {
                if (number < written) return;                       // a newer one was quicker
                written = number;
                SafeFile.Write(file, text);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                changed = true;
                Log.Error($"the settings could not be written: {error.Message}");
            }
    }
}
