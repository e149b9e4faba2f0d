namespace Engine;

/// <summary>
/// The root of interface objects. Everything below is drawn over the world, later siblings over earlier ones. It stands
/// in front of the camera and moves with it, so that things of the world can fly to a widget.
/// </summary>
public sealed class Canvas : Component
{
    const float Distance = 5.4f;                                    // metres from the eye: nearer than everything on the street

    /// <summary>The canvas in its own units, with 0,0 in the middle.</summary>
    public static readonly Area Area = new(-Screen.Width / 2f, -Screen.Height / 2f, Screen.Width, Screen.Height);

    [SceneSet] public int Order;

    [WorldState(Reset = nameof(Clear))] static readonly List<Canvas> all = [];
    [WorldState(Reset = nameof(Clear))] static readonly List<Shown> shown = [];
    [WorldState(Reset = nameof(Clear))] static readonly List<(FocusArea Area, int From, int To)> focusAreas = [];

    static void Clear() { all.Clear(); shown.Clear(); focusAreas.Clear(); }

    /// <summary>All that is to be seen of the interface in this tick, in the order in which it is painted.</summary>
    public static IReadOnlyList<Shown> Picture => shown;
    internal static IReadOnlyList<(FocusArea Area, int From, int To)> FocusAreas => focusAreas;

    protected internal override void OnEnabled()
    {
        all.Add(this);
        StandBeforeCamera();
    }

    protected internal override void OnDisabled() => all.Remove(this);

    internal static void ArrangeAll()
    {
        shown.Clear();
        focusAreas.Clear();
        if (all.Count > 1) Sort();
        for (var i = 0; i < all.Count; i++)
        {
            var canvas = all[i];
            canvas.StandBeforeCamera();
            if (canvas.Transform.Parent?.Object.GetAbove<Canvas>() != null) continue;
            foreach (var child in canvas.Transform.Children)
                Arrange(child, Area, Matrix3x2.CreateTranslation(Screen.Width / 2f, Screen.Height / 2f), 1, true, new(0, 0, Screen.Width, Screen.Height));
        }
    }

    /// <summary>By order; equal ones stay as they are.</summary>
    static void Sort()
    {
        for (var i = 1; i < all.Count; i++)
            for (var k = i; k > 0 && all[k - 1].Order > all[k].Order; k--) (all[k - 1], all[k]) = (all[k], all[k - 1]);
    }

    void StandBeforeCamera()
    {
        if (Transform.Parent?.Object.GetAbove<Canvas>() != null || Camera.Main is not { } camera) return;
        var middle = camera.ScreenToWorld(new(Screen.Width / 2f, Screen.Height / 2f, Distance));
        var edge = camera.ScreenToWorld(new(Screen.Width, Screen.Height / 2f, Distance));
        if (Transform.Position != middle) Transform.Position = middle;
        var unit = new Vector3((edge.X - middle.X) / (Screen.Width / 2f));
        if (Transform.LocalScale != unit) Transform.LocalScale = unit;
    }

    /// <summary>Puts one object and all below it in their places, parents before children.</summary>
    static void Arrange(Transform at, Area parent, Matrix3x2 place, float alpha, bool open, Area clip)
    {
        var it = at.Object;
        if (!it.Active) return;
        var area = parent;
        var from = shown.Count;
        FocusArea? focus = null;
        Widget? first = null;
        ScrollView? scroll = null;
        var components = it.Components;
        for (var i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                case Layout layout when layout.Live: layout.Arrange(); break;
                case WidgetGroup group when group.Live: alpha *= group.Alpha; open &= group.CatchesPointer; break;
                case FocusArea { Live: true } found: focus = found; break;
                case Widget widget when first == null: first = widget; scroll = widget as ScrollView; break;
            }
        }
        if (first != null)
        {
            first.Settle(parent);
            area = first.AreaIn(parent);
        }
        place = Flat(at) * place;
        for (var i = 0; i < components.Count; i++)
        {
            var part = components[i];
            if (!part.Live || part is not (Widget or View or IPictured)) continue;
            var own = default(Area);
            if (part is Widget widget)
            {
                widget.Place = place;
                own = widget.AreaIn(parent);
            }
            shown.Add(new(part, own, place, alpha, clip, open));
        }
        if (scroll != null) clip = clip.Cut(area.Through(place));
        // What opens within a page lies over it, and comes after it.
        var before = focusAreas.Count;
        var children = at.Children;
        for (var i = 0; i < children.Count; i++) Arrange(children[i], area, place, alpha, open, clip);
        if (focus != null && open) focusAreas.Insert(before, (focus, from, shown.Count));
    }

    /// <summary>An object's pose in its parent as the flat picture sees it: a turn about the upright axis makes it narrower, then mirrors it.</summary>
    static Matrix3x2 Flat(Transform at)
    {
        var (p, s) = (at.LocalPosition, at.LocalScale);
        if (at.LocalRotation == Quaternion.Identity) return new(s.X, 0, 0, s.Y, p.X, p.Y);
        Vector3 right = Vector3.Transform(Vector3.UnitX, at.LocalRotation) * s.X, up = Vector3.Transform(Vector3.UnitY, at.LocalRotation) * s.Y;
        return new(right.X, right.Y, up.X, up.Y, p.X, p.Y);
    }

    /// <summary>Where the pointer finds what bears that name.</summary>
    internal static Shown? Seen(string name)
    {
        for (var i = shown.Count - 1; i >= 0; i--)
            if (shown[i].Part is Widget { Live: true } && shown[i].Part.Object.Name == name) return shown[i];
        return null;
    }
}

/// <summary>One piece of the interface's picture: a widget, or a figure, sprite or effect that stands among them.</summary>
/// <param name="Area">A widget's rectangle round its pivot.</param>
/// <param name="Place">From the piece's own units to pixels of the game's screen, from the lower left.</param>
/// <param name="Alpha">What its groups leave of it; its own colour comes on top.</param>
/// <param name="Clip">The part of the screen on which it may be seen.</param>
/// <param name="Open">Whether its groups let the pointer reach it.</param>
public readonly record struct Shown(Component Part, Area Area, Matrix3x2 Place, float Alpha, Area Clip, bool Open)
{
    public Vector2 Middle => Vector2.Transform(Area.Middle, Place);
    public Area OnScreen => Area.Through(Place);

    internal bool Holds(Vector2 point) =>
        Clip.Holds(point) && Matrix3x2.Invert(Place, out var back) && Area.Holds(Vector2.Transform(point, back));
}
