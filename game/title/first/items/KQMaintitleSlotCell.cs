/// <summary>A slot of the hero: items are dropped on it, dragged out of it, and shine when they fit.</summary>
public class KQMaintitleSlotCell : KQMaintitleCell, IKQMaintitleItemDrag, IDrop, IDragBegin, IDrag, IDragEnd
{
    [SceneSet] public KQPlayerAsset? _playerAsset;
    [SceneSet] public KQMaintitleInventoryCell _cellItem = new();

    public event EventHandler Changed = delegate { };

    KQBackendDataHeroSlot _data = new();
    /// <summary>
    /// Null until apply. Bag is null until then too, so drags do nothing.
    /// </summary>
    KQMaintitleSlots? _container;

    public virtual KQBackendDataItem? item => _data.GetItem();
    public virtual KQBackendDataHeroSlot? slot => _data;
    KQMaintitleEquipment? Bag => _container?.equipmentManager;

    public void apply(KQMaintitleSlots container, KQBackendDataHeroSlot slot)
    {
        // Has to come before _container changes, because Bag is read through it. Otherwise the old
        // bag would keep these handlers, and a cell applied twice to one bag would hear each event
        // twice.
        StopListening();
        _container = container;
        if (Bag is { } bag)
        {
            bag.onEquipEnding += onDragEnd;
            bag.onItemReadyToEquip += onDragStart;
        }
        _data = slot;
        refresh();
    }

    void StopListening()
    {
        if (Bag is not { } bag) return;
        bag.onEquipEnding -= onDragEnd;
        bag.onItemReadyToEquip -= onDragStart;
    }

    /// <summary>
    /// A cell lying in the pool would otherwise still react to drags in the bag.
    /// </summary>
    public void OnDespawned() => StopListening();

    public virtual void refresh() => _cellItem.apply(item);

    // Wearing

    public void equip(KQBackendDataItem item_theDrag)
    {
        // An item without an id is not worn, and there is neither a sound nor a Changed event.
        if (string.IsNullOrEmpty(item_theDrag.ObjectId)) return;
        Hub.CurrentHero.Slots.Wear(_data, item_theDrag);
        KQAudio.SpawnAudioSource(Transform.Position, KQAudio.Group.uiEquiped);
        // Comes last because KQMaintitleSlots answers by refreshing its list, which sends this
        // very cell back to the pool.
        Changed(this, EventArgs.Empty);
    }

    /// <summary>Neither a gun on the feet nor a hammer for who can't swing it.</summary>
    public bool Takes(KQBackendDataItem item)
    {
        if (item.GetModelData() is not { } model) return false;
        if (!KQBackendHeroSlot.SlotOkay(_data.Name, model.slot)) Log.Info($"wrong slot :{_data.Name},{model.slot}");
        else if (!KQMaintitleEquipment.poseRight(model)) Log.Info($"wrong pose :{model.pose}");
        else return true;
        return false;
    }

    public virtual void OnDrop(PointerEvent pointer)
    {
        if (KQMaintitleInventoryCellDrag.itemDrag(pointer)?.item is { } dropped && Takes(dropped)) equip(dropped);
    }

    // While something is dragged

    void onDragStart(KQMaintitleEquipment manager, KQBackendDataItem? data)
    {
        // The bag tells each listening slot. Those that fit play the animation, the others turn
        // black, and without a model nothing is marked.
        if (data?.GetModelData() is not { } model) return;
        if (KQBackendHeroSlot.SlotOkay(_data.Name, model.slot)) Get<Animator>()?.Play("slotReadToEquip");
        else
        {
            _cellItem.inventoryName?.Colour = Colour.Black;
            _cellItem._bgCell?.Colour = Colour.Black;
        }
    }

    void onDragEnd(KQMaintitleEquipment manager, KQBackendDataItem? data)
    {
        // Runs for fitting and unfitting slots alike, and refresh applies the worn item to the
        // cell again.
        Get<Animator>()?.Play("SlotIdle");
        refresh();
    }

    public virtual void OnDragBegin(PointerEvent pointer)
    {
        if (item is not { } own || Bag is not { } bag) return;
        // The bag gets the item before the drag is prepared. OnDrag then moves the picture only
        // while the bag's item has the same id as the one worn here.
        bag.data = own;
        bag.prepareToEquip(own);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (item is { } own && Bag is { displayDragging: { } picture } bag && bag.item?.ObjectId == own.ObjectId)
            picture.Position = KQMaintitleInventoryCellDrag.coorDragging(pointer);
    }

    public virtual void OnDragEnd(PointerEvent pointer) => Bag?.endDrag(item);
}
