/// <summary>All items of the bag's present kind at once: to find one, or to sell many.</summary>
public class KQMaintitleInventoryPopGrid : KQMaintitleContainer<KQBackendDataItem, KQMaintitleInventoryCellPopFinding>
{
    [SceneSet] public KQMaintitleEquipment? _equipmentManager;
    [SceneSet] public Label? _number;
    [SceneSet] public SceneObject? _tabSell, _tabCancel, _btnSell;
    [SceneSet] public KQMaintitleTopbar? _topbar;

    /// <summary>
    /// Holds cells, not items, and the cells are pooled. A mark therefore means something only
    /// until the next refresh.
    /// </summary>
    readonly List<KQMaintitleInventoryCellPopFinding> _forSell = [];
    bool _showSellButton;

    /// <summary>
    /// OnEnabled here replaces the base one, which refreshes on every showing. The grid keeps its
    /// cells when reopened unless something has set this to true again.
    /// </summary>
    public bool needRefresh = true;

    /// <summary>
    /// LoadAll waits a frame whenever (i + 1) % this is 0, so with 1 a single cell comes each
    /// frame. It must not be 0, as it is a divisor.
    /// </summary>
    protected override uint cellsCountOnceWhenSpawned => 1;

    /// <summary>The player's items of these categories, the newest first.</summary>
    public static KQBackendDataItem[] items(ItemCategory[] slots) =>
        [.. Me.Inventory.Where(item => !string.IsNullOrEmpty(item.ObjectId) && Belongs(item, slots)).Reverse()];

    /// <summary>Some categories are several at once, such as all costumes.</summary>
    public static bool Belongs(KQBackendDataItem item, IEnumerable<ItemCategory> slots) => item.GetModelData() is { } model
        && slots.Any(slot => (slot & model.slot) != 0);

    /// <summary>
    /// Without a manager there are no categories, so the list is empty and the number reads 0. The
    /// number is complete at once, while the cells still come in one by one.
    /// </summary>
    protected override KQBackendDataItem[] getDatasWhenRefresh
    {
        get
        {
            var all = items(_equipmentManager?.slots ?? []);
            _number?.Text = $"{all.Length}";
            return all;
        }
    }

    protected override void OnEnabled()
    {
        if (needRefresh) refresh();
        needRefresh = false;
    }

    /// <summary>The cells will show other items, so their marks go.</summary>
    public override void refresh()
    {
        // Goes first because the cells return to the pool and come back with other items. A mark
        // left over would sell whatever its cell holds by then.
        _forSell.Clear();
        base.refresh();
    }

    protected override KQMaintitleInventoryCellPopFinding cellInstantiate(int index)
    {
        var cell = base.cellInstantiate(index);
        // A cell from the pool may still wear the icon from its last use.
        cell.sellIcon?.SetActive(false);
        cell.item.apply(getData(index));
        // Taken off before it is added, since a reused cell may still have the handler. With two
        // of them one tap would mark and unmark at once.
        cell.Clicked -= onClick;
        cell.Clicked += onClick;
        return cell;
    }

    public void quickSell()
    {
        _showSellButton = !_showSellButton;
        _tabSell?.SetActive(!_showSellButton);
        _tabCancel?.SetActive(_showSellButton);
        _btnSell?.SetActive(_showSellButton);
    }

    void onClick(KQMaintitleCell tapped)
    {
        var cell = (KQMaintitleInventoryCellPopFinding)tapped;
        if (_showSellButton)
        {
            // Here the gun in his hand looks like the spare one.
            if (cell.item.data is { } item && KQMaintitleEquipment.isEquiped(item))
            {
                Hub.PopMessegeTopAndFade("裝備中的道具不能一起賣，請先卸下。");
                return;
            }
            // Remove tells whether the cell was marked. The first tap gets false, so the cell is
            // added and its icon shown; the second gets true, so the icon goes.
            var marked = _forSell.Remove(cell);
            if (!marked) _forSell.Add(cell);
            cell.sellIcon?.SetActive(!marked);
            return;
        }
        if (cell.item.data is { } found) _equipmentManager?.updateScrollTo(found);
        Object.SetActive(false);
    }

    public void sellAll()
    {
        // The profile is saved once after the loop, not for each item. refresh has to wait until
        // the loop is over, because it clears the very list that is being walked.
        foreach (var cell in _forSell)
            if (cell.item.data is { } item) KQMaintitleEquipment.sell(item);
        Hub.Backend.SaveUserData(delegate { });
        _topbar?.refresh();
        _equipmentManager?.Sold();
        refresh();
    }
}

public class KQMaintitleInventoryCellPopFinding : KQMaintitleCell
{
    [SceneSet] public KQMaintitleInventoryCell item = new();
    [SceneSet] public SceneObject? sellIcon, selected;
}
