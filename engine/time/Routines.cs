using System.Collections;

namespace Engine;

/// <summary>Waits that many scaled seconds. Holds no state: one object may serve many routines.</summary>
public sealed class WaitSeconds(float seconds)
{
    public float Seconds { get; } = seconds;
}

/// <summary>Waits until this tick's poses are settled.</summary>
public sealed class WaitFrameEnd
{
    public static readonly WaitFrameEnd Instance = new();
}

/// <summary>The handle of a run. Another routine may yield it to wait for its end.</summary>
public sealed class Routine
{
    internal Routine(Component host, IEnumerator steps) => (Host, Steps) = (host, steps);

    internal Component Host { get; }
    internal IEnumerator Steps { get; }
    internal List<Routine>? Waiters;

    /// <summary>Its place among those of its host: one component may have hundreds.</summary>
    internal LinkedListNode<Routine>? Seat;

    /// <summary>A routine that starts itself anew in mid-step: the new run goes on from the wait that this step comes to.</summary>
    internal Routine? Heir;

    public bool Ended { get; internal set; }
}

enum Wait { Frame, Seconds, FrameEnd }

/// <summary>
/// Resumes routines once a tick, in the order in which their waits began. A routine belongs to a component and ends when
/// its object is switched off; stopping one leaves the iterator where it stood.
/// </summary>
static class Routines
{
    readonly record struct Waiting(Routine Routine, Wait Kind, long Since, double Due);

    [WorldState] static readonly Dictionary<IEnumerator, Routine> runs = new(ReferenceEqualityComparer.Instance);
    [WorldState] static readonly List<Waiting> waits = [];
    [WorldState] static readonly List<Routine> stepping = [];

    internal static Routine Start(Component host, IEnumerator steps)
    {
        if (runs.TryGetValue(steps, out var earlier)) End(earlier, natural: false);
        var routine = new Routine(host, steps);
        if (host.Object is not { Active: true } || host.Destroyed)
        {
            Log.Warning($"a routine cannot run on the inactive \"{host.Object?.Name}\"", host);
            routine.Ended = true;
            return routine;
        }
        runs[steps] = routine;
        routine.Seat = (host.OwnRoutines ??= []).AddLast(routine);
        if (stepping.FindLast(r => r.Steps == steps) is { } present) present.Heir = routine;
        else Step(routine);
        return routine;
    }

    internal static void Stop(Component host, IEnumerator? steps)
    {
        if (steps != null && runs.TryGetValue(steps, out var routine) && routine.Host == host) End(routine, natural: false);
    }

    internal static void StopAll(Component host)
    {
        foreach (var routine in Of(host)) End(routine, natural: false);
    }

    static Routine[] Of(Component host) => host.OwnRoutines is { Count: > 0 } own ? [.. own] : [];

    static void End(Routine routine, bool natural)
    {
        if (routine.Ended) return;
        routine.Ended = true;
        if (routine.Seat is { } seat) routine.Host.OwnRoutines!.Remove(seat);
        if (runs.TryGetValue(routine.Steps, out var present) && present == routine) runs.Remove(routine.Steps);
        if (routine.Waiters is not { } waiters) return;
        routine.Waiters = null;
        foreach (var waiter in waiters)
        {
            if (waiter.Ended) continue;
            if (natural) Step(waiter);
            else Park(waiter, Wait.Frame, 0);          // never inside the stop call
        }
    }

    static void Step(Routine routine)
    {
        bool more;
        stepping.Add(routine);
        try { more = routine.Steps.MoveNext(); }
        catch (Exception error)
        {
            Log.Error(error, routine.Host);
            stepping.Remove(routine);
            End(routine.Heir ?? routine, natural: false);
            End(routine, natural: false);
            return;
        }
        stepping.Remove(routine);
        if (routine.Heir is { } heir) (routine.Heir, routine) = (null, heir);
        if (routine.Ended) return;
        if (!more) { End(routine, natural: true); return; }
        switch (routine.Steps.Current)
        {
            case null: Park(routine, Wait.Frame, 0); break;
            case WaitSeconds wait: Park(routine, Wait.Seconds, wait.Seconds); break;
            case WaitFrameEnd: Park(routine, Wait.FrameEnd, 0); break;
            case Routine { Ended: false } other:
                (other.Waiters ??= []).Add(routine);
                break;
            case Routine: Park(routine, Wait.Frame, 0); break;
            case var other:
                Log.Error($"a routine cannot wait for {other.GetType().Name}", routine.Host);
                Park(routine, Wait.Frame, 0);
                break;
        }
    }

    static void Park(Routine routine, Wait kind, float seconds) =>
        waits.Add(new Waiting(routine, kind, Clock.Frame, Clock.ExactTime + seconds - 1e-6));

    internal static void Run(bool atFrameEnd)
    {
        // New waits join at the end, so the list stays in the order in which they began.
        var count = waits.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var wait = waits[i];
            if (wait.Routine.Ended) continue;
            if (!IsDue(wait, atFrameEnd))
            {
                waits[kept++] = wait;
                continue;
            }
            TickTimes.Enter(wait.Routine.Steps.GetType());
            Step(wait.Routine);
        }
        waits.RemoveRange(kept, count - kept);
    }

    static bool IsDue(in Waiting wait, bool atFrameEnd) => wait.Kind switch
    {
        Wait.FrameEnd => atFrameEnd,
        Wait.Frame => !atFrameEnd && Clock.Frame > wait.Since,
        _ => !atFrameEnd && Clock.Frame > wait.Since && Clock.ExactTime >= wait.Due,
    };
}
