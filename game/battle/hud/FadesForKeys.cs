namespace Halvemont.MobileGameBrivor.Battle;

/// <summary>Buttons for thumbs make way for whoever stands behind them while keys or a pad steer.</summary>
public sealed class FadesForKeys : Component
{
    /// <summary>What is left of them, and shares of their strength a second.</summary>
    const float Faded = .45f, Speed = 3;

    [SceneSet(Needed = true)] public WidgetGroup? Buttons;

    bool keysSteer;

    protected override void OnUpdate()
    {
        // The mouse counts as a finger.
        if (Input.Touches.Count > 0) keysSteer = false;
        else if (Input.AnyKeyWentDown || Input.Axis("Horizontal") != 0 || Input.Axis("Vertical") != 0) keysSteer = true;
        var step = Speed * Clock.UnscaledDelta;
        Buttons!.Alpha += Math.Clamp((keysSteer ? Faded : 1) - Buttons.Alpha, -step, step);
    }
}
