using Engine.Streets;

namespace Engine;

/// <summary>A picture by name; the window paints it when it is first seen. Size is in metres, for the world.</summary>
public sealed record Sprite(string Name, Vector2 Size);

/// <summary>What the window can show of an object in the world. Drawn by order, then from far to near.</summary>
public abstract class View : Component
{
    [SceneSet] public Colour Colour = Colour.White;
    [SceneSet] public int Order;

    [SceneSet] Paint paint = new();

    /// <summary>Colours and shader of this view alone.</summary>
    public Paint Paint { get => paint; set => paint = value; }

    /// <summary>The room that it takes in the world.</summary>
    public virtual Bounds Bounds => new(Transform.Position, default);
}

/// <summary>How the figure on the same object is drawn. Switched off it is unseen while its clips go on.</summary>
public sealed class SkeletonView : View
{
    const float Height = 7.8f, Width = 4;                           // of a hero, in the figure's own measure

    /// <summary>For whom the player must never lose: a thin line round the figure, which is drawn before others who stand a step nearer.</summary>
    [SceneSet] public Colour Rim;

    public override Bounds Bounds => new(Transform.ToWorld(new(0, Height / 2, 0)), new Vector3(Width, Height, 1) / 2 * Transform.Scale);
}

/// <summary>A flat picture that faces the camera.</summary>
public sealed class SpriteView : View
{
    [SceneSet] public Sprite? Sprite;
    [SceneSet] public bool FlipX;
    public override Bounds Bounds => new(Transform.Position, Sprite == null ? Vector3.Zero : new Vector3(Sprite.Size / 2, 0) * Transform.Scale);
}

/// <summary>Text that stands in the world: damage numbers, names.</summary>
public sealed class WorldText : View
{
    [SceneSet] public string Text = "";

    /// <summary>Height of the letters in metres.</summary>
    [SceneSet] public float Size = .4f;

    /// <summary>What it is written on, in the words of the interface's grounds, as wide as the text needs it.</summary>
    [SceneSet] public string Paper = "";

    /// <summary>Appears beside others of its kind that are just read. Where it stands in the game stays as it is.</summary>
    [SceneSet] public bool GivesWay;
}

/// <summary>The street that a scene plays in.</summary>
public sealed class StreetView : Component
{
    [WorldState] static StreetView? main;
    public static StreetView? Main => main.OrNull();

    [SceneSet(Needed = true)] public StreetPlan? Plan;

    /// <summary>Night falls within a second, or somebody has put out the sun. Lamps and signs go on shining.</summary>
    [SceneSet] public bool Dark;

    protected internal override void OnEnabled() => main = this;
}
