using System.Runtime.InteropServices;
using SkiaSharp;

namespace Desktop;

/// <summary>Painting a scene needs a few hundred megabytes for a moment. Left alone, the runtime and the C library would keep them.</summary>
static partial class Leftovers
{
    const int TrimThreshold = -1, ArenaMax = -8;                    // names of the C library's options

    /// <summary>Many threads paint at the start: what they are done with goes back to the machine. Call it before they begin.</summary>
    public static void KeepFew()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(ArenaMax, 2);
            SetOption(TrimThreshold, 100_000);
        }
        catch (EntryPointNotFoundException) { }
    }

    public static void GiveBack()
    {
        SKGraphics.PurgeAllCaches();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (!OperatingSystem.IsLinux()) return;
        try { Trim(0); }
        catch (EntryPointNotFoundException) { }                     // C libraries without it keep little
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint keep);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
