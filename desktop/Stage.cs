using Art.Figures;
using Art.Interface;
using Art.Pen;
using Content;
using Desktop.Drawing;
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
    /// <summary>Seconds of loading without a curtain: a shorter one would only flicker, and cost time.</summary>
    const double Patience = .4;

    /// <summary>All pictures of a scene, painted for a size of the window.</summary>
    sealed record Paintings(float Sharpness, FigurePainter Figures, StreetPlan? Plan, Task<StreetPainter.Painted>? Street)
    {
        public Task[] Tasks => Street == null ? [Figures.Prepare([])] : [Figures.Prepare([]), Street];
    }

    readonly Frame frame = new();
    readonly Painter painter;
    readonly Batch batch;
    readonly Signs signs;
    readonly WorldPainter world;
    readonly CanvasPainter canvases;
    readonly Curtain curtain;
    readonly Controls controls;
    Paintings shown, coming;
    string? scene;

    public IInputSource Controls => controls;
    public void ReadControls() => controls.Read();

    /// <summary>Milliseconds of a frame lately: writing the list, giving it to the driver, waiting for the pixels.</summary>
    public (double List, double Driver, double Pixels) Cost { get; private set; }
    /// <summary>Seconds from the program's start to its first picture.</summary>
    public double Ready { get; private set; }
    public int Quads => batch.Quads;
    public int Calls => batch.Calls;
    public int Figures => world.Seen;

    /// <param name="store">Folder of pictures that were painted before.</param>
    public Stage(int width, int height, string store)
    {
        // What can be painted without a window starts before it opens.
        painter = new(store);
        frame.Fit(width, height);
        shown = coming = Paint(Sharpness);
        _ = Task.Run(() => Letters.Width("國", 48));

        // The library below crashes without a screen.
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")) && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("WAYLAND_DISPLAY")))
            throw new NoScreenException();
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(width, height, "夕陽城");
        Raylib.SetExitKey(KeyboardKey.Null);
        batch = new();
        var pictures = new Pictures(PictureBook.Main, store);
        curtain = new(pictures, frame);
        signs = new(pictures);
        world = new(signs) { Figures = shown.Figures };
        canvases = new(new InterfacePainter(pictures), world);
        controls = new(frame);
    }

    /// <summary>Steps, so that not every size of a window needs pictures of its own.</summary>
    float Sharpness => frame.Height switch { <= 800 => .7f, <= 1250 => 1, _ => 1.4f };

    /// <summary>Starts painting what the present scene shows. What was painted for the same size stays in use.</summary>
    Paintings Paint(float sharpness)
    {
        var plan = World.FindFirst<StreetView>(includeInactive: true)?.Plan;
        var same = shown != null && shown.Sharpness == sharpness;
        var figures = same ? shown!.Figures : new FigurePainter(Cast.Main, painter, Catalogue.Effects, sharpness);
        var cast = World.Roots.SelectMany(r => r.AllBelow<Skeleton>()).Select(s => s.Figure?.Body).OfType<FigureBody>();
        figures.Prepare(cast.Concat(shown?.Figures.Known ?? []).Distinct());
        if (same && shown!.Plan == plan) return shown;
        return new(sharpness, figures, plan, plan == null ? null : Task.Run(() => new StreetPainter.Painted(plan, sharpness)));
    }

    /// <summary>Waits for the present scene's pictures. Meanwhile a bar shows how far they are.</summary>
    void Prepare()
    {
        coming = Paint(Sharpness);
        scene = Scenes.Active;
        var tasks = coming.Tasks;
        var patience = System.Diagnostics.Stopwatch.StartNew();
        while (!Task.WaitAll(tasks, 10))
        {
            if (Raylib.WindowShouldClose()) return;
            coming.Figures.Upload();                                // while the street is still being painted
            if (patience.Elapsed.TotalSeconds > Patience) curtain.Draw((float)tasks.Count(t => t.IsCompleted) / tasks.Length);
        }
        curtain.Close();
        Show();
    }

    /// <summary>Brings what was painted to the graphics card, in place of what is there.</summary>
    void Show()
    {
        coming.Figures.Upload();
        if (world.Figures != coming.Figures)
        {
            world.Figures.Free();
            world.Figures = coming.Figures;
        }
        if (coming.Street != shown.Street || world.Street == null)
        {
            world.Street?.Free();
            world.Street = coming.Street == null ? null : new(coming.Street.Result);
        }
        shown = coming;
        Task.Run(Leftovers.GiveBack);
    }

    /// <summary>After the window changed its size the game goes on with the old pictures until the new ones are ready.</summary>
    void FollowSize()
    {
        if (coming == shown && Sharpness != shown.Sharpness) coming = Paint(Sharpness);
        if (coming == shown || !coming.Tasks.All(t => t.IsCompleted)) return;
        Show();
        world.Remember();
    }

    /// <summary>Call after each of the last two ticks before a picture.</summary>
    /// <param name="patient">Waits for figures that are still being painted: for single pictures. A game goes on without them.</param>
    public void Remember(bool patient = false)
    {
        if (scene != Scenes.Active) Prepare();
        world.Remember();
        if (patient && world.Figures.Complete()) world.Remember();
    }

    /// <param name="share">The moment to show, between the last two ticks.</param>
    /// <param name="picture">A file for the picture.</param>
    public void Draw(float share = 1, string? picture = null)
    {
        var watch = System.Diagnostics.Stopwatch.StartNew();
        frame.Fit(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        FollowSize();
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
        if (Ready == 0) Ready = (DateTime.Now - System.Diagnostics.Process.GetCurrentProcess().StartTime).TotalSeconds;
        Cost = (Mean(Cost.List, list), Mean(Cost.Driver, driver - list), Mean(Cost.Pixels, watch.Elapsed.TotalMilliseconds - driver));
        static double Mean(double before, double now) => before + (now - before) * .05;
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
