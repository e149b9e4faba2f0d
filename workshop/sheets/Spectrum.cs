/*
 * Turns a stretch of samples into power per frequency: Power fades the stretch in and out with a
 * Hann window, Transform runs a radix-2 FFT over it in place, and entry i then stands for i * rate
 * / size Hz.
 */
namespace Workbench.Sheets;

static class Spectrum
{
    /// <summary>Power spectrum of a windowed stretch; size is a power of two.</summary>
    public static double[] Power(ReadOnlySpan<float> x, int start, int size)
    {
        var re = new double[size];
        var im = new double[size];
        for (var i = 0; i < size; i++)
        {
            var at = start + i;
            if (at >= 0 && at < x.Length) re[i] = x[at] * (.5 - .5 * Math.Cos(2 * Math.PI * i / size));
        }
        Transform(re, im);
        var power = new double[size / 2];
        // The factor 16 makes up for the window's halving and for the half of a tone that falls in
        // the mirrored entries: a full-scale sine right on an entry gives 1.
        for (var i = 0; i < power.Length; i++) power[i] = (re[i] * re[i] + im[i] * im[i]) * 16.0 / ((double)size * size);
        return power;
    }

    static void Transform(double[] re, double[] im)
    {
        var n = re.Length;
        // Puts the entries in bit-reversed order: of 8, entry 1 (001) swaps with 4 (100). The test
        // i < j keeps a pair from being swapped back.
        for (int i = 1, j = 0; i < n; i++)
        {
            var bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) { (re[i], re[j]) = (re[j], re[i]); (im[i], im[j]) = (im[j], im[i]); }
        }
        for (var len = 2; len <= n; len <<= 1)
        {
            double a = -2 * Math.PI / len, wr = Math.Cos(a), wi = Math.Sin(a);
            for (var i = 0; i < n; i += len)
            {
                double cr = 1, ci = 0;
                for (var j = i; j < i + len / 2; j++)
                {
                    var k = j + len / 2;
                    double xr = re[k] * cr - im[k] * ci, xi = re[k] * ci + im[k] * cr;
                    // Entry k is written first, as it needs the old value of entry j.
                    re[k] = re[j] - xr; im[k] = im[j] - xi;
                    re[j] += xr; im[j] += xi;
                    (cr, ci) = (cr * wr - ci * wi, cr * wi + ci * wr);
                }
            }
        }
    }
}
