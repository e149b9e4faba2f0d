/// <summary>An ordered list of model entries, found by text id or by the enumeration value of that name.</summary>
public class KQModelList<TEntry, TId> : List<TEntry>
    where TEntry : class, IKQMObject
    where TId : struct, Enum
{
    readonly Dictionary<string, TEntry> byId = new(StringComparer.Ordinal);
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

    public TEntry? find(TId index) => find(index.ToString());

    void Index()
    {
        for (; indexed < Count; indexed++) byId.TryAdd(this[indexed].id, this[indexed]);
    }
}
