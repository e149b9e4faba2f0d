using Engine.Sound;

namespace Art.Sound;

/// <summary>What is asked of a sound: nothing for an effect, pitch, length and force for a note.</summary>
public readonly record struct Tone(float Hz = 1, float Gate = 0, float Force = 1, float Slide = 0);

/// <summary>How one take differs from the description.</summary>
readonly record struct Tuning(float Pitch, float Time, float Bright);

/// <summary>One source with its pitch, envelope and filters; several layers make a sound.</summary>
sealed class Layer
{
    const int Step = 32;
    static readonly float[] Sine = [.. Enumerable.Range(0, 4097).Select(i => MathF.Sin(i * MathF.Tau / 4096))];

    /// <summary>Overtones of struck things, and how much faster the high ones die.</summary>
    static readonly Dictionary<string, (float[] Ratios, float Dull)> Bodies = new()
    {
        ["bar"] = ([1, 2.76f, 5.4f, 8.93f, 13.3f], .9f),
        ["bell"] = ([.5f, 1, 1.19f, 1.5f, 2, 2.51f, 2.66f, 3.01f, 4.17f], .8f),
        ["glass"] = ([1, 2.32f, 4.25f, 6.63f, 9.38f], .5f),
        ["wood"] = ([1, 2.57f, 4.95f, 7.7f], 1.6f),
        ["skin"] = ([1, 1.59f, 2.14f, 2.3f, 2.65f, 2.92f, 3.5f], .8f),
        ["plate"] = ([1, 1.41f, 1.93f, 2.37f, 2.91f, 3.83f, 4.62f, 5.87f, 7.3f], .6f),
        ["gong"] = ([1, 1.48f, 1.73f, 2.09f, 2.56f, 3.02f, 3.39f, 4.1f, 5.3f], .5f),
    };

    readonly string _source;
    readonly Glide _pitch, _at, _attack, _hold, _decay, _sustain, _release, _shape, _gain, _every, _fall, _rise;
    readonly Glide? _low, _high, _band, _ring, _index, _width;
    readonly Glide _q, _drive, _crush, _ratio, _detune, _bright, _life, _rough, _breath, _press, _size;
    readonly float[] _vibrato, _tremolo, _wobble;
    readonly int _repeat, _voices;
    readonly bool _steep;
    readonly string _say, _body;

    public Layer(IReadOnlyDictionary<string, string> words)
    {
        string Text(string key, string other) => words.GetValueOrDefault(key, other);
        Glide Value(string key, string other) => new(Text(key, other));
        Glide? Optional(string key) => Text(key, "") is { Length: > 0 } v ? new Glide(v) : null;
        float[] Parts(string key) => Text(key, "") is { Length: > 0 } v
            ? [.. v.Split('/').Select(Glide.Number)] : [];

        _source = Text("source", "sine");
        _pitch = Value("pitch", "440");
        _at = Value("at", "0"); _attack = Value("a", ".001"); _hold = Value("h", "0"); _decay = Value("d", ".1");
        _sustain = Value("s", "0"); _release = Value("r", ".04"); _shape = Value("shape", "4.5"); _gain = Value("gain", "0");
        _repeat = (int)Value("rep", "1").First; _every = Value("every", ".1"); _fall = Value("fall", "0"); _rise = Value("rise", "1");
        _low = Optional("lp"); _high = Optional("hp"); _band = Optional("bp"); _ring = Optional("mul");
        _index = Optional("index"); _width = Optional("pw");
        _q = Value("q", ".7"); _drive = Value("drive", "0"); _crush = Value("crush", "0"); _ratio = Value("ratio", "1");
        _detune = Value("detune", "12"); _bright = Value("bright", ".6"); _life = Value("life", "1");
        _rough = Value("rough", "0"); _breath = Value("breath", ".05"); _press = Value("press", ".3"); _size = Value("size", "1");
        _vibrato = Parts("vib"); _tremolo = Parts("trem"); _wobble = Parts("wob");
        _voices = (int)Value("n", "7").First;
        _steep = Text("steep", "") != "";
        _say = Text("say", ""); _body = Text("body", "bar");
        if (!Bodies.ContainsKey(_body)) throw new FormatException("Unknown body " + _body);
    }

    /// <summary>Renders the layer at its own loudness and returns where it starts.</summary>
    public float[] Render(in Tone tone, in Tuning tuning, ref Dice dice, out int offset)
    {
        float note = tone.Hz, chance = dice.Bipolar();
        float Now(Glide c) => c.Start(0, note, 1, 1, chance).At(0);
        offset = (int)(Now(_at) * tuning.Time * Units.Rate);
        float[] sum = Once(tone, tuning, 1, ref dice);
        if (_repeat > 1)
        {
            float at = 0, pitch = 1, gain = 1;
            for (int i = 1; i < _repeat; i++)
            {
                at += _every.Start(0, 1, 1, 1, dice.Bipolar()).At(0) * tuning.Time;
                pitch *= _rise.First;
                gain *= Units.FromDb(_fall.First);
                float[] next = Once(tone, tuning, pitch, ref dice);
                int start = (int)(at * Units.Rate);
                if (start + next.Length > sum.Length) Array.Resize(ref sum, start + next.Length);
                for (int j = 0; j < next.Length; j++) sum[start + j] += next[j] * gain;
            }
        }
        float level = Units.FromDb(Now(_gain) - Math.Max(-70, Loudness.Loudest(sum, .05f)) - 12) * tone.Force;
        for (int i = 0; i < sum.Length; i++) sum[i] *= level;
        return sum;
    }

    float[] Once(in Tone tone, in Tuning tuning, float rise, ref Dice dice)
    {
        float chance = dice.Bipolar(), note = tone.Hz, time = tuning.Time;
        float Now(Glide c) => c.Start(0, note, 1, 1, chance).At(0);
        float attack = Now(_attack) * time, hold = Now(_hold) * time, decay = Now(_decay) * time;
        float sustain = tone.Gate > 0 ? Now(_sustain) : 0, release = Now(_release);
        float length = attack + hold + decay;
        if (tone.Gate > 0) length = sustain > 0 ? tone.Gate + release : Math.Min(length, tone.Gate + release);
        var x = new float[Math.Max(Step, (int)(length * Units.Rate))];
        Gliding Move(Glide c, float scale) => c.Start(length, note, scale, time, chance);

        var pitch = Move(_pitch, tuning.Pitch * rise);
        Source(x, pitch, tone, length, chance, ref dice);
        if (_say != "") Speak(x, length);

        float drive = Now(_drive);
        if (drive > 0)
        {
            float peak = 1e-6f;
            foreach (float v in x) peak = Math.Max(peak, Math.Abs(v));
            for (int i = 0; i < x.Length; i++) x[i] = Units.Saturate(x[i] * drive / peak);
        }

        float bright = tuning.Bright * MathF.Sqrt(tone.Force);
        if (_high != null) Sweep(x, Move(_high, tuning.Bright), Now(_q), 'h');
        if (_low != null) Sweep(x, Move(_low, bright), Now(_q), 'l');
        if (_low != null && _steep) Sweep(x, Move(_low, bright), .7f, 'l');
        if (_band != null) Sweep(x, Move(_band, tuning.Bright), Now(_q), 'b');
        float hold1 = Now(_crush);
        if (hold1 > 0)
        {
            float kept = 0, phase = 1;
            for (int i = 0; i < x.Length; i++)
            {
                if ((phase += hold1 / Units.Rate) >= 1) { phase -= 1; kept = MathF.Round(x[i] * 24) / 24; }
                x[i] = kept;
            }
        }
        if (_ring != null)
        {
            var mul = Move(_ring, 1);
            float phase = 0;
            for (int i = 0; i < x.Length; i++)
            {
                if (i % Step == 0) hold1 = mul.At(i / (float)Units.Rate) / Units.Rate;
                phase += hold1; phase -= (int)phase;
                x[i] *= Waves.Read(Sine, phase);
            }
        }
        if (_tremolo.Length > 1)
        {
            float phase = dice.Unit();
            for (int i = 0; i < x.Length; i++)
            {
                phase += _tremolo[0] / Units.Rate; phase -= (int)phase;
                x[i] *= 1 - _tremolo[1] * (.5f + .5f * Waves.Read(Sine, phase));
            }
        }
        Shape(x, attack, hold, decay, sustain, tone.Gate, release, Now(_shape));
        return x;
    }

    static void Shape(float[] x, float attack, float hold, float decay, float sustain, float gate, float release, float shape)
    {
        int up = (int)(attack * Units.Rate), top = up + (int)(hold * Units.Rate);
        int off = gate > 0 ? (int)(gate * Units.Rate) : int.MaxValue;
        float floor = MathF.Exp(-Math.Max(shape, .02f)), full = 1 / (1 - floor);
        float fall = MathF.Pow(floor, 1 / (decay * Units.Rate)), low = MathF.Pow(.01f, 1 / (release * Units.Rate));
        float e = 1, r = 1;
        for (int i = 0; i < x.Length; i++)
        {
            float v = 1;
            if (i < up) { v = i / (float)up; v = v * v * (3 - 2 * v); }
            else if (i >= top) { e = Math.Max(floor, e * fall); v = sustain + (1 - sustain) * (e - floor) * full; }
            if (i >= off) { r *= low; v *= Math.Max(0, (r - .01f) / .99f); }
            x[i] *= v;
        }
    }

    void Sweep(float[] x, Gliding hz, float q, char kind)
    {
        var filter = new Filter();
        for (int i = 0; i < x.Length; i += Step)
        {
            float t = i / (float)Units.Rate, f = hz.At(t);
            if (_wobble.Length > 1) f *= MathF.Pow(2, _wobble[1] * MathF.Sin(MathF.Tau * _wobble[0] * t));
            filter.Set(f, q);
            int end = Math.Min(i + Step, x.Length);
            if (kind == 'l') for (int j = i; j < end; j++) x[j] = filter.Low(x[j]);
            else if (kind == 'h') for (int j = i; j < end; j++) x[j] = filter.High(x[j]);
            else for (int j = i; j < end; j++) x[j] = filter.Band(x[j]);
        }
    }

    void Speak(float[] x, float length)
    {
        var mouth = new Mouth(_size.First);
        for (int i = 0; i < x.Length; i++)
        {
            if (i % 64 == 0)
            {
                float at = i / (length * Units.Rate) * (_say.Length - 1);
                int v = Math.Min((int)at, _say.Length - 1);
                mouth.Shape(Vowel.Mix(Vowel.Of(_say[v]), Vowel.Of(_say[Math.Min(v + 1, _say.Length - 1)]), at - v));
            }
            x[i] = mouth.Next(x[i]);
        }
    }

    void Source(float[] x, Gliding pitch, in Tone tone, float length, float chance, ref Dice dice)
    {
        var player = new Player(this, pitch, tone.Slide);
        switch (_source)
        {
            case "sine":
                for (int i = 0; i < x.Length; i++) x[i] = Waves.Read(Sine, player.Next(i));
                break;
            case "saw": case "tri":
                var shape = _source == "saw" ? Waves.Saw : Waves.Triangle;
                player.Phase = dice.Unit();
                for (int i = 0; i < x.Length; i++) { float p = player.Next(i); x[i] = Waves.Read(Waves.For(shape, player.Hz), p); }
                break;
            case "pulse":
                var width = (_width ?? new Glide(".5")).Start(length, 1, 1, 1, chance);
                float w = .5f;
                for (int i = 0; i < x.Length; i++)
                {
                    float p = player.Next(i);
                    if (i % Step == 0) w = width.At(i / (float)Units.Rate);
                    var table = Waves.For(Waves.Saw, player.Hz);
                    float other = p + w; other -= (int)other;
                    x[i] = Waves.Read(table, p) - Waves.Read(table, other);
                }
                break;
            case "stack":
                float spread = _detune.First / 1200;
                Span<float> phases = stackalloc float[_voices], tunes = stackalloc float[_voices];
                for (int k = 0; k < _voices; k++)
                {
                    phases[k] = dice.Unit();
                    float side = _voices == 1 ? 0 : 2f * k / (_voices - 1) - 1;
                    tunes[k] = MathF.Pow(2, spread * side * (.8f + .2f * Math.Abs(side)) + dice.Bipolar() * .0006f);
                }
                for (int i = 0; i < x.Length; i++)
                {
                    player.Next(i);
                    var table = Waves.For(Waves.Saw, player.Hz);
                    float sum = 0, step = player.Hz / Units.Rate;
                    for (int k = 0; k < phases.Length; k++)
                    {
                        float p = phases[k] + step * tunes[k];
                        p -= (int)p;
                        phases[k] = p;
                        sum += Waves.Read(table, p);
                    }
                    x[i] = sum;
                }
                break;
            case "fm":
                var depth = (_index ?? new Glide("2")).Start(length, 1, tone.Force, 1, chance);
                float ratio = _ratio.First, mod = 0, index = 0;
                for (int i = 0; i < x.Length; i++)
                {
                    float p = player.Next(i);
                    if (i % Step == 0) index = depth.At(i / (float)Units.Rate) / MathF.Tau;
                    mod += player.Hz * ratio / Units.Rate; mod -= (int)mod;
                    p += index * Waves.Read(Sine, mod) + 64;
                    x[i] = Waves.Read(Sine, p - (int)p);
                }
                break;
            case "noise":
                for (int i = 0; i < x.Length; i++) x[i] = dice.Bipolar();
                break;
            case "pink":
                float a = 0, b = 0, c = 0;
                for (int i = 0; i < x.Length; i++)
                {
                    float n = dice.Bipolar();
                    a = .99765f * a + n * .099f; b = .963f * b + n * .2965f; c = .57f * c + n * 1.0527f;
                    x[i] = (a + b + c + n * .1848f) * .3f;
                }
                break;
            case "brown":
                float walk = 0;
                for (int i = 0; i < x.Length; i++) x[i] = (walk = walk * .996f + dice.Bipolar() * .09f);
                break;
            case "grit": // noise that holds each value for one period: coarse and pitched
                float held = 0, last = 1;
                for (int i = 0; i < x.Length; i++)
                {
                    float p = player.Next(i);
                    if (p < last) held = dice.Bipolar();
                    last = p;
                    x[i] = held;
                }
                break;
            case "crackle": // single grains, pitch = grains per second
                for (int i = 0; i < x.Length; i++)
                {
                    if (i % Step == 0) player.Next(i);
                    x[i] = dice.Unit() * Units.Rate < player.Hz ? dice.Bipolar() * (.3f + dice.Unit()) : 0;
                }
                break;
            case "cords":
                var cords = new Cords(_rough.Start(0, 1, 1, 1, chance).At(0), _breath.First, _press.First);
                for (int i = 0; i < x.Length; i++) { player.Next(i); x[i] = cords.Next(player.Hz, ref dice); }
                break;
            case "hit": Struck(x, ref player, ref dice); break;
            case "pluck": Plucked(x, ref player, tone.Force, ref dice); break;
            default: throw new FormatException("Unknown source " + _source);
        }
    }

    void Struck(float[] x, ref Player player, ref Dice dice)
    {
        var (ratios, dull) = Bodies[_body];
        float life = _life.First;
        Span<float> re = stackalloc float[ratios.Length], im = stackalloc float[ratios.Length], keep = stackalloc float[ratios.Length];
        Span<float> cos = stackalloc float[ratios.Length], sin = stackalloc float[ratios.Length];
        for (int k = 0; k < ratios.Length; k++)
        {
            re[k] = MathF.Pow(ratios[k], _bright.First - 1.2f) * (.75f + .5f * dice.Unit());
            keep[k] = MathF.Pow(.001f, MathF.Pow(Math.Max(1, ratios[k]), dull) / (life * Units.Rate));
        }
        for (int i = 0; i < x.Length; i++)
        {
            player.Next(i);
            if (i % Step == 0)
                for (int k = 0; k < ratios.Length; k++)
                {
                    float f = player.Hz * ratios[k], w = MathF.Tau * f / Units.Rate;
                    if (f > 18000) re[k] = im[k] = 0;
                    cos[k] = MathF.Cos(w) * keep[k]; sin[k] = MathF.Sin(w) * keep[k];
                }
            float sum = 0;
            for (int k = 0; k < ratios.Length; k++)
            {
                float r = re[k] * cos[k] - im[k] * sin[k];
                im[k] = re[k] * sin[k] + im[k] * cos[k];
                re[k] = r;
                sum += im[k];
            }
            x[i] = sum;
        }
    }

    /// <summary>A string: noise of one period runs round a delay line and loses its treble on the way.</summary>
    void Plucked(float[] x, ref Player player, float force, ref Dice dice)
    {
        const int size = 4096;
        player.Next(0);
        float hz = Math.Max(player.Hz, 25), soft = Math.Clamp(1 - _bright.First * (.6f + .4f * force), .02f, .95f);
        int period = (int)(Units.Rate / hz), pick = Math.Max(1, (int)(period * .17f));
        var line = new float[size];
        var burst = new float[period];
        float smooth = 0, mean = 0;
        for (int i = 0; i < period; i++)
        {
            float wanted = .55f * dice.Bipolar() + (i < pick ? (float)i / pick : (float)(period - i) / (period - pick)) - .5f;
            smooth += (wanted - smooth) * (1 - soft * .8f);
            mean += burst[i] = smooth;
        }
        for (int i = 0; i < period; i++) line[i] = burst[i] - burst[(i + period - pick) % period] * .7f - mean / period * .3f;
        float damp = .04f + .42f * soft, life = _life.First, past = 0, keep = 0;
        for (int i = 0; i < x.Length; i++)
        {
            player.Next(i);
            if (i % Step == 0) keep = MathF.Pow(.001f, 1 / (Math.Max(player.Hz, 25) * life));
            float delay = Units.Rate / Math.Max(player.Hz, 25) - damp;
            int write = i + period;
            float at = write - delay;
            int n = (int)MathF.Floor(at);
            float f = at - n;
            float p0 = line[(n - 1) & (size - 1)], p1 = line[n & (size - 1)], p2 = line[(n + 1) & (size - 1)], p3 = line[(n + 2) & (size - 1)];
            float v = p1 + f * (.5f * (p2 - p0) + f * (p0 - 2.5f * p1 + 2 * p2 - .5f * p3 + f * (1.5f * (p1 - p2) + .5f * (p3 - p0))));
            float y = (v * (1 - damp) + past * damp) * keep;
            past = v;
            line[write & (size - 1)] = y;
            x[i] = y;
        }
    }

    /// <summary>Runs the phase of an oscillator along its pitch curve, with vibrato and slide.</summary>
    struct Player(Layer layer, Gliding pitch, float slide)
    {
        public float Phase, Hz;
        float _from, _to;

        public float Next(int i)
        {
            if (i % Step == 0)
            {
                _from = i == 0 ? At(0) : _to;
                _to = At((i + Step) / (float)Units.Rate);
            }
            Hz = _from + (_to - _from) * (i % Step) / Step;
            Phase += Hz / Units.Rate;
            return Phase -= (int)Phase;
        }

        readonly float At(float t)
        {
            float hz = pitch.At(t);
            if (slide != 0) hz *= MathF.Pow(2, slide / 12 * MathF.Exp(-t * 32));
            var v = layer._vibrato;
            if (v.Length > 1)
            {
                float grown = v.Length > 2 ? Math.Clamp((t - v[2]) * 4, 0, 1) : 1;
                hz *= MathF.Pow(2, v[1] / 12 * grown * MathF.Sin(MathF.Tau * v[0] * t));
            }
            return hz;
        }
    }
}
