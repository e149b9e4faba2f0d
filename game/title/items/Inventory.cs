using System.Collections;
using KQModel;

namespace Halvemont.MobileGameBrivor.Maintitle2;

public partial class Manager
{
    /// <summary>The player's items, of which he picks one.</summary>
    public class Inventory : PageSkeleton
    {
        public string CostomeTitle = "政府立案純專業人力派遣中心";
        public Action PostiveCallback = delegate { };
        public KQBackendDataItem? Selected;
        public ItemCategory Category = ItemCategory.Action;
        public Character PageSlots = null!;

        public override string TitleName => CostomeTitle;

        public KQBackendDataItem[] Items(ItemCategory mask) => [.. Me.Inventory.Where(item => item.GetModelData() is { } model && (model.slot & mask) != 0)];

        public override IEnumerator Entry()
        {
            Enter();
            yield break;
        }
    }
}
