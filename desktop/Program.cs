using System.Runtime.InteropServices;
using Art.Sound;
using Content;
using Desktop;

// brivor [--data DIR] [--scene NAME] [--size 1280x720]
string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

var data = Option("--data");
Log.Development = Option("--scene") != null;                                        // who opens another scene than the first one develops
var size = (Option("--size") ?? "1280x720").Split('x').Select(int.Parse).ToArray();
Catalogue.Register();
World.Start(Environment.TickCount);
if (FolderLock.Take(data ?? Folders.Player, patience: TimeSpan.FromSeconds(3)))
{
    Settings.Open(data ?? Folders.Player);
    Scenes.Open(Option("--scene") ?? Scenes.Names[0]);
}
else Brivor.Instance.PopMessegeFill("夕陽城已經在另一個視窗裡開著了。\n請回到那裡繼續玩。", App.Quit);

var store = data == null ? Folders.Store : Path.Combine(data, "store");
using (var window = new GameWindow(size[0], size[^1], store, full: Option("--size") == null))
using (var speaker = new Speaker(new SoundStudio(Catalogue.Sounds, Path.Combine(store, "sound"))))
{
    // The machine is shut down, or somebody ends the program from outside: the loop stops after its tick, as when the window is closed.
    using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
    using var broken = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
    using var loggedOut = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Leave);
    GameLoop.Run(window, speaker);
}
return 0;

static void Leave(PosixSignalContext signal)
{
    signal.Cancel = true;
    App.Quit();
}
