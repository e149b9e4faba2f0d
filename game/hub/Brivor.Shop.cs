using MIVOL;
using Newtonsoft.Json;

public partial class Brivor
{
    const string SeasonedKey = "SeasonedKey", SlaveKey = "SlaveKey";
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

    static ItemId[]? StoredSeasoned()
    {
        if (Settings.GetText(SeasonedKey) is not { Length: > 0 } text) return null;
        try { return Json.Read<ItemId[]>(text); }
        catch (JsonException error)
        {
            Log.Warning($"today's offers could not be read and are drawn anew: {error.Message}");
            return null;
        }
    }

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

    /// <param name="AtHome">The player has chosen somebody else since, or nobody.</param>
    sealed record Contract(KQBackendDataRelationship? Player, bool AtHome = false);

    /// <summary>One of the best, whom this account has paid for and not won with yet. Who closes the game meanwhile still has him.</summary>
    public KQBackendDataRelationship? HiredPlayer
    {
        get => Hired?.Player;
        set => Hired = value == null ? null : new(value);
    }

    /// <summary>Each account's own, whatever name it bears.</summary>
    string HiredKey => "HiredKey." + (_backend as KQBackendCloud)?.Account;

    Contract? Hired
    {
        get
        {
            if (Settings.GetText(HiredKey) is not { Length: > 0 } text) return null;
            try { return Json.Read<Contract>(text); }
            catch (JsonException error)
            {
                Log.Warning($"the player who was hired last could not be read: {error.Message}");
                return null;
            }
        }
        set => Settings.Set(HiredKey, value == null ? "" : Json.Write(value));
    }

    /// <summary>The player's own choice: with nobody he goes alone, also after a restart.</summary>
    public void TakeAlong(KQMTeammate mate)
    {
        TeammatesButMe.Clear();
        TeammatesButMe.Add(mate);
        if (mate.Type == KQMaintitleSocial.Tab.None) SendFollowerHome();
        if (Hired is { } contract) Hired = contract with { AtHome = mate.Relationship?.user.Username != contract.Player?.user.Username };
    }

    public void SendFollowerHome()
    {
        TeammatesButMe.RemoveAll(mate => mate.Slave != null);
        Settings.Set(SlaveKey, "");
    }

    /// <summary>Takes along whom the player has paid for, or the follower that he chose last, if he still has it.</summary>
    public void LoadSlaveFromDisk()
    {
        if (Hired is { AtHome: false, Player: { } hired })
        {
            TeammatesButMe.Clear();
            TeammatesButMe.Add(new KQMTeammate(hired, KQMaintitleSocial.Tab.Rank));
            return;
        }
        if (UserData.Inventory.FindByObjectId(Settings.GetText(SlaveKey)) is not { } follower) return;
        TeammatesButMe.Clear();
        TeammatesButMe.Add(new KQMTeammate { Type = KQMaintitleSocial.Tab.Slaves, Slave = follower });
    }

    public void SaveSlaveIntoDisk()
    {
        if (TeammatesButMe.FirstOrDefault()?.Slave?.ObjectId is { } id) Settings.Set(SlaveKey, id);
    }
}
