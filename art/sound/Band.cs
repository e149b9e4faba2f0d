using System.Collections.Concurrent;
using Theatre.Sound;

namespace Art.Sound;

/// <summary>
/// Plays scores. One player after the other: each different note is rendered once, the player's track is mixed into
/// the whole, and both are dropped again, so that a song never takes much more memory than itself.
/// </summary>
public sealed class Band(SoundBook book)
{
    readonly Dictionary<string, Patch> instruments = book.Instruments.ToDictionary(i => i.Key, i => new Patch(i.Value), StringComparer.OrdinalIgnoreCase);

    Patch Patch(string instrument) => instruments.GetValueOrDefault(instrument) ?? throw new FormatException($"unknown instrument \"{instrument}\"");

    readonly record struct Key(string Instrument, float Midi, int Length, int Force, float Slide, int Take);

    static Key KeyOf(Score.Part part, in Note note, int take) =>
        new(part.Instrument, note.Midi, (int)(note.Length * 100 + .5f), Math.Clamp((int)(note.Force * 10 + .5f), 2, 14), note.Slide, take);

    /// <summary>Raise it when a change of the code changes how songs sound, so that they are recorded anew.</summary>
    const string Playing = "1";

    /// <summary>Changes with the song, the instruments and the way they are played, so that no old recording is ever heard.</summary>
    public string Mark(SongText song)
    {
        var texts = File.ReadAllText(Path.Combine(book.Folder, "songs", song.Name + ".txt")) + File.ReadAllText(Path.Combine(book.Folder, "instruments.txt"));
        var mark = 2166136261;
        foreach (var c in Playing + texts) mark = (mark ^ c) * 16777619;
        return mark.ToString("x8");
    }

    public Samples Render(SongText song, int cores)
    {
        var score = new Score(song);
        int length = Units.Samples(song.Written), total = Math.Max(length + 4 * Units.Rate, Units.Samples(song.Seconds));
        float[] left = new float[total], right = new float[total], room = new float[total];
        var track = new float[total];
        var kicks = score.Parts.Where(p => p.Name == "kick").SelectMany(p => p.Notes).Select(n => n.Time).Order().ToArray();
        foreach (var part in score.Parts)
        {
            // Wide parts are played twice, once for each ear.
            var wide = part.Number("wide", 0) > 0;
            var level = Play(score, part, 0, kicks, track, cores);
            float a = part.Number("room", .12f), b = part.Number("echo", 0), pan = part.Number("pan", 0);
            float l = MathF.Sqrt((1 - pan) / 2) * 1.414f, r = MathF.Sqrt((1 + pan) / 2) * 1.414f, share = wide ? .5f : 1;
            Add(left, l);
            if (wide) Play(score, part, 1, kicks, track, cores);
            Add(right, r);

            void Add(float[] side, float gain)
            {
                var send = wide || side == left;
                for (var i = 0; i < total; i++)
                {
                    var x = track[i] * level;
                    side[i] += x * gain;
                    if (send) room[i] += x * a * share;
                }
                if (send && b > 0) Echo.Add(track, left, right, (float)score.Beat * score.Number("echo", .75f), .45f, b * level * share);
            }
            // The notes of a part are large; without this the next parts would pile up on them.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        }
        new Room(score.Number("room", 1.4f), 1.1f, .3f).Add(room, left, right, 1);
        return Master(song, left, right, length);
    }

    static Samples Master(SongText song, float[] left, float[] right, int length)
    {
        Parallel.ForEach((float[][])[left, right], channel =>
        {
            // Leave the range where voices speak a little emptier.
            Filter low = default, dip = default;
            low.Set(28, .7f);
            dip.Set(2100, .6f);
            var gap = Units.FromDb(song.Number("dip", -4));
            for (var i = 0; i < channel.Length; i++) channel[i] = dip.Bell(low.High(channel[i]), gap);
        });
        var end = Units.Samples(song.Seconds);
        if (song.Loops)
        {
            // What rings on after the end sounds on top of the next round.
            foreach (var channel in (float[][])[left, right])
                for (var i = length; i < channel.Length; i++) channel[i - length] += channel[i];
        }
        Array.Resize(ref left, end);
        Array.Resize(ref right, end);

        void Gain(float db)
        {
            var g = Units.FromDb(db);
            for (var i = 0; i < end; i++)
            {
                left[i] *= g;
                right[i] *= g;
            }
        }
        var loud = song.Number("loud", -16);
        Gain(loud - Loudness.Whole(left, right));
        Loudness.Level(loud + 1, 2, song.Loops, left, right);
        Gain(loud - Loudness.Whole(left, right));
        Loudness.Limit(.89f, song.Loops, left, right);
        if (!song.Loops)
        {
            var fade = Math.Min(end, Units.Rate / 2);
            for (var i = 0; i < fade; i++)
            {
                left[end - 1 - i] *= i / (float)fade;
                right[end - 1 - i] *= i / (float)fade;
            }
        }
        return Samples.From(song.Name, song.Loops, left, right);
    }

    static int Take(Score.Part part, int note, int side) => part.Kind == "drum" ? note % 3 : side;

    /// <summary>Writes what one player plays for one ear, and returns the level at which it belongs into the whole.</summary>
    float Play(Score score, Score.Part part, int side, double[] kicks, float[] track, int cores)
    {
        var keys = part.Notes.Select((note, i) => KeyOf(part, note, Take(part, i, side))).ToArray();
        var notes = new ConcurrentDictionary<Key, float[]>();
        Parallel.ForEach(keys.Distinct().OrderByDescending(k => k.Length), new ParallelOptions { MaxDegreeOfParallelism = cores }, key => notes[key] = Patch(key.Instrument).Note(key.Instrument, key.Take,
            new Tone(key.Length == 0 ? Units.Hz(key.Midi) / Units.Hz(60) : Units.Hz(key.Midi), key.Length / 100f, key.Force / 10f, key.Slide)));
        Array.Clear(track);
        for (var n = 0; n < keys.Length; n++)
        {
            var note = notes[keys[n]];
            int at = (int)(part.Notes[n].Time * Units.Rate), end = Math.Min(note.Length, track.Length - at);
            for (var i = 0; i < end; i++) track[at + i] += note[i];
        }
        Colour(score, part, track, kicks);
        return Units.FromDb(part.Number("gain", 0) - 18 - Math.Max(-60, Loudness.Whole(track)));
    }

    static void Colour(Score score, Score.Part part, float[] x, double[] kicks)
    {
        float drive = part.Number("drive", 0), duck = part.Number("duck", 0);
        if (drive > 0)
        {
            var level = Units.FromDb(drive - Loudness.Loudest(x, .4f));
            for (var i = 0; i < x.Length; i++) x[i] = Units.Saturate(x[i] * level);
        }
        if (part.Settings.TryGetValue("hp", out var high)) Run(x, _ => SourceText.Number(high), (ref Filter f, float v) => f.High(v));
        // "lp" for the whole piece, "lp.A" for one section: a filter that opens while the section runs.
        if (part.Settings.Keys.Any(k => k.StartsWith("lp")))
        {
            var open = new Glide(part.Settings.GetValueOrDefault("lp", "16000")).Start(1);
            var moves = score.Bars.Where(b => b.BarOfSection == 0 && part.Settings.ContainsKey("lp." + b.Section))
                .Select(b => (From: b.Bar * score.BarLength, To: (b.Bar + b.Bars) * score.BarLength,
                    Curve: new Glide(part.Settings["lp." + b.Section]).Start((float)(b.Bars * score.BarLength)))).ToArray();
            Run(x, t =>
            {
                foreach (var (from, to, curve) in moves) if (t >= from && t < to) return curve.At((float)(t - from));
                return open.At(0);
            }, (ref Filter f, float v) => f.Low(v));
        }
        if (duck > 0)
        {
            var k = 0;
            for (var i = 0; i < x.Length; i++)
            {
                var t = i / (double)Units.Rate;
                while (k < kicks.Length - 1 && kicks[k + 1] <= t) k++;
                if (kicks.Length > 0 && t >= kicks[k]) x[i] *= 1 - duck * Math.Min(1, (float)(t - kicks[k]) * 200) * MathF.Exp((float)(kicks[k] - t) * 9);
            }
        }
    }

    delegate float Step(ref Filter filter, float value);

    static void Run(float[] x, Func<double, float> hz, Step step)
    {
        var filter = new Filter();
        for (var i = 0; i < x.Length; i++)
        {
            if (i % 256 == 0) filter.Set(hz(i / (double)Units.Rate), .7f);
            x[i] = step(ref filter, x[i]);
        }
    }
}
