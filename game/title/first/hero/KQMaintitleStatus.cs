/*
 * Fills the hero's status page each time it is enabled: numbers from KQFormula, names, levels,
 * attribute lines and the small figure, which KQMaintitleHeroSelect builds. Six categories tie a
 * button to the kinds of item that belong behind it, and newLootSlot decides whether each button
 * works and whether its loot marker shows. A press goes to onSlot, which notes the category in the
 * static catesSeem, tells _slots what to show and moves to the equipment page.
 */
using System.Globalization;
using MIVOL;
using Slot = KQBackendHeroSlot.Name;

/// <summary>What the hero is worth, and the ways to what he wears.</summary>
public class KQMaintitleStatus : Component
{
    /// <summary>A button named after a part of the body, and the items that belong to it.</summary>
    [SceneSet]
    public sealed class Category
    {
        public Button? button;
        public SceneObject? newLoot;
        public List<ItemCategory> slots = [];
    }

    [SceneSet] public Label? _values, _dps1, _dps2, _health, _vArmor, _speed, _userLevel, _username, _heroLevel, _prefabAttribute;
    [SceneSet] public Image? _heroName;
    [SceneSet] public Transform? _groupSD, _groupAttributes;
    [SceneSet] public KQMaintitleHeroSDClick? _sdTapper;
    [SceneSet] public KQMaintitleSlots? _slots;
    [SceneSet] public SceneObject? _pageEquip;
    [SceneSet] public KQMaintitleTutorial _tutorial = new();
    /// <summary>
    /// The first two categories hold the same three kinds, so one gun in the bag enables both
    /// buttons.
    /// </summary>
    [SceneSet] public Category
        _weapon = new() { slots = [ItemCategory.Gun, ItemCategory.Melee, ItemCategory.SubWeapon] },
        _sub = new() { slots = [ItemCategory.Gun, ItemCategory.Melee, ItemCategory.SubWeapon] },
        _accessory = new() { slots = [ItemCategory.Accessory] },
        _assultkit = new() { slots = [ItemCategory.AssaultKit, ItemCategory.Belt, ItemCategory.Gloves] },
        _armor = new() { slots = [ItemCategory.Armor, ItemCategory.Pants, ItemCategory.Shoes] },
        _costume = new() { slots = [ItemCategory.Costume] };

    /// <summary>Those that the player has looked at.</summary>
    [WorldState] public static readonly List<Category> catesSeem = [];

    /// <summary>
    /// Built from the fields on each read, so a category put into a field later is found as well.
    /// </summary>
    Category[] Categories => [_weapon, _sub, _accessory, _assultkit, _armor, _costume];

    protected override void OnEnabled()
    {
        _tutorial.check(KQBackend.Achievement.tutorialEquipment);
        var me = Me;
        // Without a hero in the public form the page keeps what it showed before.
        if (me.PublicForm.Hero is not { } card) return;
        // The order is fixed: the five labels below take these by index, and _values joins them in
        // the same order. Speed is a percentage of the model's own run speed, or of
        // KQMHero.SpeedRun without a model. Rounding to two places before the cast keeps a float
        // error from costing a point: 109.9999 becomes 110, not 109.
        string[] numbers =
        [
            $"{KQFormula.dps(card.Equipments.Item(Slot.weaponMajor))}", $"{KQFormula.dps(card.Equipments.Item(Slot.weaponMinor))}",
            $"{KQFormula.health(card)}", $"{KQFormula.armor(card)}",
            $"{(int)MathF.Round(KQFormula.speedRun(card) / (card.GetModelData()?.speedRun ?? KQMHero.SpeedRun) * 100, 2)}%",
        ];
        _dps1?.Text = numbers[0];
        _dps2?.Text = numbers[1];
        _health?.Text = numbers[2];
        _vArmor?.Text = numbers[3];
        _speed?.Text = numbers[4];
        _values?.Text = string.Join('\n', numbers);
        _userLevel?.Text = $"{me.Level}";
        _username.ShowName(me.Username);
        _heroLevel?.Text = $"{card.Level}";
        _heroName?.Sprite = KQAsset.playerAsset?.assetFind(card.Name.ToString()).nameImage;
        ShowAttributes(card);
        // This destroys the figure another screen may have shown, since there is one static field
        // for it.
        KQMaintitleHeroSelect.heroSkeleton(_sdTapper, card, _groupSD);
        foreach (var category in Categories) newLootSlot(category);
    }

    void ShowAttributes(KQBackendDataOtherHero card)
    {
        // Old lines are cleared before the check for the template; otherwise each opening would
        // add another set.
        Utility.cleanChildren(_groupAttributes);
        if (_prefabAttribute == null || _groupAttributes == null) return;
        foreach (var text in attributes(card))
        {
            var line = _prefabAttribute.Object.Copy(_groupAttributes.Object);
            line.Get<Label>()!.Text = text;
            // The copy is switched on only after its text is set, so the template itself can stay
            // inactive.
            line.SetActive(true);
        }
    }

    /// <summary>A line for each attribute that a hero has at least one of.</summary>
    public static List<string> attributes(KQBackendDataOtherHero card)
    {
        var lines = new List<string>();
        foreach (var group in Enum.GetValues<KQMAttribute.Group>())
        {
            // Rounding down comes before the test, so .8 becomes 0 and gets no line, while 2.7 is
            // shown as 2.
            var value = MathF.Floor(KQFormula.value(group, card));
            // An attribute group without a model in Hub.Model.attributes has no text and is left
            // out too.
            if (value > 0 && Hub.Model.attributes.FirstOrDefault(known => known.group == group) is { } model)
                lines.Add(string.Format(CultureInfo.InvariantCulture, model.description(Hub.language), KQMaintitleEquipment.Number(value)));
        }
        return lines;
    }

    // What he wears

    public void onSlot(Button button)
    {
        if (Categories.FirstOrDefault(known => known.button == button) is { } category)
        {
            // Removing first keeps the category in the list only once, however often it is
            // pressed.
            catesSeem.Remove(category);
            catesSeem.Add(category);
        }
        // The name of the button's scene object is the key for the slots, so renaming it in the
        // scene changes what is shown.
        _slots?.slotsShow(button.Object.Name);
        if (_pageEquip != null) MivolFSM.transit(_pageEquip);
    }

    public void newLootSlot(Category category)
    {
        // The marker needs fitting loot from the last battle and a category not yet looked at; no
        // loot list counts as an empty one.
        category.newLoot?.SetActive(isAnyExistsInSlot(Hub.BattleResult.loots ?? [], category.slots) && !catesSeem.Contains(category));
        // The button depends on the bag, not on the loot: with nothing that fits, it can't be
        // pressed.
        category.button?.Interactable = isAnyExistsInSlot(Me.Inventory, category.slots);
    }

    /// <summary>
    /// Entries without an ObjectId are skipped, so they neither enable a button nor light a marker.
    /// </summary>
    public static bool isAnyExistsInSlot(IEnumerable<KQBackendDataItem> items, IReadOnlyList<ItemCategory> slots) =>
        items.Any(item => !string.IsNullOrEmpty(item.ObjectId) && KQMaintitleInventoryPopGrid.Belongs(item, slots));

    // Nothing calls these.
    public void switchAnimation() { }

    /// <summary>
    /// Divides the damage of a full clip by its time, clip - 1 cooldowns plus 1. With damage 10,
    /// noise 4, clip 6, one bullet, level rate 1 and cooldown .2 that is 12 * 6 / (.2 * 5 + 1) =
    /// 36. Only the first attack counts, and an empty slot gives 0.
    /// </summary>
    public int dps(KQBackendDataHeroSlot slot) => slot.GetItem() is { } item && item.GetModelData()?.attacks is [{ } attack, ..]
        ? (int)((attack.damage + attack.damageNoise * .5f) * attack.clip * attack.bulletsPerShoot * KQLevel.levelRate(item.Level) / (attack.cooldown * (attack.clip - 1) + 1))
        : 0;
}
