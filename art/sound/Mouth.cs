/*
 * Makes vowel-like sound one sample at a time: Cords gives a buzz with breath, Vowel holds
 * resonance frequencies, and Mouth sends a signal through five parallel resonators. Shape turns a
 * vowel into filter coefficients and must run before the first Next, which until then returns
 * zero. Later Shape calls leave the filters' memory alone, so the vowel can change while the sound
 * runs. Both Next methods advance their state, so each call stands for one sample.
 */
namespace Art.Sound;

/// <summary>The first three resonances of the throat for each vowel sign.</summary>
public readonly record struct Vowel(float F1, float F2, float F3)
{
    static readonly Dictionary<char, Vowel> Known = new()
    {
        ['a'] = new(760, 1180, 2500), ['e'] = new(500, 1750, 2480), ['i'] = new(290, 2250, 3000),
        ['o'] = new(520, 860, 2400), ['u'] = new(320, 800, 2250), ['v'] = new(290, 1850, 2250), // v: the u with spread lips
        ['E'] = new(640, 1700, 2450), ['@'] = new(500, 1400, 2500), ['r'] = new(480, 1300, 1650),
        ['m'] = new(260, 1000, 2200), ['n'] = new(260, 1500, 2400), ['g'] = new(280, 1150, 2300),
        ['l'] = new(360, 1150, 2700), ['w'] = new(300, 640, 2200), ['y'] = new(260, 2200, 3000),
    };

    public static Vowel Of(char sign) => Known.TryGetValue(sign, out var v) ? v : Known['@'];
    /// <summary>
    /// Linear blend: x = 0 gives a and 1 gives b; x is not clamped.
    /// </summary>
    public static Vowel Mix(Vowel a, Vowel b, float x) =>
        new(a.F1 + (b.F1 - a.F1) * x, a.F2 + (b.F2 - a.F2) * x, a.F3 + (b.F3 - a.F3) * x);
}

/// <summary>Five throat resonances side by side; their levels follow from where they lie, as in a real throat.</summary>
sealed class Mouth(float size)
{
    readonly float[] formants = new float[5], widths = [105, 125, 165, 250, 330];
    readonly float[] a1 = new float[5], a2 = new float[5], b = new float[5], y1 = new float[5], y2 = new float[5];
    float x1, x2;

    public void Shape(Vowel v)
    {
        formants[0] = v.F1 / size; formants[1] = v.F2 / size; formants[2] = v.F3 / size; formants[3] = 3500 / size; formants[4] = 4700 / size;
        float loudest = 0;
        Span<float> level = stackalloc float[5];
        for (var k = 0; k < 5; k++)
        {
            float f = formants[k], a = 1;
            // Multiplies the gains that the other four resonances have at f, so resonances that
            // lie close together lift each other.
            for (var j = 0; j < 5; j++)
            {
                if (j == k) continue;
                float g = formants[j], d = g * g - f * f, w = widths[j] * f;
                a *= g * g / MathF.Sqrt(d * d + w * w);
            }
            // The power flattens the differences in level, and neighbours get opposite signs
            // because the outputs are summed.
            level[k] = MathF.Pow(a * f / widths[k], .42f) * (k % 2 == 0 ? 1 : -1);
            loudest = Math.Max(loudest, Math.Abs(level[k]));
        }
        for (var k = 0; k < 5; k++)
        {
            var r = MathF.Exp(-MathF.PI * widths[k] / Units.Rate);
            // The cap keeps the pole below half the sample rate when a small size pushes the
            // resonances up.
            a1[k] = 2 * r * MathF.Cos(2 * MathF.PI * Math.Min(formants[k], 16000) / Units.Rate);
            a2[k] = -r * r;
            b[k] = (1 - r * r) * .5f * level[k] / loudest;
        }
    }

    public float Next(float x)
    {
        // Subtracting the input of two samples ago blocks any constant offset before it reaches
        // the resonators.
        float d = x - x2, sum = 0;
        x2 = x1; x1 = x;
        for (var k = 0; k < 5; k++)
        {
            var y = b[k] * d + a1[k] * y1[k] + a2[k] * y2[k];
            y2[k] = y1[k]; y1[k] = y;
            sum += y;
        }
        return sum;
    }
}

/// <summary>Vocal cords: buzz with breath, and for rough throats uneven periods and a growl an octave below.</summary>
struct Cords(float rough, float breath, float press)
{
    /// <summary>
    /// These starting values need the constructor: in a default Cords uneven is 0 and the phase
    /// stands still.
    /// </summary>
    float phase, uneven = 1, level = 1;
    bool odd;
    float growl;

    public float Next(float hz, ref Dice dice)
    {
        phase += hz * uneven / Units.Rate;
        // Unevenness and level change only here, between periods. With rough = 1, every second
        // period has .45 of the level before the growl, which is heard as an octave below.
        if (phase >= 1)
        {
            phase -= 1;
            odd = !odd;
            uneven = 1 + dice.Sway() * (.006f + .12f * rough);
            growl += (dice.Sway() - growl) * .35f;
            level = (odd ? 1 - .55f * rough : 1) * (1 + rough * growl * .8f);
        }
        var soft = Waves.Read(Waves.For(Waves.Cords, hz), phase);
        var hard = Waves.Read(Waves.For(Waves.Saw, hz), phase);
        // Breath is strongest as a period starts and falls to .3 by its middle, where it stays.
        var open = .3f + .7f * MathF.Max(0, 1 - 2 * phase);
        return (soft + (hard - soft) * press) * level + dice.Sway() * (breath + .25f * rough) * open;
    }
}
