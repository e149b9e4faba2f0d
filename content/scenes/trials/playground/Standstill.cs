namespace Content.Scenes.Trials.Playground;

/// <summary>Stops its figure after a moment, as a blow does.</summary>
sealed class Standstill : Component
{
    const float After = .3f;                                        // seconds

    protected override void OnStart() => CallLater(nameof(Stop), After);

    void Stop() => Get<Skeleton>()!.Enabled = false;
}
