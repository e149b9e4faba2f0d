/// <summary>A cell of a gliding list: it hands drags on to the list, and what was dragged isn't tapped.</summary>
public class KQMaintitleCellScrollLeaning : KQMaintitleCell, IPointerUp, IDragPrepare, IDragBegin, IDrag, IDragEnd
{
    const uint LeastHeight = 100;
    const float UntilTap = .1f;                                     // seconds after a drag

    [SceneSet] public Animator? _animator;

    /// <summary>False holds the list where it is, true lets it glide.</summary>
    public event Action<KQMaintitleCellScrollLeaning, bool> onMagnet = delegate { };

    ScrollView? _scroll;
    bool canClick = true, dragging;

    public ScrollView? scroll { set => _scroll = value; }

    public virtual uint height
    {
        get
        {
            var own = Object.Get<Layout>() is { MinimumHeight: > 0 } layout ? layout.MinimumHeight : Object.Get<Widget>()?.Size.Y ?? 0;
            return Math.Max(LeastHeight, (uint)MathF.Max(0, own));
        }
    }

    protected override void OnEnabled() => canClick = true;

    /// <summary>A list that is filled anew under the finger never hears how the drag ended.</summary>
    protected override void OnDisabled()
    {
        if (dragging) _scroll.OrNull()?.OnDragEnd(new());
        dragging = false;
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (canClick) base.OnPointerClick(pointer);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        onMagnet(this, false);
    }

    public void OnPointerUp(PointerEvent pointer) => onMagnet(this, true);

    public virtual void OnDragPrepare(PointerEvent pointer) => _scroll.OrNull()?.OnDragPrepare(pointer);

    public virtual void OnDragBegin(PointerEvent pointer)
    {
        (canClick, dragging) = (false, true);
        _scroll.OrNull()?.OnDragBegin(pointer);
        onMagnet(this, false);
    }

    public virtual void OnDrag(PointerEvent pointer) => _scroll.OrNull()?.OnDrag(pointer);

    public virtual void OnDragEnd(PointerEvent pointer)
    {
        dragging = false;
        _scroll.OrNull()?.OnDragEnd(pointer);
        MivolAlarm.Invoke(LetGo, UntilTap);
    }

    void LetGo()
    {
        if (this.IsGone()) return;
        canClick = true;
        onMagnet(this, true);
    }

    public virtual void focus()
    {
        KQAudio.SpawnAudioSource(Transform.Position, KQAudio.Group.uiOnFocus);
        Mark(true);
    }

    public virtual void unfocus() => Mark(false);

    /// <summary>Shows whether it is the chosen one.</summary>
    public virtual void Mark(bool chosen) => _animator?.Play(chosen ? "onPosition" : "onAwayPosition");
}

/// <summary>As high as it is drawn.</summary>
public class TestCell : KQMaintitleCellScrollLeaning
{
    [SceneSet] public Label? text;

    public override uint height => (uint)MathF.Max(0, Object.Get<Widget>()?.Size.Y ?? 0);
}
