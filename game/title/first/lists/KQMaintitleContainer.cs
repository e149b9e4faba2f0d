/// <summary>A list: a cell for each entry, made anew whenever it is shown. A few cells a frame, so that long lists stall nothing.</summary>
public abstract class KQMaintitleContainer<T, C> : Component where C : KQMaintitleCell
{
    [SceneSet] public Transform? _group;
    [SceneSet] public C? _prefabItem;

    public event Action<KQMaintitleContainer<T, C>> onRefreshCompleted = delegate { };

    protected readonly List<C> _cells = [];
    protected T[] _datas = [];
    IEnumerator? _loadAll;

    public int cellsCount => _datas.Length;
    protected virtual uint cellsCountOnceWhenSpawned => 10;
    protected KQPlayerAsset? _playerAsset => KQAsset.playerAsset;

    /// <summary>What there is to show; asked once for each refresh.</summary>
    protected abstract T[] getDatasWhenRefresh { get; }

    protected override void OnEnabled() => refresh();

    public virtual void refresh() => refresh(delegate { });

    public void refresh(Action onFinished)
    {
        _datas = getDatasWhenRefresh;
        MivolAlarm.Replace(ref _loadAll, LoadAll(onFinished));
    }

    IEnumerator LoadAll(Action onFinished)
    {
        if (this.IsGone() || _group.IsGone()) yield break;
        foreach (var old in _group.Children) MivolPoolPoolKit.despawn(old.Object);
        _cells.Clear();
        for (var i = 0; i < cellsCount; i++)
        {
            var cell = cellInstantiate(i);
            cell.index = i;
            _cells.Add(cell);
            cell.Transform.SetParent(_group);
            MIVOL.Utility.RestTransform(cell.Transform);
            if ((i + 1) % cellsCountOnceWhenSpawned != 0) continue;
            yield return null;
            if (this.IsGone()) yield break;
        }
        yield return null;
        if (this.IsGone()) yield break;
        onRefreshCompleted(this);
        onFinished();
    }

    protected virtual C cellInstantiate(int index)
    {
        var cell = MivolPoolPoolKit.spawn(_prefabItem, despawnAfter: 0) ?? throw new InvalidOperationException($"{Object.Name} has no cell to copy");
        cell.index = index;
        return cell;
    }

    protected virtual bool checkTheSameCell(C cell, T data) => false;

    /// <summary>The nearest entry there is; none of an empty list.</summary>
    public T? getData(int index) => _datas.Length == 0 ? default : _datas[Math.Clamp(index, 0, _datas.Length - 1)];
}

/// <summary>A list from which a tap picks.</summary>
public abstract class KQMaintitleContainerButton<T, C> : KQMaintitleContainer<T, C> where C : KQMaintitleCell;
