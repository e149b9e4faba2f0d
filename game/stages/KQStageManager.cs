/// <summary>The script of a stage.</summary>
public abstract partial class KQStageManager : Component
{
    /// <summary>Every enemy that may carry loot, in the order in which they come: their places are the drop indices.</summary>
    public virtual IReadOnlyList<KQModel.Minion> MinionsWillDropItem => [];

    /// <summary>The way out, while it is open: companions walk to it.</summary>
    public MivolEventCollider? TheTrigger { get; protected set; }
}
