/// <summary>A hurt-box: what casts find and what leads from it to the unit.</summary>
public partial class KQAttackReceiver : Component;
