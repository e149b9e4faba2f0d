using System.Collections.ObjectModel;

/// <summary>An ordered list with bulk add, add if absent, and a filter in place that returns the list.</summary>
public class KQCollection<T> : Collection<T>
{
    public KQCollection<T> AddRange(params T[] items) => AddRange((IEnumerable<T>)items);

    public KQCollection<T> AddRange(IEnumerable<T> items)
    {
        foreach (var item in items) Add(item);
        return this;
    }

    public void DistinctlyAdd(T item)
    {
        if (!Contains(item)) Add(item);
    }

    public KQCollection<T> RemoveAll(Predicate<T> predicate)
    {
        for (var i = 0; i < Count;)
            if (predicate(this[i])) RemoveAt(i);
            else i++;
        return this;
    }
}

/// <summary>Items found by a key that they carry. A missing one is made on look-up; a second one of a key is dropped.</summary>
public abstract class KQKeyedCollection<TKey, T> : KeyedCollection<TKey, T> where TKey : notnull
{
    protected abstract T DefaultItemByKey(TKey key);

    public new T this[TKey key]
    {
        get
        {
            if (TryGetValue(key, out var item)) return item;
            item = DefaultItemByKey(key);
            Add(item);
            return item;
        }
    }

    protected override void InsertItem(int index, T item)
    {
        if (!Contains(GetKeyForItem(item))) base.InsertItem(index, item);
    }

    public int RemoveAll(Predicate<T> predicate) => this.Where(item => predicate(item)).ToList().Count(item => Remove(item));

    public Dictionary<TKey, T> GetDicionary() => this.ToDictionary(GetKeyForItem);
}
