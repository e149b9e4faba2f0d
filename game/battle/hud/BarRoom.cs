/// <summary>Bars of units that stand close together lie above one another: whoever is further away lifts his.</summary>
[TakesTurn(Engine.Turn.Camera)]
public sealed class BarRoom : Component
{
    /// <summary>Metres that a bar needs, and the share of the way that it goes in each tick.</summary>
    const float Width = 1.05f, Height = .17f, Rises = .2f;

    /// <summary>More bars above one another would hide the street.</summary>
    const float Highest = 4 * Height;

    [WorldState] static readonly List<BarRoom> all = [];
    [WorldState] static long noted;

    float lifted;
    Vector3 at;

    protected override void OnEnabled()
    {
        all.Add(this);
        at = Transform.Position;
    }

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnUpdate()
    {
        if (noted != Clock.Frame) NoteAll();
        float goal = 0, own = at.Y - lifted;
        // Each one above the highest that is in its way and nearer to the eye.
        foreach (var other in all)
        {
            var it = other.at;
            if (MathF.Abs(it.X - at.X) > Width || other == this || it.Z > at.Z || it.Z == at.Z && it.X >= at.X) continue;
            var above = InPicture(it) - InPicture(at with { Y = own });
            if (above > -Height && above < Highest) goal = MathF.Max(goal, above + Height);
        }
        var step = (MathF.Min(goal, Highest) - lifted) * Rises;
        lifted += step;
        Transform.Position = at += new Vector3(0, step, 0);
    }

    /// <summary>Where everybody stands, once a tick: each of them asks for all.</summary>
    static void NoteAll()
    {
        noted = Clock.Frame;
        foreach (var bar in all) bar.at = bar.Transform.Position;
    }

    /// <summary>Whoever stands further back is seen higher up.</summary>
    static float InPicture(Vector3 place) => (place.Y - StreetEye.Height) / (place.Z + StreetEye.Back) * StreetEye.Back;
}
