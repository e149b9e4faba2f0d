using Theatre.Figures;

namespace Theatre;

/// <summary>Something that happens at a moment of a clip: a step, a shot, a blow.</summary>
public readonly record struct Cue(float Time, string Name, int Value = 0);

/// <summary>Which part of the body a clip moves.</summary>
public enum BodyPart { Whole, Lower, Upper }

/// <summary>A motion, stored as one pose for every 1/60 second, so that playing it costs next to nothing.</summary>
public sealed class Clip
{
    const float Rate = 60;
    readonly float[] frames;
    readonly Look[] looks;
    readonly int first, end;
    readonly bool kicks;

    public string Name { get; }
    public float Length { get; }
    public BodyPart Part { get; }
    public IReadOnlyList<Cue> Cues { get; }

    /// <summary>A walk or a run: whoever is carried the other way steps backwards.</summary>
    public bool Steps { get; internal init; }

    /// <summary>When something first happens in it, in seconds; 0 for what never does.</summary>
    public float TimeOf(string cue) => Cues.FirstOrDefault(c => c.Name == cue).Time;

    internal Clip(string name, BodyPart part, Recording recording, Cue[] cues)
    {
        Name = name;
        Part = part;
        Length = recording.Length;
        Cues = cues;
        frames = recording.Frames;
        looks = recording.Looks;
        first = part == BodyPart.Upper ? Channel.Upper : 0;
        end = part == BodyPart.Lower ? Channel.Upper : Channel.Count;
        kicks = part == BodyPart.Upper && cues.Any(c => c.Name == "sound_Shoot");
    }

    /// <summary>Writes the channels that this clip moves; the others keep their values. Only a shot goes down into the legs, on top of what they do.</summary>
    internal void Sample(double time, Span<float> pose, ref Look look)
    {
        var at = (float)Math.Clamp(time, 0, Length) * Rate;
        var frame = Math.Min((int)at, looks.Length - 2);
        var t = Math.Min(at - frame, 1);
        var a = frames.AsSpan(frame * Channel.Count, Channel.Count);
        var b = frames.AsSpan((frame + 1) * Channel.Count, Channel.Count);
        for (var i = first; i < end; i++) pose[i] = a[i] + (b[i] - a[i]) * t;
        for (var i = 0; kicks && i < Channel.Travel; i++) pose[i] += a[i] + (b[i] - a[i]) * t - frames[i];
        if (Part != BodyPart.Lower) look = looks[t > .5f ? frame + 1 : frame];
    }

    /// <summary>How far the clip has carried the body forward by this time, in metres.</summary>
    internal float Travel(double time)
    {
        var at = (float)Math.Clamp(time, 0, Length) * Rate;
        var frame = Math.Min((int)at, looks.Length - 2);
        var a = frames[frame * Channel.Count + Channel.Travel];
        return a + (frames[(frame + 1) * Channel.Count + Channel.Travel] - a) * Math.Min(at - frame, 1);
    }
}
