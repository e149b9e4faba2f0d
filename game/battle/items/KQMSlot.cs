using KQSheet;
using Sheet;

/// <summary>Something that a hero can use in a fight, as a button shows it.</summary>
public abstract class KQMSlot
{
    byte _count;

    /// <summary>Raised by each use.</summary>
    public event Action<KQMSlot> onConsume = delegate { };

    /// <summary>The button that shows it.</summary>
    public KQBattleUiSlot? UiSlot { get; set; }

    /// <summary>What the last use gave the hero to carry: the next one replaces it.</summary>
    public KQBuff? Buff { get; set; }

    /// <summary>Uses that are left.</summary>
    public byte count { get => _count; set => _count = Math.Min(value, countMax); }
    public abstract byte countMax { get; }

    /// <summary>Seconds.</summary>
    public abstract float cooldown { get; }
    public abstract float duration { get; }
    public abstract Sprite? sprite { get; }

    /// <summary>False while a use would be spent on nothing.</summary>
    public virtual bool Useful => true;

    public virtual void consume(byte number)
    {
        if (number == 0) return;
        count = Remaining(number);
        Use();
        onConsume(this);
    }

    /// <summary>What only this one does.</summary>
    protected virtual void Use() { }

    protected virtual byte Remaining(byte number) => (byte)Math.Max(0, _count - number);
    public virtual void pointerDown() { }
    public virtual void pointerUp() { }
}

/// <summary>The ultimate. It never runs out: the fury limits it.</summary>
public class KQMSlotSkill(IKQMAttributeInstance dic, IKQDictionary dictionary, IKQMHero hero) : KQMSlot
{
    const float LongerWithTalent = 1.4f;

    public override byte countMax => byte.MaxValue;
    public override float cooldown => hero.skillCooldown / (1 + dic.value(KQMAttribute.Group.increase_charge_percent) / 100);
    public override float duration => hero.skillDuration * (dictionary.contains(KQMAbility.Ids.Pepper4Duration) ? LongerWithTalent : 1);
    public override Sprite? sprite => hero.skillSpriteBattle;

    /// <summary>Going round is how the button learns that the ultimate has begun.</summary>
    protected override byte Remaining(byte number) => unchecked((byte)(count - number));
}

/// <summary>An item that the hero has brought along.</summary>
public class KQMSlotItem : KQMSlot
{
    protected readonly IKQMInventory _item;

    public KQMSlotItem(KQShellHero hero, IKQMInventory item)
    {
        (this.hero, _item) = (hero, item);
        count = countMax;
    }

    /// <summary>The row of `Item.tsv`, in which specials find their numbers. Not for grenades, which have a table of their own.</summary>
    protected ItemRow Row => ((KQMSheetItem)_item).Row;

    protected void ShowOnHero(string effect) => MivolPoolPoolKit.spawn(Hub.GetResourceCache<SceneObject>("Fx/" + effect), parent: hero.display);

    public KQShellHero hero { get; set; }
    public IKQMInventory data => _item;

    /// <summary>The thing itself, with what is built into it.</summary>
    public KQBackendDataItem? Worn { get; set; }

    /// <summary>How much more it does with what the factory has built into it: 1.5 is half as much again.</summary>
    public float Strength => 1 + (Worn?.value(KQMAttribute.Group.increaes_special_effect) ?? 0) / 100;

    /// <summary>The hero's own share in a stat, and what is built into this thing.</summary>
    protected float Value(KQMAttribute.Group group) => hero.value(group) + (Worn?.value(group) ?? 0);

    public override byte countMax => _item.count;
    public override float duration => _item.duration;
    public override Sprite? sprite => _item.sprite;

    public override float cooldown
    {
        get
        {
            var seconds = _item.cooldown / (1 + .01f * Value(KQMAttribute.Group.increase_charge_percent));
            if (_item.slot == KQModel.ItemCategory.Potion && hero.contains(KQMAbility.Ids.Vodi10Thirst))
                seconds /= 1 + (Hub.Model.Talents.Find(KQMAbility.Ids.Vodi10Thirst)?.Numbers(0) ?? 0) / 100;
            if (_item.slot is KQModel.ItemCategory.Potion or KQModel.ItemCategory.Food)
                seconds *= 1 - .01f * hero.value(KQMAttribute.Group.decrease_food_or_potion_cooldown_percent);
            return seconds;
        }
    }
}

/// <summary>An item that attacks for as long as its button is held.</summary>
public class KQMSlotItemAttack(KQShellHero hero, IKQMInventory item) : KQMSlotItem(hero, item)
{
    public override void pointerDown() => hero.CeasefireCounter.Press();
    public override void pointerUp() => hero.CeasefireCounter.Reset();
}

/// <summary>A weapon: using it takes it into the hands.</summary>
public class KQMSlotItemWeapon(KQShellHero hero, KQWeapon weapon) : KQMSlotItemAttack(hero, weapon.item)
{
    const float Loudness = .8f;

    public KQWeapon Weapon { get; set; } = weapon;

    public override void consume(byte number)
    {
        // Nobody changes hands in the middle of a blow or of a throw.
        if (hero.state is KQShellHero.KQStateMeleeHero or KQShellStateThrow) return;
        base.consume(number);
        var switcher = hero.dsWeaponSwitch;
        if (switcher.weaponNow == Weapon) return;
        var next = Array.IndexOf(switcher.weapons, Weapon);
        if (next < 0) return;
        var place = hero.Position;
        switcher.index = next;
        hero.state = hero.stateWeaponSwitch;
        if (KQAudio.SpawnAudioSource(place, KQAudio.Group.battleWeaponSwitchGun) is { } sound) sound.Volume *= Loudness * Hub.SoundEffectVolume.Value;
    }
}

/// <summary>Food: it works bite by bite.</summary>
public class KQMSlotItemFood(KQShellHero hero, IKQMInventory item) : KQMSlotItem(hero, item)
{
    /// <summary>Whoever walks on stops eating.</summary>
    public bool Cancellable = true;

    /// <summary>Nothing stops who eats this.</summary>
    public bool ControlFree;

    public float FoodEffectRate => Strength * (1 - hero.value(KQMAttribute.Group.reduceEffect) / 100);
    public virtual void update(float deltaTime) { }
    public virtual void complete() { }
}

/// <summary>A whole meal heals completely.</summary>
public class KQMSlotItemFoodHpUpdate(KQShellHero hero, IKQMInventory item, IMivolRadio hp) : KQMSlotItemFood(hero, item)
{
    public override void update(float deltaTime) => hp.rate += FoodEffectRate * deltaTime / duration;
}

public class KQMSlotItemFoodCustom(KQShellHero hero, IKQMInventory item) : KQMSlotItemFood(hero, item)
{
    public sealed class FoodArgs : EventArgs
    {
        public required KQMSlotItemFoodCustom Food { get; init; }

        /// <summary>Seconds; 0 at the end of the meal.</summary>
        public float DeltaTime { get; init; }
    }

    public event EventHandler<FoodArgs> Update = delegate { }, Completed = delegate { };

    public override void update(float deltaTime) => Update(this, new() { Food = this, DeltaTime = deltaTime });
    public override void complete() => Completed(this, new() { Food = this });
}
