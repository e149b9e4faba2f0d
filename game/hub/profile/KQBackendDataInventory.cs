/// <summary>All that the player owns. Only <see cref="Add"/> marks an item as new and refuses one that is there already.</summary>
public class KQBackendDataInventory : KQCollection<KQBackendDataItem>
{
    /// <summary>The title lets nobody own more.</summary>
    public const int CountLimitaion = 700;

    public KQBackendDataItem? FindByObjectId(string? id)
    {
        if (string.IsNullOrEmpty(id)) return null;
        foreach (var item in this)
            if (item.ObjectId == id) return item;
        return null;
    }

    /// <summary>For what the player gains. Reading a profile and bulk changes append without marks.</summary>
    public new void Add(KQBackendDataItem item)
    {
        ArgumentNullException.ThrowIfNull(item);
        if (this.Any(known => known.ObjectId == item.ObjectId)) return;
        Hub.NewItemsMark.Add(item);
        base.Add(item);
    }

    /// <summary>What has gone is no longer new, whichever way it went.</summary>
    protected override void RemoveItem(int index)
    {
        Hub.NewItemsMark.Remove(this[index]);
        base.RemoveItem(index);
    }

    public KQBackendDataInventory AddOrUpdate(IEnumerable<KQBackendDataItem> items)
    {
        List<KQBackendDataItem> changed = [.. items];
        var ids = changed.Select(item => item.ObjectId).ToHashSet();
        RemoveAll(item => ids.Contains(item.ObjectId));
        AddRange(changed);
        return this;
    }

    public bool HasItem(KQModel.ItemCategory category) => this.Any(item => item.Is(category));
}
