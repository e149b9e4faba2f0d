/*
 * Shows the prizes of the last purchase: Gacha hands them to Refresh, which keeps them in picks so
 * that Entry can draw them again when the page opens.
 */
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

namespace Halvemont.MobileGameBrivor.Maintitle2.Shop;

/// <summary>What the capsules held.</summary>
public class PostGacha : ShopSubPage
{
    const float SinglePrize = 2;                                    // times as large as one of many

    [SceneSet] public Transform? GachaItemsGroup;
    [SceneSet] public CellSqureItem? ItenPrefab;
    [SceneSet] public Button? Leave;
    [SceneSet] public Label? Name;

    public KQBackendDataItem[] picks = [];

    public override IEnumerator Entry()
    {
        Enter();
        Refresh(picks);
        yield break;
    }

    public void Refresh(IEnumerable<KQBackendDataItem> won)
    {
        // Set before the cells are filled, because their callback reads its length for the scale:
        // one prize is shown at 2, ten at 1.
        picks = [.. won];
        if (GachaItemsGroup != null && ItenPrefab != null) MIVOL.Utility.UIContainerRefresh(GachaItemsGroup, ItenPrefab, picks, (prize, cell) =>
        {
            cell.Transform.LocalScale = new(picks.Length == 1 ? SinglePrize : 1);
            cell.Clear();
            cell.Show(prize.GetModelData());
            cell.Click = _ => Manager.ItemDetail(prize);
        });
        // Only a single prize is named; several, none or one without model data leave the label
        // empty.
        Name?.Text = picks is [var only] ? only.GetModelData()?.Name ?? "" : "";
        Leave.ResetOnClick(() => Manager.Fire(Manager.PageTrigger.Positive));
    }
}
