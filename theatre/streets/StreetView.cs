using Theatre.Streets;

namespace Theatre;

/// <summary>The street that a scene plays in.</summary>
public sealed class StreetView : Component
{
    [WorldState] static StreetView? main;
    public static StreetView? Main => main.OrNull();

    [SceneSet(Needed = true)] public StreetPlan? Plan;

    readonly HashSet<object> darkening = new(ReferenceEqualityComparer.Instance);

    /// <summary>Night falls within a second, and stays for as long as anybody wants it. Lamps and signs go on shining.</summary>
    public bool Dark => darkening.Count > 0;
    public void Darken(object owner) => darkening.Add(owner);
    public void Lighten(object owner) => darkening.Remove(owner);

    /// <summary>Metres along the street: beyond it the power has failed, and no lamp, sign or window shines. Minus infinity: none anywhere.</summary>
    [SceneSet] public float PoweredTo = float.PositiveInfinity;

    protected override void OnEnabled() => main = this;
}
