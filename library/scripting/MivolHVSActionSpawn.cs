/*
 * Spawns instances of a template from a named pool, tells conditions whether that worked, and
 * hands objects back to the pool. A run clears the last result, lets Make fetch an instance,
 * renames it, sends onSucceed or onFail and then sets the timer that removes it. The derived
 * spawners reuse that run: one picks the template before it, the others set a velocity after it,
 * so onSucceed is sent before the throw. The steps share their state through prefab and spawned.
 */
using MIVOL;

public class MivolHVSActionPoolBase : MivolHVSAction
{
    [SceneSet] public SceneObject? prefab;
    [SceneSet] public string pool = MivolPoolPoolKit.MIVOLPOOL;
}

/// <summary>Spawns its template from a pool, at its own place unless the scene says otherwise.</summary>
public class MivolHVSActionSpawn : MivolHVSActionPoolBase
{
    [SceneSet] public bool beChild, positionFit = true, rotationFit, instantiateIfNoPool;
    [SceneSet] public string rename = "";

    /// <summary>Seconds; 0 or less lets the instance stay.</summary>
    [SceneSet] public float despawnAfter = 1;
    [SceneSet] public MivolHVSCondition? onSucceed, onFail;

    public Transform? spawned { get; private set; }

    public SceneObject? spawn(SceneObject template)
    {
        prefab = template;
        _execute();
        return spawned?.Object;
    }

    public override void _execute()
    {
        // Cleared first, so that a failed run can't pass off the previous instance as its own,
        // neither to spawn nor to the subclasses that throw.
        spawned = null;
        base._execute();
        if (prefab.IsAlive()) spawned = Make(prefab)?.Transform;
        if (spawned == null)
        {
            send(onFail);
            return;
        }
        if (rename != "") spawned.Object.Name = rename;
        send(onSucceed);
        if (despawnAfter <= 0) return;
        // Asked again because Make may have made a plain copy for lack of a pool; such a copy is
        // destroyed after the same delay.
        if (Pools.Exists(pool)) Pools.Get(pool).Despawn(spawned.Object, despawnAfter);
        else
        {
            Log.Warning("!canPooling", Transform);
            spawned.Object.Destroy(despawnAfter);
        }
    }

    SceneObject? Make(SceneObject template)
    {
        if (Pools.Exists(pool))
        {
            var position = positionFit ? Transform.Position : template.Transform.Position;
            var rotation = rotationFit ? Transform.Rotation : template.Transform.Rotation;
            template.Transform.Position = position;
            return Pools.Get(pool).Spawn(template, position, rotation, beChild ? Object : null);
        }
        Log.Warning($"there is no pool \"{pool}\"", Transform);
        return instantiateIfNoPool ? template.Copy() : null;
    }
}

public class MivolHVSActionSpawnRandom : MivolHVSActionSpawn
{
    [SceneSet(Minimum = 1)] public SceneObject[] prefabs = [];

    public override void _execute()
    {
        prefab = Utility.RandomChoose(prefabs);
        base._execute();
    }
}

/// <summary>Spawns a body and throws it, in the direction that the action faces.</summary>
public class MivolHVSActionSpawnRigid : MivolHVSActionSpawn
{
    [SceneSet] public Vector3 velocityInit, noise;

    public override void _execute()
    {
        base._execute();
        if (spawned != null) Throw(spawned);
    }

    protected virtual void Throw(Transform thrown)
    {
        if (thrown.Object.GetBelow<Body>() is { } body) body.Velocity = Velocity();
    }

    protected Vector3 Velocity() => Velocity(Transform, velocityInit, noise);

    /// <summary>
    /// Each axis has its own draw, and the sum is turned from local to world axes: velocityInit (0,
    /// 0, 10), noise (2, 0, 0) and a first draw of 0.5 give (1, 0, 10) before turning.
    /// </summary>
    internal static Vector3 Velocity(Transform from, Vector3 velocityInit, Vector3 noise) =>
        from.DirectionToWorld(velocityInit + noise * new Vector3(Chance.Game.Value, Chance.Game.Value, Chance.Game.Value));
}

public class MivolHVSActionSpawnProjectile : MivolHVSActionSpawnRigid
{
    /// <summary>
    /// Replaces the base throw completely, so an instance without a MivolTemplateProjectile gets no
    /// velocity here. The projectile's rigid must be set; it has its velocity before initialize
    /// runs.
    /// </summary>
    protected override void Throw(Transform thrown)
    {
        if (thrown.Get<MivolTemplateProjectile>() is not { } projectile) return;
        projectile.rigid!.Velocity = Velocity();
        projectile.initialize();
    }
}

public class MivolHVSActionDespawn : MivolHVSActionPoolBase
{
    public void despawn(SceneObject target)
    {
        prefab = target;
        _execute();
    }

    public override void _execute()
    {
        // Only what this pool has spawned goes back; anything else is left as it is.
        if (prefab.IsAlive() && Pools.Exists(pool) && Pools.Get(pool).IsSpawned(prefab)) Pools.Get(pool).Despawn(prefab);
    }
}
