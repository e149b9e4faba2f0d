public partial class KQMaintitleEquipment : Component
{
    /// <summary>Only what leaves the inventory is paid for.</summary>
    public static void sell(KQBackendDataItem item)
    {
        var profile = Brivor.Instance.UserData;
        if (profile.Inventory.FindByObjectId(item.ObjectId) is not { } owned) return;
        profile.Inventory.Remove(owned);
        profile.money += owned.GetModelData()?.price ?? 0;
    }
}
