/*
 * Fills a buffer with the raw sound of one note, by the source that the layer names. Source makes
 * one Player for the note and hands it to the method for that source, which asks it for phase and
 * frequency as the samples go by. Slower values, such as widths and decay factors, are renewed
 * only when i is a multiple of Step, which saves work in the inner loops. Dice and Player go by
 * reference, so draws and phase carry on in the caller's own variables.
 */
using Theatre.Sound;

namespace Art.Sound;

/// <summary>What a layer is made of, before its filters and its envelope: one method for each source.</summary>
sealed partial class Layer
{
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

    void Source(float[] x, Gliding pitch, in Tone tone, float length, float chance, ref Dice dice)
    {
        var player = new Player(this, pitch, tone.Slide);
        switch (sourceName)
        {
            case "sine": for (var i = 0; i < x.Length; i++) x[i] = Waves.Read(Sine, player.Next(i)); break;
            case "saw": Wave(x, Waves.Saw, ref player, ref dice); break;
            case "tri": Wave(x, Waves.Triangle, ref player, ref dice); break;
            case "pulse": Pulse(x, (widthValue ?? new Glide(".5")).Start(length, 1, 1, 1, chance), ref player); break;
            case "stack": Stack(x, ref player, ref dice); break;
            case "fm": Modulated(x, (indexValue ?? new Glide("2")).Start(length, 1, tone.Force, 1, chance), ref player); break;
            case "noise": for (var i = 0; i < x.Length; i++) x[i] = dice.Sway(); break;
            case "pink": Pink(x, ref dice); break;
            case "brown": Brown(x, ref dice); break;
            case "grit": Grit(x, ref player, ref dice); break;
            case "crackle": Crackle(x, ref player, ref dice); break;
            case "cords": Sung(x, new Cords(roughValue.Start(0, 1, 1, 1, chance).At(0), breathValue.First, pressValue.First), ref player, ref dice); break;
            case "hit": Struck(x, ref player, ref dice); break;
            case "pluck": Plucked(x, ref player, tone.Force, ref dice); break;
            default: throw new FormatException($"unknown source \"{sourceName}\"");
        }
    }

    static void Wave(float[] x, float[][] shape, ref Player player, ref Dice dice)
    {
        // The phase is drawn before the first Next, so that notes do not all start at the same
        // point of the wave.
        player.Phase = dice.Next();
        for (var i = 0; i < x.Length; i++)
        {
            var p = player.Next(i);
            // The table is chosen again for each sample because the pitch may glide. 440 Hz gets
            // level 8, which holds 44 harmonics and is good up to about 452 Hz.
            x[i] = Waves.Read(Waves.For(shape, player.Hz), p);
        }
    }

    /// <summary>Two saws, one taken from the other: the distance between them is the pulse's width.</summary>
    static void Pulse(float[] x, Gliding width, ref Player player)
    {
        var w = .5f;
        for (var i = 0; i < x.Length; i++)
        {
            var p = player.Next(i);
            if (i % Step == 0) w = width.At(i / (float)Units.Rate);
            var table = Waves.For(Waves.Saw, player.Hz);
            var other = p + w;
            other -= (int)other;
            // Harmonic k vanishes where k * w is whole: a width of .5 leaves the odd ones, a
            // square wave, and a width of 0 leaves silence.
            x[i] = Waves.Read(table, p) - Waves.Read(table, other);
        }
    }

    /// <summary>Many saws, each a little out of tune.</summary>
    void Stack(float[] x, ref Player player, ref Dice dice)
    {
        // From cents to octaves, as the tuning below is a power of two.
        var spread = detuneValue.First / 1200;
        Span<float> phases = stackalloc float[voiceCount], tunes = stackalloc float[voiceCount];
        for (var k = 0; k < voiceCount; k++)
        {
            phases[k] = dice.Next();
            // Runs evenly from -1 to 1; five voices get -1, -.5, 0, .5, 1. A single voice would
            // divide 0 by 0.
            var side = voiceCount == 1 ? 0 : 2f * k / (voiceCount - 1) - 1;
            // The bracket draws inner voices towards the middle: side .5 becomes .45, while 1
            // stays 1. The small random part keeps the beating from being regular.
            tunes[k] = MathF.Pow(2, spread * side * (.8f + .2f * Math.Abs(side)) + dice.Sway() * .0006f);
        }
        for (var i = 0; i < x.Length; i++)
        {
            player.Next(i);
            var table = Waves.For(Waves.Saw, player.Hz);
            float sum = 0, step = player.Hz / Units.Rate;
            for (var k = 0; k < phases.Length; k++)
            {
                var p = phases[k] + step * tunes[k];
                p -= (int)p;
                phases[k] = p;
                sum += Waves.Read(table, p);
            }
            x[i] = sum;
        }
    }

    /// <summary>One sine bends the phase of another.</summary>
    void Modulated(float[] x, Gliding depth, ref Player player)
    {
        float ratio = ratioValue.First, mod = 0, index = 0;
        for (var i = 0; i < x.Length; i++)
        {
            var p = player.Next(i);
            // The depth is given in radians and the tables count in periods, so 2 becomes about
            // .32.
            if (i % Step == 0) index = depth.At(i / (float)Units.Rate) / MathF.Tau;
            mod += player.Hz * ratio / Units.Rate;
            mod -= (int)mod;
            // The 64 keeps the phase positive, since the cast below cuts towards zero and a
            // negative rest would read outside the table. It holds while the bend stays below 64
            // periods.
            p += index * Waves.Read(Sine, mod) + 64;
            x[i] = Waves.Read(Sine, p - (int)p);
        }
    }

    static void Pink(float[] x, ref Dice dice)
    {
        // Three low passes of different speed, fed by the same noise. Their gains at the bottom
        // are about 42, 8 and 2.4, so one takes over from the next and the sum falls gently
        // towards the treble.
        float a = 0, b = 0, c = 0;
        for (var i = 0; i < x.Length; i++)
        {
            var n = dice.Sway();
            (a, b, c) = (.99765f * a + n * .099f, .963f * b + n * .2965f, .57f * c + n * 1.0527f);
            x[i] = (a + b + c + n * .1848f) * .3f;
        }
    }

    static void Brown(float[] x, ref Dice dice)
    {
        float walk = 0;
        // The factor .996 pulls the walk back to zero, so it cannot drift away: even a steady
        // input of 1 would settle at 22.5.
        for (var i = 0; i < x.Length; i++) x[i] = walk = walk * .996f + dice.Sway() * .09f;
    }

    /// <summary>Noise that holds each value for one period: coarse and pitched.</summary>
    static void Grit(float[] x, ref Player player, ref Dice dice)
    {
        // A phase smaller than the last one means a new period. Starting from 1 makes the first
        // sample draw a value too.
        float held = 0, last = 1;
        for (var i = 0; i < x.Length; i++)
        {
            var p = player.Next(i);
            if (p < last) held = dice.Sway();
            last = p;
            x[i] = held;
        }
    }

    /// <summary>Single grains; the pitch says how many in a second.</summary>
    static void Crackle(float[] x, ref Player player, ref Dice dice)
    {
        for (var i = 0; i < x.Length; i++)
        {
            // Only the frequency is needed here, not the phase, so the player need not be asked
            // for each sample.
            if (i % Step == 0) player.Next(i);
            x[i] = dice.Next() * Units.Rate < player.Hz ? dice.Sway() * (.3f + dice.Next()) : 0;
        }
    }

    static void Sung(float[] x, Cords cords, ref Player player, ref Dice dice)
    {
        for (var i = 0; i < x.Length; i++)
        {
            // The phase is dropped; Cords gets just the frequency.
            player.Next(i);
            x[i] = cords.Next(player.Hz, ref dice);
        }
    }

    /// <summary>
    /// Each overtone is a point (re, im) that turns and shrinks with each sample, and im is what
    /// sounds. As im starts at 0, the stroke begins without a click.
    /// </summary>
    void Struck(float[] x, ref Player player, ref Dice dice)
    {
        var (ratios, dull) = Bodies[bodyName];
        var life = lifeValue.First;
        Span<float> re = stackalloc float[ratios.Length], im = stackalloc float[ratios.Length], keep = stackalloc float[ratios.Length];
        Span<float> cos = stackalloc float[ratios.Length], sin = stackalloc float[ratios.Length];
        for (var k = 0; k < ratios.Length; k++)
        {
            // At brightness 1.2 the overtones start about equally strong; at .2 they fall as 1 /
            // ratio.
            re[k] = MathF.Pow(ratios[k], brightValue.First - 1.2f) * (.75f + .5f * dice.Next());
            // The fundamental falls to a thousandth (-60 dB) in life seconds. For "bar", 2.76 to
            // the power .9 is about 2.5, so that overtone dies 2.5 times as fast. Ratios below 1
            // count as 1 and do not ring longer.
            keep[k] = MathF.Pow(.001f, MathF.Pow(Math.Max(1, ratios[k]), dull) / (life * Units.Rate));
        }
        for (var i = 0; i < x.Length; i++)
        {
            player.Next(i);
            if (i % Step == 0)
                for (var k = 0; k < ratios.Length; k++)
                {
                    float f = player.Hz * ratios[k], w = MathF.Tau * f / Units.Rate;
                    // Overtones this high are silenced before they can fold back. They stay silent
                    // for the rest of the note, even if the pitch falls again.
                    if (f > 18000) re[k] = im[k] = 0;
                    cos[k] = MathF.Cos(w) * keep[k]; sin[k] = MathF.Sin(w) * keep[k];
                }
            float sum = 0;
            for (var k = 0; k < ratios.Length; k++)
            {
                // Kept aside, because the next line still needs the old re.
                var r = re[k] * cos[k] - im[k] * sin[k];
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
        // A power of two, so that & (size - 1) wraps positions, negative ones too. The longest
        // period, Rate / 25, has to fit in.
        const int size = 4096;
        // Sets the frequency before the first period is measured.
        player.Next(0);
        // A harder stroke is brighter: at brightness .5, force 1 gives .5 and force .5 gives .6.
        float hz = Math.Max(player.Hz, 25), soft = Math.Clamp(1 - brightValue.First * (.6f + .4f * force), .02f, .95f);
        int period = (int)(Units.Rate / hz), pick = Math.Max(1, (int)(period * .17f));
        var line = new float[size];
        var burst = new float[period];
        float smooth = 0, mean = 0;
        for (var i = 0; i < period; i++)
        {
            // The shape of a string pulled up at 17% of its length, roughened with noise.
            var wanted = .55f * dice.Sway() + (i < pick ? (float)i / pick : (float)(period - i) / (period - pick)) - .5f;
            smooth += (wanted - smooth) * (1 - soft * .8f);
            mean += burst[i] = smooth;
        }
        // Taking off .7 of the burst, shifted by pick, weakens the overtones that have a node
        // there. It leaves .3 of the mean, which goes too, or it would circle in the line as an
        // offset.
        for (var i = 0; i < period; i++) line[i] = burst[i] - burst[(i + period - pick) % period] * .7f - mean / period * .3f;
        float damp = .04f + .42f * soft, life = lifeValue.First, past = 0, keep = 0;
        for (var i = 0; i < x.Length; i++)
        {
            player.Next(i);
            // The loop runs hz * life times in life seconds, and the product of all passes is
            // .001. 200 Hz and 2 seconds make 400 passes of about .983.
            if (i % Step == 0) keep = MathF.Pow(.001f, 1 / (Math.Max(player.Hz, 25) * life));
            // The averaging below delays low tones by damp samples, so the line is read that much
            // shorter to stay in tune.
            var delay = Units.Rate / Math.Max(player.Hz, 25) - damp;
            var write = i + period;
            var at = write - delay;
            var n = (int)MathF.Floor(at);
            var f = at - n;
            float p0 = line[(n - 1) & (size - 1)], p1 = line[n & (size - 1)], p2 = line[(n + 1) & (size - 1)], p3 = line[(n + 2) & (size - 1)];
            // A cubic through four neighbours reads between samples; a straight line would dull
            // the treble on each pass.
            var v = p1 + f * (.5f * (p2 - p0) + f * (p0 - 2.5f * p1 + 2 * p2 - .5f * p3 + f * (1.5f * (p1 - p2) + .5f * (p3 - p0))));
            var y = (v * (1 - damp) + past * damp) * keep;
            // Keeps the value before damping, so the averaging spans just two samples and does not
            // feed on itself.
            past = v;
            line[write & (size - 1)] = y;
            x[i] = y;
        }
    }
}
