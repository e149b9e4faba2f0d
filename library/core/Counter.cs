namespace MIVOL;

/// <summary>A countdown that its owner advances with his own idea of time.</summary>
public class Counter
{
    const float Stopped = float.NegativeInfinity;

    float _TimeRecored = Stopped;

    public float Duration { get; set; }
    public bool Running => !float.IsNegativeInfinity(_TimeRecored);
    public float TimeSinceStart => _TimeRecored;

    public void Start(float duration)
    {
        Duration = duration;
        Reset();
    }

    public virtual void Reset() => _TimeRecored = 0;

    public virtual void Update(float deltaTime)
    {
        _TimeRecored += deltaTime;
        if (!(_TimeRecored >= Duration)) return;
        // Stopped first, so that the hook may start the next countdown.
        _TimeRecored = Stopped;
        Timesup();
    }

    public virtual void Timesup() { }
    public void Stop() => _TimeRecored = Stopped;
}
