using System.Runtime.CompilerServices;
using Theatre.Sound;

namespace Art.Sound;

public static class Units
{
    public const int Rate = SoundBook.Rate;
    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);
    public static float FromDb(float db) => MathF.Pow(10, db / 20);
    public static float ToDb(double x) => (float)(20 * Math.Log10(Math.Max(x, 1e-9)));
    public static float Hz(float midi) => 440 * MathF.Pow(2, (midi - 69) / 12);

    /// <summary>Soft saturation close to tanh, without its cost.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Saturate(float x)
    {
        x = Math.Clamp(x, -3f, 3f);
        return x * (27 + x * x) / (27 + 9 * x * x);
    }
}

/// <summary>
/// One period of each wave shape, stored once per half octave with just the harmonics that fit below 20 kHz,
/// so that no oscillator ever folds back.
/// </summary>
static class Waves
{
    const int Size = 4096, Levels = 20;
    const float Lowest = 20;

    public static readonly float[][] Saw = Build(k => 1f / k);
    public static readonly float[][] Triangle = Build(k => k % 2 == 0 ? 0 : (k % 4 == 1 ? 1f : -1f) / (k * k));
    /// <summary>Vocal cords: like a saw, with softer upper harmonics.</summary>
    public static readonly float[][] Cords = Build(k => 1f / (k * MathF.Sqrt(1 + k * k / 500f)));

    static float[][] Build(Func<int, float> harmonic)
    {
        var levels = new float[Levels][];
        var sum = new double[Size + 1];
        var done = 0;
        for (var level = Levels - 1; level >= 0; level--)
        {
            var count = Math.Max(1, (int)(20000 / (Lowest * Math.Pow(2, (level + 1) / 2.0))));
            for (; done < count; done++)
            {
                var k = done + 1;
                var gain = harmonic(k);
                if (gain == 0) continue;
                double step = 2 * Math.PI * k / Size, c = Math.Cos(step), s = Math.Sin(step), re = 1, im = 0;
                for (var i = 0; i <= Size; i++)
                {
                    sum[i] += gain * im;
                    (re, im) = (re * c - im * s, re * s + im * c);
                }
            }
            levels[level] = Array.ConvertAll(sum, x => (float)x);
        }
        return levels;
    }

    public static float[] For(float[][] shape, float hz) =>
        shape[Math.Clamp((int)(2 * MathF.Log2(Math.Max(hz, 1) / Lowest)), 0, Levels - 1)];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Read(float[] table, float phase)
    {
        var at = phase * Size;
        var i = (int)at;
        return table[i] + (table[i + 1] - table[i]) * (at - i);
    }
}

/// <summary>Resonant low, band and high pass in one; stays stable while its frequency moves.</summary>
struct Filter
{
    float g, k, a, s1, s2;

    public void Set(float hz, float q)
    {
        g = MathF.Tan(MathF.PI * Math.Clamp(hz, 15, 20000) / Units.Rate);
        k = 1 / Math.Max(q, .3f);
        a = 1 / (1 + g * (g + k));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Step(float x, out float band, out float low)
    {
        var high = (x - (g + k) * s1 - s2) * a;
        band = g * high + s1; s1 = g * high + band;
        low = g * band + s2; s2 = g * band + low;
    }

    public float Low(float x) { Step(x, out _, out var low); return low; }
    public float Band(float x) { Step(x, out var band, out _); return band * k; }
    public float High(float x) { Step(x, out var band, out var low); return x - k * band - low; }
    /// <summary>Bell equaliser: the band around the centre changed by <paramref name="gain"/>.</summary>
    public float Bell(float x, float gain) { Step(x, out var band, out _); return x + (gain - 1) * band * k; }
}
