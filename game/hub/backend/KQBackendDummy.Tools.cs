namespace KQDummy;

/// <summary>What developers do to the hub by hand, in a debugger or a scene of their own.</summary>
public partial class KQBackendDummy
{
    const int NewsToSend = 30;

    /// <summary>For <see cref="SetLuck"/> and <see cref="ShowAllBattleDrop"/>.</summary>
    [SceneSet] public int Luck;
    [SceneSet] public string stage = "", ToFind = "";

    public void SetLuck() => Hub.Luck = Luck;
    public void ShowLuckTimeRecord() => Log.Info(Hub.LuckCounterStartTime.ToString("s"));

    /// <summary>The title then takes today for a new day.</summary>
    public void SetLuckDataYesterday() => Hub.LuckCounterStartTime = Clock.Now.Date.AddDays(-2);

    /// <summary>Says whether the item can drop in the stage.</summary>
    public void ShowAllBattleDrop()
    {
        (Me.Difficulty, Hub.Luck, Hub.Mission.Stage) = (Userdata.Difficulty, 10, stage);
        Log.Info($"{ToFind} in {stage}: {KQBattleManager.GetAllItemsForDrop().Any(item => item.id == ToFind)}");
    }

    public void WearStandardEquipments()
    {
        foreach (var (slot, item) in StandardHero.Equipments)
        {
            Me.Inventory.Add(item!);
            Hub.CurrentHero.Slots.Add(new KQBackendDataHeroSlot { Name = slot, ItemObjectId = item!.ObjectId });
        }
    }

    public void BustTheInventoryWithChickent(int count = 2000)
    {
        for (var i = 0; i < count; i++) Me.Inventory.Add(new KQBackendDataItem(ItemId.slave_pet_chicken_Huge));
    }

    public void BustTheInventoryWithChickent730() => BustTheInventoryWithChickent(730);

    public void SendUserME()
    {
        for (var i = 0; i < NewsToSend; i++) Hub.Backend.Send(new KQBackendNews
        {
            type = KQBackendNews.Type.FriendshipCoin, content = "Test", idUserReceiver = Me.Username, Sender = new() { Username = "Tester" },
        }, delegate { }, error => Log.Info(error));
    }

    /// <summary>Pretends that others are here, from now on.</summary>
    public void startNetworkDummy()
    {
        if (Hub.networkManager is not KQNetworkManagerDummy others) Hub.networkManager = others = new();
        others.mainThreadStart();
    }

    /// <summary>The way back: takes the player's present profile for the development one.</summary>
    public void LoadUserdata()
    {
        Userdata = Me;
        heroData = Hub.CurrentHero;
        Achievement = [.. Userdata.Achievements];
        Relationships = [.. Userdata.Relationships];
        (WeaponMajor, WeaponMinor) = (Worn(KQBackendHeroSlot.Name.weaponMajor), Worn(KQBackendHeroSlot.Name.weaponMinor));
        (SubWeaponMajor, SubWeaponMinor) = (Worn(KQBackendHeroSlot.Name.subWeaponMajor), Worn(KQBackendHeroSlot.Name.subWeaponMinor));
        (Armor, Pants, Shoes) = (Worn(KQBackendHeroSlot.Name.armor), Worn(KQBackendHeroSlot.Name.pants), Worn(KQBackendHeroSlot.Name.shoes));
        (Gloves, Belt, AssaultKit) = (Worn(KQBackendHeroSlot.Name.gloves), Worn(KQBackendHeroSlot.Name.belt), Worn(KQBackendHeroSlot.Name.assaultKit));
    }

    Item Worn(KQBackendHeroSlot.Name slot) => heroData.Slots[slot].GetItem() is { } item
        ? new Item { StandardItem = MIVOL.Utility.ParseEnum<ItemId>(item.IdData), Attributes = [.. item.Attributes] }
        : default;
}
