namespace Content.Title;

/// <summary>The item page, the picker over any page, and the card of one item.</summary>
static class ItemPages
{
    internal static SceneObject Page(Manager m)
    {
        var page = m.PageInventory;
        var shelf = ShelfView.Build(page.Shelf, new(Lower, 0, 34, 1820, 900));
        (page.ConfirmText, page.OverWeightText) = (page.Shelf.Confirm!.Object.Part<Label>("Text"), page.Shelf.OverWeight!.Object.Part<Label>("Text"));
        shelf.At("Bag").Put(Ui.Press("Discard", new(LowerLeft, 34, 46, 230, 92), "<icon=cross> 丟棄", "red", m.ShowDiscardUi));
        return page.Root = Ui.Page("Items", "sunset", null, shelf);
    }

    internal static SceneObject Picker(Manager m)
    {
        var picker = Ui.Space("Picker", Spot.Whole);
        picker.Add<Halvemont.MobileGameBrivor.MaintitleUI.Inventory>(p =>
        {
            var shelf = ShelfView.Build(p.Shelf, new(Lower, 0, 34, 1820, 900));
            p.Shelf.Confirm!.Object.Part<Label>("Text").Text = "<icon=check> 選好了";
            var all = Ui.Page("Picker page", "redroof",
                Ui.Head("", "", p.Exit, Ui.Press("All", new(UpperRight, -50, -14, 300, 84), "選取本頁", "teal")),
                shelf);
            all.SetActive(false);
            picker.Put(all);
            (p.Root, p.Title, p.ButtonSelelecThisPage) = (all, all.Part<Label>("Head/Title"), all.Part<Button>("Head/All"));
        });
        return picker;
    }

    internal static SceneObject Card(Manager m)
    {
        var view = DetailView.Build("View", new(Centre, 0, -6, 820, 720));
        var card = Ui.Card("Item", 880, 780, "", "orange", null, view);
        (m.InventoryDetail, m.InventoryDetailRoot) = (view.Part<InventoryDetail>(), card);
        (m.pageStageDetail.ItemDetail, m.pageStageDetail.ItemDetailGroup) = (m.InventoryDetail, card);
        return card;
    }
}
