using Raylib_cs;

namespace Desktop;

/// <summary>Runs the world in a window: ticks of 1/60 s, and as many pictures as the machine can draw.</summary>
public static class GameLoop
{
    const double Tick = 1 / 60.0;
    const int MostCaughtUp = 5;                                     // after a hang the rest of the time is dropped

    /// <returns>How many pictures were drawn.</returns>
    public static int Run(Stage stage, Speaker? speaker = null, double seconds = double.PositiveInfinity, bool controlled = true)
    {
        if (controlled) Input.From(stage.Controls);
        App.ShowOn(new Display());
        World.Tick();
        var pictures = 0;
        double start = Raylib.GetTime(), before = start, owed = 0;
        while (!Raylib.WindowShouldClose() && !App.Quitting && before - start < seconds)
        {
            stage.ReadControls();
            var now = Raylib.GetTime();
            owed = Math.Min(owed + now - before, MostCaughtUp * Tick);
            before = now;
            // Nobody fights behind a curtain.
            if (!stage.Load())
            {
                owed = 0;
                continue;
            }
            for (; owed >= Tick && stage.Load(); owed -= Tick)
            {
                World.Tick();
                if (owed < 3 * Tick) stage.Remember();              // only the last two are shown
            }
            if (!stage.Load()) continue;
            speaker?.Update();
            stage.Draw((float)(owed / Tick));
            pictures++;
        }
        App.ShowOn(null);
        return pictures;
    }
}
