/// <summary>Where the player went down in the mission that he lost last, and how often in a row. Who closes the game between two tries finds it again.</summary>
public partial class Brivor
{
    string DefeatKey => OfAccount("Defeat");

    /// <param name="Place">Metres along the street.</param>
    public sealed record Defeat(string Mission, float Place, int Times);

    /// <summary>None where he hasn't lost, or has won since.</summary>
    public Defeat? LastDefeat => Settings.GetRecord<Defeat>(DefeatKey) is { } last && last.Mission == Mission.Stage ? last : null;

    public void LoseAt(float place) => Settings.Set(DefeatKey, Json.Write(new Defeat(Mission.Stage, place, (LastDefeat?.Times ?? 0) + 1)));

    public void ForgetDefeat()
    {
        if (LastDefeat != null) Settings.Delete(DefeatKey);
    }
}
