/// <summary>Blinks a view: a unit that just got up, or one that is about to vanish.</summary>
public class MivolFxTwinkleRenderer : MivolFx
{
    [SceneSet] public View? rdr;

    /// <summary>Seconds, in all and for which it is gone in each blink.</summary>
    [SceneSet] public float duration = 2, delayBetween = .18f;

    /// <summary>Seconds from one blink to the next.</summary>
    const float Beat = .5f;

    public override void start()
    {
        base.start();
        CancelCalls();
        CallLater(nameof(end), duration);
        update();
    }

    /// <summary>All blink together and seldom: what flickers can make people ill. In a slow world nobody is gone for longer.</summary>
    public override void update()
    {
        if (rdr.IsAlive() && !Clock.Paused) rdr.Enabled = Clock.UnscaledTime % Beat >= delayBetween;
    }

    public override void end()
    {
        CancelCalls();
        if (rdr.IsAlive()) rdr.Enabled = true;
        base.end();
    }
}
