using System.Numerics;

namespace Engine;

/// <summary>
/// A rectangle of the interface, in units of a 1920 x 1080 canvas: anchored to its parent's rectangle (0,0 lower left,
/// 1,1 upper right), with its pivot at the anchored place. Its object also has a world place in front of the camera.
/// </summary>
public class Widget : Component
{
    [SceneSet] public Vector2 AnchorMin = new(.5f, .5f), AnchorMax = new(.5f, .5f), Pivot = new(.5f, .5f), Position, Size = new(100, 100);
    [SceneSet] public bool CatchesPointer = true;
}

/// <summary>The root of interface objects. Everything below is drawn over the world, later siblings over earlier ones.</summary>
public sealed class Canvas : Component
{
    [SceneSet] public int Order;
}

/// <summary>Fades everything below it, and may close it to the pointer.</summary>
public sealed class WidgetGroup : Component
{
    [SceneSet] public float Alpha = 1;
    [SceneSet] public bool CatchesPointer = true;
}

/// <summary>A picture or a painted piece of interface: a panel, a card, an icon.</summary>
public class Image : Widget
{
    [SceneSet] public Sprite? Sprite;
    [SceneSet] public Colour Colour = Colour.White;

    /// <summary>What the painter makes of it when it holds no sprite: "panel", "card", "bar" and others.</summary>
    [SceneSet] public string Style = "";

    /// <summary>How much of it is shown, from the left: gauges.</summary>
    [SceneSet] public float Fill = 1;
}

public enum TextAnchor { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

/// <summary>Text, with nested &lt;color=...&gt; marks.</summary>
public class Label : Widget
{
    [SceneSet] public string Text = "";
    [SceneSet] public Colour Colour = Colour.White;
    [SceneSet] public int FontSize = 32;
    [SceneSet] public TextAnchor Anchor = TextAnchor.MiddleCenter;
    [SceneSet] public bool Wraps = true;
    [SceneSet] public string Style = "";
}

/// <summary>A handler list of which the scene wires some and code adds others; clearing removes only the latter.</summary>
[SceneSet]
public sealed class WidgetEvent<T>
{
    [SceneSet] Action<T>? wired;
    Action<T>? added;

    public WidgetEvent<T> Wire(Action<T> handler) { wired += handler; return this; }
    public void Add(Action<T> handler) => added += handler;
    public void Remove(Action<T> handler) => added -= handler;
    public void Clear() => added = null;
    public void Raise(T value) { wired?.Invoke(value); added?.Invoke(value); }
}

[SceneSet]
public sealed class WidgetEvent
{
    [SceneSet] Action? wired;
    Action? added;

    public WidgetEvent Wire(Action handler) { wired += handler; return this; }
    public void Add(Action handler) => added += handler;
    public void Remove(Action handler) => added -= handler;
    public void Clear() => added = null;
    public void Raise() { wired?.Invoke(); added?.Invoke(); }
}

public class Button : Image
{
    [SceneSet] public bool Interactable = true;
    [SceneSet] public WidgetEvent Clicked = new();
}

public sealed class Toggle : Image
{
    [SceneSet] bool on;
    [SceneSet] public bool Interactable = true;
    [SceneSet] public WidgetEvent<bool> Changed = new();

    /// <summary>Raises the event also when code sets it.</summary>
    public bool On { get => on; set { if (on == value) return; on = value; Changed.Raise(value); } }
}

public sealed class Slider : Image
{
    [SceneSet] float value;
    [SceneSet] public float Min, Max = 1;
    [SceneSet] public bool WholeNumbers, Interactable = true;
    [SceneSet] public WidgetEvent<float> Changed = new();

    public float Value
    {
        get => value;
        set
        {
            var next = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Min, Max);
            if (next == this.value) return;
            this.value = next;
            Changed.Raise(next);
        }
    }
}

public sealed class InputField : Image
{
    [SceneSet] public string Text = "";
    [SceneSet] public string Placeholder = "";
    [SceneSet] public bool Masked, Interactable = true;
    [SceneSet] public WidgetEvent<string> EditEnded = new();
}

public class ScrollView : Widget
{
    [SceneSet] public Widget? Content;
    [SceneSet] public bool Horizontal, Vertical = true, Inertia = true;
    [SceneSet] public WidgetEvent<Vector2> Changed = new();

    /// <summary>1 shows the top, 0 the end.</summary>
    public float VerticalPosition { get; set; } = 1;
}

public enum LayoutKind { Vertical, Horizontal, Grid }

/// <summary>Sets its active children in a row, a column or a grid.</summary>
public sealed class Layout : Component
{
    [SceneSet] public LayoutKind Kind;
    [SceneSet] public Vector2 Spacing, Cell = new(100, 100);
    [SceneSet] public float Padding, MinimumHeight;

    internal static void Tick() { }
}

/// <summary>What a pointer did to a widget. Components on the widget's object or above that implement one of the interfaces hear of it.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; init; }
    public Vector2 Delta { get; init; }
    public int PointerId { get; init; }

    /// <summary>The object that is being dragged, for those on which it is dropped.</summary>
    public SceneObject? Dragged { get; set; }
}

public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }
public interface IDragPrepare { void OnDragPrepare(PointerEvent pointer); }
public interface IDragBegin { void OnDragBegin(PointerEvent pointer); }
public interface IDrag { void OnDrag(PointerEvent pointer); }
public interface IDragEnd { void OnDragEnd(PointerEvent pointer); }
public interface IDrop { void OnDrop(PointerEvent pointer); }

/// <summary>Turns touches into pointer events, clicks and drags.</summary>
static class Pointer
{
    internal static void Tick() { }
}
