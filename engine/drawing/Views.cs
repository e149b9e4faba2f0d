using System.Numerics;

namespace Engine;

/// <summary>A picture by name; the window paints it when it is first seen. Size is in metres, for the world.</summary>
public sealed record Sprite(string Name, Vector2 Size);

/// <summary>What the window can show of an object in the world. Drawn by order, then from far to near.</summary>
public abstract class View : Component
{
    [SceneSet] public Colour Colour = Colour.White;
    [SceneSet] public int Order;
}

/// <summary>A flat picture that faces the camera.</summary>
public sealed class SpriteView : View
{
    [SceneSet] public Sprite? Sprite;
    [SceneSet] public bool FlipX;
    public Bounds Bounds => new(Transform.Position, Sprite == null ? Vector3.Zero : new Vector3(Sprite.Size / 2, 0) * Transform.Scale);
}

/// <summary>Text that stands in the world: damage numbers, names.</summary>
public sealed class WorldText : View
{
    [SceneSet] public string Text = "";

    /// <summary>Height of the letters in metres.</summary>
    [SceneSet] public float Size = .4f;
}

/// <summary>The street that a scene plays in, by district, seed, length and wishes.</summary>
public sealed class StreetView : Component
{
    [SceneSet(Needed = true)] public string District = "sunset";
    [SceneSet] public int Seed = 1;
    [SceneSet] public float Length = 150;
    [SceneSet] public string[] Wishes = [];
}
