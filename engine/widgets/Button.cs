namespace Engine;

public class Button : Image, IPointerClick, IFocusable
{
    [SceneSet] public bool Interactable = true;
    [SceneSet] public WidgetEvent Clicked = new();

    /// <summary>Escape and the pad's right button press it: what closes a page.</summary>
    [SceneSet] public bool OnEscape;

    /// <summary>Escape and the pad's Start press it: what interrupts a fight, where the right button strikes.</summary>
    [SceneSet] public bool OnPause;

    /// <summary>Is pressed when the player turns to another window or his pad is pulled out: what lets a fight wait.</summary>
    [SceneSet] public bool OnLeave;

    /// <summary>Keys and pads pass it by: what is only to be looked at.</summary>
    [SceneSet] public bool OnlyForPointers;

    public virtual void OnPointerClick(PointerEvent pointer) { if (Interactable) Clicked.Raise(); }

    bool IFocusable.Takes => Interactable && !OnlyForPointers;
}
