/// <summary>A cell that shows whether its step is the chosen one.</summary>
public interface IMivolFxIndexerCell
{
    int index { get; set; }
    void onIndexIn(MivolFxIndexer indexer);
    void onIndexOut(MivolFxIndexer indexer);
}

/// <summary>Tells the cells below an indexer which of them is chosen.</summary>
public class MivolFxIndexerLayout : Component
{
    readonly List<IMivolFxIndexerCell> cells = [];
    MivolFxIndexer? _indexer;

    protected override void OnCreated()
    {
        _indexer = Get<MivolFxIndexer>();
        if (_indexer == null) return;
        foreach (var child in Transform.Children)
        {
            // Looks only at the first component besides the transform; a cell that comes after
            // another component is passed over.
            if (child.Object.Components.FirstOrDefault(part => part is not Engine.Transform) is not IMivolFxIndexerCell cell) continue;
            // A child without a cell still uses up its number: with cells on children 0 and 2
            // alone, step 1 chooses neither.
            cell.index = child.SiblingIndex;
            cells.Add(cell);
        }
        _indexer.onChanged += onChanged;
        // The event tells only of later writings, so the step that is chosen already is passed on
        // here.
        onChanged(_indexer, _indexer.index);
    }

    protected override void OnDestroyed()
    {
        _indexer?.onChanged -= onChanged;
    }

    void onChanged(MivolFxIndexer indexer, int index)
    {
        foreach (var cell in cells)
            if (cell.index == index) cell.onIndexIn(indexer);
            else cell.onIndexOut(indexer);
    }
}
