/// <summary>Names an object that all players in a room have: one made over the network, or one that their scenes hold.</summary>
public sealed class NetworkView : Component
{
    /// <summary>The same for everybody.</summary>
    [SceneSet] public int Id;

    /// <summary>What its maker gave it.</summary>
    public object?[] Data { get; internal set; } = [];
    public bool IsMine => KQRelay.Client.IsMine(Id);

    protected override void OnCreated() => KQRelay.Here.Views.Add(this);
    protected override void OnDestroyed() => KQRelay.Forget(this);
}

/// <summary>Beside a network view: learns that the object was made over the network, by whomever.</summary>
public interface INetworkBorn { void Instantiated(NetworkView view); }

/// <summary>Beside a network view: its owner writes, all others read the same values in the same order.</summary>
public interface INetworkStream
{
    void Write(List<object?> values);
    void Read(object?[] values);
}

/// <summary>Beside a network view: answers calls of other players. It knows which names may be called.</summary>
public interface INetworkCalls { void Called(string method); }
