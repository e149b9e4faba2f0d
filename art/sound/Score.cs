/*
 * Turns the text of a song into timed notes for each player, all of it in the constructor of
 * Score. The key gives Tonic and Scale, ReadChords lays the chords on the time line, and Write
 * turns each part's signs into notes through the method for its kind. The order matters: Write
 * looks up chords, a "follow" part copies notes of a part written before it, and MakeRoom thins
 * the chords once all melodies exist. Mistakes it recognises in the text are thrown as
 * FormatException.
 */
using Theatre.Sound;

namespace Art.Sound;

/// <summary>A note as it will sound. Times in seconds.</summary>
public readonly record struct Note(double Time, float Length, float Midi, float Force, float Slide = 0);

/// <summary>
/// A piece of music from its text: chords and form on top, then one block per player with a line of bars for each
/// section. GUIDE.md describes the signs.
/// </summary>
public sealed class Score
{
    public sealed class Part(SongText.Player player)
    {
        public string Name => player.Name;
        public string Kind => player.Kind;
        /// <summary>
        /// For a "follow" part this first holds the name of the leading part; Follow replaces it
        /// with that part's instrument.
        /// </summary>
        public string Instrument = player.Instrument;
        public Dictionary<string, string> Settings => player.Settings;
        public Dictionary<string, string> Lines => player.Lines;
        public List<Note> Notes = [];
        public float Number(string key, float other) => Settings.TryGetValue(key, out var v) ? SourceText.Number(v) : other;
    }

    public readonly SongText Text;
    public readonly Part[] Parts;
    public readonly List<(double Time, double Length, Chord Chord)> Chords = [];

    /// <summary>
    /// Semitones above the tonic for degrees 1 to 7; Sing uses the digit less one as index.
    /// </summary>
    static readonly Dictionary<string, int[]> Scales = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11], ["minor"] = [0, 2, 3, 5, 7, 8, 10], ["dorian"] = [0, 2, 3, 5, 7, 9, 10],
        ["phrygian"] = [0, 1, 3, 5, 7, 8, 10], ["mixolydian"] = [0, 2, 4, 5, 7, 9, 10], ["harmonic"] = [0, 2, 3, 5, 7, 8, 11],
    };

    public string Name => Text.Name;
    public int Tonic { get; }
    public int[] Scale { get; }
    public double Beat => Text.Beat;
    public double BarLength => Text.BarLength;
    public double Length => Text.Written;
    public IReadOnlyList<SongText.Place> Bars => Text.Bars;
    public float Number(string key, float other) => Text.Number(key, other);

    public Score(SongText text)
    {
        Text = text;
        Parts = [.. text.Players.Select(p => new Part(p))];
        ReadOnlySpan<char> key = text.Key;
        // Letter takes the tonic off the front of the span; what remains, trimmed, must match a
        // scale name exactly.
        Tonic = Chord.Letter(ref key);
        if (!Scales.TryGetValue(key.Trim().ToString(), out var scale)) throw new FormatException($"unknown scale in \"{text.Key}\"");
        Scale = scale;
        ReadChords();
        foreach (var p in Parts) Write(p);
        // Needs the notes of all melodies, so it can't join the loop above.
        foreach (var p in Parts) if (p.Kind == "chords") MakeRoom(p);
    }

    /// <summary>Chord players leave out the tone that would rub against a held note of a melody.</summary>
    void MakeRoom(Part part)
    {
        // Sorted by time because the search below stops at the first melody note that starts after
        // the chord note has ended. Only notes longer than .4 beats count as held.
        var sung = Parts.Where(p => p.Kind is "tune" or "follow").SelectMany(p => p.Notes).Where(n => n.Length > Beat * .4).OrderBy(n => n.Time).ToArray();
        part.Notes.RemoveAll(n => sung.SkipWhile(m => m.Time < n.Time - 4 * BarLength).TakeWhile(m => m.Time < n.Time + n.Length).Any(m =>
        {
            var gap = Math.Abs(m.Midi - n.Midi);
            // A semitone clashes either way, a wider gap such as 13 only with the melody on top:
            // chord note 59 goes under melody 72, but chord note 72 stays over melody 59. They
            // must also sound together for more than .3 beats.
            return (gap == 1 || gap % 12 == 1 && m.Midi > n.Midi) && Math.Min(m.Time + m.Length, n.Time + n.Length) - Math.Max(m.Time, n.Time) > Beat * .3;
        }));
    }

    void ReadChords()
    {
        foreach (var place in Bars)
        {
            var names = Text.Chords(place.Section)[place.BarOfSection].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            for (var i = 0; i < names.Length; i++)
            {
                // The chords of a bar share it equally: two names in a bar of 2 s get 1 s each.
                var length = BarLength / names.Length;
                // "%" repeats the chord before it in playing order, even from the previous
                // section, so the first chord of a song must be named.
                var chord = names[i] == "%" ? Chords[^1].Chord : Chord.Read(names[i]);
                Chords.Add((place.Bar * BarLength + i * length, length, chord));
            }
        }
    }

    /// <summary>The last bar of a section may have a line of its own, marked "!".</summary>
    static string? LineOf(Part part, in SongText.Place place)
    {
        var line = SongText.Find(part.Lines, place.Section);
        if (line is null or "-" || place.BarOfSection < place.Bars - 1) return line;
        var stem = place.Section.TrimEnd("0123456789".ToCharArray());
        // For the last bar of "verse2" the search goes "verse2!", "verse!", then the usual line. A
        // section where the part is silent has returned above, so its "!" line is not looked at.
        return part.Lines.GetValueOrDefault(place.Section + "!") ?? part.Lines.GetValueOrDefault(stem + "!") ?? line;
    }

    /// <summary>
    /// Returns an index rather than a chord, since Write uses it for the voicings too. Times past
    /// the end wrap round to the beginning, and a time within a millionth of a second of a chord's
    /// end belongs to the next one.
    /// </summary>
    public int ChordAt(double time)
    {
        time %= Length;
        var i = Chords.FindIndex(c => time < c.Time + c.Length - 1e-6);
        return i < 0 ? 0 : i;
    }

    void Write(Part part)
    {
        if (part.Kind == "follow") { Follow(part); return; }
        var dice = new Dice(Name + part.Name, 0);
        float swing = part.Number("swing", Number("swing", 0)), loose = part.Number("loose", .003f), legato = part.Number("legato", .92f);
        // One voicing per entry of Chords, in the same order, so that ChordAt's index fits both.
        var voicings = part.Kind == "chords"
            ? Voicing.Choose([.. Chords.Select(c => c.Chord)], (int)part.Number("voices", 4), (int)part.Number("low", 53), (int)part.Number("high", 74)) : null;
        foreach (var place in Bars)
        {
            var line = LineOf(part, place);
            if (line is null or "-") continue;
            var bars = line.Split('|');
            // A tune separates its signs by spaces, since one sign may have several characters; in
            // other parts each character is a sign and spaces are ignored. A line with fewer bars
            // than its section starts over, so a single-bar line serves any bar.
            var signs = part.Kind == "tune"
                ? bars[place.BarOfSection % bars.Length].Split(' ', StringSplitOptions.RemoveEmptyEntries)
                : [.. bars[place.BarOfSection % bars.Length].Where(c => c != ' ').Select(c => c.ToString())];
            double step = BarLength / signs.Length, start = place.Bar * BarLength;
            // A step must be a whole number of twelfths of a beat. In a bar of four beats 16 signs
            // give 3 and 12 give 4, but 7 give 6.86 and fail. An empty bar passes, as the
            // remainder is NaN, and adds no notes.
            if (BarLength / Beat / signs.Length * 12 % 1 > 1e-6) throw new FormatException($"{Name} {part.Name} {place.Section} bar {place.BarOfSection + 1}: {signs.Length} signs");
            var sixteenth = Beat / 4;
            for (var i = 0; i < signs.Length; i++)
            {
                if (signs[i] == "-" && i == 0 && part.Notes.Count > 0 && part.Kind != "drum")
                {
                    // Held over the bar line.
                    var held = 1;
                    while (held < signs.Length && signs[held] == "-") held++;
                    var end = start + held * step;
                    // Lengthens all notes that began within .02 s of the last one, which covers a
                    // chord of four notes at the usual strum: 3 * .006 = .018 s.
                    for (var n = part.Notes.Count - 1; n >= 0 && part.Notes[n].Time > part.Notes[^1].Time - .02; n--)
                        part.Notes[n] = part.Notes[n] with { Length = (float)((end - part.Notes[n].Time) * legato) };
                    continue;
                }
                if (signs[i] is "." or "-") continue;
                var hold = 1;
                while (i + hold < signs.Length && signs[i + hold] == "-") hold++;
                var at = start + i * step;
                // True on every second sixteenth, the ones that swing delays. With a beat of .5 s,
                // .375 s is the third sixteenth and late; triplets fall between and stay put.
                var late = Math.Abs(at / sixteenth % 2 - 1) < .01;
                // The random shift could put the first note before zero.
                var time = Math.Max(0, at + (late ? swing * sixteenth : 0) + loose * dice.Sway());
                float length = (float)(hold * step) * legato, force = .8f + .06f * dice.Sway() + (i == 0 ? .05f : 0);
                // Uses the written time, not the shifted one, so that swing and looseness can't
                // pick a neighbouring chord; the small addition absorbs rounding.
                var chord = ChordAt(at + 1e-4);
                switch (part.Kind)
                {
                    case "drum": Drum(part, signs[i][0], time, step, force); break;
                    case "bass": Bass(part, signs[i][0], time, length, force, chord); break;
                    case "chords": Strum(part, signs[i][0], time, length, force, voicings![chord]); break;
                    case "tune": Sing(part, signs[i], time, length, force, step, hold); break;
                    default: throw new FormatException("Unknown kind of part " + part.Kind);
                }
            }
        }
    }

    static void Drum(Part part, char sign, double time, double step, float force)
    {
        force *= sign switch { 'X' => 1.25f, 'o' => .45f, _ => 1 };
        var tune = part.Number("tune", 60);
        if (char.IsDigit(sign)) tune += sign - '0'; // toms and other drums with a pitch
        part.Notes.Add(new Note(time, 0, tune, force));
        // A roll: two more strokes at a third and two thirds of the step, with .8 and .9 of the
        // force.
        if (sign == 'r') for (var i = 1; i < 3; i++) part.Notes.Add(new Note(time + step * i / 3, 0, tune, force * (.7f + .1f * i)));
    }

    void Bass(Part part, char sign, double time, float length, float force, int at)
    {
        var chord = Chords[at].Chord;
        var low = (int)part.Number("low", 28);
        // Puts the chord's bass into the octave from low upwards. The second % is needed because
        // C# keeps the sign: bass 0 with low 28 gives -4, then 8, so root is 36.
        var root = low + ((chord.Bass - low) % 12 + 12) % 12;
        // Interval of a chord tone above the root, or the given one if the chord has too few: '7'
        // on a triad takes 10.
        int Tone(int index, int other) => chord.Tones.Length > index ? chord.Tones[index] % 12 : other;
        // The signs a, b and f lead towards the next chord; after the last one comes the first
        // again.
        var next = Chords[(at + 1) % Chords.Count].Chord.Bass;
        var target = low + ((next - low) % 12 + 12) % 12;
        float midi = sign switch
        {
            '1' or 'x' or 'X' => root, '8' => root + 12, '3' => root + Tone(1, 4), '5' => root + 7, 'd' => root >= low + 5 ? root - 5 : root + 7,
            '7' => root + Tone(3, 10), '6' => root + 9, '2' => root + 2, '4' => root + 5,
            'a' => target - 1, 'b' => target + 1, 'f' => target > low + 5 ? target - 5 : target + 7,
            _ => throw new FormatException($"{Name} {part.Name}: bass sign {sign}"),
        };
        if (sign == 'x') { length = .05f; force *= .6f; }
        if (sign == 'X') force *= 1.2f;
        part.Notes.Add(new Note(time, length, midi, force));
    }

    static void Strum(Part part, char sign, double time, float length, float force, int[] notes)
    {
        if (char.IsDigit(sign))
        {
            // Digits from 1 pick one note of the voicing and go on an octave higher: with four
            // notes, '5' is the first note plus 12.
            var i = sign - '1';
            part.Notes.Add(new Note(time, length, notes[i % notes.Length] + i / notes.Length * 12, force));
            return;
        }
        force *= sign switch { 'X' => 1.2f, 'o' => .5f, _ => 1 };
        var strum = part.Number("strum", .006f);
        for (var i = 0; i < notes.Length; i++) part.Notes.Add(new Note(time + i * strum, length, notes[i], force));
    }

    /// <summary>
    /// Scale degrees: 5 b7 #4, with ' and , for octaves, ^ sliding up into the note, ! stressed, * quickly repeated;
    /// 3/2/1 shares one step.
    /// </summary>
    void Sing(Part part, string sign, double time, float length, float force, double step, int hold)
    {
        var pieces = sign.Split('/');
        for (var p = 0; p < pieces.Length; p++)
        {
            var s = pieces[p];
            if (s == ".") continue;
            float slide = s.Contains('^') ? -2 : 0;
            var f = s.Contains('!') ? force * 1.2f : force;
            var shift = s.Count(c => c == '\'') * 12 - s.Count(c => c == ',') * 12 + s.Count(c => c == '#') - s.Count(c => c == 'b');
            var degree = s.First(char.IsDigit) - '1';
            // In C major (Tonic 0) at octave 5, "#4," gives 72 + 5 + 1 - 12 = 66.
            var midi = 12 * part.Number("octave", 5) + 12 + Tonic + Scale[degree] + shift;
            var at = time + p * step / pieces.Length;
            // The last piece also gets the held time, less what the earlier ones used. A low
            // legato can make that negative, hence the minimum of .04 s below.
            var own = p == pieces.Length - 1 ? (float)(length - p * step / pieces.Length) : (float)(step / pieces.Length) * .9f;
            if (s.Contains('*'))
            {
                // Strokes last about an eighth of a beat: a note of one beat gets eight. The first
                // has full force, the rest start softer and grow.
                var times = Math.Max(2, (int)Math.Round(hold * step / (Beat / 8)));
                for (var i = 0; i < times; i++) part.Notes.Add(new Note(at + i * hold * step / times, (float)(hold * step / times), midi, f * (i == 0 ? 1 : .55f + .3f * i / times)));
            }
            else part.Notes.Add(new Note(at, Math.Max(.04f, own), midi, f, slide));
        }
    }

    /// <summary>A second voice: the next tone of the chord at least a third below each note of the leading part.</summary>
    void Follow(Part part)
    {
        // The leading part must stand earlier in the song, or its list of notes is still empty
        // here.
        var lead = Parts.First(p => p.Name == part.Instrument);
        part.Instrument = lead.Instrument;
        var sections = part.Settings.GetValueOrDefault("in", "");
        foreach (var note in lead.Notes)
        {
            // The .02 s keep a note that was shifted slightly ahead of the bar line in its own
            // bar; the chord below is looked up likewise.
            var section = Bars[(int)Math.Min(Bars.Count - 1, (note.Time + .02) / BarLength)].Section;
            if (sections != "" && !sections.Split('+').Contains(section)) continue;
            var chord = Chords[ChordAt(note.Time + .02)].Chord;
            // Goes down from three semitones below until a chord tone is met, and takes the ninth
            // semitone below if none was.
            var below = note.Midi - 3;
            while (!chord.Has((int)below) && note.Midi - below < 9) below--;
            part.Notes.Add(note with { Midi = below, Force = note.Force * .9f });
        }
    }
}
