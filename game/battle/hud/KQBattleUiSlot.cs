/// <summary>The button of a slot.</summary>
public partial class KQBattleUiSlot : Component
{
    public bool Available { get; set; } = true;
    public void StartCooldown() { }
}
