namespace Art.Pen;

/// <summary>Files that several programs may write at once: they appear complete or not at all.</summary>
static class StoreFile
{
    public static void Write(string file, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var draft = $"{file}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        using (var to = new FileStream(draft, FileMode.Create, FileAccess.Write, FileShare.None, 1 << 16)) write(to);
        File.Move(draft, file, overwrite: true);
    }
}
