/// <summary>An ordered list of model entries, found by text id or by the enumeration value of that name.</summary>
public class KQModelList<TEntry, TId> : List<TEntry>
    where TEntry : class, IKQMObject
    where TId : struct, Enum
{
    readonly Dictionary<string, TEntry> byId = new(StringComparer.Ordinal);
    readonly Dictionary<TId, TEntry?> byValue = [];
    int indexed;

    public KQModelList() { }
    public KQModelList(IEnumerable<TEntry> entries) : base(entries) { }

    public new void Add(TEntry entry) => throw new InvalidOperationException();
    public new bool Remove(TEntry entry) => throw new InvalidOperationException();

    /// <summary>The first entry of that id, or null.</summary>
    public TEntry? find(string id)
    {
        Index();
        return byId.GetValueOrDefault(id);
    }

    public TEntry? find(TId index)
    {
        Index();
        if (!byValue.TryGetValue(index, out var entry))
            byValue[index] = entry = byId.GetValueOrDefault(index.ToString());
        return entry;
    }

    void Index()
    {
        if (indexed == Count) return;
        byValue.Clear();
        for (; indexed < Count; indexed++) byId.TryAdd(this[indexed].id, this[indexed]);
    }
}
