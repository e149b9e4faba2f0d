namespace Engine;

/// <summary>
/// Makes the colliders on its object and below fly, fall and bounce. Moving the transform teleports it. Spin turns the
/// picture only. Scenery stops it; everything else it touches in passing. Its mass is 1.
/// </summary>
public sealed class Body : Component
{
    /// <summary>Metres a second; slower impacts do not bounce.</summary>
    const float RestSpeed = .5f;
    const float Grip = .4f;

    /// <summary>After so many bounces in one step it is wedged in.</summary>
    const int MostLegs = 4;

    readonly record struct Meeting(Collider Own, Collider Other, Vector3 Point, Vector3 Normal, float Distance);
    [WorldState(Reset = nameof(Clear))] static readonly List<Meeting> met = [];
    static void Clear() => met.Clear();

    [SceneSet] bool gravity = true, kinematic;
    [SceneSet] float drag, bounce;
    internal readonly List<Collider> Colliders = [];

    public Vector3 Velocity { get; set; }

    /// <summary>Degrees a second.</summary>
    public Vector3 Spin { get; set; }
    public bool Gravity { get => gravity; set => gravity = value; }

    /// <summary>The share of its speed that it loses in a second.</summary>
    public float Drag { get => drag; set => drag = value; }

    /// <summary>The share of its speed that an impact gives back.</summary>
    public float Bounce { get => bounce; set => bounce = value; }

    /// <summary>A body that only the game moves.</summary>
    public bool Kinematic { get => kinematic; set => kinematic = value; }

    internal bool Flying => Live && !kinematic;

    public void Push(Vector3 velocityChange) => Velocity += velocityChange;

    /// <summary>Works for one fixed step; called every step it accelerates evenly.</summary>
    public void AddForce(Vector3 force) => Velocity += force * Clock.StepDelta;

    /// <summary>Throws it away from the centre: at full strength there, not at all from the radius on.</summary>
    public void Explode(float strength, Vector3 centre, float radius)
    {
        var way = Transform.Position - centre;
        var share = radius > 0 ? 1 - way.Length() / radius : 0;
        if (share > 0) Velocity += way.Unit() * (strength * share);
    }

    protected internal override void OnCreated() => Collider.FindCarriers(Object);
    protected internal override void OnEnabled() => Physics.Enlist(this);
    protected internal override void OnDisabled() => Physics.Dismiss(this);
    protected internal override void OnDestroyed() => Collider.FindCarriers(Object);

    /// <summary>Moves up to the first scenery in the way, bounces or slides, and goes on. It touches all that it passes.</summary>
    internal void Fly()
    {
        if (gravity) Velocity += Physics.Gravity * Clock.StepDelta;
        Velocity *= MathF.Max(0, 1 - drag * Clock.StepDelta);
        Slices.Settle();
        var (moved, left) = (Vector3.Zero, Clock.StepDelta);
        for (var leg = 0; left > 0; leg++)
        {
            if (leg == MostLegs) { Velocity = default; break; }
            var speed = Velocity.Length();
            var way = speed > 0 ? Velocity / speed : -Vector3.UnitY;
            Look(moved, way, speed * left);
            if (!Stopped(ref moved, out var distance, out var normal))
            {
                moved += way * (speed * left);
                break;
            }
            moved += way * distance;
            left -= distance / MathF.Max(speed, 1e-6f);
            Rebound(normal);
        }
        if (moved != Vector3.Zero) Transform.Position += moved;
        if (Spin != Vector3.Zero) Transform.Rotation = Quaternion.Normalize(Geometry.FromEuler(Spin * Clock.StepDelta) * Transform.Rotation);
    }

    void Look(Vector3 moved, Vector3 way, float length)
    {
        met.Clear();
        var halfway = way * (length / 2);
        foreach (var own in Colliders)
        {
            var from = own.Place + moved;
            foreach (var other in Slices.Near(from + halfway, Vector3.Abs(halfway) + own.Extent + new Vector3(Rounded.Skin)))
                if (other != own && Physics.Reports(own, other) && (own.Form + other.Form).Ray(from - other.Place, way, length, out var distance, out var normal))
                    met.Add(new Meeting(own, other, from + way * distance - normal * own.Form.Radius, normal, distance));
        }
        if (met.Count > 1) met.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Other.Number.CompareTo(b.Other.Number));
    }

    bool Stopped(ref Vector3 moved, out float distance, out Vector3 normal)
    {
        foreach (var it in met)
        {
            Contacts.Touch(it.Own, it.Other, it.Point, Velocity - (it.Other.Mover?.Velocity ?? default));
            if (it.Own.Trigger || !it.Other.IsScenery) continue;
            if (it.Distance == 0)
            {
                var depth = (it.Own.Form + it.Other.Form).Distance(it.Own.Place + moved - it.Other.Place, out _);
                moved -= it.Normal * MathF.Min(0, depth);
            }
            if (Vector3.Dot(Velocity, it.Normal) > -1e-3f) continue;
            (distance, normal) = (it.Distance, it.Normal);
            return true;
        }
        (distance, normal) = (0, default);
        return false;
    }

    void Rebound(Vector3 normal)
    {
        var into = -Vector3.Dot(Velocity, normal);
        var along = Velocity + normal * into;
        var grip = MathF.Min(1, Grip * into / MathF.Max(along.Length(), 1e-6f));
        Velocity = along * (1 - grip) + normal * (into > RestSpeed ? into * bounce : 0);
    }
}
