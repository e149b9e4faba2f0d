/*
 * Dresses the hero for the lesson and ties the lesson's fields to the buttons of the battle.
 * HeroSlotsForDemo chooses his things and equip puts them into the inventory and his slots; this
 * happens before the battle manager is initialized, after his own slots have been noted.
 * FindControls comes after the initialization and has to run before the first section shows or
 * hides a button. Later Take changes what lies in the place shared by dash and grenade: the
 * grenade for its lesson, then the dash again.
 */
using Group = KQMAttribute.Group;
using Slot = KQBackendHeroSlot.Name;

/// <summary>What the hero wears and holds on the first evening, and where its buttons are.</summary>
public partial class KQStory1_mod
{
    /// <summary>The hero has three places for things: the grenade comes into the dash's.</summary>
    const int GrenadePlace = 2;

    // The controls, hidden until their lesson
    public SceneObject? _soltMelee, _soltGun, _soltDash, _soltGrenade, _soltSkill, _clipAmmo, _soltMoveBase, _soltMoveStick, _soltStatus, _soltSetting;

    /// <summary>Own clothes have names of their own: who plays the evening again doesn't get them twice.</summary>
    static readonly (Slot Place, ItemId Item, string Name)[] clothes =
    [
        (Slot.armor, ItemId.standard_armor, "one_armor_standard"), (Slot.pants, ItemId.standard_pants, "one_pants_standard"),
        (Slot.shoes, ItemId.standard_shoes, "one_shoes_standard"), (Slot.gloves, ItemId.standard_gloves, "one_gloves_standard"),
        (Slot.assaultKit, ItemId.standard_assaultkit, "one_assaultkit_standard"), (Slot.belt, ItemId.standard_belt, "one_belt_standard"),
    ];

    /// <summary>
    /// Overwrites the slots of the main hero. Whoever wants the old ones back must copy them before
    /// the call.
    /// </summary>
    public static void HeroSlotsForDemo()
    {
        // Three heroes have a weapon of their own here; each other one, Rizade among them, gets
        // the last.
        var own = Me.Heros[Hero].Name switch
        {
            KQMHero.Name.Vizoro => ItemId.icon_Weapon_CherryEX_Sledgehammer_1,
            KQMHero.Name.Vodi => ItemId.icon_Weapon_VodiEX_Katana_1,
            KQMHero.Name.Videro => ItemId.icon_Weapon_VidovEX_NormalShield_1,
            _ => ItemId.icon_Weapon_PepperEX_NormalMelee_1,
        };
        equip(Plain(own, Group.increase_melee_damage_percent), Plain(ItemId.weapon_Rifle_M16_1, Group.increase_gun_damage_percent),
            Light(ItemId.icon_Skills_Dash_3), new(ItemId.standard_grenade));
    }

    /// <summary>He keeps it: with its full weight a new hero would have to pay for his next mission.</summary>
    static KQBackendDataItem Light(ItemId id)
    {
        var gift = new KQBackendDataItem(id);
        // The weight is read before the attribute is added: a thing that weighs 5 gets a reduction
        // of 5.
        gift.Attributes.Add(new(Group.reduce_weight, gift.GetWeight()));
        return gift;
    }

    /// <summary>
    /// The list is replaced, not extended: the thing has just this one attribute, with the value 0.
    /// </summary>
    static KQBackendDataItem Plain(ItemId id, Group group) => new(id) { Attributes = [new(group, 0)] };

    protected static void equip(KQBackendDataItem major, KQBackendDataItem minor, KQBackendDataItem subMajor, KQBackendDataItem subMinor)
    {
        var (wardrobe, places) = (Me.Inventory, Me.Heros[Hero].Slots);
        // Without this the old places would stay beside the new ones of the same name.
        places.Clear();
        foreach (var (place, item) in (ReadOnlySpan<(Slot, KQBackendDataItem)>)[(Slot.weaponMajor, major), (Slot.weaponMinor, minor), (Slot.subWeaponMajor, subMajor), (Slot.subWeaponMinor, subMinor)])
        {
            // A slot keeps only the id, so the thing itself has to be in the inventory. These four
            // are new with each call, unlike the clothes.
            wardrobe.Add(item);
            places.Add(new() { Name = place, ItemObjectId = item.ObjectId });
        }
        foreach (var (place, id, name) in clothes)
        {
            // The fixed name is the id. If it is found, nothing is added, but the slot below is
            // still filled.
            if (wardrobe.FindByObjectId(name) == null) wardrobe.Add(new(id) { ObjectId = name });
            places.Add(new() { Name = place, ItemObjectId = name });
        }
    }

    void FindControls()
    {
        if (BattleManager.BattleUISlots is not { } slots) return;
        _soltMelee = Together("Melee", slots.weaponMajor?.Object, slots.keys.ElementAtOrDefault(0), BattleManager.AttackButton.OrNull()?.Object);
        _soltGun = Together("Gun", slots.weaponMinor?.Object, slots.keys.ElementAtOrDefault(1));
        // One group in two fields: hiding the grenade hides the dash as well, and showing either
        // shows both. What the button holds is decided by Take.
        _soltDash = _soltGrenade = Together("Dash", slots.subMajor?.Object, slots.keys.ElementAtOrDefault(GrenadePlace));
        _soltSkill = slots.skill?.Object;
        _soltStatus = BattleManager._sliderHpMine?.Transform.Parent?.Object;
        _soltSetting = BattleManager.SettingButton;
        (_soltMoveBase, _soltMoveStick) = (BattleManager.InputManger?._leftBase?.Object, BattleManager.InputManger?._leftStick?.Object);
        // Hangs on the hero and not on the interface, so he must already be there when this runs.
        _clipAmmo = MyHero?.linker.clipBar?.Object;
        // Hints belong to the buttons: they go and come with them, and stand where they stand.
        foreach (var (place, hints) in (ReadOnlySpan<(SceneObject?, SceneObject?[])>)
        [
            (BattleManager._pageUIControl, [_tipsMoveBase, _tipsMoveText]), (slots.keys.ElementAtOrDefault(0), [_TipsMelee_Cherry, _TipsMelee_Pepper]),
            (slots.keys.ElementAtOrDefault(1), [_tips_Gun]), (slots.keys.ElementAtOrDefault(GrenadePlace), [_tips_Dash, _tips_Grenade]), (_soltSkill, [_tips_Skill_Cherry, _tips_Skill_solt_Pepper]),
        ])
            foreach (var hint in hints)
                if (place != null) hint?.Transform.SetParent(place.Transform, keepWorldPose: false);

        // The first part gives the group its parent and may not be null; the others may be
        // missing. The group is stretched before the parts move in, because they keep their local
        // pose and are laid out against it.
        static SceneObject Together(string name, params SceneObject?[] parts)
        {
            var group = new SceneObject(name);
            group.Transform.SetParent(parts[0]!.Transform.Parent, keepWorldPose: false);
            group.Add<Widget>(it => it.Stretch());
            foreach (var part in parts) part?.Transform.SetParent(group.Transform, keepWorldPose: false);
            return group;
        }
    }

    /// <summary>Into the place that the dash and the grenade share.</summary>
    void Take(Slot item)
    {
        // Without a hero, or with nothing in that slot, the place stays as it is.
        if (MyHero is not { } hero || hero.bSlot(item) is not { } slot) return;
        // The hero's own list and the button below change together, or the button would show one
        // thing and the hero use another.
        hero.slotItems[GrenadePlace] = slot;
        if (BattleManager.BattleUISlots is { subMajor: { } place } slots) slots.setSlot(place, slot, hero.slotUse, BattleManager.RuntimeUiGroup);
    }
}
