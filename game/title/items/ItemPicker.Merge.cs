/*
 * Turns several selected items into a copy of one of them, drawn at random, which may inherit
 * built-in attributes. StartSelling empties Selection and opens the mode; AskToMerge asks, calls
 * Craft, exchanges the items and redraws. Craft only spends the luck and makes the result, so its
 * caller has to remove the old items and add the new one.
 */
namespace Halvemont.MobileGameBrivor.MaintitleUI;

/// <summary>Several items become one, which may keep some of what was built into them.</summary>
public partial class Inventory
{
    const float ChancePerLuck = .1f;

    readonly List<KQBackendDataItem.Attribute> attributesTmp = [];

    void StartSelling()
    {
        if (!Me.Achievements.Contains(KQBackend.Achievement.TutorialCrafting))
        {
            Me.Achievements.Add(KQBackend.Achievement.TutorialCrafting);
            Hub.PopMessegeFillConfirm("選擇數個道具進行拆解，有機率將改裝效果轉移。其機率與幅度受到人品與同時拆解數量影響");
        }
        Selection.Clear();
        Shelf.Selling = true;
        Redraw();
    }

    void StopSelling()
    {
        Shelf.Selling = false;
        Redraw();
    }

    void AskToMerge() => Hub.PopMessegeFillForGood(Me.Luck < 1 ? "目前人品不足，將會有壞運發生，仍要繼續拆解嗎？" : $"確定消費一單位人品拆解{Selection.Count}項物品？拆解項目將會全部消失", () =>
    {
        // Copied without the empty places, because Selection is cleared further down.
        KQBackendDataItem[] chosen = [.. Selection.OfType<KQBackendDataItem>()];
        var price = Selected?.GetModelData()?.price ?? 0;
        var result = Craft(chosen);
        var gone = chosen.Select(item => item.ObjectId).ToHashSet();
        Me.Inventory.RemoveAll(item => string.IsNullOrEmpty(item.ObjectId) || gone.Contains(item.ObjectId));
        if (result != null) Me.Inventory.Add(result);
        Me.money += price;
        Hub.PopMessegeClear();
        Sort();
        ItemsThisCategory = Items(catetory);
        Selection.Clear();
        Selected = ItemsThisCategory.FirstOrDefault();
        Shelf.Selling = false;
        if (Selected == null) Exit();
        else Redraw();
    });

    /// <summary>Takes a point of luck. One item alone becomes nothing.</summary>
    public KQBackendDataItem? Craft(IReadOnlyList<KQBackendDataItem> items)
    {
        // Spent before any check, so an attempt that yields nothing costs luck too.
        Me.Luck--;
        if (items.Count < 2) return null;
        var result = new KQBackendDataItem(items[Chance.Game.Range(0, items.Count)].IdData ?? "");
        if (result.GetModelData() is not { } model) return null;
        attributesTmp.Clear();
        attributesTmp.AddRange(items.SelectMany(item => item.Attributes).Where(attribute => attribute.Group != KQMAttribute.Group.None));
        // One try for each item given, and no more attributes than the model has places.
        for (var i = 0; i < items.Count && result.Attributes.Count < model.MaxModificationSocketCount; i++)
        {
            // With a LuckEffectRate of 5 a try succeeds about half the time, 5 * .1 = .5; from 10
            // on it can't fail by chance.
            if (Chance.Game.Value > Hub.LuckEffectRate * ChancePerLuck || attributesTmp.Count == 0) continue;
            var taken = attributesTmp[Chance.Game.Range(0, attributesTmp.Count)];
            // Taken out whether it fits or not: an attribute that doesn't suit the slot, or that
            // the result already has, uses up the try.
            attributesTmp.Remove(taken);
            if (Hub.Model.attributes.Find(taken, model.slot) != null && !result.Attributes.Contains(taken)) result.Attributes.Add(taken);
        }
        return result;
    }
}
