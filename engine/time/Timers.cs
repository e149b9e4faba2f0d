namespace Engine;

/// <summary>Calls by method name after scaled time. They survive switching the object off and end only by cancel or destruction.</summary>
static class Timers
{
    sealed record Timer(Component On, string Method, double Due, float Interval, long SetIn, long Number);

    [WorldState(Reset = nameof(Clear))] static readonly List<Timer> pending = [];
    [WorldState] static long count;

    static void Clear() => pending.Clear();

    internal static void Add(Component on, string method, float delay, float interval) =>
        pending.Add(new Timer(on, method, Clock.ExactTime + delay - 1e-6, interval, Clock.Frame, count++));

    internal static void Cancel(Component on, string? method) =>
        pending.RemoveAll(t => t.On == on && (method == null || t.Method == method));

    internal static void Run()
    {
        if (pending.Count == 0) return;
        while (true)
        {
            Timer? first = null;
            foreach (var timer in pending)
            {
                if (timer.SetIn >= Clock.Frame || timer.Due > Clock.ExactTime) continue;
                if (first == null || timer.Due < first.Due || (timer.Due == first.Due && timer.Number < first.Number)) first = timer;
            }
            if (first == null) return;
            pending.Remove(first);
            if (first.On.Destroyed) continue;
            if (first.Interval > 0) pending.Add(first with { Due = first.Due + first.Interval, SetIn = Clock.Frame });
            if (Messages.Method(first.On.GetType(), first.Method) is { } call) Messages.Call(first.On, call, null);
            else Log.Error($"there is no \"{first.Method}\" to call", first.On);
        }
    }
}
