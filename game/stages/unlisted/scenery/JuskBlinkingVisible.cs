/// <summary>Blinks faster and faster, and is gone.</summary>
public class JuskBlinkingVisible : Component
{
    /// <summary>Seconds: of the first blink, below which it becomes no shorter, and until the last one.</summary>
    const float initBlankTime = .33f, minBlankTime = .15f, fadeoutTime = 2.8f;
    const float fadeoutRate = .7f;

    List<View> views = [];
    Collider? myBoxCol;
    float blankTime, blankTimer, timer;
    bool hidden, last;

    /// <summary>
    /// Starts from the beginning each time, with the views collected anew.
    /// </summary>
    protected override void OnEnabled()
    {
        views = Object.AllBelow<View>();
        myBoxCol = Get<Collider>();
        (blankTime, blankTimer, timer, hidden, last) = (initBlankTime, 0, 0, false, false);
        Show(true);
    }

    protected override void OnUpdate()
    {
        timer += Clock.Delta;
        blankTimer += Clock.Delta;
        // Reached one update after the final hiding. The collider goes off and the component
        // stops, while the views stay transparent.
        if (last)
        {
            if (myBoxCol.IsAlive()) myBoxCol.Enabled = false;
            Enabled = false;
            return;
        }
        if (blankTimer < blankTime) return;
        blankTimer = 0;
        hidden = !hidden;
        // The end can fall only on a hidden phase. If 2.8 seconds are over while the views are
        // shown, one more change follows.
        last = hidden && timer >= fadeoutTime;
        // Shortened at each return to sight: 0.33, 0.231, 0.162, then 0.113. The limit is tested
        // before multiplying, so the last value lies below it.
        if (!hidden && blankTime > minBlankTime) blankTime *= fadeoutRate;
        Show(!hidden);
    }

    void Show(bool shown)
    {
        foreach (var view in views)
            if (view.IsAlive()) view.Colour = view.Colour.With(shown ? 1 : 0);
    }
}
