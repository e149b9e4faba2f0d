using System.Diagnostics;

namespace Desktop;

/// <summary>Where the game's picture lies in the window: as large as fits, with bars beside or above it for other shapes.</summary>
sealed class Frame
{
    /// <summary>Seconds that the size must have rested before pictures are painted for it: a dragged edge passes hundreds of sizes.</summary>
    const double Rest = .3;

    readonly Stopwatch rested = new();

    public int WindowWidth { get; private set; }
    public int WindowHeight { get; private set; }

    /// <summary>Counted from the window's lower left corner.</summary>
    public int X { get; private set; }
    public int Y { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>The most lines that the player wants to have drawn. A picture with fewer than the window is stretched.</summary>
    public int Wished { get; set; } = int.MaxValue;

    /// <summary>The size in which the picture is drawn.</summary>
    public int DrawnWidth { get; private set; }
    public int DrawnHeight { get; private set; }
    public bool Stretched => DrawnHeight != Height;

    /// <summary>Lines for which pictures are painted: those of the last size that rested.</summary>
    public int Painted { get; private set; }

    /// <summary>Figures and streets come in steps, so that not every size needs some of its own. 1 is made for 1080 lines.</summary>
    public float Sharpness => Painted switch { <= 800 => .7f, <= 1250 => 1, _ => 1.4f };

    public void Fit(int windowWidth, int windowHeight)
    {
        var before = DrawnHeight;
        (WindowWidth, WindowHeight) = (windowWidth, windowHeight);
        var scale = MathF.Min((float)windowWidth / Screen.Width, (float)windowHeight / Screen.Height);
        (Width, Height) = (Math.Max(1, (int)MathF.Round(Screen.Width * scale)), Math.Max(1, (int)MathF.Round(Screen.Height * scale)));
        (X, Y) = ((windowWidth - Width) / 2, (windowHeight - Height) / 2);
        DrawnHeight = Math.Min(Height, Wished);
        DrawnWidth = Stretched ? DrawnHeight * Screen.Width / Screen.Height : Width;
        if (DrawnHeight != before) rested.Restart();
        if (Painted == 0 || rested.Elapsed.TotalSeconds > Rest) Painted = DrawnHeight;
    }

    /// <summary>From pixels of the window, counted from its upper left corner, to those of the game's screen, from the lower left.</summary>
    public Vector2 ToGame(Vector2 window) => new Vector2(window.X - X, WindowHeight - Y - window.Y) * Screen.Height / Height;
}
