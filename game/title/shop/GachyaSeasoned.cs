/*
 * Lists the items whose draw weight is raised at present, by handing its own group and cell prefab
 * to the ShowSeasoned that the capsule counter also uses.
 */
using Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

namespace Halvemont.MobileGameBrivor.Maintitle2.Shop;

/// <summary>What the capsules like to hold today.</summary>
public class GachyaSeasoned : ShopSubPage
{
    [SceneSet] public Transform? OptionsGroup;
    [SceneSet] public CellSqureItem? OptionPrefab;
    [SceneSet] public Label? RemainingHour;

    public override IEnumerator Entry()
    {
        Enter();
        Refresh();
        yield break;
    }

    public void Refresh() => ShowSeasoned(OptionsGroup, OptionPrefab);
}
