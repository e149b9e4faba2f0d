/// <summary>A blade rolls down the street, from one edge of the picture to the other, and stops for nobody.</summary>
public class SawBlade : Peril
{
    /// <summary>Seconds for which its lane is shown, metres a second, and degrees that it turns in one.</summary>
    const float Announced = 1.3f, Speed = 9, Spin = 720;

    /// <summary>Metres: from the middle of the picture to where it comes and goes, and half of what it cuts.</summary>
    const float Outside = 11, Cuts = .85f;

    /// <summary>Metres that the sign of the lane is long by itself.</summary>
    const float Drawn = 14;

    [SceneSet(Needed = true)] public SceneObject? Blade;

    /// <summary>The part of it that turns.</summary>
    [SceneSet(Needed = true)] public Transform? Wheel;

    protected override IEnumerator Come(KQShellHero hero)
    {
        var side = Chance.Game.Value < .5f ? -1 : 1;
        var way = -side * Vector3.UnitX;
        var from = Ground.Nearest(hero.PositionFeet) with { X = Battle.cameraPrisoner!.Transform.Position.X + side * Outside };
        BossSigns.Lane("FxWayWanring_Big", from, way, 2 * Outside, Drawn);
        KQAudio.Play3D(hero.Position, "chainsaw_attack", 1);
        yield return new WaitSeconds(Announced);
        var sparks = KQPool.spawnFx("FX_BladeSparks", from);
        Blade!.SetActive(true);
        HashSet<KQShell> cut = [];
        for (var rolled = 0f; rolled < 2 * Outside; rolled += Speed * Clock.Delta)
        {
            var place = Blade.Transform.Position = from + way * rolled;
            Wheel!.LocalEuler = new(0, 0, side * Spin * rolled / Speed);
            sparks?.Transform.Position = place;
            Strike(place, unit => Within(place, unit, Cuts) && cut.Add(unit), KQMControl.Type.repel);
            yield return null;
        }
        Blade.SetActive(false);
        if (sparks != null) MivolPoolPoolKit.despawn(sparks);
    }
}
