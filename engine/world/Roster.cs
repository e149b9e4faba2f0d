namespace Engine;

/// <summary>Who takes part in something each tick, in the order of joining. Anybody may join or leave while it runs; who joins waits for the next time.</summary>
public sealed class Roster<T> where T : class
{
    readonly List<T?> all = [];
    bool gaps;

    public void Clear() => all.Clear();
    public void Add(T one) => all.Add(one);

    public void Remove(T one)
    {
        var at = all.IndexOf(one);
        if (at < 0) return;
        all[at] = null;
        gaps = true;
    }

    /// <summary>An error in one stops no other.</summary>
    public void Run(Action<T> action)
    {
        var count = all.Count;
        for (var i = 0; i < count; i++)
        {
            if (all[i] is not { } one) continue;
            try { action(one); }
            catch (Exception error) { Log.Error(error, one); }
        }
        if (gaps) all.RemoveAll(static one => one == null);
        gaps = false;
    }
}
