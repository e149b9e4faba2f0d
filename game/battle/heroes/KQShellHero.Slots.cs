/// <summary>What a hero uses in a fight: three things that it has brought along, and its ultimate.</summary>
public abstract partial class KQShellHero
{
    public readonly KQMSlotItem?[] slotItems = new KQMSlotItem?[3];

    public KQMSlot slotAbility { get; private set; } = null!;

    /// <summary>The items, then the ultimate.</summary>
    public KQMSlot?[] slots => [.. slotItems, slotAbility];

    /// <summary>What is about to leave the hand or to be bitten: that counts as used, whatever was pressed since.</summary>
    KQMSlot? begun;

    /// <summary>That hasn't happened yet.</summary>
    bool unused;

    /// <summary>He throws or eats.</summary>
    protected bool HandsFull => state != null && (state == _stateThrow || state == stateEat);

    public IMivolRadio ammo => dsWeaponSwitch.weaponNow.ammo;

    /// <summary>A copy of another player's hero does what the original has just done.</summary>
    public override byte slotIndex
    {
        get => base.slotIndex;
        set
        {
            var all = slots;
            if (value == base.slotIndex || value >= all.Length) return;
            if (InLife) slotUse(all[value]);
            base.slotIndex = value;
        }
    }

    // ---- using them

    /// <summary>The weapon that he was told to take last.</summary>
    internal KQMSlotItemWeapon? AskedFor { get; private set; }

    /// <summary>What he was told to use while his hands were tied, and until when, by his own clock, each of it waits.</summary>
    readonly List<(KQMSlot Slot, float Until)> late = [];

    /// <summary>He has only just dashed, and his shoes are ready before he is.</summary>
    internal bool TooSoon(KQMSlot slot) => slot is ItemSpecials.Dash && !CanDash;

    /// <summary>
    /// He reels, dashes, or has a grenade in the hand that would be dropped for another or for a meal. Or he begins his ultimate:
    /// that would be over before it has begun, and the fury gone. A drink needs no hands then.
    /// </summary>
    bool HandsTied(KQMSlot slot) =>
        inControl || TooSoon(slot) || UltimateState is { } ultimate && state == ultimate && slot is not KQMSlotItem { data.slot: ItemCategory.Potion }
        || state == _stateThrow && unused && begun != slot && slot is (KQMSlotItemGrenade or KQMSlotItemFood);

    /// <summary>For the player's own hero. Whoever else steers one tells him again.</summary>
    internal void UseLate()
    {
        // A weapon waits for as long as an attack is wanted, and until the meal is over that was asked for after it.
        if (!WantsMore) AskedFor = null;
        else if (state != stateEat && AskedFor is { } asked && dsWeaponSwitch.weaponNow != asked.Weapon) slotUse(asked);
        if (late.Count == 0) return;
        late.RemoveAll(press => press.Until < lived || !InBattleMode);
        foreach (var press in late.ToArray())
            if (!HandsTied(press.Slot) && late.Remove(press)) slotUse(press.Slot);
    }

    /// <summary>Uses a slot, unless the hero is down. What his hands can't do yet waits a moment. What is thrown or eaten counts when it leaves the hand.</summary>
    public virtual void slotUse(KQMSlot? slot)
    {
        if (slot is KQMSlotItemWeapon weapon) AskedFor = weapon;
        if (slot == null || Dead || !InLife) return;
        late.RemoveAll(press => press.Slot == slot);                // this press takes its place
        if (HandsTied(slot))
        {
            // AskedFor remembers a weapon.
            if (slot is not KQMSlotItemWeapon) late.Add((slot, lived + Remembered));
            return;
        }
        var index = Array.IndexOf(slots, slot);
        if (index < 0)
        {
            Log.Info("index == -1", this);
            return;
        }
        if (!slot.Useful) return;
        // A second tap must not begin the same throw or bite again, whatever was pressed between. Of two meals the first one comes
        // first: who hammers on both would eat nothing. Only a throw ends a meal before its first bite.
        if (HandsFull && (begun == slot || unused && slot is KQMSlotItemFood)) return;
        base.slotIndex = (byte)index;
        switch (slot)
        {
            case KQMSlotItemGrenade:
                (begun, unused) = (slot, true);
                _stateThrow!.onThrow -= onThrow;
                _stateThrow.onThrow += onThrow;
                state = _stateThrow;
                ShowInHand(slot.sprite);
                return;
            case KQMSlotItemFood:
                (begun, unused) = (slot, true);
                state = stateEat;
                return;
            case KQMSlotSkill:
                InUltiamte = true;
                SayUltimate();
                UltimateStart();
                break;
        }
        slot.consume(1);
    }

    public void slot(KQMSlot? slot) => slotUse(slot);

    void onThrow(KQShellStateThrow thrown)
    {
        thrown.onThrow -= onThrow;
        unused = false;
        ShowInHand(null);
        begun?.consume(1);
    }

    /// <summary>What is about to be thrown, from the moment the arm goes back.</summary>
    void ShowInHand(Sprite? thing)
    {
        if (InHand.IsGone()) return;
        InHand.Object.SetActive(thing != null);
        if (thing != null) InHand.Sprite = thing with { Size = InHand.Sprite!.Size };
    }

    void onComsumeGrenade(KQMSlot slot)
    {
        var way = KQProjectile.LaunchNewGrenade(this, skeletonAnimation.BoneInWorld("weaponL"), (KQMSlotItemGrenade)slot, slot.sprite);
        // The animation holds the hero's facing, but the throw may have gone behind it.
        flip.flip(way.X <= 0);
    }

    // ---- refills

    public void subweaponRefill()
    {
        foreach (var slot in slots)
            slot?.count = slot.countMax;
    }

    /// <summary>Always all of it.</summary>
    public void ammoRefill(float percent)
    {
        foreach (var weapon in dsWeaponSwitch.weapons) weapon.clip.rate = 1;
        linker.clipBar.OrNull()?.applyRateBetweenZeroToOne(1);
    }
}
