namespace Engine;

public enum LayoutKind { Vertical, Horizontal, Grid }

/// <summary>Sets its active children in a row, a column or a grid, from the upper left corner. Hidden ones take no room.</summary>
public sealed class Layout : Component
{
    [SceneSet] public LayoutKind Kind;
    [SceneSet] public Vector2 Spacing, Cell = new(100, 100);

    /// <summary>MinimumHeight counts where another layout above measures this object.</summary>
    [SceneSet] public float Padding, MinimumHeight;

    /// <summary>Makes its own rectangle as high (in a row: as wide) as its children need: contents of scroll views.</summary>
    [SceneSet] public bool Fits;

    /// <summary>Where what is narrower than the rectangle stands: 0 at the start, 1 at the end.</summary>
    [SceneSet] public float Align;

    /// <summary>Also for callers that measure a list in the tick in which they filled it.</summary>
    public void Arrange()
    {
        if (Get<Widget>() is not { } own) return;
        var room = own.FullSize - new Vector2(2 * Padding);
        var columns = Math.Max(1, (int)((room.X + Spacing.X + .5f) / (Cell.X + Spacing.X)));
        var end = 0f;
        var count = 0;
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++)
        {
            var it = children[i].Object;
            if (!it.ActiveSelf || it.Destroyed || it.Get<Widget>() is not { } child) continue;
            var inner = it.Get<Layout>();
            if (inner is { Fits: true }) inner.Arrange();
            switch (Kind)
            {
                case LayoutKind.Vertical:
                    var height = MathF.Max(child.FullSize.Y, inner?.MinimumHeight ?? 0);
                    if (child.AnchorMax.X > child.AnchorMin.X) Put(child, new(0, 1), Vector2.One, new(Padding, end), new(-2 * Padding, height), own.FullSize.X - 2 * Padding);
                    else Put(child, new(0, 1), new(0, 1), new(Padding + (room.X - child.Size.X) * Align, end), new(child.Size.X, height), child.Size.X);
                    end += height + Spacing.Y;
                    break;
                case LayoutKind.Horizontal:
                    var size = child.FullSize;
                    Put(child, new(0, 1), new(0, 1), new(end + Padding, (room.Y - size.Y) * Align), size, size.X);
                    end += size.X + Spacing.X;
                    break;
                default:
                    Put(child, new(0, 1), new(0, 1), new(Padding + count % columns * (Cell.X + Spacing.X), count / columns * (Cell.Y + Spacing.Y)), Cell, Cell.X);
                    end = (count / columns + 1) * (Cell.Y + Spacing.Y);
                    break;
            }
            count++;
        }
        if (!Fits) return;
        var needed = 2 * Padding + (count == 0 ? 0 : end - (Kind == LayoutKind.Horizontal ? Spacing.X : Spacing.Y));
        if (Kind == LayoutKind.Horizontal) own.Size.X += needed - own.FullSize.X;
        else own.Size.Y += MathF.Max(MinimumHeight, needed) - own.FullSize.Y;
    }

    /// <summary>Sets a child by its upper left corner, counted from the corner of the room inside the padding above.</summary>
    void Put(Widget child, Vector2 anchorMin, Vector2 anchorMax, Vector2 corner, Vector2 size, float width)
    {
        (child.AnchorMin, child.AnchorMax, child.Size) = (anchorMin, anchorMax, size);
        var anchored = anchorMax.X > anchorMin.X ? (width + 2 * Padding) * child.Pivot.X : 0;
        var position = new Vector2(corner.X + child.Pivot.X * width - anchored, -Padding - corner.Y - (1 - child.Pivot.Y) * size.Y);
        if (child.Position != position) child.Position = position;
    }
}
