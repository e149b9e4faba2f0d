namespace Engine;

public enum WidgetState { Normal, Hover, Pressed, Disabled }

/// <summary>Turns touches into pointer events, clicks and drags.</summary>
public static class Pointer
{
    const float DragAfter = 14;                                     // pixels that a press may tremble
    const float Fingertip = 22;                                     // pixels beside a button that still mean it, where nothing else listens
    const int Around = 8;
    internal const float DoubleClick = .3f;                         // seconds

    sealed class Press
    {
        public required int Id;
        public required Vector2 Start, Last;
        public SceneObject? Hit, Down, Click, Drag;
        public bool Dragging;
    }

    [WorldState(Reset = nameof(Clear))] static readonly List<Press> presses = [];
    [WorldState] static SceneObject? hovered;
    [WorldState] static (SceneObject? On, Vector2 At, float When) clicked;

    static void Clear() => presses.Clear();

    /// <summary>How a widget is to be painted now.</summary>
    public static WidgetState StateOf(Widget widget)
    {
        if (widget is IFocusable { Takes: false }) return WidgetState.Disabled;
        foreach (var press in presses)
            if (press.Click == widget.Object || press.Down == widget.Object) return WidgetState.Pressed;
        return hovered == widget.Object ? WidgetState.Hover : WidgetState.Normal;
    }

    /// <summary>The topmost object at a place of the screen that catches the pointer.</summary>
    public static SceneObject? At(Vector2 place)
    {
        var picture = Canvas.Picture;
        for (var i = picture.Count - 1; i >= 0; i--)
            if (picture[i] is { Open: true, Part: Widget { CatchesPointer: true, Live: true } widget } && picture[i].Holds(place) && widget.Solid) return widget.Object;
        return null;
    }

    /// <summary>A fingertip is wider than a small button: beside one it is pressed as well.</summary>
    static SceneObject? Meant(Vector2 place)
    {
        var hit = At(place);
        if (Answers(hit)) return hit;
        for (var i = 0; i < Around; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Around);
            if (At(place + new Vector2(cos, sin) * Fingertip) is { } beside && Answers(beside)) return beside;
        }
        return hit;
    }

    static bool Answers(SceneObject? it) => Above<IPointerClick>(it) != null || Above<IPointerDown>(it) != null;

    internal static void Tick()
    {
        // On the list of what is to be seen stands the last tick's picture: what the player pointed at.
        var touches = Input.Touches;
        for (var i = 0; i < touches.Count; i++) Follow(touches[i]);
        for (var i = presses.Count - 1; i >= 0; i--)
            if (!Has(touches, presses[i].Id)) Release(presses[i], presses[i].Last, canceled: true);
        hovered = touches.Count == 0 ? Above<IPointerClick>(At(Input.Mouse)) : null;
        if (Input.Wheel != 0) Tell<IScroll>(Above<IScroll>(At(Input.Mouse)), static (c, e) => c.OnScroll(e), new() { Position = Input.Mouse, Scroll = Input.Wheel });
        if (!InputField.Tick()) Focus.Tick();
    }

    static bool Has(IReadOnlyList<Touch> touches, int id)
    {
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == id) return true;
        return false;
    }

    static void Follow(Touch touch)
    {
        var press = presses.Find(p => p.Id == touch.Id);
        if (touch.Phase == TouchPhase.Began)
        {
            if (press != null) Release(press, press.Last, canceled: true);
            Begin(touch);
            return;
        }
        if (press == null) return;
        if (touch.Position != press.Last) Move(press, touch.Position);
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) Release(press, touch.Position, touch.Phase == TouchPhase.Canceled);
    }

    static void Begin(Touch touch)
    {
        Focus.Hide();
        var hit = Meant(touch.Position);
        if (InputField.Edited is { } field && hit != field.Object) field.End();
        var press = new Press
        {
            Id = touch.Id, Start = touch.Position, Last = touch.Position, Hit = hit,
            Down = Above<IPointerDown>(hit) ?? Above<IPointerUp>(hit), Click = Above<IPointerClick>(hit),
            Drag = Above<IDrag>(hit) ?? Above<IDragBegin>(hit) ?? Above<IDragEnd>(hit),
        };
        // The second half of a double click isn't meant for what has appeared there meanwhile.
        if (clicked.On != null && press.Click != clicked.On && Clock.UnscaledTime - clicked.When < DoubleClick && Vector2.Distance(touch.Position, clicked.At) < DragAfter) press.Click = null;
        presses.Add(press);
        var pointer = Event(press, touch.Position, default);
        Tell<IPointerDown>(press.Down, static (c, e) => c.OnPointerDown(e), pointer);
        Tell<IDragPrepare>(press.Drag, static (c, e) => c.OnDragPrepare(e), pointer);
    }

    static void Move(Press press, Vector2 to)
    {
        if (press.Drag.IsAlive() && !press.Dragging && Vector2.Distance(press.Start, to) >= DragAfter)
        {
            press.Dragging = true;
            // Who drags a list doesn't hold the button on which the finger went down.
            if (press.Drag != press.Down) LetGo(press, to);
            press.Click = null;
            Tell<IDragBegin>(press.Drag, static (c, e) => c.OnDragBegin(e), Event(press, to, default));
        }
        if (press.Dragging) Tell<IDrag>(press.Drag, static (c, e) => c.OnDrag(e), Event(press, to, to - press.Last));
        press.Last = to;
    }

    static void LetGo(Press press, Vector2 at)
    {
        Tell<IPointerUp>(press.Down, static (c, e) => c.OnPointerUp(e), Event(press, at, default));
        press.Down = null;
    }

    static void Release(Press press, Vector2 at, bool canceled)
    {
        presses.Remove(press);
        LetGo(press, at);
        var under = canceled ? null : Meant(at);
        var pointer = Event(press, at, default);
        if (press.Dragging)
        {
            Tell<IDrop>(Above<IDrop>(under), static (c, e) => c.OnDrop(e), pointer);
            Tell<IDragEnd>(press.Drag, static (c, e) => c.OnDragEnd(e), pointer);
        }
        else if (under != null && press.Click.IsAlive() && Above<IPointerClick>(under) == press.Click)
        {
            clicked = (press.Click, at, Clock.UnscaledTime);
            Click(press.Click, pointer);
        }
    }

    /// <summary>A click as the pointer would make it, for keys and pads.</summary>
    internal static void Click(SceneObject on, PointerEvent pointer) => Tell<IPointerClick>(on, static (c, e) => c.OnPointerClick(e), pointer);

    static PointerEvent Event(Press press, Vector2 at, Vector2 delta) =>
        new() { PointerId = press.Id, Position = at, Delta = delta, Dragged = press.Dragging ? press.Drag : null };

    static void Tell<T>(SceneObject? on, Action<T, PointerEvent> how, PointerEvent pointer) where T : class
    {
        if (on.IsGone()) return;
        foreach (var component in on.Components.ToArray())
        {
            // Who was pressed or dragged hears of the end, also when it is hidden by now.
            var end = typeof(T) == typeof(IPointerUp) || typeof(T) == typeof(IDragEnd);
            if (component.Destroyed || !Hears<T>(component) && !(end && component is T)) continue;
            try { how((component as T)!, pointer); }
            catch (Exception error) { Log.Error(error, component); }
        }
    }

    /// <summary>The nearest object upwards with somebody who listens.</summary>
    internal static SceneObject? Above<T>(SceneObject? from) where T : class
    {
        for (var at = from; at != null; at = at.Transform.Parent?.Object)
        {
            var components = at.Components;
            for (var i = 0; i < components.Count; i++)
                if (Hears<T>(components[i])) return at;
        }
        return null;
    }

    static bool Hears<T>(Component component) where T : class => component is T && component.Live && (component is not PointerEvents list || list.Hears(typeof(T)));

    /// <summary>Whether anything on this very object takes pointer events.</summary>
    internal static bool Listens(SceneObject it)
    {
        var components = it.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IPointerDown or IPointerUp or IPointerClick or IDrag or IDragBegin or IDrop && components[i].Live) return true;
        return false;
    }
}
