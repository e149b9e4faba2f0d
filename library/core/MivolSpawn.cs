/*
 * Spawns and returns pooled objects on a delay that starts when the component is enabled. A spawn
 * must pass a chance draw and an optional probe; null tells the caller, such as the damage number
 * variant, that nothing came out. The despawner looks only in the pool its own poolName names, so
 * that must match the spawner's.
 */
using MIVOL;

/// <summary>Spawns a template at its own place, some time after it was switched on.</summary>
public class MivolSpawn : MivolPoolBase
{
    [SceneSet] public SceneObject? prefab;

    /// <summary>Whatever this probe finds forbids the spawn.</summary>
    [SceneSet] public MivolPhysicsCast? phyiscsCast;
    [SceneSet] public bool chooseInChildren, beChild, worldRotationFit;
    [SceneSet] public float probability = 1, delay;

    protected override void OnEnabled() => CallLater(nameof(execute), delay);

    public virtual SceneObject? execute()
    {
        // With probability 0.25, a draw of 0.3 ends here and one of 0.2 goes on.
        if (probability < Chance.Game.Value) return null;
        if (phyiscsCast.IsAlive())
        {
            phyiscsCast.update();
            if (phyiscsCast.colliders.Length > 0) return null;
        }
        if (Spawn(chooseInChildren ? ChooseChild() : prefab) is not { } spawned) return null;
        spawned.Transform.Position = pos;
        if (worldRotationFit) spawned.Transform.Rotation = Transform.Rotation;
        if (beChild) spawned.Transform.SetParent(Transform);
        return spawned;
    }

    /// <summary>
    /// Draws only among children that are active in the template. getChildren also overwrites the
    /// inherited children field with the template's children.
    /// </summary>
    SceneObject? ChooseChild() =>
        prefab.IsGone() ? null : Utility.choose([.. getChildren(prefab.Transform).Where(child => child.Object.ActiveSelf)])?.Object;
}

/// <summary>Spawns a damage number.</summary>
public class MivolSpawnBoucingNumber : MivolSpawn
{
    const float SecondsShown = 3;

    [SceneSet] public int damage;

    public override SceneObject? execute()
    {
        if (base.execute() is not { } spawned) return null;
        spawned.Get<MivolBoucingNumber>()?.setup(damage, Transform);
        Pools.Get(poolName).Despawn(spawned, SecondsShown);
        return spawned;
    }
}

/// <summary>Gives its target, or itself, back to the pool some time after it was switched on.</summary>
public class MivolDespawn : MivolPoolBase
{
    [SceneSet] public SceneObject? targetToDespawn;
    [SceneSet] public float delay;

    protected override void OnCreated()
    {
        base.OnCreated();
        targetToDespawn ??= Object;
    }

    protected override void OnEnabled()
    {
        // Drops a call still pending from an earlier enabling, so the delay counts from the latest
        // one.
        CancelCalls();
        CallLater(nameof(despawn), delay);
    }

    void despawn()
    {
        // Despawn does nothing when the target is inactive or was not spawned from that pool.
        if (targetToDespawn.IsAlive()) Despawn(targetToDespawn.Transform);
    }
}
