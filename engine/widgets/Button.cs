namespace Engine;

public class Button : Image, IPointerClick, IFocusable
{
    [SceneSet] public bool Interactable = true;
    [SceneSet] public WidgetEvent Clicked = new();

    /// <summary>Escape and the pad's right button press it: what closes a page, and the options in a battle.</summary>
    [SceneSet] public bool OnEscape;

    public virtual void OnPointerClick(PointerEvent pointer) { if (Interactable) Clicked.Raise(); }

    bool IFocusable.Takes => Interactable;
}
