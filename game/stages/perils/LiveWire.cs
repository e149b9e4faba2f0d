/// <summary>Broken lamps hang on a live wire: its sparks run along the street, from lamp to lamp, through where the hero stands.</summary>
public class LiveWire : Peril
{
    /// <summary>Seconds: that a lamp crackles before its spark comes down, and from lamp to lamp.</summary>
    const float Crackles = 1.2f, Runs = .3f;

    /// <summary>Metres from lamp to lamp, and that a spark reaches on the ground.</summary>
    const float Between = 2.8f, Reach = 1.2f;
    const int Lamps = 5;

    /// <summary>Seconds that the dead lamps shine after the last spark. They stay on from the first one: flashes in so quick a row can make people ill.</summary>
    const float Glows = .12f;

    float powered;

    protected override void OnStart()
    {
        powered = StreetView.Main?.PoweredTo ?? float.PositiveInfinity;
        base.OnStart();
    }

    protected override IEnumerator Come(KQShellHero hero)
    {
        var way = Chance.Game.Value < .5f ? -1 : 1;
        var middle = hero.PositionFeet;
        StartRoutine(Light());
        for (var lamp = -Lamps / 2; lamp <= Lamps / 2 && InPlay; lamp++)
        {
            var place = middle + Vector3.UnitX * (way * Between * lamp);
            KQAudio.Play3D(place, "wireCrackles", 1);
            StartRoutine(Blow(place, "FX_LiveWire", Crackles, Reach, KQMControl.Type.hurt, "gunFireElectric"));
            yield return new WaitSeconds(Runs);
        }
        yield return new WaitSeconds(Crackles);
    }

    IEnumerator Light()
    {
        yield return new WaitSeconds(Crackles);
        StreetView.Main?.PoweredTo = float.PositiveInfinity;
        yield return new WaitSeconds((Lamps - 1) * Runs + Glows);
        StreetView.Main?.PoweredTo = powered;
    }
}
