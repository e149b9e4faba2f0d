/// <summary>Makes it for everybody in the room, which only the host can do.</summary>
public class MivolHVSActioniRelayInstantiate : MivolHVSActionInstantiate
{
    [SceneSet] public string? data;

    public override SceneObject? create(Vector3 position, Quaternion rotation, Transform? parent)
    {
        if (KQRelay.Here.Instantiate(prefab!.Name, position, rotation, ofRoom: true, data) is not { } made) return null;
        if (parent != null) made.Transform.SetParent(parent);
        if (life > 0) StartRoutine(End(made));
        return made.Object;
    }

    /// <summary>Each instance ends when its own time is over, whatever was made since.</summary>
    IEnumerator End(NetworkView made)
    {
        yield return new WaitSeconds(life);
        if (made.IsAlive()) KQRelay.Here.Destroy(made);
    }
}
