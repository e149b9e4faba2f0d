/// <summary>Something on the ground that a hero collects by touching it.</summary>
public partial class KQItemDrop : Component
{
    public virtual void pickup(KQItemCollector collector) => throw new NotImplementedException();
}

public class KQItemDropCash : KQItemDrop;

/// <summary>A piece of equipment on the ground.</summary>
public partial class KQItemDropInventory : KQItemDropCash
{
    public IKQMInventory? Item { get; private set; }

    public void initialize(IKQMInventory item) => Item = item;
}

public abstract class KQItemDropHealth : KQItemDrop;

/// <summary>What of a hero touches pickups.</summary>
public class KQItemCollector : MivolHVSAction
{
    public sealed class PickedArgs : EventArgs
    {
        public KQItemDrop ItemDrop { get; internal set; } = null!;
    }

    [SceneSet] public KQShellHero? shell;
    [SceneSet] public MivolHVSConditionCollider? conditionCollider;

    public event Action<KQItemCollector, PickedArgs> Picked = delegate { };
}
