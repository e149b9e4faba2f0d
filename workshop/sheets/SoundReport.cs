/*
 * Measures a sound once and holds the results as numbers for a table. The constructor fills the
 * fields from the samples; Faults compares them with fixed limits, and Line prints them under the
 * columns named by Head. Both take the sound again for its name, length or looping, so pass the
 * one the report was made from. Apart from Whole, the measures use the first channel only.
 */
using Art.Sound;

namespace Workbench.Sheets;

/// <summary>Everything about a sound that can be told in numbers.</summary>
sealed class SoundReport
{
    /// <summary>
    /// Half-open and touching, so 250 Hz counts as mid only. Power outside 20 to 20000 Hz enters
    /// the total but no band.
    /// </summary>
    public static readonly (string Name, double From, double To)[] Bands =
        [("sub", 20, 80), ("low", 80, 250), ("mid", 250, 1000), ("speech", 1000, 4000), ("high", 4000, 9000), ("air", 9000, 20000)];

    public readonly float Peak, Loudest, Whole, Offset, Attack, Crest, Centre;
    public readonly int Clipped;
    public readonly double Start, End, Seam;
    public readonly float[] Balance = new float[Bands.Length];

    public SoundReport(Samples sound)
    {
        var channels = Enumerable.Range(0, sound.Channels).Select(sound.Channel).ToArray();
        var x = channels[0];
        double sum = 0;
        var run = 0;
        foreach (var v in x)
        {
            Peak = Math.Max(Peak, Math.Abs(v));
            sum += v;
            run = Math.Abs(v) > .999f ? run + 1 : 0;
            // Counts a run just as it reaches three samples: ten in a row are one clip, two are
            // none.
            if (run == 3) Clipped++;
        }
        Offset = (float)(sum / x.Length);
        Loudest = Loudness.Loudest(x, .1f);
        Whole = Loudness.Whole(channels);
        Crest = Units.ToDb(Peak) - Loudest;

        // Time from 10 % to 90 % of the loudest 5 ms.
        var swell = x.Chunk(220).Select(c => Math.Sqrt(c.Average(v => v * v))).ToArray();
        var top = swell.Max();
        // A chunk of 220 samples counts as 5 ms: from chunk 2 to chunk 8 is 30. In silence both
        // searches give -1, so the result is 0.
        Attack = (Array.FindIndex(swell, v => v > .9 * top) - Array.FindIndex(swell, v => v > .1 * top)) * 5;

        Start = Math.Abs(x[0]);
        End = Math.Abs(x[^1]);
        double usual = 0;
        for (var i = 1; i < x.Length; i++) { double d = x[i] - x[i - 1]; usual += d * d; }
        // The jump from last to first sample against the usual step: .1 over .01 gives 10, above
        // the 5 that Faults allows. The floor keeps a constant sound from dividing by zero.
        Seam = Math.Abs(x[0] - x[^1]) / Math.Max(1e-6, Math.Sqrt(usual / x.Length));

        double all = 0, centre = 0;
        var bands = new double[Bands.Length];
        const int size = 4096;
        var step = Math.Max(size / 2, x.Length / 400);
        for (var at = -size / 2; at < x.Length; at += step)
        {
            var p = Spectrum.Power(x, at, size);
            for (var i = 1; i < p.Length; i++)
            {
                var hz = i * (double)Units.Rate / size;
                all += p[i];
                centre += p[i] * hz;
                for (var b = 0; b < Bands.Length; b++) if (hz >= Bands[b].From && hz < Bands[b].To) bands[b] += p[i];
            }
        }
        Centre = (float)(centre / Math.Max(1e-12, all));
        for (var b = 0; b < Bands.Length; b++) Balance[b] = (float)(10 * Math.Log10(bands[b] / all + 1e-9));
    }

    public static string Head => $"{"",-34}{"sec",6}{"peak",6}{"loud",6}{"whole",6}{"crest",6}{"att",6}{"centre",7}  " +
        string.Concat(Bands.Select(b => $"{b.Name,7}")) + "   faults";

    /// <summary>What no finished sound may have: clipping, offset, clicks at its ends or at the seam of a loop.</summary>
    public List<string> Faults(Samples sound)
    {
        var faults = new List<string>();
        if (Clipped > 0) faults.Add($"clips {Clipped}");
        if (sound.Seconds > .2 && Math.Abs(Offset) > .003) faults.Add($"offset {Offset:f4}");
        if (!sound.Loops && Start > .004) faults.Add($"start {Start:f3}");
        if (!sound.Loops && End > .002) faults.Add($"end {End:f3}");
        if (sound.Loops && Seam > 5) faults.Add($"seam {Seam:f1}");
        return faults;
    }

    /// <summary>
    /// Characters above 0x2e80 take two columns in a fixed-width font, so a name with four of them
    /// is padded to 30 characters instead of 34.
    /// </summary>
    public string Line(Samples sound) =>
        sound.Name.PadRight(34 - sound.Name.Count(c => c > 0x2e80)) +
        $"{sound.Seconds,6:f2}{Units.ToDb(Peak),6:f1}{Loudest,6:f1}{Whole,6:f1}{Crest,6:f1}{Attack,6:f0}{Centre,7:f0}  " +
        string.Concat(Balance.Select(b => $"{b,7:f0}")) + "   " + string.Join(", ", Faults(sound));
}
