/// <summary>Something rolls down the street, from one edge of the picture to the other, and stops for nobody. Its lane is shown before it comes, and ahead of it until it has gone.</summary>
public abstract class Runaway : Peril
{
    /// <summary>Seconds from the sign of its lane until it comes.</summary>
    const float Announced = 1.3f;

    /// <summary>Metres: from the middle of the picture to where it comes and goes, that the sign of the lane is long by itself, and half of its width.</summary>
    const float Outside = 11, Drawn = 14, HalfLane = 1;

    const string Trail = "FX_BladeSparks";

    [SceneSet(Needed = true)] public SceneObject? Body;

    /// <summary>Heard from where it is, as long as it rolls.</summary>
    [SceneSet] public AudioSource? Rolling;

    /// <summary>From where it comes: -1 is the left. What bears letters always does, since nobody could read them mirrored.</summary>
    protected virtual int Side => Chance.Game.Value < .5f ? -1 : 1;

    /// <summary>Metres a second, and half of what it hits.</summary>
    protected abstract float Speed { get; }
    protected abstract float Hits { get; }
    protected abstract string Sound { get; }

    /// <summary>What is heard of whom it hits.</summary>
    protected abstract string Knock { get; }

    /// <summary>It has come so many metres, to the left if negative.</summary>
    protected virtual void Rolled(float way) { }

    protected override IEnumerator Come(KQShellHero hero)
    {
        EventLog.Write($"the {GetType().Name} comes");
        var side = Side;
        var way = -side * Vector3.UnitX;
        var from = Ground.Nearest(hero.PositionFeet) with { X = Edge(side) };
        var lane = DangerSigns.Lane("FX_RunawayLane", from, way, 2 * Outside, Drawn, Hits / HalfLane);
        KQAudio.Play3D(hero.Position, Sound, 1);
        yield return new WaitSeconds(Announced);
        if (!InPlay)
        {
            MivolPoolPoolKit.despawn(lane);
            yield break;
        }
        // Whoever has run towards it meanwhile doesn't see it appear.
        from.X = side < 0 ? MathF.Min(from.X, Edge(side)) : MathF.Max(from.X, Edge(side));
        var trail = KQPool.spawnFx(Trail, from);
        Body!.SetActive(true);
        Rolling?.Volume = Hub.SoundEffectVolume.Value;
        Rolling?.Play();
        HashSet<KQShell> hit = [];
        for (var rolled = 0f; rolled < 2 * Outside || InPicture(Body.Transform.Position); rolled += Speed * Clock.Delta)
        {
            var place = Body.Transform.Position = from + way * rolled;
            Rolled(-side * rolled);
            trail?.Transform.Position = place;
            lane?.Transform.Position = place;
            lane?.SetActive(InPlay);                                // it hurts nobody in a talk
            var before = hit.Count;
            Strike(place, unit => Within(place, unit, Hits) && hit.Add(unit), KQMControl.Type.repel);
            if (hit.Count > before) KQAudio.Play3D(place, Knock, 1);
            yield return null;
        }
        Body.SetActive(false);
        MivolPoolPoolKit.despawn(trail);
        MivolPoolPoolKit.despawn(lane);
    }

    /// <summary>The picture moves with the hero.</summary>
    static float Edge(int side) => Battle.cameraPrisoner!.Transform.Position.X + side * Outside;

    static bool InPicture(Vector3 place) => place.X > Edge(-1) && place.X < Edge(1);
}
