using Halvemont.MobileGameBrivor.Maintitle2.Shop;

namespace Content.Title;

/// <summary>The tab of the counter at which the player stands, or of which he sees more.</summary>
sealed class Lit : Component
{
    public ShopSubPage[] Pages = [];
    [SceneSet] public Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker.Tab? Tab;

    protected override void OnUpdate() => Tab?.Chosen = Array.Exists(Pages, page => page.SubPage is { ActiveSelf: true });
}
