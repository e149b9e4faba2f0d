using Sheet;
using Group = KQMAttribute.Group;

/// <summary>What an item does in a hero's hand: the buffs of its row, and what its id and its icon stand for.</summary>
public abstract partial class KQShellHero
{
    const float QuickerWithTalent = 50;                             // percent of reload speed
    const float BlowRadius = 5;                                     // metres

    public KQMSlotItem? bSlot(KQBackendHeroSlot.Name slotName) => _bData?.Equipments.Item(slotName)?.IdData is { } id ? bSlot(id) : null;

    public KQMSlotItem? bSlot(string itemId)
    {
        if (_asset.Model.inventory.find(itemId) is not { } item) return null;
        if (isWeapon(item.slot) && !heroData.CanHold(item) && heroData.defaultWeapon is { } instead) item = instead;
        if (Array.Find(dsWeaponSwitch.weapons, weapon => weapon.item.id == item.id) is { } own) return new KQMSlotItemWeapon(this, own);
        var slot = item.slot == ItemCategory.Grenade ? Grenade(item) : new KQMSlotItem(this, item);
        slot = ById(slot, item);
        return Item.Instance.Rows.FirstOrDefault(row => row._itemid == itemId) is { } row ? ByRow(slot, item, row) : slot;
    }

    KQMSlotItem Grenade(IKQMInventory item)
    {
        var grenade = item.Id == ItemId.ZombieBall ? new KQMSlotItemGrenadeZombieBall(this) : new KQMSlotItemGrenade(item, this);
        grenade.onConsume += onComsumeGrenade;
        foreach (var attack in grenade.attacks) MivolPoolPoolKit.PreSpawn(attack.PrefabFxHit);
        // All but charges that are laid find their own target.
        if (item.Id is not (ItemId.icon_Grenade_C4_3 or ItemId.icon_Grenade_C4Great_4)) grenade.SmartTargeting = item.Id != ItemId.standard_grenade;
        return grenade;
    }

    /// <summary>What a few items do whatever their row says.</summary>
    KQMSlotItem ById(KQMSlotItem slot, IKQMInventory item)
    {
        switch (item.Id)
        {
            case ItemId.icon_Skills_Dash_1 or ItemId.icon_Skills_Dash_2 or ItemId.icon_Skills_Dash_3 or ItemId.icon_Skills_Dash_4
                or ItemId.icon_Skills_Dash_Defence_5 or ItemId.icon_Skills_Dash_Critical_5 or ItemId.icon_Skills_Dash_Bash_5:
                slot.onConsume += _ => dash(MovingTarget - Position);
                break;
            case ItemId.WinAnyway:
                slot.onConsume += _ => battleManager?.victory();
                break;
            case ItemId.icon_Potion_ResistenceGreenTea_3 or ItemId.icon_Potion_ResistenceGreenTeaGood_4:
                slot.onConsume += _ => BlowAllAway();
                break;
            case ItemId.standard_potion:
                slot.onConsume += _ => Heal(.25f);
                break;
            case ItemId.standard_food:
                return new KQMSlotItemFoodHpUpdate(this, item, Hp);
        }
        return slot;
    }

    void BlowAllAway()
    {
        if (Team.enemy is not { } enemy) return;
        var blow = new KQMAttack { radius = BlowRadius, control = new KQMControl(KQMControl.Type.blowaway, 0, 1) };
        KQBattle.CastAndSend(Position, BlowRadius, enemy.layerReciever, new KQShellOffensive(blow, this));
        KQPool.spawnFx("fxHerooAppearGroundedSmoke", PositionFeet);
        KQAudio.Play3D(Position, "explodeSmall", 1);
    }

    void Heal(float share)
    {
        OnMe("Fx/FX_PlusHealth_BuffLight");
        Hp.rate += share;
    }

    void OnMe(string effect) => MivolPoolPoolKit.spawn(Cached<SceneObject>(effect), parent: display);

    KQMSlotItem ByRow(KQMSlotItem slot, IKQMInventory item, ItemRow row)
    {
        var (recover, worth, seconds) = (Number(row._recover), Number(row._value), Number(row._buffduration));
        GiveBuff(slot, item, row._icon, row._buffid, row._buffattribute, row._buffvalue, row._buffduration, row._bufffx);
        GiveBuff(slot, item, row._icon, row._buffid2, row._buffattribute2, row._buffvalue2, row._buffduration2, row._bufffx2);
        GiveBuff(slot, item, row._icon, row._buffid3, row._buffattribute3, row._buffvalue3, row._buffduration3, row._bufffx3);
        if (item.Id is ItemId.icon_Potion_HpTinyIceTea_3 or ItemId.icon_Potion_HpClipCocoa_4 or ItemId.icon_Potion_HpGoodIceTea_4)
            slot.onConsume += _ =>
            {
                Heal(recover / 100);
                if (item.Id == ItemId.icon_Potion_HpClipCocoa_4) ammoRefill(1);
            };

        switch (row._icon)
        {
            case "icon_Grenade_Nuclear":
                if (slot is KQMSlotItemGrenade bomb) bomb.TeamKilling = true;
                return slot;
            case "icon_Food_IronChocolate" or "icon_Food_IronCake":
                return Food(item, share => fury.rate += share * worth / 100);
            case "icon_Food_SpicyHotdog" or "icon_Food_SpicySubSandwich":
                return Food(item, share => Hp.rate += share * recover / 100);
            case "icon_Food_Meron_Reward" or "icon_Food_Meron" or "icon_Food_Meron_Normal" or "icon_Food_MatchaCake" or "icon_Food_20poundSteak" or "icon_Food_Donut":
                var meal = Food(item, share => Hp.rate += share * recover / 100);
                (meal.ControlFree, meal.Cancellable) = (true, row._icon != "icon_Food_Donut");
                return meal;
            case "icon_Potion_AmmoCoffee_Reward" or "icon_Potion_AmmoCoffee" or "icon_Potion_AmmoCoffee_5" or "icon_Potion_ClipCoffee"
                or "icon_Potion_AmmoClipCoffee" or "icon_Potion_ClipCoffeeUnlimited":
                slot.onConsume += _ =>
                {
                    OnMe("Fx/FX_Charging_Bufflight");
                    foreach (var weapon in dsWeaponSwitch.weapons) weapon.ammo.rate = weapon.clip.rate = 1;
                };
                return slot;
            case "icon_Potion_ImbaSoda":
                slot.onConsume += _ => OnMe("Fx/FX_Charging_Bufflight");
                return slot;
            case "icon_Potion_DamageCocoa" or "icon_Potion_DamageCocoaGood":
                KQBuff? stronger = null;
                slot.onConsume += _ =>
                {
                    OnMe("Fx/FX_PlusDamage_BuffLight");
                    buffRemove(stronger);
                    stronger = AddBuff(new KQMBuff(KQMBuff.Ids.Attribute) { AttributeGroup = Group.increase_damage_percent, value = worth, duration = seconds });
                };
                return slot;
            case "icon_Skills_Reload":
                var reload = new KQMSlotItemAttack(this, item);
                reload.onConsume += used => QuickReload(used, worth, seconds);
                return reload;
            default: return slot;
        }
    }

    KQMSlotItemFoodCustom Food(IKQMInventory item, Action<float> bite)
    {
        var food = new KQMSlotItemFoodCustom(this, item);
        food.Update += (_, it) => bite(it.DeltaTime);
        return food;
    }

    void GiveBuff(KQMSlot slot, IKQMInventory item, string icon, string id, string group, string worth, string seconds, string effect)
    {
        var kind = MIVOL.Utility.ParseEnum<KQMBuff.Ids>(id);
        if (kind == KQMBuff.Ids.None) return;
        slot.onConsume += used =>
        {
            buffRemove(used.Buff);
            used.Buff = AddBuff(new KQMBuff(kind)
            {
                value = Number(worth),
                duration = Number(seconds),
                prfabFxAttachFileName = effect,
                AttributeGroup = MIVOL.Utility.ParseEnum<Group>(group),
                Description = item.ShownName(),
                IconPath = "InventoryIcon/" + icon,
            });
        };
    }

    void QuickReload(KQMSlot slot, float percent, float seconds)
    {
        if (contains(KQMAbility.Ids.Cherry0Reload) || contains(KQMAbility.Ids.Vodi5Reload) || contains(KQMAbility.Ids.Pepper0Reload)
            || contains(KQMAbility.Ids.Videro5Reload)) percent += QuickerWithTalent;
        buffRemove(slot.Buff);
        slot.Buff = AddBuff(new KQMBuff(KQMBuff.Ids.Attribute) { AttributeGroup = Group.increase_reload_speed_percent, value = percent, duration = seconds });
        if (!dsWeaponSwitch.weaponNow.isPureMelee) state = stateReload;
    }
}
