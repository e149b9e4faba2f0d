using System.Runtime.InteropServices;
using Desktop;

namespace Workbench;

/// <summary>
/// What only a window can do wrong: it changes its size, goes from scene to scene, is closed in the middle of loading, and
/// must not change a fight. Needs a screen, but nobody who looks at it.
/// </summary>
static partial class WindowTrial
{
    const string Fight = "mapSunset2_story09";
    const int FightSeconds = 90, TicksToPicture = 30;
    const int KeyPress = 2, J = 44;                                 // X11's numbers
    const int SmallestPicture = 100_000;                            // bytes: a street has thousands of colours, an empty picture packs into a few thousand

    /// <returns>How many things went wrong.</returns>
    public static int Run(Options options)
    {
        var fight = options.Text("--fight") ?? Fight;
        options.Finish();
        var data = Directory.CreateTempSubdirectory("brivor-").FullName;
        var faults = 0;
        try
        {
            var alone = Log(fight, data, null);
            RunScene.Begin("Street", 1, data, _ => { });
            using var window = new GameWindow(960, 540, Folders.Store);
            Expect("its picture isn't empty", Looks(window, data));
            foreach (var (width, height) in new[] { (1920, 1080), (1280, 720) })
            {
                Do(window, () => App.SetResolution(width, height, fullScreen: false));
                window.Remember(patient: true);
                Expect($"it shows the street in {width}x{height}", Looks(window, data));
            }
            if (OperatingSystem.IsLinux()) Expect("a key that is let go while another program has the keyboard isn't held on", LetsGo(window));
            foreach (var scene in new[] { "MainTitleUI", "Crowd", "Street" })
            {
                Do(window, () => Scenes.Load(scene));
                Expect($"it goes on to {scene}", Scenes.Active == scene && !App.Quitting && Looks(window, data));
            }
            var watched = Log(fight, data, window);
            var differs = Enumerable.Range(0, Math.Max(alone.Count, watched.Count)).FirstOrDefault(i => alone.ElementAtOrDefault(i) != watched.ElementAtOrDefault(i), -1);
            Expect(differs < 0 ? $"{alone.Count} lines of a fight are the same with and without it" : $"a fight is the same with and without it\n  without: {alone.ElementAtOrDefault(differs)}\n  with:    {watched.ElementAtOrDefault(differs)}", differs < 0);

            var before = Scenes.Opened;
            World.Post(() => Scenes.Load("Crowd"));
            _ = Task.Run(() =>
            {
                while (Scenes.Opened == before) Thread.Sleep(1);
                App.Quit();
            });
            var pictures = GameLoop.Run(window, seconds: 60);
            Expect("it closes while a scene is loading", App.Quitting && pictures < 10);
        }
        finally { Directory.Delete(data, recursive: true); }
        return faults;

        void Expect(string what, bool holds)
        {
            Console.WriteLine($"{(holds ? "the window: " : "the window fails: ")}{what}");
            if (!holds) faults++;
        }
    }

    /// <summary>The game goes on for a moment, in which something happens to the window.</summary>
    static void Do(GameWindow window, Action what)
    {
        World.Post(what);
        GameLoop.Run(window, seconds: 1);
    }

    /// <summary>A key for the volume takes the keyboard, too. Here one goes down of which X11 knows nothing: afterwards it is no longer held.</summary>
    static bool LetsGo(GameWindow window)
    {
        var other = Connect(0);
        GetFocus(other, out var focus, out _);
        var message = new nint[24];
        (message[0], message[4], message[10]) = (KeyPress, focus, (nint)J << 32);
        Send(other, focus, 0, 0, message);
        Grab(other, Root(other), 0, 1, 1, 0);
        GameLoop.Run(window, seconds: .5);
        var held = Input.Held(Key.J);
        Disconnect(other);                                          // gives the keyboard back
        GameLoop.Run(window, seconds: .5);
        return held && !Input.Held(Key.J);
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint Connect(nint name);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int Disconnect(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nint Root(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XGetInputFocus")]
    private static partial int GetFocus(nint display, out nint window, out int after);

    [LibraryImport("libX11.so.6", EntryPoint = "XSendEvent")]
    private static partial int Send(nint display, nint to, int further, nint kind, nint[] message);

    [LibraryImport("libX11.so.6", EntryPoint = "XGrabKeyboard")]
    private static partial int Grab(nint display, nint window, int events, int mouse, int keys, nint time);

    static bool Looks(GameWindow window, string folder)
    {
        var file = Path.Combine(folder, "window.png");
        window.Remember(patient: true);
        window.Draw(1, file);
        return new FileInfo(file).Length > SmallestPicture;
    }

    /// <summary>Somebody who walks on and hits everything.</summary>
    static string Hands => string.Concat(Enumerable.Range(1, FightSeconds).Select(at => $"{at} hold D .6\n{at}.1 tap J\n{at}.4 tap J\n{at}.7 tap K\n{at}.8 tap Return\n"));

    /// <summary>What happens in a fight.</summary>
    static List<string> Log(string scene, string data, GameWindow? window)
    {
        var lines = new List<string>();
        // The street remembers a defeat, so the second fight may not know of the first.
        data = Directory.CreateDirectory(Path.Combine(data, window == null ? "unseen" : "seen")).FullName;
        RunScene.Begin(scene, 1, data, line => { if (Scenes.Active == scene) lines.Add(line); });       // what comes after the fight is another matter
        Input.From(new InputScript(Hands));
        KQBattleManager? fight = null;
        for (var tick = 1; tick <= FightSeconds * 60; tick++)
        {
            World.Tick();
            fight ??= Brivor.Instance.BattleManager;
            if (Scenes.Active != scene || fight is { Destroyed: true }) break;                          // who fell has gone home, or tries again
            window?.Remember(patient: true);
            if (tick % TicksToPicture == 0) window?.Draw();
        }
        return lines;
    }
}
