namespace Engine;

public sealed class Toggle : Image, IPointerClick, IFocusable
{
    [SceneSet] bool on;
    [SceneSet] public bool Interactable = true;
    [SceneSet] public WidgetEvent<bool> Changed = new();

    /// <summary>Raises the event also when code sets it.</summary>
    public bool On { get => on; set { if (on == value) return; on = value; Changed.Raise(value); } }

    public void OnPointerClick(PointerEvent pointer) { if (Interactable) On = !on; }

    bool IFocusable.Takes => Interactable;
}
