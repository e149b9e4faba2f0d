namespace Theatre.Sound;

/// <summary>
/// A value of a sound text that may move over time. "190>50:.06" glides from 190 to 50 within 60 ms; without times
/// the points spread over the whole sound. "x2" counts in multiples of the played note; "800~.1" differs by up to
/// 10 % from take to take.
/// </summary>
public sealed class Glide
{
    readonly float[] values, times;
    readonly float spread;
    readonly bool ofNote, geometric;

    public Glide(string text)
    {
        var tilde = text.IndexOf('~');
        if (tilde >= 0)
        {
            spread = SourceText.Number(text[(tilde + 1)..]);
            text = text[..tilde];
        }
        if (text.StartsWith('x'))
        {
            ofNote = true;
            text = text.Replace("x", "");
        }
        var points = text.Split('>');
        values = new float[points.Length];
        times = new float[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var pair = points[i].Split(':');
            values[i] = SourceText.Number(pair[0]);
            times[i] = pair.Length > 1 ? SourceText.Number(pair[1]) : i == 0 ? 0 : float.NaN;
        }
        geometric = values.All(v => v > 0);
    }

    public float First => values[0];

    /// <param name="length">seconds over which points without a time spread</param>
    /// <param name="chance">where in its spread this take lies, -1 to 1</param>
    public Gliding Start(float length, float note = 1, float scale = 1, float stretch = 1, float chance = 0)
    {
        scale *= (ofNote ? note : 1) * (1 + spread * chance);
        if (values.Length == 1) return new Gliding(values, null, geometric, scale);
        var at = new float[times.Length];
        for (var i = 0; i < at.Length; i++)
            at[i] = float.IsNaN(times[i]) ? length * i / (at.Length - 1) : times[i] * stretch;
        return new Gliding(values, at, geometric, scale);
    }
}

/// <summary>A <see cref="Glide"/> bound to one playing sound.</summary>
public readonly struct Gliding(float[] values, float[]? times, bool geometric, float scale)
{
    public float At(float t)
    {
        if (times == null || t <= 0) return values[0] * scale;
        var i = 1;
        while (i < times.Length && times[i] <= t) i++;
        if (i == times.Length) return values[^1] * scale;
        var x = (t - times[i - 1]) / (times[i] - times[i - 1]);
        return scale * (geometric
            ? values[i - 1] * MathF.Pow(values[i] / values[i - 1], x)
            : values[i - 1] + (values[i] - values[i - 1]) * x);
    }
}
