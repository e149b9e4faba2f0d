namespace Halvemont.MobileGameBrivor.MaintitleUI;

/// <summary>The player throws away what is too much.</summary>
public class DeleteItems
{
    public const int InventoryLimited = KQBackendDataInventory.CountLimitaion;

    [WorldState(Reset = nameof(Renew))] static DeleteItems instance = new();
    static void Renew() => instance = new();

    public static DeleteItems Instance => instance;

    /// <summary>True when there is too much; the player has been told then.</summary>
    public bool CheckOvercountWarning()
    {
        var (hub, count) = (Brivor.Instance, Brivor.Instance.UserData.Inventory.Count);
        if (count <= InventoryLimited) return false;
        hub.PopMessegeFill($"目前道具數量：{count}/{InventoryLimited}，超過上限；請先將多餘物品丟棄。", ShowDiscardUI, hub.PopMessegeClear);
        return true;
    }

    public void ShowDiscardUI() => Brivor.Instance.PopMessegeClear();
}
