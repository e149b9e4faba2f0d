/// <summary>Somebody very large walks over the roofs and doesn't look where he steps.</summary>
public class GiantFoot : Peril
{
    /// <summary>Seconds: that his shadow grows, that he comes down, stands and lifts his foot.</summary>
    const float Announced = 1.5f, Falls = .14f, Stands = .8f, Rises = .6f;

    /// <summary>Metres: under his sole, from where the foot comes, and by which he misses whom he doesn't see.</summary>
    const float Sole = 1.9f, High = 13, Misses = 1.2f;

    /// <summary>Metres by which it is seen before those who are under it.</summary>
    const float Before = .8f;

    [SceneSet(Needed = true)] public SceneObject? Foot;

    protected override IEnumerator Come(KQShellHero hero)
    {
        var aside = Chance.Game.InSphere() * Misses;
        var place = Ground.Nearest(hero.PositionFeet + aside with { Y = 0 });
        KQAudio.Play3D(place, "fxEarthquakeLight", 1);
        KQPool.spawnFx("FX_FootShadow", place);
        yield return new WaitSeconds(Announced);
        if (!InPlay) yield break;
        Foot!.SetActive(true);
        var stands = place - Vector3.UnitZ * Before;
        for (var left = Falls; left > 0; left -= Clock.Delta)
        {
            Foot.Transform.Position = stands + Vector3.UnitY * (High * left / Falls);
            yield return null;
        }
        Foot.Transform.Position = stands;
        KQPool.spawnFx("FX_FootStep", place);
        KQAudio.Play3D(place, "fxEarthquakeHard", 1);
        Battle.ShakeCamera(Brivor.CameraShakingPatern.ziroruzRPG);
        Strike(place, unit => Within(place, unit, Sole), KQMControl.Type.blowaway);
        yield return new WaitSeconds(Stands);
        for (var up = 0f; up < Rises; up += Clock.Delta)
        {
            Foot.Transform.Position = stands + Vector3.UnitY * (High * up * up / (Rises * Rises));
            yield return null;
        }
        Foot.SetActive(false);
    }
}
