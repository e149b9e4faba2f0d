namespace Engine;

/// <summary>Small values that the device keeps. Read from memory; written atomically on <see cref="Flush"/>, on exit and at intervals.</summary>
public static class Settings
{
    /// <summary>Reads the file, or starts empty. Without a folder (tests) nothing is ever written.</summary>
    public static void Open(string? folder) => throw new NotImplementedException();

    public static int GetInt(string key, int fallback = 0) => throw new NotImplementedException();
    public static float GetFloat(string key, float fallback = 0) => throw new NotImplementedException();
    public static string GetText(string key, string fallback = "") => throw new NotImplementedException();
    public static void Set(string key, int value) => throw new NotImplementedException();
    public static void Set(string key, float value) => throw new NotImplementedException();
    public static void Set(string key, string value) => throw new NotImplementedException();
    public static bool Has(string key) => throw new NotImplementedException();
    public static void Delete(string key) => throw new NotImplementedException();
    public static void Flush() => throw new NotImplementedException();
}
