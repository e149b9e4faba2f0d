namespace Engine;

/// <summary>A picture or a painted piece of interface: a panel, a card, an icon. It stops the pointer even when it cannot be seen.</summary>
public class Image : Widget
{
    [SceneSet] public Sprite? Sprite;
    [SceneSet] public Colour Colour = Colour.White;

    /// <summary>What the painter makes of it when it holds no sprite: "panel", "card", "bar" and others, with options behind it: "panel red".</summary>
    [SceneSet] public string Style = "";

    /// <summary>How much of it is shown, from the left: gauges.</summary>
    [SceneSet] public float Fill = 1;

    internal override bool Solid => true;
}
