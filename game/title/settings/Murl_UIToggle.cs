namespace Murl.UI;

/// <summary>Something that is seen while a switch is off.</summary>
public class Murl_UIToggle : Component
{
    [SceneSet] public Toggle? Tog;
    [SceneSet] public SceneObject? Off;

    protected override void OnUpdate() => Off?.SetActive(Tog is { On: false });
}
