namespace Engine;

/// <summary>How the window turns a picture's colours into those on screen.</summary>
public enum Shader
{
    Plain,

    /// <summary>Shines in the paint's "_EmisColor" while the object stands still.</summary>
    Flash,

    /// <summary>One even colour.</summary>
    Silhouette,

    /// <summary>Without colour and dark.</summary>
    Corpse,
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

    readonly Dictionary<string, Colour> named = [];

    /// <summary>Colours by name, as "_EmisColor" and "_RimColor". None is clear.</summary>
    public Colour this[string name]
    {
        get => named.GetValueOrDefault(name, Colour.Clear);
        set => named[name] = value;
    }
}
