using System.Diagnostics;

namespace Engine;

/// <summary>One program at a time plays in a player's folder: of two that save there, one would lose its evening.</summary>
public static class FolderLock
{
    /// <summary>What systems answer when somebody else holds a file: Windows, Linux, and the others.</summary>
    static readonly int[] taken = [unchecked((int)0x80070020), 11, 35];

    [Kept("until the program ends, however it ends")] static FileStream? held;

    /// <summary>False while another program holds the folder. One that can't be written to needs no lock.</summary>
    /// <param name="patience">For one whose window is gone already, while a slow disk still saves.</param>
    public static bool Take(string folder, TimeSpan patience = default)
    {
        for (var since = Stopwatch.GetTimestamp(); !Try(folder); Thread.Sleep(50))
            if (Stopwatch.GetElapsedTime(since) >= patience) return false;
        return true;
    }

    static bool Try(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            held = new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (Exception error) when (SafeFile.IsRefusal(error)) { return !taken.Contains(error.HResult); }
    }

    public static void Release()
    {
        held?.Dispose();
        held = null;
    }
}
