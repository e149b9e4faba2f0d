/// <summary>Where the player has gone down in the mission that he lost last. Who closes the game between two tries finds it again.</summary>
public partial class Brivor
{
    const string DefeatsKey = "Defeats";

    /// <summary>Food for more of them would fill the street.</summary>
    const int MostRemembered = 6;

    sealed record Lost(string Mission, float[] Places);

    /// <summary>Metres along the street of the mission that begins, the last one at the end.</summary>
    public IReadOnlyList<float> LostAt => Settings.GetRecord<Lost>(DefeatsKey) is { Places: { } places } lost && lost.Mission == Mission.Stage ? places : [];

    public void LoseAt(float place) => Settings.Set(DefeatsKey, Json.Write(new Lost(Mission.Stage, [.. LostAt.TakeLast(MostRemembered - 1), place])));

    public void ForgetDefeats()
    {
        if (LostAt.Count > 0) Settings.Delete(DefeatsKey);
    }
}
