namespace Art.Pen;

/// <summary>
/// Files of painted pictures, which several programs may share. All of it can be painted again, so those that nobody used
/// for long are given up.
/// </summary>
static class StoreFile
{
    /// <summary>Others may replace or delete it meanwhile.</summary>
    public static FileStream Read(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, 1 << 16);

    public static void Used(string file) => File.SetLastWriteTimeUtc(file, DateTime.UtcNow);

    public static void KeepLatest(string folder, string ending, int most)
    {
        foreach (var old in new DirectoryInfo(folder).GetFiles("*" + ending).OrderByDescending(f => f.LastWriteTimeUtc).Skip(most)) old.Delete();
    }
}
