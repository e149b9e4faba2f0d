namespace Murl.UI;

/// <summary>Settings and account, over the title.</summary>
public class Murl_UIManager : Component
{
    [SceneSet] public SceneObject? CanvasRoot;

    [WorldState] static Murl_UIManager? found;

    public static Murl_UIManager? Instance => found.IsAlive() ? found : found = World.FindFirst<Murl_UIManager>(includeInactive: true);

    public void Enter() => CanvasRoot?.SetActive(true);
}
