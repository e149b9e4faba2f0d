/*
 * Builds the equipment page: a scrolling list of the bag's items on the left, the slots on the
 * right, and the chosen item's details between them. Building and behaviour are kept apart: the
 * code here lays out views and hands them through As(out ...) to fields of the bag, slots and grid
 * components, which later write into them. The bag and slots components must exist first, because
 * the list, details, sell card and grid are all wired to them. Two more layers, the sell
 * confirmation and the grid for selling many, are opened by buttons on the page.
 */
using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The bag, the slots, and between them the item in question.</summary>
static class BagScreen
{
    /// <summary>
    /// Wide is the width of the list, and the panel and rows follow from it: the panel is 560 + 40
    /// = 600 and a row 560 - 20 = 540. The panel then ends at 40 + 600 = 640, just before Detail,
    /// which stands at a fixed 660. A wider list therefore needs Detail moved by hand.
    /// </summary>
    const float Wide = 560, Cell = 118;

    /// <summary>
    /// Both states work on the view named "Mark", which Grounds puts behind the cell. Renaming it
    /// there would leave these clips without a target.
    /// </summary>
    [Kept("data")] static readonly AnimatorClips slotStates = new AnimatorClips("slot")
        .State("SlotIdle", .02f, s => s.Fade("Mark", 0, 0))
        .State("slotReadToEquip", .8f, s => s.Fade("Mark", 1, 1).Pulse("Mark", .03f), loop: true);

    /// <summary>
    /// title.Topbar must already be set, because it is copied into the bag here. Besides returning
    /// the page, this fills title.Slots, which OpenBag uses before it opens the page.
    /// </summary>
    internal static SceneObject Build(FirstTitle title)
    {
        var bag = Ui.Panel("Bag", new(LowerLeft, 40, Foot, Wide + 40, High), "", "orange").Add<KQMaintitleEquipment>();
        var slots = title.Slots = Ui.Panel("Slots", new(LowerRight, -40, Foot, 560, High), "", "red").Add<KQMaintitleSlots>();
        (bag._topbar, bag._slotsManager, slots._pageInventory) = (title.Topbar, slots, bag);
        // One grid goes into two fields of the bag, so both refer to the same object. It is made
        // before the list because the "All" button below captures it.
        var grid = Grid(title, bag).As(out bag._inventoryGrid).As(out bag._popGrid);
        // The list leaves room for the button: it ends 24 + 670 = 694 below the panel's top, 146
        // above its foot, while the button reaches up to 24 + 100 = 124.
        bag.Put(
            Glide(bag, new(Upper, 0, -24, Wide, High - 170), Item()),
            Ui.Press("All", new(Lower, 0, 24, 420, 100), "<icon=bag> 全部看", "teal", () => grid.SetActive(true)));
        slots.Put(
            Fill(slots, Ui.Column("Column", new(Upper, 0, -40, 500, 500), 14), Slot()),
            Ui.Picture("Trash", new(Lower, 0, 34, 480, 120), "soft", With<KQMaintitleDropTrash>(),
                Ui.Text("Text", new(Centre, 0, 0, 440, 90), "<icon=cross> 拖到這裡卸下", 32, Ui.Bark)));
        // Made ahead of the page because the Sell button in Detail captures it. Detail only shows
        // the card; the card itself is hung in the page further down.
        var selling = Selling(bag);
        var all = Ui.Page("Equipment", "sunset", Ui.Head("裝備", "bag", () => title.Open(title.Status)),
            bag.Object,
            Detail(bag, slots, selling),
            Ui.View("Cover", Spot.Whole, "dim", Hidden).As(out bag._blackCover),
            slots.Object, grid, selling,
            Ui.View("Dragged", new(Centre, 0, 0, 170, 170), Hidden).As(out bag._onDragDetail),
            Hint(bag._tutorial, "bag", "裝備", "把道具往旁邊拖到格子上，或先按「裝備」再點格子。"));
        // The page stays inactive until one of the title's ways moves to it.
        all.SetActive(false);
        return all;
    }

    /// <summary>
    /// The cell's views belong to its itemUi, not to the cell itself. At 540 by 118 the icon is 118
    /// - 50 = 68 square and the name gets 540 - 118 - 130 = 292.
    /// </summary>
    static KQMaintitleInventoryCellDrag Item() =>
        Leaning<KQMaintitleInventoryCellDrag>("Item", Wide - 20, Cell, c => ItemViews(c.itemUi, Wide - 20, Cell));

    /// <summary>
    /// Slots share the look of the bag's rows but have their own clips, since a slot lights up as a
    /// target for equipping and not as the middle of a scrolled column.
    /// </summary>
    static KQMaintitleSlotCell Slot() => Pattern<KQMaintitleSlotCell>("Slot", 500, 150, "none", c =>
        [With<Animator>(a => a.Clips = slotStates), .. ItemViews(c._cellItem, 500, 150)]);

    // The item in question

    static SceneObject Detail(KQMaintitleEquipment bag, KQMaintitleSlots slots, SceneObject selling) =>
        Ui.Panel("Detail", new(LowerLeft, 660, Foot, 640, High), "", "teal",
            Make("Picture", Widget<Image>(UpperLeft, 30, -30, 170, 170), With<KQMaintitleEquipmentDetailDragger>(d => d._manager = bag)).As(out bag._image),
            Ui.Text("Name", new(UpperLeft, 220, -30, 390, 90), "", 40, anchor: TextAnchor.MiddleLeft).As(out bag._name),
            Ui.Text("Kind", new(UpperLeft, 220, -118, 200, 44), "", 28, Ui.Bark, TextAnchor.MiddleLeft).As(out bag._category),
            Ui.View("Star", new(UpperRight, -100, -118, 44, 44)).As(out bag._star),
            Ui.Text("Lv", new(UpperLeft, 220, -160, 60, 44), "Lv", 28, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Level", new(UpperLeft, 270, -160, 80, 44), "", 34, anchor: TextAnchor.MiddleLeft).As(out bag._level),
            Ui.Space("Values", new(Upper, 0, -214, 610, 262), Weapon(bag), Defence(bag)),
            Ui.Picture("Better", new(Lower, 0, 150, 600, 190), "soft",
                Ui.Text("Text", new(MiddleLeft, 24, 0, 300, 130), "", 26, Ui.Bark, TextAnchor.MiddleLeft).As(out bag._upgradeDescription),
                Ui.Icon("Cash", new(UpperRight, -190, -14, 54, 54), "cash"),
                Ui.Text("Price", new(UpperRight, -30, -14, 150, 54), "", 34, anchor: TextAnchor.MiddleLeft).As(out bag._upgradePrice),
                Ui.Press("Upgrade", new(LowerRight, -20, 16, 240, 96), "<icon=up> 升級", "violet", () =>
                {
                    // Compared before upgrade() is called, so the check sees the money and price
                    // as they stood at the press. Exactly enough counts as enough: at a price of
                    // 300, having 300 starts no fade and 299 does. The upgrade call follows either
                    // way.
                    if (Brivor.Instance.UserData.money < bag.priceUpgrade) bag.StartRoutine(bag.fadeOut());
                    bag.upgrade();
                }),
                Ui.Tag("Too poor", new(LowerRight, -20, 112, 240, 50), "<icon=cash> 不夠", 28, "pill red", Hidden).As(out bag._notEnoughMoney))
                .As(out bag._groupAccessory),
            Ui.Press("Equip", new(LowerLeft, 24, 30, 300, 110), "<icon=check> 裝備", "green strong", slots.equipTheSelectedItem).As(out bag._equip),
            Ui.Press("Off", new(LowerLeft, 24, 30, 300, 110), "<icon=cross> 卸下", "orange").As(out bag._disarm),
            Ui.Press("Sell", new(LowerRight, -24, 30, 270, 110), "<icon=cash> 賣掉", "red", () => selling.SetActive(true))).As(out bag._about);

    /// <summary>
    /// Shares the "Values" space with Defence and overlaps it. Each has its own group field in the
    /// bag, so that one can be shown without the other.
    /// </summary>
    static SceneObject Weapon(KQMaintitleEquipment bag)
    {
        // Hands its label back through value, so each call can fill a different field of the bag.
        // Boxes are 196 wide and set 206 apart, which leaves gaps of 10 and ends the third at 412
        // + 196 = 608, within the 610 of "Values".
        static SceneObject Number(string name, string sign, float x, out Label? value) => Ui.View(name, new(UpperLeft, x, -16, 196, 70), "soft",
            Ui.Icon("Sign", new(MiddleLeft, 10, 0, 52, 52), sign),
            Ui.Text("Text", new(MiddleRight, -14, 0, 120, 60), "", 32).As(out value));
        return Make("Weapon", Filling<Widget>(),
            Number("Dps", "attack", 0, out bag._dps),
            Number("Ammo", "bullet", 206, out bag._ammo),
            Number("Speed", "boot", 412, out bag._speed),
            Ui.Picture("Parts", new(Lower, 0, 0, 600, 150), "soft night",
                Ui.Text("Text", new(Centre, 0, 0, 560, 134), "", 28, anchor: TextAnchor.MiddleLeft, style: "outline").As(out bag._description))
                .As(out bag._groupModify)).As(out bag._weaponGroup);
    }

    /// <summary>
    /// The three words and their numbers are two separate labels with the same top, height and font
    /// size, so that line by line they sit side by side. The numbers must come as three lines in
    /// the order life, armour, speed.
    /// </summary>
    static SceneObject Defence(KQMaintitleEquipment bag) => Make("Defence", Filling<Widget>(),
        Ui.View("Icon", new(UpperLeft, 20, 0, 104, 104)).As(out bag._defensiveIcon),
        Ui.Text("What", new(UpperLeft, 150, 0, 92, 108), "生命\n護甲\n走速", 28, Ui.Bark, TextAnchor.MiddleLeft),
        Ui.Text("Numbers", new(UpperLeft, 250, 0, 200, 108), "", 28, anchor: TextAnchor.MiddleLeft).As(out bag._defensiveValues),
        Ui.Text("Text", new(Lower, 0, 0, 590, 144), "", 28, Colour.White, TextAnchor.MiddleLeft, "tag night").As(out bag._defensiveDescription))
        .As(out bag._defensiveGroup);

    /// <summary>
    /// The bag fills in the icon and the price through the fields given here; the card only asks
    /// and passes the answer on to bag.sell.
    /// </summary>
    static SceneObject Selling(KQMaintitleEquipment bag)
    {
        var card = Ui.Card("Sell", 640, 560, "賣掉？", "red", out Button no,
            Ui.View("Icon", new(Upper, 0, -90, 200, 200)).As(out bag._iconAtSellConfirm),
            Ui.Icon("Cash", new(Centre, -70, -50, 64, 64), "cash"),
            Ui.Text("Worth", new(Centre, 70, -50, 180, 70), "", 48, anchor: TextAnchor.MiddleLeft).As(out bag._priceForSell),
            Ui.Press("Yes", new(Lower, 0, 40, 340, 116), "<icon=check> 賣掉", "red strong", bag.sell).As(out Button yes));
        no.Clicked.Wire(card.Get<Page>()!.Close);
        // Yes already has bag.sell from its creation; this adds putting the card away.
        yes.Clicked.Wire(() => card.SetActive(false));
        // Focus starts on the refusal, so confirming without first moving the focus doesn't sell.
        card.Get<FocusArea>()!.First = no;
        return card;
    }

    // Everything at once, to sell many

    static SceneObject Grid(FirstTitle title, KQMaintitleEquipment bag) =>
        Ui.Card<KQMaintitleInventoryPopGrid>("All items", 1500, 740, "全部道具", "orange", pop =>
        {
            (pop._equipmentManager, pop._topbar) = (bag, title.Topbar);
            // "Sell many" and "Cancel" stand on the same spot and both call quickSell. Only the
            // first is visible at the start, and pop holds both so that it can swap them. "Sell
            // all" also starts hidden.
            return
            [
                Fill(pop, Ui.Grid("Items", new(Upper, 0, -70, 1420, 516), 200, 8), Found()),
                Ui.Text("Number", new(LowerLeft, 50, 40, 200, 80), "", 44, Ui.Bark, TextAnchor.MiddleLeft).As(out pop._number),
                Ui.Press("Sell many", new(LowerRight, -40, 30, 330, 104), "一次賣很多", "violet", pop.quickSell).As(out pop._tabSell),
                Ui.Press("Cancel", new(LowerRight, -40, 30, 330, 104), "取消", "orange", pop.quickSell, parts: Hidden).As(out pop._tabCancel),
                Ui.Press("Sell all", new(LowerRight, -390, 30, 330, 104), "<icon=cash> 賣掉", "red strong", pop.sellAll, parts: Hidden).As(out pop._btnSell),
            ];
        });

    /// <summary>
    /// Lays out its own views because the row layout of ItemViews can't fit an upright cell: at 190
    /// by 200 the name's width would be 190 - 200 - 130 = -140.
    /// </summary>
    static KQMaintitleInventoryCellPopFinding Found() => Pattern<KQMaintitleInventoryCellPopFinding>("Found", 190, 200, "none", c =>
    {
        // ItemViews does this for the other cells; here it has to be called by hand, or the item
        // would lack its asset and its empty icon.
        Blank(c.item);
        return
        [
            Ui.View("Ground", Spot.Whole, "card").As(out c.item._bgCell),
            Ui.View("Icon", new(Upper, 0, -14, 120, 120)).As(out c.item._icon),
            Ui.Text("Name", new(Lower, 0, 10, 176, 60), "", 24, Colour.White, style: "outline").As(out c.item.inventoryName),
            Ui.View("Star", new(UpperLeft, 8, -8, 34, 34)).As(out c.item._star),
            Ui.Text("Level", new(UpperRight, -8, -8, 40, 36), "", 24, Colour.White, style: "outline").As(out c.item._level),
            Ui.Tag("Sell", new(Centre, 0, 10, 150, 60), "賣", 34, "pill red", Hidden).As(out c.sellIcon),
        ];
    });
}
