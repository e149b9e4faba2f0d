namespace Engine;

/// <summary>A picture by name; the window paints it when it is first seen. Size is in metres, for the world.</summary>
public sealed record Sprite(string Name, Vector2 Size);

/// <summary>A component that is drawn where it stands among widgets, though it is none and no view.</summary>
public interface IPictured;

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

    /// <summary>The game says it, in the player's language. Spoken lines and names stay as they are written.</summary>
    [SceneSet] public bool Notice;

    /// <summary>What the player reads.</summary>
    public string Shown => Notice ? Wording.Of(Text) : Text;
}
