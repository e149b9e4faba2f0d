/// <summary>What is left of a unit that was torn apart: loose pieces that fly off.</summary>
public partial class KQScartterEffect : Component
{
    public readonly record struct Febric(Body rigidbody, Collider? collider);

    public List<Febric> febrics { get; } = [];

    protected override void OnCreated()
    {
        foreach (var body in Object.AllBelow<Body>()) febrics.Add(new Febric(body, body.Get<Collider>()));
    }
}
