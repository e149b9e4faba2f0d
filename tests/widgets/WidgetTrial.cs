/*
 * Gathers what widgets report in one list, so that a test can compare the order of events as a
 * single string. Buttons made by WidgetTrial write to Heard by themselves, while Ear and Parcel
 * write to a list of their own until the test points To at Heard. World and Input are static, so a
 * new trial takes them over from the one before.
 */
namespace Tests.Widgets;

/// <summary>A canvas in a fresh world, and a hand that follows an input script.</summary>
sealed class WidgetTrial
{
    public readonly Canvas Canvas;
    public readonly List<string> Heard = [];

    public WidgetTrial(string script = "")
    {
        World.Start();
        Input.From(new InputScript(script));
        Canvas = new SceneObject("canvas").Add<Canvas>();
    }

    public T Put<T>(string name, float x, float y, float width = 200, float height = 100, Component? below = null) where T : Widget, new() =>
        new SceneObject(name, (below ?? Canvas).Object).Add<T>(w => { w.Position = new(x, y); w.Size = new(width, height); });

    public Button Button(string name, float x, float y, Component? below = null)
    {
        var button = Put<Button>(name, x, y, below: below);
        button.Clicked.Add(() => Heard.Add(name));
        return button;
    }

    public WidgetTrial Run(double seconds)
    {
        // Sixty ticks make a second, and a part of a tick counts as a whole one: .22 s is 13.2, so
        // 14 ticks.
        for (var i = 0; i < seconds * 60; i++) World.Tick();
        return this;
    }

    public string Log => string.Join(" ", Heard);
}

/// <summary>Says all that it hears.</summary>
sealed class Ear : Component, IPointerDown, IPointerUp, IPointerClick
{
    public List<string> To = [];
    public void OnPointerDown(PointerEvent pointer) => To.Add("down");
    public void OnPointerUp(PointerEvent pointer) => To.Add("up");
    public void OnPointerClick(PointerEvent pointer) => To.Add("click");
}

sealed class Parcel : Component, IDragPrepare, IDragBegin, IDrag, IDragEnd, IDrop
{
    public List<string> To = [];
    public string Name = "";
    public void OnDragPrepare(PointerEvent pointer) => To.Add($"{Name}:prepare");
    public void OnDragBegin(PointerEvent pointer) => To.Add($"{Name}:begin");
    /// <summary>
    /// Repeated drags in a row are logged once. To must already hold an entry, which prepare and
    /// begin see to.
    /// </summary>
    public void OnDrag(PointerEvent pointer) { if (To[^1] != $"{Name}:drag") To.Add($"{Name}:drag"); }
    public void OnDragEnd(PointerEvent pointer) => To.Add($"{Name}:end");
    public void OnDrop(PointerEvent pointer) => To.Add($"{Name}:got {pointer.Dragged}");
}
