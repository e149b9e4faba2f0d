namespace Engine;

/// <summary>
/// Repeatable chance that is small enough to live in every effect and every note. It changes no game: that asks
/// <see cref="Chance.Game"/>.
/// </summary>
public struct Dice(uint seed)
{
    uint state = seed * 0x9E3779B9;

    /// <summary>The same for each playing of that name and take.</summary>
    public Dice(string name, int take) : this(Seed(name, take)) { }

    static uint Seed(string name, int take)
    {
        var seed = 2166136261;
        foreach (var letter in name) seed = (seed ^ letter) * 16777619;
        return (seed ^ (uint)(take + 1)) * 16777619;
    }

    /// <summary>At least 0, below 1.</summary>
    public float Next()
    {
        var z = state += 0x9E3779B9;
        z = (z ^ z >> 16) * 0x21F0AAAD;
        z = (z ^ z >> 15) * 0x735A2D97;
        z ^= z >> 15;
        return (z >> 8) * (1f / (1 << 24));
    }

    /// <summary>Between -1 and 1.</summary>
    public float Sway() => Next() * 2 - 1;

    /// <summary>A whole number from 0, below <paramref name="end"/>.</summary>
    public int Below(int end) => (int)(Next() * end);
}
