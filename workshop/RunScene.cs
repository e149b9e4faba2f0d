/*
 * Runs one scene for a given time and reports what happened and what it cost. The public Run turns
 * the options into a Wishes record, and the private one sets up the scene: through a StageRun if
 * somebody is to play it, otherwise through Begin. Then either Watch hands control to the game
 * loop of a visible window, or Measure ticks the world itself and takes pictures, strips and flash
 * readings at exact ticks. Both return ticks and seconds spent, from which the closing report is
 * computed. World, clock, input and log are shared by the whole process, so runs cannot overlap
 * within it.
 */
using System.Diagnostics;
using System.Globalization;
using Desktop;

namespace Workbench;

/// <summary>
/// Opens a scene directly, writes down what happens in it, and takes pictures. Without a picture or a window it needs no
/// screen and runs as fast as it can.
/// </summary>
static class RunScene
{
    const int MostRooms = 10;

    /// <summary>Where flashes are looked for, a hero gets his health back at this share of it: a defeat would hide the rest. Ticks that belong to a victory.</summary>
    const float Weak = .3f;
    /// <summary>
    /// 480 ticks, eight seconds of game time at 60 ticks a second.
    /// </summary>
    const int Fireworks = 8 * 60;

    sealed record Wishes
    {
        public required string Scene { get; init; }
        public int Seed { get; init; }
        public double Seconds { get; init; }
        public bool Window { get; init; }
        public (int Width, int Height) Size { get; init; }
        public string? Shot { get; init; }
        public double ShotAt { get; init; }
        public string? Strip { get; init; }
        public double From { get; init; }                           // of the strip, as the two below
        public int Frames { get; init; }
        /// <summary>
        /// At least 1, since Measure divides by it. It spaces the frames of the strip and also the
        /// pictures searched for flashes.
        /// </summary>
        public int Every { get; init; }
        public bool Whole { get; init; }
        public string? Input { get; init; }
        public string? Data { get; init; }
        public bool Rooms { get; init; }
        public bool Flashes { get; init; }
        public StageRun.Fight? Plays { get; init; }
        /// <summary>
        /// Read only when Plays is set; null leaves the career untouched.
        /// </summary>
        public (KQMHero.Name Hero, Career Career)? Player { get; init; }
    }

    /// <returns>Errors that were logged.</returns>
    public static int Run(Options options)
    {
        var shot = options.Text("--shot");
        // NaN stands for an option that was not given, so that 0 remains a time one can ask for.
        var shotAt = options.Number("--shot-at", double.NaN);
        var strip = options.Text("--strip");
        var from = options.Number("--from", 1);
        var frames = (int)options.Number("--frames", 12);
        var every = Math.Max(1, (int)options.Number("--every", 1));
        var window = options.Has("--window");
        // The earliest end that still leaves time for the pictures asked for. A strip from second
        // 1 with 12 frames, each sixth tick, needs 1 + 12 * 6 / 60 = 2.2 seconds.
        var least = Math.Max(double.IsNaN(shotAt) ? 0 : shotAt, strip == null ? 0 : from + frames * every / 60.0);
        StageRun.Fight? plays = options.Has("--plays") ? StageRun.Fight.Struck : null;
        // Comes after --plays and overrides it, so --beginner alone is enough to have the stage
        // played.
        if (options.Has("--beginner")) plays = StageRun.Fight.ByKeys;
        // Without --seconds the first case that fits decides: a window stays open without limit,
        // pictures run just as long as they need, a played stage gets 900 seconds, and a bare
        // scene 60.
        var seconds = options.Number("--seconds", window ? double.PositiveInfinity : least > 0 ? least : plays != null ? Missions.Longest : 60);
        // A time too short for the pictures is stretched: --seconds 1 with --shot-at 5 runs for 5
        // seconds. Without --shot-at the picture is due when the seconds are over. The scene is
        // the second word, since the first is the command.
        var wishes = new Wishes
        {
            Scene = options.Words.Skip(1).FirstOrDefault() ?? Scenes.Names[0],
            Seed = (int)options.Number("--seed", 1),
            Seconds = Math.Max(seconds, least),
            Window = window,
            Size = options.Size("--size", 1280, 720),
            Shot = shot,
            ShotAt = double.IsNaN(shotAt) ? seconds : shotAt,
            Strip = strip,
            From = from,
            Frames = frames,
            Player = options.Text("--hero") is { } name ? (Enum.Parse<KQMHero.Name>(name, ignoreCase: true), Career.Asked(options)) : null,
            Every = every,
            Whole = options.Has("--whole"),
            Input = options.Text("--input"),
            Data = options.Text("--data"),
            Rooms = options.Has("--rooms"),
            Flashes = options.Has("--flashes"),
            Plays = plays,
        };
        // Each option has to be read above this call, even one that does not matter in this run,
        // or Finish would reject it as unknown.
        options.Finish();
        if (!Scenes.Exists(wishes.Scene)) throw new ArgumentException($"there is no scene \"{wishes.Scene}\"; \"list\" names them");
        return Run(wishes);
    }

    static int Run(Wishes w)
    {
        // Without --data the settings start from an empty folder, so earlier runs cannot colour
        // this one. The finally block removes it even when the run fails.
        var fresh = w.Data == null ? Directory.CreateTempSubdirectory("brivor-") : null;
        try
        {
            // Without a window the lines are buffered, which spares a write for each of them
            // during the ticks. The writer is not disposed, so the Flush before the return is what
            // brings out the rest.
            var output = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = w.Window };
            // The career begins inside the StageRun constructor, after the world has started and
            // before the scene opens. Only the beginner can be hurt for good; in the other fights
            // the hero's health is refilled.
            var player = w.Plays is { } fight ? new StageRun(w.Scene, fight, w.Seed, w.Player is (var hero, var career) ? () => career.Begin(hero, w.Scene) : null)
            {
                Immortal = fight != StageRun.Fight.ByKeys,
                Hopes = true,
            } : null;
            // StageRun has already started the world and opened settings and scene, so Begin is
            // only for a scene that nobody plays.
            if (player == null) Begin(w.Scene, w.Seed, w.Data ?? fresh!.FullName, output.WriteLine);
            player?.Journal.Overhear();
            if (w.Input != null) Input.From(InputScript.Read(w.Input));
            GC.Collect();                                               // what loading has left behind is no part of the fight
            if (w.Rooms) TickTimes.Watch();
            // Taken after loading and the forced collection, so that the differences below cover
            // the ticks alone.
            var (paused, collected) = (GC.GetTotalPauseDuration(), GC.CollectionCount(0));
            var (ticks, spent) = w.Window ? Watch(w, output.WriteLine) : Measure(w, player, output.WriteLine);
            output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{spent * 1000 / Math.Max(1, ticks):0.00} ms a tick, garbage collection paused {GC.CollectionCount(0) - collected} times, {(GC.GetTotalPauseDuration() - paused).TotalMilliseconds:0} ms in all"));
            if (w.Rooms)
                foreach (var (name, seconds, bytes) in TickTimes.Spent.OrderByDescending(room => room.Seconds).Take(MostRooms))
                    output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{seconds * 1000 / Math.Max(1, ticks),9:0.000} ms {bytes / Math.Max(1, ticks),9} bytes  {name}"));
            // With 3600 ticks in 1.8 seconds this says 60.0 s in 1.80 s, 33 x, and the line above
            // 0.50 ms a tick. The lower bounds keep a run without ticks from dividing by zero.
            output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"ran {ticks / 60.0:0.0} s in {spent:0.00} s, {ticks / 60.0 / Math.Max(spent, 1e-6):0} x"));
            if (player != null) output.WriteLine(player.Story);
            output.Flush();
            return Log.Errors;
        }
        finally { fresh?.Delete(recursive: true); }
    }

    /// <summary>A world of its own with one scene, and somebody who writes down what happens in it.</summary>
    public static void Begin(string scene, int seed, string data, Action<string> line)
    {
        // Both listeners are attached before the scene opens, so that what its opening reports is
        // written down too.
        World.Start(seed);
        Settings.Open(data);
        EventLog.ListenWith(line);
        Log.ListenWith((level, text) => line(string.Create(CultureInfo.InvariantCulture, $"{Clock.Time,9:0.000}  {(level == LogLevel.Info ? "" : level.ToString().ToLowerInvariant() + ": ")}{text}")));
        Scenes.Open(scene);
    }

    static (long, double) Watch(Wishes w, Action<string> line)
    {
        using var window = Open(w);
        var watch = Stopwatch.StartNew();
        var pictures = GameLoop.Run(window, seconds: w.Seconds, controlled: w.Input == null);
        line(string.Create(CultureInfo.InvariantCulture, $"first picture after {window.Ready:0.00} s, the last scene was there after {window.Loaded:0.00} s, {pictures / watch.Elapsed.TotalSeconds:0} pictures a second, the last ones with {window.Figures} figures in {window.Quads} quads and {window.Calls} calls: list {window.Cost.List:0.0} ms, driver {window.Cost.Driver:0.0} ms, pixels {window.Cost.Pixels:0.0} ms; textures {window.Textures.Scene:0} MB and {window.Textures.Pages:0} of the interface"));
        // With a window the picture is taken once the loop has ended, whatever --shot-at says.
        if (w.Shot != null) window.Draw(1, w.Shot);
        // This time includes drawing and waiting in the loop, unlike that of Measure, which counts
        // only the ticks.
        return (Clock.Frame, watch.Elapsed.TotalSeconds);
    }

    /// <summary>
    /// Without --data the window uses the common store and not the temporary folder, which Run
    /// deletes.
    /// </summary>
    static GameWindow Open(Wishes w) => new(w.Size.Width, w.Size.Height, w.Data == null ? Folders.Store : Path.Combine(w.Data, "store"));

    static (long, double) Measure(Wishes w, StageRun? player, Action<string> line)
    {
        // A window is opened only if something has to be drawn; the other runs need no screen.
        using var window = w.Shot != null || w.Strip != null || w.Flashes ? Open(w) : null;
        var flashes = w.Flashes ? new Flashes(w.Every) : null;
        var strip = w.Strip == null ? null : new Strip(w.Frames, w.Whole);
        var last = (long)Math.Round(w.Seconds * 60);
        // Ticks count from 1, so -1 matches none of the tests below and a picture at second 0 is
        // taken at tick 1.
        var shot = w.Shot == null ? -1 : Math.Max(1, (long)Math.Round(w.ShotAt * 60));
        var first = (long)Math.Round(w.From * 60);
        long? won = null;
        var watch = new Stopwatch();
        for (var tick = 1L; tick <= last && !App.Quitting && player is not { Lost: true }; tick++)
        {
            watch.Start();
            World.Tick();
            watch.Stop();
            // The first tick of victory is kept in won, and the end only ever moves forward to it.
            // Won at tick 3000, a plain run stops there, while a search for flashes goes on to
            // 3480 if the time allows. This stands before the check for a window, since runs
            // without one have to stop as well.
            if (player is { Won: true }) last = Math.Min(last, won ??= tick + (flashes == null ? 0 : Fireworks));
            if (window == null) continue;
            // Matters for the beginner, whose health StageRun does not refill.
            if (flashes != null && player is { Begun: true, Battle.MyHero: { Dead: false } hero } && hero.Hp.rate < Weak) hero.Hp.rate = 1;
            if (flashes != null && tick % w.Every == 0)
            {
                window.Remember(patient: true);
                window.Draw(1, look: flashes.Add);
            }
            // Two ticks before a picture, so that everything in it has a past.
            if (tick >= shot - 1 && tick <= shot || strip != null && tick >= first - 1 && tick < first + w.Frames * w.Every) window.Remember(patient: true);
            if (tick == shot - 1) window.Draw();                    // who stands on a page is painted when he is first drawn
            if (tick == shot) window.Draw(1, w.Shot);
            // From second 1 with 12 frames and every 6, this takes ticks 60, 66 and so on up to
            // 126.
            if (strip != null && tick >= first && tick < first + w.Frames * w.Every && (tick - first) % w.Every == 0) strip.Add(window);
        }
        strip?.Save(w.Strip!);
        if (flashes != null) line(string.Create(CultureInfo.InvariantCulture, $"{FlashRound.Told}{flashes} of {Clock.UnscaledTime:0} s{(player is { Won: true } ? ", won" : "")}"));
        // Logged as an error so that it enters the count Run returns, and the command ends with 1.
        if (flashes is { Dangerous: true }) Log.Error("it flashes more than three times in a second");
        return (Clock.Frame, watch.Elapsed.TotalSeconds);
    }
}
