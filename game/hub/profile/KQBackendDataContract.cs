/// <summary>A named list of stages that the title offers together.</summary>
public partial class KQBackendDataContract
{
    public string name = "";
    public string description = "";
    public string[] stages = [];
}
