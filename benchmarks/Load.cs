using System.Diagnostics;

namespace Benchmarks;

/// <summary>Something that happens every tick. The figure is the median of many rounds, so that a busy machine disturbs little.</summary>
sealed record Load(string Name, Action Tick, Action? Between = null)
{
    const int Rounds = 15;
    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(1.5);        // until the compiler has made its best of it

    /// <summary>Before each round, for what doesn't stay the same, as a fight.</summary>
    public Action? Begin { get; init; }
    public int Ticks { get; init; } = 100;

    public string Measure()
    {
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < WarmUp;)
        {
            Begin?.Invoke();
            for (var i = 0; i < Ticks; i++) Once();
        }
        var rounds = new double[Rounds];
        var bytes = long.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            var allocated = 0L;
            Begin?.Invoke();
            for (var i = 0; i < Ticks; i++)
            {
                Between?.Invoke();
                var before = GC.GetAllocatedBytesForCurrentThread();
                var start = Stopwatch.GetTimestamp();
                Tick();
                rounds[round] += Stopwatch.GetElapsedTime(start).TotalMicroseconds / Ticks;
                allocated += GC.GetAllocatedBytesForCurrentThread() - before;
            }
            bytes = Math.Min(bytes, allocated / Ticks);
        }
        Array.Sort(rounds);
        return $"{Name,-44}{rounds[Rounds / 2],10:0}{rounds[^1],10:0}{bytes,10}";
    }

    void Once()
    {
        Between?.Invoke();
        Tick();
    }
}
