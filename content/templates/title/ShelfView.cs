namespace Content.Title;

/// <summary>The player's items with their tabs, one of them in full, and the buttons below it.</summary>
static class ShelfView
{
    const float Cell = 180, Gap = 18;

    /// <summary>1820 x 900, for a page or a card.</summary>
    internal static SceneObject Build(ItemShelf shelf, Spot spot)
    {
        var (item, tab) = (ItemCell(Cell), Tab(150));
        var tabs = Ui.Line("Tabs", new(UpperRight, 0, 0, 1040, 74), 10);
        var grid = Ui.Cells("Items", new(Upper, 0, -40, 5 * Cell + 4 * Gap, 3 * Cell + 2 * Gap), new(Cell), Gap);
        var pager = Pager(shelf.Pagger, new(Lower, 0, 44, 460, 96));
        var detail = DetailView.Build("Detail", new(Upper, 0, -10, 720, 716));
        SceneObject Press(string name, float x, float width, string text, string tone) =>
            Ui.Press(name, new(x < 0 ? LowerRight : LowerLeft, x, 30, width, 112), text, tone);
        var hint = Ui.Pointer("Hint", new(LowerRight, -188, 156, 84, 84), "down");
        var panel = Ui.Panel("Item", new(LowerLeft, 0, 0, 740, 900), "", "teal", detail,
            Press("Sell", 34, 250, "<icon=hammer> 拆解", "violet"),
            Press("Cancel", 34, 250, "取消", "violet"),
            Press("Confirm", -34, 390, "<icon=check> 裝備", "green strong"),
            Press("Heavy", -34, 390, "<icon=warning> 超重", "orange strong"),
            Press("Off", -34, 390, "<icon=cross> 卸下", "orange"),
            Press("Take apart", -34, 390, "<icon=hammer> 全部拆解", "red strong"),
            Ui.Tag("Not his", new(LowerRight, -34, 44, 390, 84), "<icon=lock> 他不會用", 36, "pill steel"));
        var all = Thing("Shelf", With<Widget>(spot.Apply), tabs,
            Ui.Panel("Bag", new(LowerRight, 0, 0, 1050, 834), "", "orange", grid, pager), panel, item.Object, tab.Object);

        (shelf.CategoryGrouop, shelf.CategoryPrefab, shelf.BagGroup, shelf.ItemPrefab) = (tabs.Transform, tab, grid.Transform, item);
        shelf.InventoryDetail = detail.Part<InventoryDetail>();
        (shelf.Confirm, shelf.OverWeight, shelf.Disarm) = (panel.Part<Button>("Confirm"), panel.Part<Button>("Heavy"), panel.Part<Button>("Off"));
        shelf.Sell = panel.Part<Button>("Sell");
        (shelf.SellConfirm, shelf.CancelSellMode, shelf.DisableButton) = (panel.Part<Button>("Take apart"), panel.Part<Button>("Cancel"), panel.At("Not his"));
        panel.Put(hint);
        shelf.HintsEquip = [hint];
        return all;
    }

    internal static SceneObject Pager(PaggerController pager, Spot spot)
    {
        var all = Thing("Pager", With<Widget>(spot.Apply), Turn("Previous", new(0, .5f), "<icon=back>"),
            Ui.Text("Page", new(Centre, 0, 0, 200, 70), "", 42), Turn("Next", new(1, .5f), "<icon=go>"));
        (pager.Pager, pager.PageNow) = (all, all.Part<Label>("Page"));
        (pager.Prev, pager.Next) = (all.Part<KQMaintitleCell>("Previous"), all.Part<KQMaintitleCell>("Next"));
        return all;

        static SceneObject Turn(string name, System.Numerics.Vector2 side, string text)
        {
            var button = Ui.Press(name, new(side, 0, 0, 120, 92), text, "orange");
            button.Add<KQMaintitleCell>(c => c.Button = button.Part<Button>());
            return button;
        }
    }

    internal static Tab Tab(float width, string tone = "orange")
    {
        var cell = Pattern("Tab", width, 78, "none",
            Ui.View("Ground", Spot.Whole, $"tabon {tone}"),
            Ui.Text("Text", new(Centre, 0, 0, width - 24, 60), "", 32, Colour.White, style: "outline"),
            Ui.Tag("New", new(UpperRight, 12, 20, 62, 42), "新", 24, "badge", Hidden));
        cell.Add<Tab>(c => (c.Button, c.Image, c.Text, c.New) = (cell.Part<Button>(), cell.Part<Image>("Ground"), cell.Part<Label>("Text"), cell.At("New")));
        return cell.Part<Tab>();
    }
}
