using System.Runtime.InteropServices;
using SkiaSharp;

namespace Desktop;

/// <summary>Painting a scene needs a few hundred megabytes for a moment. Left alone, the runtime and the C library would keep them.</summary>
static partial class Leftovers
{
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
}
