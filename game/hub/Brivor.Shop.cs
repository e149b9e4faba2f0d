public partial class Brivor
{
    const string SeasonedKey = "SeasonedKey";
    const int SeasonedCount = 2, LeastRarity = 3, MostRarity = 5;

    /// <summary>Puts today's two special offers into the shop; draws them when the device knows none.</summary>
    public void LoadEverydaySeasoned()
    {
        var ids = StoredSeasoned();
        if (ids == null)
        {
            GenerateEverydaySeasoned();
            ids = StoredSeasoned() ?? [];
        }
        var shop = ServerSetting.SeasonedItem;
        shop.Ids.Clear();
        shop.Ids.AddRange(ids.Where(id => id != 0));
        shop.ExpiringDate = Clock.Now.Date.AddDays(1);
    }

    static ItemId[]? StoredSeasoned() => Settings.GetRecord<ItemId[]>(SeasonedKey);

    public void GenerateEverydaySeasoned()
    {
        var offered = Model.inventory
            .Where(item => item.GachyaAvailable && item.BattleDropAvailable != "yes" && item.rare is >= LeastRarity and <= MostRarity)
            .Select(item => MIVOL.Utility.ParseEnum<ItemId>(item.id))
            .Where(id => id != 0);
        // Offers of the service stay as long as it says; the device's own change with the day.
        var showsOwn = StoredSeasoned() is { } before && ServerSetting.SeasonedItem.Ids.SequenceEqual(before.Where(id => id != 0));
        var text = Json.Write(MIVOL.Utility.GetShuffled(offered).Take(SeasonedCount).Select(id => (int)id));
        Log.Info(text);
        Settings.Set(SeasonedKey, text);
        if (showsOwn) LoadEverydaySeasoned();
    }
}
