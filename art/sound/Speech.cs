/*
 * Render turns one line into samples. Plan first lays out frames, the states of the throat at
 * given times, for all syllables; then the loop walks through the samples in blocks of 64, asks
 * the plan for the state at each block's end and glides towards it. Cords and noise feed the
 * mouth, while a separate filter makes the hiss. Last come the level, the voice's patch and its
 * finish. Plan.At only moves forward, so the blocks have to be rendered in order.
 */
using Theatre.Sound;

namespace Art.Sound;

/// <summary>Gives a line of <see cref="Babble"/> a throat: cords, tongue and lips move through each syllable.</summary>
public static class Speech
{
    public static float[] Render(Line line)
    {
        var voice = line.Voice;
        float Mood(string key) => line.Mood?.Number(key, 1) ?? 1;

        // Seeded by speaker and text, so the same line gets the same noise again; self hangs on
        // the speaker alone, so a stranger keeps one pitch through all lines.
        var dice = new Dice(line.Speaker + line.Text, 0);
        var self = new Dice(line.Speaker, 7);
        var own = line.Stranger ? 1 + .35f * self.Sway() : 1; // strangers differ by name
        // A higher stranger gets a smaller mouth: own = 1.21 raises the pitch by 21% and divides
        // the size by 1.1.
        var size = voice.Number("size", 1) * (line.Stranger ? 1 / MathF.Sqrt(own) : 1);
        var plan = new Plan(line.Syllables, voice.Number("pitch", 130) * own * Mood("pitch"), voice.Number("range", 5) * Mood("range"));

        var x = new float[Units.Samples(line.Spoken)];
        var cords = new Cords(voice.Number("rough", 0), voice.Number("breath", 0), Math.Min(1, voice.Number("press", .3f) * Mood("press")));
        var mouth = new Mouth(size);
        var hiss = new Filter();
        Frame from = default, to = default;
        for (var i = 0; i < x.Length; i++)
        {
            if (i % 64 == 0)
            {
                // The block starts where the last one ended, which avoids clicks and saves asking
                // the plan for an earlier time, which it can't answer.
                from = i == 0 ? plan.At(0) : to;
                to = plan.At((i + 64) / (float)Units.Rate);
                mouth.Shape(from.Shape);
                hiss.Set(from.HissHz / MathF.Sqrt(size), 1.1f);
            }
            // Pitch and levels glide within the block, at i = 96 by u = .5; the mouth's shape and
            // the hiss filter move only once a block.
            var u = i % 64 / 64f;
            // The dice go in by ref, so whatever the cords draw moves the same sequence that air
            // is drawn from. Changing the order of the two calls changes the sound.
            float buzz = cords.Next(from.Hz + (to.Hz - from.Hz) * u, ref dice), air = dice.Sway();
            x[i] = mouth.Next(buzz * (from.Voice + (to.Voice - from.Voice) * u) + air * (from.Breath + (to.Breath - from.Breath) * u))
                + .22f * hiss.Band(air) * (from.Hiss + (to.Hiss - from.Hiss) * u);
        }
        // Brings the loudest stretch to -12 dB: a line measured at -20 gets +8, one at -5 gets -7.
        // The patch's extra note is added later and doesn't shift this level.
        var level = Units.FromDb(-12 - Loudness.Loudest(x, .05f));
        for (var i = 0; i < x.Length; i++) x[i] *= level;
        var patch = new Patch(voice);
        var extra = patch.Note(line.Speaker, 0, new Tone(1));
        for (var i = 0; i < Math.Min(extra.Length, x.Length); i++) x[i] += extra[i];
        return patch.Finish(x, line.Seconds);
    }

    /// <summary>What the throat does at one moment.</summary>
    readonly record struct Frame(float Time, Vowel Shape, float Voice, float Breath, float Hiss, float HissHz, float Hz);

    /// <summary>
    /// The constructor appends frames through Speak and Add, which read time, rise and tone as they
    /// stand, so these are set before each call. Afterwards At reads the list with next as its
    /// cursor.
    /// </summary>
    sealed class Plan
    {
        readonly List<Frame> frames = [];
        readonly float pitch, range;
        float time, rise, tone;
        int next;

        public Plan(IReadOnlyList<Syllable> syllables, float pitch, float range)
        {
            (this.pitch, this.range) = (pitch, range);
            foreach (var syllable in syllables)
            {
                time = syllable.At;
                rise = syllable.Rise;
                var first = frames.Count;
                Speak(syllable.Sound, syllable.Length, syllable.EndsPhrase);
                // Hurried syllables have no room for all their sounds: squeeze them, so that the line keeps its time.
                var squeeze = syllable.Length / Math.Max(syllable.Length, time - syllable.At);
                // A syllable of .2 s whose sounds took .25 s has squeeze .8, so a frame .1 s after
                // its start moves to .08 s. Only frames from first on are touched.
                if (squeeze < 1)
                    for (var i = first; i < frames.Count; i++) frames[i] = frames[i] with { Time = syllable.At + (frames[i].Time - syllable.At) * squeeze };
                // Back to the syllable's planned end, wherever its sounds stopped, so the closing
                // frame fades the voice out from there.
                time = syllable.At + syllable.Length;
                if (syllable.EndsPhrase) Add(.02f, frames[^1].Shape, 0);
            }
        }

        /// <summary>
        /// Splits the word at its first run of vowels, so "tan" becomes "t", "a", "n". A word
        /// without vowels is all start and gets "@" as its vowel.
        /// </summary>
        void Speak(string word, float length, bool last)
        {
            var i = 0;
            while (i < word.Length && !Babble.IsVowel(word[i])) i++;
            var start = word[..i];
            var end = i;
            while (end < word.Length && Babble.IsVowel(word[end])) end++;
            string vowels = word[i..end], close = word[end..];
            if (vowels == "") vowels = "@";
            if (vowels == "e" && close == "") vowels = "@";
            if (vowels == "i" && start is "z" or "c" or "s" or "sh" or "ch" or "zh" or "r") vowels = "r";
            // Each letter becomes one step of the glide, so the longer spellings add stations:
            // "ui" passes through u, e and i. Vowel.Of is asked for single letters, so it has to
            // know '@' and 'E' too.
            vowels = vowels.Replace("ao", "au").Replace("ie", "iE").Replace("iu", "iou").Replace("ui", "uei");
            var first = Vowel.Of(vowels[0]);

            // Tone by the sound of the word, so that it keeps its melody wherever it comes.
            var melody = word.Sum(c => c) % 4;
            // A step is a fifth of the range, in semitones. "ma" sums to 109 + 97 = 206, remainder
            // 2, so with a range of 5 it sinks from -2 to -3.
            var up = range / 5;
            (var a, var b) = melody switch { 0 => (3 * up, 3 * up), 1 => (-up, 3.5f * up), 2 => (-2 * up, -3 * up), _ => (4 * up, -2.5f * up) };
            var began = time;
            tone = a;

            // Brings the mouth from the consonant to the first vowel, all at the tone's opening
            // height. A start without a case, the empty one included, adds no frame.
            switch (start)
            {
                case "b" or "d" or "g" or "p" or "t" or "k":
                    var (place, hz) = start switch
                    {
                        "b" or "p" => (new Vowel(300, 800, 2200), 900f),
                        "d" or "t" => (new Vowel(300, 1750, 2700), 4300f),
                        _ => (new Vowel(300, 2000, 2350), 1900f),
                    };
                    var puff = start is "p" or "t" or "k";
                    // The mouth is shut and silent for .03 s; without that gap the burst after it
                    // would not be heard as a stop.
                    Add(.008f, place, 0); Add(.022f, place, 0);
                    Add(.002f, place, 0, .1f, 1.3f, hz); Add(.01f, place, puff ? 0 : .7f, puff ? .5f : .1f, .2f, hz);
                    if (puff) Add(.028f, Vowel.Mix(place, first, .6f), .15f, .5f);
                    break;
                case "f": Hiss(5200, .05f, .5f, first); break;
                case "h": Add(.015f, first, 0, .55f); Add(.03f, first, .1f, .6f); break;
                case "s" or "c" or "z": Hiss(7000, start == "z" ? .03f : .06f, 1, first); break;
                case "sh" or "x" or "ch" or "q" or "j" or "zh": Hiss(3300, start is "j" or "zh" ? .03f : .06f, 1.1f, first); break;
                case "m" or "n" or "ny": Add(.012f, Vowel.Of(start[0]), .45f); Add(.04f, Vowel.Of(start[0]), .5f); break;
                case "l" or "r" or "w" or "y": Add(.012f, Vowel.Of(start[0]), .6f); Add(.035f, Vowel.Of(start[0]), .7f); break;
                case "v": Add(.012f, new Vowel(300, 1000, 2200), .4f, .1f, .3f, 5000); Add(.03f, new Vowel(300, 1000, 2200), .5f, .1f, .3f, 5000); break;
            }

            // What the start and the end leave for the vowels: of .2 s after a "p" of .07 s with
            // no close, .118 s. The floor of .05 s keeps a vowel in crowded syllables, and the
            // constructor squeezes the surplus.
            var rest = Math.Max(.05f, length - (time - began) - (close == "" ? .012f : .05f));
            Add(.022f, first, 1);
            for (var v = 0; v < vowels.Length; v++)
            {
                // Tone reaches b exactly at the last step. Each step heads for the next vowel and
                // the last one holds; in a phrase's last syllable the voice sinks to .4 meanwhile.
                tone = a + (b - a) * (v + 1) / vowels.Length;
                Add((rest - .022f) / vowels.Length, Vowel.Of(vowels[Math.Min(v + 1, vowels.Length - 1)]), last ? .95f - .55f * (v + 1) / vowels.Length : .95f);
            }
            if (close != "") Add(.05f, Vowel.Of(close.EndsWith('g') ? 'g' : 'n'), .4f);
            Add(.012f, frames[^1].Shape, .3f);
        }

        /// <summary>
        /// Noise swells, holds for length, then gives way to the voice. The mouth already has the
        /// next vowel's shape, so that the vowel can start at once.
        /// </summary>
        void Hiss(float hz, float length, float level, Vowel next)
        {
            Add(.012f, next, 0, 0, level * .8f, hz);
            Add(length, next, 0, 0, level, hz);
            Add(.012f, next, .5f, .1f, .1f, hz);
        }

        /// <summary>
        /// A frame is the state reached when wait is over, not the one it starts with; At fills in
        /// the way there from the frame before.
        /// </summary>
        void Add(float wait, Vowel shape, float voice, float breath = 0, float hiss = 0, float hissHz = 4000)
        {
            time += wait;
            // Rise and tone are semitones on top of the base pitch: 130 Hz with a sum of 3 gives
            // 130 * 2^.25, about 155 Hz.
            frames.Add(new Frame(time, shape, voice, breath, hiss, hissHz, pitch * MathF.Pow(2, (rise + tone) / 12)));
        }

        /// <summary>The state between two frames; asked with rising times only.</summary>
        public Frame At(float t)
        {
            while (next < frames.Count && frames[next].Time <= t) next++;
            // Past the last frame the mouth keeps its shape and pitch but falls silent.
            if (next == frames.Count) return frames[^1] with { Voice = 0, Breath = 0, Hiss = 0 };
            var b = frames[next];
            // Before the first frame a silent copy of it stands at time 0, so the sound fades in
            // without moving the mouth.
            var a = next == 0 ? b with { Time = 0, Voice = 0, Breath = 0, Hiss = 0 } : frames[next - 1];
            // The floor keeps two frames at the same time from dividing by zero.
            var x = Math.Clamp((t - a.Time) / Math.Max(1e-5f, b.Time - a.Time), 0, 1);
            // HissHz comes from the later frame unblended: frames without hiss carry the default
            // 4000, and a blend would make each hiss sweep away from that.
            return new Frame(t, Vowel.Mix(a.Shape, b.Shape, x), a.Voice + (b.Voice - a.Voice) * x, a.Breath + (b.Breath - a.Breath) * x,
                a.Hiss + (b.Hiss - a.Hiss) * x, b.HissHz, a.Hz + (b.Hz - a.Hz) * x);
        }
    }
}
