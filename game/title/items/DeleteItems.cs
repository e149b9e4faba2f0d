namespace Halvemont.MobileGameBrivor.MaintitleUI;

/// <summary>The player throws away what is too much.</summary>
public class DeleteItems : IInventoryCommand
{
    public const int InventoryLimited = KQBackendDataInventory.CountLimitaion;
    const string OvererCountWarning = "目前道具數量：{0}/{1}，超過上限；請先將多餘物品丟棄。";

    [WorldState(Reset = nameof(Renew))] static DeleteItems instance = new();
    static void Renew() => instance = new();

    public static DeleteItems Instance => instance;

    /// <summary>True when there is too much; the player has been told then.</summary>
    public bool CheckOvercountWarning()
    {
        var count = Me.Inventory.Count;
        if (count <= InventoryLimited) return false;
        Hub.PopMessegeFill(string.Format(null, OvererCountWarning, count, InventoryLimited), ShowDiscardUI, Hub.PopMessegeClear);
        return true;
    }

    public void ShowDiscardUI()
    {
        Hub.PopMessegeClear();
        if (Inventory.Instance is not { } picker) return;
        picker.Title?.Text = "選擇欲丟棄的道具";
        picker.Categories.Clear();
        picker.Categories.AddRange(ItemCategory.Action, ItemCategory.Body, ItemCategory.Slave);
        picker.Enter(this);
        picker.GoToEnd();                                           // one press picks a whole page: not the best things
        foreach (var hint in picker.Shelf.HintsEquip) hint.SetActive(false);    // a beginner's arrows don't lead to throwing away
    }

    public bool Multiple => true;

    /// <summary>Nobody throws away what he wears.</summary>
    public bool Filter(KQBackendDataItem item) => !KQMaintitleEquipment.isEquiped(item);

    public void UpdateCommands(Inventory inventory)
    {
        inventory.Title?.Text = $"選擇欲丟棄物品：{inventory.Selection.Count(item => item != null)}/{Me.Inventory.Count}";
        inventory.OnlyConfirm();
    }

    public void Confirm(IList<KQBackendDataItem?> selection)
    {
        if (selection.Count == 0) return;
        Hub.PopMessegeFillForGood($"確認丟棄{selection.Count}項物品？", () =>
        {
            Hub.PopMessegeClear();
            var gone = selection.Select(item => item?.ObjectId).ToHashSet();
            Me.Inventory.RemoveAll(item => gone.Contains(item.ObjectId));
            Maintitle2.Utility.Manager?.PageInventory.Relist();
        });
    }
}
