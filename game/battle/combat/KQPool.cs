using System.Numerics;

/// <summary>The effects of the fight.</summary>
public static partial class KQPool
{
    const float SecondsShown = 10;

    /// <summary>Shows an effect of the folder Fx at a place.</summary>
    public static SceneObject? spawnFx(string fileName, Vector3 position) =>
        MivolPoolPoolKit.spawn(ModelAssets.Effect(fileName), position, SecondsShown);
}
