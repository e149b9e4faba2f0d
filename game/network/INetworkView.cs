/// <summary>A unit that this game runs and that others may see.</summary>
public interface INetworkViewOrigin
{
    bool Exists { get; }
    InitializingData InitializingData { get; }
    SyncData Retrieve();
}

/// <summary>A copy of a unit that another player's game runs.</summary>
public interface INetworkViewHologram
{
    void Update(SyncData data);
    void Despawn();
}
