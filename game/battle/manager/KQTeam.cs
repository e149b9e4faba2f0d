/// <summary>The members of one side.</summary>
public partial class KQTeam
{
    /// <summary>The layer of its hurt-boxes.</summary>
    public int layerReciever { get; set; }
}
