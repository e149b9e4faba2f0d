using System.Globalization;

namespace MIVOL;

/// <summary>A cell of an interface list; it learns its place when the list is refreshed.</summary>
public interface IListCell
{
    int Index { get; set; }
}

public interface IUIContainer<TData, TCell> where TCell : Component, IListCell
{
    Transform Parent { get; }
    TCell Prefab { get; }
    IList<TData> Datas { get; }
    void UpdateCell(TData data, TCell cell);
}

public interface IUIContainer<TCell> where TCell : Component, IListCell
{
    Transform Parent { get; }
    TCell Prefab { get; }
    int Count { get; }
    void UpdateCell(TCell cell);
}

public partial class Utility
{
    /// <summary>A list described on the spot instead of by a component.</summary>
    public sealed class UIContainer<TData, TCell> : IUIContainer<TData, TCell>, IUIContainer<TCell> where TCell : Component, IListCell
    {
        public required Transform Parent { get; init; }
        public required TCell Prefab { get; init; }
        public IList<TData> Datas { get; init; } = [];
        public int Count { get; init; }
        public Action<TCell> bornCallback { get; init; } = delegate { };
        public Action<TData, TCell> bornCallbackWithData { get; init; } = delegate { };

        public void UpdateCell(TData data, TCell cell) => bornCallbackWithData(data, cell);
        public void UpdateCell(TCell cell) => bornCallback(cell);
    }

    /// <summary>Gives every old cell back and fills one fresh cell for each item.</summary>
    public static void UIContainerRefresh<TData, TCell>(IUIContainer<TData, TCell> container) where TCell : Component, IListCell
    {
        DespawnChildren<TCell>(container.Parent);
        var datas = container.Datas;
        var count = datas.Count;
        for (var i = 0; i < count; i++) container.UpdateCell(datas[i], UupdateCell(i, container.Parent, container.Prefab));
    }

    public static void UIContainerRefresh<TCell>(IUIContainer<TCell> container) where TCell : Component, IListCell
    {
        var (count, prefab, parent) = (container.Count, container.Prefab, container.Parent);
        DespawnChildren<TCell>(parent);
        for (var i = 0; i < count; i++) container.UpdateCell(UupdateCell(i, parent, prefab));
    }

    public static void UIContainerRefresh<TData, TCell>(Transform parent, TCell prefabCell, IList<TData> datas, Action<TData, TCell> bornCallback, float intervalSeconds = 0)
        where TCell : Component, IListCell =>
        UIContainerRefresh((IUIContainer<TData, TCell>)new UIContainer<TData, TCell> { Parent = parent, Prefab = prefabCell, Datas = datas, bornCallbackWithData = bornCallback });

    public static void UIContainerRefresh<TCell>(Transform parent, TCell prefabCell, int count, Action<TCell> bornCallback, float intervalSeconds = 0)
        where TCell : Component, IListCell =>
        UIContainerRefresh((IUIContainer<TCell>)new UIContainer<int, TCell> { Parent = parent, Prefab = prefabCell, Count = count, bornCallback = bornCallback });

    public static TCell UupdateCell<TCell>(int i, Transform parent, TCell prefabCell) where TCell : Component, IListCell
    {
        var cell = MivolPoolPoolKit.spawn(prefabCell, despawnAfter: 0, limited: false)
            ?? throw new InvalidOperationException($"no cell can be made of {prefabCell}");
        cell.Transform.SetParent(parent);
        RestTransform(cell.Transform);
        cell.Object.Name = string.Format(CultureInfo.InvariantCulture, CellNameFormat, prefabCell.Object.Name, i);
        cell.Index = i;
        return cell;
    }

    /// <summary>
    /// Cells that a scene placed there by hand are only hidden. The last goes first, so that a list filled again gets each
    /// cell back where it was, and the focus stays on it.
    /// </summary>
    public static void DespawnChildren<T>(Transform parent) where T : Component
    {
        foreach (var cell in parent.Object.AllBelow<T>().AsEnumerable().Reverse()) MivolPoolPoolKit.despawn(cell.Object);
    }
}
