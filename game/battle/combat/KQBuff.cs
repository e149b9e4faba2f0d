/// <summary>A buff that runs on a unit.</summary>
public partial class KQBuff
{
    public KQMBuff data { get; set; } = null!;
}
