/*
 * Each sample goes through Room.Add in two passes: first every line's oldest sample is read,
 * dulled and weakened into ends, then all eight lines are written with the send plus a mix of
 * those ends. Lines, heads and damp live on between calls, so one Room must get the blocks of one
 * sound in order. Echo.Add starts from silent buffers at each call and therefore needs the whole
 * sound at once.
 */
namespace Art.Sound;

/// <summary>Reverb of eight cross-fed delay lines; <see cref="Add"/> mixes the room into the given channels.</summary>
sealed class Room
{
    static readonly int[] Lengths = [1031, 1171, 1303, 1453, 1601, 1777, 1949, 2129];
    readonly float[][] lines = new float[8][];
    readonly int[] heads = new int[8];
    readonly float[] keep = new float[8], damp = new float[8], ends = new float[8];
    readonly float dull;

    /// <param name="seconds">time until the room is silent</param>
    /// <param name="size">1 = a hall; .3 = a corridor</param>
    public Room(float seconds, float size, float dull = .35f)
    {
        this.dull = dull;
        for (var k = 0; k < 8; k++)
        {
            var length = Math.Max(32, (int)(Lengths[k] * size)) | 1;
            lines[k] = new float[length];
            // Weakens the sound to a thousandth (-60 dB) over the given seconds: a line a tenth of
            // that time long keeps .001^.1 = .5 on each pass.
            keep[k] = MathF.Pow(.001f, length / (seconds * Units.Rate));
        }
    }

    public void Add(ReadOnlySpan<float> send, float[] left, float[]? right, float gain)
    {
        gain *= .5f;
        for (var i = 0; i < left.Length; i++)
        {
            float sum = 0;
            for (var k = 0; k < 8; k++)
            {
                damp[k] += (lines[k][heads[k]] - damp[k]) * (1 - dull);
                sum += ends[k] = damp[k] * keep[k];
            }
            // A quarter is 2/8, which makes the cross-feed a reflection: it spreads energy among
            // eight lines without adding any, so only keep and damp decide the decay.
            sum *= .25f;
            var x = i < send.Length ? send[i] : 0;
            for (var k = 0; k < 8; k++)
            {
                lines[k][heads[k]] = (k % 2 == 0 ? x : -x) + ends[k] - sum;
                if (++heads[k] == lines[k].Length) heads[k] = 0;
            }
            left[i] += (ends[0] + ends[2] + ends[4] - ends[6]) * gain;
            if (right != null) right[i] += (ends[1] + ends[3] + ends[5] - ends[7]) * gain;
        }
    }
}

static class Echo
{
    /// <summary>Repeats that wander between the sides and lose their treble.</summary>
    public static void Add(ReadOnlySpan<float> send, float[] left, float[]? right, float seconds, float feedback, float gain)
    {
        var length = Math.Max(1, (int)(seconds * Units.Rate));
        float[] a = new float[length], b = new float[length];
        float dullA = 0, dullB = 0, thin = 0;
        for (int i = 0, at = 0; i < left.Length; i++)
        {
            var x = i < send.Length ? send[i] : 0;
            dullA += (a[at] - dullA) * .45f;
            dullB += (b[at] - dullB) * .45f;
            thin += (dullB - thin) * .02f;
            a[at] = x + (dullB - thin) * feedback;
            // With two sides the heard repeats are 1 left, feedback right, feedback² left. With
            // one side only a is heard, so feedback is applied once per round trip.
            b[at] = dullA * (right == null ? 1 : feedback);
            left[i] += dullA * gain;
            if (right != null) right[i] += dullB * gain;
            if (++at == length) at = 0;
        }
    }
}
