using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>Opens the window, or ends the program with a plain sentence.</summary>
static unsafe partial class Window
{
    const double Settling = .08, Patience = 2, Look = 3;            // seconds
    const int Procedure = -4, SessionEnds = 0x16, ButtonGoesDown = 0x201, Stop = 0x10;     // names of Windows
    const uint ScreenAndMachine = 3;                                // the same: what stays awake
    const double Moment = 2;                                        // seconds that the keyboard may be gone: a key for the volume takes it while it is held
    const int KeyPress = 2, KeyRelease = 3, ButtonPress = 4, FocusIn = 9, FocusOut = 10, Wiped = 12, Shown = 19, Message = 33;      // names of X11
    const int ToManager = 3 << 19, Add = 1, Taken = 1, Given = 2;   // the same

    static nint usual;                                              // what hears the messages of Windows, after us
    static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> reads;        // the same for X11, which has one for all of its own
    static uint window;                                             // its number there, once it's shown
    static bool tapped, wiped;
    static double grabbed = double.PositiveInfinity;                // when somebody took the keyboard
    static bool returned;                                           // it was given back since the last look
    static readonly bool[] keys = new bool[256];                    // by X11's numbers: those that the library takes for held
    static (Vector2 Place, int Width, int Height) screen;
    static double looked, lit;

    /// <summary>X11's connection, if it is one.</summary>
    public static nint Server { get; private set; }

    /// <summary>The player looks at it. Some systems leave the focus with a minimised window over which the mouse stood.</summary>
    public static bool Watched => Raylib.IsWindowFocused() && !Raylib.IsWindowMinimized();

    /// <summary>
    /// Whether the left button went down since the last question. Touchpads and touch screens may let it go at once,
    /// and the library only knows what is still held when it looks.
    /// </summary>
    public static bool Tapped()
    {
        var was = tapped;
        tapped = false;
        return was;
    }

    /// <summary>Whether a part of it was wiped since the last question: where nobody puts windows together, each leaves a hole in those below it.</summary>
    public static bool HasHoles()
    {
        var had = wiped;
        wiped = false;
        return had;
    }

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
        if (OperatingSystem.IsLinux())
        {
            OnLostScreen(&Lose);
            if (NativeLibrary.TryLoad("libGL.so.1", out var drawing) && NativeLibrary.TryGetExport(drawing, "glXGetCurrentDisplay", out var current)
                && (Server = ((delegate* unmanaged[Cdecl]<nint>)current)()) != 0)
                foreach (var kind in (ReadOnlySpan<int>)[KeyPress, KeyRelease, ButtonPress, FocusIn, FocusOut, Wiped, Shown]) reads = Replace(Server, kind, &Read);
        }
        if (OperatingSystem.IsWindows()) usual = Replace((nint)Raylib.GetWindowHandle(), Procedure, &Listen);
        if (full)
        {
            Raylib.ToggleBorderlessWindowed();
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        }
        Darken();                                                   // else the driver would paint a corner of it first
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);          // only now: while the library gets ready it would be white
        if (full && Server != 0)
        {
            // A manager that is busy, as after logging in, shows it later.
            for (var until = Raylib.GetTime() + Patience; window == 0 && Raylib.GetTime() < until; Thread.Sleep(5)) Darken();
            if (window != 0) CoverPanels();
        }
        // Systems give a window its full size a moment later, with a glaring white in it.
        for (var until = Raylib.GetTime() + Settling; Raylib.GetTime() < until; Thread.Sleep(5)) Darken();
    }

    /// <summary>
    /// Who takes the keyboard leaves the focus where it was: the library hears neither that nor which keys are let go. Alt and Tab do so
    /// for a moment, or a key for the volume: afterwards it is told what is no longer held. With a locked screen it is told as if the
    /// player had changed to another window. Call it as often as you like.
    /// </summary>
    public static void NoticeGrab()
    {
        if (Raylib.GetTime() >= grabbed + Moment)
        {
            grabbed = double.PositiveInfinity;
            Pretend(FocusOut);
        }
        if (!returned) return;
        returned = false;
        var held = stackalloc byte[32];
        GetKeys(Server, held);
        for (var key = 0; key < keys.Length; key++)
            if (keys[key] && (held[key / 8] >> key % 8 & 1) == 0) Pretend(KeyRelease, key);
    }

    /// <summary>Tells the library what X11 didn't.</summary>
    static void Pretend(int kind, nint key = 0)
    {
        var message = stackalloc nint[24];
        (message[0], message[4], message[10]) = (kind, (nint)window, key << 32);
        Send(Server, (nint)window, 0, 0, message);
    }

    /// <summary>
    /// The library only makes the window as large as the screen. Where a panel lies at an edge some window managers then push it
    /// aside, and as much of the game hangs over the other edge.
    /// </summary>
    static void CoverPanels()
    {
        var message = stackalloc nint[24];
        (message[0], message[4], message[5], message[6]) = (Message, (nint)window, Name(Server, "_NET_WM_STATE", 0), 32);
        (message[7], message[8], message[10]) = (Add, Name(Server, "_NET_WM_STATE_FULLSCREEN", 0), 1);
        Send(Server, Root(Server), 0, ToManager, message);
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
        if (Server != 0) Wake(Server);
        if (OperatingSystem.IsWindows()) Wake(ScreenAndMachine);
    }

    /// <summary>Until the first picture is painted some systems would show a glaring white.</summary>
    public static void Darken()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        Raylib.EndDrawing();
    }

    /// <summary>A session that ends may take the screen away first. What follows ends the program at once, without any of our code.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Lose(nint display)
    {
        Settings.Flush();
        return 0;
    }

    /// <summary>Makes an event of what the screen sent. Its first byte is the kind, the second one the button.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Read(nint display, nint made, byte* sent)
    {
        switch (sent[0] & 0x7f)                                     // the last bit: another program sent it
        {
            case KeyPress: keys[sent[1]] = true; break;
            case KeyRelease: keys[sent[1]] = false; break;
            case ButtonPress: tapped |= sent[1] == 1; break;
            case Wiped: wiped = true; break;
            case Shown: window = ((uint*)sent)[2]; break;
            case FocusOut when sent[8] == Taken: grabbed = Raylib.GetTime(); break;
            case FocusIn:
                grabbed = double.PositiveInfinity;
                returned |= sent[8] == Given;
                if (sent[8] == Given) sent[8] = 0;                  // else the library wouldn't hear that he is back
                break;
        }
        return reads(display, made, sent);
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Name(nint display, string name, int onlyKnown);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nint Root(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XSendEvent")]
    private static partial int Send(nint display, nint to, int further, nint kind, nint* message);

    [LibraryImport("libX11.so.6", EntryPoint = "XQueryKeymap")]
    private static partial int GetKeys(nint display, byte* held);

    [LibraryImport("libX11.so.6", EntryPoint = "XResetScreenSaver")]
    private static partial int Wake(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint OnLostScreen(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XESetWireToEvent")]
    private static partial delegate* unmanaged[Cdecl]<nint, nint, byte*, int> Replace(nint display, int message, delegate* unmanaged[Cdecl]<nint, nint, byte*, int> by);

    /// <summary>Windows ends the program as soon as this has returned from the last message of a session.</summary>
    [UnmanagedCallersOnly]
    static nint Listen(nint window, uint message, nint first, nint second)
    {
        if (message == SessionEnds && first != 0) Settings.Flush();
        tapped |= message == ButtonGoesDown;
        return Pass(usual, window, message, first, second);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint Replace(nint window, int what, delegate* unmanaged<nint, uint, nint, nint, nint> by);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint Pass(nint to, nint window, uint message, nint first, nint second);

    [LibraryImport("kernel32", EntryPoint = "SetThreadExecutionState")]
    private static partial uint Wake(uint what);

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int Tell(nint above, string text, string title, int kind);

    /// <summary>What the library says when there is no screen, no OpenGL, a version that is too old, or no fitting format.</summary>
    static readonly string[] lastWords = ["Failed to initialize", "Error: 65542", "Error: 65543", "Error: 65545"];

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* text, sbyte* values)
    {
        var message = Logging.GetLogMessage((nint)text, (nint)values);
        if (!Array.Exists(lastWords, message.Contains)) return;
        Console.Error.WriteLine($"No window can be opened: the game needs a screen and a graphics driver with OpenGL 3.3. ({message})");
        if (OperatingSystem.IsWindows()) Tell(0, "夕陽城開不了視窗：需要螢幕，以及支援 OpenGL 3.3 的顯示卡驅動程式。\n更新驅動程式後再試一次。", "夕陽城", Stop);      // there nobody sees a terminal
        Environment.Exit(1);
    }
}
