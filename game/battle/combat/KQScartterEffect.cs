/// <summary>What is left of a unit that was torn apart: loose pieces that fly off, land and fade.</summary>
public partial class KQScartterEffect : Component
{
    /// <summary>Metres a second: up, and in any direction. Degrees a second.</summary>
    const float Up = 18, Aside = 10, Spin = 700;

    /// <summary>Seconds in which the pieces touch nothing, since they all begin in one place.</summary>
    const float Apart = .3f;
    const string Fade = "ScartterFade";

    public readonly record struct Febric(Body rigidbody, Collider? collider);

    public List<Febric> febrics { get; } = [];

    protected override void OnCreated()
    {
        foreach (var body in Object.AllBelow<Body>())
        {
            febrics.Add(new Febric(body, body.Get<Collider>()));
            if (body.Get<MivolEventCollider>() is { } contacts) contacts.onEnter += (piece, _) => piece.Get<Animator>()?.Play(Fade);
        }
    }

    protected override void OnEnabled() => StartRoutine(Throw());

    IEnumerator Throw()
    {
        foreach (var (body, collider) in febrics)
        {
            body.Transform.LocalPosition = Vector3.Zero;
            collider?.Enabled = false;
            body.Velocity = new Vector3(0, Up, 0) + Chance.Looks.InSphere() * Aside;
            body.Spin = Chance.Looks.InSphere() * Spin;
        }
        yield return new WaitSeconds(Apart);
        foreach (var (_, collider) in febrics)
            collider?.Enabled = true;
    }
}
