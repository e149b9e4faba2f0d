using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// What is printed on the player's keys. The library names a key after its place on an American keyboard: so hands lie the same
/// everywhere, but whoever reads such a name would look for it in vain.
/// </summary>
static unsafe partial class Keyboard
{
    /// <summary>From Q on, in the order in which machines number their keys.</summary>
    const string American = "QWERTYUIOP[]  ASDFGHJKL;'` \\ZXCVBNM,./";
    const int First = 16, X11Adds = 8;                              // Q's number
    const double Look = 1;                                          // seconds: he may change to another language at any time
    const int KeyOfNumber = 1, LetterOfKey = 2;                     // names of Windows
    const int Usual = 0x100, Languages = 4, Unicode = 0x1000000;    // X11's names

    static readonly char[] printed = American.ToCharArray();
    static double looked = double.NegativeInfinity;

    /// <summary>On the keys that are A to Z in America.</summary>
    public static string Letters { get; private set; } = InputState.American;

    public static char On(char american) => American.IndexOf(american) is >= 0 and var at ? printed[at] : american;

    /// <summary>Call it as often as you like.</summary>
    public static void Follow()
    {
        if (Raylib.GetTime() < looked + Look) return;
        looked = Raylib.GetTime();
        var language = Window.Server == 0 ? 0 : Language();
        for (var i = 0; i < printed.Length; i++)
        {
            var letter = OperatingSystem.IsWindows() ? (char)(Translate(Translate(First + i, KeyOfNumber), LetterOfKey) & 0x7fff) : Letter(i, language);
            printed[i] = letter > ' ' ? char.ToUpperInvariant(letter) : American[i];
        }
        var letters = string.Concat(InputState.American.Select(On));
        if (letters != Letters) Letters = letters;
    }

    /// <summary>The one in which he writes. With another alphabet his keys also bear Latin letters: those of his other language, or the American ones.</summary>
    static int Language()
    {
        var state = stackalloc byte[32];
        if (GetState(Window.Server, Usual, state) != 0) return -1;
        return Enumerable.Range(0, Languages).Prepend(state[0]).FirstOrDefault(static l => char.IsLetter(Letter(American.IndexOf('A'), l)), -1);
    }

    /// <summary>Nothing for what isn't Latin.</summary>
    static char Letter(int at, int language)
    {
        if (Window.Server == 0 || language < 0) return default;
        var sign = (int)GetSign(Window.Server, (byte)(X11Adds + First + at), language, 0);
        return sign switch
        {
            < 0x100 => (char)sign,
            < 0x400 => CodePagesEncodingProvider.Instance.GetEncoding(28591 + (sign >> 8))!.GetString([(byte)sign])[0],      // Latin 2 to 4
            > Unicode and < Unicode + 0x250 => (char)(sign - Unicode),
            _ => default,
        };
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XkbGetState")]
    private static partial int GetState(nint display, uint device, byte* state);

    [LibraryImport("libX11.so.6", EntryPoint = "XkbKeycodeToKeysym")]
    private static partial nint GetSign(nint display, byte key, int language, int level);

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial int Translate(int what, int how);
}
