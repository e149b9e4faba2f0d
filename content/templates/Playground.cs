using Content.Scenes.Trials.Playground;

namespace Content.Templates;

/// <summary>What can be thrown about in the scenes for trying things out.</summary>
static class Playground
{
    public static SceneObject Grenade() => Make("Grenade", On(Layers.Thrown),
        With<SpriteView>(v => v.Sprite = new("InventoryIcon/Grenade", new(.42f, .42f))),
        With<Collider>(c => c.Radius = .15f),
        With<Body>(b => (b.Bounce, b.Drag) = (.55f, .3f)),
        With<Fuse>());

    public static SceneObject Blast() => Make("Blast", With<Particles>(p => p.Effect = "ExplodeGround00"));
}
