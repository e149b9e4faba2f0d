using System.Text;

namespace Engine;

/// <summary>Files that are whole whatever ends the program: a new one is written out beside the old one and then takes its place.</summary>
public static class SafeFile
{
    const string New = ".new", Before = ".before", Broken = ".broken";

    /// <summary>Bytes that stay free for saved games, whatever can be made again.</summary>
    const long Reserve = 64_000_000;

    /// <summary>Throws when the disk refuses; the old text then still stands.</summary>
    /// <param name="keepsOld">Keeps the text that stood there before, for <see cref="Read"/> to fall back on.</param>
    public static void Write(string file, string text, bool keepsOld = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using (var stream = File.Create(file + New))
        {
            stream.Write(Encoding.UTF8.GetBytes(text));
            stream.Flush(flushToDisk: true);
        }
        if (keepsOld && File.Exists(file)) Patiently(() => File.Move(file, file + Before, overwrite: true));        // a copy might find no room
        Patiently(() => File.Move(file + New, file, overwrite: true));
    }

    /// <summary>Windows refuses a file at which a virus scanner or a backup is looking. They are done in a moment.</summary>
    static void Patiently(Action work)
    {
        const int InUse = unchecked((int)0x80070020), Denied = unchecked((int)0x80070005), Longest = 160;          // milliseconds
        for (var pause = 5; ; pause *= 2)
            try
            {
                work();
                return;
            }
            catch (Exception error) when (OperatingSystem.IsWindows() && pause <= Longest && error.HResult is InUse or Denied) { Thread.Sleep(pause); }
    }

    /// <summary>For what can be made again: several programs may write it at once, and nobody waits for the disk.</summary>
    public static void Write(string file, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        if (IsNearlyFull(Path.GetFullPath(file))) throw new IOException("the disk is nearly full");
        var draft = $"{file}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        try
        {
            using (var stream = new FileStream(draft, FileMode.Create, FileAccess.Write, FileShare.None, 1 << 16)) write(stream);
            File.Move(draft, file, overwrite: true);
            ForgetDrafts(Path.GetDirectoryName(file)!);
        }
        catch
        {
            File.Delete(draft);                                     // a full disk must not get fuller with each try
            throw;
        }
    }

    static bool IsNearlyFull(string file)
    {
        try
        {
            var disk = new DriveInfo(OperatingSystem.IsWindows() ? Path.GetPathRoot(file)! : Path.GetDirectoryName(file)!);
            return disk.TotalSize > 0 && disk.AvailableFreeSpace < Reserve;
        }
        catch (ArgumentException) { return false; }                 // folders in a network don't tell
    }

    /// <summary>Whoever closes the game while it paints leaves a draft behind, each time.</summary>
    static void ForgetDrafts(string folder)
    {
        foreach (var old in new DirectoryInfo(folder).GetFiles("*.*.*.*"))
            if (old.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-1) && old.Name.Split('.') is [.., var program, var thread] && int.TryParse(program, out _) && int.TryParse(thread, out _)) old.Delete();
    }

    /// <summary>What a disk, a folder or its rights may refuse.</summary>
    public static bool IsRefusal(Exception error) => error is IOException or UnauthorizedAccessException;

    /// <summary>The last text that is whole, or null. A damaged one is set aside. Throws when a file may not be read at all.</summary>
    public static string? Read(string file, Predicate<string> isWhole)
    {
        if (File.Exists(file))
        {
            var text = "";
            Patiently(() => text = File.ReadAllText(file));
            if (isWhole(text)) return text;
            Log.Warning($"{Path.GetFileName(file)} is damaged and set aside; the one before it is used");
            Move(file, file + Broken);
        }
        // Whoever was ended between the two moves of a write has left the newer one under its other name. The next write needs that name.
        if (WholeOf(file + New) is { } draft)
        {
            Move(file + New, file);
            return draft;
        }
        return WholeOf(file + Before);

        string? WholeOf(string other) => File.Exists(other) && File.ReadAllText(other) is var text && isWhole(text) ? text : null;
    }

    static void Move(string from, string to)
    {
        try { File.Move(from, to, overwrite: true); }
        catch (Exception error) when (IsRefusal(error)) { Log.Warning($"{Path.GetFileName(from)} has to stay where it is: {error.Message}"); }
    }
}
