using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

/// <summary>A talent that a hero has chosen.</summary>
public partial class KQBackendDataAbility
{
    [JsonConverter(typeof(StringEnumConverter))] public KQMAbility.Ids Id;
    public byte Level;
}
