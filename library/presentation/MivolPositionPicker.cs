/// <summary>An item of a list that snaps.</summary>
public interface IMivolPositionPickee
{
    event Action<IMivolPositionPickee> onPositioned;
    Vector3 positionWorld { get; }

    /// <summary>Inside the list.</summary>
    Vector3 positionLocal { get; }
    void onPosition(IMivolPositionPicker picker);
    void onAwayPosition(IMivolPositionPicker picker);
}

public interface IMivolPositionPicker
{
    event Action<IMivolPositionPicker, IMivolPositionPickee?> onPicked, onEndDrag, onBeginDrag, onScrollTo;
    Vector3 position { get; }
    void scrollTo(IMivolPositionPickee? pickee);
}

/// <summary>
/// Picks the item of a scrolled list that is nearest to a mark, and brings the list to rest on it. A plain object: its
/// host calls <see cref="awake"/>, <see cref="onEnable"/> and in each frame <see cref="update"/>.
/// </summary>
public class MivolPositionPicker(Transform group, Transform locator, Func<IMivolPositionPickee[]> pickees) : IMivolPositionPicker
{
    const float GlideTime = 1;                                      // seconds
    const float GlideRate = .2f;                                    // of the way, in each frame
    const float AtRest = .01f;                                      // of the list, shared among its items

    readonly Transform _group = group, _locator = locator;
    readonly Func<IMivolPositionPickee[]> _getPickes = pickees;
    ScrollView? _scroll;
    IMivolPositionPickee? _pickee;
    Vector3 _posTarget;
    Vector2 _vec;
    bool magneted, _scrollTo;

    public event Action<IMivolPositionPicker, IMivolPositionPickee?> onPicked = delegate { }, onEndDrag = delegate { }, onBeginDrag = delegate { }, onScrollTo = delegate { };

    public Vector3 position => _locator.Position;
    public IMivolPositionPickee[] pickees => _getPickes();

    // What the host calls

    public void awake() => _gen();
    public void onEnable() => scrollTo(_pickee);

    public void update()
    {
        if (_scrollTo) _group.LocalPosition = Geometry.Lerp(_group.LocalPosition, _posTarget, GlideRate);
    }

    // Picking

    public void pick()
    {
        if (_scrollTo || _locator.IsGone() || pickees.MinBy(it => Vector3.Distance(it.positionWorld, position)) is not { } nearest || nearest == _pickee) return;
        _pickee?.onAwayPosition(this);
        _pickee = nearest;
        nearest.onPosition(this);
        onPicked(this, nearest);
    }

    public void scrollTo(IMivolPositionPickee? data)
    {
        if (data == null)
        {
            Log.Info("Pickee==null");
            return;
        }
        scrollStop();
        if (_scroll.IsAlive()) _scroll.Inertia = false;
        _posTarget = _group.LocalPosition with { Y = -data.positionLocal.Y };
        (_scrollTo, _pickee) = (true, data);
        onScrollTo(this, data);
        MivolAlarm.Invoke(scrollStop, GlideTime);
    }

    public void scrollStop()
    {
        _scrollTo = false;
        if (_scroll.IsAlive()) _scroll.Inertia = true;
    }

    // Dragging

    public void onDragStart()
    {
        scrollStop();
        onBeginDrag(this, _pickee);
        magneted = false;
    }

    public void onDragEnd()
    {
        onEndDrag(this, _pickee);
        magneted = true;
    }

    /// <summary>Once the list has nearly come to rest it goes to the picked item.</summary>
    public void onScrollValueChange(Vector2 vec)
    {
        pick();
        if (magneted && !_scrollTo && (vec - _vec).Length() * pickees.Length < AtRest) scrollTo(_pickee);
        _vec = vec;
    }

    public void _gen() => _eventTriggerStuff(_scroll);

    /// <summary>Hears of the drags of a scroll view, unless somebody else does.</summary>
    public void _eventTriggerStuff(ScrollView? scroll)
    {
        if (scroll.IsGone() || scroll.Get<PointerEvents>() != null) return;
        _scroll = scroll;
        scroll.Object.Add<PointerEvents>(events =>
        {
            events.DragBegin.Add(_ => onDragStart());
            events.DragEnd.Add(_ => onDragEnd());
            events.Drag.Add(_ => pick());
        });
        scroll.Changed.Add(onScrollValueChange);
    }
}
