namespace Theatre;

/// <summary>What plays on a track. It stays current after its end and holds its last pose.</summary>
public sealed class Entry
{
    double time;

    internal Entry(int track, Clip clip, bool loop, double delay)
    {
        Track = track;
        Clip = clip;
        Loop = loop;
        Delay = delay;
    }

    public int Track { get; }
    public Clip Clip { get; }
    public bool Loop { get; }
    public float Length => Clip.Length;
    public float Speed { get; set; } = 1;

    /// <summary>Seconds since the clip began, loops included. Setting it skips what lies between: no cues are raised.</summary>
    public float Time
    {
        get => (float)time;
        set
        {
            time = value;
            if (!Loop) Passes = 0;
            NextCue = 0;
            while (NextCue < Clip.Cues.Count && Clip.Cues[NextCue].Time < Position - Figures.Track.Tolerance) NextCue++;
            Jumped = true;
        }
    }

    /// <summary>The moment of the clip that is shown.</summary>
    public double Position => Loop ? time - Math.Floor(time / Length + Figures.Track.Tolerance) * Length : Math.Min(time, Length);

    internal double Exact => time;
    internal double Delay { get; }
    internal double TakeOver { get; set; } = double.PositiveInfinity;   // when the queued entry follows
    internal int NextCue { get; set; }
    internal int Passes { get; set; }
    internal bool Jumped { get; set; }
    internal void Move(double to) => time = to;
}
