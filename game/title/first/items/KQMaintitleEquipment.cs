/// <summary>The bag beside the hero's slots: what an item is, and what can be done with it.</summary>
public partial class KQMaintitleEquipment : KQMaintitleInventory<KQMaintitleInventoryCellDrag>
{
    public const int cellsPerPage = 20;

    /// <summary>
    /// An upgrade costs level * price * PricePerLevel + LeastPrice: an item of level 3 and price 20
    /// costs 3 * 20 * 5 + 100 = 400. Without a model only LeastPrice remains.
    /// </summary>
    const uint PricePerLevel = 5, LeastPrice = 100;
    const float NoticeTime = 1;                                     // seconds
    /// <summary>
    /// The dragged picture is parked here between drags.
    /// </summary>
    static readonly Vector3 outOfSight = new(0, -1000, 0);

    [SceneSet] public Label? _name, _description, _level, _category, _dps, _ammo, _speed, _upgradeDescription, _upgradePrice, _priceForSell, _defensiveValues,
        _defensiveDescription;
    [SceneSet] public Image? _image, _icon, _star, _defensiveIcon, _iconAtSellConfirm, _onDragDetail;
    [SceneSet] public SceneObject? _weaponGroup, _defensiveGroup, _groupAccessory, _groupModify, _blackCover, _notEnoughMoney, _inventoryGrid, _about;
    [SceneSet] public KQMaintitleItemDetail? _detail;
    [SceneSet] public Button? _equip, _disarm;
    [SceneSet] public KQMaintitleTopbar? _topbar;
    [SceneSet] public KQMaintitleTutorial _tutorial = new();
    [SceneSet] public KQMaintitleInventoryPopGrid? _popGrid;
    [SceneSet] public KQMaintitleSlots? _slotsManager;

    /// <summary>
    /// The first is raised when a drag starts, the second from endDrag. Since onSelectCell calls
    /// endDrag too, the second also comes with null on a plain selection.
    /// </summary>
    public event Action<KQMaintitleEquipment, KQBackendDataItem?> onItemReadyToEquip = delegate { }, onEquipEnding = delegate { };

    /// <summary>
    /// Counts from 0 and moves only in updateScrollTo.
    /// </summary>
    uint page;

    public KQBackendDataItem? item => data;
    public Transform? displayDragging => _onDragDetail?.Transform;
    protected override uint cellsCountOnceWhenSpawned => 1;

    // The list

    protected override void OnCreated() => _disarm?.Clicked.Add(() =>
    {
        if (item == null) return;
        // Each slot that holds the item is emptied, in case more than one refers to it.
        foreach (var slot in Hub.CurrentHero.Slots.Where(slot => slot.ItemObjectId == item.ObjectId)) slot.ItemObjectId = null;
        _slotsManager?.refresh();
        // Selecting the same item again swaps the disarm button for the equip button.
        onSelectCell(item);
    });

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _notEnoughMoney?.SetActive(false);
        _inventoryGrid?.SetActive(false);
        _tutorial.check(KQBackend.Achievement.tutorialEquipment);
        data = getData(pickIndexLast);
    }

    protected override void OnDisabled() => _inventoryGrid?.SetActive(false);

    protected override void onCellAppear(KQMaintitleInventoryCellDrag cell, int i)
    {
        base.onCellAppear(cell, i);
        cell.apply(this);
        // The cell draws from its own data, so this has to be set before refresh.
        cell.data = getData(i);
        cell.refresh();
    }

    /// <summary>Cells far from the middle only come nearer.</summary>
    protected override void onClick(KQMaintitleCell cell)
    {
        // Measured before base.onClick, which may move the pick. With the pick at 4, cells 3 to 5
        // are selected by a click, while cell 7 is left to the base class.
        var near = Math.Abs(pickIndexNow - cell.index) <= 1;
        base.onClick(cell);
        if (near) data = getData(cell.index);
    }

    public override bool slotPick(ItemCategory[] slots)
    {
        // When the base class declines the slots, the grid is not marked for a refresh.
        if (!base.slotPick(slots)) return false;
        _popGrid?.needRefresh = true;
        return true;
    }

    public void onSlotChange(KQBackendDataHeroSlot slot, KQBackendDataItem item) => refresh();

    public override void updateScrollTo(KQBackendDataItem data)
    {
        // Compared by ObjectId, so another object for the same item is found too.
        var at = Array.FindIndex(_datas, known => known.ObjectId == data.ObjectId);
        // With 20 cells to a page, index 45 lies on page 2. A miss gives -1, which is raised to 0
        // because the cast to uint would make it huge; the check below then leaves.
        var to = (uint)Math.Max(at, 0) / cellsPerPage;
        Log.Info($"{at} {to}");
        if (at < 0) return;
        if (to == page)
        {
            updateScrollTo(at);
            return;
        }
        page = to;
        // The list is refreshed for the new page first, and scrolling is handed over as the
        // callback.
        refresh(() => updateScrollTo(at));
    }

    // One item

    protected override void onSelectCell(KQBackendDataItem? data)
    {
        // Ends a drag still under way and also sets the equip and disarm buttons.
        endDrag(null);
        _about?.SetActive(data != null);
        // Without a model the panel keeps the previous item's details.
        if (data?.GetModelData() is not { } model) return;
        _equip?.Interactable = poseRight(model);
        foreach (var picture in (ReadOnlySpan<Image?>)[_iconAtSellConfirm, _image, _icon, _defensiveIcon])
            picture?.Sprite = model.sprite;
        if (_star != null)
        {
            // The pictures count from 0: rare 3 takes number 2, and rare 1 shows no star at all.
            _star.Sprite = _playerAsset?.stars(model.rare - 1);
            _star.Object.SetActive(model.rare > 1);
        }
        var rolled = detailDescription(data);
        _groupModify?.SetActive(rolled != "");                      // empty sockets have nothing to say
        _category?.Text = model.ShownKind();
        _priceForSell?.Text = $"${model.price}";
        _name?.Text = model.ShownName();
        _description?.Text = rolled;
        _defensiveDescription?.Text = rolled;
        _level?.Text = $"{data.Level}";
        _defensiveValues?.Text = $"{MathF.Floor(model.health)}\n{MathF.Floor(model.armor)}\n{Number(model.speed)}";
        // Sub-weapons are not treated as weapons here; they go to the defensive group along with
        // armour and accessories.
        if (model.slot is ItemCategory.Melee or ItemCategory.Gun) ShowWeapon(data, model);
        else
        {
            _upgradeDescription?.Text = $"Armor {Number(model.armor)} -> {Number(model.armor)} \n Health {Number(model.health)} -> {Number(model.health)}";
            if (_defensiveGroup != null) MivolFSM.transit(_defensiveGroup);
        }
        _groupAccessory?.SetActive(model.slot is not (ItemCategory.Accessory or ItemCategory.SubWeapon));
        _upgradePrice?.Text = $"{priceUpgrade}";
        _detail?.apply(data);
    }

    void ShowWeapon(KQBackendDataItem data, IKQMInventory model)
    {
        if (_weaponGroup != null) MivolFSM.transit(_weaponGroup);
        // The weapon group is already open by now, but without an attack its figures stay as they
        // were.
        if (model.attacks.Length == 0) return;
        var dps = KQFormula.dps(data);
        _dps?.Text = $"{dps}";
        _ammo?.Text = KQMaintitleItemDetail.clipAndAmmo(data);
        _speed?.Text = Number(model.speed);
        _upgradeDescription?.Text = $"level {data.Level} -> {data.Level + 1}\ndamage {dps} -> {dps}";
    }

    // Better, or gone

    public uint priceUpgrade => item?.GetModelData() is { } model ? item.Level * model.price * PricePerLevel + LeastPrice : LeastPrice;

    public void upgrade()
    {
        // The level is raised on the record in the bag, looked up by ObjectId; an item no longer
        // there can't be upgraded.
        if (Me.Inventory.FindByObjectId(item?.ObjectId) is not { } owned) return;
        if (Me.money < priceUpgrade)
        {
            Hub.PopMessegeTopAndFade("not enough cash");
            return;
        }
        // priceUpgrade is worked out from the level on each read, so paying must come before the
        // level rises. Otherwise the item of level 3 and price 20 would cost 500 instead of 400.
        Me.money -= priceUpgrade;
        owned.Level++;
        KQAudio.SpawnAudioSource(Transform.Position, KQAudio.Group.uiLevelUp);
        // The item may have no cell at present, and then there is nothing to redraw.
        _cells.Find(cell => cell.data?.ObjectId == owned.ObjectId)?.refresh();
        _topbar?.refresh();
        data = owned;
    }

    /// <summary>
    /// Has to be started as a routine; the notice then stays for NoticeTime.
    /// </summary>
    public IEnumerator fadeOut()
    {
        _notEnoughMoney?.SetActive(true);
        yield return new WaitSeconds(NoticeTime);
        _notEnoughMoney?.SetActive(false);
    }

    public void sell()
    {
        if (item == null) return;
        sell(item);
        // The grid keeps its own view of the bag, so it is told separately from the list that Sold
        // refreshes.
        _popGrid?.needRefresh = true;
        _topbar?.refresh();
        Sold();
    }

    /// <summary>Something has left the bag: another item is in question now, or none.</summary>
    public void Sold()
    {
        refresh();
        data = getData(pickIndexLast);
        _slotsManager?.refresh();
    }

    // Dragging

    public void prepareToEquip(KQBackendDataItem? item)
    {
        // An empty cell or slot can't start a drag.
        if (string.IsNullOrEmpty(item?.ObjectId)) return;
        data = item;
        _blackCover?.SetActive(true);
        if (_onDragDetail != null)
        {
            _onDragDetail.Object.SetActive(true);
            _onDragDetail.Sprite = item.GetModelData()?.sprite;
        }
        // Raised last, when the item is selected and its picture is already showing.
        onItemReadyToEquip(this, item);
    }

    /// <summary>
    /// The argument only goes on to the listeners; the buttons follow the selected item in data.
    /// </summary>
    public void endDrag(KQBackendDataItem? item)
    {
        _blackCover?.SetActive(false);
        if (_onDragDetail != null)
        {
            _onDragDetail.Object.SetActive(false);
            _onDragDetail.Transform.Position = outOfSight;
        }
        var worn = data != null && isEquiped(data);                 // it may have just been put on or taken off
        _disarm?.Object.SetActive(worn);
        _equip?.Object.SetActive(!worn);
        onEquipEnding(this, item);
    }

    public void cancelEquiping() => endDrag(null);
}
