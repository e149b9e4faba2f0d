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

    /// <summary>Metres along the street: beyond it the power has failed, and no lamp, sign or window shines. Minus infinity: none anywhere.</summary>
    [SceneSet] public float PoweredTo = float.PositiveInfinity;

    protected override void OnEnabled() => main = this;
}
