/*
 * Builds the widget tree of the item shelf and hands its parts to the ItemShelf through out
 * fields, so that the shelf can fill and switch them later. Build makes the two patterns first,
 * because the tree takes them in as its last children. Pager and Tab are pieces that TeammatePage
 * uses too, and ShopPages makes its tabs with Tab.
 */
namespace Content.Title;

/// <summary>The player's items with their tabs, one of them in full, and the buttons below it.</summary>
static class ShelfView
{
    /// <summary>
    /// Cell sizes both the pattern and the grid, so the two stay equal. Five columns and three rows
    /// take 5 * 180 + 4 * 18 = 972 by 3 * 180 + 2 * 18 = 576, inside the bag's 1050 by 834.
    /// </summary>
    const float Cell = 180, Gap = 18;

    /// <summary>1820 x 900, for a page or a card.</summary>
    internal static SceneObject Build(ItemShelf shelf, Spot spot, params ReadOnlySpan<Trait> belowItems)
    {
        // The sign of x picks the corner: 34 stands off the left edge, -34 off the right. Sell and
        // Cancel share one place and the four buttons at -34 another, so the shelf has to show one
        // of each group at a time.
        static SceneObject Press(string name, float x, float width, string text, string tone) =>
            Ui.Press(name, new(x < 0 ? LowerRight : LowerLeft, x, 30, width, 112), text, tone);
        (shelf.ItemPrefab, shelf.CategoryPrefab) = (ItemCell(Cell), Tab(150));
        var all = Make("Shelf", With<Widget>(spot.Apply),
            Ui.Line("Tabs", new(UpperRight, 0, 0, 1040, 74), 10).As(out shelf.CategoryGrouop),
            Ui.Panel("Bag", new(LowerRight, 0, 0, 1050, 834), "", "orange",
                [Ui.Cells("Items", new(Upper, 0, -40, 5 * Cell + 4 * Gap, 3 * Cell + 2 * Gap), new(Cell), Gap).As(out shelf.BagGroup),
                Ui.Text("Nothing", new(Centre, 0, 0, 900, 160), "沒有合適的東西。\n打贏任務，或抽小雞扭蛋，就會有。", 40, Ui.Bark).As(out shelf.Nothing),
                Pager(shelf.Pagger, new(Lower, 0, 44, 460, 96)), .. belowItems]),
            Ui.Panel("Item", new(LowerLeft, 0, 0, 740, 900), "", "teal",
                DetailView.Build("Detail", new(Upper, 0, -10, 720, 716)).As(out shelf.InventoryDetail),
                Press("Sell", 34, 250, "<icon=hammer> 拆解", "violet").As(out shelf.Sell),
                Press("Cancel", 34, 250, "取消", "violet").As(out shelf.CancelSellMode),
                Press("Confirm", -34, 390, "<icon=check> 裝備", "green strong").As(out shelf.Confirm),
                Press("Heavy", -34, 390, "<icon=warning> 超重", "orange strong").As(out shelf.OverWeight),
                Press("Off", -34, 390, "<icon=cross> 卸下", "orange").As(out shelf.Disarm),
                Press("Take apart", -34, 390, "<icon=hammer> 全部拆解", "red strong").As(out shelf.SellConfirm),
                Ui.Tag("Not his", new(LowerRight, -34, 44, 390, 84), "<icon=lock> 他不會用", 36, "pill steel").As(out shelf.DisableButton),
                Ui.Pointer("Hint", new(LowerRight, -188, 156, 84, 84), "down").As(out SceneObject hint)),
            shelf.ItemPrefab.Object, shelf.CategoryPrefab.Object);
        shelf.HintsEquip = [hint];
        return all;
    }

    internal static SceneObject Pager(PaggerController pager, Spot spot)
    {
        static SceneObject Turn(string name, Vector2 side, string text)
        {
            var button = Ui.Press(name, new(side, 0, 0, 120, 92), text, "orange", parts: With<KQMaintitleCell>()).As(out KQMaintitleCell cell);
            // This cell does not come from Pattern, which would set its Button, so it is set here
            // once the button exists.
            cell.Button = button.Get<Button>();
            return button;
        }
        return Make("Pager", With<Widget>(spot.Apply),
            Turn("Previous", MiddleLeft, "<icon=back>").As(out pager.Prev),
            Ui.Text("Page", new(Centre, 0, 0, 200, 70), "", 42).As(out pager.PageNow),
            Turn("Next", MiddleRight, "<icon=go>").As(out pager.Next)).As(out pager.Pager);
    }

    internal static Tab Tab(float width, string tone = "orange") => Pattern<Tab>("Tab", width, 78, "none", c =>
    [
        Ui.View("Ground", Spot.Whole, $"tabon {tone}").As(out c.Image),
        Ui.Text("Text", new(Centre, 0, 0, width - 24, 60), "", 32, Colour.White, style: "outline").As(out c.Text),
        Ui.Tag("New", new(UpperRight, 0, 20, 62, 42), "新", 24, "badge", Hidden).As(out c.New),
    ]);
}
