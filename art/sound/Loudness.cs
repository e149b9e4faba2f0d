namespace Art.Sound;

/// <summary>Loudness as the ear weighs it, and the gain control that keeps peaks below full scale.</summary>
public static class Loudness
{
    const int Block = 441;

    /// <summary>Ear-weighted energy in steps of 10 ms.</summary>
    public static float[] Steps(ReadOnlySpan<float> x)
    {
        var steps = new float[(x.Length + Block - 1) / Block];
        // High shelf for the head, then a low cut: the usual two stages of loudness meters, for 44.1 kHz.
        double s1 = 0, s2 = 0, h1 = 0, h2 = 0;
        for (int b = 0, i = 0; b < steps.Length; b++)
        {
            double sum = 0;
            for (var end = Math.Min(i + Block, x.Length); i < end; i++)
            {
                double v = x[i];
                var y = 1.5308412300503478 * v + s1;
                s1 = -2.6509799951547297 * v + 1.6636551132560202 * y + s2;
                s2 = 1.1690790799215869 * v - 0.7125954280732254 * y;
                var z = y + h1;
                h1 = -2 * y + 1.9891696736297957 * z + h2;
                h2 = y - 0.9891990357870394 * z;
                sum += z * z;
            }
            steps[b] = (float)(sum / Block);
        }
        return steps;
    }

    /// <summary>Level in dB of the loudest stretch of <paramref name="seconds"/>.</summary>
    public static float Loudest(ReadOnlySpan<float> x, float seconds)
    {
        var steps = Steps(x);
        var width = Math.Max(1, (int)(seconds * 100));
        double sum = 0, best = 0;
        for (var i = 0; i < steps.Length; i++)
        {
            sum += steps[i];
            if (i >= width) sum -= steps[i - width];
            best = Math.Max(best, sum);
        }
        return (float)(10 * Math.Log10(best / width + 1e-12)) - .691f;
    }

    /// <summary>Level in dB of the whole piece, pauses left out; both channels count together.</summary>
    public static float Whole(params float[][] channels)
    {
        var all = channels.Select(c => Steps(c)).ToArray();
        var windows = new List<double>();
        for (var i = 0; i + 40 <= all[0].Length; i += 10)
        {
            double sum = 0;
            foreach (var steps in all) for (var j = i; j < i + 40; j++) sum += steps[j];
            windows.Add(sum / 40);
        }
        if (windows.Count == 0) return -70;
        var gate = windows.Where(w => w > 1e-7).DefaultIfEmpty(1e-7).Average() * .1;
        return (float)(10 * Math.Log10(windows.Where(w => w > gate).DefaultIfEmpty(1e-7).Average())) - .691f;
    }

    /// <summary>
    /// Turns the gain down just where a peak would pass the ceiling. With <paramref name="loop"/> the end knows
    /// the start, so the seam stays even.
    /// </summary>
    public static void Limit(float ceiling, bool loop, params float[][] channels)
    {
        const int block = 64;
        int n = channels[0].Length, blocks = (n + block - 1) / block;
        var need = new float[blocks];
        var any = false;
        for (var b = 0; b < blocks; b++)
        {
            float peak = 0;
            foreach (var c in channels)
                for (int i = b * block, end = Math.Min(n, i + block); i < end; i++) peak = Math.Max(peak, Math.Abs(c[i]));
            need[b] = peak > ceiling ? ceiling / peak : 1;
            any |= peak > ceiling;
        }
        if (!any) return;
        var gain = new float[blocks + 1];
        for (var b = 0; b <= blocks; b++)
            gain[b] = Math.Min(b > 0 ? need[b - 1] : loop ? need[^1] : 1, b < blocks ? need[b] : loop ? need[0] : 1);
        for (var round = 0; round < (loop ? 2 : 1); round++)
        {
            for (var b = 1; b <= blocks; b++) gain[b] = Math.Min(gain[b], gain[b - 1] + .012f);
            if (loop) gain[0] = Math.Min(gain[0], gain[blocks]);
            for (var b = blocks - 1; b >= 0; b--) gain[b] = Math.Min(gain[b], gain[b + 1] + .2f);
            if (loop) gain[blocks] = Math.Min(gain[0], gain[blocks]);
        }
        foreach (var c in channels)
            for (var b = 0; b < blocks; b++)
                for (int i = b * block, end = Math.Min(n, i + block); i < end; i++)
                    c[i] *= gain[b] + (gain[b + 1] - gain[b]) * (i - b * block) / block;
    }

    /// <summary>Levels out the long swells of a mix: above the threshold only a part of the rise remains.</summary>
    public static void Level(float threshold, float ratio, bool loop, float[] left, float[] right)
    {
        const int block = 256;
        var blocks = left.Length / block;
        var gain = new float[blocks + 1];
        float energy = 0, limit = Units.FromDb(threshold);
        for (var round = loop ? 0 : 1; round < 2; round++)
            for (var b = 0; b < blocks; b++)
            {
                float sum = 0;
                for (var i = b * block; i < (b + 1) * block; i++) sum += left[i] * left[i] + right[i] * right[i];
                sum /= 2 * block;
                energy += (sum - energy) * (sum > energy ? .35f : .06f);
                var level = MathF.Sqrt(energy);
                gain[b] = level > limit ? MathF.Pow(limit / level, 1 - 1 / ratio) : 1;
            }
        gain[blocks] = loop ? gain[0] : gain[Math.Max(0, blocks - 1)];
        for (var i = 0; i < left.Length; i++)
        {
            var b = Math.Min(i / block, blocks - 1);
            var g = gain[b] + (gain[b + 1] - gain[b]) * Math.Min(1, (i - b * block) / (float)block);
            left[i] *= g;
            right[i] *= g;
        }
    }
}
