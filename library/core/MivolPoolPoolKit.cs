using MIVOL;

/// <summary>
/// Spawning and despawning for the whole game: a limited pool that every scene has, and an unlimited one for interface
/// cells and whatever else must never be refused.
/// </summary>
public class MivolPoolPoolKit
{
    public const string MIVOLPOOL = "MIVOL";
    const string Unlimited = "UnLimitedPool";

    const float StandardLifetime = 10;                              // seconds

    public static Pool Pool => Pools.Get(MIVOLPOOL);
    public static Pool PoolUi => Pools.GetOrMake(Unlimited);

    /// <summary>Without a lifetime above 0 the instance stays until somebody despawns it. A parent resets its place.</summary>
    public static SceneObject? spawn(SceneObject? prefab, Vector3 position = default, float despawnAfter = StandardLifetime, Transform? parent = null, bool limited = true)
    {
        if (prefab.IsGone()) return null;
        var pool = limited ? Pool : PoolUi;
        var instance = pool.Spawn(prefab, position, prefab.Transform.LocalRotation, parent?.Object);
        if (instance == null) return null;
        if (parent != null) Utility.RestTransform(instance.Transform);
        if (despawnAfter > 0) pool.Despawn(instance, despawnAfter);
        return instance;
    }

    public static T? spawn<T>(T? prefab, Vector3 position = default, float despawnAfter = StandardLifetime, Transform? parent = null, bool limited = true)
        where T : Component =>
        prefab.IsGone() ? null : spawn(prefab.Object, position, despawnAfter, parent, limited)?.Get<T>();

    /// <summary>Leaves one idle instance, so that the first spawn in a fight is quick.</summary>
    public static void PreSpawn(SceneObject? prefab)
    {
        if (prefab.IsAlive()) Pool.WarmUp(prefab);
    }

    /// <summary>True when a pool took the object back, or when there is none. Otherwise it is switched off and stays.</summary>
    public static bool despawn(SceneObject? spawned)
    {
        if (spawned.IsGone()) return true;
        spawned.SetActive(false);
        foreach (var pool in (ReadOnlySpan<Pool>)[Pool, PoolUi])
        {
            if (!pool.IsSpawned(spawned)) continue;
            pool.Despawn(spawned);
            return true;
        }
        return false;
    }

    public static void despawnOrDestory(SceneObject? target)
    {
        if (!despawn(target)) target!.Destroy();
    }
}
