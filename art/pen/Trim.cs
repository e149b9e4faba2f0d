namespace Art.Pen;

static class Trim
{
    /// <summary>The smallest part that holds all colour of a picture; empty when it has none.</summary>
    public static SKRectI Used(ReadOnlySpan<uint> picture, int width, int height)
    {
        var used = SKRectI.Empty;
        for (var y = 0; y < height; y++)
        {
            var row = picture.Slice(y * width, width);
            if (row.IndexOfAnyExcept(0u) is not (>= 0 and var left)) continue;
            var line = new SKRectI(left, y, row.LastIndexOfAnyExcept(0u) + 1, y + 1);
            used = used.IsEmpty ? line : SKRectI.Union(used, line);
        }
        return used;
    }
}
