using Theatre.Sound;

namespace Art.Sound;

/// <summary>Renders what a sound text describes.</summary>
public sealed class Patch(SoundText text)
{
    /// <summary>By which share the takes of an effect differ, unless its text says so itself.</summary>
    const float Usual = .04f;

    Layer[]? ready;

    /// <summary>By which share one start of this effect may differ from the next.</summary>
    public float Vary => text.Number("vary", Usual);

    /// <summary>"uoa|iea" lets each take pick one of the values.</summary>
    static Dictionary<string, string> Choose(Dictionary<string, string> words, Dice dice) =>
        words.ToDictionary(p => p.Key, p => p.Value.Split('|') is { Length: > 1 } many ? many[dice.Below(many.Length)] : p.Value);

    Layer[] Layers(Dice dice) => text.Layers.Any(l => l.Words.Values.Any(v => v.Contains('|')))
        ? [.. text.Layers.Select(l => new Layer(Choose(l.Words, dice)))]
        : ready ??= [.. text.Layers.Select(l => new Layer(l.Words))];

    /// <summary>Fails when a word of the text has no meaning here.</summary>
    public void Check() => Layers(new Dice("", 0));

    /// <summary>Renders a note or an effect without the final loudness: several are mixed later.</summary>
    public float[] Note(string name, int take, in Tone tone)
    {
        var dice = new Dice(name, take);
        var vary = text.Number("vary", tone.Gate > 0 ? 0 : Usual);
        var tuning = new Tuning(
            text.Number("pitch", 1) * (1 + vary * dice.Sway()),
            text.Number("time", 1) * (1 + vary * dice.Sway()),
            text.Number("bright", 1) * (1 + 2 * vary * dice.Sway()));
        var mix = Array.Empty<float>();
        foreach (var layer in Layers(dice))
        {
            var x = layer.Render(tone, tuning, ref dice, out var offset);
            if (offset + x.Length > mix.Length) Array.Resize(ref mix, offset + x.Length);
            for (var i = 0; i < x.Length; i++) mix[offset + i] += x[i];
        }
        return mix;
    }

    /// <summary>Renders a finished effect.</summary>
    public float[] Effect(string name, int take) => Finish(Note(name, take, new Tone(1)), text.Seconds);

    /// <summary>Gives a raw sound its colour, room, loudness and clean ends; it gets exactly the length asked for.</summary>
    public float[] Finish(float[] x, float seconds)
    {
        var drive = text.Number("drive", 0);
        if (drive > 0)
        {
            var peak = x.Max(Math.Abs) + 1e-6f;
            for (var i = 0; i < x.Length; i++) x[i] = Units.Saturate(x[i] / peak * drive);
        }
        Pass(x, text.Numbers("hp"), (ref Filter f, float v) => f.High(v));
        Pass(x, text.Numbers("lp"), (ref Filter f, float v) => f.Low(v));
        Pass(x, text.Numbers("bp"), (ref Filter f, float v) => f.Band(v));

        var dry = x;
        if (!text.Loops) x = Fit(x, Units.Samples(seconds));
        if (text.Numbers("echo") is [var every, var feedback, var loud]) Echo.Add(dry, x, null, every, feedback, loud);
        if (text.Numbers("room") is [var amount, var fading, var size]) new Room(fading, size).Add(dry, x, null, amount);

        Clean(x);
        if (text.Loops) x = Wrap(x, Units.Samples(seconds));
        var gain = Units.FromDb(text.Number("loud", -16) - Loudness.Loudest(x, .1f));
        for (var i = 0; i < x.Length; i++) x[i] *= gain;
        Loudness.Limit(.89f, text.Loops, x);
        if (!text.Loops) FadeEnds(x);
        return x;
    }

    delegate float Step(ref Filter filter, float value);

    static void Pass(float[] x, float[] setting, Step step)
    {
        if (setting.Length == 0) return;
        var filter = new Filter();
        filter.Set(setting[0], setting.Length > 1 ? setting[1] : .7f);
        for (var i = 0; i < x.Length; i++) x[i] = step(ref filter, x[i]);
    }

    /// <summary>Takes a stretch out of a steady sound and fades its continuation into the start.</summary>
    static float[] Wrap(float[] x, int length)
    {
        int from = Units.Rate / 5, fade = length / 4;
        if (x.Length < from + length + fade) throw new FormatException("Too short for its loop");
        var result = x[from..(from + length)];
        for (var i = 0; i < fade; i++)
        {
            var at = (i + .5f) / fade * MathF.PI / 2;
            result[i] = result[i] * MathF.Sin(at) + x[from + length + i] * MathF.Cos(at);
        }
        return result;
    }

    /// <summary>Removes what lies below hearing, and with it any offset from zero.</summary>
    static void Clean(float[] x)
    {
        double mean = 0;
        foreach (var v in x) mean += v;
        var low = (float)(mean / Math.Max(1, x.Length));
        for (var i = 0; i < x.Length; i++)
        {
            low += (x[i] - low) * .003f;
            x[i] -= low;
        }
    }

    static float[] Fit(float[] x, int length)
    {
        var result = new float[length];
        x.AsSpan(0, Math.Min(x.Length, length)).CopyTo(result);
        return result;
    }

    static void FadeEnds(float[] x)
    {
        int fall = Math.Min(x.Length / 3, Units.Samples(SoundText.Fade)), rise = Math.Min(x.Length / 3, 24);
        for (var i = 0; i < fall; i++) x[^(i + 1)] *= i / (float)fall;
        for (var i = 0; i < rise; i++) x[i] *= i / (float)rise;
    }
}
