/// <summary>Where the player went down in the mission that he lost last, each time since he has won. Who closes the game between two tries finds it again.</summary>
public partial class Brivor
{
    string DefeatKey => OfAccount("Defeat");

    /// <param name="Place">Metres along the street, the last time.</param>
    /// <param name="Earlier">The same of the times before.</param>
    public sealed record Defeat(string Mission, float Place, float[]? Earlier = null)
    {
        public float[] Places() => [.. Earlier ?? [], Place];
    }

    /// <summary>None where he hasn't lost, or has won since.</summary>
    public Defeat? LastDefeat => Settings.GetRecord<Defeat>(DefeatKey) is { } last && last.Mission == Mission.Stage ? last : null;

    public void LoseAt(float place) => Settings.Set(DefeatKey, Json.Write(new Defeat(Mission.Stage, place, LastDefeat?.Places())));

    public void ForgetDefeat()
    {
        if (LastDefeat != null) Settings.Delete(DefeatKey);
    }
}
