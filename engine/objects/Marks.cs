namespace Engine;

/// <summary>
/// A field that a scene or template sets. Copies of the object take it over, and the workbench checks it:
/// <see cref="Needed"/> fields must be set, arrays must hold at least <see cref="Minimum"/> entries.
/// On a class: its instances are scene data and are copied with the component that holds them.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class SceneSetAttribute : Attribute
{
    public bool Needed { get; init; }
    public int Minimum { get; init; }
}

/// <summary>
/// A static field that belongs to one run of the world. Starting a world empties a collection, calls the static method
/// named by <see cref="Reset"/>, or else gives the field back the value that it had when its class was loaded.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WorldStateAttribute : Attribute
{
    public string? Reset { get; init; }
}

/// <summary>A static field that outlives worlds on purpose, and why that changes no game: it depends on types alone, or on the program's start.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeptAttribute(string why) : Attribute
{
    public string Why { get; } = why;
}

/// <summary>When a component's frame update runs among the others. Within a group the order of enabling counts.</summary>
public enum Turn { Early, Normal, Camera, Background }

[AttributeUsage(AttributeTargets.Class)]
public sealed class TakesTurnAttribute(Turn turn) : Attribute
{
    public Turn Turn { get; } = turn;
}
