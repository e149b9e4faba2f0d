namespace Engine;

/// <summary>
/// A rectangle of the interface, in units of a 1920 x 1080 canvas: anchored to its parent's rectangle (0,0 lower left,
/// 1,1 upper right), with its pivot at the anchored place. Anchors that lie apart stretch it: <see cref="Size"/> then adds
/// to what lies between them. Its object also has a world place in front of the camera; moving that moves the widget.
/// </summary>
public class Widget : Component
{
    [SceneSet] public Vector2 AnchorMin = new(.5f, .5f), AnchorMax = new(.5f, .5f), Pivot = new(.5f, .5f);
    [SceneSet] public Vector2 Size = new(100, 100);
    [SceneSet] public bool CatchesPointer = true;
    [SceneSet] Vector2 position;

    Vector2? placed;                                                // where it was last put in its parent; another place there was somebody's wish

    /// <summary>From the anchored place to the pivot.</summary>
    public Vector2 Position
    {
        get
        {
            if (WasMoved) position = Flat(Transform.LocalPosition) - AnchoredPlace(ParentArea);
            return position;
        }
        set
        {
            position = value;
            placed = null;
            if (Live) Settle(ParentArea);
        }
    }

    /// <summary>Width and height with what the anchors stretch.</summary>
    public Vector2 FullSize => Size + (AnchorMax - AnchorMin) * ParentArea.Size;

    /// <summary>The rectangle as its own children see it, with the pivot at 0,0.</summary>
    public Area Area => AreaIn(ParentArea);

    /// <summary>Fills the parent's rectangle, less a margin.</summary>
    public void Stretch(float margin = 0) => (AnchorMin, AnchorMax, Size, position, placed) = (Vector2.Zero, Vector2.One, new(-2 * margin), Vector2.Zero, null);

    /// <summary>From its own units, with the pivot at 0,0, to pixels of the game's screen, as of the last tick.</summary>
    public Matrix3x2 Place { get; internal set; } = Matrix3x2.Identity;

    /// <summary>Whether there is something to see that stops the pointer.</summary>
    internal virtual bool Solid => false;

    protected internal override void OnEnabled() => Settle(ParentArea);

    bool WasMoved => placed is { } at && Flat(Transform.LocalPosition) != at;

    Area ParentArea => AreaOf(Transform.Parent);

    /// <summary>Objects without a rectangle hand on the one that they stand in.</summary>
    static Area AreaOf(Transform? at)
    {
        for (; at != null; at = at.Parent)
        {
            if (at.Object.Get<Canvas>() != null) return Canvas.Area;
            if (at.Object.Get<Widget>() is { } widget) return widget.Area;
        }
        return default;
    }

    internal Area AreaIn(Area parent)
    {
        var size = Size + (AnchorMax - AnchorMin) * parent.Size;
        return new(-Pivot.X * size.X, -Pivot.Y * size.Y, size.X, size.Y);
    }

    Vector2 AnchoredPlace(Area parent) => parent.Corner + parent.Size * (AnchorMin + (AnchorMax - AnchorMin) * Pivot);

    internal void Settle(Area parent)
    {
        var anchored = AnchoredPlace(parent);
        var local = Transform.LocalPosition;
        if (WasMoved) position = Flat(local) - anchored;
        var at = anchored + position;
        if (Flat(local) != at) Transform.LocalPosition = new(at, local.Z);
        placed = at;
    }

    static Vector2 Flat(Vector3 v) => new(v.X, v.Y);
}

/// <summary>Fades everything below it, and may close it to the pointer.</summary>
public sealed class WidgetGroup : Component
{
    [SceneSet] public float Alpha = 1;
    [SceneSet] public bool CatchesPointer = true;
}
