using Theatre.Effects;

namespace Theatre;

/// <summary>
/// An effect on its object, by its name in the effect book. Showing the object starts it; when the object goes, what was
/// already in the air finishes.
/// </summary>
public sealed class Particles : View, IChecked
{
    [Kept("content brings it once, at program start")] static EffectBook? book;

    [WorldState] static LiveEffects? world, pages;
    [WorldState(Reset = nameof(Forget))] static readonly List<Particles> playing = [];

    [SceneSet] public string Effect = "";
    [SceneSet] public Colour StartColour = Colour.White;

    LiveEffects? stage;
    EffectId? id;

    static Particles() => Engine.World.Showing += TickAll;

    static void Forget() => playing.Clear();

    /// <summary>Content brings the book once, at program start.</summary>
    public static void Provide(EffectBook effects) => book = effects;

    /// <summary>Effects among the units, and those that belong to pages and are drawn with them. None before the first one plays.</summary>
    public static LiveEffects? World => world;
    public static LiveEffects? Pages => pages;

    /// <summary>Particles that live now.</summary>
    public int Count => id is { } i ? stage!.Particles(i) : 0;

    /// <summary>Seconds until a one-shot is over; infinite for loops, 0 for an unknown effect.</summary>
    public float Length => book?.Find(Effect)?.Length ?? 0;

    public bool Warns => book?.Find(Effect)?.Warns == true;

    protected override void OnEnabled()
    {
        playing.Add(this);
        Play();
    }

    protected override void OnDisabled()
    {
        playing.Remove(this);
        if (id is { } i) stage!.Release(i);
    }

    protected override void OnDestroyed()
    {
        if (id is { } i) stage!.Remove(i);
    }

    /// <summary>Begins anew.</summary>
    public void Play()
    {
        if (book == null || !Live) return;
        if (id is { } old) stage!.Remove(old);
        stage = Object.GetAbove<Canvas>() == null ? world ??= new(book) : pages ??= new(book, 64, 2048);
        id = stage.Spawn(Effect, Transform.Position);
        if (id == null && book.Find(Effect) == null) Log.Missing($"there is no effect \"{Effect}\"", this);
        Follow();
    }

    /// <summary>No new particles; what lives may finish.</summary>
    public void Stop()
    {
        if (id is { } i) stage!.Stop(i);
    }

    public void Emit(int count)
    {
        if (id is not { } running || !stage!.Lives(running)) Play();
        if (id is { } i) stage!.Emit(i, count);
    }

    public IEnumerable<string> Faults() => book != null && book.Find(Effect) == null ? [$"there is no effect \"{Effect}\""] : [];

    void Follow()
    {
        if (id is not { } i || !stage!.Lives(i)) return;
        stage.Move(i, Transform.Position, Transform.Rotation, Transform.Scale);
        stage.Tint(i, book!.Find(Effect)!.Tint * Plain(StartColour) * Plain(Colour));
        stage.Sort(i, Order);
    }

    static Vector4 Plain(Colour c) => new(c.R, c.G, c.B, c.A);

    internal static void TickAll()
    {
        foreach (var p in playing) p.Follow();
        for (var left = Clock.Delta; left > 0; left -= Clock.Step) world?.Advance(MathF.Min(left, Clock.Step));
        pages?.Advance();                                           // pages live on while the game stands
    }
}
