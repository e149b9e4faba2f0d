/// <summary>The wind comes down the street, takes everybody along who stands in it, and brings the roofs' loose tiles.</summary>
public class Gale : Peril
{
    /// <summary>Seconds: from the first leaves to the blast, and of the blast.</summary>
    const float Announced = 1.2f, Blows = 2.4f;

    /// <summary>Metres a second by which it shoves; metres from the hero from where it blows.</summary>
    const float Shoves = 2.6f, Before = 7;

    /// <summary>Of the tiles: how many, seconds that one falls, metres that it hits and by which it misses the hero.</summary>
    const int Tiles = 5;
    const float Falls = 1.1f, Hits = 1.3f, Misses = 2.2f;

    protected override IEnumerator Come(KQShellHero hero)
    {
        KQPool.spawnFx("FX_GustLeaves", hero.PositionFeet + Vector3.UnitX * Before);
        KQAudio.Play3D(hero.Position, "air_swing_strong", 1);
        yield return new WaitSeconds(Announced);
        KQPool.spawnFx("FX_Gust", hero.PositionFeet + Vector3.UnitX * Before);
        KQAudio.Play3D(hero.Position, "fxEarthquakeLight", 1);
        var thrown = 0;
        for (var blown = 0f; blown < Blows; blown += Clock.Delta)
        {
            if (!InPlay) yield break;
            foreach (var unit in Battle.teamHero.Alives.Concat(Battle.teamEnemy.Alives).OfType<KQShell>())
                unit.ccr?.Move(-Vector3.UnitX * (Shoves * Clock.Delta));
            if (thrown <= blown / Blows * Tiles)
            {
                thrown++;
                StartRoutine(Blow(hero.PositionFeet + Chance.Game.InSphere() * Misses, "FX_FallingTile", Falls, Hits, KQMControl.Type.hurt, "gunPush"));
            }
            yield return null;
        }
        yield return new WaitSeconds(Falls);
    }
}
