/*
 * Shows the hero's slots for one page and has the bag beside them list the matching categories.
 * slotsShow keeps the page name and hands the categories on, while the slots themselves are read
 * from Area at each refresh. A tap on a filled slot makes its item the bag's current one. The
 * other way round, equipTheSelectedItem remembers the bag's item and arms the cells with
 * onPickToEquip, so that the next tapped slot wears it if it fits.
 */
using Slot = KQBackendHeroSlot.Name;

/// <summary>The slots of one part of the hero's body, beside the items that fit there.</summary>
public class KQMaintitleSlots : KQMaintitleContainer<KQBackendDataHeroSlot, KQMaintitleSlotCell>
{
    static readonly ItemCategory[] weapons = [ItemCategory.Gun, ItemCategory.Melee, ItemCategory.SubWeapon];

    [SceneSet] public KQMaintitleEquipment? _pageInventory;

    public KQMaintitleSlotCell? picked { get; private set; }
    public KQMaintitleEquipment? equipmentManager => _pageInventory;

    KQBackendDataItem? _toEquip;
    string _page = "";

    /// <summary>
    /// An unknown page, such as the empty name at the start, gives the two weapon slots but no
    /// categories, so no item matches. "Weapon" and "Support" differ only in their slots.
    /// </summary>
    static (Slot[] Slots, ItemCategory[] Categories) Area(string page) => page switch
    {
        "Weapon" => ([Slot.weaponMajor, Slot.weaponMinor], weapons),
        "Support" => ([Slot.subWeaponMajor, Slot.subWeaponMinor], weapons),
        "Armor" => ([Slot.armor, Slot.shoes, Slot.pants], [ItemCategory.Shoes, ItemCategory.Armor, ItemCategory.Pants]),
        "AssultKit" => ([Slot.gloves, Slot.belt, Slot.assaultKit], [ItemCategory.AssaultKit, ItemCategory.Belt, ItemCategory.Gloves]),
        "Costume" => ([Slot.cloth], [ItemCategory.Costume]),
        "Accessery" => ([Slot.accessoryUpper, Slot.accessoryLower], [ItemCategory.Accessory]),
        _ => ([Slot.weaponMajor, Slot.weaponMinor], []),
    };

    protected override KQBackendDataHeroSlot[] getDatasWhenRefresh => [.. Area(_page).Slots.Select(name => Hub.CurrentHero.Slots[name])];

    public void slotsShow(string page)
    {
        // Only getDatasWhenRefresh reads the name, so the slots follow at their next refresh.
        _page = page;
        _pageInventory?.slotPick(Area(page).Categories);
    }

    protected override void OnCreated()
    {
        _pageInventory?.onEquipEnding += onEndEquipment;
    }

    protected override KQMaintitleSlotCell cellInstantiate(int index)
    {
        var cell = base.cellInstantiate(index);
        cell.apply(this, getData(index)!);
        // A pooled cell may still be armed from an earlier choice, so that handler goes as well.
        cell.Clicked -= onPickToEquip;
        cell.Clicked -= onClick;
        cell.Clicked += onClick;
        cell.Changed -= onSlotChange;
        cell.Changed += onSlotChange;
        return cell;
    }

    void onSlotChange(object? sender, EventArgs e) => refresh();

    void onClick(KQMaintitleCell cell)
    {
        // A tap on an empty slot leaves picked and the bag's item as they were.
        if (getData(cell.index)?.GetItem() is not { } item) return;
        picked = (KQMaintitleSlotCell)cell;
        _pageInventory?.data = item;
    }

    // Choosing an item first and its slot then

    public void equipTheSelectedItem()
    {
        // Looked up by id, so it is null when the inventory has no such item. onPickToEquip checks
        // for that.
        _toEquip = Me.Inventory.FindByObjectId(_pageInventory?.item?.ObjectId);
        _pageInventory?.prepareToEquip(_toEquip);
        foreach (var cell in _cells)
        {
            // Choosing twice in a row must not arm a cell twice. onClick stays attached, so the
            // tap that picks a slot runs both handlers.
            cell.Clicked -= onPickToEquip;
            cell.Clicked += onPickToEquip;
        }
    }

    void onPickToEquip(KQMaintitleCell cell)
    {
        // Disarms the cells before anything else, so that no way out leaves them armed. It also
        // has to precede equip, whose Changed event rebuilds the list.
        onEndEquipment(_pageInventory, _toEquip);
        if (string.IsNullOrEmpty(_toEquip?.ObjectId)) return;
        var slot = (KQMaintitleSlotCell)cell;
        if (slot.Takes(_toEquip)) slot.equip(_toEquip);
        // Ends the drag in the bag whether the slot took the item or refused it.
        _pageInventory?.endDrag(_toEquip);
    }

    void onEndEquipment(KQMaintitleEquipment? manager, KQBackendDataItem? item)
    {
        foreach (var cell in _cells) cell.Clicked -= onPickToEquip;
    }
}
