namespace Content.Title;

/// <summary>Keeps a few cells in the middle of the room that many would fill.</summary>
sealed class Centred : Component
{
    [SceneSet] public Vector2 Middle;
    [SceneSet] public int Columns = 3;

    /// <summary>What lies below the cells is as high as they are, and so much more.</summary>
    [SceneSet] public Widget? Ground;
    [SceneSet] public float Around;

    protected override void OnEnabled() => Place();
    protected override void OnUpdate() => Place();

    void Place()
    {
        if (Get<Layout>() is not { } grid || Get<Widget>() is not { } own) return;
        var count = 0;
        foreach (var child in Transform.Children) if (child.Object.ActiveSelf) count++;
        if (count == 0) return;
        var columns = count == 4 ? 2 : Math.Min(Columns, count);   // four make a square
        var rows = (count + columns - 1) / columns;
        own.Size = new(columns * (grid.Cell.X + grid.Spacing.X) - grid.Spacing.X, rows * (grid.Cell.Y + grid.Spacing.Y) - grid.Spacing.Y);
        own.Position = Middle;
        Ground?.Size.Y = own.Size.Y + Around;
    }
}
