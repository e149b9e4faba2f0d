/// <summary>Base of scene components that spawn into a pool named in the scene.</summary>
public class MivolPoolBase : MivolBehaviour
{
    [SceneSet] public string poolName = MivolPoolPoolKit.MIVOLPOOL;

    public SceneObject? Spawn(SceneObject? gameObject) =>
        gameObject.IsGone() ? null : Pools.Get(poolName).Spawn(gameObject, pos, gameObject.Transform.LocalRotation);

    public Transform? Spawn(Transform? tra) => Spawn(tra.OrNull()?.Object)?.Transform;

    public void Despawn(Transform tra, float delay = 0)
    {
        var pool = Pools.Get(poolName);
        if (tra.Object.Active && pool.IsSpawned(tra.Object)) pool.Despawn(tra.Object, delay);
    }

    public void Despawn(SceneObject gameObject) => Despawn(gameObject.Transform);
    public void DespawnTarget(SceneObject gameObject) => Despawn(gameObject);

    /// <summary>Takes an object of the scene in as an instance of the template of its name.</summary>
    public void poolAdd(Transform tra) => Pools.Get(poolName).Adopt(tra.Object);
}
