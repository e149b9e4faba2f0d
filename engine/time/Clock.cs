namespace Engine;

/// <summary>
/// Game time. A tick is always 1/60 s of real time; the scale stretches what the game makes of it, a pause stops it.
/// Pausing and scaling are apart: who pauses never forgets somebody else's slow motion.
/// </summary>
public static class Clock
{
    public const float Step = 1 / 60f;

    /// <summary>Seconds of the present fixed step: a shorter one in slow motion, where things glide and don't jump.</summary>
    public static float StepDelta => stepDelta;

    [WorldState] static double time, unscaled, played, owed;
    [WorldState] static long frame;
    [WorldState] static float scale = 1, stepDelta = Step;
    [WorldState] static readonly HashSet<object> pausing = new(ReferenceEqualityComparer.Instance);
    [WorldState] static readonly Dictionary<object, float> slowing = new(ReferenceEqualityComparer.Instance);
    [WorldState] static Func<DateTime>? calendar;

    /// <summary>The slowest pace that anybody wants, also in a pause. What a scene writes here is its own and stays until it writes again.</summary>
    public static float Scale { get => scale; set => Slow(slowing, value); }

    /// <summary>Until released. Nobody needs to know who else slows time down.</summary>
    public static void Slow(object owner, float pace) { slowing[owner] = MathF.Max(0, pace); Agree(); }
    public static void Release(object owner) { slowing.Remove(owner); Agree(); }
    static void Agree() => scale = slowing.Values.DefaultIfEmpty(1).Min();

    public static bool Paused => pausing.Count > 0;

    public static void Pause(object owner) => pausing.Add(owner);
    public static void Resume(object owner) => pausing.Remove(owner);

    /// <summary>The end of a scene: nobody holds time any longer.</summary>
    internal static void LetGo() { pausing.Clear(); slowing.Clear(); Agree(); }

    /// <summary>Scaled seconds of this tick; 0 in a pause.</summary>
    public static float Delta => Paused ? 0 : Step * scale;
    public static float UnscaledDelta => Step;

    /// <summary>The player's own seconds of this tick, however slow the world is; 0 in a pause.</summary>
    public static float PlayedDelta => Paused ? 0 : Step;

    /// <summary>Scaled seconds since the world began.</summary>
    public static float Time => (float)time;
    internal static double ExactTime => time;
    public static float UnscaledTime => (float)unscaled;

    /// <summary>The player's own seconds since the world began, however slow it was; a pause stops them.</summary>
    public static float PlayedTime => (float)played;

    /// <summary>Ticks since the world began.</summary>
    public static long Frame => frame;

    /// <summary>The local date and time, for luck, daily shops and news. Tests bring their own.</summary>
    public static DateTime Now => calendar?.Invoke() ?? DateTime.Now;
    public static void SetCalendar(Func<DateTime>? now) => calendar = now;

    internal static void Advance()
    {
        frame++;
        unscaled += 1 / 60.0;
        stepDelta = 0;                                              // until a step is taken: in a pause nothing pushes
        if (Paused) return;
        played += 1 / 60.0;
        time += scale / 60.0;
        owed += scale / 60.0;
    }

    /// <summary>True while game time asks for one more fixed step; takes it.</summary>
    internal static bool TakeFixedStep()
    {
        if (owed < 1e-9) return false;
        var step = Math.Min(owed, 1 / 60.0);
        owed -= step;
        stepDelta = (float)step;
        return true;
    }
}
