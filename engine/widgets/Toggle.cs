namespace Engine;

public sealed class Toggle : Image, IPointerClick, IFocusable
{
    [SceneSet] bool on;
    [SceneSet] public bool Interactable = true;
    [SceneSet] public WidgetEvent<bool> Changed = new();

    /// <summary>By the player, after the change.</summary>
    [SceneSet] public WidgetEvent Pressed = new();

    /// <summary>Raises the event also when code sets it.</summary>
    public bool On { get => on; set { if (on == value) return; on = value; Changed.Raise(value); } }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!Interactable) return;
        On = !on;
        Pressed.Raise();
    }

    bool IFocusable.Takes => Interactable;
}
