namespace Art.Sound;

/// <summary>Reverb of eight cross-fed delay lines; <see cref="Add"/> mixes the room into the given channels.</summary>
sealed class Room
{
    static readonly int[] Lengths = [1031, 1171, 1303, 1453, 1601, 1777, 1949, 2129];
    readonly float[][] _lines = new float[8][];
    readonly int[] _at = new int[8];
    readonly float[] _keep = new float[8], _damp = new float[8], _out = new float[8];
    readonly float _dull;

    /// <param name="seconds">time until the room is silent</param>
    /// <param name="size">1 = a hall; .3 = a corridor</param>
    public Room(float seconds, float size, float dull = .35f)
    {
        _dull = dull;
        for (int k = 0; k < 8; k++)
        {
            int length = Math.Max(32, (int)(Lengths[k] * size)) | 1;
            _lines[k] = new float[length];
            _keep[k] = MathF.Pow(.001f, length / (seconds * Units.Rate));
        }
    }

    public void Add(ReadOnlySpan<float> send, float[] left, float[]? right, float gain)
    {
        gain *= .5f;
        for (int i = 0; i < left.Length; i++)
        {
            float sum = 0;
            for (int k = 0; k < 8; k++)
            {
                _damp[k] += (_lines[k][_at[k]] - _damp[k]) * (1 - _dull);
                sum += _out[k] = _damp[k] * _keep[k];
            }
            sum *= .25f;
            float x = i < send.Length ? send[i] : 0;
            for (int k = 0; k < 8; k++)
            {
                _lines[k][_at[k]] = (k % 2 == 0 ? x : -x) + _out[k] - sum;
                if (++_at[k] == _lines[k].Length) _at[k] = 0;
            }
            left[i] += (_out[0] + _out[2] + _out[4] - _out[6]) * gain;
            if (right != null) right[i] += (_out[1] + _out[3] + _out[5] - _out[7]) * gain;
        }
    }
}

static class Echo
{
    /// <summary>Repeats that wander between the sides and lose their treble.</summary>
    public static void Add(ReadOnlySpan<float> send, float[] left, float[]? right, float seconds, float feedback, float gain)
    {
        int length = Math.Max(1, (int)(seconds * Units.Rate));
        float[] a = new float[length], b = new float[length];
        float dullA = 0, dullB = 0, thin = 0;
        for (int i = 0, at = 0; i < left.Length; i++)
        {
            float x = i < send.Length ? send[i] : 0;
            dullA += (a[at] - dullA) * .45f;
            dullB += (b[at] - dullB) * .45f;
            thin += (dullB - thin) * .02f;
            a[at] = x + (dullB - thin) * feedback;
            b[at] = dullA * (right == null ? 1 : feedback);
            left[i] += dullA * gain;
            if (right != null) right[i] += dullB * gain;
            if (++at == length) at = 0;
        }
    }
}
