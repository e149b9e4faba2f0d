namespace Engine;

/// <summary>Calls by method name after scaled time. They survive switching the object off and end only by cancel or destruction.</summary>
static class Timers
{
    sealed class Timer
    {
        public required Component On;
        public required string Method;
        public double Due;
        public float Interval;
        public long SetIn, Number;
    }

    [WorldState] static readonly List<Timer> pending = [];
    [WorldState] static long count;

    internal static void Add(Component on, string method, float delay, float interval) => pending.Add(new Timer
    {
        On = on, Method = method, Due = Clock.ExactTime + delay - 1e-6, Interval = interval, SetIn = Clock.Frame, Number = count++,
    });

    internal static void Cancel(Component on, string? method)
    {
        for (var i = pending.Count - 1; i >= 0; i--)
            if (pending[i].On == on && (method == null || pending[i].Method == method)) pending.RemoveAt(i);
    }

    /// <summary>Fires what is due in order of time, equal ones in order of setting. What is set meanwhile waits for a later tick.</summary>
    internal static void Run()
    {
        while (Next() is { } timer)
        {
            if (timer.Interval > 0)
            {
                timer.Due += timer.Interval;
                timer.SetIn = Clock.Frame;
            }
            else pending.Remove(timer);
            if (Messages.Method(timer.On.GetType(), timer.Method) is { } call) Messages.Call(timer.On, call, null);
            else Log.Error($"there is no \"{timer.Method}\" to call", timer.On);
        }
    }

    static Timer? Next()
    {
        Timer? first = null;
        foreach (var timer in pending)
            if (timer.SetIn < Clock.Frame && timer.Due <= Clock.ExactTime
                && (first == null || timer.Due < first.Due - 1e-9 || (timer.Due < first.Due + 1e-9 && timer.Number < first.Number))) first = timer;
        return first;
    }
}
