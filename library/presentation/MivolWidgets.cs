/// <summary>A scroll view that tells of its drags and scrolls, after it has moved.</summary>
public class MivolScrollView : ScrollView
{
    public event Action<MivolScrollView, PointerEvent> onBeginDrag = delegate { }, onEndDrag = delegate { }, onScroll = delegate { };

    public override void OnDragBegin(PointerEvent pointer)
    {
        base.OnDragBegin(pointer);
        onBeginDrag(this, pointer);
    }

    public override void OnDragEnd(PointerEvent pointer)
    {
        base.OnDragEnd(pointer);
        onEndDrag(this, pointer);
    }

    public override void OnScroll(PointerEvent pointer)
    {
        base.OnScroll(pointer);
        onScroll(this, pointer);
    }
}

/// <summary>Tells when dragging its widget begins and ends.</summary>
public class MivolScrollViewEvent : Component, IDragBegin, IDragEnd
{
    public event Action<MivolScrollViewEvent, PointerEvent> onBeginDrag = delegate { }, onEndDrag = delegate { };

    public void OnDragBegin(PointerEvent pointer)
    {
        Log.Info("OnBeginDrag", this);
        onBeginDrag(this, pointer);
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        Log.Info("OnEndDrag", this);
        onEndDrag(this, pointer);
    }
}

/// <summary>A click on the button of its object hides that object.</summary>
public class MivolUIClickOff : Component
{
    protected override void OnStart() => Get<Button>()?.Clicked.Add(() => Object.SetActive(false));
}

/// <summary>Opens a page in the player's browser.</summary>
public class MivolUiButtonUrl : Component
{
    [SceneSet] public string url = "";

    public void OnClick() => App.OpenLink(url);
}
