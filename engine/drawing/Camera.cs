using System.Numerics;

namespace Engine;

/// <summary>
/// The main camera. The picture is taken from (x, 2.5, -6.72) plus the shake, level: y and z of what carries it don't
/// move it, since the streets are painted for that place.
/// </summary>
public sealed class Camera : Component
{
    [WorldState] static Camera? main;
    public static Camera? Main => main.OrNull();

    /// <summary>0 keeps all colours, 1 is grey.</summary>
    public float Grey { get; set; }

    protected internal override void OnEnabled() => main = this;

    /// <summary>Pixels from the screen's lower left corner; z is the distance.</summary>
    public Vector3 WorldToScreen(Vector3 point) => throw new NotImplementedException();
    public Vector3 ScreenToWorld(Vector3 point) => throw new NotImplementedException();
}

/// <summary>The screen as the game sees it, whatever the window: no window changes a fight.</summary>
public static class Screen
{
    public const int Width = 1920, Height = 1080, Dpi = 400;
}
