/*
 * Holds a number between Min and Max; presses, drags and focus steps all go through Value, which
 * limits it and raises Changed only on a difference.
 */
namespace Engine;

public sealed class Slider : Image, IPointerDown, IDragBegin, IDrag, IFocusable
{
    /// <summary>Room for half the knob at both ends of the way.</summary>
    public const float Margin = 24;

    [SceneSet] float value;
    [SceneSet] public float Min, Max = 1;
    [SceneSet] public bool WholeNumbers, Interactable = true;
    [SceneSet] public WidgetEvent<float> Changed = new();

    /// <summary>Raises the event also when code sets it.</summary>
    public float Value
    {
        get => value;
        set
        {
            // Rounding comes before the clamp, so a fractional end survives WholeNumbers: with Max
            // 2.5, 2.6 becomes 3, then 2.5. Clamp throws if Min exceeds Max.
            var next = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Min, Max);
            if (next == this.value) return;
            this.value = next;
            Changed.Raise(next);
        }
    }

    /// <summary>From 0 to 1, for the picture.</summary>
    public float Share => Max > Min ? (value - Min) / (Max - Min) : 0;

    public void OnPointerDown(PointerEvent pointer) => Follow(pointer);
    public void OnDragBegin(PointerEvent pointer) => Follow(pointer);
    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    void Follow(PointerEvent pointer)
    {
        if (!Interactable || !pointer.In(this, out var at)) return;
        var area = Area;
        // At width 248, a pointer 124 from the left edge gives (124 - 24) / 200 = .5. The 1 keeps
        // the divisor positive on narrow sliders.
        Value = Min + (Max - Min) * Math.Clamp((at.X - area.X - Margin) / MathF.Max(1, area.Width - 2 * Margin), 0, 1);
    }

    bool IFocusable.Takes => Interactable;

    bool IFocusable.Step(Vector2 way)
    {
        var before = value;
        Value += MathF.Sign(way.X) * (WholeNumbers ? 1 : (Max - Min) / 20);
        // At Max a step to the right is clamped back, so this is false.
        return value != before;
    }
}
