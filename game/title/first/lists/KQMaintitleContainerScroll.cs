/// <summary>
/// A column in which the cell at the middle is the chosen one. Let go, the list glides until that cell stands exactly there;
/// a tap on another cell brings that one.
/// </summary>
public abstract class KQMaintitleContainerScroll<T, C> : KQMaintitleContainer<T, C> where C : KQMaintitleCellScrollLeaning
{
    const float Coasting = 3;                                       // canvas units a frame from which the list still runs by itself
    const float GlideTime = .5f, Smoothing = .1f;                   // seconds

    [SceneSet] public ScrollView? _scrollRect;

    float _posLast, _vel;
    bool magnetEnabled;
    T? _data;
    C? marked;
    IEnumerator? _updateScroll;

    /// <summary>The cell in the middle, and the one to which the list glides.</summary>
    public int pickIndexLast { get; private set; }
    public int pickIndexNow { get; private set; }

    public T? data
    {
        get => _data;
        set
        {
            _data = value;
            onSelectCell(value);
        }
    }

    public virtual uint groupHeight => (_prefabItem?.height ?? 0) * (uint)cellsCount;

    protected abstract void onSelectCell(T? data);
    protected virtual void onCellAppear(C cell, int i) => cell.index = i;

    protected override C cellInstantiate(int index)
    {
        var cell = base.cellInstantiate(index);
        cell.scroll = _scrollRect;
        cell.Clicked -= onClick;
        cell.Clicked += onClick;
        cell.onMagnet -= onMagnet;
        cell.onMagnet += onMagnet;
        onCellAppear(cell, index);
        return cell;
    }

    // Choosing

    protected override void OnUpdate()
    {
        if (_group.IsGone() || _prefabItem == null || cellsCount == 0) return;
        // The whole room from the start, or the list would jump to its top while the cells come.
        if (_group.Object.Get<Layout>() is { } room) room.MinimumHeight = groupHeight + 2 * room.Padding;
        var at = _group.LocalPosition.Y;
        Focus(Math.Clamp((int)MathF.Round(at / _prefabItem.height), 0, cellsCount - 1));
        if (magnetEnabled && MathF.Abs(at - _posLast) < Coasting) updateScrollTo(pickIndexLast);
        _posLast = at;
    }

    void Focus(int index)
    {
        if (index >= _cells.Count) return;
        var cell = _cells[index];
        if (index == pickIndexLast)
        {
            if (marked != cell) (marked = cell).Mark(true);         // the cells are new, the choice is not
            return;
        }
        if (cell.focusIgnoring) return;
        _cells[Math.Clamp(pickIndexLast, 0, _cells.Count - 1)].unfocus();
        (marked = cell).focus();
        pickIndexLast = index;
        data = getData(index);
    }

    protected virtual void onClick(KQMaintitleCell cell)
    {
        if (!cell.focusIgnoring) updateScrollTo(cell.index);
    }

    // Gliding

    void onMagnet(KQMaintitleCellScrollLeaning cell, bool on)
    {
        MivolAlarm.Cancel(_updateScroll);
        magnetEnabled = on;
    }

    public void updateScrollTo(int index)
    {
        magnetEnabled = false;
        pickIndexNow = index;
        MivolAlarm.Replace(ref _updateScroll, updateScroll(index));
    }

    public virtual void updateScrollTo(T data)
    {
        if (Array.IndexOf(_datas, data) is >= 0 and var at) updateScrollTo(at);
    }

    IEnumerator updateScroll(int index)
    {
        var (start, last) = (Clock.Time, cellsCount - 1);
        if (last <= 0) yield break;
        _vel = 0;
        while (Clock.Time - start < GlideTime)
        {
            yield return null;
            if (_scrollRect.IsGone()) yield break;
            if (Clock.Delta > 0) _scrollRect.VerticalPosition = Geometry.SmoothDamp(_scrollRect.VerticalPosition, 1 - (float)index / last, ref _vel, Smoothing,
                Clock.Delta);
        }
    }
}
