using Theatre.Streets;

namespace Content;

/// <summary>What follows from a street's plan: the picture, the ground, walls at its ends, bodies for what stands in the way, and places for scripts.</summary>
public static class StreetParts
{
    const float Depth = StreetLayout.Walk;                          // the strip where one walks reaches from z 0 to here
    const float WallHeight = 20, WallThickness = 2;

    /// <summary>The whole street. Units can walk on it at once.</summary>
    public static SceneObject Street(StreetPlan plan)
    {
        var middle = plan.Length / 2;
        var street = Make("Street",
            With<StreetView>(v => v.Plan = plan),
            Make("Strip", At(middle, 0, Depth / 2), With<WalkableArea>(a => a.Size = new(plan.Length, Depth))),
            Block("Ground", new(middle, -1, Depth / 2), new(plan.Length + 40, 2, 60), Layers.Ground),
            // The long walls close the corners too.
            Block("Houses", new(middle, WallHeight / 2, Depth + WallThickness / 2), new(plan.Length + 2 * WallThickness, WallHeight, WallThickness)),
            Block("Kerb", new(middle, WallHeight / 2, -WallThickness / 2), new(plan.Length + 2 * WallThickness, WallHeight, WallThickness)),
            Block("Left end", new(-WallThickness / 2, WallHeight / 2, Depth / 2), new(WallThickness, WallHeight, Depth)),
            Block("Right end", new(plan.Length + WallThickness / 2, WallHeight / 2, Depth / 2), new(WallThickness, WallHeight, Depth)));
        foreach (var thing in plan.Layout.Obstacles)
        {
            var size = thing.Size;
            Block(thing.Name, new(thing.X, size.Height / 2, thing.Z), new(size.Width, size.Height, size.Depth))
                .Transform.SetParent(street.Transform, keepWorldPose: false);
        }
        return street;
    }

    /// <summary>Solid scenery: the middle and the edges.</summary>
    public static SceneObject Block(string name, Vector3 middle, Vector3 size, int layer = Layers.Default) =>
        Make(name, At(middle.X, middle.Y, middle.Z), On(layer), With<Collider>(c => (c.Shape, c.Size) = (ColliderShape.Box, size)));

    /// <summary>A part of the street that notices who walks in and out.</summary>
    public static SceneObject Zone(string name, float from, float to, params ReadOnlySpan<Trait> traits)
    {
        var zone = Make(name, traits);
        zone.Transform.LocalPosition = new((from + to) / 2, 2, Depth / 2);
        zone.Add<Collider>(c => (c.Shape, c.Size, c.Trigger) = (ColliderShape.Box, new(to - from, 4, Depth), true));
        return zone;
    }

    /// <summary>The main camera, where the streets are painted for it.</summary>
    public static Trait Sees => With<Camera>(c => c.Eye = StreetEye.At(0).Eye);

    /// <summary>The main camera on a carrier of its own, which scripts and constraints move along the street.</summary>
    public static SceneObject CameraAt(float x, params ReadOnlySpan<Trait> carrier)
    {
        var it = Make("Camera carrier", carrier);
        it.Transform.LocalPosition = new(x, 0, 0);
        Make("Main camera", Sees).Transform.SetParent(it.Transform, keepWorldPose: false);
        return it;
    }
}
