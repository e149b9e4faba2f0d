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
    public static Vowel Mix(Vowel a, Vowel b, float x) =>
        new(a.F1 + (b.F1 - a.F1) * x, a.F2 + (b.F2 - a.F2) * x, a.F3 + (b.F3 - a.F3) * x);
}

/// <summary>Five throat resonances side by side; their levels follow from where they lie, as in a real throat.</summary>
sealed class Mouth(float size)
{
    readonly float[] _f = new float[5], _w = [105, 125, 165, 250, 330];
    readonly float[] _a1 = new float[5], _a2 = new float[5], _b = new float[5], _y1 = new float[5], _y2 = new float[5];
    float _x1, _x2;

    public void Shape(Vowel v)
    {
        _f[0] = v.F1 / size; _f[1] = v.F2 / size; _f[2] = v.F3 / size; _f[3] = 3500 / size; _f[4] = 4700 / size;
        float loudest = 0;
        Span<float> level = stackalloc float[5];
        for (int k = 0; k < 5; k++)
        {
            float f = _f[k], a = 1;
            for (int j = 0; j < 5; j++)
            {
                if (j == k) continue;
                float g = _f[j], d = g * g - f * f, w = _w[j] * f;
                a *= g * g / MathF.Sqrt(d * d + w * w);
            }
            level[k] = MathF.Pow(a * f / _w[k], .42f) * (k % 2 == 0 ? 1 : -1);
            loudest = Math.Max(loudest, Math.Abs(level[k]));
        }
        for (int k = 0; k < 5; k++)
        {
            float r = MathF.Exp(-MathF.PI * _w[k] / Units.Rate);
            _a1[k] = 2 * r * MathF.Cos(2 * MathF.PI * Math.Min(_f[k], 16000) / Units.Rate);
            _a2[k] = -r * r;
            _b[k] = (1 - r * r) * .5f * level[k] / loudest;
        }
    }

    public float Next(float x)
    {
        float d = x - _x2, sum = 0;
        _x2 = _x1; _x1 = x;
        for (int k = 0; k < 5; k++)
        {
            float y = _b[k] * d + _a1[k] * _y1[k] + _a2[k] * _y2[k];
            _y2[k] = _y1[k]; _y1[k] = y;
            sum += y;
        }
        return sum;
    }
}

/// <summary>Vocal cords: buzz with breath, and for rough throats uneven periods and a growl an octave below.</summary>
struct Cords(float rough, float breath, float press)
{
    float _phase, _uneven = 1, _level = 1;
    bool _odd;
    float _growl;

    public float Next(float hz, ref Dice dice)
    {
        _phase += hz * _uneven / Units.Rate;
        if (_phase >= 1)
        {
            _phase -= 1;
            _odd = !_odd;
            _uneven = 1 + dice.Bipolar() * (.006f + .12f * rough);
            _growl += (dice.Bipolar() - _growl) * .35f;
            _level = (_odd ? 1 - .55f * rough : 1) * (1 + rough * _growl * .8f);
        }
        float soft = Waves.Read(Waves.For(Waves.Cords, hz), _phase);
        float hard = Waves.Read(Waves.For(Waves.Saw, hz), _phase);
        float open = .3f + .7f * MathF.Max(0, 1 - 2 * _phase);
        return (soft + (hard - soft) * press) * _level + dice.Bipolar() * (breath + .25f * rough) * open;
    }
}
