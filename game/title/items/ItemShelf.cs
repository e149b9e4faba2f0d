using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

namespace Halvemont.MobileGameBrivor.Maintitle2;

/// <summary>An item of the player with its entry in the catalogue.</summary>
public readonly record struct ItemCache(KQBackendDataItem Backend, IKQMInventory? Model);

/// <summary>
/// The player's items in pages, with tabs for their kinds, one of them in full, and the buttons for what can be done with it.
/// The item page and the picker are both built on it.
/// </summary>
[SceneSet]
public sealed class ItemShelf
{
    /// <summary>Items on a page; the empty cell comes first.</summary>
    public const int CountAPage = 14;

    [SceneSet] public Button? Confirm, OverWeight, Disarm, Sell, SellConfirm, CancelSellMode;
    [SceneSet] public SceneObject? DisableButton;

    /// <summary>Says that there is nothing of the kind, and where things come from.</summary>
    [SceneSet] public SceneObject? Nothing;
    [SceneSet] public Transform? CategoryGrouop, BagGroup;
    [SceneSet] public Tab? CategoryPrefab;
    [SceneSet] public CellSqureItem? ItemPrefab;
    [SceneSet] public PaggerController Pagger = new();
    [SceneSet] public InventoryDetail? InventoryDetail;
    [SceneSet] public List<SceneObject> HintsEquip = [];

    public IReadOnlyList<ItemCache> SortedInvetoryCache { get; private set; } = [];

    /// <summary>While it is on, a press chooses what is taken apart.</summary>
    public bool Selling
    {
        get => SellConfirm?.Object.ActiveSelf ?? false;
        set
        {
            SellConfirm?.Object.SetActive(value);
            CancelSellMode?.Object.SetActive(value);
        }
    }

    // What there is

    /// <summary>What counts most comes first: what is new, what the hero carries, what he may use.</summary>
    /// <param name="measure">What decides among equals before their rarity.</param>
    public void SortAllInventoryCache(Func<KQBackendDataItem, int> measure)
    {
        var fresh = Hub.NewItemsMark.Select(item => item.ObjectId).ToHashSet();
        var worn = Hub.CurrentHero.Slots.Select(slot => slot.ItemObjectId).ToHashSet();
        SortedInvetoryCache = [.. Me.Inventory.Select(item => new ItemCache(item, item.GetModelData()))
            .OrderByDescending(it => it.Model != null)
            .ThenByDescending(it => fresh.Contains(it.Backend.ObjectId))
            .ThenByDescending(it => worn.Contains(it.Backend.ObjectId))
            .ThenByDescending(it => KQMaintitleEquipment.poseRight(it.Model))
            .ThenByDescending(it => measure(it.Backend))
            .ThenByDescending(it => it.Model?.rare ?? 0)];
    }

    public KQBackendDataItem[] Items(ItemCategory mask) =>
        [.. SortedInvetoryCache.Where(it => it.Model is { } model && (model.slot & mask) != 0).Select(it => it.Backend)];

    /// <summary>Items without an identity can't be worn, sold or found again.</summary>
    public static void DropNameless() => Me.Inventory.RemoveAll(item => string.IsNullOrEmpty(item.ObjectId));

    public void ShowHints()
    {
        var wanted = !Me.Achievements.Contains(KQBackend.Achievement.tutorialEquipment);
        foreach (var hint in HintsEquip) hint.SetActive(wanted);
    }

    public static void Learned() => Me.Achievements.DistinctlyAdd(KQBackend.Achievement.tutorialEquipment);

    // What is seen

    /// <param name="fill">Sets the marks of a cell and what a press does; the first cell stands for no item.</param>
    public void RefreshItems(KQBackendDataItem[] items, Action redraw, Action<KQBackendDataItem?, CellSqureItem> fill)
    {
        var allpage = Math.Max(0, items.Length - 1) / CountAPage;
        Pagger.Page = Math.Clamp(Pagger.Page, 0, allpage);
        List<KQBackendDataItem?> page = [null, .. items.Skip(Pagger.Page * CountAPage).Take(CountAPage)];
        if (BagGroup != null && ItemPrefab != null) MIVOL.Utility.UIContainerRefresh(BagGroup, ItemPrefab, page, (item, cell) =>
        {
            cell.Clear();
            cell.Image?.Enabled = item != null;
            if (item?.GetModelData() is { } model)
            {
                cell.Show(model);
                if (cell.Image != null && !KQMaintitleEquipment.poseRight(model)) cell.Image.Colour = Colour.Black;
                cell.New?.SetActive(Hub.NewItemsMark.Contains(item));
            }
            fill(item, cell);
        });
        Pagger.Refresh(redraw, allpage);
        Nothing?.SetActive(items.Length == 0);
    }

    public void RefreshCategory(IEnumerable<ItemCategory> masks, ItemCategory chosen, Func<ItemCategory, string> name, Action<ItemCategory> choose)
    {
        if (CategoryGrouop == null || CategoryPrefab == null) return;
        MIVOL.Utility.UIContainerRefresh(CategoryGrouop, CategoryPrefab, [.. masks.Where(Me.Inventory.HasItem)], (mask, tab) =>
        {
            tab.Clear();
            tab.Chosen = mask == chosen;
            tab.New?.SetActive(Hub.HasNew(mask));
            tab.Text?.Text = name(mask);
            tab.Click = _ => choose(mask);
        });
    }

    /// <param name="weight">What the hero would carry with it.</param>
    public void RefreshButtons(KQBackendDataItem? item, long weight)
    {
        var usable = KQMaintitleEquipment.poseRight(item?.GetModelData());
        var tooHeavy = weight > Hub.CurrentHero.GetWeightCapacity();
        var offered = item != null && !Selling;
        Confirm?.Object.SetActive(offered && usable && !tooHeavy);
        OverWeight?.Object.SetActive(offered && usable && tooHeavy);
        DisableButton?.SetActive(offered && !usable);
        Disarm?.Object.SetActive(item == null && !Selling);
        Sell?.Object.SetActive(offered);
        CancelSellMode?.Object.SetActive(Selling);
    }
}
