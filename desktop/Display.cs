using System.Diagnostics;
using Raylib_cs;

namespace Desktop;

sealed class Display : IDisplay
{
    static readonly (int, int)[] usual = [(1280, 720), (1600, 900), (1920, 1080), (2560, 1440), (3840, 2160)];

    public IReadOnlyList<(int Width, int Height)> Resolutions
    {
        get
        {
            var monitor = Raylib.GetCurrentMonitor();
            return [.. usual.Where(s => s.Item1 <= Raylib.GetMonitorWidth(monitor) && s.Item2 <= Raylib.GetMonitorHeight(monitor))];
        }
    }

    public void Resize(int width, int height, bool fullScreen)
    {
        if (fullScreen != Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) Raylib.ToggleBorderlessWindowed();
        if (!fullScreen) Raylib.SetWindowSize(width, height);
    }

    public void LimitPictures(int perSecond) => Raylib.SetTargetFPS(perSecond);

    public void OpenLink(Uri link)
    {
        try { Process.Start(new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true }); }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or InvalidOperationException) { Log.Warning($"no browser opens {link}: {error.Message}"); }
    }
}
