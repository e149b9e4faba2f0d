/*
 * Shows one companion through Type, which picks the source of Level, Icon and Name. Tab.None gives
 * fixed values, Tab.Slaves reads the Slave item and its model data, and other tabs read the user
 * of Relationship. Nothing ties Type to the filled property, so whoever sets one must set the
 * other.
 */
using static KQMaintitleSocial;

/// <summary>The companion for a battle: nobody, a follower item or another player.</summary>
public class KQMTeammate
{
    public KQBackendDataRelationship? Relationship { get; set; }
    public Tab Type { get; set; }
    public KQBackendDataItem? Slave { get; set; }

    public KQMTeammate() { }

    public KQMTeammate(KQBackendDataRelationship relationship, Tab type)
    {
        Relationship = relationship;
        Type = type;
    }

    public uint Level => Type switch
    {
        Tab.None => 0,
        Tab.Slaves => Slave?.Level ?? 0,
        _ => Relationship?.user.level ?? 0,
    };

    public Minion idSlave => GetMinionData()?.idMinion ?? Minion.none;
    public IKQMInventory? GetMinionData() => Slave?.GetModelData();

    /// <summary>
    /// A follower without an item or model data throws here, while Name gives null for it. A
    /// missing relationship gives null.
    /// </summary>
    public Sprite? Icon => Type switch
    {
        Tab.None => ModelAssets.Load<Sprite>("ShellIcons/Icon_Unknow"),
        Tab.Slaves => (GetMinionData() ?? throw new ArgumentOutOfRangeException(Slave?.IdData)).sprite,
        _ => Relationship?.user.Hero?.GetCostumeIcon(),
    };

    public string? Name => Type switch
    {
        Tab.None => "移除隊友",
        Tab.Slaves => GetMinionData()?.Name,
        _ => Relationship?.user.Username.PlainName(),
    };
}
