/*
 * Blends between keys that must be given in ascending time: At takes the first key not earlier
 * than the asked time and interpolates from the one before it.
 */
namespace Engine;

public readonly record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0);

/// <summary>A value over time: cubic between its keys, held at both ends.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public IReadOnlyList<CurveKey> Keys => keys;
    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    public static Curve Straight(float fromTime, float from, float toTime, float to)
    {
        var slope = (to - from) / (toTime - fromTime);
        return new Curve(new CurveKey(fromTime, from, slope, slope), new CurveKey(toTime, to, slope, slope));
    }

    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            var (a, b) = (keys[i - 1], keys[i]);
            if (time > b.Time) continue;
            var span = b.Time - a.Time;
            if (span <= 0) return b.Value;
            var t = (time - a.Time) / span;
            var (t2, t3) = (t * t, t * t * t);
            // Tangents are slopes per unit of time, so span turns them into slopes over t.
            // Straight(0, 0, 2, 4) has slope 2; at time 1, t is .5 and the terms give 0 + .5 + 2 -
            // .5 = 2.
            return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutTangent + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InTangent;
        }
        return keys[^1].Value;
    }
}
