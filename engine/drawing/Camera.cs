namespace Engine;

/// <summary>
/// The main camera. It looks level from its eye: what carries it moves the picture only along x, since scenes are painted for
/// one height and distance. A shake moves the camera away from its place on its carrier.
/// </summary>
public sealed class Camera : Component
{
    const float WidestShake = 1.5f;                                 // metres; what is further away was moved, not shaken

    [WorldState] static Camera? main;
    public static Camera? Main => main.OrNull();

    /// <summary>Where the picture is taken from while the carrier is at x = 0.</summary>
    [SceneSet] public Vector3 Eye;

    Vector3 rest;

    /// <summary>0 keeps all colours, 1 is grey.</summary>
    public float Grey { get; set; }

    protected internal override void OnCreated() => rest = Transform.LocalPosition;
    protected internal override void OnEnabled() => main = this;

    /// <summary>Metres by which the eye stands lower than usual: what lies at the foot of the picture comes up.</summary>
    public float Sunk { get; set; }

    /// <summary>Metres by which the eye comes nearer to the street.</summary>
    public float Near { get; set; }

    public Lens Lens
    {
        get
        {
            var away = Transform.LocalPosition - rest;
            return new(new(Eye.X + Transform.Position.X, Eye.Y - Sunk + Shake(away.Y), Eye.Z + Near + Shake(away.Z)));
            static float Shake(float by) => MathF.Abs(by) > WidestShake ? 0 : by;
        }
    }

    /// <summary>Pixels from the screen's lower left corner; z is the distance.</summary>
    public Vector3 WorldToScreen(Vector3 point) => Lens.ToScreen(point);
    public Vector3 ScreenToWorld(Vector3 point) => Lens.ToWorld(point);
}

/// <summary>The screen as the game sees it, whatever the window: no window changes a fight.</summary>
public static class Screen
{
    public const int Width = 1920, Height = 1080, Dpi = 400;
}
