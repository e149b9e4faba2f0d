/*
 * Turns a dictionary of text settings into one layer of a synthesised sound. The constructor
 * parses the words into readonly fields, and all variation between renders comes in through Tone,
 * Tuning and the dice. Render builds the sound from one or more strikes, each made by Once, and
 * then sets the loudness of their sum. Within a strike the source fills a buffer, and every later
 * stage changes that buffer in place, with the envelope last. Curves count their time from the
 * start of the strike, so a repeat runs through them afresh.
 */
using Theatre.Sound;

namespace Art.Sound;

/// <summary>What is asked of a sound: nothing for an effect, pitch, length and force for a note.</summary>
public readonly record struct Tone(float Hz = 1, float Gate = 0, float Force = 1, float Slide = 0);

/// <summary>How one take differs from the description.</summary>
readonly record struct Tuning(float Pitch, float Time, float Bright);

/// <summary>One source with its pitch, envelope and filters; several layers make a sound.</summary>
sealed partial class Layer
{
    /// <summary>
    /// Samples between two readings of a curve. Reading pitch and filter curves for each sample
    /// would cost a power and a sine every time.
    /// </summary>
    const int Step = 32;
    /// <summary>
    /// One turn in 4096 steps, plus a last entry that closes the turn.
    /// </summary>
    static readonly float[] Sine = [.. Enumerable.Range(0, 4097).Select(i => MathF.Sin(i * MathF.Tau / 4096))];

    readonly string sourceName;
    readonly Glide pitchValue, atValue, attackValue, holdValue, decayValue, sustainValue, releaseValue, shapeValue, gainValue, everyValue, fallValue, riseValue;
    readonly Glide? lowValue, highValue, bandValue, ringValue, indexValue, widthValue;
    readonly Glide qValue, driveValue, crushValue, ratioValue, detuneValue, brightValue, lifeValue, roughValue, breathValue, pressValue, sizeValue;
    readonly float[] vibrato, tremolo, wobble;
    readonly int repeats, voiceCount;
    readonly bool steep;
    readonly string vowels, bodyName;

    public Layer(IReadOnlyDictionary<string, string> words)
    {
        string Text(string key, string other) => words.GetValueOrDefault(key, other);
        Glide Value(string key, string other) => new(Text(key, other));
        // An empty text counts as a missing word and gives null, which Once takes as "leave this
        // filter or ring stage out".
        Glide? Optional(string key) => Text(key, "") is { Length: > 0 } v ? new Glide(v) : null;
        // "5/.3" becomes [5, .3]. Vibrato, tremolo and wobble need at least two numbers; with
        // fewer they stay off.
        float[] Parts(string key) => Text(key, "") is { Length: > 0 } v
            ? [.. v.Split('/').Select(SourceText.Number)] : [];

        sourceName = Text("source", "sine");
        pitchValue = Value("pitch", "440");
        atValue = Value("at", "0"); attackValue = Value("a", ".001"); holdValue = Value("h", "0"); decayValue = Value("d", ".1");
        sustainValue = Value("s", "0"); releaseValue = Value("r", ".04"); shapeValue = Value("shape", "4.5"); gainValue = Value("gain", "0");
        repeats = (int)Value("rep", "1").First; everyValue = Value("every", ".1"); fallValue = Value("fall", "0"); riseValue = Value("rise", "1");
        lowValue = Optional("lp"); highValue = Optional("hp"); bandValue = Optional("bp"); ringValue = Optional("mul");
        indexValue = Optional("index"); widthValue = Optional("pw");
        qValue = Value("q", ".7"); driveValue = Value("drive", "0"); crushValue = Value("crush", "0"); ratioValue = Value("ratio", "1");
        detuneValue = Value("detune", "12"); brightValue = Value("bright", ".6"); lifeValue = Value("life", "1");
        roughValue = Value("rough", "0"); breathValue = Value("breath", ".05"); pressValue = Value("press", ".3"); sizeValue = Value("size", "1");
        vibrato = Parts("vib"); tremolo = Parts("trem"); wobble = Parts("wob");
        voiceCount = (int)Value("n", "7").First;
        steep = Text("steep", "") != "";
        vowels = Text("say", ""); bodyName = Text("body", "bar");
        // Checked whatever the source is, so a misspelt body fails on construction and not in the
        // middle of a render.
        if (!Bodies.ContainsKey(bodyName)) throw new FormatException($"unknown body \"{bodyName}\"");
    }

    /// <summary>Renders the layer at its own loudness and returns where it starts.</summary>
    public float[] Render(in Tone tone, in Tuning tuning, ref Dice dice, out int offset)
    {
        // One draw serves both the start time and the gain; the strikes draw their own from the
        // same dice.
        float note = tone.Hz, chance = dice.Sway();
        float Now(Glide c) => c.Start(0, note, 1, 1, chance).At(0);
        // The start is only reported, in samples; the returned array holds no silence for it.
        offset = (int)(Now(atValue) * tuning.Time * Units.Rate);
        var sum = Once(tone, tuning, 1, ref dice);
        if (repeats > 1)
        {
            // Pitch and gain build up from strike to strike: with rise .5 and fall -6 the third
            // strike has a quarter of the pitch and is 12 dB down.
            float at = 0, pitch = 1, gain = 1;
            for (var i = 1; i < repeats; i++)
            {
                // Counted from start to start with a new draw for each gap, so long strikes
                // overlap and add up.
                at += everyValue.Start(0, 1, 1, 1, dice.Sway()).At(0) * tuning.Time;
                pitch *= riseValue.First;
                gain *= Units.FromDb(fallValue.First);
                var next = Once(tone, tuning, pitch, ref dice);
                var start = (int)(at * Units.Rate);
                if (start + next.Length > sum.Length) Array.Resize(ref sum, start + next.Length);
                for (var j = 0; j < next.Length; j++) sum[start + j] += next[j] * gain;
            }
        }
        // Brings the loudest 50 ms to 12 dB below the wanted gain: gain 0 and a measured -20 dB
        // give +8 dB. The floor of -70 keeps near silence from being raised without limit. Force
        // comes after the measuring, which would otherwise cancel it.
        var level = Units.FromDb(Now(gainValue) - Math.Max(-70, Loudness.Loudest(sum, .05f)) - 12) * tone.Force;
        for (var i = 0; i < sum.Length; i++) sum[i] *= level;
        return sum;
    }

    float[] Once(in Tone tone, in Tuning tuning, float rise, ref Dice dice)
    {
        float chance = dice.Sway(), note = tone.Hz, time = tuning.Time;
        float Now(Glide c) => c.Start(0, note, 1, 1, chance).At(0);
        float attack = Now(attackValue) * time, hold = Now(holdValue) * time, decay = Now(decayValue) * time;
        float sustain = tone.Gate > 0 ? Now(sustainValue) : 0, release = Now(releaseValue);
        var length = attack + hold + decay;
        // A held note lasts until gate plus release if it sustains; otherwise it may end sooner.
        // With attack .01, decay .1, gate .5 and release .04 that is .54 s with sustain and .11 s
        // without.
        if (tone.Gate > 0) length = sustain > 0 ? tone.Gate + release : Math.Min(length, tone.Gate + release);
        var x = new float[Math.Max(Step, (int)(length * Units.Rate))];
        Gliding Move(Glide c, float scale) => c.Start(length, note, scale, time, chance);

        var pitch = Move(pitchValue, tuning.Pitch * rise);
        Source(x, pitch, tone, length, chance, ref dice);
        if (vowels != "") Speak(x, length);

        var drive = Now(driveValue);
        if (drive > 0)
        {
            // Scaling by the peak makes the distortion depend on drive and not on how loud the
            // source is. The tiny start value avoids dividing by zero on silence.
            var peak = 1e-6f;
            foreach (var v in x) peak = Math.Max(peak, Math.Abs(v));
            for (var i = 0; i < x.Length; i++) x[i] = Units.Saturate(x[i] * drive / peak);
        }

        // Softer notes are duller: a force of .25 halves the scale given to the low-pass. The
        // other filters don't follow force.
        var bright = tuning.Bright * MathF.Sqrt(tone.Force);
        if (highValue != null) Sweep(x, Move(highValue, tuning.Bright), Now(qValue), 'h');
        if (lowValue != null) Sweep(x, Move(lowValue, bright), Now(qValue), 'l');
        // The second pass has a fixed q, so the resonance set by q isn't applied twice.
        if (lowValue != null && steep) Sweep(x, Move(lowValue, bright), .7f, 'l');
        if (bandValue != null) Sweep(x, Move(bandValue, tuning.Bright), Now(qValue), 'b');
        var crush = Now(crushValue);
        if (crush > 0)
        {
            // Starting at 1 takes the first sample at once. A crush of a tenth of the sample rate
            // then holds each value for ten samples, rounded to steps of 1/24.
            float kept = 0, phase = 1;
            for (var i = 0; i < x.Length; i++)
            {
                if ((phase += crush / Units.Rate) >= 1) { phase -= 1; kept = MathF.Round(x[i] * 24) / 24; }
                x[i] = kept;
            }
        }
        if (ringValue != null)
        {
            var mul = Move(ringValue, 1);
            float phase = 0, turn = 0;
            for (var i = 0; i < x.Length; i++)
            {
                if (i % Step == 0) turn = mul.At(i / (float)Units.Rate) / Units.Rate;
                phase += turn; phase -= (int)phase;
                x[i] *= Waves.Read(Sine, phase);
            }
        }
        if (tremolo.Length > 1)
        {
            var phase = dice.Next();
            for (var i = 0; i < x.Length; i++)
            {
                phase += tremolo[0] / Units.Rate; phase -= (int)phase;
                // The gain swings between 1 - depth and 1, so tremolo only ever lowers: depth .4
                // gives .6 to 1.
                x[i] *= 1 - tremolo[1] * (.5f + .5f * Waves.Read(Sine, phase));
            }
        }
        Shape(x, attack, hold, decay, sustain, tone.Gate, release, Now(shapeValue));
        return x;
    }

    static void Shape(float[] x, float attack, float hold, float decay, float sustain, float gate, float release, float shape)
    {
        int up = (int)(attack * Units.Rate), top = up + (int)(hold * Units.Rate);
        var off = gate > 0 ? (int)(gate * Units.Rate) : int.MaxValue;
        // The decay falls exponentially from 1 to floor, and full stretches that range to end
        // exactly at the sustain level. With shape 4.5 and no sustain, .095 is left halfway. The
        // minimum of .02 keeps 1 - floor above zero.
        float floor = MathF.Exp(-Math.Max(shape, .02f)), full = 1 / (1 - floor);
        // A decay or release of zero gives a factor of 0, so that stage is over at its first
        // sample.
        float fall = MathF.Pow(floor, 1 / (decay * Units.Rate)), low = MathF.Pow(.01f, 1 / (release * Units.Rate));
        float e = 1, r = 1;
        for (var i = 0; i < x.Length; i++)
        {
            float v = 1;
            // Flat at both ends, so the attack starts and meets the hold without a corner.
            if (i < up) { v = i / (float)up; v = v * v * (3 - 2 * v); }
            else if (i >= top) { e = Math.Max(floor, e * fall); v = sustain + (1 - sustain) * (e - floor) * full; }
            // Multiplies whatever the envelope has reached, so a gate that ends during attack or
            // decay makes no jump. Taking off .01 lets the release arrive at true zero.
            if (i >= off) { r *= low; v *= Math.Max(0, (r - .01f) / .99f); }
            x[i] *= v;
        }
    }

    /// <summary>
    /// One filter keeps its state across the whole buffer while its frequency is renewed every Step
    /// samples. Wobble depth is in octaves: 1 swings between half and double. A kind other than 'l'
    /// or 'h' means band-pass.
    /// </summary>
    void Sweep(float[] x, Gliding hz, float q, char kind)
    {
        var filter = new Filter();
        for (var i = 0; i < x.Length; i += Step)
        {
            float t = i / (float)Units.Rate, f = hz.At(t);
            if (wobble.Length > 1) f *= MathF.Pow(2, wobble[1] * MathF.Sin(MathF.Tau * wobble[0] * t));
            filter.Set(f, q);
            var end = Math.Min(i + Step, x.Length);
            if (kind == 'l') for (var j = i; j < end; j++) x[j] = filter.Low(x[j]);
            else if (kind == 'h') for (var j = i; j < end; j++) x[j] = filter.High(x[j]);
            else for (var j = i; j < end; j++) x[j] = filter.Band(x[j]);
        }
    }

    void Speak(float[] x, float length)
    {
        var mouth = new Mouth(sizeValue.First);
        for (var i = 0; i < x.Length; i++)
        {
            if (i % 64 == 0)
            {
                // Spreads the letters evenly over the strike: with three letters, a quarter of the
                // way gives .5, halfway between the first two. The last letter blends with itself.
                var at = i / (length * Units.Rate) * (vowels.Length - 1);
                var v = Math.Min((int)at, vowels.Length - 1);
                mouth.Shape(Vowel.Mix(Vowel.Of(vowels[v]), Vowel.Of(vowels[Math.Min(v + 1, vowels.Length - 1)]), at - v));
            }
            x[i] = mouth.Next(x[i]);
        }
    }

    /// <summary>Runs the phase of an oscillator along its pitch curve, with vibrato and slide.</summary>
    struct Player(Layer layer, Gliding pitch, float slide)
    {
        public float Phase, Hz;
        float from, to;

        /// <summary>
        /// Needs i to count up from 0 without gaps, because each step begins at the value where the
        /// last one ended. Returns the phase in turns, already moved on by this sample.
        /// </summary>
        public float Next(int i)
        {
            if (i % Step == 0)
            {
                from = i == 0 ? At(0) : to;
                to = At((i + Step) / (float)Units.Rate);
            }
            Hz = from + (to - from) * (i % Step) / Step;
            Phase += Hz / Units.Rate;
            return Phase -= (int)Phase;
        }

        readonly float At(float t)
        {
            var hz = pitch.At(t);
            // Slide is in semitones and dies away quickly: -12 starts an octave low, and after
            // 1/32 s about 4.4 semitones remain.
            if (slide != 0) hz *= MathF.Pow(2, slide / 12 * MathF.Exp(-t * 32));
            var v = layer.vibrato;
            if (v.Length > 1)
            {
                // The optional third number delays the vibrato, which then grows for a quarter of
                // a second: .3 means none until .3 s and full depth at .55 s.
                var grown = v.Length > 2 ? Math.Clamp((t - v[2]) * 4, 0, 1) : 1;
                hz *= MathF.Pow(2, v[1] / 12 * grown * MathF.Sin(MathF.Tau * v[0] * t));
            }
            return hz;
        }
    }
}
