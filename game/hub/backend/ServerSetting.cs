namespace Halvemont.MobileGameBrivor.Backend;

/// <summary>What the service has announced.</summary>
public class ServerSetting
{
    public ShopData SeasonedItem = new(), Retail = new();
    public string? Version = "1.0.5";
    public string? VersionConflictMessage = "";
}

/// <summary>What the shop offers, and until when. Whoever brings another list clears this one first.</summary>
public class ShopData
{
    public readonly KQCollection<ItemId> Ids =
        [ItemId.hero_Vodi_HappySunday, ItemId.hero_Videro_Rogue, ItemId.hero_Cherry_schoolgirl, ItemId.hero_Pepper_Beach_Long];
    public DateTime ExpiringDate;
}
