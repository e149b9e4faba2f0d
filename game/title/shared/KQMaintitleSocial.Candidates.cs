/// <summary>Who could come along.</summary>
public partial class KQMaintitleSocial
{
    /// <summary>Where a companion comes from.</summary>
    public enum Tab { None, Slaves, BotUser, OnlineUser, QuickMatch, Rank }

    /// <summary>
    /// Teammates only reads this list, so the OnlineUser tab stays empty until something else fills
    /// it.
    /// </summary>
    [WorldState] public static List<KQBackendDataRelationship> onlineUsers = [];

    /// <summary>
    /// Followers are inventory items whose model names a minion. Rank drops entries without a user
    /// name, and the tabs without a case of their own share the player's relationships, himself
    /// left out.
    /// </summary>
    public static KQMTeammate[] Teammates(Tab tab)
    {
        var (hub, me) = (Hub, Me);
        return tab switch
        {
            Tab.Slaves => [.. me.Inventory.Where(item => item.GetModelData() is { idMinion: not KQModel.Minion.none })
                .Select(item => new KQMTeammate { Slave = item, Type = tab })],
            Tab.OnlineUser => Known(onlineUsers),
            Tab.Rank => Known(hub.Rank.Where(known => !string.IsNullOrEmpty(known.user.Username))),
            _ => Known(me.Relationships.Where(known => known.user.Username != me.Username)),
        };

        KQMTeammate[] Known(IEnumerable<KQBackendDataRelationship> players) => [.. players.Select(player => new KQMTeammate(player, tab))];
    }
}
