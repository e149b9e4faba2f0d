/*
 * Turns an equipment place or an item id into a slot the hero can use, and starts reloads. The
 * lookup by place falls back on the one by id when the worn item is no weapon in the switcher.
 * Both search dsWeaponSwitch.weapons, so TakeWeapons has to run first, as it does in initialize.
 * Grenade launches and row buffs hang on onConsume, so they happen when the slot is used.
 */
using KQSheet;
using Sheet;

/// <summary>An item in a hero's hand: what its special makes of it, and the buffs of its row.</summary>
public abstract partial class KQShellHero
{
    public KQMSlotItem? bSlot(KQBackendHeroSlot.Name slotName)
    {
        if (_bData?.Equipments.Item(slotName) is not { IdData: { } id } worn) return null;
        // Two guns may be of one kind: each place has its own.
        var slot = Array.Find(dsWeaponSwitch.weapons, weapon => weapon.BackendItem == worn) is { } own ? new KQMSlotItemWeapon(this, own) : bSlot(id);
        // Notes the card's item even when the lookup by id has put the default weapon in its
        // stead.
        slot?.Worn = worn;
        return slot;
    }

    public KQMSlotItem? bSlot(string itemId)
    {
        if (_asset.Model.inventory.find(itemId) is not { } item) return null;
        // TakeWeapons also gives the switcher the default weapon, so the next line finds it. A
        // weapon found there returns early, without special or row buffs.
        if (isWeapon(item.slot) && !heroData.CanHold(item) && heroData.defaultWeapon is { } instead) item = instead;
        if (Array.Find(dsWeaponSwitch.weapons, weapon => weapon.item.id == item.id) is { } own) return new KQMSlotItemWeapon(this, own);
        var slot = Specials.Make<KQMSlotItem>(Specials.OfItems, (item as KQMSheetTableItem)?.Special ?? "", this, item)
            ?? (item.slot == ItemCategory.Grenade ? new KQMSlotItemGrenade(item, this) : new KQMSlotItem(this, item));
        if (slot is KQMSlotItemGrenade grenade)
        {
            grenade.onConsume += onComsumeGrenade;
            foreach (var attack in grenade.attacks) MivolPoolPoolKit.PreSpawn(attack.PrefabFxHit);
        }
        if (item is KQMSheetItem { Row: var row })
        {
            GiveBuff(slot, row, row._buffid, row._buffattribute, row._buffvalue, row._buffduration, row._bufffx);
            GiveBuff(slot, row, row._buffid2, row._buffattribute2, row._buffvalue2, row._buffduration2, row._bufffx2);
            GiveBuff(slot, row, row._buffid3, row._buffattribute3, row._buffvalue3, row._buffduration3, row._bufffx3);
        }
        return slot;
    }

    void GiveBuff(KQMSlotItem slot, ItemRow row, string id, string group, string worth, string seconds, string effect)
    {
        var kind = Cells.Named<KQMBuff.Ids>(id);
        if (kind == KQMBuff.Ids.None) return;
        // Strength is read at each use, not when the slot is made.
        slot.onConsume += used =>
        {
            buffRemove(used.Buff);
            used.Buff = AddBuff(new KQMBuff(kind)
            {
                value = slot.Strength * Cells.NumberOr(worth),
                duration = Cells.NumberOr(seconds),
                prfabFxAttachFileName = effect,
                AttributeGroup = Cells.Named<KQMAttribute.Group>(group),
                Description = slot.data.ShownName(),
                IconPath = "InventoryIcon/" + row._icon,
            });
        };
    }

    internal bool Reloads => state == stateReload;
    internal float ReloadedAt => stateReload!.EndedAt;
    /// <summary>
    /// True during a reload without asking further; otherwise the state judges. Needs
    /// afterStateReset to have built stateReload.
    /// </summary>
    internal bool ReloadPays(float quicker) => Reloads || stateReload!.Pays(quicker);

    internal void Reload()
    {
        if (dsWeaponSwitch.weaponNow.isPureMelee) return;
        // Set on each request, whether the running reload goes on or the state is entered anew.
        stateReload!.Asked = true;
        // Who hammers on the key would never have a full gun.
        if (Reloads && !stateReload.CouldBeQuicker) stateReload.GoOn();
        else state = stateReload;
    }
}
