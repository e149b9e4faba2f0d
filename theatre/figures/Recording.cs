using System.Globalization;

namespace Theatre.Figures;

/// <summary>
/// Turns keys such as "0 ready | .12 windup out | .2 cut in @melee | .5 ready" into one pose for every 1/60 second.
/// Between keys the motion flows on; a key may ask for its own way of arriving: in, out, over, even, jump.
/// </summary>
internal sealed class Recording
{
    /// <param name="Ease">How the pose is reached; without a word for it the motion passes through it like a curve.</param>
    sealed record Key(float Time, BonePose Pose, Ease? Ease);

    static readonly Dictionary<string, Ease> eases = new() { ["in"] = Ease.In, ["out"] = Ease.Out, ["over"] = Ease.Over, ["even"] = Ease.Even, ["jump"] = Ease.Jump };

    // The outer joints arrive a little later than the inner ones, as with anything that has weight.
    static readonly (int Channel, float Seconds)[] Lags =
    [
        (Channel.Head, .025f),
        (Channel.Arm + 1, .015f), (Channel.Arm + 2, .03f), (Channel.Arm + 3, .03f),
        (Channel.FarArm, .015f), (Channel.FarArm + 1, .03f), (Channel.FarArm + 2, .045f), (Channel.FarArm + 3, .045f),
    ];

    readonly Key[] keys;
    readonly bool loop;

    public float Length { get; }
    public Cue[] Cues { get; }
    public float[] Frames { get; }
    public Look[] Looks { get; }

    /// <param name="words">The words of a pose that is only laid over another one: "walk1 with carry".</param>
    /// <param name="lag">Whether the outer joints come late.</param>
    /// <param name="hold">Time until which the last pose is held, if the keys end before.</param>
    public Recording(string text, bool loop, bool lag, float hold, Func<string, BonePose> pose, Func<string, string[]> words)
    {
        this.loop = loop;
        var keyList = new List<Key>();
        var cues = new List<Cue>();
        foreach (var part in text.Split('|'))
        {
            var texts = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var time = SourceText.Number(texts[0]);
            foreach (var cue in texts.Where(w => w[0] == '@').Select(w => w[1..].Split(':')))
                cues.Add(new Cue(time, cue[0], cue.Length > 1 ? int.Parse(cue[1], CultureInfo.InvariantCulture) : 0));
            var rest = texts.Skip(1).Where(w => w[0] != '@').ToList();
            if (rest.Count == 0) continue;                                           // only a cue
            var word = rest.Find(eases.ContainsKey);
            if (word != null) rest.Remove(word);
            var shown = rest[0][0] == '~' ? pose(rest[0][1..]).Swapped() : pose(rest[0]).Copy();
            var with = rest.IndexOf("with");
            shown.Apply(rest.Take(with > 0 ? with : rest.Count).Skip(1).ToArray());
            if (with > 0) shown.Apply(words(rest[with + 1]));
            keyList.Add(new Key(time, shown, word == null ? null : eases[word]));
        }
        for (var i = 1; i < keyList.Count; i++)
            if (keyList[i].Time < keyList[i - 1].Time) throw new FormatException(FormattableString.Invariant($"{keyList[i].Time} can't follow {keyList[i - 1].Time}: times go on"));
        if (hold > keyList[^1].Time) keyList.Add(keyList[^1] with { Time = hold, Ease = null });
        keys = [.. keyList];
        Cues = [.. cues.OrderBy(c => c.Time)];
        Length = Math.Max(keys[^1].Time, 1 / 60f);

        var count = (int)MathF.Ceiling(Length * 60 - .001f) + 1;
        Frames = new float[count * Channel.Count];
        Looks = new Look[count];
        for (var f = 0; f < count; f++)
        {
            var time = Math.Min(f / 60f, Length);
            var frame = Frames.AsSpan(f * Channel.Count, Channel.Count);
            for (var c = 0; c < Channel.Count; c++) frame[c] = Value(c, time);
            if (lag) foreach (var (c, seconds) in Lags) frame[c] = Value(c, Late(time, seconds));
            Looks[f] = keys[Before(time)].Pose.Look;
        }
    }

    /// <summary>The moment that a late joint shows: never behind a blow, which lands with the whole body, nor at the end.</summary>
    float Late(float time, float by)
    {
        if (loop) return (time - by + Length) % Length;
        var i = Before(time);
        if (i < keys.Length - 1 && keys[i + 1].Ease == Ease.In) by *= 1 - (time - keys[i].Time) / (keys[i + 1].Time - keys[i].Time);
        return Math.Max(keys[i].Ease == Ease.In ? keys[i].Time : 0, time - by * Math.Min(1, (Length - time) * 12));
    }

    int Before(float time)
    {
        var i = 0;
        while (i < keys.Length - 1 && keys[i + 1].Time <= time + .0005f) i++;
        return i;
    }

    float Value(int channel, float time)
    {
        var i = Before(time);
        if (i == keys.Length - 1) return keys[i].Pose.Values[channel];
        Key a = keys[i], b = keys[i + 1];
        float from = a.Pose.Values[channel], to = b.Pose.Values[channel], span = b.Time - a.Time, t = Math.Clamp((time - a.Time) / span, 0, 1);
        if (b.Ease is { } ease) return from + (to - from) * ease.Of(t);
        float t2 = t * t, t3 = t2 * t;
        return from * (2 * t3 - 3 * t2 + 1) + to * (3 * t2 - 2 * t3) + span * ((t3 - 2 * t2 + t) * Slope(i, channel) + (t3 - t2) * Slope(i + 1, channel));
    }

    /// <summary>Speed of a channel while it passes a key: none at turning points, so that nothing overshoots unasked.</summary>
    float Slope(int i, int channel)
    {
        var last = keys.Length - 1;
        if (!loop && (i == 0 || i == last)) return 0;
        int before = i == 0 ? last - 1 : i - 1, after = i == last ? 1 : i + 1;
        if (keys[i == 0 ? last : i].Ease != null || keys[after].Ease != null) return 0;
        var here = keys[i].Pose.Values[channel];
        var rise = (here - keys[before].Pose.Values[channel]) / (i == 0 ? Length - keys[before].Time : keys[i].Time - keys[before].Time);
        var next = (keys[after].Pose.Values[channel] - here) / (i == last ? keys[after].Time : keys[after].Time - keys[i].Time);
        return rise * next <= 0 ? 0 : Math.Clamp((rise + next) / 2, -3 * Math.Min(Math.Abs(rise), Math.Abs(next)), 3 * Math.Min(Math.Abs(rise), Math.Abs(next)));
    }
}
