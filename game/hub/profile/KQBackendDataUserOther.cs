/// <summary>A player's public card.</summary>
public partial struct KQBackendDataUserOther
{
    /// <summary>The squad's level.</summary>
    public uint level;
    public KQBackendDataOtherHero? Hero;
    public string? stageLast;
    public string? Username;
    public string? introduction;
    public int DPSRecord;
}

/// <summary>A player whom this one knows.</summary>
public partial class KQBackendDataRelationship
{
    public KQBackendDataUserOther user;

    /// <summary>He can come along; not again on the day on which he did.</summary>
    public bool retinueAvailable;

    /// <summary>Missions played together.</summary>
    public uint meets;
    public uint level;
    public string? description;
    public bool keep;
    public bool marked;
}

public class KQBackendDataRelationships : KQCollection<KQBackendDataRelationship>;
