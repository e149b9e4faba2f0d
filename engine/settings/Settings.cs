using Newtonsoft.Json;

namespace Engine;

/// <summary>Small values that the device keeps. Read from memory; written atomically on <see cref="Save"/>, on exit and at intervals.</summary>
public static class Settings
{
    const string FileName = "settings.json";
    const int TicksBetweenWrites = 20 * 60;

    /// <summary>That whoever leaves waits for a slow disk. One that hangs doesn't hold him for ever.</summary>
    public static readonly TimeSpan Farewell = TimeSpan.FromSeconds(20);

    [Kept("the device's, not the world's")] static readonly Dictionary<string, object> values = [];
    [Kept("the device's, not the world's")] static string? folder;
    [Kept("the device's, not the world's")] static bool changed, flushesOnExit, readable, refused;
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
        (changed, readable, refused) = (false, true, false);
        if (folder == null) return;
        if (!flushesOnExit) AppDomain.CurrentDomain.ProcessExit += (_, _) => Flush();
        flushesOnExit = true;
        Read(Path.Combine(folder, FileName));
    }

    static void Read(string file)
    {
        try
        {
            if (SafeFile.Read(file, text => Parse(text) != null) is not { } text) return;
            foreach (var (key, value) in Parse(text)!)
                switch (value)
                {
                    case long number when number is >= int.MinValue and <= int.MaxValue: values[key] = (int)number; break;
                    case double number when float.IsFinite((float)number): values[key] = (float)number; break;
                    case string words: values[key] = words; break;
                }
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            readable = false;                                       // what nobody could read must not be written over
            Log.Warning($"the settings cannot be read, and none are kept this time: {error.Message}");
        }
    }

    static Dictionary<string, object?>? Parse(string text)
    {
        try { return JsonConvert.DeserializeObject<Dictionary<string, object?>>(text, new JsonSerializerSettings { DateParseHandling = DateParseHandling.None, MetadataPropertyHandling = MetadataPropertyHandling.Ignore }); }
        catch (JsonException) { return null; }
    }

    public static int GetInt(string key, int fallback = 0) => values.TryGetValue(key, out var value) && value is int number ? number : fallback;
    public static float GetFloat(string key, float fallback = 0) => values.TryGetValue(key, out var value) && value is float number ? number : fallback;
    public static string GetText(string key, string fallback = "") => values.TryGetValue(key, out var value) && value is string text ? text : fallback;

    /// <summary>What <see cref="Json.Write"/> has written. Nothing, and a word in the log, when it can't be read.</summary>
    public static T? GetRecord<T>(string key)
    {
        if (GetText(key) is not { Length: > 0 } text) return default;
        try { return Json.Read<T>(text); }
        catch (JsonException error)
        {
            Log.Warning($"\"{key}\" of the settings could not be read: {error.Message}");
            return default;
        }
    }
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

    /// <summary>Writes what has changed and waits for the disk: for whoever is about to leave.</summary>
    public static void Flush()
    {
        Save();
        aside.Wait(Farewell);
    }

    /// <summary>Saves now and then.</summary>
    internal static void Tick()
    {
        if (Clock.Frame % TicksBetweenWrites == 0) Save();
    }

    /// <summary>Writes what has changed, now, without holding up the game.</summary>
    public static void Save()
    {
        if (!changed || folder == null || !readable) return;
        changed = false;
        var (to, now, number) = (folder, new Dictionary<string, object>(values), ++texts);
        aside = Task.Run(() => Write(to, JsonConvert.SerializeObject(now, Formatting.Indented), number));
    }

    static void Write(string to, string text, long number)
    {
        var file = Path.Combine(to, FileName);
        lock (writing)
            try
            {
                if (number < written) return;                       // a newer one was quicker
                written = number;
                SafeFile.Write(file, text, keepsOld: true);
                refused = false;
            }
            catch (Exception error) when (SafeFile.IsRefusal(error))
            {
                changed = true;
                if (!refused) Log.Warning($"the settings cannot be written for now: {error.Message}");
                refused = true;
            }
    }
}
