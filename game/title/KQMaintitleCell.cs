/// <summary>A cell that can be tapped: all lists of the title and small ones of a battle consist of them.</summary>
public class KQMaintitleCell : Component, MIVOL.IListCell, IPointerClick, IPointerDown
{
    public sealed class Args : EventArgs
    {
        public required KQMaintitleCell Cell { get; init; }
    }

    [SceneSet] public Button? Button;
    [SceneSet] public Label? Text, Text2;
    [SceneSet] public Image? Image;
    [SceneSet] public int index;
    [SceneSet] public Slider? Slider;
    [SceneSet] public bool focusIgnoring;

    /// <summary>For those who listen for long.</summary>
    public event Action<KQMaintitleCell> Clicked = delegate { };

    /// <summary>The one thing that a tap does; a page sets it anew whenever it fills its list.</summary>
    public Action<KQMaintitleCell> Click = delegate { };
    public EventHandler<Args> PointerDown = delegate { };

    public int Index { get => index; set => index = value; }

    public virtual void OnPointerDown(PointerEvent eventData) => PointerDown(this, new Args { Cell = this });

    public virtual void Clear()
    {
        Text?.Text = "";
        Text2?.Text = "";
        if (Image != null) (Image.Enabled, Image.Colour) = (true, Colour.White);
        PointerDown = delegate { };
        Click = delegate { };
    }

    public virtual void OnPointerClick(PointerEvent eventData)
    {
        Clicked(this);
        Click(this);
    }
}
