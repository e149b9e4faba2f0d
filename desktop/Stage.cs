using Art.Figures;
using Art.Interface;
using Art.Pen;
using Content;
using Desktop.Drawing;
using Engine;
using Engine.Figures;
using Engine.Streets;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// The window and everything that draws into it. The world knows nothing of it: after each tick it remembers what is to be
/// seen, and draws as often as it likes.
/// </summary>
public sealed class Stage : IDisposable
{
    readonly Frame frame = new();
    readonly Batch batch;
    readonly Signs signs;
    readonly FigurePainter figures;
    readonly WorldPainter world;
    readonly CanvasPainter canvases;
    readonly Dictionary<StreetPlan, Task<StreetPainter.Painted>> streets = [];
    StreetPlan? street;
    string? scene;

    readonly Controls controls;

    public IInputSource Controls => controls;
    public void ReadControls() => controls.Read();

    /// <summary>Milliseconds of the last frame: writing the list, giving it to the driver, waiting for the pixels.</summary>
    public (double List, double Driver, double Pixels) Cost { get; private set; }
    public int Quads => batch.Quads;
    public int Calls => batch.Calls;
    public int Figures => world.Seen;

    /// <param name="store">Folder of pictures that were painted before.</param>
    public Stage(int width, int height, string store)
    {
        // What can be painted without a window starts before it opens.
        var painter = new Painter(store);
        figures = new(Cast.Main, painter, Catalogue.Effects);
        _ = Task.Run(() => Letters.Width("國", 48));
        Begin();

        // The library below crashes without a screen.
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")) && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY")))
            throw new InvalidOperationException("There is no screen to open a window on.");
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(width, height, "夕陽城");
        Raylib.SetExitKey(KeyboardKey.Null);
        frame.Fit(width, height);
        batch = new();
        var pictures = new Pictures(PictureBook.Main, store);
        signs = new(pictures);
        world = new(figures, signs);
        canvases = new(new InterfacePainter(pictures), figures, world);
        controls = new(frame);
    }

    /// <summary>Starts painting what the present scene shows.</summary>
    void Begin()
    {
        if (World.FindFirst<StreetView>(includeInactive: true)?.Plan is { } plan && !streets.ContainsKey(plan))
            streets[plan] = Task.Run(() => new StreetPainter.Painted(plan));
        figures.Prepare(World.Roots.SelectMany(r => r.AllBelow<Skeleton>()).Select(s => s.Figure?.Body).OfType<Engine.Figures.Body>().Distinct());
    }

    /// <summary>Brings the present scene's pictures to the graphics card. Meanwhile a bar shows how far it is.</summary>
    void Prepare()
    {
        Begin();
        var plan = World.FindFirst<StreetView>(includeInactive: true)?.Plan;
        var waiting = new List<Task> { figures.Prepare([]) };
        if (plan != null && plan != street) waiting.Add(streets[plan]);
        while (!Task.WaitAll([.. waiting], 30))
        {
            if (Raylib.WindowShouldClose()) return;
            Progress((float)waiting.Count(t => t.IsCompleted) / waiting.Count);
        }
        scene = Scenes.Active;
        figures.Upload();
        if (plan != street)
        {
            world.Street?.Free();
            world.Street = plan == null ? null : new(streets[plan].Result);
            street = plan;
            streets.Clear();
        }
        Task.Run(Leftovers.GiveBack);
    }

    void Progress(float share)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(new Color(35, 18, 46, 255));
        var (w, h) = (frame.Width * .4f, frame.Height * .022f);
        var (x, y) = (frame.X + (frame.Width - w) / 2, frame.Y + frame.Height * .6f);
        Raylib.DrawRectangleRounded(new(x, y, w, h), 1, 8, new Color(91, 42, 107, 255));
        Raylib.DrawRectangleRounded(new(x, y, Math.Max(h, w * share), h), 1, 8, new Color(255, 196, 48, 255));
        Raylib.EndDrawing();
    }

    /// <summary>Call after each of the last two ticks before a picture.</summary>
    public void Remember()
    {
        if (scene != Scenes.Active) Prepare();
        world.Remember();
    }

    /// <param name="share">The moment to show, between the last two ticks.</param>
    /// <param name="picture">A file for the picture.</param>
    public void Draw(float share = 1, string? picture = null)
    {
        var watch = System.Diagnostics.Stopwatch.StartNew();
        frame.Fit(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        Rlgl.Viewport(frame.X, frame.Y, frame.Width, frame.Height);
        signs.Begin();
        world.Draw(batch, share);
        canvases.Draw(batch, frame);
        var list = watch.Elapsed.TotalMilliseconds;
        batch.Draw();
        Rlgl.Viewport(0, 0, frame.WindowWidth, frame.WindowHeight);
        var driver = watch.Elapsed.TotalMilliseconds;
        if (picture != null) Save(picture);
        Raylib.EndDrawing();
        Cost = (list, driver - list, watch.Elapsed.TotalMilliseconds - driver);
    }

    static void Save(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var image = Raylib.LoadImageFromScreen();
        Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
    }

    public void Dispose() => Raylib.CloseWindow();
}
