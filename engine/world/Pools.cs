using System.Numerics;

namespace Engine;

/// <summary>Tells which life of a pooled instance is meant: after the instance was handed out again it is somebody else.</summary>
public readonly record struct LifeHandle(SceneObject? Instance, int Number)
{
    public bool IsSame => Instance.IsAlive() && Instance.LifeNumber == Number && Instance.Active;
}

/// <summary>Instances of templates that are used again and again. Pools end with their scene; every scene has the pool "MIVOL".</summary>
public static class Pools
{
    public const string Standard = "MIVOL";

    /// <summary>The pool of that name; an unknown name throws.</summary>
    public static Pool Get(string name) => throw new NotImplementedException();
    public static Pool GetOrMake(string name) => throw new NotImplementedException();
    public static bool Exists(string name) => throw new NotImplementedException();

    internal static void Clear() { }
}

public sealed class Pool
{
    public SceneObject? Spawn(SceneObject template, Vector3 position, Quaternion rotation, SceneObject? parent = null) => throw new NotImplementedException();

    /// <summary>Takes the instance back now or after that many scaled seconds; a later life of it is not touched.</summary>
    public void Despawn(SceneObject instance, float afterSeconds = 0) => throw new NotImplementedException();
    public bool IsSpawned(SceneObject instance) => throw new NotImplementedException();

    /// <summary>How many instances a template may have at a time; none without a limit.</summary>
    public void Limit(SceneObject template, int? most) => throw new NotImplementedException();

    /// <summary>Takes an existing object in as an instance of the template of its name, despawned at once.</summary>
    public void Adopt(SceneObject existing) => throw new NotImplementedException();

    /// <summary>Leaves one idle instance of the template, so that the first spawn in a fight is quick. Runs no hooks.</summary>
    public void WarmUp(SceneObject template) => throw new NotImplementedException();
}
