using static Content.Title.First.FirstParts;

namespace Content.Title.First;

/// <summary>The bag, the slots, and between them the item in question.</summary>
static class BagScreen
{
    const float Wide = 560, Cell = 118;

    [Kept("data")] static readonly AnimatorClips slotStates = new AnimatorClips("slot")
        .State("SlotIdle", .02f, s => s.Fade("Mark", 0, 0))
        .State("slotReadToEquip", .8f, s => s.Fade("Mark", 1, 1).Pulse("Mark", .03f), loop: true);

    internal static (SceneObject Page, KQMaintitleSlots Slots) Build(FirstTitle title, Action back)
    {
        var all = Ui.Page("Equipment", "sunset", Ui.Head("裝備", "bag", back));
        all.SetActive(false);
        var body = all.At("Body");
        var bag = Ui.Panel("Bag", new(LowerLeft, 40, Foot, Wide + 40, High), "", "orange").Add<KQMaintitleEquipment>();
        var right = Ui.Panel("Slots", new(LowerRight, -40, Foot, 560, High), "", "red").Add<KQMaintitleSlots>();
        var cell = Leaning("Item", Wide - 20, Cell, ItemViews(Wide - 20, Cell));
        cell.Add<KQMaintitleInventoryCellDrag>(c => { c._animator = cell.Part<Animator>(); c.itemUi.Link(cell); });
        var list = Glide(bag, new(Upper, 0, -24, Wide, High - 170), cell.Part<KQMaintitleInventoryCellDrag>());

        var slot = Pattern("Slot", 500, 150, "none", [With<Animator>(a => a.Clips = slotStates),
            Ui.View("Mark", new(Centre, 0, 0, 500, 150), "card yellow"),
            Ui.View("Ground", new(Centre, 0, 0, 478, 128), "row tan"), .. ItemViews(500, 150)]);
        slot.Add<KQMaintitleSlotCell>(c => c._cellItem.Link(slot));
        var slots = Fill(right, Ui.Column("Column", new(Upper, 0, -40, 500, 500), 14), slot.Part<KQMaintitleSlotCell>());
        var trash = Ui.Picture("Trash", new(Lower, 0, 34, 480, 120), "soft", With<KQMaintitleDropTrash>(),
            Ui.Text("Text", new(Centre, 0, 0, 440, 90), "<icon=cross> 拖到這裡卸下", 32, Ui.Bark));

        var grid = Grid(title, bag);
        var (middle, selling) = Detail(bag, right);
        var cover = Ui.View("Cover", Spot.Whole, "dim", Hidden);
        var picture = Ui.View("Dragged", new(Centre, 0, 0, 170, 170), Hidden);
        bag.Object.Put(list, Ui.Press("All", new(Lower, 0, 24, 420, 100), "<icon=bag> 全部看", "teal", () => grid.SetActive(true)));
        right.Object.Put(slots, trash);
        body.Put(bag.Object, middle, cover, right.Object, grid, selling, picture, Hint(bag._tutorial, "bag", "裝備", "把道具往旁邊拖到格子上，或先按「裝備」再點格子。"));

        (bag._topbar, bag._slotsManager, bag._inventoryGrid, bag._blackCover, bag._onDragDetail) = (title.Topbar, right, grid, cover, picture.Part<Image>());
        (bag._popGrid, right._pageInventory) = (grid.GetBelow<KQMaintitleInventoryPopGrid>(includeInactive: true), bag);
        return (all, right);
    }

    static (SceneObject Detail, SceneObject Selling) Detail(KQMaintitleEquipment bag, KQMaintitleSlots slots)
    {
        SceneObject Numbers(string name, params ReadOnlySpan<Trait> parts) => Thing(name, [Filling<Widget>(), .. parts]);
        Trait Pair(string name, string sign, float x) => Ui.View(name, new(UpperLeft, x, -16, 196, 70), "soft",
            Ui.Icon("Sign", new(MiddleLeft, 10, 0, 52, 52), sign),
            Ui.Text("Text", new(MiddleRight, -14, 0, 120, 60), "", 32));
        var selling = Ui.Card("Sell", 640, 560, "賣掉？", "red", null,
            Ui.View("Icon", new(Upper, 0, -90, 200, 200)),
            Ui.Icon("Cash", new(Centre, -70, -50, 64, 64), "cash"),
            Ui.Text("Worth", new(Centre, 70, -50, 180, 70), "", 48, anchor: TextAnchor.MiddleLeft),
            Ui.Press("Yes", new(Lower, 0, 40, 340, 116), "<icon=check> 賣掉", "red strong", bag.sell));
        selling.Part<Button>("Card/Yes").Clicked.Wire(() => selling.SetActive(false));
        var poor = Ui.Tag("Too poor", new(LowerRight, -20, 112, 240, 50), "<icon=cash> 不夠", 28, "pill red", Hidden);
        var all = Ui.Panel("Detail", new(LowerLeft, 660, Foot, 640, High), "", "teal",
            Thing("Picture", Widget<Image>(UpperLeft, 30, -30, 170, 170), With<KQMaintitleEquipmentDetailDragger>(d => d._manager = bag)),
            Ui.Text("Name", new(UpperLeft, 220, -30, 390, 90), "", 40, anchor: TextAnchor.MiddleLeft),
            Ui.Text("Kind", new(UpperLeft, 220, -118, 200, 44), "", 28, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.View("Star", new(UpperRight, -100, -118, 44, 44)),
            Ui.Text("Lv", new(UpperLeft, 220, -160, 60, 44), "Lv", 28, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Text("Level", new(UpperLeft, 270, -160, 80, 44), "", 34, anchor: TextAnchor.MiddleLeft),
            Ui.Space("Values", new(Upper, 0, -214, 610, 262),
                Numbers("Weapon",
                    Pair("Dps", "attack", 0),
                    Pair("Ammo", "bullet", 206),
                    Pair("Speed", "boot", 412),
                    Ui.Picture("Parts", new(Lower, 0, 0, 600, 150), "soft night",
                        Ui.Text("Text", new(Centre, 0, 0, 560, 134), "", 28, anchor: TextAnchor.MiddleLeft, style: "outline"))),
                Numbers("Defence",
                    Ui.View("Icon", new(UpperLeft, 20, 0, 104, 104)),
                    Ui.Text("What", new(UpperLeft, 150, 0, 160, 108), "生命\n護甲\n走速", 28, Ui.Bark, TextAnchor.MiddleLeft),
                    Ui.Text("Numbers", new(UpperLeft, 250, 0, 200, 108), "", 28, anchor: TextAnchor.MiddleLeft),
                    Ui.Text("Text", new(Lower, 0, 0, 590, 144), "", 28, Colour.White, TextAnchor.MiddleLeft, "tag night"))),
            Ui.Picture("Better", new(Lower, 0, 150, 600, 190), "soft",
                Ui.Text("Text", new(MiddleLeft, 24, 0, 300, 130), "", 26, Ui.Bark, TextAnchor.MiddleLeft),
                Ui.Icon("Cash", new(UpperRight, -190, -14, 54, 54), "cash"),
                Ui.Text("Price", new(UpperRight, -30, -14, 150, 54), "", 34, anchor: TextAnchor.MiddleLeft),
                Ui.Press("Upgrade", new(LowerRight, -20, 16, 240, 96), "<icon=up> 升級", "violet", Upgrade),
                poor),
            Ui.Press("Equip", new(LowerLeft, 24, 30, 300, 110), "<icon=check> 裝備", "green strong", slots.equipTheSelectedItem),
            Ui.Press("Off", new(LowerLeft, 24, 30, 300, 110), "<icon=cross> 卸下", "orange"),
            Ui.Press("Sell", new(LowerRight, -24, 30, 270, 110), "<icon=cash> 賣掉", "red", () => selling.SetActive(true)));
        (bag._image, bag._name, bag._category) = (all.Part<Image>("Picture"), all.Part<Label>("Name"), all.Part<Label>("Kind"));
        (bag._star, bag._level) = (all.Part<Image>("Star"), all.Part<Label>("Level"));
        (bag._weaponGroup, bag._defensiveGroup, bag._dps) = (all.At("Values/Weapon"), all.At("Values/Defence"), all.Part<Label>("Values/Weapon/Dps/Text"));
        (bag._ammo, bag._speed) = (all.Part<Label>("Values/Weapon/Ammo/Text"), all.Part<Label>("Values/Weapon/Speed/Text"));
        (bag._defensiveValues, bag._groupModify) = (all.Part<Label>("Values/Defence/Numbers"), all.At("Values/Weapon/Parts"));
        bag._description = all.Part<Label>("Values/Weapon/Parts/Text");
        (bag._defensiveIcon, bag._defensiveDescription) = (all.Part<Image>("Values/Defence/Icon"), all.Part<Label>("Values/Defence/Text"));
        (bag._iconAtSellConfirm, bag._priceForSell, bag._notEnoughMoney) = (selling.Part<Image>("Card/Icon"), selling.Part<Label>("Card/Worth"), poor);
        (bag._groupAccessory, bag._upgradeDescription, bag._upgradePrice) = (all.At("Better"), all.Part<Label>("Better/Text"), all.Part<Label>("Better/Price"));
        (bag._equip, bag._disarm) = (all.Part<Button>("Equip"), all.Part<Button>("Off"));
        return (all, selling);

        void Upgrade()
        {
            if (Brivor.Instance.UserData.money < bag.priceUpgrade) bag.StartRoutine(bag.fadeOut());
            bag.upgrade();
        }
    }

    static SceneObject Grid(FirstTitle title, KQMaintitleEquipment bag)
    {
        var cell = Pattern("Found", 190, 200, "none",
            Ui.View("Ground", Spot.Whole, "card"),
            Ui.View("Icon", new(Upper, 0, -14, 120, 120)),
            Ui.Text("Name", new(Lower, 0, 10, 176, 60), "", 24, Colour.White, style: "outline"),
            Ui.View("Star", new(UpperLeft, 8, -8, 34, 34)),
            Ui.Text("Level", new(UpperRight, -8, -8, 40, 36), "", 24, Colour.White, style: "outline"),
            Ui.Tag("Sell", new(Centre, 0, 10, 150, 60), "賣", 34, "pill red", Hidden));
        cell.Add<KQMaintitleInventoryCellPopFinding>(c => { c.item.Link(cell); c.sellIcon = cell.At("Sell"); });
        var all = Ui.Card("All items", 1500, 740, "全部道具", "orange", null);
        var card = all.At("Card");
        var pop = all.Add<KQMaintitleInventoryPopGrid>();
        card.Put(Fill(pop, Ui.Grid("Items", new(Upper, 0, -70, 1420, 516), 200, 8), cell.Part<KQMaintitleInventoryCellPopFinding>()),
            Ui.Text("Number", new(LowerLeft, 50, 40, 200, 80), "", 44, Ui.Bark, TextAnchor.MiddleLeft),
            Ui.Press("Sell many", new(LowerRight, -40, 30, 330, 104), "一次賣很多", "violet", pop.quickSell),
            Ui.Press("Cancel", new(LowerRight, -40, 30, 330, 104), "取消", "orange", pop.quickSell),
            Ui.Press("Sell all", new(LowerRight, -390, 30, 330, 104), "<icon=cash> 賣掉", "red strong", pop.sellAll));
        (pop._equipmentManager, pop._topbar, pop._number) = (bag, title.Topbar, card.Part<Label>("Number"));
        (pop._tabSell, pop._tabCancel, pop._btnSell) = (card.At("Sell many"), card.At("Cancel"), card.At("Sell all"));
        pop._tabCancel.SetActive(false);
        pop._btnSell.SetActive(false);
        return all;
    }
}
