using System.Runtime.InteropServices;

namespace Desktop.Drawing;

/// <summary>
/// Waits for the graphics card in small steps. The library reads mouse and keys only between two pictures and forgets a
/// click that began and ended meanwhile: on a slow machine that would be every one.
/// </summary>
sealed unsafe class Fence
{
    const uint Complete = 0x9117, Flush = 1, Expired = 0x911B;      // names of the graphics library
    const ulong Step = 2_000_000;                                   // nanoseconds

    readonly delegate* unmanaged<uint, uint, nint> set;
    readonly delegate* unmanaged<nint, uint, ulong, uint> wait;
    readonly delegate* unmanaged<nint, void> drop;

    public Fence()
    {
        var name = OperatingSystem.IsWindows() ? "opengl32" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";
        if (!NativeLibrary.TryLoad(name, out var library)) return;
        set = (delegate* unmanaged<uint, uint, nint>)Find("glFenceSync");
        wait = (delegate* unmanaged<nint, uint, ulong, uint>)Find("glClientWaitSync");
        drop = (delegate* unmanaged<nint, void>)Find("glDeleteSync");

        nint Find(string function)
        {
            if (NativeLibrary.TryGetExport(library, function, out var at)) return at;
            if (!NativeLibrary.TryGetExport(library, "wglGetProcAddress", out var ask)) return 0;
            var letters = Marshal.StringToHGlobalAnsi(function);
            at = ((delegate* unmanaged<nint, nint>)ask)(letters);
            Marshal.FreeHGlobal(letters);
            return at;
        }
    }

    /// <summary>Returns when all that was drawn until now is done.</summary>
    public void Wait(Action meanwhile)
    {
        if (set == null || wait == null || drop == null) return;
        var fence = set(Complete, 0);
        while (wait(fence, Flush, Step) == Expired) meanwhile();
        drop(fence);
    }
}
