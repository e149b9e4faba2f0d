using System.Diagnostics;
using Raylib_cs;

namespace Desktop;

/// <summary>What the game may ask of the window.</summary>
/// <param name="windowed">The window was asked for in a size of its own: it never fills the screen.</param>
sealed class Display(Frame frame, bool windowed) : IDisplay
{
    static readonly (int Width, int Height)[] usual = [(640, 360), (960, 540), (1280, 720), (1600, 900), (1920, 1080), (2560, 1440), (3840, 2160)];

    public IReadOnlyList<(int Width, int Height)> Resolutions
    {
        get
        {
            var monitor = Raylib.GetCurrentMonitor();
            var (width, height) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
            return [.. usual.Where(size => size.Width < width && size.Height < height), (width, height)];   // the last one is always sharp
        }
    }

    /// <summary>The screen keeps its own size in full screen: the picture gets the wished height and is stretched.</summary>
    public void Resize(int width, int height, bool fullScreen)
    {
        frame.Wished = fullScreen ? height : int.MaxValue;
        if (fullScreen && windowed) return;
        if (fullScreen != Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) Raylib.ToggleBorderlessWindowed();
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);         // the library puts it above all others, also above the one that the player changed to
        if (!fullScreen) Raylib.SetWindowSize(width, height);
    }

    public void LimitPictures(int perSecond) => Raylib.SetTargetFPS(perSecond);

    public void OpenLink(Uri link)
    {
        try { Process.Start(new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true }); }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException) { Log.Warning($"no browser opens {link}: {error.Message}"); }
    }
}
