using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>On Windows an input method for Chinese takes the letter keys for itself: it's on only while somebody types into a field.</summary>
static unsafe partial class InputMethod
{
    static bool off;
    static nint usual;

    /// <summary>Once a frame.</summary>
    public static void Follow()
    {
        var typing = InputField.Edited != null;
        if (!OperatingSystem.IsWindows() || typing != off) return;
        off = !typing;
        var before = Associate((nint)Raylib.GetWindowHandle(), off ? 0 : usual);
        if (off) usual = before;
    }

    [LibraryImport("imm32", EntryPoint = "ImmAssociateContext")]
    private static partial nint Associate(nint window, nint context);
}
