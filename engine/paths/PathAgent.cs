namespace Engine;

/// <summary>Leads its object to a target around obstacles. It moves in x and z and keeps the pivot's height above the ground.</summary>
public sealed class PathAgent : Component
{
    /// <summary>Seconds between two searches that were asked for.</summary>
    const float ShortestInterval = .2f;

    /// <summary>Metres: as good as there.</summary>
    const float Arrived = .02f;

    [SceneSet] public Transform? Target;

    /// <summary>Metres a second; 0 stands.</summary>
    [SceneSet] public float Speed;

    /// <summary>Seconds between searches of its own; infinite: only when asked.</summary>
    [SceneSet] public float RepathInterval = .5f;

    Vector2 goal, next;
    float sinceSearch = float.PositiveInfinity;
    bool asked, searched;

    /// <summary>A request: served a few times a second at most, so it may be made every tick.</summary>
    public void SearchNow() => asked = true;

    protected internal override void OnEnabled()
    {
        Crowd.Enlist(this);
        Forget();
    }

    protected internal override void OnDisabled() => Crowd.Dismiss(this);

    /// <summary>The way so far is worth nothing: the object was put elsewhere.</summary>
    internal void Forget() => (searched, sinceSearch) = (false, float.PositiveInfinity);

    /// <summary>This step's way from where it stands.</summary>
    internal Vector2 Wish(Vector2 from, float mostSpeed)
    {
        sinceSearch += Clock.StepDelta;
        var speed = MathF.Min(Speed, mostSpeed);
        if (speed <= 0 || Target.IsGone()) return default;
        if (!searched || sinceSearch >= RepathInterval || (asked && sinceSearch >= ShortestInterval)) Search(from);
        if (next != goal && Vector2.Distance(from, next) < WalkMap.Gap) Turn(from);
        var way = next - from;
        var length = way.Length();
        return next == goal && length < Arrived ? default : way * MathF.Min(speed * Clock.StepDelta / MathF.Max(length, 1e-6f), 1);
    }

    void Search(Vector2 from)
    {
        (searched, asked, sinceSearch) = (true, false, 0);
        var to = Target!.Position;
        goal = Ground.Nearest(new Vector2(to.X, to.Z));
        Turn(from);
    }

    /// <summary>Whoever stands off the ground gets back on it first. Who touches an obstacle may stand a hair inside: he goes on from its edge.</summary>
    void Turn(Vector2 from)
    {
        var edge = Ground.Nearest(from);
        next = Vector2.Distance(from, edge) < WalkMap.Gap ? Ground.Next(edge, goal) : edge;
    }
}
