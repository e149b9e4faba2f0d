using Halvemont.MobileGameBrivor.Maintitle2.Shop;

namespace Content.Title;

/// <summary>The tab of the counter at which the player stands.</summary>
sealed class Lit : Component
{
    public ShopSubPage? Page;
    [SceneSet] public Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker.Tab? Tab;

    protected override void OnUpdate() => Tab?.Chosen = Page?.SubPage is { ActiveSelf: true };
}
