/*
 * Draws an item in a cell and tells whether the hero can use it. apply keeps the item and the
 * answer in data and canBeEquiped, which KQMaintitleInventoryCellDrag reads before a drag leaves
 * the list; canEquip tests an item against one particular slot. Through IKQMaintitleItemDrag the
 * receiver of a drop learns which slot the item came from.
 */
using static KQMaintitleEquipment;

/// <summary>Where a dragged item comes from.</summary>
public interface IKQMaintitleItemDrag
{
    KQBackendDataItem? item { get; }

    /// <summary>None when it comes out of the bag.</summary>
    KQBackendDataHeroSlot? slot { get; }
    void refresh();
}

/// <summary>How an item is drawn inside a cell: red when the player's hero can't use it.</summary>
[SceneSet]
public sealed class KQMaintitleInventoryCell
{
    public const string Nothing = "--";
    /// <summary>
    /// The darker one is for the name, the brighter one for the background.
    /// </summary>
    static readonly Colour unusable = new(.5f, 0, 0), red = new(1, 0, 0);

    public KQPlayerAsset? _playerAsset;
    public Label? inventoryName, _level;
    public Image? _bgCell, _icon, _star;
    public Sprite? _iconNull;

    public KQBackendDataItem? data { get; private set; }
    public bool canBeEquiped { get; private set; }

    public void apply(KQBackendDataItem? item)
    {
        data = item;
        // An item without an ObjectId is drawn as an empty cell.
        var model = string.IsNullOrEmpty(item?.ObjectId) ? null : item.GetModelData();
        canBeEquiped = poseRight(model);
        // An empty cell is never red, whatever poseRight answers for it.
        var usable = model == null || canBeEquiped;
        _icon?.Sprite = model == null ? _iconNull : model.sprite;
        if (inventoryName != null) (inventoryName.Text, inventoryName.Colour) = (model?.ShownName() ?? Nothing, usable ? Colour.White : unusable);
        _bgCell?.Colour = usable ? Colour.White : red;
        if (_star != null)
        {
            _star.Sprite = _playerAsset?.stars((model?.rare ?? 0) - 1);
            _star.Object.SetActive(model != null);
        }
        if (_level == null) return;
        _level.Text = $"{item?.Level}";
        // A level of 0 is hidden; item can't be null here, since a model was found for it.
        _level.Object.SetActive(model != null && item!.Level != 0);
    }

    public static bool canEquip(KQBackendDataHeroSlot? slot, KQBackendDataItem item)
    {
        if (slot == null) return false;
        // A null ObjectId fits any slot, without a look at kind or pose.
        if (item.ObjectId == null) return true;
        return item.GetModelData() is { } model && KQBackendHeroSlot.SlotOkay(slot.Name, model.slot) && poseRight(model);
    }
}
