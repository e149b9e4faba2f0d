namespace Engine;

/// <summary>
/// How the street is seen from an eye: straight along +z, and the picture is shifted up instead of tilting the view. So
/// whatever faces the eye stays an exact rectangle, and points and pixels turn into each other by one division.
/// </summary>
public readonly record struct Lens(Vector3 Eye)
{
    const float Horizon = .462f;                                    // from the top, in parts of the picture's height
    const float Near = .05f;                                        // what is nearer, or behind, counts as this far away

    /// <summary>Half the width in metres of what is seen at that depth.</summary>
    public float HalfWidth(float z) => MathF.Max(z - Eye.Z, Near) * Screen.Width / (2f * Screen.Height);

    /// <summary>Pixels of the game's screen from its lower left corner; z is the distance from the eye.</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var distance = point.Z - Eye.Z;
        var pixels = Screen.Height / MathF.Max(distance, Near);
        return new(Screen.Width / 2f + (point.X - Eye.X) * pixels, (1 - Horizon) * Screen.Height + (point.Y - Eye.Y) * pixels, distance);
    }

    /// <summary>The point that far from the eye which is seen at that pixel.</summary>
    public Vector3 ToWorld(Vector3 screen)
    {
        var metres = screen.Z / Screen.Height;
        return new(Eye.X + (screen.X - Screen.Width / 2f) * metres, Eye.Y + (screen.Y - (1 - Horizon) * Screen.Height) * metres, Eye.Z + screen.Z);
    }

    /// <summary>For column vectors, as the graphics card wants it.</summary>
    public Matrix4x4 Matrix
    {
        get
        {
            const float fx = 2f * Screen.Height / Screen.Width, fy = 2, up = 1 - 2 * Horizon;
            return new(fx, 0, 0, -fx * Eye.X, 0, fy, up, -up * Eye.Z - fy * Eye.Y, 0, 0, 0, 0, 0, 0, 1, -Eye.Z);
        }
    }
}
