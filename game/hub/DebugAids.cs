/*
 * Switches on developers' aids by key and displays a frame rate. MivolDebugActivator follows the
 * key sequence of BuildSettings from frame to frame, and either its end or the single debug key
 * calls activate. MivolDebugShowFps builds its own canvas and label at the start, after which
 * measure keeps booking its own next run.
 */
using System.Globalization;

/// <summary>Shows what developers want to see, after a key that nobody presses by chance.</summary>
public class MivolDebugActivator : Component
{
    /// <summary>How much of the sequence was pressed.</summary>
    [SceneSet] public int inputIntRecord;

    /// <summary>Switched on, and toggled.</summary>
    [SceneSet] public SceneObject[] goes = [];
    [SceneSet] public Component[] behaviours = [];

    protected override void OnUpdate()
    {
        var keys = BuildSettings.Present.DebugSequence;
        // The last key only raises the count; the aids come on in the next update. An empty
        // sequence ends up here each time and activates nothing.
        if (inputIntRecord >= keys.Length)
        {
            inputIntRecord = 0;
            if (keys.Length > 0) activate();
        }
        else keySequenceStep(keys[inputIntRecord]);
        if (Input.WentDown(BuildSettings.Present.DebugKey)) activate();
    }

    public void keySequenceStep(Key expected)
    {
        // Updates without a new key keep the progress. A wrong key sets it to 0 and isn't tried as
        // a new beginning, even if it is the first of the sequence.
        if (Input.AnyKeyWentDown) inputIntRecord = Input.WentDown(expected) ? inputIntRecord + 1 : 0;
    }

    public void activate()
    {
        foreach (var it in goes) it.SetActive(true);
        // A second activation turns these back, while the objects above stay on.
        foreach (var it in behaviours) it.Enabled = !it.Enabled;
    }
}

/// <summary>Writes in the corner how smoothly the game runs.</summary>
public class MivolDebugShowFps : Component
{
    const float Interval = .5f;                                     // real seconds
    const int OverEverything = 2000;

    [SceneSet] public Colour color = Colour.White;
    public float delatTime { get; private set; }

    Label? text;
    long measured;

    protected override void OnStart()
    {
        var canvas = new SceneObject("Frame rate", Object).Add<Canvas>(c => c.Order = OverEverything);
        text = new SceneObject("Text", canvas.Object).Add<Label>(l =>
        {
            (l.AnchorMin, l.AnchorMax, l.Pivot, l.Size) = (new(0, 1), new(0, 1), new(0, 1), new(400, 40));
            (l.Colour, l.FontSize, l.Anchor) = (color, 26, TextAnchor.UpperLeft);
        });
        // Needs the label made above, since measure writes into it.
        measure();
    }

    protected override void OnEnabled() => text?.Object.SetActive(true);
    protected override void OnDisabled() => text?.Object.SetActive(false);

    void measure()
    {
        // What the machine manages, not the game's own pace, which never changes.
        var now = System.Diagnostics.Stopwatch.GetTimestamp();
        var spent = System.Diagnostics.Stopwatch.GetElapsedTime(measured, now).TotalSeconds;
        // Steps in one interval, divided by the real seconds they took: with a step of 1/60 that
        // is 30 steps, so half a second gives about 60 and a whole one about 30. The first run has
        // no earlier time and leaves 0.
        if (measured != 0 && spent > 0) delatTime = (float)Math.Floor(Interval / Clock.Step / spent);
        measured = now;
        text!.Text = string.Create(CultureInfo.InvariantCulture, $"fps:{delatTime}  q:{(int)Hub.Quality}");
        CallLater(nameof(measure), MathF.Max(Clock.Scale, Clock.Step) * Interval);
    }
}
