/// <summary>A button that goes when it is pressed.</summary>
public class KQMaintitleButtonDeactive : Component
{
    protected override void OnCreated() => Get<Button>()?.Clicked.Add(onClick);
    public void onClick() => Object.SetActive(false);
}

/// <summary>Another language until the game is closed.</summary>
public class KQMaintitleClickLanguage : MivolHVSConditionClick
{
    [SceneSet] public Brivor.Language language;

    public override void OnClick()
    {
        base.OnClick();
        Hub.language = language;
        Hub.PopMessegeTopAndFade($"set language to {language} successfully");
    }
}
