/// <summary>
/// The shared scheduler: delayed calls and routines that belong to nobody's object. It lives on a scene object of its own,
/// so a scene change drops everything that is pending.
/// </summary>
public class MivolAlarm : Component
{
    [WorldState] static MivolAlarm? _instance;

    // A running number for each request: of several pending calls of one callback only the newest finds its own.
    readonly Dictionary<Action, long> _queue = [];
    long requests;

    public static MivolAlarm? Instance => _instance;

    public static void checkInstance()
    {
        if (_instance.IsAlive()) return;
        _instance = new SceneObject("MivolAlarm").Add<MivolAlarm>();
    }

    static MivolAlarm Shared
    {
        get
        {
            checkInstance();
            return _instance!;
        }
    }

    /// <summary>Calls back once after that many scaled seconds, never inside this call. A later request or a cancel voids this one.</summary>
    public static void Invoke(Action callback, float time) => Shared.start(callback, time);
    public static void Cancel(Action callback) => Shared.cancel(callback);
    public static Routine Coroutine(IEnumerator c) => Shared.coroutine(c);

    public static void Cancel(IEnumerator? routine)
    {
        if (routine != null) Shared.cancel(routine);
    }

    /// <summary>The variable is written before the first step runs, since that step may already look at it.</summary>
    public static void Replace(ref IEnumerator? old, IEnumerator theNew)
    {
        Cancel(old);
        old = theNew;
        Coroutine(theNew);
    }

    public static Routine WaitForRealtimeSeconds(float duration) => Coroutine(CoroutineInRealtime(duration));
    public static Routine WaitForLocalTimeScale(float duration, Func<float> timeScale) => Coroutine(CoroutineInLocalScale(duration, timeScale));
    public static Routine Wait(Func<bool> predicate) => Coroutine(CoroutinePredicate(predicate));

    public static IEnumerator CoroutineInRealtime(float duration)
    {
        for (var localTime = 0f; localTime < duration; localTime += Clock.UnscaledDelta) yield return null;
    }

    public static IEnumerator CoroutineInLocalScale(float duration, Func<float> timeSpeed)
    {
        for (var localTime = 0f; localTime < duration; localTime += Clock.Delta * timeSpeed()) yield return null;
    }

    public static IEnumerator CoroutinePredicate(Func<bool> predicate)
    {
        while (!predicate()) yield return null;
    }

    public Routine coroutine(IEnumerator c) => StartRoutine(c);
    public void cancel(IEnumerator routine) => StopRoutine(routine);
    public void cancel(Action callback) => _queue.Remove(callback);
    public void start(Action callback, float time) => StartRoutine(_start(callback, time));

    IEnumerator _start(Action callback, float time)
    {
        var record = ++requests;
        _queue[callback] = record;
        yield return new WaitSeconds(time);
        if (_queue.GetValueOrDefault(callback) != record) yield break;
        _queue.Remove(callback);
        callback();
    }
}
