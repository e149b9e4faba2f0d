using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Desktop;

/// <summary>What the library doesn't hear from X11, or doesn't tell it.</summary>
static unsafe partial class X11
{
    const double Moment = 2;                                        // seconds that the keyboard may be gone: a key for the volume takes it while it is held

    // Its own names and numbers.
    const int KeyPress = 2, KeyRelease = 3, ButtonPress = 4, FocusIn = 9, FocusOut = 10, Exposed = 12, Mapped = 19, Message = 33;
    const int Taken = 1, Given = 2, ToManager = 3 << 19, Add = 1;
    const int UsualKeyboard = 0x100, Languages = 4, Unicode = 0x1000000;
    const int A = 30, Further = 8;                                  // the number of A's key, and how much higher X11 counts

    static nint server;                                             // the connection
    static uint window;                                             // its number there, once it's shown
    static delegate* unmanaged[Cdecl]<nint, nint, byte*, int> reads;        // what hears its messages, after us: one for all kinds
    static readonly bool[] keys = new bool[256];                    // those that the library takes for held
    static double grabbed = double.PositiveInfinity;                // when somebody took the keyboard
    static bool returned;                                           // it was given back since the last look

    public static bool Here => server != 0;
    public static bool Shown => window != 0;

    /// <summary>The left button went down, or a part of the window was wiped. Who reads it sets it back.</summary>
    public static bool Tapped, Wiped;

    public static void Listen()
    {
        OnLostScreen(&Lose);
        if (!NativeLibrary.TryLoad("libGL.so.1", out var drawing) || !NativeLibrary.TryGetExport(drawing, "glXGetCurrentDisplay", out var current)) return;
        server = ((delegate* unmanaged[Cdecl]<nint>)current)();
        if (Here) foreach (var kind in (ReadOnlySpan<int>)[KeyPress, KeyRelease, ButtonPress, FocusIn, FocusOut, Exposed, Mapped]) reads = Replace(server, kind, &Read);
    }

    /// <summary>A session that ends may take the screen away first. What follows ends the program at once, without any of our code.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Lose(nint display)
    {
        Settings.Flush();
        return 0;
    }

    /// <summary>Makes an event of what the screen sent. Its first byte is the kind, the second one the key or button.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Read(nint display, nint made, byte* sent)
    {
        switch (sent[0] & 0x7f)                                     // the last bit: another program sent it
        {
            case KeyPress: keys[sent[1]] = true; break;
            case KeyRelease: keys[sent[1]] = false; break;
            case ButtonPress: Tapped |= sent[1] == 1; break;
            case Exposed: Wiped = true; break;
            case Mapped: window = ((uint*)sent)[2]; break;
            case FocusOut when sent[8] == Taken: grabbed = Raylib.GetTime(); break;
            case FocusIn:
                grabbed = double.PositiveInfinity;
                returned |= sent[8] == Given;
                if (sent[8] == Given) sent[8] = 0;                  // else the library wouldn't hear that he is back
                break;
        }
        return reads(display, made, sent);
    }

    /// <summary>
    /// Who takes the keyboard leaves the focus where it was: the library hears neither that nor which keys are let go. Alt and Tab do so
    /// for a moment, or a key for the volume: afterwards it is told what is no longer held. With a locked screen it is told as if the
    /// player had changed to another window.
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
        GetKeys(server, held);
        for (var key = 0; key < keys.Length; key++)
            if (keys[key] && (held[key / 8] >> key % 8 & 1) == 0) Pretend(KeyRelease, key);
    }

    /// <summary>Tells the library what X11 didn't.</summary>
    static void Pretend(int kind, nint key = 0)
    {
        var message = stackalloc nint[24];
        (message[0], message[4], message[10]) = (kind, (nint)window, key << 32);
        Send(server, (nint)window, 0, 0, message);
    }

    /// <summary>
    /// The library only makes the window as large as the screen. Where a panel lies at an edge some window managers then push it
    /// aside, and as much of the game hangs over the other edge.
    /// </summary>
    public static void CoverPanels()
    {
        var message = stackalloc nint[24];
        (message[0], message[4], message[5], message[6]) = (Message, (nint)window, Name(server, "_NET_WM_STATE", 0), 32);
        (message[7], message[8], message[10]) = (Add, Name(server, "_NET_WM_STATE_FULLSCREEN", 0), 1);
        Send(server, Root(server), 0, ToManager, message);
    }

    public static void StayLit() => Wake(server);

    /// <summary>The one in which he writes. With another alphabet his keys also bear Latin letters: those of his other language, or the American ones.</summary>
    public static int Language()
    {
        var state = stackalloc byte[32];
        if (GetState(server, UsualKeyboard, state) != 0) return -1;
        return Enumerable.Range(0, Languages).Prepend(state[0]).FirstOrDefault(static l => char.IsLetter(Letter(A, l)), -1);
    }

    /// <summary>What is printed on a key; nothing for what isn't Latin.</summary>
    public static char Letter(int key, int language)
    {
        if (language < 0) return default;
        var sign = (int)GetSign(server, (byte)(key + Further), language, 0);
        return sign switch
        {
            < 0x100 => (char)sign,
            < 0x400 => CodePagesEncodingProvider.Instance.GetEncoding(28591 + (sign >> 8))!.GetString([(byte)sign])[0],      // Latin 2 to 4
            > Unicode and < Unicode + 0x250 => (char)(sign - Unicode),
            _ => default,
        };
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint OnLostScreen(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XESetWireToEvent")]
    private static partial delegate* unmanaged[Cdecl]<nint, nint, byte*, int> Replace(nint display, int message, delegate* unmanaged[Cdecl]<nint, nint, byte*, int> by);

    [LibraryImport("libX11.so.6", EntryPoint = "XQueryKeymap")]
    private static partial int GetKeys(nint display, byte* held);

    [LibraryImport("libX11.so.6", EntryPoint = "XSendEvent")]
    private static partial int Send(nint display, nint to, int further, nint kind, nint* message);

    [LibraryImport("libX11.so.6", EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Name(nint display, string name, int onlyKnown);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nint Root(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XResetScreenSaver")]
    private static partial int Wake(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XkbGetState")]
    private static partial int GetState(nint display, uint device, byte* state);

    [LibraryImport("libX11.so.6", EntryPoint = "XkbKeycodeToKeysym")]
    private static partial nint GetSign(nint display, byte key, int language, int level);
}
