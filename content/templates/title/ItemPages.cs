/*
 * Builds three views of items: the item page, a picker that can open over other pages, and the
 * card of a single item. Page and Picker both get their shelf from ShelfView.Build, and Card wraps
 * a DetailView that the inventory and the stage page share.
 */
namespace Content.Title;

/// <summary>The item page, the picker over any page, and the card of one item.</summary>
static class ItemPages
{
    internal static SceneObject Page(Manager m)
    {
        var page = m.PageInventory;
        var shelf = ShelfView.Build(page.Shelf, new(Lower, 0, 34, 1820, 900),
            Ui.Press("Discard", new(LowerLeft, 34, 46, 230, 92), "<icon=cross> 丟棄", "red", m.ShowDiscardUi));
        // Confirm and OverWeight are filled by ShelfView.Build, so their labels can be fetched
        // only after it.
        page.Shelf.Confirm!.Object.Words(out page.ConfirmText);
        page.Shelf.OverWeight!.Object.Words(out page.OverWeightText);
        var all = Ui.Page("Items", "sunset", null, shelf).As(out page.Root).As(out FocusArea keys);
        keys.Remembers = true;                                      // who has built something in goes on with the next part
        return all;
    }

    internal static SceneObject Picker(Manager m) => Ui.Space("Picker", Spot.Whole, With<Halvemont.MobileGameBrivor.MaintitleUI.Inventory>(p =>
    {
        var shelf = ShelfView.Build(p.Shelf, new(Lower, 0, 34, 1820, 900));
        p.Shelf.Confirm!.Object.Words(out var confirm);
        confirm.Text = "<icon=check> 選好了";
        var head = Ui.Head("", "", p.Exit, Ui.Press("All", new(UpperRight, -50, -14, 300, 84), "選取本頁", "teal").As(out p.ButtonSelelecThisPage))
            .Words(out p.Title);
        Ui.Page("Picker page", "redroof", head, shelf).As(out p.Root);
        // Switches off only the inner page; the object with the Inventory component stays active.
        p.Root.SetActive(false);
        return [p.Root];
    }));

    internal static SceneObject Card(Manager m)
    {
        var stage = m.pageStageDetail;
        const float High = 780, Detail = 720;
        var detail = DetailView.Build("View", new(Upper, 0, -24, 820, Detail)).As(out m.InventoryDetail);
        // Around is what the card needs beyond the rows: 780 - 720 = 60 plus the head of the
        // detail view. Most keeps the card from growing past High.
        detail.Add<Snug>(s => (s.Rows, s.Around, s.Most) =
            (m.InventoryDetail.AttributeGroup!.Parent!.Object.Get<Widget>(), High - Detail + DetailView.Head, High));
        // One card serves both owners, so what one of them shows or hides, the other sees too.
        var card = Ui.Card("Item", 880, High, "", "orange", null, detail);
        (m.InventoryDetailRoot, stage.ItemDetailGroup, stage.ItemDetail) = (card, card, m.InventoryDetail);
        return card;
    }
}
