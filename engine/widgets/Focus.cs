namespace Engine;

/// <summary>A page or pop-up in which keys and pads work. The topmost one that is to be seen has the focus for itself.</summary>
public sealed class FocusArea : Component
{
    /// <summary>Where the focus begins; without it at the upper left. A field that is named here takes letters at once.</summary>
    [SceneSet] public Widget? First;

    /// <summary>Who comes back from a page that he opened here stands where he left. Not where the next press would buy something again.</summary>
    [SceneSet] public bool Remembers;

    /// <summary>The page comes into a fight: who still presses and steers as it opens means the fight, and is heard once his hands have rested.</summary>
    [SceneSet] public bool WaitsForRest;

    /// <summary>Since it opened. Who answers a question over the page comes back to one that he knows.</summary>
    internal bool Heard;

    protected internal override void OnDisabled() => Heard = false;
}

/// <summary>What keys and pads can stand on.</summary>
public interface IFocusable
{
    bool Takes { get; }

    /// <summary>Uses a step sideways itself, as a slider does until it is at its end; else the focus moves on.</summary>
    bool Step(Vector2 way) => false;
}

/// <summary>
/// The one visible focus for keys and pads: arrows, WASD or the stick move it, Return, Space and the pad's lower button
/// press what it stands on. It shows only while the player uses them.
/// </summary>
public static class Focus
{
    const float RepeatAfter = .35f, RepeatEvery = .11f;             // seconds that a direction is held
    internal const float Dead = .5f;                                // of the stick's way: further out it steers
    const float HandsRest = .5f, Patience = 4;                      // seconds, and those after which a page also hears who doesn't rest

    static readonly Key[] presses = [Key.Return, Key.Space, Key.Joystick0];

    [WorldState] static Widget? on;
    [WorldState] static FocusArea? area;
    [WorldState] static bool visible, waits, steps;
    [WorldState] static (FocusArea? On, float When) pressed;

    /// <summary>What he stood on in the pages that led to this one.</summary>
    [WorldState(Reset = nameof(Clear))] static readonly List<(FocusArea Page, Widget On)> left = [];
    [WorldState] static float held, rested, entered;
    [WorldState] static Vector2 before;

    /// <summary>The widget to be painted with the halo.</summary>
    public static Widget? On => visible && on is { Live: true } ? on : null;

    /// <summary>Where the page that has the focus ends in the picture.</summary>
    public static int PageEnds => Canvas.FocusAreas is [.., var top] ? top.To : 0;

    /// <summary>Whether keys work on that page: none lies over it.</summary>
    public static bool IsOn(FocusArea page) => area == page;

    /// <summary>And they are no longer meant for what was there before it.</summary>
    public static bool Hears(FocusArea page) => IsOn(page) && !waits;

    public static void Set(Widget? widget) => (on, visible) = (widget, widget != null);
    internal static void Hide() => visible = false;

    internal static void GoDown()
    {
        if (Canvas.FocusAreas is [.., var top]) Move(top, -Vector2.UnitY);
    }

    internal static void Tick()
    {
        var escape = Input.WentDown(Key.Escape);
        PressMarked(back: escape || Input.WentDown(Key.Joystick1), start: escape || Input.WentDown(Key.Joystick9), leave: Input.Leaves);
        var areas = Canvas.FocusAreas;
        if (areas.Count == 0)
        {
            if (area != null) Enter(default);
            on = null;
            return;
        }
        var top = areas[^1];
        if (area != top.Area) Enter(top);
        // What was pressed before the page was there wasn't meant for it.
        if (waits)
        {
            rested = AnyHeld || Input.AnyKeyWentDown ? 0 : rested + Clock.UnscaledDelta;
            var unrest = AnyHeld || top.Area is { WaitsForRest: true, Heard: false } && rested < HandsRest;
            if (unrest && Clock.UnscaledTime - entered < Patience) return;
            (waits, top.Area.Heard) = (false, true);
            (before, held) = (Direction, float.NegativeInfinity);   // a direction that he still holds was never meant for the page
        }
        if (visible && On == null)
        {
            on = First(top);
            if (on is InputField field && on == top.Area.First) field.BeginByKeys();
        }
        if (Way() is var way && way != default) Move(top, way);
        else if (Array.Exists(presses, Input.WentDown))
        {
            // Nor is the second half of a double press meant for the page that the first has opened.
            if (pressed.On != null && pressed.On != area && Clock.UnscaledTime - pressed.When < Pointer.DoubleClick) return;
            if ((On ?? OnlyAnswer(top)) is { } widget)
            {
                pressed = (area, Clock.UnscaledTime);
                Press(widget);
            }
            else Move(top, default);
        }
    }

    static void Clear() => left.Clear();

    static void Enter((FocusArea? Area, int From, int To) page)
    {
        if (area is { Remembers: true } && on != null) left.Add((area, on));
        left.RemoveAll(static it => it.Page.IsGone());              // whoever goes into a mission doesn't come back to this page
        (area, on, waits, rested, entered) = (page.Area, null, true, 0, Clock.UnscaledTime);
        var known = left.FindIndex(it => it.Page == page.Area);
        if (known < 0) return;
        on = Again(page, left[known].On);
        left.RemoveRange(known, left.Count - known);
    }

    /// <summary>The same widget, or what a list that was made anew has in its place.</summary>
    static Widget? Again((FocusArea? Area, int From, int To) page, Widget before)
    {
        foreach (var (widget, _) in Candidates(page))
            if (widget == before || widget.Object.Name == before.Object.Name && widget.Transform.Parent == before.Transform.Parent) return widget;
        return null;
    }

    static bool AnyHeld => Array.Exists(presses, Input.Held) || MathF.Abs(Input.Axis("Horizontal")) > Dead || MathF.Abs(Input.Axis("Vertical")) > Dead;

    static Vector2 Direction
    {
        get
        {
            float x = Input.Axis("Horizontal"), y = Input.Axis("Vertical");
            return MathF.Abs(x) >= MathF.Abs(y) ? new(MathF.Abs(x) > Dead ? MathF.Sign(x) : 0, 0) : new(0, MathF.Abs(y) > Dead ? MathF.Sign(y) : 0);
        }
    }

    /// <summary>One step when a direction is pressed, more while it is held.</summary>
    static Vector2 Way()
    {
        var way = Direction;
        if (way != before) { (before, held, steps) = (way, 0, false); return way; }
        if (way == default) return default;
        held += Clock.UnscaledDelta;
        if (held < RepeatAfter) return default;
        held -= RepeatEvery;
        return way;
    }

    static void Move((FocusArea Area, int From, int To) top, Vector2 way)
    {
        var from = On;
        visible = true;
        if (from == null) { Stand(on is { Live: true } ? on : First(top)); return; }
        if (way == default) return;
        // A key that is held for a slider stays with it.
        if (((IFocusable)from).Step(way)) steps = true;
        if (steps) return;
        Widget? next = null;
        var least = float.MaxValue;
        var start = Spot(from);
        foreach (var (widget, shown) in Candidates(top))
        {
            if (widget == from) continue;
            var to = shown.OnScreen;
            // From edge to edge along the way, and what lies aside counts double.
            var along = way.X > 0 ? to.X - start.Right : way.X < 0 ? start.X - to.Right : way.Y > 0 ? to.Y - start.Top : start.Y - to.Top;
            var middle = Vector2.Dot(to.Middle - start.Middle, way);
            if (middle < 4 || along < -MathF.Min(start.Size.X, start.Size.Y) * .5f) continue;
            var aside = way.X != 0 ? Gap(start.Y, start.Top, to.Y, to.Top) : Gap(start.X, start.Right, to.X, to.Right);
            // Who presses once more at a slider's end goes on only to what stands beside it.
            if (aside > 0 && from is Slider && way.X != 0) continue;
            var off = way.X != 0 ? MathF.Abs(to.Middle.Y - start.Middle.Y) : MathF.Abs(to.Middle.X - start.Middle.X);
            var far = MathF.Max(0, along) + aside * 2 + off * .3f;
            if (far < least) (least, next) = (far, widget);
        }
        if (next != null) Stand(next);
    }

    static float Gap(float a0, float a1, float b0, float b1) => MathF.Max(0, MathF.Max(a0, b0) - MathF.Min(a1, b1));

    static Area Spot(Widget widget) => widget.Area.Through(widget.Place);

    /// <summary>All on a page that keys can stand on.</summary>
    static IEnumerable<(Widget Widget, Shown Shown)> Candidates((FocusArea? Area, int From, int To) page) =>
        Canvas.Picture.Take(page.From..page.To).Where(static it => it is { Open: true, Part: Widget { Live: true } and IFocusable { Takes: true } })
            .Select(static it => ((Widget)it.Part, it));

    /// <summary>A page that can only be agreed to needs no look at what the key would press.</summary>
    static Widget? OnlyAnswer((FocusArea Area, int From, int To) top) => Candidates(top).Take(2).ToArray() is [var only] ? only.Widget : null;

    static Widget? First((FocusArea Area, int From, int To) top)
    {
        if (top.Area.First is { Live: true } wished and IFocusable { Takes: true }) return wished;
        Widget? first = null;
        var best = float.MinValue;
        foreach (var (widget, shown) in Candidates(top))
        {
            var middle = shown.Middle;
            var rank = middle.Y * 3 - middle.X;
            if (widget is Button { OnEscape: true } or Button { OnPause: true }) rank -= 10000;     // leaving is never the first thing to offer
            if (rank > best) (best, first) = (rank, widget);
        }
        return first;
    }

    static void Stand(Widget? widget)
    {
        on = widget;
        if (widget == null) return;
        foreach (var view in Above(widget)) view.Show(widget);
    }

    static IEnumerable<ScrollView> Above(Widget widget)
    {
        for (var at = widget.Transform.Parent; at != null; at = at.Parent)
            if (at.Object.Get<ScrollView>() is { } view) yield return view;
    }

    static void Press(Widget widget)
    {
        if (Reachable(widget)) Pointer.Click(widget.Object, new() { PointerId = -1, Position = Spot(widget).Middle });
    }

    /// <summary>The topmost button that answers the key: a page's own before the options of the battle below it.</summary>
    static void PressMarked(bool back, bool start, bool leave)
    {
        if (!back && !start && !leave) return;
        var picture = Canvas.Picture;
        for (var i = picture.Count - 1; i >= 0; i--)
        {
            if (picture[i] is not { Open: true, Part: Button { Interactable: true, Live: true } button }) continue;
            if (!(back && button.OnEscape || start && button.OnPause || leave && button.OnLeave) || !Reachable(button)) continue;
            Press(button);
            return;
        }
    }

    /// <summary>Keys press nothing that lies under a curtain.</summary>
    static bool Reachable(Widget widget) => Pointer.Above<IPointerClick>(Pointer.At(Spot(widget).Middle)) == widget.Object;
}
