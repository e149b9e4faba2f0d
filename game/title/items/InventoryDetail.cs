/*
 * Writes one item into the labels, icons and lists of a panel. UpdateDetail chooses between Show
 * and ShowNothing; Show fills the texts, leaves the places for parts to ShowSockets and the
 * numbers to Measure, and then draws a cell for each pair in items. The IconPair objects are
 * shared by all the items shown one after another: their names and sprites stay, and only Value is
 * rewritten.
 */
using static KQMaintitleEquipment;

namespace Halvemont.MobileGameBrivor.Maintitle2.PrefabLinker;

/// <summary>One item in full: what it does, what it weighs, what is built into it, and its story.</summary>
public class InventoryDetail : Component
{
    /// <summary>A number with its name and sign.</summary>
    [SceneSet]
    public sealed class IconPair
    {
        [SceneSet] public string KeyName = "", Value = "";
        [SceneSet] public Sprite? Sprite;
        [SceneSet] public Colour Color = Colour.White;
    }

    [SceneSet] public Image? Icon, RareFrame;
    [SceneSet] public Label? Name, Caption, Feature, SpecialFeature, BackgroundStory, Description, ModifcationSockets;
    [SceneSet] public Transform? AttributeGroup, OtherAttributeGroup, ModsContainer;
    [SceneSet] public KQMaintitleCell? AttributePfreab, OtherAttributePrefab, ModPrefab;
    [SceneSet] public SceneObject? ModGroup;
    [SceneSet] public IconPair Armor = new() { KeyName = "防禦護甲" }, Health = new() { KeyName = "最大生命" }, Dps = new() { KeyName = "每秒傷害" },
        AttackSpped = new() { KeyName = "攻擊速度" }, Ammo = new() { KeyName = "槍枝彈夾" }, Spped = new() { KeyName = "移動速度" },
        Charge = new() { KeyName = "充能速度" }, Duration = new() { KeyName = "持續時間" }, Weight = new() { KeyName = "淨重" },
        WeightAvailible = new() { KeyName = "剩餘空間" };

    /// <summary>
    /// Measure refills this for each item, and the order of adding is the order handed to the
    /// cells.
    /// </summary>
    readonly List<IconPair> items = [];

    public void UpdateDetail(Func<int, Sprite?> getRareFrame, KQBackendDataItem? Selected)
    {
        // An item without a model is treated like no item at all.
        if (Selected?.GetModelData() is { } model) Show(getRareFrame, Selected, model);
        else ShowNothing(getRareFrame);
    }

    void ShowNothing(Func<int, Sprite?> getRareFrame)
    {
        // The icon is switched off and keeps its old sprite, so Show has to switch it on again as
        // well as replace the sprite.
        Icon?.Enabled = false;
        RareFrame?.Sprite = getRareFrame(0);
        Name?.Text = "空";
        Caption?.Text = "";
        ModifcationSockets?.Text = "";
        foreach (var group in (ReadOnlySpan<Transform?>)[AttributeGroup, OtherAttributeGroup])
            if (group != null) MIVOL.Utility.DespawnChildren<KQMaintitleCell>(group);
        foreach (var text in (ReadOnlySpan<Label?>)[Feature, SpecialFeature, BackgroundStory]) HideText(text, "");
        // Unlike the empty texts above, the dashes keep this label visible.
        HideText(Description, "--");
        ModGroup?.SetActive(false);
    }

    void Show(Func<int, Sprite?> getRareFrame, KQBackendDataItem item, IKQMInventory model)
    {
        if (Icon != null) (Icon.Enabled, Icon.Sprite) = (true, model.sprite);
        RareFrame?.Sprite = getRareFrame(model.rare);
        Name?.Text = model.ShownName();
        Caption?.Text = model.ShownKind();
        // The workshops leave empty places behind, and armour comes with something of its own beside its places.
        var built = item.Attributes.Count(attribute => attribute.Group != KQMAttribute.Group.None);
        // The larger number is the total: 3 attributes, one of them None, on a model with 2 places
        // read 2/3, so the first number can't exceed the second.
        ModifcationSockets?.Text = $"改裝：{built}/{Math.Max(item.Attributes.Count, model.MaxModificationSocketCount)}";
        ModGroup?.SetActive(built > 0);
        ShowSockets(item, model);
        HideText(Feature, detailDescription(item));
        HideText(SpecialFeature, model.SpecialFeature);
        HideText(Description, model.ShownDescription());
        // A story that merely repeats the description is hidden, so the same text doesn't stand
        // there twice.
        HideText(BackgroundStory, model.ShownStory() is var story && story == model.ShownDescription() ? "" : story);
        // Must come before the cells are built, because it fills the list they are made from.
        Measure(item, model);
        if (AttributeGroup == null || AttributePfreab == null) return;
        MIVOL.Utility.UIContainerRefresh(AttributeGroup, AttributePfreab, items, (pair, cell) =>
        {
            cell.Image?.Sprite = pair.Sprite;
            cell.Text?.Text = pair.Value;
            cell.Text2?.Text = pair.KeyName;
            cell.Slider?.Value = 1;
        });
    }

    /// <summary>
    /// Shows as well as hides: a label that was empty for the last item comes back when there is
    /// text again. Only line breaks at the ends are cut, so a text of mere spaces stays visible.
    /// </summary>
    public static void HideText(Label? text, string str)
    {
        if (text == null) return;
        text.Text = str.Trim('\r', '\n');
        text.Object.SetActive(text.Text != "");
    }

    /// <summary>Which numbers count depends on what the item is: a gun that can also strike is a gun.</summary>
    void Measure(KQBackendDataItem item, IKQMInventory model)
    {
        bool Is(ItemCategory mask) => (model.slot & mask) != 0;
        items.Clear();
        if (Is(ItemCategory.Body))
        {
            Add(Health, (int)model.health);
            Add(Armor, (int)model.armor);
        }
        // The pose alone can make a gun of an item whose slot doesn't say so; it then gets the
        // weapon numbers and, if it has a magazine, that too.
        var gun = Is(ItemCategory.Gun) || model.pose is Pose.gunBlade or Pose.shield;
        if (gun || Is(ItemCategory.Melee))
        {
            Add(Dps, KQFormula.dps(item));
            Add(AttackSpped, MathF.Floor(KQFormula.AttackSpeed(item) * 10));
            // Cut to two decimals, not rounded: 1.239 becomes 1.23.
            Add(Spped, MathF.Floor(model.speed * 100) / 100);
        }
        // A heavy machine gun has no magazine: a 0 would look as if it couldn't shoot.
        if (gun && model.attacks.FirstOrDefault(attack => attack.tags.Contains(KQMAttack.Tag.gun)) is { } shot && KQFormula.clip(item, shot) is >= 1 and var clip)
            Add(Ammo, MathF.Floor(clip));
        if (Is(ItemCategory.SubWeapon))
        {
            // Throws away what was added above, so a SubWeapon that also counts as clothes or a
            // weapon shows only charge, duration and the weights.
            items.Clear();
            // A cooldown of 8 gives 100 / 8, cut to 12. Zero is caught first, as there is nothing
            // to divide by.
            Add(Charge, model.cooldown > 0 ? MathF.Floor(100 / model.cooldown) : 0);
            Add(Duration, model.duration);
        }
        var hero = Hub.CurrentHero;
        Add(Weight, item.GetWeight());
        // Reckoned in long, so that an overloaded hero gets a negative number and no wrapped one:
        // 80 of capacity against 100 carried gives -20.
        Add(WeightAvailible, (long)hero.GetWeightCapacity() - hero.Slots.WeightBeside(item, Manager.SlotSelected));
    }

    /// <summary>
    /// Changes the shared pair itself, so one pair can't stand in the list twice with different
    /// values.
    /// </summary>
    void Add(IconPair pair, float value)
    {
        pair.Value = Number(value);
        items.Add(pair);
    }

    /// <summary>What is built in, then the places that are free.</summary>
    void ShowSockets(KQBackendDataItem item, IKQMInventory model)
    {
        if (ModsContainer == null || ModPrefab == null) return;
        // Attributes that aren't found for this slot are left out, and null stands for a free
        // place: one known attribute and 3 places give a list of one and two nulls. If there are
        // more attributes than places, nothing is cut off.
        List<IKQMAttribute?> sockets = [.. item.Attributes.Select(rolled => Hub.Model.attributes.Find(rolled, model.slot)).Where(known => known != null)];
        while (sockets.Count < model.MaxModificationSocketCount) sockets.Add(null);
        MIVOL.Utility.UIContainerRefresh(ModsContainer, ModPrefab, sockets, (attribute, cell) =>
        {
            cell.Clear();
            cell.Image?.Object.SetActive(attribute != null);
            cell.Image?.Sprite = attribute?.LoadIcon();
        });
    }
}
