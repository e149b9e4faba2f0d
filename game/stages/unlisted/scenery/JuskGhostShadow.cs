/// <summary>What moves leaves images of itself behind.</summary>
public class JuskGhostShadow : Component
{
    /// <summary>Seconds: that an image stays, and between two.</summary>
    [SceneSet] public float duration = 2, interval = .2f;

    /// <summary>How strongly an image is seen at first.</summary>
    [SceneSet] public float Intension = 1;

    public bool bShow;

    List<Skeleton>? figures;
    /// <summary>
    /// Lets the first movement leave an image at once, without waiting for an interval.
    /// </summary>
    float lastTime = float.NegativeInfinity;
    Vector3 lastPos;

    protected override void OnStart() => figures = Object.AllBelow<Skeleton>();

    protected override void OnUpdate()
    {
        if (Transform.Position == lastPos) return;
        // Noted even if the interval is not over yet, so a short move that ends within it leaves
        // no image.
        lastPos = Transform.Position;
        if (Clock.Time - lastTime < interval) return;
        lastTime = Clock.Time;
        // The list is null until OnStart has run. Figures which have been destroyed or switched
        // off since then are passed over.
        foreach (var figure in figures ?? [])
            if (figure.IsAlive() && figure.Object.Active) Leave(figure);
    }

    void Leave(Skeleton figure)
    {
        // The image is given no parent here, so it stays behind while the figure moves on.
        var image = new SceneObject("Ghost");
        (image.Transform.Position, image.Transform.Rotation, image.Transform.LocalScale) = (figure.Transform.Position, figure.Transform.Rotation, figure.Transform.Scale);
        // The copy is disabled, and Show then sets it to the clip and time that the figure is
        // playing on track 0. If nothing plays there, no pose is set.
        var copy = image.Add<Skeleton>(s => (s.Data, s.FlipX, s.Enabled) = (figure.Data, figure.FlipX, false));
        if (figure.Current(0) is { } now) copy.Show(now.Clip, now.Time);
        var view = image.Add<SkeletonView>(v => (v.Paint.Shader, v.Order) = (Shader.Silhouette, -1));
        view.Colour = view.Colour.With(Intension);
        // The time of deletion is absolute. With 2 seconds of life and 0.2 between images, a
        // moving figure has about ten of them at once.
        image.Add<JuskGhostItem>(item => (item.duration, item.deleteTime, item.meshRenderer) = (duration, Clock.Time + duration, view));
    }
}

/// <summary>One image. It fades faster and faster.</summary>
public class JuskGhostItem : Component
{
    [SceneSet] public float duration, deleteTime;
    [SceneSet] public View? meshRenderer;

    /// <summary>
    /// Each update multiplies the present alpha by the share of life that is left, so the losses
    /// add up: halfway through, an alpha of 0.8 becomes 0.4 in a single update.
    /// </summary>
    protected override void OnUpdate()
    {
        if (Clock.Time >= deleteTime) Object.Destroy();
        else if (meshRenderer.IsAlive()) meshRenderer.Colour = meshRenderer.Colour.With(meshRenderer.Colour.A * (deleteTime - Clock.Time) / duration);
    }
}

/// <summary>Runs behind a hero for a moment, so that he leaves images.</summary>
public class JuskGhostShadowLocated : Component
{
    const float duration = .33f;                                    // seconds
    const string targetName = "Rizade(Clone)";

    static readonly Vector3 behind = new(0, 0, .1f);

    [SceneSet(Needed = true)] public JuskGhostShadow? _ghostShadow;

    SceneObject? target;

    protected override void OnEnabled()
    {
        // The search by name is made only when there is no living target. If it finds nothing,
        // OnUpdate leaves the shadow where it is.
        if (target.IsGone()) target = SceneObject.Find(targetName);
        _ghostShadow!.bShow = true;
        MivolAlarm.Invoke(Hide, duration);
    }

    void Hide()
    {
        // The call comes 0.33 seconds later, when this component may already have been destroyed.
        if (!Destroyed) Object.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (target.IsAlive()) _ghostShadow!.Transform.Position = target.Transform.Position + behind;
    }
}
