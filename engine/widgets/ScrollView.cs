namespace Engine;

/// <summary>
/// A window on a larger content, moved by dragging, the wheel or the focus. Beyond its ends the content gives way and
/// springs back; let go in motion it runs on. All that in real time.
/// </summary>
public class ScrollView : Widget, IDragPrepare, IDragBegin, IDrag, IDragEnd, IScroll
{
    const float Slowing = .135f;                                    // what is left of the speed after a second
    const float SpringTime = .1f;                                   // seconds in which two thirds of the way back are done
    const float WheelStep = 110;                                    // canvas units
    const float Give = 120;                                         // canvas units beyond its end: behind the content there is nothing to see

    [SceneSet] public Widget? Content;
    [SceneSet] public bool Horizontal, Vertical = true, Inertia = true;
    [SceneSet] public WidgetEvent<Vector2> Changed = new();

    Vector2 speed, reported;
    bool dragged;

    /// <summary>Canvas units a second.</summary>
    public Vector2 Speed { get => speed; set => speed = value; }

    /// <summary>1 shows the top, 0 the end.</summary>
    public float VerticalPosition
    {
        get => Hidden.Y <= 0 ? 1 : 1 - Offset.Y / Hidden.Y;
        set { speed = default; Shift(new(0, (1 - value) * MathF.Max(0, Hidden.Y) - Offset.Y)); }
    }

    /// <summary>0 shows the left end, 1 the right one.</summary>
    public float HorizontalPosition
    {
        get => Hidden.X <= 0 ? 0 : Offset.X / Hidden.X;
        set { speed = default; Shift(new(Offset.X - value * MathF.Max(0, Hidden.X), 0)); }
    }

    internal override bool Solid => true;

    public virtual void OnDragPrepare(PointerEvent pointer) => speed = default;
    public virtual void OnDragBegin(PointerEvent pointer) => dragged = true;

    public virtual void OnDrag(PointerEvent pointer)
    {
        var by = Allowed(pointer.Delta);
        var over = Over();
        if (over.X * by.X < 0 || over.Y * by.Y < 0) by *= .4f;
        Shift(by);
        over = Over();
        if (over.Length() > Give) Shift(over * (1 - Give / over.Length()));
        speed = Vector2.Lerp(speed, by / Clock.UnscaledDelta, .5f);
    }

    public virtual void OnDragEnd(PointerEvent pointer) => dragged = false;

    public virtual void OnScroll(PointerEvent pointer)
    {
        speed = default;
        Shift(Vertical ? new(0, -pointer.Scroll * WheelStep) : new(pointer.Scroll * WheelStep, 0));
        Shift(Over());
    }

    /// <summary>Moves the content until a part of it can be seen.</summary>
    public void Show(Widget part)
    {
        if (!Content.IsAlive()) return;
        Vector3 ToOwn(Vector2 corner) => Transform.ToLocal(part.Transform.ToWorld(new(corner, 0)));
        Area inner = part.Area, view = Area;
        Vector3 low = ToOwn(inner.Corner), high = ToOwn(new(inner.Right, inner.Top));
        var by = Vector2.Zero;
        if (high.Y > view.Top) by.Y = view.Top - high.Y;
        else if (low.Y < view.Y) by.Y = view.Y - low.Y;
        if (low.X < view.X) by.X = view.X - low.X;
        else if (high.X > view.Right) by.X = view.Right - high.X;
        speed = default;
        Shift(Allowed(by));
    }

    protected internal override void OnUpdate()
    {
        if (!Content.IsAlive()) return;
        if (!dragged)
        {
            var over = Over();
            if (over != default)
            {
                speed = default;
                Shift(over.Length() < .5f ? over : over * (1 - MathF.Exp(-Clock.UnscaledDelta / SpringTime)));
            }
            else if (Inertia && speed.Length() > 5)
            {
                Shift(speed * Clock.UnscaledDelta);
                speed *= MathF.Pow(Slowing, Clock.UnscaledDelta);
            }
            else speed = default;
        }
        else speed *= .9f;                                          // a finger that rests before it lets go throws nothing
        var now = new Vector2(HorizontalPosition, VerticalPosition);
        if (Vector2.DistanceSquared(now, reported) < 1e-10f) return;
        reported = now;
        Changed.Raise(now);
    }

    protected internal override void OnDisabled() => (dragged, speed) = (false, default);

    Vector2 Allowed(Vector2 by) => new(Horizontal ? by.X : 0, Vertical ? by.Y : 0);

    void Shift(Vector2 by) { if (by != default && Content.IsAlive()) Content.Position += by; }

    /// <summary>How much of the content doesn't fit in.</summary>
    Vector2 Hidden => Content.IsAlive() ? Content.FullSize - FullSize : default;

    /// <summary>How far the content was moved from where it shows its upper left corner.</summary>
    Vector2 Offset
    {
        get
        {
            if (!Content.IsAlive()) return default;
            Area view = Area, inner = Content.Area;
            var at = Content.Transform.LocalPosition;
            return new(view.X - (at.X + inner.X), at.Y + inner.Top - view.Top);
        }
    }

    /// <summary>The way back to the nearest allowed place.</summary>
    Vector2 Over()
    {
        Vector2 offset = Offset, hidden = Vector2.Max(Hidden, Vector2.Zero);
        var by = new Vector2(offset.X < 0 ? offset.X : offset.X > hidden.X ? offset.X - hidden.X : 0, offset.Y < 0 ? -offset.Y : offset.Y > hidden.Y ? hidden.Y - offset.Y : 0);
        by = Allowed(by);
        return by.Length() < .01f ? default : by;
    }
}
