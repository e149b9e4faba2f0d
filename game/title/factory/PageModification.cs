/*
 * Decides which attribute groups fit an item category and socket, and draws a page where the
 * player puts such a part into a worn item, raises it or takes it out. Refresh draws from slot,
 * socketIndex and the worn item; a click on a cell changes one of those, or nothing, and then
 * calls Refresh again. Parts are written straight into the item's Attributes.
 * KQMaintitleManager.showModificationPage opens the page and calls Hub.Keep when it is closed.
 */
using System.Globalization;
using Halvemont.MobileGameBrivor.Maintitle2;
using Halvemont.MobileGameBrivor.Model;
using static KQMAttribute.Group;
using Group = KQMAttribute.Group;

namespace Halvemont.KQ.UIController;

/// <summary>Which parts fit which socket, and a small page that builds them into what the hero wears.</summary>
public class PageModification : Component
{
    public enum Command { Upgrade, Remove }

    /// <summary>
    /// The item getter pads Attributes to this length and Refresh indexes them with this many rows,
    /// so both must use the same number.
    /// </summary>
    const int Sockets = 2;
    const string Nothing = "--";

    /// <summary>
    /// The order of a list is the order in which Refresh offers the choices. This one serves the
    /// first socket of gloves and belts, and the later one of shoes and assault kits.
    /// </summary>
    static readonly Group[] DefenceAttackAttributes = [increase_critical_strike_chance_percent, increase_damage_percent, increase_attack_speed_percent,
        increase_reload_speed_percent, increase_charge_percent];
    static readonly Group[] DefenceDefenceAttibutes = [increase_health_percent, increase_damage_percent, increase_armor_percent,
        increase_health_regenerate_max_hp_percent_per_second, increase_speed_percent];
    static readonly Group[] DefenceUtlityAttibutes = [increase_damage_percent, increase_attack_speed_percent, increase_health_percent, increase_armor_percent,
        increase_health_regenerate_max_hp_percent_per_second];
    /// <summary>
    /// Also the fallback of GetUpgradeGroup, whatever the socket: its switch compares whole values,
    /// so a combination of flags that isn't named there ends here too.
    /// </summary>
    static readonly Group[] WeaponAttibutes = [increase_damage_percent, increase_attack_speed_percent, increase_critical_strike_damage_percent,
        increase_clip_percent, increase_speed_aiming_percent];
    static readonly Group[] SubWeaponAttibutes = [increaes_special_effect, increase_charge_percent];
    static readonly Group[] melee = [increase_damage_percent, increase_attack_speed_percent, increase_critical_strike_damage_percent];
    static readonly Group[] followers = [increase_health_percent, increase_health_regenerate_max_hp_percent_per_second, increase_armor_percent,
        increase_damage_percent, increase_attack_and_moving_speed, increase_respawning_speed, increaes_special_effect];

    [WorldState] static ModificationItem[]? ModificationItems;

    [SceneSet] public SceneObject? Root;
    [SceneSet] public Button? Off;
    [SceneSet] public Label? textItem;
    [SceneSet] public KQMaintitleCell? PrefabCell;
    [SceneSet] public Transform? Slots, Attributs, Commands;

    public KQBackendHeroSlot.Name slot;
    public byte socketIndex;

    // What fits

    public static IReadOnlyList<Group> GetUpgradeGroup(byte socketIndex, ItemCategory category) => category switch
    {
        ItemCategory.Melee => melee,
        ItemCategory.Potion or ItemCategory.Grenade or ItemCategory.Food => SubWeaponAttibutes,
        ItemCategory.Armor or ItemCategory.Pants => socketIndex == 0 ? DefenceDefenceAttibutes : DefenceUtlityAttibutes,
        ItemCategory.Shoes or ItemCategory.AssaultKit => socketIndex == 0 ? DefenceDefenceAttibutes : DefenceAttackAttributes,
        ItemCategory.Gloves or ItemCategory.Belt => socketIndex == 0 ? DefenceAttackAttributes : DefenceUtlityAttibutes,
        ItemCategory.Slave => followers,
        _ => WeaponAttibutes,
    };

    /// <summary>One part for each group, without a name where nobody makes one.</summary>
    public static ModificationItem[] ModificationItem(byte socketIndex, ItemCategory category)
    {
        var known = ModificationItems ??= Hub.Model.ModificationItems();
        // Keeps the length and order of the group list. The first known part with the group and at
        // least one category flag in common wins; a group without one still takes its place, with
        // the default value.
        return [.. GetUpgradeGroup(socketIndex, category).Select(group => known.FirstOrDefault(part => part.AttributeGroup == group
            && (part.Category & category) != 0))];
    }

    // The page

    public KQBackendDataItem? item
    {
        // Reading this changes the item: an item with one attribute comes back with two. Refresh
        // relies on that when it indexes Attributes, also after Do has removed one.
        get
        {
            if (Hub.CurrentHero.Slots[slot].GetItem() is not { } worn) return null;
            Log.Info($"before item.Attributes.Count: {worn.Attributes.Count}");
            while (worn.Attributes.Count < Sockets) worn.Attributes.Add(new(None, 0));
            Log.Info($"after item.Attributes.Count: {worn.Attributes.Count}");
            return worn;
        }
    }

    public void Refresh()
    {
        var present = item;
        var category = present?.GetModelData()?.slot ?? ItemCategory.None;
        textItem?.Text = present?.GetModelData()?.ShownName() ?? Nothing;
        Fill(Slots, Hub.CurrentHero.Slots, (worn, cell) => Row(cell, worn.GetItem()?.GetModelData()?.ShownName() ?? Nothing, worn.Name == slot,
            () => slot = worn.Name));
        Fill(Attributs, [.. Enumerable.Range(0, Sockets)], (at, cell) =>
        {
            if (present == null) Row(cell, Nothing, false, delegate { });
            else Row(cell, Text(present.Attributes[at], category), at == socketIndex,
                () => socketIndex = (byte)Math.Clamp(at, 0, present.Attributes.Count - 1));
        });
        // Without an item, or with an index beyond the list, there are no commands, and this test
        // guards the indexing below. A value of 0 counts as an empty socket and offers the fitting
        // groups; OfType drops those for which Model found nothing.
        if (present == null || socketIndex >= present.Attributes.Count) Fill(Commands, Array.Empty<Command>(), delegate { });
        else if (present.Attributes[socketIndex].Value == 0) Fill(Commands, [.. GetUpgradeGroup(socketIndex, category).Select(Model).OfType<IKQMAttribute>()],
            (model, cell) =>
            Row(cell, Text(new(model.group, model.value), category), false, () => present.Attributes[socketIndex] = new(model.group, model.value)));
        else Fill(Commands, Enum.GetValues<Command>(), (command, cell) => Row(cell, command.ToString(), false, () => Do(command, present)));
    }

    void Do(Command command, KQBackendDataItem present)
    {
        // Removing shortens the list, and the Refresh after the press fills it up again at the
        // end. Upgrading takes both numbers from the model: a value of 10 and a noise of 2 are
        // written as 12.
        if (command == Command.Remove) present.Attributes.RemoveAt(socketIndex);
        else if (Model(present.Attributes[socketIndex].Group) is { } model) present.Attributes[socketIndex] = new(model.group, model.value + model.noise);
    }

    static IKQMAttribute? Model(Group group) => Hub.Model.attributes.Find(attribute => attribute.group == group);

    /// <summary>
    /// The model's description in the current language is the format string, and the formatted
    /// number goes in as {0}.
    /// </summary>
    static string Text(KQBackendDataItem.Attribute attribute, ItemCategory category) =>
        attribute.Group == None || Model(attribute.Group) is not { } model ? Nothing
            : string.Format(CultureInfo.InvariantCulture, model.description(Hub.language), KQMaintitleEquipment.Number(attribute.Value));

    void Fill<T>(Transform? parent, IList<T> rows, Action<T, KQMaintitleCell> fill)
    {
        if (parent != null && PrefabCell != null) MIVOL.Utility.UIContainerRefresh(parent, PrefabCell, rows, fill);
    }

    /// <summary>
    /// The press runs before Refresh, so the page is redrawn from the changed state. Click is
    /// assigned, not added to, so a cell that is filled again has only its newest action.
    /// </summary>
    void Row(KQMaintitleCell cell, string text, bool chosen, Action press)
    {
        cell.Clear();
        if (cell.Text != null) (cell.Text.Text, cell.Text.Colour) = (text, chosen ? new Colour(1, 0, 0) : Colour.Black);
        cell.Click = _ =>
        {
            press();
            Refresh();
        };
    }
}
