/// <summary>Blinks a view: a unit that just got up, or one that is about to vanish.</summary>
public class MivolFxTwinkleRenderer : MivolFx
{
    [SceneSet] public View? rdr;

    /// <summary>Seconds, in all and between two blinks.</summary>
    [SceneSet] public float duration = 2, delayBetween = .18f;

    /// <summary>Of a beat: calls come a rounding error early.</summary>
    const float Early = .01f;

    public override void start()
    {
        Enabled = true;
        _timeStart = Clock.Time;
        CancelCalls();
        CallLater(nameof(end), duration);
        toggle();
    }

    /// <summary>All blink together and slowly: a crowd that flickers can make people ill.</summary>
    public void toggle()
    {
        if (rdr.IsGone()) return;
        var beat = MathF.Floor(Clock.Time / delayBetween + Early);
        rdr.Enabled = beat % 2 == 1;
        CallLater(nameof(toggle), (beat + 1) * delayBetween - Clock.Time);
    }

    public override void end()
    {
        CancelCalls();
        if (rdr.IsAlive()) rdr.Enabled = true;
        base.end();
    }
}
