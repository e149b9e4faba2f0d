/// <summary>Another player's public card.</summary>
public partial struct KQBackendDataUserOther
{
    public uint level;
    public KQBackendDataOtherHero? Hero;
    public string? stageLast;
    public string? Username;
    public string? introduction;
    public int DPSRecord;
}

public partial class KQBackendDataRelationship
{
    public KQBackendDataUserOther user;
}
