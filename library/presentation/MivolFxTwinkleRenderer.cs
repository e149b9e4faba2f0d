/// <summary>Blinks a view: a unit that just got up, or one that is about to vanish.</summary>
public class MivolFxTwinkleRenderer : MivolFx
{
    [SceneSet] public View? rdr;

    /// <summary>Seconds, in all and between two blinks.</summary>
    [SceneSet] public float duration = 2, delayBetween = .06f;

    public override void start()
    {
        Enabled = true;
        _timeStart = Clock.Time;
        CancelCalls();
        CallLater(nameof(end), duration);
        toggle();
    }

    public void toggle()
    {
        if (rdr.IsGone()) return;
        rdr.Enabled = !rdr.Enabled;
        CallLater(nameof(toggle), delayBetween);
    }

    public override void end()
    {
        CancelCalls();
        if (rdr.IsAlive()) rdr.Enabled = true;
        base.end();
    }
}
