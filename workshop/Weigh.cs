using System.Globalization;

namespace Workbench;

/// <summary>
/// How hard each mission is: a <see cref="Beginner"/> plays it many times with each hero, in the things that a player has by
/// then and with a friend. BALANCE.md says what the table should look like.
/// </summary>
static class Weigh
{
    const int Blows = 4;

    /// <summary>
    /// How often a second he taps, run by run, the four heroes in turn: every second one holds his keys. After eight runs each
    /// hero has done both, after sixteen at either pace.
    /// </summary>
    static readonly int[] taps = [0, 4, 0, 2, 4, 0, 2, 0, 0, 2, 0, 4, 2, 0, 4, 0];

    /// <summary>Of all runs of one mission. Moments are ticks of the player's turn.</summary>
    sealed class Count
    {
        public int Won, WonByTapping, Lost, Falls, Moments, Empty, Outside, ByHero, ByFriend, ByOthers;
        public float Longest, Seconds, First;
        public readonly Dictionary<string, float> Hurt = [];
    }

    public static void Run(Options options)
    {
        var runs = (int)options.Number("--runs", 16);
        var career = Career.Asked(options);
        var words = options.Words.Skip(1).ToArray();
        options.Finish();
        World.Start();
        var missions = Missions.Meant(words).Select(stage => (Name: Missions.Name(stage), Scene: stage.scene)).Concat(words.Where(Scenes.Exists).Select(scene => (scene, scene))).ToArray();
        if (missions.Length == 0) throw Missions.Unknown;
        Console.WriteLine("mission            won   who taps lost falls seconds (first enemy)  felled by hero, friend, others  without an enemy (longest)  outside  what hurts");
        foreach (var (name, scene) in missions)
        {
            var count = new Count();
            for (var run = 0; run < runs; run++) Play(scene, Missions.Heroes[run % Missions.Heroes.Length], run + 1, Taps(run), career, count);
            var turn = Math.Max(1, count.Moments);
            var all = Math.Max(1, count.Hurt.Values.Sum());
            var felled = Math.Max(1f, count.ByHero + count.ByFriend + count.ByOthers);
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{name,-18} {count.Won,3}/{runs,-3} {count.WonByTapping,3}/{Enumerable.Range(0, runs).Count(run => Taps(run) > 0),-3} {count.Lost,4} {(float)count.Falls / runs,5:0.0} {count.Seconds / runs,7:0} ({count.First / runs,11:0})  {count.ByHero / felled,14:0%} {count.ByFriend / felled,7:0%} {count.ByOthers / felled,7:0%}  {count.Empty * Clock.Step / runs,16:0} ({count.Longest,7:0})  {100f * count.Outside / turn,6:0.0} %  ")
                + string.Join(", ", count.Hurt.OrderByDescending(it => it.Value).Take(Blows).Select(it => $"{it.Key} {it.Value / all:0%}")));
        }
    }

    static int Taps(int run) => taps[run % taps.Length];

    static void Play(string scene, KQMHero.Name hero, int seed, int taps, Career career, Count count)
    {
        var run = new StageRun(scene, StageRun.Fight.ByKeys, seed, () => career.Begin(hero, scene), taps: taps) { Immortal = false, Hopes = true };
        HashSet<object> enemies = [];
        void Felled(object? enemy, KQAttackArgs report)
        {
            // What a hero has called fights for him. The sweep at the end of a battle is nobody's merit.
            var by = report.Killer is KQShellMinionSummoned { Owner: { } owner } ? owner : report.Killer;
            if (by == null) return;
            if (by == run.Battle.MyHero) count.ByHero++;
            else if (by is KQShellHero) count.ByFriend++;
            else count.ByOthers++;
        }
        KQShellHero? watched = null;
        float quiet = 0, first = 0;
        run.Until(() =>
        {
            if (!run.Begun || run.Battle.MyHero is not { } mine) return false;
            if (watched != mine)
            {
                watched = mine;
                mine.Died += (_, _) => count.Falls++;
                mine.Hurted += (_, report) =>
                {
                    var blow = report.Result.AttackData?.id is { Length: > 0 } id ? id : "what has no name";
                    count.Hurt[blow] = count.Hurt.GetValueOrDefault(blow) + Math.Min(report.Result.damage * report.Result.Hits, mine.Hp.max);
                };
            }
            foreach (var enemy in run.Battle.teamEnemy.Alives)
                if (enemies.Add(enemy is Component unit ? unit.Object.PresentLife : enemy)) enemy.Died += Felled;
            if (first == 0 && enemies.Count > 0) count.First += first = Clock.Time;
            if (!run.Battle.InControlMode || mine.Dead || Clock.Paused)
            {
                quiet = 0;
                return false;
            }
            count.Moments++;
            quiet = run.Battle.teamEnemy.Alives.Count == 0 ? quiet + Clock.Step : 0;
            if (quiet > 0) count.Empty++;
            count.Longest = Math.Max(count.Longest, quiet);
            if (Camera.Main is { } camera && camera.WorldToScreen(mine.PositionFeet).X is var x && (x < 0 || x > Screen.Width)) count.Outside++;
            return false;
        }, Missions.Longest);
        count.Seconds += Clock.Time;
        if (run.Won) count.Won++;
        if (run.Won && taps > 0) count.WonByTapping++;
        if (run.Lost) count.Lost++;
        if (!run.Won && !run.Lost) Console.WriteLine($"{scene} isn't over after {Missions.Longest / 60:0} minutes with seed {seed}: {run.Now}");
    }
}
