using Halvemont.MobileGameBrivor;
using Raylib_cs;

namespace Desktop;

/// <summary>Runs the world in a window: ticks of 1/60 s, and as many pictures as the machine can draw.</summary>
public static class GameLoop
{
    const double Tick = 1 / 60.0;
    const int MostCaughtUp = 5;                                     // after a hang the rest of the time is dropped
    const int Farewell = 30;                                        // ticks after the player turned away, for the options to open
    const int Nap = 30;                                             // milliseconds between two looks for a player who is elsewhere
    const double Glimpse = .5;                                      // seconds between two pictures of a game that stands still behind another window

    /// <returns>How many pictures were drawn.</returns>
    public static int Run(GameWindow window, Speaker? speaker = null, double seconds = double.PositiveInfinity, bool controlled = true)
    {
        if (controlled) Input.From(window.Controls);
        App.ShowOn(window.Display);
        World.Tick();
        var (pictures, away, met, looked) = (0, 0, false, false);
        double start = Raylib.GetTime(), before = start, owed = 0, drawn = 0;
        while (!window.Closed && !App.Quitting && before - start < seconds)
        {
            window.ReadControls();
            var now = Raylib.GetTime();
            owed = Math.Min(owed + now - before, MostCaughtUp * Tick);
            before = now;
            // Nobody fights behind a curtain.
            if (!window.Load())
            {
                speaker?.EndLoops();
                owed = 0;
                continue;
            }
            // A window that opens behind another one still shows what it is.
            met |= Window.Watched;
            var watched = Window.Watched || !met;
            if (looked && !watched) Keep();                         // he may not come back
            looked = watched;
            if (watched) away = 0;
            for (; owed >= Tick && window.Load(); owed -= Tick)
            {
                // Nobody is bitten while the player is elsewhere: there is one tick that tells the game, and more only for its options.
                if (!watched && away++ > 0 && (away > Farewell || !Clock.Paused)) continue;
                World.Tick();
                if (owed < 3 * Tick) window.Remember();             // only the last two are shown
            }
            if (!window.Load()) continue;
            speaker?.Silent = !watched;
            speaker?.Update();
            if (!watched)
            {
                Thread.Sleep(Nap);
                if (Raylib.IsWindowMinimized() || away > Farewell && now - drawn < Glimpse)
                {
                    window.ReadAgain();
                    continue;
                }
            }
            drawn = now;
            Window.FollowScreen();
            if (!window.Draw((float)(owed / Tick), patient: false))
            {
                // Nothing moves before the next tick.
                Thread.Sleep(1 + (int)Math.Max(0, (Tick - owed - Raylib.GetTime() + now) * 1000));
                Raylib.PollInputEvents();
            }
            else if (pictures++ == 0) speaker?.Prepare();
        }
        Keep();                                                     // before anything that may hang; the end of the program waits for the disk
        App.ShowOn(null);
        return pictures;
    }

    static void Keep()
    {
        MaintitleManagerBase.KeepOpenPage();
        Settings.Save();
    }
}
