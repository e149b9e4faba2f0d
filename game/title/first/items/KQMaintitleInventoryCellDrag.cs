/// <summary>An item of the list: dragged sideways it leaves the list for a slot, up and down it moves the list.</summary>
public class KQMaintitleInventoryCellDrag : KQMaintitleCellScrollLeaning, IKQMaintitleItemDrag, IDrop
{
    [SceneSet] public KQMaintitleInventoryCell itemUi = new();

    public KQBackendDataItem? data;
    KQMaintitleEquipment? _inventoryManager;
    Vector2 pressed;
    bool routeToParent = true;

    public KQBackendDataItem? item => data;
    public KQBackendDataHeroSlot? slot => null;

    public void apply(KQMaintitleEquipment container) => _inventoryManager = container;
    public void refresh() => itemUi.apply(data);

    public override void OnDragPrepare(PointerEvent pointer)
    {
        pressed = pointer.Position;
        base.OnDragPrepare(pointer);
    }

    public bool gestureDragHorizontal(PointerEvent pointer) => pointer.Position - pressed is var way && MathF.Abs(way.X) > MathF.Abs(way.Y);

    public override void OnDragBegin(PointerEvent pointer)
    {
        routeToParent = !gestureDragHorizontal(pointer) || !itemUi.canBeEquiped;
        if (routeToParent) base.OnDragBegin(pointer);
        else _inventoryManager?.prepareToEquip(data);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (routeToParent) base.OnDrag(pointer);
        else if (_inventoryManager?.displayDragging is { } picture) picture.Position = coorDragging(pointer);
    }

    public override void OnDragEnd(PointerEvent pointer)
    {
        if (routeToParent) base.OnDragEnd(pointer);
        _inventoryManager?.endDrag(data);
    }

    /// <summary>What was in the slot makes room for this item.</summary>
    public void OnDrop(PointerEvent pointer)
    {
        if (itemDrag(pointer)?.slot is { } from && data != null && KQMaintitleInventoryCell.canEquip(from, data))
            Hub.CurrentHero.Slots.Wear(from, data);
    }

    public static IKQMaintitleItemDrag? itemDrag(PointerEvent pointer) => pointer.Dragged?.Get<IKQMaintitleItemDrag>();

    /// <summary>The place of the pointer on the canvas from which something is dragged.</summary>
    public static Vector3 coorDragging(PointerEvent pointer) =>
        pointer.Dragged?.GetAbove<Canvas>()?.Transform.ToWorld(new(pointer.Position - new Vector2(Screen.Width, Screen.Height) / 2, 0)) ?? default;
}

/// <summary>The picture in the details can be dragged as well.</summary>
public class KQMaintitleEquipmentDetailDragger : Component, IKQMaintitleItemDrag, IDragBegin, IDrag, IDragEnd
{
    [SceneSet] public KQMaintitleEquipment? _manager;

    bool canBeEquip;

    public KQBackendDataItem? item => _manager?.item;
    public KQBackendDataHeroSlot? slot => null;
    public void refresh() { }

    public void OnDragBegin(PointerEvent pointer)
    {
        canBeEquip = KQMaintitleEquipment.poseRight(item?.GetModelData());
        _manager?.prepareToEquip(item);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (canBeEquip && _manager?.displayDragging is { } picture) picture.Position = KQMaintitleInventoryCellDrag.coorDragging(pointer);
    }

    public void OnDragEnd(PointerEvent pointer) => _manager?.endDrag(item);
}

/// <summary>What a slot held, dropped here, goes back into the bag.</summary>
public class KQMaintitleDropTrash : Component, IDrop
{
    public void OnDrop(PointerEvent pointer)
    {
        if (KQMaintitleInventoryCellDrag.itemDrag(pointer)?.slot is { } slot) slot.ItemObjectId = null;
    }
}
