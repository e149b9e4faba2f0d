/// <summary>Switches pictures on and off for as long as it is on.</summary>
public class JuskBlinkingSpriteRenderers : Component
{
    const float BLINKINGTIME = .8f;                                 // seconds

    [SceneSet] public SpriteView[] _assignedGroups = [];

    float timer;
    bool hidden;

    /// <summary>
    /// Nothing needs showing here, since OnDisabled has left the pictures visible. The first change
    /// comes after a full interval.
    /// </summary>
    protected override void OnEnabled() => (timer, hidden) = (0, false);

    protected override void OnUpdate()
    {
        timer += Clock.Delta;
        if (timer <= BLINKINGTIME) return;
        // The time beyond 0.8 seconds is dropped, so a phase lasts slightly longer, never shorter.
        timer = 0;
        hidden = !hidden;
        Show(!hidden);
    }

    protected override void OnDisabled() => Show(true);

    void Show(bool yes)
    {
        foreach (var view in _assignedGroups)
            if (view.IsAlive()) view.Enabled = yes;
    }
}
