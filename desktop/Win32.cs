using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>What the library doesn't hear from Windows, or doesn't tell it.</summary>
static unsafe partial class Win32
{
    // Its own names and numbers.
    const int Procedure = -4, SessionEnds = 0x16, ButtonGoesDown = 0x201, Stop = 0x10;
    const int KeyOfNumber = 1, LetterOfKey = 2;
    const uint ScreenAndMachine = 3;

    static nint usual;                                              // what hears its messages, after us
    static nint method;                                             // the input method while it's off
    static bool off;

    /// <summary>The left button went down. Who reads it sets it back.</summary>
    public static bool Tapped;

    public static void Listen() => usual = Replace((nint)Raylib.GetWindowHandle(), Procedure, &Hear);

    /// <summary>Windows ends the program as soon as this has returned from the last message of a session.</summary>
    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint first, nint second)
    {
        if (message == SessionEnds && first != 0) Settings.Flush();
        Tapped |= message == ButtonGoesDown;
        return Pass(usual, window, message, first, second);
    }

    /// <summary>An input method for Chinese takes the letter keys for itself: it's on only while somebody types into a field.</summary>
    public static void UseInputMethod(bool typing)
    {
        if (typing != off) return;
        off = !typing;
        method = Associate((nint)Raylib.GetWindowHandle(), method);         // what it had before
    }

    /// <summary>What is printed on a key.</summary>
    public static char Letter(int key) => (char)(Translate(Translate(key, KeyOfNumber), LetterOfKey) & 0x7fff);

    public static void StayLit() => Wake(ScreenAndMachine);

    public static void Say(string text) => Tell(0, text, "夕陽城", Stop);

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint Replace(nint window, int what, delegate* unmanaged<nint, uint, nint, nint, nint> by);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint Pass(nint to, nint window, uint message, nint first, nint second);

    [LibraryImport("imm32", EntryPoint = "ImmAssociateContext")]
    private static partial nint Associate(nint window, nint context);

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial int Translate(int what, int how);

    [LibraryImport("kernel32", EntryPoint = "SetThreadExecutionState")]
    private static partial uint Wake(uint what);

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int Tell(nint above, string text, string title, int kind);
}
