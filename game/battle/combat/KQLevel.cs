/// <summary>What the level of a thing and the player's difficulty do to the numbers.</summary>
public static class KQLevel
{
    const int HighestTier = 5;

    /// <summary>Comes from a stored profile: kept within the tiers that exist.</summary>
    static int Tier => Math.Min(Me.Difficulty, (byte)HighestTier);

    /// <summary>Levels open things; they don't scale them.</summary>
    public static float levelRate(uint level) => 1;
    public static float levelRate(int level) => 1;

    /// <summary>Health of bosses.</summary>
    public static float DifficultyRate => MathF.Pow(1.25f, Tier);

    /// <summary>Health of everybody else whom the tier makes stronger.</summary>
    public static float HealthRate => MathF.Pow(1.8f, Tier);

    /// <summary>What enemies hit with, and what armour keeps off.</summary>
    public static float DamageRate => MathF.Pow(1.6f, Tier);
}
