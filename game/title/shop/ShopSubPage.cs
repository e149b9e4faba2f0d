namespace Halvemont.MobileGameBrivor.Maintitle2.Shop;

/// <summary>One of the shop's counters, with its tab.</summary>
public abstract class ShopSubPage : PageSkeleton
{
    [SceneSet] public SceneObject? SubPage;
    [SceneSet] public Button? Tab;

    public Button? TabButton => Tab;
    public override string TitleName => "商店";

    public override void Enter()
    {
        base.Enter();
        SubPage?.SetActive(true);
    }

    public override void Exit()
    {
        base.Exit();
        SubPage?.SetActive(false);
    }

    public void refreshGold() => Manager.RefreshGoldDisplay();
}
