namespace Engine;

/// <summary>How the window turns a picture's colours into those on screen.</summary>
public enum Shader
{
    Plain,

    /// <summary>Shines in the paint's <see cref="Paint.Glow"/> while the object stands still.</summary>
    Flash,

    /// <summary>One even colour.</summary>
    Silhouette,

    /// <summary>Without colour and dark.</summary>
    Faded,
}

/// <summary>The colours that a view is drawn with. Each view has its own, so one may flash alone.</summary>
[SceneSet]
public sealed class Paint
{
    [SceneSet] public Shader Shader;

    /// <summary>What the picture is multiplied by.</summary>
    [SceneSet] public Colour Colour = Colour.White;

    /// <summary>The picture shown instead of the view's own.</summary>
    [SceneSet] public Sprite? Texture;

    /// <summary>What a flash shines in.</summary>
    public Colour Glow = Colour.Clear;
}
