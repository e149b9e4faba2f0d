/// <summary>Plants copies on whatever lies below, or above, its own picture.</summary>
public class Gardener : MivolBehaviour
{
    [SceneSet] public bool fromTopToBottom = true, plantNow;

    /// <summary>Metres beyond the picture's edge, between two plants, of the probe, and of disorder; then the part of places that is used.</summary>
    [SceneSet] public float padding, space = 20, rayRadius, random, rateRandom = 1;

    /// <summary>One of the group's children each time, or always the seed.</summary>
    [SceneSet] public Transform? seedsGroup, parent;
    [SceneSet] public SceneObject? seed;

    [SceneSet] string _template = "grid";

    public string template
    {
        get => _template;
        set => (_template, padding, space, rayRadius, rateRandom, random) = (value, 0, 2, 0, 1, 0);
    }

    protected override void OnUpdate()
    {
        if (!plantNow) return;
        plantNow = false;
        plant();
    }

    public Transform? plant()
    {
        if (space <= 0 || Object.GetBelow<View>() is not { } ground) return null;
        Transform[] seeds = seedsGroup.IsAlive() ? getChildren(seedsGroup) : [];
        var output = new SceneObject((seedsGroup.OrNull()?.Object ?? seed!).Name + "Output", parent.OrNull()?.Object);
        output.SetActive(false);
        var (half, edge) = (ground.Bounds.Extents, padding);
        for (var z = -half.Z - edge; z <= half.Z + edge; z += space)
            for (var x = -half.X - edge; x <= half.X + edge; x += space)
            {
                if (Chance.Looks.Value > rateRandom) continue;
                var up = fromTopToBottom ? 1 : -1;
                var from = ground.Transform.Position + new Vector3(x, 2 * half.Y * up, z) + Chance.Looks.InSphere() * random;
                if (!Probe(from, -up * Vector3.UnitY, out var hit)) continue;
                if (seeds.Length > 0) seed = Chance.Looks.Pick(seeds).Object;
                var plant = seed!.Copy(output);
                plant.Transform.Position = hit.Point;
                plant.Transform.Rotation = Geometry.FromEuler(new(0, Chance.Looks.Value * 360 * random, 0));
            }
        output.SetActive(true);
        return output.Transform;
    }

    bool Probe(Vector3 from, Vector3 way, out Hit hit) =>
        rayRadius > 0 ? Physics.Sphere(from, rayRadius, way, out hit, float.PositiveInfinity, Physics.Scenery) : Physics.Ray(from, way, out hit);
}
