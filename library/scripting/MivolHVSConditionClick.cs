/// <summary>Sends when the button on its object is clicked.</summary>
public class MivolHVSConditionClick : MivolHVSCondition
{
    protected override void OnStart()
    {
        base.OnStart();
        Get<Button>()?.Clicked.Add(() => OnClick());
    }

    public virtual void OnClick() => send();
}
