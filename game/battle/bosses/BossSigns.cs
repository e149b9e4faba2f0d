using System.Numerics;

/// <summary>Tells the player where a boss will strike, in the size of the blow.</summary>
public static class BossSigns
{
    /// <summary>Metres above the street. The effect's own radius is 1.</summary>
    const float AboveGround = .03f;

    /// <summary>A circle on the ground under a place.</summary>
    public static void Circle(Vector3 place, float radius, float seconds)
    {
        var ground = Ground.Nearest(place).Y + AboveGround;
        if (MivolPoolPoolKit.spawn(ModelAssets.Effect("FX_DangerCircle_StandardScale"), place with { Y = ground }, seconds) is { } circle)
            circle.Transform.LocalScale = new(radius);
    }
}
