using System.Collections.Concurrent;
using System.Diagnostics;

namespace Workbench;

/// <summary>
/// Looks for <see cref="Flashes"/> in many missions, each with late hands and to its end. Each is a "run" of its own, since a
/// process has one world and one window.
/// </summary>
static class FlashRound
{
    /// <summary>Begins the line in which a run tells what it saw.</summary>
    public const string Told = "flashes: ";
    const string Fails = "  FAILS";

    /// <summary>Small pictures of every second tick show the same flashes as large ones of each.</summary>
    static readonly string[] quick = ["--beginner", "--flashes", "--size", "160x90", "--every", "2"];

    /// <returns>How many runs failed.</returns>
    public static int Run(Options options)
    {
        var words = options.Words.Skip(1).ToArray();
        var who = options.Text("--hero");
        var seed = (int)options.Number("--seed", 1);
        var jobs = (int)options.Number("--jobs", Environment.ProcessorCount);
        var log = options.Text("--log");
        string[] career = [.. Career.Asked(options).Words()];
        options.Finish();

        World.Start();
        var scenes = Missions.Meant(words).Select(stage => stage.scene).Concat(words.Where(Scenes.Exists));
        var runs = scenes.SelectMany((scene, number) => Heroes(who, number + seed).Select(hero => (string[])[scene, "--hero", $"{hero}", "--seed", $"{seed}", .. career])).ToArray();
        if (runs.Length == 0) throw Missions.Unknown;

        var known = log != null && File.Exists(log) ? File.ReadAllLines(log) : [];
        var faults = 0;
        var gate = new Lock();
        // One by one, since shares of the list would end at different times.
        Parallel.ForEach(Partitioner.Create(runs, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = jobs }, run =>
        {
            var title = $"{string.Join(' ', run),-60} ";
            var before = Array.Find(known, line => line.StartsWith(title));
            var line = before ?? title + Measure(run);
            lock (gate)
            {
                Console.WriteLine(line);
                if (line.EndsWith(Fails)) faults++;
                if (log != null && before == null) File.AppendAllLines(log, [line]);
            }
        });
        return faults;
    }

    static IEnumerable<KQMHero.Name> Heroes(string? wish, int turn) =>
        wish == "all" ? Missions.Heroes : [wish == null ? Missions.Heroes[turn % Missions.Heroes.Length] : Enum.Parse<KQMHero.Name>(wish, ignoreCase: true)];

    static string Measure(string[] run)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0], "run", .. run, .. quick]) { RedirectStandardOutput = true };
        start.Environment["LP_NUM_THREADS"] = "0";                      // where the processor draws, each run has one of its own
        using var process = Process.Start(start)!;
        var told = process.StandardOutput.ReadToEnd().Split('\n').FirstOrDefault(line => line.StartsWith(Told));
        process.WaitForExit();
        return (told?[Told.Length..] ?? "broke off") + (process.ExitCode == 0 ? "" : Fails);
    }
}
