namespace Desktop;

/// <summary>Where the game's picture lies in the window: as large as fits, with bars beside or above it for other shapes.</summary>
sealed class Frame
{
    public int WindowWidth { get; private set; }
    public int WindowHeight { get; private set; }

    /// <summary>Counted from the window's lower left corner.</summary>
    public int X { get; private set; }
    public int Y { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Pixels of the window for one of the game's screen.</summary>
    public float Scale => (float)Height / Screen.Height;

    public void Fit(int windowWidth, int windowHeight)
    {
        (WindowWidth, WindowHeight) = (windowWidth, windowHeight);
        var scale = MathF.Min((float)windowWidth / Screen.Width, (float)windowHeight / Screen.Height);
        (Width, Height) = (Math.Max(1, (int)MathF.Round(Screen.Width * scale)), Math.Max(1, (int)MathF.Round(Screen.Height * scale)));
        (X, Y) = ((windowWidth - Width) / 2, (windowHeight - Height) / 2);
    }

    /// <summary>From pixels of the window, counted from its upper left corner, to those of the game's screen, from the lower left.</summary>
    public Vector2 ToGame(Vector2 window) => new((window.X - X) / Scale, (WindowHeight - Y - window.Y) / Scale);
}
