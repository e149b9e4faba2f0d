/// <summary>Something on the ground that a hero collects by touching it.</summary>
public partial class KQItemDrop : Component;

/// <summary>A piece of equipment on the ground.</summary>
public partial class KQItemDropInventory : KQItemDrop
{
    public IKQMInventory? item { get; private set; }

    public void initialize(IKQMInventory item) => this.item = item;
}
