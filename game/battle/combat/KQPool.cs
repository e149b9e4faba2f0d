using System.Numerics;

/// <summary>The effects of the fight.</summary>
public static partial class KQPool
{
    public static SceneObject? spawnFx(string fileName, Vector3 position) => throw new NotImplementedException();
}
