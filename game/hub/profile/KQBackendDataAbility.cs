/// <summary>A talent that a hero has chosen.</summary>
public partial class KQBackendDataAbility
{
    public KQMAbility.Ids Id;
    public byte Level;
}
