/// <summary>Blinks a view: a unit that just got up, or one that is about to vanish.</summary>
public class MivolFxTwinkleRenderer : MivolFx
{
    [SceneSet] public View? rdr;

    /// <summary>Seconds, in all and for which it is gone in each blink.</summary>
    [SceneSet] public float duration = 2, delayBetween = .18f;

    /// <summary>Seconds from one blink to the next, and by how much calls may come early.</summary>
    const float Beat = .5f, Early = .002f;

    public override void start()
    {
        Enabled = true;
        _timeStart = Clock.Time;
        CancelCalls();
        CallLater(nameof(end), duration);
        toggle();
    }

    /// <summary>All blink together and seldom: what flickers can make people ill.</summary>
    public void toggle()
    {
        if (rdr.IsGone()) return;
        var blink = MathF.Floor((Clock.Time + Early) / Beat) * Beat;
        rdr.Enabled = Clock.Time + Early > blink + delayBetween;
        CallLater(nameof(toggle), blink + (rdr.Enabled ? Beat : delayBetween) - Clock.Time);
    }

    public override void end()
    {
        CancelCalls();
        if (rdr.IsAlive()) rdr.Enabled = true;
        base.end();
    }
}
