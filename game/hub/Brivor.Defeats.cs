/// <summary>Where the player went down in the mission that he lost last, each time since he has won. Who closes the game between two tries finds it again.</summary>
public partial class Brivor
{
    string DefeatKey => OfAccount("Defeat");

    /// <summary>Metres along the street, and between which walls the fight was.</summary>
    public readonly record struct Fall(float Place, float Left = float.NegativeInfinity, float Right = float.PositiveInfinity);

    /// <param name="Falls">The last one at the end.</param>
    public sealed record Defeat(string Mission, Fall[] Falls);

    /// <summary>As older versions wrote it: without walls, and the oldest only the last place and how often.</summary>
    sealed record OlderDefeat(string Mission, float Place, float[]? Earlier, int Times)
    {
        public Defeat Now => new(Mission, [.. (Earlier ?? Enumerable.Repeat(Place, Math.Max(0, Times - 1))).Append(Place).Select(place => new Fall(place))]);
    }

    /// <summary>None where he hasn't lost, or has won since.</summary>
    public Defeat? LastDefeat
    {
        get
        {
            var last = Settings.GetRecord<Defeat>(DefeatKey);
            if (last is { Falls: null }) last = Settings.GetRecord<OlderDefeat>(DefeatKey)!.Now;
            return last?.Mission == Mission.Stage ? last : null;
        }
    }

    public void LoseAt(Fall fall) => Settings.Set(DefeatKey, Json.Write(new Defeat(Mission.Stage, [.. LastDefeat?.Falls ?? [], fall])));

    public void ForgetDefeat()
    {
        if (LastDefeat != null) Settings.Delete(DefeatKey);
    }
}
