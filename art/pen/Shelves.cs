namespace Art.Pen;

/// <summary>Finds room for many pictures on one, side by side on shelves. Little is lost when the tallest come first.</summary>
/// <param name="gap">Empty pixels around each.</param>
public sealed class Shelves(int width, int gap, int height = int.MaxValue)
{
    int right, below, tallest;                                      // where the last picture ends, and the shelves above

    /// <summary>Rows that are built up.</summary>
    public int Height => below + gap + tallest + gap;

    /// <returns>None when it is full.</returns>
    public SKRectI? Room(int w, int h)
    {
        var next = right + gap + w + gap > width;
        var (left, top) = next ? (gap, below + gap + tallest + gap) : (right + gap, below + gap);
        if (left + w + gap > width || top + h + gap > height) return null;
        if (next) (below, tallest) = (top - gap, 0);
        (right, tallest) = (left + w, Math.Max(tallest, h));
        return SKRectI.Create(left, top, w, h);
    }

    public void Clear() => (right, below, tallest) = (0, 0, 0);
}
