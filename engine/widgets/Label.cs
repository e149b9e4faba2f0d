namespace Engine;

public enum TextAnchor { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

/// <summary>Text, with nested &lt;color=...&gt; marks. The pointer goes through it unless something on its object listens.</summary>
public class Label : Widget
{
    [SceneSet] public string Text = "";
    [SceneSet] public Colour Colour = Colour.White;
    [SceneSet] public int FontSize = 32;
    [SceneSet] public TextAnchor Anchor = TextAnchor.MiddleCenter;
    [SceneSet] public bool Wraps = true;

    /// <summary>"outline", "shout" and others; without one it is plain.</summary>
    [SceneSet] public string Style = "";

    /// <summary>Spoken lines and the names beside them are shown as they are written.</summary>
    [SceneSet] public bool Verbatim;

    /// <summary>What the player reads.</summary>
    public string Shown => Verbatim ? Text : Wording.Of(Text);

    internal override bool Solid => Pointer.Listens(Object);
}
