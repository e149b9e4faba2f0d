/// <summary>Tells the player where somebody or something will strike, in the size of the blow.</summary>
public static class DangerSigns
{
    /// <summary>Metres above the street. The effect's own radius is 1.</summary>
    const float AboveGround = .03f;

    /// <summary>Metres: how far a lane may lie beside the street, and in which steps it is shortened.</summary>
    const float Rim = .6f, Step = .25f;

    /// <summary>A circle on the ground under a place.</summary>
    public static void Circle(Vector3 place, float radius, float seconds)
    {
        var ground = Ground.Nearest(place).Y + AboveGround;
        if (MivolPoolPoolKit.spawn(ModelAssets.Effect("FX_DangerCircle_StandardScale"), place with { Y = ground }, seconds) is { } circle)
            circle.Transform.LocalScale = new(radius);
    }

    /// <summary>What can reach nobody in the street is left out: there it would only cover the picture.</summary>
    public static bool Reaches(Vector3 place, float radius) => ((Ground.Nearest(place) - place) with { Y = 0 }).Length() <= radius;

    /// <summary>The way that somebody will run, as a lane from his feet. It ends at the street's edge, where he is stopped, too.</summary>
    /// <param name="drawn">Metres that the effect is long by itself.</param>
    /// <param name="wider">Than the effect is by itself.</param>
    public static SceneObject? Lane(string effect, Vector3 feet, Vector3 way, float length, float drawn, float wider = 1)
    {
        if (KQPool.spawnFx(effect, feet) is not { } lane) return null;
        way = (way with { Y = 0 }).Unit();
        while (length > 1 && BesideStreet(feet + way * length)) length -= Step;
        lane.Transform.LookAt(lane.Transform.Position + way);
        lane.Transform.LocalScale = new(wider, 1, length / drawn);
        return lane;
    }

    static bool BesideStreet(Vector3 place) => MathF.Abs(Ground.Nearest(place).Z - place.Z) > Rim;
}
