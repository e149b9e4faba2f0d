using System.Diagnostics;
using Raylib_cs;

namespace Desktop;

/// <summary>The sizes in which a screen can be drawn, the smallest first.</summary>
public static class ScreenSizes
{
    /// <summary>Four at least on every usual screen: the lowest quality takes the third from the end, and never the first.</summary>
    static readonly (int Width, int Height)[] usual =
        [(480, 270), (640, 360), (960, 540), (1280, 720), (1600, 900), (1920, 1080), (2560, 1440), (3840, 2160)];

    /// <summary>The last one is the screen's own, and always sharp.</summary>
    public static IReadOnlyList<(int Width, int Height)> Of(int width, int height) =>
        [.. usual.Where(size => size.Width < width && size.Height < height), (width, height)];
}

/// <summary>What the game may ask of the window.</summary>
/// <param name="windowed">The window was asked for in a size of its own: it never fills the screen.</param>
sealed class Display(Frame frame, bool windowed) : IDisplay
{
    public IReadOnlyList<(int Width, int Height)> Resolutions
    {
        get
        {
            var monitor = Raylib.GetCurrentMonitor();
            return ScreenSizes.Of(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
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
