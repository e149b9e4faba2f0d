using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Art.Pen;

/// <param name="Kept">The part of what was painted that holds any colour, from 0 to 1.</param>
public readonly record struct ArchivedPicture(PackedPicture Pixels, SKRect Kept);

/// <summary>
/// Keeps what code has painted, many pictures in a file, until that code changes. The pictures that were used last stay.
/// </summary>
public sealed class PictureArchive(string folder)
{
    const string Ending = ".pictures";
    const int Most = 20;                                            // files

    /// <summary>Of the assemblies that paint and lay out: each build with other code has others. The letters of shop signs are the system's.</summary>
    static readonly string version = $"{typeof(PictureArchive).Module.ModuleVersionId} {typeof(Theatre.Streets.StreetLayout).Module.ModuleVersionId} {Letters.Face.FamilyName}";

    string FileOf(string name) => Path.Combine(folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{version} {name}")))[..24] + Ending);

    public IReadOnlyList<ArchivedPicture>? Find(string name, int count)
    {
        var file = FileOf(name);
        if (!File.Exists(file)) return null;
        try
        {
            using var from = StoreFile.Read(file);
            Span<int> head = stackalloc int[1];
            from.ReadExactly(MemoryMarshal.AsBytes(head));
            if (head[0] != count) return null;
            var all = new ArchivedPicture[count];
            var kept = new SKRect[1];
            for (var i = 0; i < count; i++)
            {
                from.ReadExactly(MemoryMarshal.AsBytes(kept.AsSpan()));
                all[i] = new(PackedPicture.Read(from), kept[0]);
            }
            StoreFile.Used(file);
            return all;
        }
        catch (Exception damaged) when (damaged is IOException or InvalidDataException or UnauthorizedAccessException) { return null; }
    }

    public void Keep(string name, IReadOnlyList<ArchivedPicture> all)
    {
        try
        {
            SafeFile.Write(FileOf(name), to =>
            {
                to.Write(MemoryMarshal.AsBytes<int>([all.Count]));
                foreach (var (pixels, kept) in all)
                {
                    to.Write(MemoryMarshal.AsBytes<SKRect>([kept]));
                    pixels.Write(to);
                }
            });
            StoreFile.KeepLatest(folder, Ending, Most);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"painted pictures are not stored: {error.Message}"); }
    }
}
