namespace Engine;

/// <summary>
/// A repeatable source of chance. What can change the game draws from <see cref="Game"/>; pictures and sounds draw from
/// <see cref="Looks"/>, so that a muted or unseen run changes nothing.
/// </summary>
public sealed class Chance(ulong seed)
{
    [WorldState] static Chance game = new(1), looks = new(2);

    public static Chance Game => game;
    public static Chance Looks => looks;

    internal static void Seed(int seed)
    {
        game = new Chance((ulong)seed * 2 + 1);
        looks = new Chance((ulong)seed * 2 + 2);
    }

    const ulong Step = 0x9E3779B97F4A7C15;

    // Mixed, or neighbouring seeds would draw the same numbers a little later and play nearly the same game.
    ulong state = Mix(seed * Step + 0x1234567);

    ulong Next() => Mix(state += Step);

    static ulong Mix(ulong z)
    {
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    /// <summary>At least 0, below 1.</summary>
    public float Value => (Next() >> 40) * (1f / (1 << 24));

    /// <summary>At least <paramref name="from"/>, below <paramref name="to"/>.</summary>
    public int Range(int from, int to) => to <= from ? from : from + (int)(Next() % (ulong)((long)to - from));
    public float Range(float from, float to) => from + (to - from) * Value;

    public Vector2 InCircle()
    {
        var angle = Value * MathF.Tau;
        return MathF.Sqrt(Value) * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }

    public Vector3 OnSphere()
    {
        var y = Range(-1f, 1f);
        var angle = Value * MathF.Tau;
        var flat = MathF.Sqrt(1 - y * y);
        return new Vector3(flat * MathF.Cos(angle), y, flat * MathF.Sin(angle));
    }

    public Vector3 InSphere() => OnSphere() * MathF.Cbrt(Value);

    /// <summary>A new source that depends on this one: for shuffles that are freshly seeded each time.</summary>
    public Chance Fork() => new(Next());
}
