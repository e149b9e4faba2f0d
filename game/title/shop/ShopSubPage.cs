using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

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

    /// <summary>The next counter stands on the same page, which stays open for it: else the map would shine through between two.</summary>
    public override void Exit() => SubPage?.SetActive(false);

    public override void Initialize()
    {
        Exit();
        Close();
    }

    public void Close() => base.Exit();

    public void refreshGold() => Manager.RefreshGoldDisplay();

    /// <summary>A touch chooses another one.</summary>
    protected static void ShowOffers<T>(Transform? group, ShopOption? prefab, IList<T> offers, int chosen, Sprite? icon, Func<T, string> says, Action<int> choose)
    {
        if (group == null || prefab == null) return;
        MIVOL.Utility.UIContainerRefresh(group, prefab, offers, (offer, cell) =>
        {
            cell.Clear();
            cell.Image?.Sprite = icon;
            cell.Text?.Text = says(offer);
            cell.Selected?.SetActive(cell.index == chosen);
            cell.Click = _ => choose(cell.index);
        });
    }

    /// <summary>What is twenty times as likely today; a touch shows it in full.</summary>
    protected void ShowSeasoned(Transform? group, CellSqureItem? prefab)
    {
        if (group == null || prefab == null) return;
        MIVOL.Utility.UIContainerRefresh(group, prefab, Hub.ServerSetting.SeasonedItem.Ids, (ItemId id, CellSqureItem cell) =>
        {
            cell.Clear();
            if (KQMaintitleEquipment.mItem(id) is not { } model) return;
            cell.Show(model);
            cell.Click = _ => Manager.ItemDetail(new KQBackendDataItem(id));
        });
    }
}
