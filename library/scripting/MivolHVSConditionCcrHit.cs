/// <summary>Marks a character whose bumps somebody may want to hear of.</summary>
public class MivolHVSConditionCcrHit : MivolHVSCondition
{
    public event Action<MivolHVSConditionCcrHit, Hit> onCcrHit = delegate { };
}
