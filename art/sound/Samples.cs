namespace Art.Sound;

/// <summary>A finished sound: 16 bit, 44.1 kHz, one or two channels interleaved.</summary>
public sealed record Samples(string Name, int Channels, short[] Values, bool Loops = false)
{
    /// <summary>Short effects come in several takes, all of one length, so that salvos do not sound stamped.</summary>
    public short[][] Takes { get; init; } = [Values];

    /// <summary>A long effect has one take: by up to this share it is played faster, each time differently.</summary>
    public float Sway { get; init; }

    public int Frames => Values.Length / Channels;
    public double Seconds => Frames / (double)Units.Rate;

    public static Samples From(string name, bool loops, params float[][] channels)
    {
        var samples = new short[channels[0].Length * channels.Length];
        for (var c = 0; c < channels.Length; c++)
            for (var i = 0; i < channels[c].Length; i++)
                samples[i * channels.Length + c] = (short)MathF.Round(Math.Clamp(channels[c][i], -1f, 1f) * 32767);
        return new Samples(name, channels.Length, samples, loops);
    }

    /// <summary>One channel of the first take, in -1..1.</summary>
    public float[] Channel(int channel)
    {
        var x = new float[Frames];
        for (var i = 0; i < x.Length; i++) x[i] = Values[i * Channels + channel] / 32768f;
        return x;
    }

    /// <summary>Writes a wave file.</summary>
    public void Save(string path) => SafeFile.Write(path, to =>
    {
        using var w = new BinaryWriter(to);
        var bytes = Values.Length * 2;
        w.Write("RIFF"u8); w.Write(36 + bytes); w.Write("WAVEfmt "u8); w.Write(16);
        w.Write((short)1); w.Write((short)Channels); w.Write(Units.Rate); w.Write(Units.Rate * Channels * 2);
        w.Write((short)(Channels * 2)); w.Write((short)16);
        w.Write("data"u8); w.Write(bytes);
        w.Write(System.Runtime.InteropServices.MemoryMarshal.AsBytes(Values.AsSpan()));
    });
}
