/// <summary>What the level of a thing and the player's difficulty do to the numbers.</summary>
public static class KQLevel
{
    const int HighestTier = 5;
    const double HealthPerTier = 1.8;

    /// <summary>
    /// Comes from a stored profile: kept within the tiers that exist. 1-1 lends every hero the things of a first evening, also
    /// who is bought much later, so it is fought on the first tier.
    /// </summary>
    public static int Tier => Hub.Mission.Stage == nameof(KQModel.Stage.story0001) ? 0 : Math.Min(Me.Difficulty, (byte)HighestTier);

    /// <summary>Levels open things; they don't scale them.</summary>
    public static float levelRate(uint level) => 1;
    public static float levelRate(int level) => 1;

    /// <summary>Health of bosses.</summary>
    public static float DifficultyRate => MathF.Pow(1.25f, Tier);

    /// <summary>Health of everybody else whom the tier makes stronger.</summary>
    public static float HealthRate => (float)Math.Pow(HealthPerTier, Tier);

    /// <summary>The same in whole points. Floats alone would lose one: 1500 in the third tier are 4860, not 4859.</summary>
    public static int Health(float inFirstTier) => (int)(float)(Math.Pow(HealthPerTier, Tier) * inFirstTier);

    /// <summary>What enemies hit with, and what armour keeps off.</summary>
    public static float DamageRate => MathF.Pow(1.6f, Tier);
}
