using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// What the game wants of its window and the player's keys, beyond what the library does by itself. X11 and Win32 speak with
/// their systems about it; others do without.
/// </summary>
static unsafe class Window
{
    const double Settling = .08;                                    // seconds until it has its full size
    const double Patience = 2;                                      // seconds that a busy window manager has to show it
    const double Look = 3;                                          // seconds between two looks at the screen, or two signs that somebody plays
    const double Glance = 1;                                        // seconds between two looks at the keys: he may change to another language at any time

    /// <summary>What is printed on American keys, from Q on, in the order in which machines number them.</summary>
    const string American = "QWERTYUIOP[]  ASDFGHJKL;'` \\ZXCVBNM,./";
    const int Q = 16;                                               // its number

    static readonly char[] printed = American.ToCharArray();
    static (Vector2 Place, int Width, int Height) screen;
    static double looked, lit, glanced = double.NegativeInfinity;

    /// <summary>The player looks at it. Some systems leave the focus with a minimised window over which the mouse stood.</summary>
    public static bool Watched => Raylib.IsWindowFocused() && !Raylib.IsWindowMinimized();

    /// <summary>
    /// Whether the left button went down since the last question. Touchpads and touch screens may let it go at once,
    /// and the library only knows what is still held when it looks.
    /// </summary>
    public static bool Tapped() => Take(ref X11.Tapped) | Take(ref Win32.Tapped);

    /// <summary>Whether a part of it was wiped since the last question: where nobody puts windows together, each leaves a hole in those below it.</summary>
    public static bool HasHoles() => Take(ref X11.Wiped);

    static bool Take(ref bool heard)
    {
        var was = heard;
        heard = false;
        return was;
    }

    /// <summary>Or ends the program with a plain sentence.</summary>
    public static void Open(int width, int height, bool full)
    {
        // Where there is no screen, or one without OpenGL 3.3, the library says so and then crashes: its last words are the moment to end in order.
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow);
        Raylib.InitWindow(full ? 0 : width, full ? 0 : height, "夕陽城");
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetExitKey(KeyboardKey.Null);
        if (OperatingSystem.IsLinux()) X11.Listen();
        if (OperatingSystem.IsWindows()) Win32.Listen();
        if (full)
        {
            Raylib.ToggleBorderlessWindowed();
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        }
        Darken();                                                   // else the driver would paint a corner of it first
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);          // only now: while the library gets ready it would be white
        if (full && X11.Here)
        {
            // A manager that is busy, as after logging in, shows it later.
            for (var until = Raylib.GetTime() + Patience; !X11.Shown && Raylib.GetTime() < until; Thread.Sleep(5)) Darken();
            if (X11.Shown) X11.CoverPanels();
        }
        // Systems give a window its full size a moment later, with a glaring white in it.
        for (var until = Raylib.GetTime() + Settling; Raylib.GetTime() < until; Thread.Sleep(5)) Darken();
    }

    /// <summary>What the library says when there is no screen, no OpenGL, a version that is too old, or no fitting format.</summary>
    static readonly string[] lastWords = ["Failed to initialize", "Error: 65542", "Error: 65543", "Error: 65545"];

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* text, sbyte* values)
    {
        var message = Logging.GetLogMessage((nint)text, (nint)values);
        if (!Array.Exists(lastWords, message.Contains)) return;
        Console.Error.WriteLine($"No window can be opened: the game needs a screen and a graphics driver with OpenGL 3.3. ({message})");
        if (OperatingSystem.IsWindows()) Win32.Say("夕陽城開不了視窗：需要螢幕，以及支援 OpenGL 3.3 的顯示卡驅動程式。\n更新驅動程式後再試一次。");      // there nobody sees a terminal
        Environment.Exit(1);
    }

    /// <summary>Until the first picture is painted some systems would show a glaring white.</summary>
    public static void Darken()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        Raylib.EndDrawing();
    }

    /// <summary>
    /// Fills the screen on which the window is now: the one before may have been unplugged, or have another size than it had.
    /// Left alone, the picture would hang over the edge with half of its buttons. Call it once a picture.
    /// </summary>
    public static void FollowScreen()
    {
        if (Raylib.GetTime() < looked + Look || Raylib.IsWindowMinimized()) return;
        looked = Raylib.GetTime();
        var number = Raylib.GetCurrentMonitor();
        var now = (Place: Raylib.GetMonitorPosition(number), Width: Raylib.GetMonitorWidth(number), Height: Raylib.GetMonitorHeight(number));
        if (now.Width == 0 || now == screen) return;
        var first = screen.Width == 0;
        screen = now;
        if (first || !Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) return;
        Raylib.SetWindowPosition((int)now.Place.X, (int)now.Place.Y);
        Raylib.SetWindowSize(now.Width, now.Height);
    }

    /// <summary>
    /// For who plays with a pad: systems don't hear it, and after some minutes without a key the screen would go dark in the middle of a
    /// fight. Call it as often as you like.
    /// </summary>
    public static void StayLit()
    {
        if (Raylib.GetTime() < lit + Look) return;
        lit = Raylib.GetTime();
        if (X11.Here) X11.StayLit();
        if (OperatingSystem.IsWindows()) Win32.StayLit();
    }

    /// <summary>Keeps up with who has the player's keys, and what is printed on them. Call it each time that the library has looked for input.</summary>
    public static void FollowKeys()
    {
        if (X11.Here) X11.NoticeGrab();
        if (OperatingSystem.IsWindows()) Win32.UseInputMethod(InputField.Edited != null);
        if (Raylib.GetTime() < glanced + Glance) return;
        glanced = Raylib.GetTime();
        var language = X11.Here ? X11.Language() : -1;
        for (var i = 0; i < printed.Length; i++)
        {
            var letter = OperatingSystem.IsWindows() ? Win32.Letter(Q + i) : X11.Letter(Q + i, language);
            printed[i] = letter > ' ' ? char.ToUpperInvariant(letter) : American[i];
        }
        Letters = string.Concat(InputState.American.Select(LetterOn));
    }

    /// <summary>
    /// What is printed on the player's keys. The library names a key after its place on an American keyboard: so hands lie the same
    /// everywhere, but whoever reads such a name would look for it in vain.
    /// </summary>
    public static char LetterOn(char american) => American.IndexOf(american) is >= 0 and var at ? printed[at] : american;

    /// <summary>On the keys that are A to Z in America.</summary>
    public static string Letters { get; private set; } = InputState.American;
}
