/// <summary>A small effect that starts when it is enabled, runs while it is, and ends by switching itself off.</summary>
public class MivolFx : Component
{
    public string? findIt { get; set; }
    [field: SceneSet] public float noise { get; set; }
    [field: SceneSet] public MivolHVSCondition? onEnd { get; set; }
    protected float _timeStart;

    public virtual void start()
    {
        Enabled = true;
        _timeStart = Clock.Time;
    }

    public virtual void update() { }

    public virtual void end()
    {
        Enabled = false;
        onEnd.OrNull()?.send();
    }

    protected override void OnEnabled() => start();
    protected override void OnUpdate() => update();
    protected override void OnDisabled() => CancelCalls();
}
