using Theatre.Streets;

namespace Theatre;

/// <summary>The street that a scene plays in.</summary>
public sealed class StreetView : Component
{
    [WorldState] static StreetView? main;
    public static StreetView? Main => main.OrNull();

    [SceneSet(Needed = true)] public StreetPlan? Plan;

    /// <summary>Night falls within a second, or somebody has put out the sun. Lamps and signs go on shining.</summary>
    [SceneSet] public bool Dark;

    protected override void OnEnabled() => main = this;
}
