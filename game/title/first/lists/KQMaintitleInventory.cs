/// <summary>The player's items of some categories, the newest first.</summary>
public abstract class KQMaintitleInventory<C> : KQMaintitleContainerScroll<KQBackendDataItem, C> where C : KQMaintitleCellScrollLeaning
{
    ItemCategory[] _slots = [];

    public ItemCategory[] slots => _slots;
    protected override KQBackendDataItem[] getDatasWhenRefresh => KQMaintitleInventoryPopGrid.items(_slots);

    public bool equal(ItemCategory[] slots) => _slots.SequenceEqual(slots);

    /// <summary>Tells whether that changed anything.</summary>
    public virtual bool slotPick(ItemCategory[] slots)
    {
        if (equal(slots)) return false;
        _slots = slots;
        refresh();
        return true;
    }
}
