/*
 * Keeps the started card in a static Instance, so that other pages can open it with Refresh; until
 * then its root is hidden.
 */
namespace Halvemont.MobileGameBrivor.MaintitleUI.PrefabLinker;

/// <summary>A player's public card.</summary>
public class HeroDetail : Component
{
    [SceneSet] public SceneObject? Root;

    [field: WorldState] public static HeroDetail? Instance { get; private set; }

    protected override void OnStart()
    {
        Instance = this;
        Root?.SetActive(false);
    }

    public void Refresh(KQBackendDataUserOther user) => Root?.SetActive(true);
}
