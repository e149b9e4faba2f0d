/// <summary>Who comes along, kept over the end of the game: one of the best players, whom one pays for, or a follower of one's own.</summary>
public partial class Brivor
{
    const string SlaveKey = "SlaveKey", FormerHiredKey = "HiredKey";

    /// <param name="AtHome">The player has chosen somebody else since, or nobody.</param>
    /// <param name="Account">Whose it was, in settings that kept one for all.</param>
    sealed record Contract(KQBackendDataRelationship? Player, bool AtHome = false, string? Account = null);

    /// <summary>One of the best, whom this account has paid for and not won with yet. Who closes the game meanwhile still has him.</summary>
    public KQBackendDataRelationship? HiredPlayer
    {
        get => Hired?.Player;
        set => Hired = value == null ? null : new(value);
    }

    string HiredKey => OfAccount("HiredKey");

    /// <summary>Each account's own, whatever name it bears.</summary>
    string OfAccount(string key) => $"{key}.{(_backend as KQBackendCloud)?.Account}";

    Contract? Hired
    {
        get => Settings.GetRecord<Contract>(HiredKey);
        set => Settings.Set(HiredKey, value == null ? "" : Json.Write(value));
    }

    public bool IsPaid(KQMTeammate mate) => mate.Relationship is { } player && HiredPlayer is { } hired && hired.user.Username == player.user.Username;

    /// <summary>The player's own choice: with nobody he goes alone, also after a restart. Whom he has paid comes as he was paid for, in whichever list he was found.</summary>
    public void TakeAlong(KQMTeammate mate)
    {
        var paid = IsPaid(mate);
        TeammatesButMe.Clear();
        TeammatesButMe.Add(paid ? new(mate.Relationship!, KQMaintitleSocial.Tab.Rank) : mate);
        if (mate.Type == KQMaintitleSocial.Tab.None) SendFollowerHome();
        if (Hired is { } contract) Hired = contract with { AtHome = !paid };
    }

    public void SendFollowerHome()
    {
        TeammatesButMe.RemoveAll(mate => mate.Slave != null);
        Settings.Set(SlaveKey, "");
    }

    /// <summary>Takes along whom the player has paid for, or the follower that he chose last, if he still has it.</summary>
    public void LoadSlaveFromDisk()
    {
        if (Settings.GetRecord<Contract>(FormerHiredKey) is { Account: { } account } former && account == UserData.Username)
        {
            Hired = former;
            Settings.Set(FormerHiredKey, "");
        }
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
