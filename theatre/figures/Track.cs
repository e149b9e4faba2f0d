/*
 * Plays one clip at a time and moves its clock on, telling the figure when clips start, end,
 * complete a pass or reach a cue. Set starts a clip at once, Queue lines one up, and Advance
 * spends the elapsed seconds, handing over to the queue through Begin. The figure's handlers may
 * change the track in the middle of this, so Current is compared again after events.
 */
namespace Theatre.Figures;

/// <summary>A row of clips, one after the other. It is a clock and knows nothing of pictures.</summary>
public sealed class Track
{
    internal const double Tolerance = 1e-5;
    readonly Figure figure;
    readonly int index;
    readonly List<Entry> queue = [];

    internal Track(Figure figure, int index)
    {
        this.figure = figure;
        this.index = index;
    }

    /// <summary>What plays now. A finished clip stays here and holds its last pose.</summary>
    public Entry? Current { get; private set; }

    /// <summary>What plays and what follows it.</summary>
    internal Entry[] Row => Current == null ? [] : [Current, .. queue];

    internal double Travelled { get; set; }

    internal Entry Set(Clip clip, bool loop)
    {
        queue.Clear();
        var entry = new Entry(index, clip, loop, 0);
        Begin(entry);
        return entry;
    }

    internal Entry Queue(Clip clip, bool loop, double delay)
    {
        // On an empty track the delay is dropped and the clip starts at once.
        if (Current == null) return Set(clip, loop);
        var entry = new Entry(index, clip, loop, delay);
        queue.Add(entry);
        // Only the first in the queue gets its time here; Begin sets the later ones, since it
        // depends on the entry before.
        if (queue.Count == 1) Current.TakeOver = TakeOver(Current, entry);
        return entry;
    }

    internal void Clear()
    {
        queue.Clear();
        Current = null;
    }

    void Begin(Entry entry)
    {
        var old = Current;
        Current = entry;
        if (queue.Count > 0) entry.TakeOver = TakeOver(entry, queue[0]);
        figure.OnTrackChanged();
        if (old != null) figure.RaiseEnded(index);
        if (Current == entry) figure.RaiseStarted(index);
    }

    /// <summary>Above zero the delay counts from the start of the entry before, otherwise from its end (or next loop end).</summary>
    static double TakeOver(Entry before, Entry next)
    {
        if (next.Delay > 0) return next.Delay;
        // With a loop of 2 s at 5 s and a delay of -0.5, the end is 6 and the change comes at 5.5;
        // at 5.8 that has passed, so it becomes 7.5.
        var end = before.Loop ? (Math.Floor(before.Exact / before.Length + Tolerance) + 1) * before.Length : before.Length;
        while (before.Loop && end + next.Delay < before.Exact - Tolerance) end += before.Length;
        return end + next.Delay;
    }

    internal void Advance(double seconds)
    {
        while (Current is { } entry)
        {
            var target = entry.Exact + seconds * entry.Speed;
            // A clip that doesn't loop ends once; afterwards its clock runs on, so that a longer
            // delay can still be reached.
            var passEnd = entry.Loop || entry.Passes == 0 ? (entry.Loop ? Math.Floor(entry.Exact / entry.Length + Tolerance) + 1 : 1) * entry.Length : double.PositiveInfinity;
            var stop = Math.Min(passEnd, Math.Max(entry.TakeOver, entry.Exact));
            var reached = target > stop - Tolerance;
            if (!reached) stop = target;

            var start = entry.Position;
            // At the end of a pass this is the full length, so that cues and travel there still
            // count before the loop wraps.
            var position = passEnd - stop < Tolerance ? entry.Length : start + (stop - entry.Exact);
            if (index == 0) Travelled += entry.Clip.Travel(position) - entry.Clip.Travel(start);
            seconds -= entry.Speed > 0 ? (stop - entry.Exact) / entry.Speed : seconds;
            entry.Move(stop);

            entry.Jumped = false;
            while (entry.NextCue < entry.Clip.Cues.Count && entry.Clip.Cues[entry.NextCue].Time <= position + Tolerance)
            {
                figure.RaiseCue(index, entry.Clip.Cues[entry.NextCue++]);
                if (Current != entry || entry.Jumped) return;
            }
            if (!reached) return;
            if (stop > passEnd - Tolerance)
            {
                entry.Passes++;
                if (entry.Loop) entry.NextCue = 0;
                figure.RaiseCompleted(index, entry.Passes);
                if (Current != entry || entry.Jumped) return;
            }
            if (stop > entry.TakeOver - Tolerance && queue.Count > 0)
            {
                var next = queue[0];
                queue.RemoveAt(0);
                Begin(next);
                if (Current != next) return;
            }
            // Time left over goes to the next pass or clip: 0.25 s with 0.1 s to go leaves 0.15 s
            // at speed 1.
            if (seconds < Tolerance) return;
        }
    }
}
