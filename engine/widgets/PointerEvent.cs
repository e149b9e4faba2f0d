namespace Engine;

/// <summary>
/// What a pointer did to a widget. The nearest object, from the one that was hit upwards, with a component that
/// implements the interface hears of it, on all such components.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>Pixels of the game's screen, from the lower left.</summary>
    public Vector2 Position { get; init; }

    /// <summary>The way since the last event of a drag.</summary>
    public Vector2 Delta { get; init; }
    public int PointerId { get; init; }

    /// <summary>Steps of the wheel, up is more than 0.</summary>
    public float Scroll { get; init; }

    /// <summary>The object that is being dragged, for those on which it is dropped.</summary>
    public SceneObject? Dragged { get; set; }

    /// <summary>Where the pointer is in a widget's own units, with its pivot at 0,0.</summary>
    public bool In(Widget widget, out Vector2 at)
    {
        var possible = Matrix3x2.Invert(widget.Place, out var back);
        at = Vector2.Transform(Position, back);
        return possible;
    }
}

public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }

/// <summary>The pointer went down on what may be dragged.</summary>
public interface IDragPrepare { void OnDragPrepare(PointerEvent pointer); }
public interface IDragBegin { void OnDragBegin(PointerEvent pointer); }
public interface IDrag { void OnDrag(PointerEvent pointer); }
public interface IDragEnd { void OnDragEnd(PointerEvent pointer); }

/// <summary>Something was dragged here and let go; its own end comes after this.</summary>
public interface IDrop { void OnDrop(PointerEvent pointer); }
public interface IScroll { void OnScroll(PointerEvent pointer); }

/// <summary>Pointer events as handler lists, for what is wired by a scene or by code. It hears only what has handlers.</summary>
public sealed class PointerEvents : Component, IPointerDown, IPointerUp, IPointerClick, IDragPrepare, IDragBegin, IDrag, IDragEnd, IDrop
{
    [SceneSet] public WidgetEvent<PointerEvent> Down = new(), Up = new(), Click = new(), DragPrepare = new(), DragBegin = new(), Drag = new(), DragEnd = new(), Drop = new();

    void IPointerDown.OnPointerDown(PointerEvent pointer) => Down.Raise(pointer);
    void IPointerUp.OnPointerUp(PointerEvent pointer) => Up.Raise(pointer);
    void IPointerClick.OnPointerClick(PointerEvent pointer) => Click.Raise(pointer);
    void IDragPrepare.OnDragPrepare(PointerEvent pointer) => DragPrepare.Raise(pointer);
    void IDragBegin.OnDragBegin(PointerEvent pointer) => DragBegin.Raise(pointer);
    void IDrag.OnDrag(PointerEvent pointer) => Drag.Raise(pointer);
    void IDragEnd.OnDragEnd(PointerEvent pointer) => DragEnd.Raise(pointer);
    void IDrop.OnDrop(PointerEvent pointer) => Drop.Raise(pointer);

    internal bool Hears(Type what) =>
        what == typeof(IPointerDown) ? Down.Heard : what == typeof(IPointerUp) ? Up.Heard : what == typeof(IPointerClick) ? Click.Heard
        : what == typeof(IDragPrepare) ? DragPrepare.Heard : what == typeof(IDragBegin) ? DragBegin.Heard : what == typeof(IDrag) ? Drag.Heard
        : what == typeof(IDragEnd) ? DragEnd.Heard : what == typeof(IDrop) && Drop.Heard;
}
