using System.Diagnostics;
using Art.Interface;
using Art.Pen;
using Desktop.Drawing;
using Raylib_cs;
using SkiaSharp;

namespace Desktop;

/// <summary>
/// The window and everything that draws into it. The world knows nothing of it: after each tick it remembers what is to be
/// seen, and draws as often as it likes.
/// </summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>Seconds of loading without a curtain: a shorter one would only flicker, and cost time.</summary>
    const double Patience = .4;
    /// <summary>Seconds after which a picture that stays the same is shown again: what lay over the window may have wiped it.</summary>
    const double Again = .4;
    /// <summary>Times that each picture is painted: the driver may still have had the window's last size for the first one.</summary>
    const int Sure = 2;

    readonly Frame frame = new();
    readonly ScenePictures scene;
    readonly Batch batch;
    readonly Signs signs;
    readonly WorldPainter world;
    readonly CanvasPainter canvases;
    readonly Curtain curtain;
    readonly Controls controls;
    readonly SmallPicture small = new();
    readonly Fence fence;
    readonly Stopwatch loading = new(), still = new();
    (int Sum, int Width, int Height, int Lines) shown;             // the last picture
    int times;                                                      // that it was painted
    Task<SKBitmap[]>? icon;                                         // until the window wears it
    int opened;                                                     // the number of the scene whose pictures are here or coming

    public IInputSource Controls => controls;
    public IDisplay Display { get; }
    public bool Closed => controls.Closed;
    public void ReadControls() => controls.Read();

    /// <summary>Milliseconds of a frame lately: writing the list, giving it to the driver, waiting for the pixels.</summary>
    public (double List, double Driver, double Pixels) Cost { get; private set; }
    /// <summary>Seconds from the program's start to its first picture.</summary>
    public double Ready { get; private set; }
    /// <summary>Seconds that the present scene's pictures needed to be there.</summary>
    public double Loaded { get; private set; }
    /// <summary>Megabytes on the graphics card: figures and street, and the interface.</summary>
    public (double Scene, double Pages) Textures => ((scene.Figures.Bytes + (scene.Street?.Bytes ?? 0)) / 1e6, canvases.Bytes / 1e6);
    public int Quads => batch.Quads;
    public int Calls => batch.Calls;
    public int Figures => world.Seen;

    /// <param name="store">Folder of pictures that were painted before.</param>
    /// <param name="full">Fills the screen from the start: nothing is painted in two sizes.</param>
    public GameWindow(int width, int height, string store, bool full = false)
    {
        Leftovers.KeepFew();
        _ = Task.Run(() => Letters.Width("國", 48));                // what needs no window starts before it opens
        Window.Open(width, height, full);
        frame.Fit(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Display = new Display(frame, windowed: !full);
        var pictures = new Pictures(PictureBook.Main, store);
        icon = Task.Run(() => WindowIcon.Paint(pictures));
        scene = new(pictures.Painter, new(store), frame.Sharpness);
        Begin();
        batch = new();
        fence = new();
        curtain = new(pictures, frame);
        signs = new(pictures);
        world = new(signs, scene);
        canvases = new(new InterfacePainter(pictures, ReadAgain), world);
        controls = new(frame);
        Window.Darken();                                            // by now it has its full size
    }

    void Begin()
    {
        opened = Scenes.Opened;
        shown = default;
        scene.Begin(frame.Sharpness);
        loading.Restart();
    }

    /// <summary>Whether the present scene can be shown. While its pictures are being painted a bar tells how far they are.</summary>
    public bool Load()
    {
        if (icon is { IsCompletedSuccessfully: true })
        {
            WindowIcon.Wear(icon.Result);
            icon = null;
        }
        if (opened != Scenes.Opened)
        {
            canvases.BeginScene();
            Begin();
        }
        if (!loading.IsRunning) return true;
        var share = scene.Upload();
        if (share == 1)
        {
            Loaded = loading.Elapsed.TotalSeconds;
            loading.Reset();
            curtain.Close();
            controls.Forget();
            world.Remember();
            Task.Run(Leftovers.GiveBack);
            return true;
        }
        if (loading.Elapsed.TotalSeconds > Patience)
        {
            frame.Fit(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
            curtain.Draw(share);
            return false;
        }
        Thread.Sleep(2);
        ReadAgain();                                                // else nobody hears that the window is to be closed
        return false;
    }

    /// <summary>Call after each of the last two ticks before a picture.</summary>
    /// <param name="patient">Waits for everything that is still being painted: for single pictures. A game goes on without it.</param>
    public void Remember(bool patient = false)
    {
        while (patient && !Load()) { }
        if (opened != Scenes.Opened) return;
        scene.Follow(frame.Sharpness);
        scene.LookAhead();
        world.Remember();
        if (!patient) return;
        // Those who stand on pages are painted when somebody asks for them.
        foreach (var piece in Canvas.Picture)
            if (piece.Part is Skeleton { Body: { } body }) scene.Figures.Of(body);
        if (scene.Figures.Complete()) world.Remember();
    }

    /// <param name="share">The moment to show, between the last two ticks.</param>
    /// <param name="picture">A file for the picture.</param>
    /// <param name="look">Sees the picture before it is shown.</param>
    /// <param name="patient">Waits for what is new in the interface.</param>
    /// <returns>False when it would be the last picture again, which is still to be seen: a page that somebody reads costs nothing.</returns>
    public bool Draw(float share = 1, string? picture = null, Action<Raylib_cs.Image>? look = null, bool patient = true)
    {
        var watch = Stopwatch.StartNew();
        frame.Fit(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        if (frame.Stretched) small.Begin(frame);
        else
        {
            small.Free();
            Rlgl.Viewport(frame.X, frame.Y, frame.Width, frame.Height);
        }
        signs.Begin();
        world.Draw(batch, share);
        canvases.Draw(batch, frame, patient);
        var now = (batch.Sum, frame.WindowWidth, frame.WindowHeight, frame.DrawnHeight);
        if (Window.HasHoles() || now != shown) times = 0;
        if (times >= Sure && picture == null && look == null && still.Elapsed.TotalSeconds < Again)
        {
            batch.Clear();
            if (frame.Stretched) Raylib.EndTextureMode();
            else Rlgl.Viewport(0, 0, frame.WindowWidth, frame.WindowHeight);
            return false;
        }
        shown = now;
        times++;
        still.Restart();
        var list = watch.Elapsed.TotalMilliseconds;
        batch.Draw();
        if (frame.Stretched) small.End(frame);
        else Rlgl.Viewport(0, 0, frame.WindowWidth, frame.WindowHeight);
        var driver = watch.Elapsed.TotalMilliseconds;
        if (picture != null) look += image => Save(image, picture);
        if (look != null)
        {
            var image = Raylib.LoadImageFromScreen();
            look(image);
            Raylib.UnloadImage(image);
        }
        fence.Wait(ReadAgain);
        Raylib.EndDrawing();
        if (Ready == 0) Ready = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        Cost = (Mean(Cost.List, list), Mean(Cost.Driver, driver - list), Mean(Cost.Pixels, watch.Elapsed.TotalMilliseconds - driver));
        return true;
        static double Mean(double before, double now) => before + (now - before) * .05;
    }

    /// <summary>Between two pictures: else nobody hears a click that is shorter than they are apart, or that the window is to be closed.</summary>
    public void ReadAgain()
    {
        Raylib.PollInputEvents();
        controls.Read();
    }

    static void Save(Raylib_cs.Image image, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        Raylib.ExportImage(image, file);
    }

    public void Dispose()
    {
        scene.Dispose();
        Raylib.CloseWindow();
    }
}
