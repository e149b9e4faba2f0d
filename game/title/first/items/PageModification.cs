/*
 * Edits the attributes of the item worn in one slot, each being a group with a value. slot and
 * socketIndex say what is being edited, and Refresh draws three lists from them: the slots, the
 * item's sockets and what can be done with the chosen socket. Pressing a row runs its action and
 * then Refresh, so the lists follow the new state. An empty socket offers groups to build in, a
 * filled one offers the commands that Do carries out.
 */
using System.Globalization;
using static KQMAttribute.Group;
using Group = KQMAttribute.Group;

namespace Halvemont.KQ.UIController;

/// <summary>A small page that builds parts into what the hero wears.</summary>
public partial class PageModification : Component
{
    public enum Command { Upgrade, Remove }

    const int Sockets = 2;
    const string Nothing = "--";

    [SceneSet] public SceneObject? Root;
    [SceneSet] public Button? Off;
    [SceneSet] public Label? textItem;
    [SceneSet] public KQMaintitleCell? PrefabCell;
    [SceneSet] public Transform? Slots, Attributs, Commands;

    public KQBackendHeroSlot.Name slot;
    public byte socketIndex;

    /// <summary>
    /// Reading this can change the item: it is filled up with empty attributes to at least Sockets.
    /// One attribute gets one more, while three stay three. An empty slot gives null.
    /// </summary>
    public KQBackendDataItem? item
    {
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
        // Read once, so that the rows and their actions all work on the same item.
        var present = item;
        var category = present?.GetModelData()?.slot ?? ItemCategory.None;
        textItem?.Text = present?.GetModelData()?.ShownName() ?? Nothing;
        Fill(Slots, Hub.CurrentHero.Slots, (worn, cell) => Row(cell, worn.GetItem()?.GetModelData()?.ShownName() ?? Nothing, worn.Name == slot,
            () => slot = worn.Name));
        Fill(Attributs, [.. Enumerable.Range(0, Sockets)], (at, cell) =>
        {
            if (present == null) Row(cell, Nothing, false, delegate { });
            else Row(cell, Text(present.Attributes[at]), at == socketIndex,
                () => socketIndex = (byte)Math.Clamp(at, 0, present.Attributes.Count - 1));
        });
        // The range check must come first, as the next branch indexes with socketIndex, which
        // other code can set. A value of 0 counts as empty whatever the group is, and groups
        // without a model are not offered.
        if (present == null || socketIndex >= present.Attributes.Count) Fill(Commands, Array.Empty<Command>(), delegate { });
        else if (present.Attributes[socketIndex].Value == 0) Fill(Commands, [.. GetUpgradeGroup(socketIndex, category).Select(Model).OfType<IKQMAttribute>()],
            (model, cell) =>
            Row(cell, Text(new(model.group, model.value)), false, () => present.Attributes[socketIndex] = new(model.group, model.value)));
        else Fill(Commands, Enum.GetValues<Command>(), (command, cell) => Row(cell, command.ToString(), false, () => Do(command, present)));
    }

    void Do(Command command, KQBackendDataItem present)
    {
        // Copied because the action given to TearOut uses it later, and socketIndex may have moved
        // on by then.
        var at = socketIndex;
        var (group, value) = present.Attributes[at];
        var model = Model(group);
        // With a value of 10 and a noise of 2 the best is 12. A group without a model gives 0, so
        // no positive value can be upgraded.
        var best = model == null ? 0 : model.value + model.noise;   // the other factory makes stronger ones
        if (command == Command.Upgrade)
        {
            // Only ever raises: with a best of 12, a 9 becomes 12 and a 15 stays.
            if (value < best) present.Attributes[at] = new(group, best);
            return;
        }
        // Both must hold: the value is within reach of this page, and the group is one offered for
        // this socket.
        var madeHere = value <= best && GetUpgradeGroup(at, present.GetModelData()?.slot ?? ItemCategory.None).Contains(group);
        TearOut(model?.Name ?? $"{group}", madeHere, () =>
        {
            // Later attributes move down by one, and the item getter adds an empty one at the end
            // when Refresh reads it. Refresh is called here since the one in Row doesn't wait for
            // this action.
            present.Attributes.RemoveAt(at);
            Refresh();
        });
    }

    static IKQMAttribute? Model(Group group) => Hub.Model.attributes.Find(attribute => attribute.group == group);

    static string Text(KQBackendDataItem.Attribute attribute) =>
        attribute.Group == None || Model(attribute.Group) is not { } model ? Nothing
            : string.Format(CultureInfo.InvariantCulture, model.description(Hub.language), KQMaintitleEquipment.Number(attribute.Value));

    void Fill<T>(Transform? parent, IList<T> rows, Action<T, KQMaintitleCell> fill)
    {
        if (parent != null && PrefabCell != null) MIVOL.Utility.UIContainerRefresh(parent, PrefabCell, rows, fill);
    }

    void Row(KQMaintitleCell cell, string text, bool chosen, Action press)
    {
        cell.Clear();
        if (cell.Text != null) (cell.Text.Text, cell.Text.Colour) = (text, chosen ? new Colour(1, 0, 0) : Colour.Black);
        // Assigned, not added, so a cell that is filled again keeps only its newest action.
        cell.Click = _ =>
        {
            press();
            Refresh();
        };
    }
}
